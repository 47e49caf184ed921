import { defineStore } from 'pinia'
import { ref } from 'vue'

/** One step of a company's certification, as the platform judges it. */
export interface CertificationStep {
  /** 1 business licence, 2 road transport permit, 3 authorisation letter, 4 account opening. */
  orderBy: number
  aptitudeStatus?: string
}

export const useVerificationStatusStore = defineStore('verification-status', () => ({
  certificationSteps: ref<CertificationStep[]>([]),
}))
