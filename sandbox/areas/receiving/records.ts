// What the platform keeps on file for a waybill. All of it follows from the book.
import type * as api from '../../../src/api/receiving/waybill-records'
import { fail, ok, page } from '../../answer'
import { area } from '../../area'
import { ownWaybill, trade, waybillsOf } from '../../trade/book'
import { timeText } from '../../trade/entries'
import type { Waybill, WaybillStatus } from '../../trade/records'
import { issueDocument } from '../pictures/documents'

/**
 * These two codes fill platCode in the operation log. The dictionary below gives each its label,
 * so a code added here needs an entry there too.
 */
const SHIPPER_APP = '46'
const DRIVER_APP = '45'
const INVOICE_NAME = '数电增值税专用发票'

/**
 * Keyed by the whole of WaybillStatus, so a status added to the type won't compile until it has
 * its wording here.
 */
const DEEDS: Record<WaybillStatus, string> = {
  created: '创建运单',
  accepted: '司机确认接单',
  loading: '部分装货',
  loaded: '司机确认装货',
  unloading: '部分卸货',
  unloaded: '司机确认卸货',
  signed: '确认收货',
  cancelling: '申请取消运单',
  cancelled: '运单已取消',
}

/**
 * Derived, not stored: YD123 is paid under ZF123. The bank receipt below is found by working this
 * number out again, so a change of prefix changes both sides at once.
 */
export const paymentNumberOf = ({ id }: Waybill) => id.replace('YD', 'ZF')
/**
 * Whoever confirmed the arrival counts as the payer. Without an arrival part, or a name in it, the
 * general word for the shipper stands in.
 */
export const payerOf = ({ receipt }: Waybill) => receipt.parts.arrival?.by ?? '货主'

/**
 * Gathers what has happened to a waybill from four places: its status history, its price changes,
 * the confirmed parts of its receipt and its payment. A part that is missing yields undefined or
 * false, and the flatMap at the end drops it. The wording comes after the spread so that it can't
 * be overwritten by a field of the same name.
 */
function deedsOn(waybill: Waybill) {
  const { history, priceChanges = [], receipt, payment } = waybill
  const { load, papers } = receipt.parts
  return [
    ...history.map(step => ({ ...step, what: DEEDS[step.status] })),
    ...priceChanges.map(change => ({ ...change, what: `运费单价由${change.from}元改为${change.to}元` })),
    load && { ...load, what: '装车确认' },
    papers && { ...papers, what: '回单确认' },
    payment?.status === 'paid' && {
      at: payment.at,
      by: payerOf(waybill),
      what: `支付运费${payment.amount}元`,
    },
  ].flatMap(deed => deed || [])
}

const records = area({
  tables: { dictionaries: { sys_type: { [SHIPPER_APP]: '货主APP', [DRIVER_APP]: '司机APP' } } },
})

records.on<typeof api.queryWaybillOperationLog>(
  '/hqzn-orch-platform/log-operation-record/query-page',
  call => {
    const waybill = ownWaybill(call, call.body.filterModel?.bizId)
    // The app is inferred from the name: a deed by the waybill's own driver came from the driver's
    // app, and any other from the shipper's.
    const entries = deedsOn(waybill).map(({ what, at, by }) => ({
      operateContent: what,
      operateTime: timeText(at),
      userName: by,
      platCode: by === waybill.driver.name ? DRIVER_APP : SHIPPER_APP,
    }))
    return page(entries, call.body)
  },
)

/** The invoice is issued as soon as the freight is paid. */
records.on<typeof api.queryWaybillInvoiceInfo>(
  '/gateway/bmsinvoice/bmsInvoiceRecords/getWaybillInvoiceInfo',
  call => {
    const waybill = ownWaybill(call, call.body.waybillId)
    const { id, payment, freight } = waybill
    // No invoice is an ordinary answer, an empty list and not a failure. It holds for other
    // invoice types and for freight that isn't paid yet.
    if (freight.terms.invoiceType !== 20 || payment?.status !== 'paid') return ok([])
    // Made from the waybill's id, so asking twice gives the same number and the same document
    // name.
    const invoiceNumber = id.replace('YD', '2632200000000')
    const lines = [
      INVOICE_NAME,
      `发票号码：${invoiceNumber}`,
      `销售方：${freight.terms.networkMainBodyName}`,
      `价税合计：${payment.amount}元`,
    ]
    return ok([
      {
        invoiceTypeName: INVOICE_NAME,
        invoiceAmount: payment.amount,
        submitDate: timeText(payment.at),
        receiptStatus: '50',
        receiptStatusName: '已开票',
        invoiceNumber,
        invoiceUrl: issueDocument(call, 'invoices', invoiceNumber, lines),
        irNumber: id.replace('YD', 'KP'),
        createName: payerOf(waybill),
        invoiceIssueDate: timeText(payment.at),
      },
    ])
  },
)

records.on<typeof api.queryBankReceiptUrl>(
  '/gateway/bms/bmsNetworkFreightPayment/getReceiptUrlByTranNo',
  call => {
    const { tranNo } = call.body
    // The payment number is worked out for each of the user's waybills and compared. A number that
    // belongs to none of them is answered just like an unpaid one.
    const waybill = waybillsOf(call.of(trade), call.user).find(one => paymentNumberOf(one) === tranNo)
    if (waybill?.payment?.status !== 'paid') return fail('支付流水不存在')
    const lines = [
      '银行电子回单',
      `流水号：${tranNo}`,
      `收款人：${waybill.driver.name}`,
      `金额：${waybill.payment.amount}元`,
    ]
    return ok([{ receiptUrl: issueDocument(call, 'bank-receipts', tranNo, lines) }])
  },
)

export default records
