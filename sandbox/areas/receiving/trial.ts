// A confirmation on trial: what a form says, in the book's words, and what that comes to, in the platform's.
import { Big } from 'big.js'
import type { CalcResult, ConfirmPayloadBase } from '../../../src/api/receiving/confirmation-types'
import { partsOf } from '../../trade/prices'
import type { Decisions, Freight, Waybill } from '../../trade/records'
import { cutsOf, FREE_DEDUCTION } from '../../trade/settling/receipts'
import { netWeightsOf, settle, type NetWeights, type Settlement } from '../../trade/settling/settlement'

/** A corrected net weight lies between these shares of the weighed one. */
const LEAST_SHARE = 0.5
const MOST_SHARE = 1.2

/**
 * Null and 0 both mean that no weight was filled in and give undefined, not a weight of nothing.
 * 30.5 becomes 30500.
 */
export const inKilograms = (tonnes: number | null) =>
  tonnes ? Big(tonnes).times(1000).toNumber() : undefined

export const weightsIn = (form: ConfirmPayloadBase): NetWeights => ({
  load: inKilograms(form.loadWeight),
  unload: inKilograms(form.unloadWeight),
})

/** The form's figures are the user's decisions, but for those that follow from what they have changed. */
export function decisionsIn(waybill: Waybill, form: ConfirmPayloadBase, changed: string[] = []) {
  // The names in changed are those of the form's fields with upd_ before them, and has adds that
  // prefix. By default nothing has changed, and then the form's figures are taken as they stand.
  const { parts, decisions: stored } = waybill.receipt
  const has = (...fields: string[]) => fields.some(field => changed.includes(`upd_${field}`))
  const isReweighed = has('load_weight', 'unload_weight')
  // It starts from what is stored, and the form's fields replace that. Undefined is not the same
  // as '0' here: it leaves the deduction to be worked out from the new weight, while '0' is a
  // decision to take nothing.
  const decided: Decisions = {
    ...stored,
    lossDeduction: isReweighed && !has('kui_tons_det') ? undefined : String(form.kuiTonsDet),
    // A waived deduction stays waived after a new weight. Only the one for losses comes back.
    fixedDeduction: isReweighed && !has('fix_det') && form.fixDet ? undefined : String(form.fixDet),
    otherDeduction: String(form.othDet),
    otherReason: form.othDet ? { type: form.frtfeeDetReasonType, remark: form.frtfeeDetReason } : undefined,
    subsidy: String(form.subsFrtfee),
    rounding: form.roundMtd,
  }
  // The freight paid after loading is open only until that part exists. From then on the stored
  // decision stands, whatever the form says.
  if (!parts.load) decided.loadFreight = form.loadPayFrtfee?.toString()

  // A new weight or loading payment moves the arrival's freight along, so the figure still in the
  // form is out of date. It counts only if the user changed it as well.
  const follows = (isReweighed || has('load_pay_frtfee')) && !has('arrive_pay_frtfee')
  if (form.arrivePayFrtfee === undefined || follows || parts.papers || !partsOf(waybill).includes('papers'))
    return decided
  // Arrival and papers share one sum, so fixing the first decides what is held for the second. If
  // the trial gives 1800 before deductions and 200 held, an arrival of 1500 holds back 500.00. An
  // arrival of 2100 would leave less than nothing, and then '0' is held.
  const { before, held } = settle(waybill, decided, weightsIn(form))
  const rest = before.plus(held).minus(form.arrivePayFrtfee)
  return { ...decided, heldFreight: rest.gt(0) ? rest.toFixed(2) : '0' }
}

/**
 * A deductible type of 1 is per mille, and any other but 0 is kilograms per vehicle. Type 0 or no
 * deductible gives an empty text, and the half-built wording in allowed is then not used. The
 * fixed deduction's type is an index into the list of texts, where 0 or a missing type picks the
 * empty one.
 */
function tipsOn({ terms: { lossDeductible: loss, goodsFixDetCommand: fixed } }: Freight) {
  const allowed = loss?.deductibleValue + (Number(loss?.deductibleType) === 1 ? '‰' : 'KG/车')
  return {
    kuiTonsDeductibleDesc: Number(loss?.deductibleType)
      ? `允许路损${allowed}，超出部分按${loss.goodsLostValue}元/吨扣款`
      : '',
    fixDetCalcBasis: ['', `每车固定扣款${fixed?.fixDetAmt}元`, `按运费的${fixed?.fixDetRatio}%扣款`][
      fixed?.fixDetType ?? 0
    ],
    othDetDriverConfirmThreshold: FREE_DEDUCTION,
  }
}

/** Up to half of the freight may be paid after loading, or as much as was agreed. */
export const payLimitsOf = ({ freight }: Waybill, { whole, before, held }: Settlement) => ({
  loadPayLimitAmt: Math.max(whole.div(2).round(2).toNumber(), Number(freight.terms.advancePayment || 0)),
  arrivePayLimitAmt: before.plus(held).toNumber(),
  receiptPayLimitAmt: held.toNumber(),
})

/**
 * With 30000 kilograms weighed, the net weight may be corrected to between 15 and 36 tonnes. Until
 * the unloading is weighed its limits follow the loading weight, and with neither weight all four
 * are 0.
 */
export function weightLimitsOf(waybill: Waybill) {
  const { load = 0, unload = load } = netWeightsOf(waybill)
  const tonnes = (kilograms: number, share: number) => Big(kilograms).times(share).div(1000).toNumber()
  return {
    loadNetWeightMin: tonnes(load, LEAST_SHARE),
    loadNetWeightMax: tonnes(load, MOST_SHARE),
    unloadNetWeightMin: tonnes(unload, LEAST_SHARE),
    unloadNetWeightMax: tonnes(unload, MOST_SHARE),
  }
}

/**
 * Typed by the loading step, but the arrival and the papers pass through it as well.
 */
const asStep = ({ freight, margin, total }: Settlement['load']) => ({
  frtfee: freight.toNumber(),
  diffPrice: margin.toNumber(),
  totalAmt: total.toNumber(),
})

/**
 * The settlement must be one of this same waybill, since limits and cuts are worked out from both
 * together. In arrivePay the spread comes first, because frtfee is then replaced by the freight
 * before deductions and the reduced one moves to frtfeeAfterDeduct. Zero deductions and a zero
 * subsidy are left out.
 */
export function asCalcResult(waybill: Waybill, settled: Settlement) {
  const { deductions, arrival } = settled
  const { isMoreHeld, isPapersCut } = cutsOf(waybill, settled)
  return {
    feeDetail: {
      kuiTonsDet: deductions.loss.toNumber() || undefined,
      fixDet: deductions.fixed.toNumber() || undefined,
      othDet: deductions.other.toNumber() || undefined,
      roundAmt: deductions.rounding.toNumber() || undefined,
      subsFrtfee: settled.subsidy.toNumber() || undefined,
      loadPay: asStep(settled.load),
      arrivePay: {
        ...asStep(arrival),
        frtfee: settled.before.toNumber(),
        frtfeeAfterDeduct: arrival.freight.toNumber(),
        deductSubtotal: deductions.total.toNumber() || undefined,
      },
      receiptPay: asStep(settled.papers),
    },
    confirmTip: tipsOn(waybill.freight),
    freightPayLimit: payLimitsOf(waybill, settled),
    netWeightModifyLimit: weightLimitsOf(waybill),
    showUnloadPayDeduction: isMoreHeld,
    showReceiptPayDeduction: isPapersCut,
  } satisfies CalcResult
}
