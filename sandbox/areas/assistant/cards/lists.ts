/*
 * Answers with one page of goods sources, orders or waybills. LISTS ties a card type to its
 * records and its status filter, and listReply filters and cuts those records for a typed question
 * as well as for a card that asks for another page. The query is repeated in the result, in the
 * shape that queryPage takes back. No page is remembered: each request reads the records anew.
 */
import type { ListQuery, ListRecord, ListResult } from '../../../../src/api/assistant/card-types'
import { refuse } from '../../../answer'
import type { Asking, CardAnswer, KnownQuestion, Reply } from '../question'
import { goodsRecords, orderRecords, waybillRecords } from './records'

/**
 * The values under `filter` in a query are compared with the record's field named in `by`: codes
 * for goods, names for orders and waybills.
 */
const LISTS = {
  GOODS_SOURCE_LIST: { name: '货源', filter: 'goodsStatus', by: 'statusCode', records: goodsRecords },
  ORDER_LIST: { name: '订单', filter: 'orderStatusList', by: 'statusName', records: orderRecords },
  WAYBILL_LIST: { name: '运单', filter: 'waybillStatusList', by: 'statusName', records: waybillRecords },
} as const

type ListType = keyof typeof LISTS

const statusSummaryOf = (records: ListRecord[]) =>
  [...new Set(records.map(({ statusCode }) => statusCode))]
    .sort((one, other) => Number(one) - Number(other))
    .map(statusCode => {
      // Never empty, as the codes come from these same records.
      const alike = records.filter(record => record.statusCode === statusCode)
      return { statusCode, status: alike[0].statusName, count: alike.length }
    })

/** The counts are those of the whole list, whichever status is asked for. */
function listReply(asking: Asking, cardType: ListType, query: ListQuery = {}, cardId?: string): Reply {
  const { name, filter, by, records } = LISTS[cardType]
  // Pages count from 1. With 25 records found, page 2 of 10 takes indexes 10 to 19, and hasMore
  // holds because 25 > 20.
  const { page = 1, pageSize = 10, [filter]: statuses = [] } = query
  const all = records(asking)
  const found = all.filter(
    record => !statuses.length || statuses.includes('全部') || statuses.includes(record[by]!),
  )
  const result: ListResult = {
    [filter]: statuses,
    page,
    pageSize,
    items: found.slice((page - 1) * pageSize, page * pageSize),
    hasMore: found.length > page * pageSize,
    totalCount: all.length,
    statusSummary: statusSummaryOf(all),
  }
  const title = `为您找到 ${all.length} 条${name}`
  return {
    cards: [
      { ...(cardId && { cardId }), cardType, title, data: { result }, actions: [{ actionId: 'QUERY_PAGE' }] },
    ],
  }
}

/**
 * The card's id is passed on, so the further page goes out under the same id instead of a new one.
 */
export const queryPage: CardAnswer = (asking, { cardId, cardType, data }) =>
  cardType in LISTS ? listReply(asking, cardType as ListType, data, cardId) : refuse('该卡片不能翻页')

export const LIST_QUESTIONS: KnownQuestion[] = [
  {
    example: '帮我查最近的货源',
    fits: /货源/,
    tag: 'PERSONAL',
    answer: asking => listReply(asking, 'GOODS_SOURCE_LIST'),
  },
  { example: '查一下我的运单', fits: /运单/, answer: asking => listReply(asking, 'WAYBILL_LIST') },
  { example: '查一下我的订单', fits: /订单/, answer: asking => listReply(asking, 'ORDER_LIST') },
]
