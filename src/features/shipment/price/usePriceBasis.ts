import { watch, type Ref } from 'vue'
import { convertedPrice, type PriceTerms } from '@/features/pricing/tax'
import { onShow } from '@/kit/pages'
import { useGlobalMessageStore } from '@/store/global-message'
import type { ShipmentForm } from '../form/useShipmentForm'
import { needsMainBody } from '../model/kinds'
import { pricingUnitOf } from './price-request'

/** A price is for its unit and its terms. One that comes together with them, as in a copy, is right as it is. */
export function usePriceBasis({ form, reset }: ShipmentForm, terms: Readonly<Ref<PriceTerms>>) {
  const noteUnit = () => reset({ settlementInfo: { priceUnit: pricingUnitOf(form) } })
  if (!form.settlementInfo.priceUnit) noteUnit()

  function checkUnit() {
    const { unitPrice, priceUnit } = form.settlementInfo
    if (!Number(unitPrice) || !priceUnit || priceUnit === pricingUnitOf(form)) return
    reset({ settlementInfo: { unitPrice: '' } })
    // A toast would be covered by the next, and bargained goods would go out without a price, unnoticed.
    useGlobalMessageStore().notify('计价单位已变更，请重新填写单价')
  }
  watch(
    () => [form.traceGoodsId, form.settlementInfo.unitPrice, pricingUnitOf(form)],
    ([trace, price], [oldTrace, oldPrice]) =>
      trace === oldTrace && price === oldPrice ? checkUnit() : noteUnit(),
  )

  /** Without a main body the last one's rate still tells what the price holds. */
  let known = terms.value
  const learn = () => {
    if (terms.value.taxRate || !terms.value.isInclusive) known = terms.value
  }
  watch(
    () => [form.traceGoodsId, form.settlementInfo.unitPrice, terms.value] as const,
    ([trace, price, now], [oldTrace, oldPrice]) => {
      const before = known
      learn()
      if (trace !== oldTrace) known = now
      if (trace !== oldTrace || price !== oldPrice || !Number(price)) return
      const isOwnChoice = needsMainBody(form) || (before.isForCarriers && now.isForCarriers)
      if (before.isInclusive && !now.isInclusive && !isOwnChoice)
        reset({ settlementInfo: { unitPrice: convertedPrice(price, before) } })
    },
  )

  onShow(() => {
    // The app may have been started anew on the goods page.
    checkUnit()
    // A form that was opened above this one has minded its own terms.
    learn()
  })
}
