// Changing the price of a published goods source, with what goes with it.
import { readPad } from '@/components/form/figures/decimal-text'
import {
  emptyFixDeductRule,
  fetchFixDeductThreshold,
  FIX_DEDUCT_AMOUNT_TOO_HIGH,
  FIX_DEDUCT_RULES,
  isFixDeductWithinThreshold,
  type FixDeductRule,
} from '@/features/pricing/fix-deduct'
import { FREIGHT_RULES } from '@/features/pricing/freight/price-words'
import { validatePrice, type PriceLimit } from '@/features/pricing/reference/price-limit'
import { exclusivePrice, inclusivePrice, type PriceTerms } from '@/features/pricing/tax'
import { validateReservedPriceChangeTime } from '@/features/shipment/times/reserved-times'
import { formatDate, toTimestamp } from '@/utils/dates'
import { firstComplaint } from '@/utils/rules'

/** The goods source as it is. */
export interface PricedGoods {
  /** Read by `terms`; '' for none. */
  freightAmount: string
  terms: PriceTerms
  pricingTotalQuantity: number
  pricingUnitName: string
  goodsValidEtime: string
  isBargaining?: boolean
  /** It may stay without a price. */
  isPriceOptional?: boolean
  /** The whole transport is handed to an agent, who is shown one price only. */
  isFullProcessAgent?: boolean
  /** A lower bound on the price as it is typed. */
  lowestPrice?: number
  limit?: PriceLimit
  /** Only goods that can have one. */
  deduction?: FixDeductRule
}

export interface TypedChange {
  price: string
  quantity: string
  /** When the new price takes effect; '' for at once. */
  reservedTime: string
  deduction: FixDeductRule
}

export const MAX_QUANTITY = 9_999_999

export const unchanged = (goods: PricedGoods): TypedChange => ({
  price: goods.freightAmount,
  quantity: String(goods.pricingTotalQuantity || ''),
  reservedTime: '',
  deduction: { ...(goods.deduction ?? emptyFixDeductRule()) },
})

/** What stands on the pads, once the user is done with them. */
export const readFigures = <Typed extends TypedChange>(typed: Typed): Typed => ({
  ...typed,
  price: readPad(typed.price),
  quantity: readPad(typed.quantity),
  deduction: {
    ...typed.deduction,
    fixDetAmt: readPad(typed.deduction.fixDetAmt),
    fixDetRatio: readPad(typed.deduction.fixDetRatio),
  },
})

/** Shown below the price while it is typed. */
export function priceComplaint({ price }: TypedChange, { limit, terms, lowestPrice = 0 }: PricedGoods) {
  const beyondLimit = price && limit && validatePrice(exclusivePrice(price, terms), limit)
  return beyondLimit || (Number(price) < lowestPrice ? '您的出价过低，找车困难，请提高价格' : undefined)
}

export function amountComplaint({ price, quantity }: TypedChange, goods: PricedGoods) {
  const { pricingTotalQuantity: current, pricingUnitName: unit } = goods
  return (
    firstComplaint(FREIGHT_RULES, { price, required: !goods.isPriceOptional }) ??
    firstComplaint<number>(
      [
        [() => !quantity, '请输入总数量'],
        [total => total <= 0, '总数量必须大于0'],
        [total => total > MAX_QUANTITY, `总数量不能超过${MAX_QUANTITY}${unit}`],
        [total => total < current, `总数量值只能大于等于当前货源的总数量值（${current}${unit}）`],
      ],
      Number(quantity),
    )
  )
}

export async function deductionComplaint(
  { price, reservedTime, deduction }: TypedChange,
  goods: PricedGoods,
) {
  const old = exclusivePrice(goods.freightAmount, goods.terms)
  const typed = exclusivePrice(price, goods.terms)
  // Until the reserved time the old price holds.
  const exctaxUnitPrice = (reservedTime && old) || typed
  if (!goods.deduction || !deduction.fixDetType || (goods.isBargaining && !exctaxUnitPrice)) return undefined

  const malformed = firstComplaint(FIX_DEDUCT_RULES, deduction)
  if (malformed) return malformed
  const against = {
    exctaxUnitPrice,
    pricingUnitName: goods.pricingUnitName,
    threshold: await fetchFixDeductThreshold(),
  }
  return isFixDeductWithinThreshold(deduction, against) ? undefined : FIX_DEDUCT_AMOUNT_TOO_HIGH
}

export const reservedTimeComplaint = (typed: TypedChange, goods: PricedGoods) =>
  validateReservedPriceChangeTime({
    resvEffTimeRaw: typed.reservedTime,
    goodsValidEndTimestamp: toTimestamp(goods.goodsValidEtime),
  })

export const termsComplaint = async (typed: TypedChange, goods: PricedGoods) =>
  reservedTimeComplaint(typed, goods) || deductionComplaint(typed, goods)

export const toFreightChange = (typed: TypedChange, { terms, deduction }: PricedGoods) => ({
  modifyInctaxPrice: inclusivePrice(typed.price, terms),
  modifyExctaxPrice: exclusivePrice(typed.price, terms),
  modifyTotalQuantity: Number(typed.quantity),
  resvEffTime: formatDate(typed.reservedTime),
  ...(deduction && { goodsFixDetCommand: { ...typed.deduction } }),
})

export type FreightChange = ReturnType<typeof toFreightChange>
