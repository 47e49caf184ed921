export const RecvStatus = {
  PENDING_LOAD_CONFIRM: '0',
  PENDING_RECEIVE: '10',
  PENDING_UNLOAD_CONFIRM: '15',
  RECEIVING: '20',
  UNLOAD_CONFIRMING: '25',
  RECEIVED: '30',
} as const
export type RecvStatus = (typeof RecvStatus)[keyof typeof RecvStatus]

export const RECV_STATUS_LABELS: Record<RecvStatus, string> = {
  0: '待装车确认',
  10: '待收货',
  15: '待卸车确认',
  20: '收货中',
  25: '卸车确认中',
  30: '已收货',
}

export const RiskControlStatus = {
  UNCALCULATED: '0',
  CALCULATING: '10',
  NORMAL: '20',
  ABNORMAL: '30',
  UNDER_REVIEW: '40',
} as const

export const RiskAuditResult = { PENDING: '10' } as const

export const ReceiptConfirmStatus = {
  PENDING: '10',
  CONFIRMING: '20',
  CONFIRMED: '30',
  NOT_REQUIRED: '40',
} as const

export const LoadConfirmStatus = { CONFIRMED: '20' } as const

export const InquiryMethod = { PUBLIC: '10', DESIGNATED: '20' } as const

/** The platform's two marks for an appeal run opposite ways. */
export const AppealNeed = { NO: '10', YES: '20' } as const
export const AppealNeedV1 = { YES: '10', NO: '20' } as const

/** The two steps of a waybill that is received in parts. */
export type LoadUnloadConfirmType = 'load-confirm' | 'unload-confirm'
