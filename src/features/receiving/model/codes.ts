import { codes, type CodeOf } from '@/configs/codes'
import { isSameCode } from '@/utils/text'

export const RecvStatus = codes({
  PENDING_LOAD_CONFIRM: ['0', '待装车确认'],
  PENDING_RECEIVE: ['10', '待收货'],
  PENDING_UNLOAD_CONFIRM: ['15', '待卸车确认'],
  RECEIVING: ['20', '收货中'],
  UNLOAD_CONFIRMING: ['25', '卸车确认中'],
  RECEIVED: ['30', '已收货'],
})
export type RecvStatus = CodeOf<typeof RecvStatus>

/** How the settlement says whether there is an invoice. */
export const FreightType = codes({ NO_INVOICE: ['1', '不开票'], SPECIAL_INVOICE: ['2', '开专票'] })

/** Its flags are 1 or 0. */
export const isFlagged = (flag: unknown) => isSameCode(flag, 1)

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

/** The platform's two marks for an appeal run opposite ways. */
export const AppealNeed = { NO: '10', YES: '20' } as const
export const AppealNeedV1 = { YES: '10', NO: '20' } as const

/** The two steps of a waybill that is received in parts. */
export type LoadUnloadConfirmType = 'load-confirm' | 'unload-confirm'
