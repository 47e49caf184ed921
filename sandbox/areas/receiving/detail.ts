// What the receiving detail asks beside the waybill itself.
import { Big } from 'big.js'
import type * as api from '../../../src/api/receiving/waybill-info'
import { ok } from '../../answer'
import { area } from '../../area'
import { RECEIVING } from '../../rights/receiving'
import { ownWaybill } from '../../trade/book'
import { timeText } from '../../trade/entries'
import { bothPrices, partsOf } from '../../trade/prices'
import type { Waybill } from '../../trade/records'
import { isConfirmed } from '../../trade/settling/receipts'
import { freightOf, settle } from '../../trade/settling/settlement'
import { asRow, timeOrNothing } from '../waybills/shapes'
import { payerOf, paymentNumberOf } from './records'
import { asExtra, asRecv } from './shapes'

const FEE_TYPES = { load: '10', papers: '20', arrival: '30' }
const PAY_STATUSES = { pending: '500', paid: '600', failed: '700' }
/**
 * Stands in the answer as long as the waybill has no payment at all.
 */
const TO_BE_APPLIED_FOR = '100'
const ALL_THAT_IS_DUE = '06'
/**
 * Used twice: as the dictionary sent to the client and as the list from which asPay picks a
 * driver's bank. The order of the keys therefore decides which bank a driver has.
 */
const BANKS = { ICBC: '中国工商银行', ABC: '中国农业银行', CCB: '中国建设银行' }

/**
 * Joins codes worked out by asRecv and asExtra with what the receipt itself stores. Operator and
 * time come from the papers part, so they stay empty until the papers are confirmed, even if
 * loading and arrival already are.
 */
function asReceipt(waybill: Waybill): api.InboundReceipt {
  const { recvStatus, rcStatus, rcAuditRslt, prbWaybillFlag, receiptFlag, receiptCfmStatus } = asRecv(waybill)
  const { problem, number, remark, parts } = waybill.receipt
  return {
    recvStatus,
    loadCfmStatus: asExtra(waybill).loadCfmStatus,
    rcStatus,
    rcAuditRslt,
    prbWaybillFlag,
    prbWaybillReason: problem,
    receiptFlag,
    receiptCfmStatus,
    receiptNo: number,
    operator: parts.papers?.by,
    confirmTime: timeOrNothing(parts.papers?.at),
    remark,
  }
}

/** Every company here settles with its drivers itself. */
function asFees(waybill: Waybill): api.FeeEntry {
  // Settled once and used for the totals and each part, so the figures in one answer belong
  // together. The amounts are Big values and become plain numbers only on the way out.
  const settled = settle(waybill)
  const { deductions } = settled
  // Deductions, subsidy and guarantee fee belong to the arrival alone. They are spread into that
  // entry of feeList below; for the other parts the spread is of false and adds no fields.
  const onArrival = {
    freight: settled.before.toNumber(),
    kuiTonsDet: deductions.loss.toNumber(),
    fixDet: deductions.fixed.toNumber(),
    othDet: deductions.other.toNumber(),
    roundAmt: deductions.rounding.toNumber(),
    deductAmount: deductions.total.toNumber(),
    subsFrtfee: settled.subsidy.toNumber(),
    premiumAmount: settled.guaranteeFee.toNumber(),
  }
  return {
    userType: 'B2',
    totalAmt: settled.total.toNumber(),
    diffPriceTotalAmt: settled.margin.toNumber(),
    driverFreightTotalAmt: settled.freight.toNumber(),
    feeList: partsOf(waybill).map(part => ({
      feeType: FEE_TYPES[part],
      feeStatus: isConfirmed(waybill, part) ? '20' : '10',
      custPaybTotalAmt: settled[part].total.toNumber(),
      freightAfterDeduct: settled[part].freight.toNumber(),
      diffPrice: settled[part].margin.toNumber(),
      ...(part === 'arrival' && onArrival),
    })),
  }
}

