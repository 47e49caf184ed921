/*
 * Checks the prices that are sent, the complaints about price and quantity, and the ceiling on a
 * fixed deduction. Each case changes a field or two of one valid input, `typed`, measured against
 * `goods`, so a complaint can only come from what was changed.
 */
import dayjs from 'dayjs'
import { expect, test, vi } from 'vitest'
import { emptyFixDeductRule, FIX_DEDUCT_AMOUNT_TOO_HIGH } from '@/features/pricing/fix-deduct'
import {
  amountComplaint,
  termsComplaint,
  toFreightChange,
  type PricedGoods,
  type TypedChange,
} from './freight-change'

vi.mock('@/features/platform/parameters')

const goods: PricedGoods = {
  freightAmount: '100',
  terms: { taxRate: '9', isInclusive: true, isForCarriers: false, roundingMode: '4' },
  pricingTotalQuantity: 30,
  pricingUnitName: '吨',
  goodsValidEtime: '',
  deduction: emptyFixDeductRule(),
}
const typed: TypedChange = {
  price: '1090',
  quantity: '30',
  reservedTime: '',
  deduction: emptyFixDeductRule(),
}

// At 9 % of the inclusive price, 1090 leaves 1090 × 0.91 = 991.90 without tax.
test('both prices are sent', () => {
  expect(toFreightChange(typed, goods)).toMatchObject({ modifyInctaxPrice: 1090, modifyExctaxPrice: 991.9 })
})

// A price of '0' passes here, unlike the unfinished '0.'; callers that take 0 for no price must
// empty it first.
test.each([
  [{ price: '0.' }, '请输入运费金额'],
  [{ price: '0' }, undefined],
  [{ quantity: '' }, '请输入总数量'],
  [{ quantity: '29.5' }, '总数量值只能大于等于当前货源的总数量值（30吨）'],
])('%j: %s', (change, complaint) => {
  expect(amountComplaint({ ...typed, ...change }, goods)).toBe(complaint)
})

/**
 * The digits are no format tokens, so this is ten o'clock tomorrow. With such a time the old price
 * still holds, which is why 64 is too high in the third row though far below 694.33.
 */
const tomorrow = dayjs().add(1, 'day').format('YYMMDD 100000')

// 2 % of 35 tonnes: 694.33 at the new price, 63.70 at the old.
test.each([
  ['694.33', '', '吨', undefined],
  ['694.34', '', '吨', FIX_DEDUCT_AMOUNT_TOO_HIGH],
  ['64', tomorrow, '吨', FIX_DEDUCT_AMOUNT_TOO_HIGH],
  ['64', '', '公斤', undefined],
  ['', '', '吨', '请输入固定金额'],
])(
  'a deduction of %j from %j on, priced by %s: %s',
  async (fixDetAmt, reservedTime, pricingUnitName, complaint) => {
    const deduction = { ...typed.deduction, fixDetType: 1 as const, fixDetAmt, fixDetReasonType: '10' }
    expect(await termsComplaint({ ...typed, reservedTime, deduction }, { ...goods, pricingUnitName })).toBe(
      complaint,
    )
  },
)
