// What a waybill takes in and what it pays out, as its detail lists them.
import type { SettlementMethods, WaybillFeeItem, WaybillFeeLists } from '@/api/waybills/tms/fees'
import type { Info } from '@/components/card/info'
import { asText } from '@/utils/text'
import { isConsigned } from '../model/consigned'
import type { WaybillRecord } from '../model/readers'
import {
  CostType,
  feeAmountOf,
  feeRecordCode,
  feeTotal,
  findFeeItemForKey,
  FIXED_FEE_NAMES,
  isFixedFeeCode,
  isOfSide,
  pickDisplayFeeItems,
  SETTLEMENTS,
  type FreightKey,
  type CostConfig,
  type FixedFeeCode,
} from './fee-items'
import { calculationOf, feeAmountText, feeTitle, settlementMethodName } from './fee-texts'

interface FeeDisplayRow {
  label: string
  amountText: string
  calculation?: Info[]
}

export interface FeeSummarySection {
  title: string
  rows: FeeDisplayRow[]
  totalLabel: string
  totalText: string
}

type Detail = WaybillFeeLists & { tmsWaybillSettlement?: SettlementMethods }

interface Layout {
  side: CostType
  /** Before the custom fees. */
  fixed: FixedFeeCode[]
  /** The freights whose way of settling closes the list. */
  settled: FreightKey[]
}

/**
 * A missing item still gives a row: the label stays, the amount is whatever `feeAmountText` makes
 * of no amount, and there is no calculation.
 */
const rowOf = (label: string, item?: WaybillFeeItem): FeeDisplayRow => ({
  label,
  amountText: feeAmountText(feeAmountOf(item)),
  calculation: item && calculationOf(item),
})

/** Without the company's configuration the total isn't known. */
function buildSection(
  detail: Detail,
  { side, fixed, settled }: Layout,
  config?: CostConfig,
): FeeSummarySection {
  // Every list below comes from this one array, since `placed.includes` compares by reference.
  const items = pickDisplayFeeItems(detail)
  const title = side === CostType.RECEIVABLE ? '应收' : '应付'
  // One entry for each key in `fixed`, in the same order and undefined where no item was found,
  // because the rows below pair the two by index.
  const placed = fixed.map(key => findFeeItemForKey(items, key))
  // An item whose code counts as fixed gets a row by way of `fixed` alone, so one that the layout
  // leaves out isn't listed. `placed` is checked as well, so that an item found for a key under
  // another code doesn't appear twice.
  const custom = items.filter(
    item => isOfSide(item, side) && !isFixedFeeCode(feeRecordCode(item)) && !placed.includes(item),
  )
  // The settlement's own field goes before the method kept on the freight's item. With neither,
  // the row stays and shows "-".
  const methods = settled.map(key => {
    const { field, label } = SETTLEMENTS[key]
    const method = asText(detail.tmsWaybillSettlement?.[field]) || findFeeItemForKey(items, key)?.settMtd
    return { label, amountText: settlementMethodName(method) || '-' }
  })
  // The total is reckoned from the picked items and the configuration, not from the rows, so
  // dropping a row doesn't change the sum.
  return {
    title,
    rows: [
      ...fixed.map((key, index) => rowOf(FIXED_FEE_NAMES[key], placed[index])),
      ...custom.map(item => rowOf(feeTitle(item), item)),
      ...methods,
    ],
    totalLabel: `${title}运费合计`,
    totalText: config ? feeAmountText(feeTotal(items, side, config)) : '--',
  }
}

export function buildWaybillReceivableSection(detail: Detail, config?: CostConfig) {
  const items = pickDisplayFeeItems(detail)
  // Reward and deduction get a row only when an item exists. The item is tested and not its
  // amount, so an item without an amount still shows. The freight row stands in any case.
  const adjustments = (['customerReward', 'customerDeduction'] as const).filter(key =>
    findFeeItemForKey(items, key),
  )
  return buildSection(
    detail,
    {
      side: CostType.RECEIVABLE,
      fixed: ['receivableFreight', ...adjustments],
      settled: ['receivableFreight'],
    },
    config,
  )
}

export function buildWaybillPayableSection(detail: Detail, config?: CostConfig) {
  const items = pickDisplayFeeItems(detail)
  // Here the amount decides: a freight of 0 is listed, one without an amount isn't.
  const freights = (['payableDriverFreight', 'payableCarrierFreight'] as const).filter(
    key => feeAmountOf(findFeeItemForKey(items, key)) !== undefined,
  )
  // The driver's way of settling is shown even without a driver's freight, and the Set keeps it
  // from appearing twice. With a carrier's freight alone, the rows are driver, then carrier; with
  // neither freight, the driver's row remains.
  const settled = [...new Set(['payableDriverFreight' as const, ...freights])]
  return buildSection(detail, { side: CostType.PAYABLE, fixed: freights, settled }, config)
}

/** Of a waybill that others carry for the company. */
export const buildShipperReceivableSection = (detail: Detail, config?: CostConfig) =>
  buildSection(
    detail,
    { side: CostType.RECEIVABLE, fixed: ['receivableFreight'], settled: ['receivableFreight'] },
    config,
  )

/** Of a waybill that others carry for the company: the driver is the carrier's to pay. */
export const buildShipperPayableSection = (detail: Detail, config?: CostConfig) =>
  buildSection(
    detail,
    {
      side: CostType.PAYABLE,
      fixed: ['payableCarrierFreight', 'payableCarrierBonus', 'payableCarrierDeduction'],
      settled: ['payableCarrierFreight'],
    },
    config && {
      ...config,
      codes: new Set([...config.codes].filter(code => code !== 'payableDriverFreight')),
    },
  )

/**
 * Both branches give the same shape, so a caller needn't know which kind of waybill it has. For a
 * consigned one the payable total leaves the driver's freight out, by way of a copy of the
 * configuration with fewer codes; the object passed in stays as it was.
 */
export const buildFeeSections = (waybill: Detail & WaybillRecord, config?: CostConfig) =>
  isConsigned(waybill)
    ? {
        receivable: buildShipperReceivableSection(waybill, config),
        payable: buildShipperPayableSection(waybill, config),
      }
    : {
        receivable: buildWaybillReceivableSection(waybill, config),
        payable: buildWaybillPayableSection(waybill, config),
      }
