/*
 * Checks that a typed freight counts as the price its viewer sees, and that the other price
 * follows from the tax rate.
 */
import { createPinia, setActivePinia } from 'pinia'
import { beforeEach, expect, test } from 'vitest'
import { toFreightChange, unchanged } from '../price/freight-change'
import { toPricedGoods } from './priced-goods'

/**
 * The rate comes off the inclusive price: 1000 × 0.91 = 910. Likewise 950 typed by the shipper
 * gives 864.5 without tax, and 950 typed by the agent gives 950 / 0.91 ≈ 1043.96 with it.
 */
const GOODS = { taxRate: 9, priceDifferenceType: 20, inctaxUnitPrice: 1000, exctaxUnitPrice: 910 } as const

beforeEach(() => setActivePinia(createPinia()))

test.each([
  ['a shipper', {}, '1000', { modifyInctaxPrice: 950, modifyExctaxPrice: 864.5 }],
  [
    'an agent',
    { fullProcessFlag: 10, agentAuth: '20' },
    '910',
    { modifyInctaxPrice: 1043.96, modifyExctaxPrice: 950 },
  ],
])('%s changes the price that they see', (_, rights, seen, sent) => {
  const goods = toPricedGoods({ ...GOODS, ...rights })
  const typed = unchanged(goods)
  expect(typed.price).toBe(seen)
  expect(toFreightChange({ ...typed, price: '950' }, goods)).toMatchObject(sent)
})
