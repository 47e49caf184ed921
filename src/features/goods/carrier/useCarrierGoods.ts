import { computed, ref, shallowRef, watch } from 'vue'
import { pageQuoteMgmtAppoint, pageQuoteMgmtOpen, type CarrierGoodsRow } from '@/api/goods/carrier-goods'
import { CARRIER_QUOTE_FUNC_ID } from '@/configs/function-ids'
import { GOODS_DETAIL_PAGE } from '@/configs/routes'
import { useRoadPermitGuard } from '@/features/account/company-status/useRoadPermitGuard'
import { requirePermission } from '@/features/account/usePermission'
import { usePagedList } from '@/hooks/usePagedList'
import { navigateTo } from '@/kit/pages'
import { buildUrlWithQuery } from '@/utils/routes/page-stack'
import { newGoodsFilter, toFilterModel } from '../list/filter'
import { asListPage } from '../list/list-page'

export const CARRIER_LIST_TABS = [
  { value: 'carrierGoodsList', label: '货源大厅', emptyText: '暂无货源～', ask: pageQuoteMgmtOpen },
  { value: 'designatedGoodsList', label: '指定货源', emptyText: '暂无指定货源～', ask: pageQuoteMgmtAppoint },
  { value: 'quoteManageList', label: '已报价货源', emptyText: '暂无已报价货源～', ask: pageQuoteMgmtAppoint },
]

const openDetail = ({ goodsId, goodsStatus }: CarrierGoodsRow, more = {}) =>
  navigateTo(buildUrlWithQuery(GOODS_DETAIL_PAGE, { goodsId, goodsStatus, type: 'carrier', ...more }))

async function openQuote(goods: CarrierGoodsRow) {
  if (await requirePermission(CARRIER_QUOTE_FUNC_ID).catch(() => false))
    await openDetail(goods, { openQuote: 1 })
}

/** What other shippers offer to the company as a carrier. The three tabs share one filter. */
export function useCarrierGoods() {
  useRoadPermitGuard('page')
  const tab = ref(CARRIER_LIST_TABS[0].value)
  const shown = computed(() => CARRIER_LIST_TABS.find(({ value }) => value === tab.value)!)
  const isQuoted = computed(() => tab.value === 'quoteManageList')
  const filter = shallowRef(newGoodsFilter())

  async function load(currentPage: number, pageLength: number) {
    const filterModel = {
      ...toFilterModel(filter.value, isQuoted.value ? 'quoted' : 'offered'),
      quoteFlag: isQuoted.value ? (1 as const) : (0 as const),
    }
    return asListPage(await shown.value.ask({ currentPage, pageLength, countTotal: true, filterModel }))
  }
  const list = usePagedList({ load, rowKey: row => row.goodsId })
  watch([tab, filter], list.startOver)

  return {
    tab,
    emptyText: computed(() => shown.value.emptyText),
    isQuoted,
    filter,
    list,
    openDetail,
    openQuote,
  }
}
