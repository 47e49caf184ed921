// Which fees a waybill has room for, what they are called and on which side they stand.
import type { CostItem } from '@/api/waybills/tms/fees'
import { asText, isSameCode } from '@/utils/text'
import {
  CostDirection,
  CostType,
  feeKeyOf,
  FIXED_FEE_NAMES,
  FREIGHT_KEYS,
  isFreightKey,
  type FreightKey,
} from './fee-items'
import { feeOf, type Fee, type TmsFees } from './fees'

/** A company may keep a freight under a code of its own: its name gives it away. The surest words come first. */
const FREIGHT_WORDS: Record<FreightKey, string[]> = {
  receivableFreight: ['应收运费', '主运费'],
  payableDriverFreight: ['应付司机', '司机运费', '司机'],
  payableCarrierFreight: ['应付承运商', '承运商运费', '承运商'],
}

const CUSTOMER_ADJUST_COST_CODES = ['customerReward', 'customerDeduction']

export const costItemDisplayName = (item?: CostItem) =>
  asText(item?.feeItemName) || asText(item?.asCostName) || asText(item?.costName)

export function costItemOf({ costItems }: TmsFees, key: string) {
  const words = isFreightKey(key) ? FREIGHT_WORDS[key] : []
  return (
    costItems.find(item => feeKeyOf(item) === key) ??
    words.map(word => costItems.find(item => costItemDisplayName(item).includes(word))).find(Boolean)
  )
}

export function feeNameOf(fees: TmsFees, key: string) {
  const names = [costItemOf(fees, key), feeOf(fees, key).stored].map(costItemDisplayName)
  return names.find(Boolean) ?? FIXED_FEE_NAMES[key as keyof typeof FIXED_FEE_NAMES] ?? key
}

/** The waybill's own word comes first: the company's kinds of cost may not have loaded. */
export function sideOf(fees: TmsFees, key: string): CostType {
  if (isFreightKey(key)) return key === 'receivableFreight' ? CostType.RECEIVABLE : CostType.PAYABLE
  const { stored } = feeOf(fees, key)
  const side = stored?.feeType ?? stored?.costType ?? costItemOf(fees, key)?.costType
  return isSameCode(side, CostType.RECEIVABLE) ? CostType.RECEIVABLE : CostType.PAYABLE
}

/** By default, receivable fees and deductions from a carrier are income, all others expenses. */
export function directionOf(fees: TmsFees, key: string) {
  const told = asText(feeOf(fees, key).stored?.costDirection ?? costItemOf(fees, key)?.costDirection)
  const comesIn = sideOf(fees, key) === CostType.RECEIVABLE || key === 'payableCarrierDeduction'
  return told || (comesIn ? CostDirection.INCOME : CostDirection.EXPENSE)
}

export const isInherited = ({ stored }: Fee) => isSameCode(stored?.inheritFlag, 1)

/**
 * All but the three freights: the company's kinds of cost, then what the waybill has beyond them. One that exists
 * shows the customer's reward and deduction first, and only if it has them.
 */
export function extraFeeKeys(fees: TmsFees, { isExisting = false } = {}) {
  const freightItems = FREIGHT_KEYS.map(key => costItemOf(fees, key))
  const configured = fees.costItems.filter(item => !freightItems.includes(item)).map(feeKeyOf)
  const stored = Object.keys(fees.byKey).filter(key => feeOf(fees, key).stored)
  const keys = [...new Set([...configured, ...stored])].filter(key => !isFreightKey(key))
  if (!isExisting) return keys
  return [
    ...CUSTOMER_ADJUST_COST_CODES.filter(key => stored.includes(key)),
    ...keys.filter(key => !CUSTOMER_ADJUST_COST_CODES.includes(key)),
  ]
}
