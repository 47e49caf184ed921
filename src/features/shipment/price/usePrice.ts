import { computed, watch } from 'vue'
import { within } from '@/async/within'
import { PriceDifferenceType } from '@/configs/trade-codes'
import { useRoundingMode } from '@/features/pricing/company'
import { findPriceType, loadPriceTypeList } from '@/features/pricing/price-types'
import { validatePrice } from '@/features/pricing/reference/price-limit'
import { useReferencePrice } from '@/features/pricing/reference/useReferencePrice'
import { convertedPrice, exclusivePrice } from '@/features/pricing/tax'
import { onShow } from '@/kit/pages'
import { useGlobalMessageStore } from '@/store/global-message'
import { ownCompanyId } from '@/store/own-company'
import type { ShipmentForm } from '../form/useShipmentForm'
import { buildReferencePriceRequest, priceTermsOf, pricingUnitOf } from './price-request'

const PATIENCE = 15_000

/** A form's unit price: how it is to be read, and what the platform says about it. */
export function usePrice({ form, reset }: ShipmentForm) {
  const roundingMode = useRoundingMode()
  const terms = computed(() => priceTermsOf(form, roundingMode.value))
  const reference = useReferencePrice(
    () => buildReferencePriceRequest(form, { shipperId: ownCompanyId(), roundingMode: roundingMode.value }),
    () => form.settlementInfo,
  )
  const exclusive = computed(() => exclusivePrice(form.settlementInfo.unitPrice, terms.value))
  void loadPriceTypeList()

  /** What the price is to be read by. A form that was opened above this one has minded its own changes. */
  let known = terms.value
  onShow(() => (known = terms.value))
  // A price is for its unit, and for its terms. One that comes together with them, as in a copy, is right as it is.
  watch(
    () => [form.traceGoodsId, form.settlementInfo.unitPrice, pricingUnitOf(form), terms.value] as const,
    ([trace, price, unit, now], [oldTrace, oldPrice, oldUnit]) => {
      const before = known
      known = now
      if (trace !== oldTrace || price !== oldPrice || !Number(price)) return
      if (unit !== oldUnit) {
        reset({ settlementInfo: { unitPrice: '' } })
        // A toast would be covered by the next, and bargained goods would go out without a price, unnoticed.
        return useGlobalMessageStore().notify('计价单位已变更，请重新填写单价')
      }
      // The user's own choice of the kind leaves the rate; without an invoice, or for carriers, both go.
      if (before.isInclusive && !now.isInclusive && before.taxRate !== now.taxRate)
        reset({ settlementInfo: { unitPrice: convertedPrice(price, before) } })
    },
  )

  return {
    terms,
    reference,
    /** Without tax or price difference; 0 without a price. */
    exclusive,
    /** The other of the two: with the tax or price difference, or without. */
    other: computed(() => {
      const { unitPrice, taxRate } = form.settlementInfo
      return Number(unitPrice) && taxRate ? `¥${convertedPrice(unitPrice, terms.value)}` : '--'
    }),
    unitName: computed(() => findPriceType(pricingUnitOf(form))?.pricingTypeName || '车'),
    /** What the price pad has answered. */
    write(unitPrice: string, isInclusive: boolean) {
      form.settlementInfo.unitPrice = unitPrice
      form.settlementInfo.priceDifferenceType = PriceDifferenceType[isInclusive ? 'INCLUSIVE' : 'EXCLUSIVE']
    },
    /** What speaks against the price, by the limit of the form as it is now. It waits a few seconds for that. */
    async checkLimit() {
      await within(PATIENCE, reference.settleLimit()).catch(console.warn)
      return exclusive.value ? validatePrice(exclusive.value, reference.limit.value) : undefined
    },
  }
}