/**
 * Undefined means that no payment exists; asPay turns that into an empty list of details and the
 * status for not yet applied.
 */
function asPayment(waybill: Waybill): api.InboundPayment | undefined {
  if (!waybill.payment) return undefined
  const { amount, status, at } = waybill.payment
  const { exclusive } = freightOf(waybill)
  // What is left of the paid amount after the driver's freight and the guarantee fee: 1000 paid,
  // 940 freight and a fee of 10 leave 50. Big keeps decimal fractions exact here. The margin is
  // shown only for invoice type 20.
  const margin = Big(amount).minus(exclusive).minus(settle(waybill).guaranteeFee)
  return {
    transactionAmount: amount,
    payType: ALL_THAT_IS_DUE,
    driverFreight: exclusive,
    priceDiff: waybill.freight.terms.invoiceType === 20 ? margin.toNumber() : undefined,
    payNo: paymentNumberOf(waybill),
    confirmPayTime: timeText(at),
    paySuccessTime: status === 'paid' ? timeText(at) : undefined,
    payStatus: PAY_STATUSES[status],
    applicant: payerOf(waybill),
  }
}

/**
 * Bank and account are derived from the driver's phone, so the same driver has the same ones on
 * each waybill. The remainder of the number by 3 is an index into the keys of BANKS: 0 gives ICBC,
 * 1 ABC, 2 CCB. The 3 has to follow the number of banks, or an added one would not be picked.
 */
function asPay(waybill: Waybill): api.InboundPay {
  const { name, phone } = waybill.driver
  const payment = asPayment(waybill)
  return {
    payeeName: name,
    payeeBankAccount: `6222********${phone.slice(-4)}`,
    payeeBankName: Object.keys(BANKS)[Number(phone) % 3],
    payStatus: payment?.payStatus ?? TO_BE_APPLIED_FOR,
    details: payment ? [payment] : [],
  }
}

const detail = area({ tables: { dictionaries: { pvx_bank_code_enum: BANKS } } })

detail.on<typeof api.queryInboundWaybillInfo>(
  '/gateway/rdk-orch-bmsquery/inbound/waybill-info',
  RECEIVING.see,
  call => {
    const waybill = ownWaybill(call, call.body.waybillId)
    return ok([{ receipt: asReceipt(waybill), pay: asPay(waybill), feeInfo: [asFees(waybill)] }])
  },
)

detail.on<typeof api.queryFpPrice>('/gateway/rdk-orch-bmsquery/inbound/query-fp-price', call => {
  const { id, freight } = ownWaybill(call, call.body.waybillId)
  // The price difference type is forced to 10 whatever the waybill's own terms say. The spread
  // makes a copy, so those terms stay unchanged.
  const { inclusive } = bothPrices(call.text('price'), { ...freight.terms, priceDifferenceType: 10 })
  return ok([{ waybillId: id, fpPrice: inclusive }])
})

detail.on<typeof api.queryInboundDeductDetail>(
  '/gateway/rdk-orch-bmsquery/inbound/query-deduct-detail',
  call => {
    const waybill = ownWaybill(call, call.body.waybillId)
    // Reports only the status that asRecv works out, the same one that the receipt block shows.
    return ok([{ waybillId: waybill.id, rcStatus: asRecv(waybill).rcStatus }])
  },
)

detail.on<typeof api.queryUserWaybillDetail>('/gateway/rdk-wbquery/user/waybill/detail', call => {
  // Takes the times from the row shape of the waybill lists, so both places agree. The same value
  // goes out under several names: loading under two, unloading under three.
  const row = asRow(ownWaybill(call, call.body.waybillId))
  const { shipperCompanyId, carrierCompanyId, loadShowTime, unLoadShowTime } = row
  return ok({
    shipperCompanyId,
    carrierCompanyId,
    loadTime: loadShowTime,
    loadShowTime,
    unloadTime: unLoadShowTime,
    unLoadShowTime,
    unloadShowTime: unLoadShowTime,
  })
})

export default detail
