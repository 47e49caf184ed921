import { watch, type Ref } from 'vue'
import { pageQueryGoods, type GoodsRow } from '@/api/goods/goods-sources'
import { GOODS_DETAIL_PAGE } from '@/configs/routes'
import { useGoodsCards } from '@/features/goods/card/useGoodsCards'
import { GoodsStatus } from '@/features/goods/codes'
import { toFilterModel, type GoodsListFilter } from '@/features/goods/list/filter'
import { asListPage } from '@/features/goods/list/list-page'
import { fetchGoodsPermissionOrgIds } from '@/features/goods/list/permitted-orgs'
import { useStatusTab } from '@/features/goods/list/useStatusTab'
import { usePagedList } from '@/hooks/usePagedList'
import { navigateTo } from '@/kit/pages'
import { buildUrlWithQuery } from '@/utils/routes/page-stack'

export const LIST_PAGE_NAME = 'qhnhz_fsrc_list_ship'

const STATUS_TABS = [
  { label: '发布中', value: GoodsStatus.PUBLISHING },
  { label: '部分完成', value: GoodsStatus.PARTIAL_COMPLETED },
  { label: '已完成', value: GoodsStatus.COMPLETED },
]

async function loadPage(filter: GoodsListFilter, currentPage: number, pageLength: number) {
  const filterModel = toFilterModel(filter)
  if (!filter.orgId) filterModel.orgIds = await fetchGoodsPermissionOrgIds()
  return asListPage(await pageQueryGoods({ currentPage, pageLength, countTotal: true, filterModel }))
}

export function useShipmentGoods(filter: Ref<GoodsListFilter>) {
  const list = usePagedList({
    load: (page, size) => loadPage(filter.value, page, size),
    rowKey: row => row.goodsId,
  })
  watch(filter, list.startOver)

  const cards = useGoodsCards({
    pageName: '舟衡货主_货源列表',
    sharePageName: LIST_PAGE_NAME,
    onChanged: list.refresh,
  })
  const open = ({ goodsId, goodsStatus }: GoodsRow) =>
    navigateTo(buildUrlWithQuery(GOODS_DETAIL_PAGE, { goodsId, goodsStatus, type: 'shipment' }))

  return { list, cards, open, ...useStatusTab(filter, STATUS_TABS) }
}
