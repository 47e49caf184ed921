import { Big } from 'big.js'

type Amount = number | string | null | undefined

/** The company's rule for odd change: "0" up, "1" down, any other half up. */
export const DEFAULT_ROUNDING_MODE = '4'
const ROUNDINGS: Partial<Record<string, Big.RoundingMode>> = { '0': Big.roundUp, '1': Big.roundDown }

/**
 * The other price of the pair, with two decimals. A carrier's tax comes on top of the lower price; the platform's
 * price difference is a share of the higher one.
 */
export function convertTaxPrice(
  amount: Amount,
  rate: Amount,
  fromInclusive: boolean,
  roundingMode = DEFAULT_ROUNDING_MODE,
  isTax = false,
) {
  const price = Big(amount || 0)
  const share = Big(rate || 0).div(100)
  const factor = isTax ? Big(1).plus(share) : Big(1).minus(share)
  // A difference of 100 % or more leaves no second price.
  if (factor.lte(0)) return price.toFixed(2)
  const converted = fromInclusive === isTax ? price.div(factor) : price.times(factor)
  return converted.toFixed(2, ROUNDINGS[roundingMode] ?? Big.roundHalfUp)
}

/** How a price is to be read. */
export interface PriceTerms {
  /** Per cent; '' for none. */
  taxRate: string
  /** The price includes the tax or the price difference. */
  isInclusive: boolean
  isForCarriers: boolean
  roundingMode: string
}

export const convertedPrice = (price: Amount, terms: PriceTerms) =>
  convertTaxPrice(price, terms.taxRate, terms.isInclusive, terms.roundingMode, terms.isForCarriers)

/** What the driver gets: limits are set on this. 0 without a price. */
export const exclusivePrice = (price: Amount, terms: PriceTerms) =>
  Number(terms.isInclusive ? convertedPrice(price, terms) : price || 0)

export const inclusivePrice = (price: Amount, terms: PriceTerms) =>
  Number(terms.isInclusive ? price || 0 : convertedPrice(price, terms))
