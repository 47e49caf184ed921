// The sheet "费用明细": how each instalment of one party comes about.
import { Big } from 'big.js'
import type { FeeEntry, FeeItem } from '@/api/receiving/waybill-info'
import type { FeeDetailNode } from '@/features/receiving/fees/fee-trees'
import { isFeeOf } from '@/features/receiving/prices/fp-price'
import { instalmentsOf, readTotal, type Instalment } from './fee-groups'
import { readAmount } from './missing'

// prettier-ignore
const WORDS = {
  load: { title: '装车确认', freight: '装车付运费', difference: '装车付差价', before: '' },
  unload: { title: '卸车确认', freight: '卸车付运费', difference: '卸车付差价', before: '卸车付运费（扣补前）' },
  arrive: { title: '到付', freight: '到付运费', difference: '差价金额', before: '运费（扣补前）' },
  receipt: { title: '押回单确认', freight: '回单付运费', difference: '回单付差价', before: '' },
}

/**
 * The list gives the order of the lines under the subtotal. `as const` keeps each field name a
 * literal, which lets `item[field]` type-check against FeeItem.
 */
const DEDUCTIONS = [
  ['亏吨扣款', 'kuiTonsDet'],
  ['固定扣款', 'fixDet'],
  ['其他扣款', 'othDet'],
  ['抹零金额', 'roundAmt'],
] as const

const node = (name: string, amount: Big | undefined, children: FeeDetailNode[] = []): FeeDetailNode => ({
  name,
  amount: amount?.toFixed(2) ?? '',
  children,
})

/** No line for an amount that doesn't apply. */
const line = (name: string, amount: Big | undefined, children?: FeeDetailNode[]) =>
  amount ? [node(name, amount, children)] : []

/**
 * Rebuilds each node through `node`, which also drops `amountExtra`, so the formula can't show the
 * figures that were just blanked. The names stay.
 */
const withoutFigures = ({ name, children }: FeeDetailNode): FeeDetailNode =>
  node(name, undefined, children.map(withoutFigures))

function guaranteeLine(item?: FeeItem) {
  const fee = readAmount(item?.premiumAmount)
  // A zero has to be caught here: `line` tests for presence, and a Big of 0 is truthy. Null and ''
  // count as zero too, because `readAmount` turns both into 0.
  return fee?.eq(0) ? [] : line('货物保障服务费', fee)
}

/** Deductions and subsidy all fall on what is paid at the end of the way. Deductions come with either sign. */
function breakDown(item: FeeItem, beforeLabel: string) {
  const before = readAmount(item.freight)
  const subsidy = readAmount(item.subsFrtfee)
  const deductions = DEDUCTIONS.map(([label, field]) => ({ label, amount: readAmount(item[field])?.abs() }))
  // A `deductAmount` that is present wins, even when null, which reads as 0. Only when it is left
  // out are the single deductions added up: -49.9, 0 and '0.1' give 50.00.
  const deducted =
    readAmount(item.deductAmount)?.abs() ??
    deductions.reduce((sum, { amount = 0 }) => sum.plus(amount), Big(0))
  const items = deductions.flatMap(({ label, amount }) => line(label, amount?.neg()))
  // Zero and absent terms vanish from the formula, so 1000 with 50 deducted and 20 in subsidy
  // reads "1000.00-50.00+20.00", and without the subsidy "1000.00-50.00".
  const term = (sign: string, amount?: Big) => (amount?.gt(0) ? sign + amount.toFixed(2) : '')
  return {
    formula: before && before.toFixed(2) + term('-', deducted) + term('+', subsidy),
    parts: [
      ...line(beforeLabel, before),
      ...(items.length ? line('扣款金额小计', deducted.neg(), items) : []),
      ...line('补贴运费', subsidy),
    ],
  }
}

function buildFeeSection({ key, item, isConfirmed }: Instalment, prefix: string) {
  const words = WORDS[key]
  const total = readAmount(item.custPaybTotalAmt)
  // An empty `before` in WORDS marks an instalment without a breakdown, so loading and receipt get
  // neither parts nor formula.
  const { formula, parts = [] } = words.before ? breakDown(item, words.before) : {}
  const section = node(words.title, total, [
    { ...node(words.freight, readAmount(item.freightAfterDeduct) ?? total, parts), amountExtra: formula },
    ...line(prefix + words.difference, readAmount(item.diffPrice)),
    ...(words.before && !prefix ? guaranteeLine(item) : []),
  ])
  // Stripping comes last, so an unconfirmed section keeps just those names for which an amount was
  // sent.
  return isConfirmed ? section : withoutFigures(section)
}

/** A sum comes first where there is more than the arrival's part, and all is confirmed. */
export function buildFeeDetail(entry: FeeEntry, isFullProcess: boolean) {
  const prefix = isFullProcess && isFeeOf('B1')(entry) ? '全流程' : ''
  const instalments = instalmentsOf(entry)
  const sections = instalments.map(instalment => buildFeeSection(instalment, prefix))
  const total = readTotal(entry.totalAmt)
  // A lone arrival needs no sum, as it would repeat its own section.
  const isSummed =
    instalments.every(one => one.isConfirmed) && instalments.some(({ key }) => key !== 'arrive')
  if (!total || !isSummed) return sections

  const lines = [
    ...line('司机运费总额', readTotal(entry.driverFreightTotalAmt)),
    ...line(`${prefix}差价总额`, readTotal(entry.diffPriceTotalAmt)),
    ...guaranteeLine(instalments.find(({ key }) => key !== 'load')?.item),
  ]
  return [node('总金额', total, lines), ...sections]
}
