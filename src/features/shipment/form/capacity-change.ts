import { pick } from '@/utils/records'
import { createDefaultPublishForm, type FormPatch } from './new-form'

/** The terms for drivers and for carriers have nothing in common: a change of the capacity type starts them anew. */
export const TERMS_AFTER_CAPACITY_CHANGE: FormPatch = {
  assignSupplierList: [],
  assignCarrierList: [],
  identifyCode: '',
  identifyCodeName: '',
  settlementInfo: pick(
    createDefaultPublishForm().settlementInfo,
    'invoiceType',
    'networkMainBodyId',
    'networkMainBodyName',
    'networkMainBodySubjPlfFlagCode',
    'taxRate',
    'enquiryType',
    'priceDifferenceType',
    'enquiryRange',
    'entrustType',
    'transportType',
    'quoteEtime',
    'settMethod',
  ),
}
