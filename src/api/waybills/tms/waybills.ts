// Waybills of the transport management, which tells of them in blocks.
import { post } from '@/service'
import type { WaybillDriver, WaybillState } from '../waybill-types'
import type {
  TmsAttachmentName,
  TmsBase,
  TmsCapacity,
  TmsDeparture,
  TmsDestination,
  TmsGoods,
  TmsRoute,
  TmsStoredGoods,
  TmsTransport,
} from './blocks'
import type {
  Freights,
  SettlementMethods,
  TmsFeeBlocks,
  TmsWaybillFeeItemBO,
  WaybillFeeItem,
  WaybillFeeLists,
} from './fees'
import type { CompanyDriver } from './parties'

const WAYBILL_SERVICE = { urlPrefix: '/rdk-waybill' }

export interface TmsWaybillDetail extends WaybillFeeLists, Pick<WaybillState, 'loadMode' | 'cgoCnt'> {
  carrierBelongOrgId?: string
  lineId?: string
  tmsWaybillBase?: WaybillState & TmsBase & { lineId?: string; handlerUserId?: string; handlerName?: string }
  tmsWaybillDestination?: TmsRoute
  tmsWaybillDepList?: TmsDeparture[]
  tmsWaybillDestList?: TmsDestination[]
  tmsWaybillGoods?: TmsStoredGoods
  tmsWaybillGoodsList?: TmsStoredGoods[]
  tmsWaybillSettlement?: WaybillState & SettlementMethods & Freights
  tmsWaybillCapacity?: WaybillDriver &
    TmsCapacity &
    Pick<CompanyDriver, 'capacityRelationId' | 'driver_capacity_relation_id' | 'driver_code'> & {
      carType?: string
    }
  /** Here the weights are tonnes. */
  tmsWaybillTransport?: TmsTransport & Partial<Record<`${TmsAttachmentName}Url`, string>>
}

export interface TmsWaybillSubmitPayload {
  /** "40": from a carrier order. */
  sceneType: '10' | '40'
  bizScene: '30'
  operatorId?: string
  operatorName?: string
  /** Of one that is changed. */
  waybillId?: string
  bizParam: TmsFeeBlocks & {
    waybillStatus: string
    importDetailId: ''
    carrierBelongOrgId?: string
    /** These three: what it takes of a carrier order. The unit is "10" for kilograms, else "20". */
    goodsId?: string
    dispatchQuantity?: number
    weightUnit?: '10' | '20'
    tmsWaybillBase: TmsBase
    tmsWaybillDestination: TmsRoute
    tmsWaybillDepList?: TmsDeparture[]
    tmsWaybillDestList?: TmsDestination[]
    tmsWaybillGoods: TmsGoods & { goodsTotalQuantity?: string }
    tmsWaybillGoodsList: TmsGoods[]
    tmsWaybillCapacity: TmsCapacity
    /** Here the weights are kilograms. */
    tmsWaybillTransport: TmsTransport
  }
}

export const fetchTmsWaybillDetail = post<{ waybillId: string }, TmsWaybillDetail | null>(
  'shipper',
  '/waybill-query/tms-waybill-detail',
  { urlPrefix: '/rdk-wbquery' },
)

export const createTmsWaybill = post<TmsWaybillSubmitPayload, unknown>(
  'shipper',
  '/waybill-create/common-create',
  WAYBILL_SERVICE,
)

export const modifyTmsWaybill = post<TmsWaybillSubmitPayload, unknown>(
  'shipper',
  '/waybill-modify/tms-modify',
  WAYBILL_SERVICE,
)

/** The names, remark and fees of one that is matched or invoiced through the platform. */
export const modifyMtmsWaybill = post<
  Record<'waybillId' | 'alias' | 'waybillAlias' | 'remark', string> & {
    bizParam: { tmsWaybillSettlement: Freights; tmsWaybillFeeItemBOList: TmsWaybillFeeItemBO[] }
  },
  unknown
>('shipper', '/waybill-modify/modify-mtms-waybill', WAYBILL_SERVICE)

/** A refusal may come inside an answer that has succeeded. */
export interface ShipperFeeVerdict {
  succeed?: boolean
  message?: string
  feeDetailList?: WaybillFeeItem[]
}

/** The fees of one that others carry for the company. */
export const modifyMtmsShipperWaybill = post<
  { waybillId: string; bizParam: { tmsWaybillFeeItemBOList: TmsWaybillFeeItemBO[] } },
  ShipperFeeVerdict | null
>('shipper', '/waybill-modify/modify-mtms-shipper-waybill', WAYBILL_SERVICE)
