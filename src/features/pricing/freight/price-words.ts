import type { Rule } from '@/utils/rules'

export const FREIGHT_LIMITS = { max: 1_000_000, decimals: 2 }

/** "含差价", "不含税" … */
export const priceKind = (isInclusive: boolean, isForCarriers: boolean) =>
  (isInclusive ? '含' : '不含') + (isForCarriers ? '税' : '差价')

export const freightFormula = (priceName: string) => `预计运费=${priceName}*接单数量`

/** Complaints about what the pad lets the user type. A single "0" is accepted as a price. */
export const FREIGHT_RULES: Rule<{ price: string; required: boolean }>[] = [
  [({ price, required }) => required && !Number(price) && price !== '0', '请输入运费金额'],
  [({ price }) => Number(price) > FREIGHT_LIMITS.max, '运费金额不能超过100万元'],
]

/** The same as a name of its own: "含税价", "含差价". */
export const priceName = (isInclusive: boolean, isForCarriers: boolean) =>
  priceKind(isInclusive, isForCarriers) + (isForCarriers ? '价' : '')
