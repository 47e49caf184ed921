import type { FormPatch } from './new-form'

/** The terms for drivers and for carriers have nothing in common: a change of the capacity type starts them anew. */
export const TERMS_AFTER_CAPACITY_CHANGE: FormPatch = {
  assignCarrierList: [],
  settlementInfo: {
    invoiceType: 10,
    networkMainBodyId: '',
    networkMainBodyName: '',
    networkMainBodySubjPlfFlagCode: '',
    taxRate: '',
    enquiryType: '20',
    priceDifferenceType: 10,
    enquiryRange: '10',
    entrustType: 10,
    transportType: '3',
  },
}
