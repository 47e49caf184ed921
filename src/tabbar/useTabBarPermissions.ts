import { watch } from 'vue'
import { getUserResourceList } from '@/api/account/permissions'
import { askUntil } from '@/async/ask-until'
import { once } from '@/async/once'
import { isOnline } from '@/kit/network'
import { accountKey } from '@/store/account-key'
import { ownCompanyId } from '@/store/own-company'
import { checkedPermissions, usePermissionStore } from '@/store/permission'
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
    if (token.isLogin) await loadRights().catch(makeUp.run)
    else showOpenTabs()
  }

  /** Asks on without a word, since the user has been told of the failure. */
  const makeUp = once(async () => {
    async function ask() {
      if (!isOnline()) return undefined
      const { model } = await getUserResourceList({ companyId: ownCompanyId() }, { tells: 'alarms' })
      return checkedPermissions(model ?? [])
    }
    const isWanted = () => token.isLogin && !permission.isSynced
    await askUntil(() => ask().catch(() => {}), { every: 2000, isWanted })
    await refresh()
  })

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
