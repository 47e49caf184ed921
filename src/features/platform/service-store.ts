import { defineStore } from 'pinia'
import { computed, ref } from 'vue'
import { getPlatformAPISwitch } from '@/api/platform/platform-switch'
import { useUserStore } from '@/store/user'

/** Choices about the platform's services. */
export const useServiceStore = defineStore(
  'service',
  () => {
    /** Who has said whether calls through privacy numbers may be recorded, by user and company. */
    const recordConsents = ref<Record<string, boolean>>({})
    const isPlatformAPI = ref(false)
    const getPlatformPrefix = computed(() => (isPlatformAPI.value ? '/rdk-shipper' : ''))

    const speaker = () => {
      const { userModel, companyModel } = useUserStore()
      return `${userModel?.userBaseId ?? ''}:${companyModel?.companyId ?? ''}`
    }

    return {
      recordConsents,
      /** Calls may be recorded until the user forbids it. */
      safetyNumberRecordAuth: computed(() => recordConsents.value[speaker()] ?? true),
      isPlatformAPI,
      getPlatformPrefix,
      setSafetyNumberRecordAuth: (value: boolean) => void (recordConsents.value[speaker()] = value),
      async requestPlatformAPI() {
        isPlatformAPI.value = await getPlatformAPISwitch()
      },
    }
  },
  { persist: { pick: ['recordConsents'] } },
)
