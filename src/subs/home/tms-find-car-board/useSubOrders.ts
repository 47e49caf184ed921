/*
 * Keeps the paged list of one carrier order's sub-orders together with its filter and status tabs.
 * Replacing the filter starts the list over.
 */
import { shallowRef, watch } from 'vue'
import { pageQuerySubOrders } from '@/api/orders/sub-orders'
import { useStatusTab } from '@/features/goods/list/useStatusTab'
import { usePagedList } from '@/hooks/usePagedList'
import { listPageOf } from '@/service/paging'
import { newBoardFilter, toFilterModel, useBoardStatuses } from './filter'
import { normalizeSubOrderRow } from './sub-order'

/** The parts into which one carrier order was split. */
export function useSubOrders(orderParentId: string) {
  // Shallow, so only a new filter object is noticed. Changing a field inside the present one would
  // not reload.
  const filter = shallowRef(newBoardFilter())

  async function load(currentPage: number, pageLength: number) {
    if (!orderParentId) return { list: [] }
    // The parent id is spread in last, so no filter field can override it.
    const filterModel = { ...toFilterModel(filter.value), orderParentId }
    const { list, total } = listPageOf(
      await pageQuerySubOrders({ currentPage, pageLength, countTotal: true, filterModel }),
    )
    return { list: list.map(normalizeSubOrderRow), total }
  }
  const list = usePagedList({ load, rowKey: row => row.orderId })
  watch(filter, list.startOver)

  return { list, filter, ...useStatusTab(filter, useBoardStatuses()) }
}
