/*
 * Defines the pre-review codes with their wording: review state, payment state, invoicing and the
 * tabs of the list.
 */
import { codes } from '@/configs/codes'

export const PreReviewStatus = codes({
  OPEN: [10, '待预审'],
  IN_REVIEW: [20, '预审中'],
  PASSED: [30, '预审通过'],
  FAILED: [90, '预审失败'],
})

export const PreReviewPayStatus = codes({
  UNPAID: [10, '待支付'],
  PAYING: [20, '支付中'],
  PAID: [30, '支付成功'],
  FAILED: [90, '支付失败'],
})

export const InvoiceableFlag = codes({ NO: [10, '不开票'], YES: [20, '开票'] })

/**
 * A numbering of its own: PAID is 5 as a tab but 30 as a payment status.
 */
export const PreReviewTab = codes({
  ALL: [1, '全部'],
  TO_REVIEW: [3, '待预审'],
  TO_PAY: [4, '待支付'],
  PAID: [5, '支付成功'],
})
