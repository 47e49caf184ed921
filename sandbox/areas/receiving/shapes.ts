// The shapes in which the receiving side tells of a waybill, in lists and in the detail alike.
import { Big } from 'big.js'
import type { InboundExtra, InboundRecv, InboundWaybill } from '../../../src/api/receiving/inbound-types'
import { WAYBILL_STATUS_CODES } from '../../trade/codes'
import { timeText } from '../../trade/entries'
import { bothPrices, partsOf } from '../../trade/prices'
import type { Waybill, WaybillStop } from '../../trade/records'
import { isConfirmed, isSplit } from '../../trade/settling/receipts'
import { guaranteeDueOf, settle } from '../../trade/settling/settlement'
import { appealStatusOf } from '../../trade/waybills/risks'
import { createdAtOf, stopsAt, weighedAt } from '../../trade/waybills/waybills'
import { timeOrNothing } from '../waybills/shapes'

/**
 * Goes by truthiness, so 0, an empty string and undefined all become '0'.
 */
const flag = (isSet: unknown) => (isSet ? '1' : '0')

/**
 * With a single payment the status runs 10, 20, 30 as the arrival is open, waiting or confirmed.
 * With a split payment it is '0' until the loading part is confirmed, and then runs 15, 25, 30.
 * Both ways end in 30, so that code alone doesn't tell whether the payment was split.
 */
export function recvStatusOf(waybill: Waybill) {
  // Before anything is said about the arrival there is no such part, and that counts as open.
  const arrival = waybill.receipt.parts.arrival?.status ?? 'open'
  if (!isSplit(waybill)) return { open: '10', waiting: '20', confirmed: '30' }[arrival]
  return isConfirmed(waybill, 'load') ? { open: '15', waiting: '25', confirmed: '30' }[arrival] : '0'
}

/**
 * '40' stands for a waybill whose payment has no part for the papers. Otherwise a missing papers
 * part counts as open, as with the arrival above.
 */
export const receiptStatusOf = (waybill: Waybill) =>
  partsOf(waybill).includes('papers')
    ? { open: '10', waiting: '20', confirmed: '30' }[waybill.receipt.parts.papers?.status ?? 'open']
    : '40'

/**
 * An appeal under review has a status of its own. Any other risky waybill is '30', and rcAuditRslt
 * then tells whether it was ever appealed: it is '30' with an appeal and undefined without one.
 */
function riskCodesOf(waybill: Waybill): Pick<InboundRecv, 'rcStatus' | 'rcAuditRslt'> {
  if (!waybill.risk) return { rcStatus: '20' }
  const appeal = appealStatusOf(waybill)
  if (appeal === 'reviewing') return { rcStatus: '40', rcAuditRslt: '10' }
  return { rcStatus: '30', rcAuditRslt: appeal && '30' }
}

/**
 * The book weighs in kilograms and the pages show tonnes. A net of 30000 and a gross of 45000
 * become 30 and 45, with a tare of 15. If the gross isn't above the net, only the net is given,
 * for there is no tare to work out. Before weighing the result is empty, so its readers get
 * undefined and not 0.
 */
function tonnesAt(waybill: Waybill, side: WaybillStop['side']) {
  const weighed = weighedAt(waybill, side)
  if (!weighed) return {}
  // Big keeps the division and the tare exact in decimals. Plain numbers come out only at the end.
  const inTonnes = (kilograms: Big | number) => Big(kilograms).div(1000).toNumber()
  const { net, gross } = weighed
  return gross > net
    ? { net: inTonnes(net), gross: inTonnes(gross), tare: inTonnes(Big(gross).minus(net)) }
    : { net: inTonnes(net) }
}

/**
 * A waybill can have several stops, but a row has room for two: the first loading stop and the
 * last unloading stop. Both must exist, since their names are read without a check. Quantity and
 * guarantee are worked out anew on each call, so they follow changes in the book. The satisfies
 * clause checks the fields against the API type and still keeps the narrower type of the result.
 */
