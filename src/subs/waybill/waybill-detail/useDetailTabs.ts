/*
 * Filters the detail page's tabs by the permissions in the store and keeps track of the open one.
 * The list is asked for at each return to the page, and the tabs follow the store.
 */
import { computed, ref } from 'vue'
import { WAYBILL_INFO_TAB_FUNC_ID, WAYBILL_TRACKING_TAB_FUNC_ID } from '@/configs/function-ids'
import { getPermissionList, grants } from '@/features/account/usePermission'
import { onReturn } from '@/hooks/on-return'
import { useLoaded } from '@/hooks/useLoaded'
import { usePermissionStore } from '@/store/permission'

const TABS = [
  { value: 'info', label: '运单信息', funcId: WAYBILL_INFO_TAB_FUNC_ID },
  { value: 'tracking', label: '查看跟踪', funcId: WAYBILL_TRACKING_TAB_FUNC_ID },
]

/** The tabs that the user may see. What is known of his rights serves while they are asked for anew. */
export function useDetailTabs() {
  const store = usePermissionStore()
  const rights = useLoaded(() => getPermissionList(true))
  onReturn(rights.refresh)

  const tabs = computed(() => TABS.filter(({ funcId }) => grants(store.permissionList, funcId, 'either')))
  const chosen = ref('')
  const tab = computed({
    // A choice that is no longer among the tabs gives way to the first one, without being
    // forgotten; with no tabs at all it is ''.
    get: () => (tabs.value.find(({ value }) => value === chosen.value) ?? tabs.value.at(0))?.value ?? '',
    set: value => (chosen.value = value),
  })
  return { rights, areRightsKnown: computed(() => store.isSynced), tabs, tab }
}
