import { watch, type Ref } from 'vue'
import { convertedPrice, type PriceTerms } from '@/features/pricing/tax'
import { onShow } from '@/kit/pages'
import { useGlobalMessageStore } from '@/store/global-message'
import type { ShipmentForm } from '../form/useShipmentForm'
import { needsMainBody } from '../model/kinds'
import { pricingUnitOf } from './price-request'

/** The shipment and unit for which a price was last asked anew. The form below the one that did so needn't. */
let asked = ''

/** A price is for its unit and its terms. One that comes together with them, as in a copy, is right as it is. */
export function usePriceBasis({ form, reset }: ShipmentForm, terms: Readonly<Ref<PriceTerms>>) {
  /** Without a main body the last one's rate still tells what the price holds. */
  let known = terms.value
  const learn = () => {
    if (terms.value.taxRate || !terms.value.isInclusive) known = terms.value
  }
  // A form that was opened above this one has minded its own changes.
  onShow(learn)

  watch(
    () => [form.traceGoodsId, form.settlementInfo.unitPrice, pricingUnitOf(form), terms.value] as const,
    ([trace, price, unit, now], [oldTrace, oldPrice, oldUnit]) => {
      const before = known
      learn()
      if (trace !== oldTrace) known = now

      const isAsked = asked === trace + unit
      if (unit !== oldUnit) asked = trace + unit
      if (trace !== oldTrace || !Number(oldPrice)) return
      const isSame = price === oldPrice
      // The goods page empties it itself where it changes the unit.
      if (unit !== oldUnit && !isAsked && (isSame || !Number(price))) {
        reset({ settlementInfo: { unitPrice: '' } })
        // A toast would be covered by the next, and bargained goods would go out without a price, unnoticed.
        return useGlobalMessageStore().notify('计价单位已变更，请重新填写单价')
      }
      const isOwnChoice = needsMainBody(form) || (before.isForCarriers && now.isForCarriers)
      if (isSame && before.isInclusive && !now.isInclusive && !isOwnChoice)
        reset({ settlementInfo: { unitPrice: convertedPrice(price, before) } })
    },
  )
}
