/*
 * Converts a goods source into the values from which a freight change starts. One flag decides
 * both which unit price is shown and how a typed price is read, so the two can't disagree. Codes
 * and numbers leave as text, except the total quantity, which becomes a number and is 0 when
 * absent.
 */
import { pickFixDeductRule } from '@/features/pricing/fix-deduct'
import { DEFAULT_ROUNDING_MODE } from '@/features/pricing/tax'
import { asText } from '@/utils/text'
import {
  findsCarrier,
  findsDriver,
  isBargaining,
  isFullProcessAgent,
  isInvoiced,
  isPricedInclusive,
  type Goods,
} from '../kinds'
import { pricingUnitName } from '../labels'
import type { PricedGoods } from '../price/freight-change'

/** A goods source as the sheet for its freight takes it. */
export function toPricedGoods(goods: Goods): PricedGoods {
  // An agent only ever sees the price without the difference.
  const isInclusive = isPricedInclusive(goods) && !isFullProcessAgent(goods)
  // A price of 0 or none gives an empty field, not "0". A deduction rule is picked only for
  // invoiced goods that look for a driver.
  return {
    freightAmount: asText((isInclusive ? goods.inctaxUnitPrice : goods.exctaxUnitPrice) || ''),
    terms: {
      taxRate: asText(goods.taxRate),
      isInclusive,
      isForCarriers: findsCarrier(goods),
      roundingMode: asText(goods.roundingMode) || DEFAULT_ROUNDING_MODE,
    },
    pricingTotalQuantity: Number(goods.pricingTotalQuantity ?? 0),
    pricingUnitName: pricingUnitName(goods.pricingUnit),
    goodsValidEtime: asText(goods.goodsValidEtime),
    isBargaining: isBargaining(goods),
    isFullProcessAgent: isFullProcessAgent(goods),
    deduction: findsDriver(goods) && isInvoiced(goods) ? pickFixDeductRule(goods) : undefined,
  }
}
