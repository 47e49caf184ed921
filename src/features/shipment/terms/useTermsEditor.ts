import { reactive, watch } from 'vue'
import type { PublishFormData } from '@/api/shipment/shipment-types'
import { latest } from '@/async/latest'
import { NEEDS_PRICE } from '@/features/pricing/terms/payment-limits'
import { toast } from '@/kit/toast'
import { applyPatch } from '@/utils/records'
import { TERMS, type TermName } from './table'
import { hasPrice, termsOf, tidy } from './terms'
import type { Place } from './words'

/** Edits a copy of a form's terms. Only what has passed its checks is written into the form, and then `onWritten` is told. */
export function useTermsEditor(
  form: PublishFormData,
  place: Exclude<Place, 'form'>,
  onWritten: () => unknown,
  onComplaint?: () => unknown,
) {
  const terms = reactive(termsOf(form))

  const confirmation = latest(
    async (names: TermName[]) => {
      const checked = tidy(terms)
      for (const name of names) {
        const complaint = await TERMS[name].check(checked, form, place)
        if (complaint) return { complaint }
      }
      return { patches: names.map(name => TERMS[name].toPatch(checked)) }
    },
    ({ complaint, patches }) => {
      if (!patches) {
        onComplaint?.()
        return toast.show(complaint)
      }
      for (const patch of patches) applyPatch(form, patch)
      onWritten()
    },
  )
  // A check's answer is dropped when the terms have changed meanwhile.
  watch(terms, confirmation.forget, { flush: 'sync' })

  return {
    form,
    place,
    terms,
    isChecking: confirmation.isRunning,
    confirm: (names: TermName[]) => confirmation.isRunning.value || confirmation.run(names),
    abandon: confirmation.forget,
    startOver: () => void Object.assign(terms, termsOf(form)),
    /** When it says false, the user has been told. */
    requirePrice() {
      if (!hasPrice(form)) toast.show(NEEDS_PRICE)
      return hasPrice(form)
    },
  }
}

export type TermsEditor = ReturnType<typeof useTermsEditor>
