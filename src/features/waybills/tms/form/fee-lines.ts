// The fees as the form's first step shows them.
import type { WaybillFeeItem } from '@/api/waybills/tms/fees'
import { numberOf } from '@/utils/figures'
import { asText, isSameCode } from '@/utils/text'
import { CostType, isFreightKey } from '../../fees/fee-items'
import { calculationRows } from '../../fees/fee-texts'
import { feeOf, type TmsFees } from '../../fees/fees'
import {
  costItemDisplayName,
  costItemOf,
  extraFeeKeys,
  feeNameOf,
  isInherited,
  sideOf,
} from '../../fees/kinds'
import type { FeeLine } from '../../fees/lines'
import { editedIdOf, type TmsWaybillForm } from './form'
import { isDriverFreightRequired, locksOf } from './locks'

/**
 * An edit shows these labels; a new waybill does so only where the cost item has no display name.
 */
const STATIC_FREIGHT_LABELS = {
  receivableFreight: '应收运费',
  payableDriverFreight: '应付司机',
  payableCarrierFreight: '应付承运商',
}
const BY_FORMULA = 2
const WORKED_OUT = 1

const TO_THE_CENT = { minimumFractionDigits: 2, maximumFractionDigits: 2 }
/**
 * "1234.5" reads "1,234.50元"; a text that is no number is shown as it stands.
 */
const feeCalcResultText = (amount: string) =>
  `${numberOf(amount)?.toLocaleString('en', TO_THE_CENT) ?? amount}元`

function formulaErrorOf(tried?: WaybillFeeItem) {
  // An explicit `calcType` decides; without one, a `calcFormula` that isn't blank is enough. A
  // missing `calcStatus` counts as a failure, so `{ calcFormula: 'x' }` alone yields the general
  // message.
  const isByFormula = isSameCode(tried?.calcType ?? (asText(tried?.calcFormula) && BY_FORMULA), BY_FORMULA)
  if (!isByFormula || isSameCode(tried?.calcStatus, WORKED_OUT)) return undefined
  return asText(tried?.errorInfo) || '公式计算报错'
}

/** The trial's word goes before the waybill's, and that before the company's. */
function explain(fees: TmsFees, key: string) {
  const fee = feeOf(fees, key)
  const { amount, isManual, stored, tried } = fee
  // Typed, inherited and empty amounts get no explanation. Without a trial result, the stored fee
  // must carry `manualFlag` 0 to get one.
  if (isManual || isInherited(fee) || !amount || !(tried || isSameCode(stored?.manualFlag, 0)))
    return undefined
  // Later spreads win, so this order carries out the precedence above. The name falls back on the
  // stored `feeItemName`.
  const told = { ...costItemOf(fees, key), ...stored, ...tried }
  return calculationRows(
    { ...told, chrgName: told.chrgName || stored?.feeItemName },
    feeCalcResultText(amount),
  )
}

/**
 * Locks and extra fees are worked out once for the whole form, then `lineOf` builds each line from
 * them. Nothing is written to the form, so call it again after a change.
 */
export function formLinesOf(form: TmsWaybillForm): FeeLine[] {
  const { fees } = form
  const locks = locksOf(form)
  const isEdit = Boolean(editedIdOf(form))
  const extras = extraFeeKeys(fees, { isExisting: isEdit })
  const extrasOf = (side: CostType) => extras.filter(key => sideOf(fees, key) === side)

  function lineOf(key: string): FeeLine {
    const fee = feeOf(fees, key)
    const side = sideOf(fees, key)
    const costItem = costItemOf(fees, key)
    const formulaError = formulaErrorOf(fee.tried)
    const isReceivable = side === CostType.RECEIVABLE
    const isDrivers = key === 'payableDriverFreight'
    const isSideLocked = locks.settlementInfo || (isReceivable && locks.receivable)
    // Amounts have more locks than methods: an inherited receivable fee, or a driver's freight
    // held by the invoice, fixes the amount while the method can still be chosen.
    const isLocked = isSideLocked || (isReceivable && isInherited(fee)) || (isDrivers && locks.driverFreight)
    // A locked line or a failed formula shows no calculation. `isRuleDeleted` needs an edit, a
    // trial result for this fee and a known cost item, so a cost item that can't be found doesn't
    // count as deleted.
    return {
      key,
      side,
      label: isFreightKey(key)
        ? (!isEdit && costItemDisplayName(costItem)) || STATIC_FREIGHT_LABELS[key]
        : feeNameOf(fees, key),
      isLocked,
      isMethodLocked: isSideLocked,
      isRequired: isDrivers && isDriverFreightRequired(form),
      calculation: isLocked || formulaError ? undefined : explain(fees, key),
      isRuleDeleted: Boolean(isEdit && fee.tried && costItem && !isSameCode(costItem.waybillSwitch, 1)),
      formulaError,
    }
  }

  // The three freights are listed even when empty; extras follow the freights of their own side.
  return [
    'receivableFreight',
    ...extrasOf(CostType.RECEIVABLE),
    'payableDriverFreight',
    'payableCarrierFreight',
    ...extrasOf(CostType.PAYABLE),
  ].map(lineOf)
}
