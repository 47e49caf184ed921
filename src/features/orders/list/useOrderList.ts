import { computed, watch, type Ref } from 'vue'
import { queryB2BOrders } from '@/api/orders/carrier-orders'
import { loadAuthorizedOrgIds } from '@/features/account/organisations/permitted'
import { usePagedList } from '@/hooks/usePagedList'
import { listPageOf } from '@/service/paging'
import { useUserStore } from '@/store/user'
import { ORDER_SIDES } from '../sides'
import type { OrderSide } from '../status'
import { toFilterModel, type OrderListFilter } from './filter'

export function useOrderList(side: OrderSide, filter: Ref<OrderListFilter>) {
  async function load(currentPage: number, pageLength: number) {
    const { orgId } = filter.value
    const orgIdList = orgId ? [orgId] : await loadAuthorizedOrgIds(ORDER_SIDES[side].list.id)
    // Read after the wait, in which the company may have changed.
    const asked = toFilterModel(filter.value, side, useUserStore().companyModel?.companyId)
    const filterModel = { ...asked, orgIdList, pageNo: currentPage, pageSize: pageLength }
    const query = { currentPage, pageLength, countTotal: true, filterModel }
    return listPageOf(await queryB2BOrders(query, { refusalText: '获取订单数据失败' }))
  }

  const list = usePagedList({ load, rowKey: row => row.orderId })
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
