// What the detail asks the platform, beside the waybill itself.
import { fetchGuaranteeOrderList, getGuaranteeOrder } from '@/api/guarantee/guarantee-registrations'
import {
  PAYMENT_VOUCHER_ATTACHMENT_TYPE,
  queryAttachmentList,
  WAYBILL_ATTACHMENT_BIZ_TYPE,
} from '@/api/pictures/attachments'
import { getCommonAddressDetail } from '@/api/places/addresses'
import { queryDriverCostInvoice } from '@/api/waybills/driver-cost-invoice'
import { asText } from '@/utils/text'
import type { DriverCostInvoice } from './view/facts'

/**
 * Asks for a page of one record and takes it, so the result is undefined when the order list is
 * empty or the answer has no model.
 */
export async function loadGuaranteeOrder(businessOrderId: string) {
  const query = { currentPage: 1, pageLength: 1, filterModel: { businessOrderId } }
  return (await fetchGuaranteeOrderList(query)).model?.at(0)
}

/**
 * This asks another endpoint than `loadGuaranteeOrder` for the same business id, and likewise
 * yields undefined where there is no record.
 */
export const loadPolicy = async (businessOrderId: string) =>
  (await getGuaranteeOrder({ businessOrderId })).model?.at(0)

/**
 * An answer without a model still gives an object, with an undefined mileage.
 */
export async function loadLine(id: string) {
  const { model } = await getCommonAddressDetail({ id })
  return { name: asText(model?.lineShortName), mileage: model?.lineMileage }
}

export async function loadOfflineVouchers(waybillId: string) {
  const { model } = await queryAttachmentList({
    bizId: waybillId,
    bizType: WAYBILL_ATTACHMENT_BIZ_TYPE,
    attachmentType: PAYMENT_VOUCHER_ATTACHMENT_TYPE,
  })
  // A missing list counts as empty and vouchers without an address are dropped, so the result
  // holds only non-empty addresses.
  return (model ?? []).map(({ attachmentUrl }) => asText(attachmentUrl)).filter(Boolean)
}

/** Only waybills of the transport management have one. */
export async function loadDriverCostInvoice(wayBillId: string): Promise<DriverCostInvoice> {
  const record = (await queryDriverCostInvoice({ wayBillId, waybillSrc: 20 })).model?.at(0)
  // The first file that has a `pdfUrl` supplies the key: of `[{}, { pdfUrl: 'a' }]` that is "a".
  // Without such a file, or without a record, `pdfKey` is undefined and the caller has no invoice
  // to open.
  return {
    status: asText(record?.driverCostInvoiceStatus),
    pdfKey: record?.invoiceFiles?.find(file => file.pdfUrl)?.pdfUrl,
  }
}
