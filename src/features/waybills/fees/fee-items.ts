// Every amount on a waybill of the transport management is a fee item. Its fields come under many names.
import { Big } from 'big.js'
import type { WaybillFeeItem, WaybillFeeLists } from '@/api/waybills/tms/fees'
import { numberOf } from '@/utils/figures'
import { asText } from '@/utils/text'

export const CostType = { RECEIVABLE: '100', PAYABLE: '200' } as const
export type CostType = (typeof CostType)[keyof typeof CostType]
export const CostDirection = { INCOME: '10', EXPENSE: '20' } as const

/** The fees that have a place of their own. All others are the company's custom fees. */
export const FIXED_FEE_NAMES = {
  receivableFreight: '应收运费',
  customerReward: '客户奖励',
  customerDeduction: '客户扣款',
  payableDriverFreight: '应付司机运费',
  payableCarrierFreight: '应付承运商运费',
  payableCarrierBonus: '承运商奖励',
  payableCarrierDeduction: '承运商扣款',
}
export type FixedFeeCode = keyof typeof FIXED_FEE_NAMES

/** The three freights, each with its way of settling. */
export const SETTLEMENTS = {
  receivableFreight: { field: 'receivableSettMtd', label: '应收结算方式' },
  payableCarrierFreight: { field: 'payableCarrierSettMtd', label: '应付承运商结算方式' },
  payableDriverFreight: { field: 'payableDriverSettMtd', label: '应付司机结算方式' },
} as const
export type FreightKey = keyof typeof SETTLEMENTS
export const FREIGHT_KEYS = Object.keys(SETTLEMENTS) as FreightKey[]
export const isFreightKey = (key: string): key is FreightKey => Object.hasOwn(SETTLEMENTS, key)

/** Other codes of the three freights, in either case. */
const FEE_CODE_ALIASES: Partial<Record<string, FixedFeeCode>> = {
  A10: 'receivableFreight',
  FREIGHT: 'receivableFreight',
  RECEIVABLE_FREIGHT: 'receivableFreight',
  PAYABLE_CARRIER_FREIGHT: 'payableCarrierFreight',
  CARRIER_FREIGHT: 'payableCarrierFreight',
  PAYABLE_DRIVER_FREIGHT: 'payableDriverFreight',
  DRIVER_FREIGHT: 'payableDriverFreight',
}

export const feeRecordCode = (item: WaybillFeeItem) =>
  asText(item.feeItemCode ?? item.costCode ?? item.feeCode ?? item.chrgCode)

export function pickDisplayFeeItems(detail: WaybillFeeLists) {
  const { feeDetl, tmsWaybillFeeItemDTOList, tmsWaybillFeeItemBOList, waybillFeeItemDTOS } = detail
  const lists = [feeDetl, tmsWaybillFeeItemDTOList, tmsWaybillFeeItemBOList, waybillFeeItemDTOS]
  return (lists.find(list => list?.length) ?? []).filter(item => item && feeRecordCode(item))
}

/** One of the three freights by its standard code, any other fee by its own. */
export const feeKeyOf = (item: WaybillFeeItem): string =>
  FEE_CODE_ALIASES[feeRecordCode(item).toUpperCase()] ?? feeRecordCode(item)

/** The very code wins over an alias. */
export const findFeeItemForKey = (items: WaybillFeeItem[], key: FixedFeeCode) =>
  items.find(item => feeRecordCode(item) === key) ?? items.find(item => feeKeyOf(item) === key)

export const isFixedFeeCode = (code: string) => Object.hasOwn(FIXED_FEE_NAMES, code)

export const isOfSide = (item: WaybillFeeItem, side: CostType) =>
  asText(item.feeType ?? item.costType) === side

/** In yuan; undefined for what is no number. */
export function feeAmountOf(item?: WaybillFeeItem) {
  const { finalEffAmt, feeItemAmount, feeItemAmt, calcAmt, amount, feeAmount } = item ?? {}
  return numberOf(finalEffAmt ?? feeItemAmount ?? feeItemAmt ?? calcAmt ?? amount ?? feeAmount)
}

/** What the company has set up about its fees. */
export interface CostConfig {
  /** The codes that enter a total. */
  codes: ReadonlySet<string>
  directions: ReadonlyMap<string, string>
}

function countsInFeeTotal(item: WaybillFeeItem, side: CostType, { codes }: CostConfig) {
  const own = [item.feeItemCode, item.costCode].map(asText).filter(Boolean)
  if (own.some(isFixedFeeCode)) return own.some(code => codes.has(code))
  return own.length > 0 && codes.has(side === CostType.PAYABLE ? 'payableCustomFee' : 'receivableCustomFee')
}

function signedCents(item: WaybillFeeItem, side: CostType, { directions }: CostConfig) {
  const direction =
    directions.get(asText(item.costCode)) ?? directions.get(asText(item.feeItemCode)) ?? item.costDirection
  const against = side === CostType.PAYABLE ? CostDirection.INCOME : CostDirection.EXPENSE
  const cents = Big(feeAmountOf(item) ?? 0).times(asText(direction) === against ? -100 : 100)
  return Math.round(cents.toNumber())
}

/** Receivable: what comes in less what goes out; payable: the other way round. Each fee counts in whole cents. */
export const feeTotal = (items: WaybillFeeItem[], side: CostType, config: CostConfig) =>
  items
    .filter(item => isOfSide(item, side) && countsInFeeTotal(item, side, config))
    .reduce((sum, item) => sum + signedCents(item, side, config), 0) / 100
