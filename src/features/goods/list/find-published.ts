import { queryGoodsInfo } from '@/api/goods/goods-repost'
import type { FindPublished } from '@/features/shipment/submit/last-try'
import { formatDate } from '@/utils/dates'
import { asText, isSameCode } from '@/utils/text'
import { GoodsStatus } from '../codes'
import { firstText } from '../repost/stored-values'
import { newestGoods } from './recent-goods'

/** A missing status proves nothing. */
const UNPUBLISHED: string[] = ['', GoodsStatus.PENDING_PUBLISH, GoodsStatus.AUDIT_FAILED]
const QUIETLY = { tells: 'alarms' } as const

/** In ms: how far the phone's clock may be off. */
const LEEWAY = 30 * 60_000

/** A new one is looked for among the newest of that time, each by itself, since no list tells of the trace. */
export const findPublished: FindPublished = async ({ goodsId, traceGoodsId, since = Date.now() }) => {
  const created = {
    startCreatedTime: formatDate(since - LEEWAY),
    endCreatedTime: formatDate(since + LEEWAY),
  }
  const ids = goodsId ? [goodsId] : (await newestGoods(10, created, QUIETLY)).map(goods => goods.goodsId)
  const answers = await Promise.all(ids.map(id => queryGoodsInfo({ goodsId: id }, QUIETLY)))
  const at = answers.findIndex(({ model }) => {
    const { goodsSource, goodsSourceExt } = model ?? {}
    const trace = firstText([goodsSourceExt, goodsSource, model ?? {}], 'traceGoodsId')
    const isIt = goodsId || isSameCode(trace, traceGoodsId)
    return isIt && !UNPUBLISHED.includes(asText(goodsSource?.goodsStatus))
  })
  return ids[at]
}
