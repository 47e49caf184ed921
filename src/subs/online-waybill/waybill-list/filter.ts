import type { PreReviewFilter } from '@/api/waybills/settlement-checks'
import { chips, choice, choices, period, text, type FilterRow } from '@/components/filter/rows'
import { blankOf, countOf, requestOf } from '@/components/filter/table'
import { NEWEST_FIRST, WAYBILL_PERIOD } from '@/features/waybills/list/filter'

const REVIEWS = chips({ 待申请: '10', 待预审: '20', 预审通过: '30', 预审不通过: '90' })
const PAYMENTS = chips({ 待支付: '10', 支付中: '20', 支付成功: '30', 支付失败: '90' })
const SORT_ORDERS = chips({ 确认收货时间倒序: 1, 确认收货时间正序: 2 })

export const FILTER_ROWS = [
  period('received', '按收货时间段', {
    ...WAYBILL_PERIOD,
    ask: ({ start, end }) => ({ signStime: start, signEtime: end }),
  }),
  text('waybillId', '运单号'),
  text('startSiteShortName', '装货地'),
  text('endSiteShortName', '卸货地'),
  text('networkMainBodyName', '网货主体'),
  choices('previewStatusList', '预审状态', REVIEWS, { withoutAll: true }),
  choices('payStatusList', '支付状态', PAYMENTS),
  choice('sort', '排序方式', SORT_ORDERS, { blank: NEWEST_FIRST, columns: 2 }),
] satisfies FilterRow<Partial<PreReviewFilter & { sort: number }>>[]

export const newFilter = () => blankOf(FILTER_ROWS)
export type OnlineWaybillFilter = ReturnType<typeof newFilter>

export const countCriteria = (filter: OnlineWaybillFilter) => countOf(FILTER_ROWS, filter)

export function toQuery(filter: OnlineWaybillFilter, tabFlag: number) {
  const { sort, ...asked } = requestOf(FILTER_ROWS, filter)
  const filterModel: PreReviewFilter = { ...asked, tabFlag, freightType: 2 }
  return { filterModel, sort }
}
