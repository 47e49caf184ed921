// A change of an existing waybill's fees: whether it may be made, which of them are open, and what it must hold.
import { fetchTmsWaybillDetail, type TmsWaybillDetail } from '@/api/waybills/tms/waybills'
import { queryShipperWaybillDetailSync } from '@/api/waybills/waybills'
import {
  CostType,
  feeTotal,
  FIXED_FEE_NAMES,
  type CostConfig,
  type FixedFeeCode,
} from '@/features/waybills/fees/fee-items'
import { calculationRows, feeAmountText } from '@/features/waybills/fees/fee-texts'
import { feeOf, type TmsFees } from '@/features/waybills/fees/fees'
import {
  costItemOf,
  directionOf,
  extraFeeKeys,
  feeNameOf,
  isInherited,
  sideOf,
} from '@/features/waybills/fees/kinds'
import { isEntered, methodComplaint, numberComplaint, type FeeLine } from '@/features/waybills/fees/lines'
import { readStoredFees } from '@/features/waybills/fees/stored-fees'
import { BizType } from '@/features/waybills/model/codes'
import { isSettlementLocked } from '@/features/waybills/model/edit-locks'
import {
  isOnlyDownstreamReconciled,
  isTmsWaybill,
  isWaybillReconciledOrSettled,
} from '@/features/waybills/model/kinds'
import { isCancellingOrCancelled } from '@/features/waybills/model/progress'
import { getBizType, getCustomerStmtNo, getWaybillStmtStatus } from '@/features/waybills/model/readers'
import { firstComplaint, type Rule } from '@/utils/rules'
import { asText } from '@/utils/text'

/**
 * waybillId and isShipper decide everything that follows: isShipper picks the service that is
 * read, the lines that appear, the admission rules that apply and the service that the change is
 * sent to.
 */
export interface Asked {
  waybillId: string
  /** As the opener knew it. */
  bizType?: number
  /** Others carry the waybill for the company. */
  isShipper: boolean
  orderId?: string
}

export interface FreightChange extends Asked {
  detail: TmsWaybillDetail
  fees: TmsFees
  /** How the driver's freight was settled when the page opened. */
  driverMethod?: string
}

/**
 * Builds the editable state from a freshly read detail. It runs again just before sending, by way
 * of loadChange, so it must depend on nothing but its two arguments. A bizType of 0 or none gives
 * way to the one read from the detail.
 */
export function changeOf(asked: Asked, detail: TmsWaybillDetail): FreightChange {
  const fees = readStoredFees(detail, asked.isShipper ? detail.feeDetl : undefined)
  // The driver is the carrier's to pay.
  if (asked.isShipper) delete fees.byKey.payableDriverFreight
  // A snapshot, kept apart from the fees because the user edits the method there. Read live, it
  // would lock the method as soon as one was picked, and toFeeItemBO could no longer tell an
  // edited method from the old one.
  const driverMethod = feeOf(fees, 'payableDriverFreight').method
  return { ...asked, bizType: asked.bizType || getBizType(detail), detail, fees, driverMethod }
}

export async function loadChange(asked: Asked) {
  const { waybillId, orderId } = asked
  const { model } = await (asked.isShipper
    ? queryShipperWaybillDetailSync({ waybillId, orderId })
    : fetchTmsWaybillDetail({ waybillId }))
  if (!model) throw new Error('获取运单详情失败')
  return changeOf(asked, model)
}

const isThroughPlatform = ({ detail, bizType }: FreightChange) =>
  isTmsWaybill(detail) && (bizType === BizType.MATCH || bizType === BizType.NETWORK_FREIGHT)

/**
 * Each rule pairs the condition for refusing with its text. The first concerns those who are not
 * shippers: their waybill must be a TMS one of type MATCH or NETWORK_FREIGHT, so an unknown
 * bizType is refused. The other two concern shippers alone.
 */
const ADMISSION: Rule<FreightChange>[] = [
  [change => !change.isShipper && !isThroughPlatform(change), '当前运单不支持修改运费'],
  [({ isShipper, detail }) => isShipper && isCancellingOrCancelled(detail), '运单已取消，不可修改运费'],
  [
    ({ isShipper, detail }) => isShipper && isWaybillReconciledOrSettled(detail),
    '上游已对账或已结算，不可修改运费',
  ],
]

