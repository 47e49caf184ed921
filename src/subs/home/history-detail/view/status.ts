/*
 * Puts a goods source's status into a title, a tone and explaining notes, and tells from two codes
 * whether a contract is still awaited.
 */
import { GoodsStatus } from '@/features/goods/codes'
import { hasStatus } from '@/features/goods/kinds'
import { labelOf } from '@/features/platform/dictionaries'
import { asText, isSameCode } from '@/utils/text'
import type { Shown } from './shown'

export function statusOf({ goods, detail, words }: Shown) {
  const title = labelOf(words.statuses, goods.goodsStatus) || '-'
  // The title counts as well as the code, so goods whose status is worded 已取消 show their reason
  // too.
  const isCancelled = hasStatus(goods, GoodsStatus.CANCELLED) || title === '已取消'
  // The first field that isn't empty wins, before it is trimmed. A `cancelReason` of ' ' therefore
  // ends the search and leaves no note.
  const reason = asText(goods.cancelReason || goods.canclReason || detail.cancelReason || goods.reason)
  const notes = [
    hasStatus(goods, GoodsStatus.AUDIT_FAILED) ? asText(goods.auditRemark) : '',
    isCancelled && reason ? `取消原因：${reason}` : '',
  ]
  return { title, tone: GoodsStatus.toneOf(goods.goodsStatus), notes: notes.filter(Boolean) }
}

const UNDER_CONTRACT = 30
const UNSIGNED_STATUSES = [0, 10, 20]

export const awaitsContract = ({ goods }: Shown) =>
  isSameCode(goods.bizModelType, UNDER_CONTRACT) &&
  UNSIGNED_STATUSES.some(code => isSameCode(goods.contactSignStatu, code))
