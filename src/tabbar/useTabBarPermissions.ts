import { watch } from 'vue'
import { askUntil } from '@/async/ask-until'
import { accountKey } from '@/store/account-key'
import { usePermissionStore } from '@/store/permission'
import { useTokenStore } from '@/store/token'
import { useTabBarStore } from './store'

/** Keeps the tabs in step with what the current account may do. */
export function useTabBarPermissions() {
  const tabBar = useTabBarStore()
  const permission = usePermissionStore()
  const token = useTokenStore()
  const showOpenTabs = () => tabBar.applyTabBarPermissions([])
  let refreshes = 0

  /** While the permissions can't be told, the tabs stay as they are, and the app goes on asking. */
  async function refresh() {
    const mine = ++refreshes
    if (!token.isLogin) return showOpenTabs()
    const ask = () =>
      permission.fetchPermissionList().then(
        () => true,
        () => false,
      )
    await askUntil(ask, { every: 2000, isWanted: () => mine === refreshes })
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
  return refresh
}
