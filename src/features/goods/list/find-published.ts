import { queryGoodsInfo } from '@/api/goods/goods-repost'
import type { FindPublished } from '@/features/shipment/submit/last-try'
import { asText } from '@/utils/text'
import { GoodsStatus } from '../codes'
import { firstText } from '../repost/stored-values'
import { newestGoods } from './recent-goods'

const UNPUBLISHED: string[] = [GoodsStatus.PENDING_PUBLISH, GoodsStatus.AUDIT_FAILED]
const QUIETLY = { tells: 'alarms' } as const

/** Looks among the newest; no list tells of the trace. */
export const findPublished: FindPublished = async ({ goodsId, traceGoodsId }) => {
  const ids = goodsId ? [goodsId] : (await newestGoods(10, QUIETLY)).map(goods => goods.goodsId)
  const stored = await Promise.all(ids.map(id => queryGoodsInfo({ goodsId: id }, QUIETLY)))
  const at = stored.findIndex(
    ({ model }) =>
      firstText([model?.goodsSourceExt, model?.goodsSource, model ?? undefined], 'traceGoodsId') ===
        traceGoodsId && !UNPUBLISHED.includes(asText(model?.goodsSource?.goodsStatus)),
  )
  return ids[at]
}
