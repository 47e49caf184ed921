// Which product takes an insured value, and at which level of coverage.
import { Big } from 'big.js'
import type { GuaranteeProduct } from '@/api/guarantee/guarantee'
import { asText, isSameCode } from '@/utils/text'
import { INSURER_A_PRODUCT_ID, isInsurerBProduct } from './codes'

/** In yuan; 0 where there is no limit to tell. */
export interface InsuredValueRange {
  minYuan: number
  maxYuan: number
}

const COVERAGE_LEVEL_CHOICES = [
  { label: '综合保障', value: '2' },
  { label: '基本保障', value: '1' },
]

/** All of them when there is no level. */
const bandsAt = ({ valueConfigList }: GuaranteeProduct, level = '') =>
  (valueConfigList ?? []).filter(band => !level || isSameCode(band.coverageLevel, level))

const positive = (amounts: unknown[]) => amounts.map(Number).filter(amount => amount > 0)

const span = (lowest: number[], highest: number[]): InsuredValueRange => ({
  minYuan: lowest.length ? Math.min(...lowest) : 0,
  maxYuan: Math.max(0, ...highest),
})

/** Insurer B takes a value whatever the level. */
function limitsOf(product: GuaranteeProduct, level: string) {
  const bands = bandsAt(product, isInsurerBProduct(product.productId) ? '' : level)
  return span(
    positive(bands.map(band => band.minInsuredAmount)),
    positive(bands.map(band => band.singleLimit)).map(limit => Big(limit).times(10_000).toNumber()),
  )
}

/** Around the limits of all products: a value within it may still fall between two of them. */
export function getInsuredValueRange(products: GuaranteeProduct[], level: string) {
  const limits = products.map(product => limitsOf(product, level)).filter(({ maxYuan }) => maxYuan)
  return span(
    limits.map(({ minYuan }) => minYuan),
    limits.map(({ maxYuan }) => maxYuan),
  )
}

export const formatInsuredLimitMessage = ({ minYuan, maxYuan }: InsuredValueRange) =>
  `投保限额为${minYuan ? `[${minYuan}` : '(0'}, ${maxYuan}]，小数点后最多2位`

/** The product whose terms show until the user enters a value. */
export const defaultProduct = (products: GuaranteeProduct[]) =>
  products.find(({ productId }) => productId === INSURER_A_PRODUCT_ID) ?? products.at(0)

/** Insurer B comes first, then insurer A, then the others. Undefined when none takes the value. */
export function routeGuaranteeProduct(products: GuaranteeProduct[], level: string, value: number) {
  const fitting = products.filter(product => {
    const { minYuan, maxYuan } = limitsOf(product, level)
    return value > 0 && value >= minYuan && value <= maxYuan
  })
  return fitting.find(({ productId }) => isInsurerBProduct(productId)) ?? defaultProduct(fitting)
}

/** Other levels than these two are never offered. */
export const coverageLevelOptions = (product: GuaranteeProduct) =>
  COVERAGE_LEVEL_CHOICES.filter(({ value }) => bandsAt(product, value).length)

/** The level that a value is priced at: with insurer A the chosen one only if one of its bands holds the value. */
export function resolveCoverageLevelForProduct(product: GuaranteeProduct, chosen: string, value: number) {
  const levels = bandsAt(product).map(band => asText(band.coverageLevel))
  if (isInsurerBProduct(product.productId)) return levels.at(0) ?? chosen
  if (product.productId !== INSURER_A_PRODUCT_ID) return chosen

  const holdsValue = (level: string) =>
    bandsAt(product, level).some(
      ({ valueMin, valueMax }) =>
        value >= (Number(valueMin) || 0) && (!asText(valueMax) || value <= Number(valueMax)),
    )
  return [chosen, '2', '1', ...levels].filter(Boolean).find(holdsValue) ?? levels.at(0) ?? ''
}
