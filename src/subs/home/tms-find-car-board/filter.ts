/*
 * Describes the board's filter as one table of rows, from which the blank filter, the request and
 * the count of filters in use are all derived. A new criterion therefore needs only a row here,
 * and a rule if its value can be incomplete. A row's ask turns the chosen value into request
 * fields where the two differ.
 */
import type { SubOrderFilter } from '@/api/orders/sub-orders'
import { timesOf } from '@/components/filter/periods'
import { chips, choice, choices, period, text, type FilterRow } from '@/components/filter/rows'
import { blankOf, countOf, requestOf } from '@/components/filter/table'
import { CapacityType } from '@/configs/trade-codes'
import { GoodsStatus } from '@/features/goods/codes'
import { NEWEST_FIRST, SORT_ORDERS } from '@/features/goods/list/filter'
import { ORDER_TIME_OPTIONS } from '@/features/orders/list/filter'
import { dictionaryChips } from '@/features/platform/dictionary-chips'
import { numberOf } from '@/utils/figures'
import type { Rule } from '@/utils/rules'

export const useBoardStatuses = dictionaryChips('goods_status', [
  GoodsStatus.DELETED,
  GoodsStatus.PENDING_PUBLISH,
  GoodsStatus.PENDING_EFFECTIVE,
])

const TAKERS = chips({ 承运商: CapacityType.CARRIER, 司机: CapacityType.DRIVER })
/**
 * What numberOf gives no number for, such as no choice, is asked as null.
 */
const codeOf = (chosen: string) => numberOf(chosen) ?? null

export const BOARD_FILTER_ROWS = [
  period('created', '按创建时间段', {
    presets: ORDER_TIME_OPTIONS,
    // One period on the screen becomes two separate fields of the request.
    ask: ({ start, end }) => ({ startCreateTime: start, endCreateTime: end }),
  }),
  choices('goodsStatusList', '状态类型', useBoardStatuses),
  choice('publishMainBodyType', '调度类型', TAKERS, {
    ask: chosen => ({ publishMainBodyType: codeOf(chosen) }),
  }),
  choice('invoiceType', '业务类型', dictionaryChips('invoice_type'), {
    ask: chosen => ({ invoiceType: codeOf(chosen) }),
  }),
  choice('enquiryRange', '找车范围', dictionaryChips('enterprise_enquiry_range'), {
    ask: chosen => ({ enquiryRange: codeOf(chosen) }),
  }),
  text('carrierCompanyName', '承运商名称'),
  text('alias', '子单别名'),
  text('sendAddrShortName', '装货地简称'),
  text('receiveAddrShortName', '卸货地简称'),
  choice('sort', '排序方式', SORT_ORDERS, { blank: NEWEST_FIRST }),
] satisfies FilterRow<Partial<SubOrderFilter>>[]

export const newBoardFilter = () => blankOf(BOARD_FILTER_ROWS)
type BoardFilter = ReturnType<typeof newBoardFilter>

/**
 * A rule complains when its test is true. This one compares whether each end is missing: a start
 * without an end gives false !== true and complains, while both or neither pass.
 */
export const BOARD_FILTER_RULES: Rule<BoardFilter>[] = [
  [({ created }) => !timesOf(created).start !== !timesOf(created).end, '请选择完整的发布时间范围'],
]

export const toFilterModel = (filter: BoardFilter) => requestOf(BOARD_FILTER_ROWS, filter)
export const isFiltered = (filter: BoardFilter) => countOf(BOARD_FILTER_ROWS, filter) > 0
