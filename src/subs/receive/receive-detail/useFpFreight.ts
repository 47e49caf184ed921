/*
 * Chooses between the prices stored with the waybill and those that the platform calculates, and
 * exposes them as one computed value. A mode is derived from waybill, fee information and
 * companies; only in the mode 'b1' is the platform asked. While the mode is open, or an answer is
 * pending, the prices are an empty object.
 */
import { computed, shallowRef, watch } from 'vue'
import type { UserWaybillDetail } from '@/api/receiving/waybill-info'
import { latest } from '@/async/latest'
import { hasFeeIdentityB2, usesFpPrice } from '@/features/receiving/prices/fp-price'
import { isSpecialInvoiceWaybill } from '@/features/waybills/model/kinds'
import { useUserStore } from '@/store/user'
import { loadFpPrices, type LoadedDetail } from './loads'
import { storedPricesWithDiff, type PricesWithDiff } from './view/goods'

/** Which prices with the difference are this company's: the stored ones, or the platform's. None until that is known. */
export function useFpFreight(
  detail: () => Pick<LoadedDetail, 'waybill' | 'inbound'>,
  parties: () => UserWaybillDetail | undefined,
) {
  const user = useUserStore()
  const paysItself = computed(() => {
    const { waybill, inbound } = detail()
    return isSpecialInvoiceWaybill(waybill) && hasFeeIdentityB2(inbound?.feeInfo)
  })
  // Undefined means undecided and not "stored": for a special invoice waybill both the inbound
  // information and the companies must have arrived. Any other waybill stays undecided here as
  // well.
  const mode = computed(() => {
    // Then it doesn't matter which companies take part.
    if (paysItself.value) return 'origin'
    const { waybill, inbound } = detail()
    const companies = parties()
    if (!isSpecialInvoiceWaybill(waybill) || !inbound || !companies) return undefined
    const { invoiceType } = waybill
    const loginCompanyId = user.companyModel?.companyId
    return usesFpPrice({ ...companies, invoiceType, loginCompanyId, feeInfo: inbound.feeInfo })
      ? 'b1'
      : 'origin'
  })

  const calculated = shallowRef<PricesWithDiff>({})
  const newest = latest(loadFpPrices, prices => (calculated.value = prices))
  // The source is either false or the waybill object, so a refreshed waybill asks again even if
  // its id is the same. Old prices are cleared first, and `forget` keeps a late answer from
  // filling them once the mode has changed.
  watch(
    () => mode.value === 'b1' && detail().waybill,
    waybill => {
      calculated.value = {}
      return waybill ? newest.run(waybill) : newest.forget()
    },
    { immediate: true },
  )

  return {
    pricesWithDiff: computed(() =>
      mode.value === 'origin' ? storedPricesWithDiff(detail().waybill) : calculated.value,
    ),
    showInvoiceInfo: paysItself,
  }
}
