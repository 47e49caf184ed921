import { computed, shallowRef, watch } from 'vue'
import { pageQuerySubOrders } from '@/api/orders/sub-orders'
import { chipsOf } from '@/components/filter/chips'
import { GoodsStatus } from '@/features/goods/codes'
import { asListPage } from '@/features/goods/list/list-page'
import { useStatusTab } from '@/features/goods/list/useStatusTab'
import { useDictionary } from '@/features/platform/dictionaries'
import { usePagedList } from '@/hooks/usePagedList'
import { newBoardFilter, toFilterModel } from './filter'
import { normalizeSubOrderRow } from './sub-order'

const NOT_ASKED_FOR: string[] = [
  GoodsStatus.DELETED,
  GoodsStatus.PENDING_PUBLISH,
  GoodsStatus.PENDING_EFFECTIVE,
]

/** The parts into which one carrier order was split. */
export function useSubOrders(orderParentId: string) {
  const filter = shallowRef(newBoardFilter())

  async function load(currentPage: number, pageLength: number) {
    if (!orderParentId) return { list: [] }
    const filterModel = { ...toFilterModel(filter.value), orderParentId }
    const { list, total } = asListPage(
      await pageQuerySubOrders({ currentPage, pageLength, countTotal: true, filterModel }),
    )
    return { list: list.map(normalizeSubOrderRow), total }
  }
  const list = usePagedList({ load, rowKey: row => row.orderId })
  watch(filter, list.startOver)

  const dictionary = useDictionary('goods_status')
  const statuses = computed(() =>
    chipsOf(dictionary.value).filter(({ value }) => !NOT_ASKED_FOR.includes(value)),
  )

  return { list, filter, statuses, ...useStatusTab(filter, statuses) }
}
