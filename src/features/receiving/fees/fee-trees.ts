// How each step's total comes about.
import { Big } from 'big.js'
import type { DiffPricePermission } from '@/api/receiving/confirmation-types'
import { decimalOf } from '@/utils/figures'
import { amountText, signedAmountText } from '../amounts/figures'

export interface FeeDetailNode {
  name: string
  /** In yuan; '' while it isn't known. */
  amount: string
  /** A formula below the amount. */
  amountExtra?: string
  children: FeeDetailNode[]
}

/** The trees of one or more steps, and what they come to. */
export interface TotalFeeDetail {
  /** '' while one of them isn't known. */
  total: string
  extraText: string
  children: FeeDetailNode[]
}

type Step = 'load' | 'unload' | 'receipt'
type Amounts = Partial<
  Record<
    | `${Step}Pay${'Frtfee' | 'DiffPrice' | 'TotalAmt'}`
    | `${'kuiTons' | 'fix' | 'oth'}Det`
    | 'unloadPayFrtfeeAfterDeduct'
    | 'deductSubtotal'
    | 'roundAmt'
    | 'subsFrtfee'
    | 'premiumAmount',
    number
  >
>

/**
 * A `false` child is dropped, so callers can write `may.x && node(...)` for a branch that depends
 * on a permission.
 */
const node = (name: string, amount: unknown, children: (FeeDetailNode | false)[] = []): FeeDetailNode => ({
  name,
  amount: amountText(amount),
  children: children.filter(child => child !== false),
})

/** The platform leaves out deductions that there aren't. */
const deducted = (name: string, amount: unknown, children?: FeeDetailNode[]) => ({
  ...node(name, amount, children),
  amount: signedAmountText(decimalOf(amount || 0)?.neg()),
})

/**
 * Writes the freight before deductions, then its signed corrections. With a freight of 1000,
 * deductions of 50 and a subsidy of 20 the terms are -50 and 20, so the text reads as 1000 - 50 +
 * 20.
 */
function formulaOf({ unloadPayFrtfee, deductSubtotal = 0, subsFrtfee = 0 }: Amounts) {
  // Without the freight before deductions the formula has nothing to start from, so the node gets
  // none.
  if (!amountText(unloadPayFrtfee)) return undefined
  // Deductions arrive as positive figures and are negated here. The filter then removes zero
  // terms, -0 included, so a waybill without deductions or subsidy shows the bare freight.
  const terms = [-deductSubtotal, Number(subsFrtfee)]
    .filter(Boolean)
    .map(term => `${term > 0 ? '+' : '-'} ${amountText(Math.abs(term))}`)
  return [amountText(unloadPayFrtfee), ...terms].join(' ')
}

/**
 * The amounts at every level come from `view` and aren't summed from the children. A difference
 * that is left out for want of permission therefore stays inside the root's total. A full truck
 * has its own wording and depends on `collectDiff`, the unloading step on `unloadDiff`.
 */
export function buildUnloadFeeDetail(view: Amounts, may: DiffPricePermission, isFullTruck: boolean) {
  const [root, freight, before, diff] = isFullTruck
    ? ['费用合计金额', '运费金额', '运费（扣补前）', '差价金额']
    : ['卸车确认', '卸车付运费', '卸车付运费（扣补前）', '卸车付差价']
  return node(root, view.unloadPayTotalAmt, [
    {
      ...node(freight, view.unloadPayFrtfeeAfterDeduct, [
        node(before, view.unloadPayFrtfee),
        deducted('扣款金额小计', view.deductSubtotal, [
          deducted('亏吨扣款', view.kuiTonsDet),
          deducted('固定扣款', view.fixDet),
          deducted('其他扣款', view.othDet),
          deducted('抹零金额', view.roundAmt),
        ]),
        node('补贴运费', view.subsFrtfee || 0),
      ]),
      amountExtra: formulaOf(view),
    },
    (isFullTruck ? may.collectDiff : may.unloadDiff) && node(diff, view.unloadPayDiffPrice),
    Boolean(view.premiumAmount) && node('货物保障服务费', view.premiumAmount),
  ])
}

export const buildLoadFeeDetail = (view: Amounts, may: DiffPricePermission) =>
  node('装车确认', view.loadPayTotalAmt, [
    node('装车付运费', view.loadPayFrtfee),
    may.loadDiff && node('装车付差价', view.loadPayDiffPrice),
  ])

export const buildReceiptFeeDetail = (view: Amounts, may: DiffPricePermission) =>
  node('回单确认', view.receiptPayTotalAmt, [
    node('回单付运费', view.receiptPayFrtfee),
    may.receiptDiff && node('回单付差价', view.receiptPayDiffPrice),
  ])

/**
 * One child with an empty amount empties the total, while '0.00' is non-empty text and counts as
 * known. Big adds decimals exactly, so '0.10' and '0.20' make '0.30'; it throws on text that isn't
 * a plain number, so the amounts mustn't contain grouping commas. Without children the total is
 * '0.00'.
 */
export const totalOf = (children: FeeDetailNode[], extraText = '合计金额'): TotalFeeDetail => ({
  total: children.every(({ amount }) => amount)
    ? children.reduce((sum, { amount }) => sum.plus(amount), Big(0)).toFixed(2)
    : '',
  extraText,
  children,
})