export function asInboundWaybill(waybill: Waybill) {
  const { driver, freight } = waybill
  const { terms } = freight
  return {
    waybillId: waybill.id,
    waybillPoolId: `SP${waybill.id}`,
    waybillCreateDate: timeText(createdAtOf(waybill)),
    goodsId: waybill.sourceId,
    preExamReason: waybill.risk?.findings.map(({ name, text }) => `${name}\n${text}`).join('\n\n'),
    dcCarrierCompanyName: driver.name,
    driverPhone: driver.phone,
    busNumber: driver.vehicle.plate,
    payeeInfo: driver.name,
    sendAddrShorthand: stopsAt(waybill, 'load')[0].shortName,
    receiveAddrShorthand: stopsAt(waybill, 'unload').at(-1)!.shortName,
    zcsj: timeOrNothing(weighedAt(waybill, 'load')?.at),
    unloadTime: timeOrNothing(weighedAt(waybill, 'unload')?.at),
    goodsName: waybill.goods.map(({ name }) => name).join('、'),
    loadWeight: tonnesAt(waybill, 'load').net,
    unloadWeight: tonnesAt(waybill, 'unload').net,
    settlementType: freight.unit,
    settlementQuantity: settle(waybill).quantity.toNumber(),
    settlementWeightType: terms.settWeightType,
    unitRice: bothPrices(freight.unitPrice, terms).exclusive,
    goodsLostValue: Number(terms.lossDeductible?.goodsLostValue ?? 0),
    freightType: terms.invoiceType === 20 ? '2' : '1',
    fullProcessFlag: 20,
    isPremium: flag(freight.guaranteeFee),
    premiumAmount: guaranteeDueOf(freight).toNumber(),
  } satisfies InboundWaybill
}

/**
 * Settles the waybill by the decisions already stored, unlike trial.ts, which passes in those of a
 * form. The arrival's freight appears twice: before deductions as arrivePayFrtfee, and after them
 * as arrivePayFreightAfterDeduct. Zero is kept for most amounts, but other deductions and the
 * subsidy are left out when they are zero.
 */
function amountsOf(waybill: Waybill) {
  const { load, arrival, papers, before, deductions, subsidy } = settle(waybill)
  return {
    loadPayFrtfee: load.freight.toNumber(),
    loadPayDiffPrice: load.margin.toNumber(),
    loadPayTotalAmt: load.total.toNumber(),
    arrivePayFrtfee: before.toNumber(),
    arrivePayFreightAfterDeduct: arrival.freight.toNumber(),
    arrivePayDiffPrice: arrival.margin.toNumber(),
    arrivePayTotalAmt: arrival.total.toNumber(),
    unloadPayTotalAmt: arrival.total.toNumber(),
    receiptPayFrtfee: papers.freight.toNumber(),
    receiptPayDiffPrice: papers.margin.toNumber(),
    receiptPayTotalAmt: papers.total.toNumber(),
    kuiTonsDet: deductions.loss.toNumber(),
    fixDet: deductions.fixed.toNumber(),
    othDet: deductions.other.toNumber() || undefined,
    roundAmt: deductions.rounding.toNumber(),
    deductAmount: deductions.total.toNumber(),
    subsFrtfee: subsidy.toNumber() || undefined,
  } satisfies InboundRecv
}

/**
 * Joins the amounts with the statuses and flags for the detail. A problem is flagged as soon as it
 * is defined, even if its content is empty. Weights not yet taken stay undefined.
 */
export function asRecv(waybill: Waybill) {
  const { terms } = waybill.freight
  const load = tonnesAt(waybill, 'load')
  const unload = tonnesAt(waybill, 'unload')
  return {
    ...amountsOf(waybill),
    waybillStatus: WAYBILL_STATUS_CODES[waybill.status],
    recvStatus: recvStatusOf(waybill),
    ...riskCodesOf(waybill),
    prbWaybillFlag: flag(waybill.receipt.problem !== undefined),
    receiptFlag: flag(partsOf(waybill).includes('papers')),
    receiptCfmStatus: receiptStatusOf(waybill),
    inqMtd: terms.enquiryType,
    entrustFlag: flag(terms.entrustType === 20),
    batchPayFlag: flag(isSplit(waybill)),
    loadGrosswt: load.gross,
    loadTarewt: load.tare,
    unloadGrosswt: unload.gross,
    unloadTarewt: unload.tare,
  } satisfies InboundRecv
}

/**
 * What was decided on confirming, as far as it is known. The rounding chosen there goes before the
 * one agreed in the terms. The reason fields stay undefined when no reason was stored for an other
 * deduction.
 */
export function asExtra(waybill: Waybill) {
  const { decisions, number, remark } = waybill.receipt
  return {
    recvStatus: recvStatusOf(waybill),
    loadCfmStatus: isConfirmed(waybill, 'load') ? '20' : '10',
    receiptCfmStatus: receiptStatusOf(waybill),
    roundMtd: decisions.rounding ?? waybill.freight.terms.zeroRoundingMethod,
    frtfeeDetReasonType: decisions.otherReason?.type,
    frtfeeDetReason: decisions.otherReason?.remark,
    receiptNo: number,
    receiptRemark: remark,
    carColor: waybill.driver.vehicle.plateColor,
  } satisfies InboundExtra
}
