import { computed, ref, watchEffect } from 'vue'
import { accountRecord } from '@/store/account-record'
import { usePermissionStore } from '@/store/permission'
import { may } from '@/store/rights'
import { useTokenStore } from '@/store/token'
import { HomeRights } from './rights'

const remembered = accountRecord<boolean>(() => 'home-assistant-access')

/**
 * Whether the user may use the assistant. The last answer stands while the app starts: else the cards below the
 * assistant's would move under the thumb.
 */
export function useAssistantAccess() {
  const token = useTokenStore()
  const permissions = usePermissionStore()
  const isGranted = ref(token.isLogin && remembered.read())

  watchEffect(() => {
    if (!token.isLogin || !permissions.isSynced) return
    const answer = may(HomeRights.assistant)
    isGranted.value = answer
    remembered.write(answer)
  })

  return {
    hasAssistant: computed(() => token.isLogin && isGranted.value === true),
    isAskingFirstTime: computed(() => isGranted.value === undefined && permissions.isLoading),
  }
}
