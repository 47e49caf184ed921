// What has been paid to whom, and invoiced.
import type { InboundPay, InboundPayment } from '@/api/receiving/waybill-info'
import type { InvoiceRecord } from '@/api/receiving/waybill-records'
import { shownRows, type Info } from '@/components/card/info'
import type { Tone } from '@/configs/codes'
import type { Tag } from '@/components/card/TagRow.vue'
import { getWaybillDictLabel } from '@/features/waybills/model/dictionaries'
import { latestFirst } from '@/utils/dates'
import { yuan } from '@/utils/figures'
import { asText, isSameCode, textOr } from '@/utils/text'
import { MISSING, OR_MISSING, readAmount } from './missing'

/**
 * A number, used both as a key of the tags and in the check for a bank receipt, so the two can't
 * drift apart.
 */
const PAID = 600

/**
 * Partial, because a status without an entry gives no tag. Callers have to cope with undefined, as
 * `paymentRows` does by falling back to an empty text.
 */
const PAY_STATUS_TAGS: Partial<Record<string, Tag>> = {
  100: { text: '待申请', tone: 'brand' },
  200: { text: '待审核', tone: 'brand' },
  300: { text: '待付款', tone: 'brand' },
  400: { text: '审核不通过', tone: 'danger' },
  500: { text: '付款中', tone: 'brand' },
  [PAID]: { text: '支付成功', tone: 'success' },
  700: { text: '支付失败', tone: 'danger' },
}

/**
 * A type that isn't listed is shown by its bare code: '03' becomes the title "03".
 */
const PAY_TYPE_LABELS: Partial<Record<string, string>> = {
  '01': '装车付',
  '02': '卸车付',
  '04': '油气费',
  '05': '回单付',
  '06': '全部未付运费',
}

/**
 * The status may come as a number or as text, so it is turned into text before the lookup.
 */
export const payStatusTag = ({ payStatus }: Pick<InboundPay, 'payStatus'>) =>
  PAY_STATUS_TAGS[asText(payStatus)]

/** A bank's code says nothing to a shipper. */
export const payeeRows = (pay: InboundPay, bankName?: string): Info[] =>
  shownRows(
    [
      { label: '收款人', value: pay.payeeName },
      { label: '收款银行卡号', value: pay.payeeBankAccount },
      { label: '开户行', value: bankName === pay.payeeBankName ? '' : bankName },
    ],
    MISSING,
  )

type OpenBankReceipt = (serialNo: string) => unknown

function paymentRows(payment: InboundPayment, openBankReceipt?: OpenBankReceipt): Info[] {
  const serialNo = asText(payment.payNo)
  // Three things must hold for the link: the caller can open receipts, there is a serial number to
  // ask for, and the payment went through. With status 700 the number is shown without a link.
  const hasReceipt = openBankReceipt && serialNo && isSameCode(payment.payStatus, PAID)
  return shownRows(
    [
      { label: '司机运费', value: yuan(payment.driverFreight) },
      { label: '运费差价', value: yuan(payment.priceDiff, { missing: '-' }) },
      {
        label: '支付流水号',
        value: serialNo,
        link: hasReceipt ? { text: '银行回单', onOpen: () => openBankReceipt(serialNo) } : undefined,
      },
      { label: '支付申请时间', value: payment.confirmPayTime },
      { label: '支付成功时间', value: payment.paySuccessTime },
      { label: '支付状态', value: payStatusTag(payment)?.text || '' },
      { label: '申请人', value: payment.applicant },
    ],
    MISSING,
  )
}

/** Only what the platform has paid out has a bank receipt to open. */
export const paymentRecords = ({ details }: InboundPay, openBankReceipt?: OpenBankReceipt) =>
  latestFirst(details, payment => payment.confirmPayTime).map(payment => ({
    title: PAY_TYPE_LABELS[asText(payment.payType)] ?? textOr(payment.payType),
    amount: yuan(payment.transactionAmount, OR_MISSING),
    rows: paymentRows(payment, openBankReceipt),
  }))

type Tones = Partial<Record<string, Tone>>
/**
 * Two separate sets of codes that must not be merged: 30 is quiet for the invoicing of a waybill
 * but danger for a single invoice. A code in neither set gets the tone 'brand'.
 */
const INVOICING_TONES: Tones = { 30: 'quiet', 90: 'danger' }
const INVOICE_TONES: Tones = { 50: 'quiet', 60: 'quiet', 30: 'danger', 35: 'danger' }
/**
 * The statuses in which an invoice has a number to show. In others the row reads '-', whatever
 * number was sent.
 */
const ISSUED = ['50', '60']

export const invoicingTag = (status: unknown): Tag => ({
  text: getWaybillDictLabel('invoice_status_enum', status),
  tone: INVOICING_TONES[asText(status)] ?? 'brand',
})

/**
 * Returns the head's texts together with the rows, and the rows reuse them, so the short and the
 * long view of an invoice can't disagree.
 */
export function invoiceView(invoice: InvoiceRecord, openInvoice: (address: string) => unknown) {
  const status = asText(invoice.receiptStatus)
  const address = asText(invoice.invoiceUrl)
  // `readAmount` makes a null sum 0, while one left out reads '--'. The unit comes after the
  // spread and has a space of its own before 元.
  const head = {
    name: invoice.invoiceTypeName || '数电增值税专用发票',
    sum: yuan(readAmount(invoice.invoiceAmount), { ...OR_MISSING, unit: ' 元' }),
    submitDate: textOr(invoice.submitDate, MISSING),
    statusName: textOr(invoice.receiptStatusName, MISSING),
    tone: INVOICE_TONES[status] ?? 'brand',
  }
  // The link to the invoice hangs on the address alone, not on the status, so it can stand beside
  // a '-' for the number.
  const rows = shownRows(
    [
      { label: '发票类型', value: head.name },
      { label: '开票状态', value: head.statusName },
      { label: '开票金额', value: head.sum, isStrong: true },
      {
        label: '发票号',
        value: ISSUED.includes(status) ? invoice.invoiceNumber : '-',
        link: address ? { text: '查看发票', onOpen: () => openInvoice(address) } : undefined,
      },
      { label: '申请开票号', value: invoice.irNumber },
      { label: '申请人', value: invoice.createName },
      { label: '开票申请时间', value: head.submitDate },
      { label: '开票成功时间', value: invoice.invoiceIssueDate },
    ],
    MISSING,
  )
  return { ...head, rows }
}
