/*
 * Drives the page on which a carrier finds goods to quote for. The chosen tab decides which
 * request is sent, and the filter is translated for it on each load. A change of either one starts
 * the list over. Opening a row needs no right here, but opening it to quote runs as a command that
 * needs one.
 */
import { computed, ref, shallowRef, watch } from 'vue'
import { pageQuoteMgmtAppoint, pageQuoteMgmtOpen, type CarrierGoodsRow } from '@/api/goods/carrier-goods'
import { useRoadPermitGuard } from '@/features/account/company-status/useRoadPermitGuard'
import { useCommand } from '@/hooks/command/useCommand'
import { usePagedList } from '@/hooks/usePagedList'
import { listPageOf } from '@/service/paging'
import { newGoodsFilter, toFilterModel } from '../list/filter'
import { goodsDetailPage } from '../pages'
import { GoodsRights } from '../rights'

/**
 * The last two tabs ask the same endpoint. What separates them is the `quoteFlag` and the kind of
 * filter model that `load` adds.
 */
export const CARRIER_LIST_TABS = [
  { value: 'carrierGoodsList', label: '货源大厅', emptyText: '暂无货源～', ask: pageQuoteMgmtOpen },
  { value: 'designatedGoodsList', label: '指定货源', emptyText: '暂无指定货源～', ask: pageQuoteMgmtAppoint },
  { value: 'quoteManageList', label: '已报价货源', emptyText: '暂无已报价货源～', ask: pageQuoteMgmtAppoint },
]

const openDetail = ({ goodsId, goodsStatus }: CarrierGoodsRow, openQuote?: 1) =>
  goodsDetailPage.open({ goodsId, goodsStatus, type: 'carrier', openQuote })

/** What other shippers offer to the company as a carrier. The three tabs share one filter. */
export function useCarrierGoods() {
  useRoadPermitGuard('page')
  const tab = ref(CARRIER_LIST_TABS[0].value)
  // The `!` holds as long as `tab` takes only values from CARRIER_LIST_TABS.
  const shown = computed(() => CARRIER_LIST_TABS.find(({ value }) => value === tab.value)!)
  const isQuoted = computed(() => tab.value === 'quoteManageList')
  // Shallow, so a changed filter has to be assigned as a new object. Editing a field in place
  // wouldn't reload the list.
  const filter = shallowRef(newGoodsFilter())

  async function load(currentPage: number, pageLength: number) {
    const filterModel = {
      ...toFilterModel(filter.value, isQuoted.value ? 'quoted' : 'offered'),
      quoteFlag: isQuoted.value ? (1 as const) : (0 as const),
    }
    return listPageOf(await shown.value.ask({ currentPage, pageLength, countTotal: true, filterModel }))
  }
  const list = usePagedList({ load, rowKey: row => row.goodsId })
  watch([tab, filter], list.startOver)

  const { run: openQuote } = useCommand({
    needs: GoodsRights.quote,
    run: (_step, goods: CarrierGoodsRow) => openDetail(goods, 1),
  })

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
