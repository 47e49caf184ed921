import { Big } from 'big.js'
import type { calcFreezeAmount } from '../../../src/api/payments/deposit'
import { ok } from '../../answer'
import { area } from '../../area'
import { ownSource } from '../../trade/book'
import { amountOf } from '../../trade/prices'

/** Per cent of the freight. */
const FREEZE_RATIO = 5

const freeze = area()

freeze.on<typeof calcFreezeAmount>('S /goods/goods-source/calc-freeze-amount', call => {
  const { goodsId, unitPrice, pricingTotalQuantity } = call.body
  const was = goodsId ? ownSource(call, goodsId).shipment : undefined
  const covered = was
    ? amountOf(was.settlementInfo.unitPrice || 0, was.goodsItemInfo.pricingTotalQuantity)
    : 0
  const more = Big(amountOf(unitPrice, Number(pricingTotalQuantity))).minus(covered)
  const needFreezeAmount = Math.max(more.times(FREEZE_RATIO).div(100).round(2).toNumber(), 0)
  return ok({ freezeRatio: FREEZE_RATIO, needFreeze: needFreezeAmount > 0, needFreezeAmount })
})

export default freeze
