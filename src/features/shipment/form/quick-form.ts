import type { PublishFormData } from '@/api/shipment/shipment-types'
import { QUICK } from '@/configs/publish-templates'
import {
  CapacityType,
  EnquiryRange,
  EnquiryType,
  EntrustType,
  GoodsHall,
  InvoiceType,
  PricingUnit,
} from '@/configs/trade-codes'
import type { resolveCompanyKind } from '@/features/account/company-kind'
import { applyPatch, deepCopy, pick } from '@/utils/records'
import { defaultPublishShippingTimes } from '../times/default-times'
import type { FormPatch } from './new-form'

const ONLINE = '10'
const OFFLINE = '20'

/** One price for a vehicle, without invoice, for any driver. */
const FIXED: FormPatch = {
  tmplType: QUICK,
  publishMainBodyType: CapacityType.DRIVER,
  goodsItemInfo: { pricingUnit: PricingUnit.VEHICLE },
  settlementInfo: {
    invoiceType: InvoiceType.NONE,
    enquiryType: EnquiryType.FIXED,
    enquiryRange: EnquiryRange.PUBLIC,
    entrustType: EntrustType.OWN,
    entrustAmount: 0,
    plfDriverReceiveFlag: GoodsHall.SHOWN,
  },
}

/** The simple form has no row for these, so nobody could see or change what another form has left in them. */
const DROPPED: FormPatch = {
  customerId: '',
  customerName: '',
  rptnoPhone: '',
  assignSupplierList: [],
  assignCarrierList: [],
  shippingInfo: {
    resvPublishTime: '',
    sendLocInstId: '',
    sendLocInstName: '',
    recvLocInstId: '',
    recvLocInstName: '',
  },
  settlementInfo: { settlementPeriod: '', lossDeductible: { goodsLostValue: '' } },
}

/** Of goods that weren't counted by the vehicle: 200 tonnes are no 200 vehicles, nor is a tonne's price a vehicle's. */
const UNCOUNTED: FormPatch = {
  goodsItemInfo: { pricingTotalQuantity: 0, remainQuantity: 0 },
  settlementInfo: { unitPrice: '' },
}

/** Any form as the simple home holds it and sends it. */
export function toQuickPublishForm(
  given: PublishFormData,
  shipperKind: ReturnType<typeof resolveCompanyKind>,
) {
  const form = deepCopy(given)
  const { shippingInfo, goodsItemInfo, settlementInfo } = form
  if (goodsItemInfo.pricingUnit !== PricingUnit.VEHICLE) applyPatch(form, UNCOUNTED)
  for (const patch of [FIXED, DROPPED]) applyPatch(form, patch)
  if (!shippingInfo.loadStime && !shippingInfo.loadEtime)
    Object.assign(shippingInfo, pick(defaultPublishShippingTimes(), 'loadStime', 'loadEtime'))
  if (shipperKind === 'personal' || settlementInfo.freightPaymentMethod !== OFFLINE)
    settlementInfo.freightPaymentMethod = ONLINE
  return form
}
