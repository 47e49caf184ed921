/*
 * Feeds the shipper's list of goods: pages are loaded by the current filter, and a changed filter
 * starts the list over. Card actions refresh the list after a change, and the status tabs work on
 * the same filter, so a switch of tab takes the same path as a search.
 */
import { watch, type Ref } from 'vue'
import { pageQueryGoods, type GoodsRow } from '@/api/goods/goods-sources'
import { queryPermittedData } from '@/features/account/organisations/permitted'
import { useGoodsCards } from '@/features/goods/card/useGoodsCards'
import { GoodsStatus } from '@/features/goods/codes'
import { toFilterModel, type GoodsListFilter } from '@/features/goods/list/filter'
import { useStatusTab } from '@/features/goods/list/useStatusTab'
import { goodsDetailPage } from '@/features/goods/pages'
import { ShipmentRights } from '@/features/shipment/rights'
import { usePagedList } from '@/hooks/usePagedList'
import { listPageOf } from '@/service/paging'

export const LIST_PAGE_NAME = 'qhnhz_fsrc_list_ship'

const STATUS_TABS = [
  { label: '发布中', value: GoodsStatus.PUBLISHING },
  { label: '部分完成', value: GoodsStatus.PARTIAL_COMPLETED },
  { label: '已完成', value: GoodsStatus.COMPLETED },
]

async function loadPage(filter: GoodsListFilter, currentPage: number, pageLength: number) {
  // `orgIds` is added only when given, and then overrides what the filter model has under that
  // name. A filter with an organisation asks directly; otherwise `queryPermittedData` runs this
  // query under the right to goods sources.
  const query = async (orgIds?: string[]) => {
    const filterModel = { ...toFilterModel(filter), ...(orgIds && { orgIds }) }
    return listPageOf(await pageQueryGoods({ currentPage, pageLength, countTotal: true, filterModel }))
  }
  return filter.orgId ? query() : queryPermittedData(ShipmentRights.goodsSources.id, query)
}

export function useShipmentGoods(filter: Ref<GoodsListFilter>) {
  const list = usePagedList({
    // The filter is read at each call, so every page is loaded with the filter of that moment.
    load: (page, size) => loadPage(filter.value, page, size),
    rowKey: row => row.goodsId,
  })
  // The watch isn't deep: a filter has to be replaced as a whole, since changing a field inside it
  // may start nothing.
  watch(filter, list.startOver)

  const cards = useGoodsCards({
    pageName: '舟衡货主_货源列表',
    sharePageName: LIST_PAGE_NAME,
    onChanged: list.refresh,
  })
  const open = ({ goodsId, goodsStatus }: GoodsRow) =>
    goodsDetailPage.open({ goodsId, goodsStatus, type: 'shipment' })

  return { list, cards, open, ...useStatusTab(filter, STATUS_TABS) }
}
