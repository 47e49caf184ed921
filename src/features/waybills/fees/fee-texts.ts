/*
 * Puts a fee into words: its title, amount, way of settling and calculation. Codes pass through
 * asText before they are looked up, so they may come as numbers or as text. For a calculation,
 * calculationOf first decides whether there is anything to explain, then has calculationRows lay
 * it out.
 */
import type { WaybillFeeItem } from '@/api/waybills/tms/fees'
import type { Info } from '@/components/card/info'
import { decimalOf, formatFigure } from '@/utils/figures'
import { asText, isSameCode } from '@/utils/text'
import { feeAmountOf, feeRecordCode } from './fee-items'

const SETTLEMENT_METHOD_NAMES: Partial<Record<string, string>> = {
  10: '现结',
  20: '月结',
  30: '到付',
  40: '回单付',
  50: '分次付',
}
/**
 * An unknown code gives an empty text, not the code itself.
 */
export const settlementMethodName = (code: unknown) => SETTLEMENT_METHOD_NAMES[asText(code)] ?? ''

/** To the cent, without zeros at the end: "12.5元"; "-" for what is no number. */
export const feeAmountText = (amount: unknown) =>
  formatFigure(decimalOf(amount)?.round(2), { unit: '元', missing: '-' })

export const feeTitle = (item: WaybillFeeItem) =>
  asText(item.feeItemName) || asText(item.chrgName ?? item.asCostName ?? item.costName) || feeRecordCode(item)

const CALC_TYPE_NAMES: Partial<Record<string, string>> = { 1: '一口价', 2: '公式计算', 3: '阶梯计算' }

/** Order matters: "UNLOADING_WEIGHT" contains "LOADING_WEIGHT". */
const FORMULA_WORDS = {
  UNLOADING_WEIGHT: '卸货重量',
  LOADING_WEIGHT: '装车重量',
  TOTAL_VOLUME: '运单总体积',
  TOTAL_WEIGHT: '运单总重量',
}

/**
 * Any x left after the names are replaced becomes ×, in either case. The four names contain none,
 * but an x in any other word of the formula would turn too.
 */
const feeFormulaText = (formula: string) =>
  Object.entries(FORMULA_WORDS)
    .reduce((text, [name, word]) => text.replaceAll(name, word), formula)
    .replace(/x/gi, '×')

const UNTOLD = '—'

export function calculationRows(item: WaybillFeeItem, result: string): Info[] {
  const formula = asText(item.calcFormula)
  // A formula without a type counts as type 2, so it reads 公式计算. An unknown type is shown as its
  // bare code.
  const calcType = asText(item.calcType) || (formula && '2')
  const name = asText(item.chrgName) || UNTOLD
  return [
    { label: '报价名称', value: isSameCode(item.delFlag, 1) ? `${name}(已删除)` : name },
    { label: '计价方式', value: (CALC_TYPE_NAMES[calcType] ?? calcType) || UNTOLD },
    { label: '计算详情', value: feeFormulaText(formula) || UNTOLD },
    { label: '计算结果', value: result, isStrong: true },
  ]
}

/** How a fee came about; undefined for one that was typed, or has no formula. */
export function calculationOf(item: WaybillFeeItem) {
  if (!asText(item.calcFormula) || isSameCode(item.manualFlag, 1)) return undefined
  const chrgName = asText(item.chrgName) || asText(item.asCostName ?? item.costName) || feeRecordCode(item)
  // The name is filled in on a copy, since calculationRows looks at chrgName alone and would show
  // a dash for a fee named in another field.
  return calculationRows({ ...item, chrgName }, feeAmountText(feeAmountOf(item)))
}
