/*
 * Describes the order list's filter as rows and derives both the blank filter and the request from
 * them. Each row holds its field's name, its label and, where the request differs from the field,
 * an ask function that translates the value. toFilterModel adds the side and the company to what
 * the rows ask for, so a new criterion mostly needs just a new row.
 */
import type { CarrierOrderFilter } from '@/api/orders/carrier-orders'
import type { TimePreset } from '@/components/filter/periods'
import { chips, choice, period, shownIf, text, type FilterRow } from '@/components/filter/rows'
import { blankOf, requestOf } from '@/components/filter/table'
import { orgRow } from '@/features/account/filter/rows'
import { FULL_PROCESS, NEWEST_FIRST, SORT_ORDERS } from '@/features/goods/list/filter'
import { dictionaryChips } from '@/features/platform/dictionary-chips'
import { numberOf } from '@/utils/figures'
import { ORDER_SIDES } from '../sides'
import { OrderStatus, type OrderSide } from '../status'

export const ORDER_STATUS_TABS = [{ label: '全部', value: '' }, ...OrderStatus.options]

// prettier-ignore
export const ORDER_TIME_OPTIONS: TimePreset[] = ['7days', '1month', '3months', '6months', 'thisYear', 'yearBeforeLast', 'lastYear']

/** There is always a period, so no list is ever unfiltered. */
export const orderFilterRows = (side: OrderSide) =>
  [
    period('time', '按发布时间段', {
      presets: ORDER_TIME_OPTIONS,
      maxMonths: Infinity,
      blank: '7days',
      // Start and end arrive here as whole days: 2025-01-02 to 2025-01-05 becomes 00:00:00 on the
      // first and 23:59:59 on the last.
      ask: ({ start, end }) => ({ quoteDealTimeStart: start, quoteDealTimeEnd: end }),
    }),
    text('orderId', '订单号'),
    text('goodsId', '货源号'),
    ...shownIf(
      side === 'carrier',
      choice('createSource', '订单类型', chips({ 手动创建: 20, 线上订单: 10 }), {
        // The shipper's side yields undefined, which vanishes from the JSON. The carrier's side
        // yields the number, or null when nothing is chosen.
        ask: chosen => ({ createSource: side === 'carrier' ? (numberOf(chosen) ?? null) : undefined }),
      }),
    ),
    choice('orderStatus', '订单状态', ORDER_STATUS_TABS, { withoutAll: true, all: null }),
    choice('fullProcessFlag', '是否全流程', FULL_PROCESS, { all: null }),
    choice('actuCarryFlag', '实际承运', chips({ 是: 1, 否: 0 }), { all: null }),
    text('shipperCompanyName', '托运企业名称'),
    text('sendAddr', '装货地', {
      hint: '都是装卸货地简称',
      ask: name => ({ startSiteShortName: name || undefined }),
    }),
    text('receiveAddr', '卸货地', { ask: name => ({ endSiteShortName: name || undefined }) }),
    choice('sort', '排序方式', SORT_ORDERS, {
      blank: NEWEST_FIRST,
      // Newest first is the blank value and is not sent at all; another order is passed on as
      // chosen.
      ask: sort => ({ sort: sort === NEWEST_FIRST ? undefined : sort }),
    }),
    choice('transportType', '运输类型', dictionaryChips('transport_type'), { all: null }),
    orgRow(orgIdList => ({ orgIdList })),
    text('customerName', '客户名称'),
  ] satisfies FilterRow<CarrierOrderFilter>[]

/**
 * One shape serves both sides, so it is made from the carrier's rows, which include createSource.
 */
export const newOrderFilter = () => blankOf(orderFilterRows('carrier'))
export type OrderListFilter = ReturnType<typeof newOrderFilter>

export function toFilterModel(
  filter: OrderListFilter,
  side: OrderSide,
  companyId?: string,
): CarrierOrderFilter {
  const { orderType, companyKey } = ORDER_SIDES[side]
  // The computed key names the company in its own role only: shipperCompanyId for shipment,
  // carrierCompanyId for carrier.
  return { orderType, [companyKey]: companyId, ...requestOf(orderFilterRows(side), filter) }
}
