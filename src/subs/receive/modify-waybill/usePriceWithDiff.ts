/*
 * Shows what a typed price comes to with the difference, following the field as the user types.
 * Depending on the waybill, the figure is either asked of the platform after a pause or converted
 * here by tax rate. That choice is made once, at setup, so a waybill that changes its way of
 * pricing needs a new call.
 */
import { computed, ref, watch } from 'vue'
import { debounced } from '@/async/debounced'
import { latest } from '@/async/latest'
import { convertTaxPrice } from '@/features/pricing/tax'
import { fetchPriceWithDiff, getInctaxUnitPrice, getUnitPrice } from '@/features/receiving/prices/fp-price'
import { yuan } from '@/utils/figures'
import { asText } from '@/utils/text'
import type { LoadedWaybill } from './load-waybill'

export type PricedWaybill = Pick<LoadedWaybill, 'waybillId' | 'detail' | 'pricingUnit' | 'useFpPrice'>

export const priceSuffix = ({ pricingUnit }: PricedWaybill) => (pricingUnit ? `元/${pricingUnit}` : '元')

function useConverted(price: () => string, { detail }: PricedWaybill) {
  return computed(() => {
    const typed = Number(price())
    // Converting the stored price anew might miss the agreed one by a cent.
    if (typed === Number(getUnitPrice(detail))) return getInctaxUnitPrice(detail)
    // An empty field counts as 0 and a text that is no number as NaN; neither is above 0, so both
    // give undefined.
    return typed > 0 ? convertTaxPrice(typed, detail.taxRate, false, asText(detail.roundingMode)) : undefined
  })
}

function useAsked(price: () => string, { waybillId }: PricedWaybill) {
  const answered = ref<number | null>()
  const newest = latest(fetchPriceWithDiff, answer => (answered.value = answer))
  const ask = debounced(newest.run)
  watch(
    price,
    typed => {
      // `cancel` drops a question that hasn't been asked yet, `forget` the answer to one under
      // way. Without both, the answer for 12 could appear beside a typed 125.
      ask.cancel()
      newest.forget()
      answered.value = undefined
      // A text such as "12." is on its way to "12.5", so nothing is asked until the next digit.
      if (Number(typed) > 0 && !typed.endsWith('.')) ask(Number(typed), waybillId)
    },
    { immediate: true },
  )
  return answered
}

/** What a price comes to with the difference, with its unit; '' while that isn't known. */
export function usePriceWithDiff(price: () => string, waybill: PricedWaybill) {
  const withDiff = (waybill.useFpPrice ? useAsked : useConverted)(price, waybill)
  return computed(() => yuan(withDiff.value, { unit: priceSuffix(waybill) }))
}
