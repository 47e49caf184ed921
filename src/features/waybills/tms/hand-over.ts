// The first step stays alive under the second, and lends it its record.
import { onUnload } from '@/kit/pages'
import type { FeeTrial } from './fees/useFeeTrial'
import type { TmsWaybillForm } from './form/form'

export interface TmsCreation {
  form: TmsWaybillForm
  trial: FeeTrial
  /** Closes the first step as soon as it shows. */
  leave: () => Promise<void>
}

let current: TmsCreation | undefined

export function lendCreation(creation: TmsCreation) {
  current = creation
  onUnload(() => current === creation && (current = undefined))
}

/** Undefined while no first step is open. */
export const openCreation = () => current
