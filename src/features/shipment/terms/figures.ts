// The one number that is typed for a term: on a sheet's pad, or in a card's field.
import type { DecimalLimits } from '@/components/form/figures/decimal-text'
import { FixDeductType, LossDeductType, ReceiptType } from '@/configs/trade-codes'
import { FIX_DEDUCT_MAX_AMOUNT } from '@/features/pricing/fix-deduct'
import { LOSS_WEIGHT_RANGE } from './checks'
import type { TermName } from './table'
import { type Terms } from './terms'

export interface Figure {
  words: { label: string; placeholder: string; unit: string }
  /** Of what can be typed. The rules are narrower, and say why. */
  limits: DecimalLimits
  text: string
}

const figure = <Key extends string>(
  holder: Record<NoInfer<Key>, string>,
  key: Key,
  [label, placeholder, unit]: [string, string, string],
  limits: DecimalLimits,
): Figure => ({
  words: { label, placeholder, unit },
  limits,
  get text() {
    return holder[key]
  },
  set text(typed) {
    holder[key] = typed
  },
})

/** Undefined while the term is off. Its `text` writes into the terms. */
// prettier-ignore
export function figureOf(name: TermName, { lossDeductible: loss, goodsFixDetCommand: fixed, deposit }: Terms) {
  if (name === 'lossDeductible' && loss.deductibleType === LossDeductType.RATIO)
    return figure(loss, 'deductibleValue', ['亏吨免赔系数', '请输入比例', '‰(千分号)'], { max: 99.9, decimals: 1 })
  if (name === 'lossDeductible' && loss.deductibleType === LossDeductType.WEIGHT)
    return figure(loss, 'deductibleValue', ['亏吨免赔重量', LOSS_WEIGHT_RANGE, '千克/车'], { max: 999_999, decimals: 0 })
  if (name === 'fixDet' && fixed.fixDetType === FixDeductType.AMOUNT)
    return figure(fixed, 'fixDetAmt', ['固定扣款金额', '请输入金额', '元'], { max: FIX_DEDUCT_MAX_AMOUNT, decimals: 2 })
  if (name === 'fixDet' && fixed.fixDetType === FixDeductType.RATIO)
    return figure(fixed, 'fixDetRatio', ['固定扣款比例', '请输入比例', '%'], { max: 999.99, decimals: 2 })
  if (name === 'receipt' && deposit.type !== ReceiptType.NONE)
    return figure(deposit, 'amount', ['回单金额', '请输入金额', '元'], { max: 999_999_999.99, decimals: 2 })
  return undefined
}

/** On a sheet it is typed on the same pad. */
export const recipientPhoneOf = ({ deposit }: Terms) =>
  figure(deposit.place, 'receiptLocConerPhone', ['收件人手机号', '请输入', ''], {
    max: 99_999_999_999,
    decimals: 0,
  })
