// The detail of a waybill and its latest calculation as one flat record, which the cards read.
import type { CalcResult } from '@/api/receiving/confirmation-types'
import type { InboundDetail } from '@/api/receiving/inbound-types'
import { findPriceType } from '@/features/pricing/price-types'
import { numberOf } from '@/utils/figures'
import { pick } from '@/utils/records'
import { isSameCode } from '@/utils/text'
import { isFlagged, LoadConfirmStatus, ReceiptConfirmStatus, RecvStatus } from '../model/codes'
import { isUnloaded } from '../model/rules'

/**
 * Decides in stepsOf which sums of a calculation replace the stored ones: a receipt confirmation
 * takes those of the receipt, the other two those of the arrival, and a batch confirmation those
 * of the loading too.
 */
export type ReceiveConfirmType = 'full-confirm' | 'batch-confirm' | 'receipt-confirm'

/**
 * One of these codes isn't enough for isUnloadOpen: isUnloaded has to hold for the recv part as
 * well.
 */
const BEFORE_UNLOAD_CONFIRM = [RecvStatus.PENDING_LOAD_CONFIRM, RecvStatus.PENDING_UNLOAD_CONFIRM]

/** The three parts repeat some of each other's fields, with other values: each is read from one of them. */
// prettier-ignore
export const buildConfirmDetail = ({ waybill, recv, detailExtra: extra }: InboundDetail) => ({
  ...pick(waybill,
    'waybillId', 'settlementType', 'settlementQuantity', 'settlementWeightType', 'loadWeight', 'unloadWeight', 'zcsj',
    'unloadTime', 'driverPhone', 'busNumber', 'dcCarrierCompanyName', 'payeeInfo', 'goodsName', 'unitRice',
    'goodsLostValue', 'premiumAmount'),
  ...pick(recv,
    'waybillStatus', 'loadGrosswt', 'loadTarewt', 'unloadGrosswt', 'unloadTarewt', 'batchPayFlag', 'loadPayFrtfee',
    'loadPayTotalAmt', 'loadPayDiffPrice', 'kuiTonsDet', 'fixDet', 'roundAmt', 'subsFrtfee', 'othDet',
    'receiptPayFrtfee', 'receiptPayTotalAmt', 'receiptPayDiffPrice'),
  ...pick(extra,
    'frtfeeDetReason', 'frtfeeDetReasonType', 'roundMtd', 'loadCfmStatus', 'recvStatus', 'receiptCfmStatus',
    'receiptNo', 'receiptRemark', 'carColor'),
  unloadPayFrtfee: recv?.arrivePayFrtfee,
  unloadPayFrtfeeAfterDeduct: recv?.arrivePayFreightAfterDeduct,
  unloadPayTotalAmt: recv?.arrivePayTotalAmt,
  unloadPayDiffPrice: recv?.arrivePayDiffPrice,
  deductSubtotal: recv?.deductAmount,
  settleUnit: findPriceType(waybill?.settlementType ?? '')?.pricingTypeName,
  hasReceiptPay: isFlagged(recv?.receiptFlag),
  isLoadConfirmed: isSameCode(extra?.loadCfmStatus, LoadConfirmStatus.CONFIRMED),
  isUnloadOpen:
    isUnloaded(recv ?? {}) && BEFORE_UNLOAD_CONFIRM.some(code => isSameCode(extra?.recvStatus, code)),
  isReceived: isSameCode(extra?.recvStatus, RecvStatus.RECEIVED),
  isReceiptConfirmed: isSameCode(extra?.receiptCfmStatus, ReceiptConfirmStatus.CONFIRMED),
})

/**
 * Derived from the builder, so a field added there is known here at once, and stepsOf can only
 * return names that the detail has.
 */
export type ConfirmDetail = ReturnType<typeof buildConfirmDetail>

/** Only the steps that the page confirms are taken from its calculation. */
function stepsOf({ feeDetail }: CalcResult, type: ReceiveConfirmType): Partial<ConfirmDetail> {
  const { loadPay, arrivePay, receiptPay } = feeDetail ?? {}
  // The three keys are set even when receiptPay is missing, and their undefined then empties the
  // stored amounts in the view. The sums of loading and unloading aren't named here, so they stay
  // as stored.
  if (type === 'receipt-confirm')
    return {
      receiptPayFrtfee: receiptPay?.frtfee,
      receiptPayTotalAmt: receiptPay?.totalAmt,
      receiptPayDiffPrice: receiptPay?.diffPrice,
    }
  // For a full confirmation the first spread is of false and adds nothing, so the loading keeps
  // its stored sums. The test is for undefined because 0 is a valid sum: a totalAmt of 0 replaces
  // a stored 549.45, and the freight and difference go with it. The unloading has no such test, so
  // without arrivePay its five fields become undefined.
  return {
    // A confirmed loading may come without them, and has those that are stored.
    ...(type === 'batch-confirm' &&
      loadPay?.totalAmt !== undefined && {
        loadPayFrtfee: loadPay.frtfee,
        loadPayTotalAmt: loadPay.totalAmt,
        loadPayDiffPrice: loadPay.diffPrice,
      }),
    unloadPayFrtfee: arrivePay?.frtfee,
    unloadPayFrtfeeAfterDeduct: arrivePay?.frtfeeAfterDeduct,
    unloadPayTotalAmt: arrivePay?.totalAmt,
    unloadPayDiffPrice: arrivePay?.diffPrice,
    deductSubtotal: arrivePay?.deductSubtotal,
  }
}

/** What the calculation leaves out is empty, whatever the detail says. */
function buildCalcView(result: CalcResult, type: ReceiveConfirmType) {
  // Read for all types of page. Without feeDetail these five are undefined, and buildCalcView
  // still returns their keys.
  const { kuiTonsDet, fixDet, roundAmt, subsFrtfee, othDet } = result.feeDetail ?? {}
  // Later entries win. The threshold has to follow confirmTip, whose spread would otherwise put
  // the raw value back; as a number it is 0 when none is given, which isAboveThreshold takes as no
  // limit. A limit or tip that is missing spreads nothing.
  return {
    ...stepsOf(result, type),
    kuiTonsDet,
    fixDet,
    roundAmt,
    subsFrtfee,
    othDet,
    ...result.confirmTip,
    othDetDriverConfirmThreshold: numberOf(result.confirmTip?.othDetDriverConfirmThreshold) ?? 0,
    ...result.freightPayLimit,
    ...result.netWeightModifyLimit,
    showUnloadPayDeduction: result.showUnloadPayDeduction,
    showReceiptPayDeduction: result.showReceiptPayDeduction,
  }
}

/**
 * The calculation comes last, so a key that it sets wins even when its value is undefined: with a
 * kuiTonsDet of 5 stored and none calculated, the view has undefined. Fields that it doesn't set,
 * such as unitRice, come through from the detail.
 */
export const buildConfirmView = (detail: ConfirmDetail, result: CalcResult, type: ReceiveConfirmType) => ({
  ...detail,
  ...buildCalcView(result, type),
})

export type ConfirmView = ReturnType<typeof buildConfirmView>
