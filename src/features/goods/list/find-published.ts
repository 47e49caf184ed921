import { queryGoodsInfo } from '@/api/goods/goods-repost'
import type { GoodsRow } from '@/api/goods/goods-source-types'
import type { FindPublished } from '@/features/shipment/submit/last-try'
import { formatDate } from '@/utils/dates'
import { isSameCode } from '@/utils/text'
import { GoodsStatus } from '../codes'
import { hasStatus } from '../kinds'
import { traceOf } from '../repost/stored-values'
import { newestGoods } from './recent-goods'

const { PENDING_PUBLISH, AUDIT_FAILED, CANCELLED, DELETED } = GoodsStatus

/** In ms: how far the phone's clock may be off. */
const LEEWAY = 30 * 60_000
const MANY = 10

async function loadTrace({ goodsId }: GoodsRow) {
  const { model } = await queryGoodsInfo({ goodsId })
  return traceOf(model ?? {})
}

/** A new one is looked for among the newest of that time, each by itself, since no list tells of the trace. */
export const findPublished: FindPublished = async ({ goodsId, traceGoodsId, since }) => {
  const created = {
    startCreatedTime: formatDate(since - LEEWAY),
    endCreatedTime: formatDate(since + LEEWAY),
  }
  const rows = await newestGoods(MANY, goodsId ? { goodsId } : created)
  const published = rows.filter(row => !hasStatus(row, PENDING_PUBLISH, AUDIT_FAILED))
  const traces = goodsId ? [] : await Promise.all(published.map(loadTrace))
  const found = published.find((row, index) =>
    goodsId ? isSameCode(row.goodsId, goodsId) : traces[index] === traceGoodsId,
  )
  if (found) return { goodsId: found.goodsId, isCancelled: hasStatus(found, CANCELLED, DELETED) }
  if (traces.includes('')) throw new Error('It may be one without a trace')
  if (rows.length === MANY) throw new Error('It may stand behind these')
  return undefined
}
