import type { CarrierOrderFilter } from '@/api/orders/carrier-orders'
import { timesOf, type Period, type TimePreset } from '@/components/filter/periods'
import { ORDER_SIDES } from '../sides'
import { OrderStatus, type OrderSide } from '../status'

export const ORDER_STATUS_TABS = [
  { label: '全部', value: '' },
  ...OrderStatus.options,
]

// prettier-ignore
export const ORDER_TIME_OPTIONS: TimePreset[] = ['7days', '1month', '3months', '6months', 'thisYear', '2024', '2025']

export const NEWEST_FIRST = '20'

/** An empty text is for all. There is always a period, so no list is ever unfiltered. */
export const newOrderFilter = () => ({
  time: '7days' as Period,
  orderStatus: '',
  orderId: '',
  goodsId: '',
  shipperCompanyName: '',
  customerName: '',
  sendAddr: '',
  receiveAddr: '',
  createSource: '',
  fullProcessFlag: '',
  actuCarryFlag: '',
  transportType: '',
  sort: NEWEST_FIRST,
  orgId: '',
  orgShortName: '',
})

export type OrderListFilter = ReturnType<typeof newOrderFilter>

const numberIfSet = (code: string) => (code ? Number(code) : null)

/** As the platform takes it, with the days as they are now. The organisations are the list's to add. */
export function toFilterModel(
  filter: OrderListFilter,
  side: OrderSide,
  companyId?: string,
): CarrierOrderFilter {
  const { orderType, companyKey } = ORDER_SIDES[side]
  const { start, end } = timesOf(filter.time)
  return {
    orderType,
    [companyKey]: companyId,
    quoteDealTimeStart: start,
    quoteDealTimeEnd: end,
    orderStatus: filter.orderStatus || null,
    orderId: filter.orderId.trim(),
    goodsId: filter.goodsId.trim(),
    shipperCompanyName: filter.shipperCompanyName.trim(),
    customerName: filter.customerName.trim(),
    startSiteShortName: filter.sendAddr.trim() || undefined,
    endSiteShortName: filter.receiveAddr.trim() || undefined,
    transportType: filter.transportType || null,
    fullProcessFlag: filter.fullProcessFlag || null,
    actuCarryFlag: numberIfSet(filter.actuCarryFlag),
    createSource: side === 'carrier' ? numberIfSet(filter.createSource) : undefined,
    sort: filter.sort === NEWEST_FIRST ? undefined : filter.sort,
  }
}
