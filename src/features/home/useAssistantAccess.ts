import { computed, ref, watchEffect } from 'vue'
import { ASSISTANT_PERMISSION_FUNC_ID } from '@/configs/function-ids'
import { grants, usePermission } from '@/features/account/usePermission'
import { accountRecord } from '@/store/account-record'
import { useTokenStore } from '@/store/token'

const remembered = accountRecord<boolean>(() => 'home-assistant-access')

/**
 * Whether the user may use the assistant. The permissions are asked anew at each start and return, so the last answer
 * stands meanwhile: else the cards below the assistant's would move under the thumb.
 */
export function useAssistantAccess() {
  const token = useTokenStore()
  const { permissionList, isSynced, isLoading } = usePermission()
  const isGranted = ref(token.isLogin && remembered.read())

  watchEffect(() => {
    if (!token.isLogin || !isSynced.value) return
    const answer = grants(permissionList.value, ASSISTANT_PERMISSION_FUNC_ID, 'funcId')
    isGranted.value = answer
    remembered.write(answer)
  })

  return {
    hasAssistant: computed(() => token.isLogin && isGranted.value === true),
    isAskingFirstTime: computed(() => isGranted.value === undefined && isLoading.value),
  }
}
