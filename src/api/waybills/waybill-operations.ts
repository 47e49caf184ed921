import { post } from '@/service'
import type { CashierPage } from '@/api/h5/cashier'
import { byGrayRoute } from '@/api/platform/gray-routes'

const WAYBILL_SERVICE = { urlPrefix: '/rdk-waybill' }

export const deleteWaybill = post<{ waybillId: string }, unknown>(
  'shipper',
  '/waybill-delete/delete',
  WAYBILL_SERVICE,
)

/** Takes a waybill back to an earlier node. `operateType` "20": one of unloading. */
export const reverseWaybillStatus = post<
  { waybillId: string; operateType: string; operateRemark?: string; loadNodeId?: string; addrType?: string },
  unknown
>('shipper', '/reverse/opt', WAYBILL_SERVICE)

/** `preExamFlag` also submits the waybill to the review before its payment. */
export const confirmWaybillReceipt = post<{ waybillId: string; preExamFlag?: boolean }, unknown>(
  'shipper',
  '/waybill/confirm-receipt',
)

const operateWaybill = post<{ waybillId: string; sceneType: '40' }, unknown>(
  'shipper',
  '/waybill-opt/opt',
  WAYBILL_SERVICE,
)

/** The same for waybills of the transport management. */
export const confirmReceiptByWaybillOpt = (waybillId: string) =>
  operateWaybill({ waybillId, sceneType: '40' })

interface WaybillNames {
  waybillId: string
  alias?: string
  waybillAlias?: string
  remark?: string
}

export const modifyWaybillAlias = post<WaybillNames, unknown>(
  'shipper',
  '/waybill-modify/modify-waybill-alias',
  WAYBILL_SERVICE,
)

export const modifyWaybillNameFee = post<WaybillNames & { unitPrice: number }, unknown>(
  'shipper',
  '/waybill-modify/mdify-name-fee',
  WAYBILL_SERVICE,
)

/** A new unit price for an online waybill. */
export const updateTmsWaybillFreight = post<{ waybillId: string; price: string }, unknown>(
  'shipper',
  '/gateway/tms/tmsWaybill/updateWaybillInfo',
  { urlPrefix: '' },
)

/** A new unit price, which the driver has to agree to. */
export const modifyWaybillFreight = post<{ waybillId: string; unitPrice: string }, unknown>(
  'shipper',
  '/waybill/pay-modify',
  { refusalText: '修改运费失败' },
)

export const queryFreightRecords = post<
  { waybillId: string },
  {
    /** 10: the driver has to agree, 20: agreed, 30: refused. */
    operateStatus: number
    createTime?: string
    remark?: string
  }[]
>('shipper', '/waybill/freight-record')

export const queryFreightFlow = post<
  { waybillId: string },
  { createTime?: string; creatorName?: string; remark?: string }[]
>('shipper', '/waybill/freight-flow')

export interface FreightPayment {
  waybillId: string
  freightPaymentMethod: number
  uCode: 100
  channel: string
  couponBeforeAmount?: number
  couponAfterAmount?: number
}

export const payWaybillFreight = byGrayRoute('waybillFeePayGrayKey', {
  hit: post<FreightPayment, CashierPage>('shipper', '/waybill-fee/pay-freight-fee', WAYBILL_SERVICE),
  miss: post<FreightPayment, CashierPage>('shipper', '/waybill/pay'),
})
