import { queryGoodsInfo } from '@/api/goods/goods-repost'
import type { FindPublished } from '@/features/shipment/submit/last-try'
import { formatDate } from '@/utils/dates'
import { asText } from '@/utils/text'
import { GoodsStatus } from '../codes'
import { traceOf } from '../repost/stored-values'
import { newestGoods } from './recent-goods'

/** A missing status proves nothing. */
const UNPUBLISHED: string[] = ['', GoodsStatus.PENDING_PUBLISH, GoodsStatus.AUDIT_FAILED]
const ENDED: string[] = [GoodsStatus.CANCELLED, GoodsStatus.DELETED]

/** In ms: how far the phone's clock may be off. */
const LEEWAY = 30 * 60_000
const MANY = 10

/** A new one is looked for among the newest of that time, each by itself, since no list tells of the trace. */
export const findPublished: FindPublished = async ({ goodsId, traceGoodsId, since }) => {
  const created = {
    startCreatedTime: formatDate(since - LEEWAY),
    endCreatedTime: formatDate(since + LEEWAY),
  }
  const ids = goodsId ? [goodsId] : (await newestGoods(MANY, created)).map(goods => goods.goodsId)
  const answers = await Promise.all(ids.map(id => queryGoodsInfo({ goodsId: id })))
  for (const [index, { model = {} }] of answers.entries()) {
    const status = asText(model.goodsSource?.goodsStatus)
    if ((goodsId || traceOf(model) === traceGoodsId) && !UNPUBLISHED.includes(status))
      return { goodsId: ids[index]!, isCancelled: ENDED.includes(status) }
  }
  if (ids.length === MANY) throw new Error('It may stand behind these')
  return undefined
}
