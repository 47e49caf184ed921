import { defineStore } from 'pinia'
import { computed, ref } from 'vue'
import { EnvType, isEnvType } from '@/configs/environments'
import { settings } from '@/configs/settings'

/** The deployment that the app talks to. It outlives logouts and restarts. */
export const useEnvStore = defineStore(
  'env',
  () => {
    const currentEnv = ref<EnvType>(isEnvType(settings.environment) ? settings.environment : EnvType.PROD)
    const is = (name: EnvType) => computed(() => currentEnv.value === name)
    return { currentEnv, isProd: is('prod'), isUat: is('uat'), isDev: is('dev') }
  },
  { persist: true },
)
