import { defineStore } from 'pinia'
import { computed, ref, shallowRef } from 'vue'
import type { PermissionItem } from '@/api/account/permissions'
import { getPages, switchTab } from '@/kit/pages'
import { storage } from '@/kit/storage'
import { toast } from '@/kit/toast'
import { checkedPermissions } from '@/store/permission'
import { keep } from '@/store/persistence'
import { useTokenStore } from '@/store/token'
import { filterTabBarItems, type TabBarItem } from './items'

const KEPT_LIST = 'app-tabbar-permission-list'

/** The tabs that the user may see, the same under every tab's page. */
export const useTabBarStore = defineStore('tab-bar', () => {
  const token = useTokenStore()
  // What was allowed last time shows at once; the server's answer corrects it.
  const permissions = ref(checkedPermissions(storage.get(KEPT_LIST)) ?? [])
  const items = computed(() => filterTabBarItems(permissions.value, token.isLogin))

  /** The tab just tapped, until its page shows. */
  const chosen = shallowRef<TabBarItem>()
  /** It stays while other pages cover the tab. -1 on a tab's page that the user has no tab for. */
  const curIdx = computed(() => {
    const path = chosen.value?.pagePath ?? `/${getPages()[0]?.route}`
    return items.value.findIndex(item => item.pagePath === path)
  })

  function applyTabBarPermissions(list: PermissionItem[]) {
    permissions.value = list
    keep(KEPT_LIST, token.isLogin ? list : undefined)
  }

  async function choose(item: TabBarItem) {
    chosen.value = item
    // The toast was about the page that is left.
    toast.close()
    try {
      await switchTab(item.pagePath)
    } finally {
      if (chosen.value === item) chosen.value = undefined
    }
  }

  return { items, curIdx, applyTabBarPermissions, choose }
})
