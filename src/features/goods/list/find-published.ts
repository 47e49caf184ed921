import { queryGoodsInfo } from '@/api/goods/goods-repost'
import type { FindPublished } from '@/features/shipment/submit/last-try'
import { asText, isSameCode } from '@/utils/text'
import { GoodsStatus } from '../codes'
import { firstText } from '../repost/stored-values'
import { newestGoods } from './recent-goods'

/** A missing status proves nothing. */
const UNPUBLISHED: string[] = ['', GoodsStatus.PENDING_PUBLISH, GoodsStatus.AUDIT_FAILED]
const QUIETLY = { tells: 'alarms' } as const

/** A new one is looked for among the newest, each by itself, since no list tells of the trace. */
export const findPublished: FindPublished = async ({ goodsId, traceGoodsId }) => {
  const ids = goodsId ? [goodsId] : (await newestGoods(10, QUIETLY)).map(goods => goods.goodsId)
  const answers = await Promise.all(ids.map(id => queryGoodsInfo({ goodsId: id }, QUIETLY)))
  const at = answers.findIndex(({ model }) => {
    const { goodsSource, goodsSourceExt } = model ?? {}
    const trace = firstText([goodsSourceExt, goodsSource, model ?? {}], 'traceGoodsId')
    const isIt = goodsId || isSameCode(trace, traceGoodsId)
    return isIt && !UNPUBLISHED.includes(asText(goodsSource?.goodsStatus))
  })
  return ids[at]
}
