import {
  EnquiryRange,
  EnquiryType,
  EntrustType,
  InvoiceType,
  PriceDifferenceType,
  TransportType,
} from '@/configs/trade-codes'
import type { FormPatch } from './new-form'

/** The terms for drivers and for carriers have nothing in common: a change of the capacity type starts them anew. */
export const TERMS_AFTER_CAPACITY_CHANGE: FormPatch = {
  assignCarrierList: [],
  settlementInfo: {
    invoiceType: InvoiceType.NONE,
    networkMainBodyId: '',
    networkMainBodyName: '',
    networkMainBodySubjPlfFlagCode: '',
    taxRate: '',
    enquiryType: EnquiryType.FIXED,
    priceDifferenceType: PriceDifferenceType.EXCLUSIVE,
    enquiryRange: EnquiryRange.PUBLIC,
    entrustType: EntrustType.OWN,
    transportType: TransportType.ROAD,
  },
}