export const refusalOf = (change: FreightChange) => firstComplaint(ADMISSION, change)

export const CARRIER_ADJUST_FEE_ITEMS: string[] = ['payableCarrierBonus', 'payableCarrierDeduction']

export function linesOf({ isShipper, detail, fees, driverMethod }: FreightChange): FeeLine[] {
  const carriers = ['payableCarrierFreight', ...(isShipper ? CARRIER_ADJUST_FEE_ITEMS : [])]
  const fixed = ['receivableFreight', ...(isShipper ? [] : ['payableDriverFreight']), ...carriers]
  // The two adjustments are taken out of the extras for everyone. A shipper already has them among
  // the fixed lines and would see them twice; others must not get them as lines at all.
  const extras = extraFeeKeys(fees, { isExisting: true }).filter(
    key => !CARRIER_ADJUST_FEE_ITEMS.includes(key),
  )
  const isInStatement = isSettlementLocked({
    isEdit: true,
    waybillStmtStatus: getWaybillStmtStatus(detail),
    customerStmtNo: getCustomerStmtNo(detail),
  })

  return [...fixed, ...extras].map(key => {
    const fee = feeOf(fees, key)
    const side = sideOf(fees, key)
    const isDrivers = key === 'payableDriverFreight'
    // A formula explains an amount only while that amount comes from it, so one set by hand or
    // inherited from elsewhere shows no calculation.
    const isByFormula = asText(fee.stored?.calcFormula) && !fee.isManual && !isInherited(fee)
    // Amount and method lock separately. The driver's amount is locked in every case, but its
    // method stays open if none was set when the page opened: without a driverMethod the user may
    // pick one, with one both are fixed. A statement locks the receivable side alone, and
    // downstream reconciliation locks a shipper's carrier lines.
    return {
      key,
      side,
      label: fixed.includes(key) ? FIXED_FEE_NAMES[key as FixedFeeCode] : feeNameOf(fees, key),
      isLocked:
        isDrivers ||
        isInherited(fee) ||
        (side === CostType.RECEIVABLE && isInStatement) ||
        (isShipper && carriers.includes(key) && isOnlyDownstreamReconciled(detail)),
      isMethodLocked: isDrivers && Boolean(driverMethod),
      calculation:
        isByFormula && !isDrivers && !CARRIER_ADJUST_FEE_ITEMS.includes(key)
          ? calculationRows({ ...costItemOf(fees, key), ...fee.stored }, feeAmountText(fee.amount))
          : undefined,
    }
  })
}

export function totalOf(fees: TmsFees, lines: FeeLine[], side: CostType, config: CostConfig) {
  // Built from the lines, not from the fees, so a fee without a line stays out of the total.
  const items = lines.map(({ key, side: feeType }) => ({
    costCode: key,
    feeType,
    amount: feeOf(fees, key).amount,
    costDirection: directionOf(fees, key),
  }))
  return feeTotal(items, side, config)
}

/**
 * "0", "12", "12.5" and "12.50" pass; "12.345", "012", ".5", "12." and "-3" don't. Empty text
 * fails too, which is why complaintOf asks isEntered first.
 */
const TO_THE_CENT = /^(0|[1-9]\d*)(\.\d{1,2})?$/

export function complaintOf(change: FreightChange) {
  const { fees, isShipper } = change
  const lines = linesOf(change)
  // Locked lines are passed over, since the user could not correct them.
  const tooFine = lines.find(
    ({ key, isLocked }) =>
      !isLocked && isEntered(fees, key) && !TO_THE_CENT.test(feeOf(fees, key).amount.trim()),
  )
  // One complaint at a time: numbers first, then the methods of the three freights, and last the
  // limit of two decimals, which binds shippers only.
  return (
    numberComplaint(fees, lines) ??
    methodComplaint(fees, lines, 'receivableFreight') ??
    methodComplaint(fees, lines, 'payableDriverFreight') ??
    methodComplaint(fees, lines, 'payableCarrierFreight') ??
    (isShipper && tooFine ? `${tooFine.label}最多两位小数` : undefined)
  )
}
