// How a network main body stands in a form, and which one a route gets.
import type { PublishFormData } from '@/api/shipment/shipment-types'
import {
  Advance,
  GoodsHall,
  InvoiceType,
  PriceDifferenceType,
  ReceiptType,
  Switch,
} from '@/configs/trade-codes'
import { isContractSignMainBody, queryMainBodySignStatus } from '@/features/pricing/main-bodies/contract'
import {
  EXCLUDED_NETWORK_MAIN_BODY_ID,
  type MainBody,
  type NetworkMainBodyLookup,
} from '@/features/pricing/main-bodies/lookup'
import type { FormPatch } from '../form/new-form'

type Settlement = NonNullable<FormPatch['settlementInfo']>

/**
 * The rate goes with the body, as it holds for that body alone.
 */
export const NO_MAIN_BODY: Settlement = {
  networkMainBodyId: '',
  networkMainBodyName: '',
  networkMainBodySubjPlfFlagCode: '',
  taxRate: '',
}

/**
 * Dropping the invoice drops the body and its rate too, and makes the price exclusive, so that
 * priceTermsOf no longer reads it as inclusive.
 */
export const NO_INVOICE: Settlement = {
  ...NO_MAIN_BODY,
  invoiceType: InvoiceType.NONE,
  priceDifferenceType: PriceDifferenceType.EXCLUSIVE,
  plfDriverReceiveFlag: GoodsHall.SHOWN,
}

/**
 * Laid over the form by withMainBody for bodies that sign a contract: batch, advance and receipt
 * payment are switched off and their amounts emptied, which leaves payment on signing.
 */
const PAID_AT_ONCE: Settlement = {
  batchPaymentSwitch: Switch.OFF,
  signPaymentSwitch: Switch.ON,
  advancePaymentFlag: Advance.NONE,
  advancePayment: '',
  receiptPaymentSwitch: Switch.OFF,
  otherReceiptType: ReceiptType.NONE,
  receiptAmount: '',
}

/**
 * The way back from withMainBody. Without a body mainId is empty, which pickMainBody tests.
 */
export const mainBodyOf = ({ settlementInfo }: PublishFormData): MainBody => ({
  mainId: settlementInfo.networkMainBodyId,
  bodyName: settlementInfo.networkMainBodyName,
  subjPlfFlagCode: settlementInfo.networkMainBodySubjPlfFlagCode,
})

/** One body's rate is never another's. */
export const withMainBody = (form: PublishFormData, body: MainBody): Settlement => ({
  networkMainBodyId: body.mainId,
  networkMainBodyName: body.bodyName,
  networkMainBodySubjPlfFlagCode: body.subjPlfFlagCode,
  ...(body.mainId !== form.settlementInfo.networkMainBodyId && { taxRate: '' }),
  ...(isContractSignMainBody(body.subjPlfFlagCode) && PAID_AT_ONCE),
})

/**
 * The form's id may be a body's or its company's. In the second case the entry found has another
 * mainId than the form, and withMainBody would then clear the rate.
 */
export const findOwnMainBody = ({ settlementInfo }: PublishFormData, { list }: NetworkMainBodyLookup) =>
  list.find(body => [body.mainId, body.companyId].includes(settlementInfo.networkMainBodyId))

/** The form's own body while the route's list has it, else the default. A stored form's stays although the list lacks it. */
export async function pickMainBody(
  form: PublishFormData,
  lookup: NetworkMainBodyLookup,
  isAsStored: boolean,
) {
  const own = mainBodyOf(form)
  // The excluded body counts as none, so the default is looked for instead.
  if (own.mainId && own.mainId !== EXCLUDED_NETWORK_MAIN_BODY_ID) {
    const listed = findOwnMainBody(form, lookup)
    if (isAsStored) {
      // A status that can't be had takes nothing away: it is asked again before publishing.
      const { status } = await queryMainBodySignStatus(listed ?? own)
      // Only a definite 'unsigned' drops a stored body, and then no default takes its place. The
      // list's entry goes before the form's own copy.
      return status === 'unsigned' ? undefined : (listed ?? own)
    }
    if (listed) return listed
  }
  // The default must be known as signed; here, unlike with a stored body, an unknown status is not
  // enough.
  const { defaultBody } = lookup
  return defaultBody && (await queryMainBodySignStatus(defaultBody)).status === 'signed'
    ? defaultBody
    : undefined
}

export function rateQuery(form: PublishFormData) {
  // The shipper's company counts only for goods from a carrier's order; an empty id becomes
  // undefined, and the source type then follows the form.
  const shipperCompanyId = (form.isFromCarrierOrder && form.shipperCompanyId) || undefined
  return {
    mainBodyId: form.settlementInfo.networkMainBodyId,
    transportMileage: form.shippingInfo.transportMileage,
    goodsType: form.goodsItemInfo.goodsType,
    goodsSourceType: shipperCompanyId ? '20' : form.publishMainBodyType,
    shipperCompanyId,
  }
}
