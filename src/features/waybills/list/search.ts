// What the list shows: a tab within a filter. Other pages may say which.
import { WaybillStatus } from '@/configs/trade-codes'
import { takeHanded } from '@/features/goods/waybill-tab'
import { newWaybillFilter, type WaybillListFilter } from './filter'

export const WAYBILL_LIST_TABS = [
  { value: 1, label: '全部' },
  { value: 2, label: '待确认', status: WaybillStatus.CREATED },
  { value: 3, label: '待装货', status: WaybillStatus.ACCEPTED },
  { value: 4, label: '待卸货', status: WaybillStatus.LOADED },
  { value: 5, label: '待签收', status: WaybillStatus.UNLOADED },
  { value: 6, label: '待支付' },
]
const ALL = 1

export interface Search {
  tab: number
  filter: WaybillListFilter
}

export const newSearch = (): Search => ({ tab: ALL, filter: newWaybillFilter() })

type Wish = Partial<Record<'goodsId' | 'orderCascadeCode' | 'waybillStatus', string>>

/** Undefined when nothing is wished for. Without a status all are meant, whichever tab was open. */
export function searchFor({ goodsId, orderCascadeCode, waybillStatus }: Wish): Search | undefined {
  if (!goodsId && !orderCascadeCode && !waybillStatus) return undefined
  const filter = { ...newWaybillFilter(), keywords: { goodsId, orderCascadeCode } }
  if (goodsId || orderCascadeCode) filter.scope = goodsId ? 'goodsId' : 'orderCascadeCode'
  if (!waybillStatus) return { tab: ALL, filter }
  return {
    tab: WAYBILL_LIST_TABS.find(({ status }) => status === waybillStatus)?.value ?? ALL,
    filter: { ...filter, waybillStatusList: [waybillStatus] },
  }
}

/** What the page of a goods source or an order has asked for. It counts once. */
export const takeHandedSearch = () =>
  searchFor({
    goodsId: takeHanded('goodsId'),
    orderCascadeCode: takeHanded('orderCascadeCode'),
    waybillStatus: takeHanded('waybillStatus'),
  })
