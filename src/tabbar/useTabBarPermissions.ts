import { watch } from 'vue'
import { onNavigated } from '@/kit/pages'
import { accountKey } from '@/store/account-key'
import { usePermissionStore } from '@/store/permission'
import { loadRights } from '@/store/rights'
import { useTokenStore } from '@/store/token'
import { useTabBarStore } from './store'

/** Keeps the tabs in step with what the current account may do. */
export function useTabBarPermissions() {
  const tabBar = useTabBarStore()
  const permission = usePermissionStore()
  const token = useTokenStore()
  const showOpenTabs = () => tabBar.applyTabBarPermissions([])

  /** While the permissions can't be told, the tabs stay as they are. */
  async function refresh() {
    if (token.isLogin) await loadRights().catch(() => {})
    else showOpenTabs()
  }

  // The last account's tabs can't stay: until the rights have loaded, only the tabs for everybody show.
  watch(accountKey, () => {
    showOpenTabs()
    return refresh()
  })
  watch(
    () => permission.permissionList,
    list => token.isLogin && permission.isSynced && tabBar.applyTabBarPermissions(list),
  )
  // A load that failed is made up for when the next page shows.
  onNavigated(() => permission.isSynced || refresh())
  return refresh
}
