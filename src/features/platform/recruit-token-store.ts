import { defineStore } from 'pinia'
import { ref } from 'vue'

/** The personal account behind an operator, for requests of the recruit campaign. Its pages set and clear it. */
export const useRecruitPersonalTokenStore = defineStore('recruit-personal-token', () => {
  const overrideToken = ref<string | null>(null)
  const personalMemberId = ref<string | null>(null)

  return {
    overrideToken,
    personalMemberId,
    setOverride: (token: string) => void (overrideToken.value = token),
    setPersonalMemberId: (id: string) => void (personalMemberId.value = id),
    clearAll() {
      overrideToken.value = null
      personalMemberId.value = null
    },
  }
})
