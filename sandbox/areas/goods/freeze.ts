/*
 * Tells how much more deposit a goods source needs at the price and quantity in the form, before
 * they are saved. What the stored shipment already covers is taken off.
 */
import { Big } from 'big.js'
import type { calcFreezeAmount } from '../../../src/api/payments/deposit'
import { ok } from '../../answer'
import { area } from '../../area'
import { ownSource } from '../../trade/book'
import { coverOf, FREEZE_RATIO, shareOf } from '../../trade/settling/deposit'

const freeze = area()

freeze.on<typeof calcFreezeAmount>('S /goods/goods-source/calc-freeze-amount', call => {
  const { goodsId, unitPrice, pricingTotalQuantity } = call.body
  const source = goodsId ? ownSource(call, goodsId) : undefined
  // One that was only saved has frozen nothing yet.
  const covered = source?.publishedAt ? coverOf(source.shipment) : 0
  // If the new share is 500 and 300 is covered, 200 is needed. With 700 covered the result is 0,
  // not a negative amount, so a lower price asks for nothing.
  const needFreezeAmount = Math.max(
    Big(shareOf(unitPrice, Number(pricingTotalQuantity)))
      .minus(covered)
      .toNumber(),
    0,
  )
  return ok({ freezeRatio: FREEZE_RATIO, needFreeze: needFreezeAmount > 0, needFreezeAmount })
})

export default freeze
