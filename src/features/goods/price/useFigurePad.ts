/*
 * Lets one number pad edit the price, the quantity or the deduction, whichever is active. It
 * writes straight into the caller's `typed`, which must be reactive for the text to follow.
 */
import { computed, type Ref } from 'vue'
import { FixDeductType } from '@/configs/trade-codes'
import { quantityDecimals } from '@/features/cargo/units'
import { FIX_DEDUCT_MAX_AMOUNT } from '@/features/pricing/fix-deduct'
import { FREIGHT_LIMITS } from '@/features/pricing/freight/price-words'
import { MAX_QUANTITY, type TypedChange } from './freight-change'

export type Figure = 'price' | 'quantity' | 'deduction'

/** One pad for several figures: its text and its limits are those of the active one. */
export function useFigurePad(typed: TypedChange, active: Readonly<Ref<Figure>>, unitName: () => string) {
  // Without a deduction type this falls to the ratio as well.
  const figure = computed(() =>
    typed.deduction.fixDetType === FixDeductType.AMOUNT ? 'fixDetAmt' : 'fixDetRatio',
  )
  const padText = computed({
    get: () => (active.value === 'deduction' ? typed.deduction[figure.value] : typed[active.value]),
    set(text) {
      if (active.value === 'deduction') typed.deduction[figure.value] = text
      else typed[active.value] = text
    },
  })
  // The unit is asked for through a function, so the decimals follow when the goods change. A
  // ratio ends at 100, an amount at its own maximum.
  const padLimits = computed(
    () =>
      ({
        price: FREIGHT_LIMITS,
        quantity: { max: MAX_QUANTITY, decimals: quantityDecimals(unitName()) },
        deduction: { max: figure.value === 'fixDetAmt' ? FIX_DEDUCT_MAX_AMOUNT : 100, decimals: 2 },
      })[active.value],
  )
  return { padText, padLimits }
}
