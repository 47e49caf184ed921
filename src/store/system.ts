import { defineStore } from 'pinia'
import { computed, ref } from 'vue'
import { DictCode, queryValidDictValue } from '@/api/platform/dictionaries'
import { APP_VERSION } from '@/configs/app-constants'
import { settings } from '@/configs/settings'
import { useTokenStore } from './token'

/** The app's version and the number of the customer service. */
export const useSystemStore = defineStore(
  'system',
  () => {
    const version = ref(APP_VERSION)
    const serviceTel = ref('')
    const customerServicePhone = computed(() => serviceTel.value || settings.customerServicePhone)

    async function fetchServiceTel() {
      try {
        const { model } = await queryValidDictValue({ dictCode: DictCode.CUSTOMER_SERVICE_PHONE })
        const phone = model?.[0]?.dictValue || model?.[0]?.valueName
        if (phone && useTokenStore().isLogin) serviceTel.value = String(phone)
      } catch (error) {
        console.warn('获取客服电话失败:', error)
      }
    }

    return {
      version,
      serviceTel,
      customerServicePhone,
      fetchServiceTel,
      setVersion: (value: string) => void (version.value = value),
      setServiceTel: (value: string) => void (serviceTel.value = value),
      clearServiceTel: () => void (serviceTel.value = ''),
    }
  },
  // The version is that of the code that runs, not of the one that ran last time.
  { persist: { pick: ['serviceTel'] } },
)
