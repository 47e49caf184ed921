import { codes } from '@/configs/codes'

export const BizType = codes({ MATCH: [10, '撮合'], NETWORK_FREIGHT: [20, '网货'], TMS: [30, 'TMS'] })
/** Where a waybill was made, whatever its business. */
export const TmsFlag = codes({ TMS: [10, 'TMS运单'], ONLINE: [20, '线上运单'] })
export const PaymentMethod = codes({ ONLINE: [10, '线上'], OFFLINE: [20, '线下'] })

/** Who has asked to cancel, or what has become of it. */
export const CancelProcessStatus = {
  BY_DRIVER: '20',
  BY_SHIPPER: '30',
  REJECT: '70',
  WITHDRAW: '71',
  AGREE: '80',
} as const

export const FreightPaymentStatus = { UNPAID: 10, PAYING: 20, PAID: 30, FAILED: 40 } as const

export const GOODS_SOURCE_PUBLIC_CODES = [10, 11, 30, 40]
export const GOODS_SOURCE_ASSIGN_CODE = 20

/** How far a waybill has come in a statement of accounts. */
export const WaybillStmtStatus = { UNRECONCILED: 0, RECONCILED: 1, SETTLED: 2 } as const

/** Statuses that only a waybill's history tells, beside its own. */
export const HistoryStatus = {
  BEFORE_ACCEPTANCE: '110',
  SET_OUT: '300',
  AT_LOADING: '310',
  AT_UNLOADING: '415',
} as const

/** What was done at one of several stops, in the dictionary `oprt_act`. */
export const Operation = { LOAD: '120', UNLOAD: '130' } as const

/** Where a stop lies on the way. */
export const AddressNodeType = {
  FIRST_LOAD: 10,
  FURTHER_LOAD: 30,
  EARLIER_UNLOAD: 40,
  LAST_UNLOAD: 20,
} as const

/** A step that was taken back, or that once was done and no longer counts. */
export const WaybillRecsStatus = codes({
  REVERSE_LOAD: ['10', '取消装货'],
  LOAD: ['11', '已装货'],
  REVERSE_UNLOAD: ['20', '取消卸货'],
  UNLOAD: ['21', '已卸货'],
  REVERSE_SIGN: ['30', '取消签收'],
  SIGN: ['31', '已签收'],
})

/** The step that is taken back. */
export const ReverseOperateType = { LOAD: '10', UNLOAD: '20', SIGN: '30' } as const
export type ReverseOperateType = (typeof ReverseOperateType)[keyof typeof ReverseOperateType]
