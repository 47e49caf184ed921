import type { Part } from '@/hooks/command/shared-form'
import { numberOf } from '@/utils/figures'
import { joined } from '@/utils/text'
import { feeAmountText, settlementMethodName } from './fee-texts'
import { feeOf, type TmsFees } from './fees'
import { feeNameOf } from './kinds'

interface Priced {
  fees: TmsFees
}

/** Each fee with its way of settling. A fee of 0 has none. */
export function feePartsOf(form: Priced, stored: Priced): Part<Priced>[] {
  const keys = new Set([form, stored].flatMap(({ fees }) => Object.keys(fees.byKey)))
  return [...keys].map(key => ({
    label: feeNameOf(form.fees, key),
    show({ fees }) {
      const { amount, method } = feeOf(fees, key)
      return numberOf(amount) ? joined(' ', feeAmountText(amount), settlementMethodName(method)) : ''
    },
    take: (one, other) => void (one.fees.byKey[key] = feeOf(other.fees, key)),
    // A fee that was cleared is 0, or no longer in the list.
    isLasting: Boolean(feeOf(stored.fees, key).stored),
  }))
}
