/*
 * Holds the certification steps, which `clearAccountInfo` of the user store empties.
 */
import { defineStore } from 'pinia'
import { ref } from 'vue'
import type { StepEntry } from '@/api/certification/certification-types'

export const useVerificationStatusStore = defineStore('verification-status', () => ({
  certificationSteps: ref<StepEntry[]>([]),
}))
