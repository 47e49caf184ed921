import { defineStore, storeToRefs } from 'pinia'
import { computed, ref, shallowRef, watch } from 'vue'
import { onReturn } from '@/hooks/on-return'
import { useLoaded } from '@/hooks/useLoaded'
import { onUnload } from '@/kit/pages'
import { accountKey } from '@/store/account-key'
import { usePermissionStore } from '@/store/permission'
import { loadRights, may } from '@/store/rights'
import { ORDER_SIDES } from '../sides'
import type { OrderSide } from '../status'
import { newOrderFilter } from './filter'

/** The next visit finds the filter of the last, unless another user or company makes it. */
const useOrderListStore = defineStore('order-list', () => {
  const filter = shallowRef(newOrderFilter())
  watch(accountKey, () => (filter.value = newOrderFilter()))
  return { filter }
})

async function loadPermittedSides() {
  const permissions = accountKey() ? await loadRights() : []
  const sides = Object.keys(ORDER_SIDES) as OrderSide[]
  return sides.filter(side => may(ORDER_SIDES[side].list, permissions))
}

/** The sides that the user may see, the one that shows, and its filter. */
export function useOrderSides() {
  const { filter } = storeToRefs(useOrderListStore())
  const permitted = useLoaded(loadPermittedSides)
  const sides = computed(() => permitted.data.value ?? [])
  watch(accountKey, permitted.startOver)
  // The rights that are known serve at once, while they are asked for anew.
  if (accountKey()) loadRights({ force: true }).catch(() => {})
  const rights = usePermissionStore()
  watch(
    () => rights.permissionList,
    list => list.length && permitted.refresh(),
  )
  onReturn(() => sides.value.length || permitted.refresh())

  /** Of this page alone: whoever is turned away from a side begins the next visit with the first. */
  const chosen = ref<OrderSide>()
  const side = computed(() => sides.value.find(one => one === chosen.value) ?? sides.value.at(0))

  function choose(other: OrderSide) {
    if (other === side.value) return
    chosen.value = other
    filter.value = newOrderFilter()
  }

  // The next visit begins with the first side, which that filter isn't for.
  onUnload(() => {
    if (side.value !== sides.value[0]) filter.value = newOrderFilter()
  })

  return { permitted, sides, side, choose, filter }
}
