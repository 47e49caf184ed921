// The first step stays alive under the second, and lends it its record.
import type { SharedForm } from '@/hooks/command/shared-form'
import { onUnload } from '@/kit/pages'
import type { FeeTrial } from './fee-trial/useFeeTrial'
import type { TmsWaybillForm } from './form/form'

export interface TmsCreation {
  form: TmsWaybillForm
  /** The opening time that the form began with. If it is unchanged, the user hasn't entered it. */
  openingTime: string
  /** Of a stored waybill: what others change meanwhile. */
  shared: SharedForm<TmsWaybillForm>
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
