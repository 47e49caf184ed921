import { firstComplaint, type Rule } from '@/utils/rules'

const UNIT_PRICE_MAX = 999_999_999.99
const TOO_FINE = '运费单价最多保留2位小数'
const TOO_LARGE: Rule<string> = [
  text => Number(text) > UNIT_PRICE_MAX,
  `运费单价不能超过${UNIT_PRICE_MAX.toFixed(2)}`,
]

/** Why a key is refused. */
export const checkUnitPriceInput = (text: string) =>
  firstComplaint([[text => /\.\d{3}/.test(text), TOO_FINE], TOO_LARGE], text)

const RULES: Rule<string>[] = [
  [text => !text, '请输入运费单价'],
  [text => !(Number(text) > 0), '运费单价必须大于0'],
  TOO_LARGE,
  [text => !/^\d+(\.\d{1,2})?$/.test(text), TOO_FINE],
]

export const validateUnitPrice = (text: string) => firstComplaint(RULES, text)
