/*
 * Offers a `settled` promise that resolves at once, whatever the form.
 */
import type { TmsWaybillForm } from '../form/form'

export const useFeeTrial = (_form: TmsWaybillForm) => ({ settled: async () => {} })

export type FeeTrial = ReturnType<typeof useFeeTrial>
