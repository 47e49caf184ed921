/*
 * Loads the paged orders of one side and starts over whenever the filter is replaced. The tab
 * reads and writes the status inside that same filter, so choosing a tab reloads the list by the
 * same path as any other change.
 */
import { computed, watch, type Ref } from 'vue'
import { queryB2BOrders } from '@/api/orders/carrier-orders'
import { queryPermittedData } from '@/features/account/organisations/permitted'
import { usePagedList } from '@/hooks/usePagedList'
import { listPageOf } from '@/service/paging'
import { useUserStore } from '@/store/user'
import { ORDER_SIDES } from '../sides'
import type { OrderSide } from '../status'
import { toFilterModel, type OrderListFilter } from './filter'

export function useOrderList(side: OrderSide, filter: Ref<OrderListFilter>) {
  async function load(currentPage: number, pageLength: number) {
    const { orgId } = filter.value
    async function query(orgIdList: string[]) {
      const asked = toFilterModel(filter.value, side, useUserStore().companyModel?.companyId)
      // Set after the spread, so these organisations replace the ones that the filter's own row
      // asks for.
      const filterModel = { ...asked, orgIdList, pageNo: currentPage, pageSize: pageLength }
      const request = { currentPage, pageLength, countTotal: true, filterModel }
      return listPageOf(await queryB2BOrders(request, { refusalText: '获取订单数据失败' }))
    }
    // A chosen organisation is asked for directly; otherwise the ids come from the user's
    // permission for this side's list.
    return orgId ? query([orgId]) : queryPermittedData(ORDER_SIDES[side].list.id, query)
  }

  const list = usePagedList({ load, rowKey: row => row.orderId })
  // The watch is shallow: changing a field in place would not reload, which is why the tab below
  // sets a new object.
  watch(filter, list.startOver)

  /** The tabs are a short way to the filter's status. */
  const tab = computed({
    get: () => filter.value.orderStatus,
    set(orderStatus) {
      if (orderStatus !== filter.value.orderStatus) filter.value = { ...filter.value, orderStatus }
    },
  })

  return { list, tab }
}
