import { defineStore } from 'pinia'
import { computed, ref } from 'vue'
import { savePushClientBinding } from '@/api/platform/messages'
import { pause } from '@/async/pause'
import { APP_CONSTANTS } from '@/configs/app-constants'
import { isIos } from '@/service/device-identifiers'
import { useUserStore } from '@/store/user'
import type { Recipient } from './acceptance'

/** This phone as the push service knows it, and whose messages it gets. */
export const useAppPushStore = defineStore(
  'app-push',
  () => {
    const clientid = ref('')
    const boundUser = ref('')
    const recipient = computed<Recipient>(() => {
      const { userBaseId = '', loginId = '' } = useUserStore().userModel ?? {}
      return { userBaseId, loginId, boundUser: boundUser.value }
    })
    const isBound = computed(() => boundUser.value === recipient.value.userBaseId)
    let binding: Promise<void> | undefined

    /**
     * Has the platform send the current user's messages here. The platform heeds the last binding, so they are made one
     * after the other, until the current user's is the last. It never fails: the next show of the app tries again.
     */
    const bind = () => (binding ??= tryToBind().finally(() => (binding = undefined)))

    async function tryToBind() {
      const [attempts, wait] = isIos() ? [10, 750] : [6, 400]
      for (let attempt = 1; attempt <= attempts; attempt++) {
        const plfUserId = recipient.value.userBaseId
        if (!plfUserId) return
        try {
          await savePushClientBinding({ clientId: clientid.value, plfUserId, sysType: APP_CONSTANTS.sysType })
          boundUser.value = plfUserId
          if (isBound.value) return
          attempt = 0
        } catch (error) {
          console.error(`[Push] 绑定失败 (${attempt}/${attempts}):`, error)
          await pause(wait)
        }
      }
    }

    return { clientid, boundUser, recipient, isBound, bind }
  },
  { persist: { pick: ['clientid'] } },
)
