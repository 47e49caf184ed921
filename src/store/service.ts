import { defineStore } from 'pinia'
import { computed, ref } from 'vue'
import { getPlatformAPISwitch } from '@/api/platform-switch'

/** Choices about the platform's services. */
export const useServiceStore = defineStore(
  'service',
  () => {
    /** The user's consent to the recording of calls through privacy numbers. */
    const safetyNumberRecordAuth = ref(true)
    const isPlatformAPI = ref(false)
    const getPlatformPrefix = computed(() => (isPlatformAPI.value ? '/rdk-shipper' : ''))

    return {
      safetyNumberRecordAuth,
      isPlatformAPI,
      getPlatformPrefix,
      setSafetyNumberRecordAuth: (value: boolean) => void (safetyNumberRecordAuth.value = value),
      async requestPlatformAPI() {
        isPlatformAPI.value = await getPlatformAPISwitch()
      },
    }
  },
  { persist: { pick: ['safetyNumberRecordAuth'] } },
)
