import { computed } from 'vue'
import { within } from '@/async/within'
import { PriceDifferenceType } from '@/configs/trade-codes'
import { useRoundingMode } from '@/features/pricing/company'
import { findPriceType, loadPriceTypeList } from '@/features/pricing/price-types'
import { validatePrice } from '@/features/pricing/reference/price-limit'
import { useReferencePrice } from '@/features/pricing/reference/useReferencePrice'
import { convertedPrice, exclusivePrice } from '@/features/pricing/tax'
import { ownCompanyId } from '@/store/own-company'
import type { ShipmentForm } from '../form/useShipmentForm'
import { buildReferencePriceRequest, priceTermsOf, pricingUnitOf } from './price-request'
import { usePriceBasis } from './usePriceBasis'

const PATIENCE = 15_000

/** A form's unit price: how it is to be read, and what the platform says about it. */
export function usePrice(shipment: ShipmentForm) {
  const { form } = shipment
  const roundingMode = useRoundingMode()
  const terms = computed(() => priceTermsOf(form, roundingMode.value))
  const reference = useReferencePrice(
    () => buildReferencePriceRequest(form, { shipperId: ownCompanyId(), roundingMode: roundingMode.value }),
    () => form.settlementInfo,
  )
  const exclusive = computed(() => exclusivePrice(form.settlementInfo.unitPrice, terms.value))
  usePriceBasis(shipment, terms)
  void loadPriceTypeList()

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
    /** What speaks against the price, by the limit of the form as it is now. A limit that doesn't come holds nobody up. */
    async checkLimit() {
      if (!exclusive.value) return undefined
      const limit = await within(PATIENCE, reference.settleLimit()).catch(console.warn)
      return limit ? validatePrice(exclusive.value, limit) : undefined
    },
  }
}
