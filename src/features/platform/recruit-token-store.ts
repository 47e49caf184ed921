import { defineStore } from 'pinia'
import { ref, watch } from 'vue'
import { accountKey } from '@/store/account-key'

/** The personal account behind an operator, for requests of the recruit campaign. Its pages set and clear it. */
export const useRecruitPersonalTokenStore = defineStore('recruit-personal-token', () => {
  const overrideToken = ref<string | null>(null)
  const personalMemberId = ref<string | null>(null)
  /** Counts the calls of `clearAll`: an answer that was asked for before one must not be stored after it. */
  const clearings = ref(0)

  function clearAll() {
    overrideToken.value = null
    personalMemberId.value = null
    clearings.value++
  }

  watch(accountKey, clearAll, { flush: 'sync' })

  return {
    overrideToken,
    personalMemberId,
    clearings,
    setOverride: (token: string) => void (overrideToken.value = token),
    setPersonalMemberId: (id: string) => void (personalMemberId.value = id),
    clearAll,
  }
})
