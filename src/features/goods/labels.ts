import { reactive, watchEffect } from 'vue'
import { setTransportTypeDict } from '@/features/cargo/transport-types'
import { useDictionary } from '@/features/platform/dictionaries'
import { findPriceType, hasPriceTypes, loadPriceTypeList } from '@/features/pricing/price-types'

/** '' until the units have been loaded: tonnes must not read as vehicles. */
export const pricingUnitName = (unit?: string) =>
  findPriceType(unit)?.pricingTypeName || (unit && !hasPriceTypes() ? '' : '车')

/** Loads the words for the codes of goods sources, units and kinds of transport among them: once for a page. */
export function useGoodsDictionaries() {
  const transportTypes = useDictionary('transport_type')
  watchEffect(() => transportTypes.value.length && setTransportTypeDict(transportTypes.value))
  void loadPriceTypeList()

  return reactive({
    statuses: useDictionary('goods_status'),
    invoiceTypes: useDictionary('invoice_type'),
    enquiryTypes: useDictionary('pvx_enquiry_type_common'),
    entrustTypes: useDictionary('goods_entrust_type'),
  })
}

export type GoodsDictionaries = ReturnType<typeof useGoodsDictionaries>
