// Waybills of the transport management, which tells of them in blocks.
import { post } from '@/service'
import type { WaybillDriver, WaybillState } from '../waybill-types'
import type { WaybillFeeItem } from './fees'

const WAYBILL_SERVICE = { urlPrefix: '/rdk-waybill' }

export interface TmsWaybillDetail {
  tmsWaybillBase?: WaybillState & { waybillAlias?: string; alias?: string }
  tmsWaybillSettlement?: WaybillState
  tmsWaybillCapacity?: WaybillDriver &
    Pick<WaybillState, 'clctInvoiceFlag'> & { driverCapacityRelationId?: string }
  tmsWaybillTransport?: { remark?: string }
  tmsWaybillFeeItemBOList?: WaybillFeeItem[]
}

export const fetchTmsWaybillDetail = post<{ waybillId: string }, TmsWaybillDetail | null>(
  'shipper',
  '/waybill-query/tms-waybill-detail',
  { urlPrefix: '/rdk-wbquery' },
)

export const createTmsWaybill = post<object, unknown>(
  'shipper',
  '/waybill-create/common-create',
  WAYBILL_SERVICE,
)

export const modifyTmsWaybill = post<object, unknown>(
  'shipper',
  '/waybill-modify/tms-modify',
  WAYBILL_SERVICE,
)

/** The names, remark and fees of one that is matched or invoiced through the platform. */
export const modifyMtmsWaybill = post<
  { waybillId: string; bizParam: Omit<TmsWaybillDetail, 'tmsWaybillCapacity'> },
  unknown
>('shipper', '/waybill-modify/modify-mtms-waybill', WAYBILL_SERVICE)

/** The fees of one that others carry for the company. The caller tells of a refusal. */
export const modifyMtmsShipperWaybill = post<
  { waybillId: string; bizParam: Pick<TmsWaybillDetail, 'tmsWaybillFeeItemBOList'> },
  unknown
>('shipper', '/waybill-modify/modify-mtms-shipper-waybill', {
  ...WAYBILL_SERVICE,
  hideBusinessErrorToast: true,
})
