/*
 * Joins the goods dictionaries and those that only a detail needs in one reactive object. `toRefs`
 * keeps the first group live, where a plain spread would copy the values of the moment. `reactive`
 * unwraps the refs, so readers use `words.packTypes` without `.value`.
 */
import { reactive, toRefs } from 'vue'
import { useGoodsDictionaries } from '@/features/goods/labels'
import { useDictionary } from '@/features/platform/dictionaries'

/** The dictionaries that name the codes of a detail. */
export const useWords = () =>
  reactive({
    ...toRefs(useGoodsDictionaries()),
    packTypes: useDictionary('pvx_pack_type'),
    payChannels: useDictionary('pay_channel'),
    freightPayments: useDictionary('freight_payment_method'),
    enquiryRanges: useDictionary('driver_enquiry_range'),
    receiveFlags: useDictionary('plf_driver_receive_flag'),
    roundings: useDictionary('pvx_auto_round_type'),
    settlementWeights: useDictionary('settlement_weight'),
    settlementMethods: useDictionary('settlement_method'),
    quoteStatuses: useDictionary('supplier_quote_status'),
  })

export type Words = ReturnType<typeof useWords>
