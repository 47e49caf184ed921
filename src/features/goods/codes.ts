import { codes, type CodeOf } from '@/configs/codes'

/** A list takes the words from the platform's dictionary. */
export const GoodsStatus = codes({
  PENDING_PUBLISH: ['10', '待提交', 'brand'],
  PENDING_AUDIT: ['20', '待审核', 'brand'],
  PUBLISHING: ['30', '发布中', 'brand'],
  AUDIT_FAILED: ['40', '审核不通过', 'danger'],
  COMPLETED: ['50', '已完成', 'success'],
  PARTIAL_COMPLETED: ['60', '部分完成', 'brand'],
  EXPIRED: ['70', '已过期'],
  CANCELLED: ['80', '已取消'],
  DELETED: ['90', '已删除'],
  PENDING_EFFECTIVE: ['100', '待生效', 'brand'],
})
export type GoodsStatus = CodeOf<typeof GoodsStatus>

/** Where a carrier's quote stands. */
export const QuoteStatus = codes({
  NONE: [10, '未报价', 'brand'],
  QUOTED: [20, '已报价', 'link'],
  LOST: [30, '未中标', 'danger'],
  WON: [40, '已中标', 'success'],
})

/** How far goods that the company published itself have been handed to the platform's dispatch. */
export const SubentrustStatus = { ENABLED: 20, PROCESSING: 30, DONE: 40 }
