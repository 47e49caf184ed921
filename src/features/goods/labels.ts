import { reactive, watchEffect } from 'vue'
import { setTransportTypeDict } from '@/features/cargo/transport-types'
import { useDictionary } from '@/features/platform/dictionaries'
import { findPriceType, hasPriceTypes, loadPriceTypeList } from '@/features/pricing/price-types'
import { asText } from '@/utils/text'

const WAYBILL_STATUS_LABELS: Partial<Record<string, string>> = {
  100: '待确认',
  120: '已确认',
  410: '已装货',
  420: '已卸货',
  500: '已签收',
  535: '取消中',
  540: '已取消',
}

/** Where a goods source counts its waybills. */
export const waybillStatusLabel = (status: unknown) => WAYBILL_STATUS_LABELS[asText(status)] ?? ''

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
