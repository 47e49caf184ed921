/*
 * Words the complaints about a unit price, for refused typing and for the check before saving.
 * Both share the upper limit and its text.
 */
import { toast } from '@/kit/toast'
import { firstComplaint, type Rule } from '@/utils/rules'
import { readDecimal } from '@/utils/typed-text'

export const UNIT_PRICE_LIMITS = { max: 999_999_999.99, decimals: 2 }
const TOO_FINE = '运费单价最多保留2位小数'
const TOO_LARGE: Rule<string> = [
  text => Number(text) > UNIT_PRICE_LIMITS.max,
  `运费单价不能超过${UNIT_PRICE_LIMITS.max.toFixed(2)}`,
]

/** Tells why the field doesn't take what was typed. */
export const explainLimit = (typed: string) =>
  toast.show(firstComplaint([TOO_LARGE], readDecimal(typed) ?? '') ?? TOO_FINE)

/**
 * The order counts: Number turns an empty text into 0, so it would otherwise get the complaint
 * about zero.
 */
const RULES: Rule<string>[] = [
  [text => !text, '请输入运费单价'],
  [text => !(Number(text) > 0), '运费单价必须大于0'],
  TOO_LARGE,
  [text => !/^\d+(\.\d{1,2})?$/.test(text), TOO_FINE],
]

export const validateUnitPrice = (text: string) => firstComplaint(RULES, text)
