// A TMS waybill is entered on two pages. The first stays open under the second, which finds here what both work on.
import type { Tries } from '@/hooks/command/only-once'
import type { TakeNews } from '@/hooks/command/shared-form'
import { onUnload } from '@/kit/pages'
import type { FeeTrial } from './fee-trial/useFeeTrial'
import type { TmsWaybillForm, TransportPhoto } from './form/form'

export interface TmsCreation {
  form: TmsWaybillForm
  /** Of a stored waybill: what others have changed meanwhile. */
  takeNews: TakeNews<TmsWaybillForm>
  /** Going back a step and forth again is still the same waybill. */
  tries: Tries
  /** Those that the user has taken out. A try without an answer may have stored what they had added. */
  removedPhotos: TransportPhoto[]
  trial: FeeTrial
  /** Closes the first step as soon as it shows. */
  leave: () => Promise<void>
}

let current: TmsCreation | undefined

export function shareCreation(creation: TmsCreation) {
  current = creation
  onUnload(() => current === creation && (current = undefined))
}

/** Undefined while no first step is open. */
export const currentCreation = () => current
