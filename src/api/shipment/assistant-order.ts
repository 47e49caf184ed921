import { get } from '@/service'
import { answersInData } from '@/service/data-answers'

/** The order that the assistant has drafted. */
export const queryAiGoods = answersInData(
  get<{ orderSn: string }, { orderJson?: unknown }>(
    'shipper',
    '/goods/goods-source/query-goods-source-order',
  ),
)
