/*
 * Checks how an edit of a goods source is judged and what is sent for it. Most cases lay a few
 * fields over SOURCE, let toModifiable and unmodified build the goods and an untouched change,
 * then alter that change and pass both on. Keeping the goods beside the change matters, since the
 * rules compare the two: a scope, a publishing time or a deduction counts by how it differs from
 * the stored one.
 */
import { expect, test, vi } from 'vitest'
import type { GoodsSource } from '@/api/goods/goods-detail-types'
import { sharedForm } from '@/hooks/command/shared-form'
import type { Step } from '@/hooks/command/step'
import { toModifiable } from './modifiable'
import {
  changeRange,
  figuresComplaint,
  MODIFICATION_PARTS,
  stepQuantity,
  timesOrDeductionComplaint,
  toOperation,
  unmodified,
  type Modification,
} from './modification'

// Only unit '10' gets the name 吨, which the step cases below need for steps of 0.001; other units
// are named 车 and go in whole numbers.
vi.mock('@/features/pricing/price-types', () => ({
  findPriceType: (unit: string) => ({ pricingTypeName: unit === '10' ? '吨' : '车' }),
}))

/**
 * Enquiry type 20 is a fixed price and 10 a bargain, as the first test shows. The quantity of 30
 * equals the published one, so it raises no complaint of its own.
 */
const SOURCE = {
  publishMainBodyType: 10,
  enquiryType: 20,
  exctaxUnitPrice: 100,
  pricingUnit: '30',
  pricingTotalQuantity: 30,
  vehicleTypeLength: '长13 高栏 ',
}
const goodsWith = (more: GoodsSource = {}) =>
  toModifiable('1', { goodsSource: { ...SOURCE, ...more } }, { permissions: [] })

/**
 * The edit alters the change in place and its return value is ignored, so a bare assignment will
 * do as an arrow function.
 */
function sent(more: GoodsSource, edit: (change: Modification) => unknown = () => {}) {
  const goods = goodsWith(more)
  const change = unmodified(goods)
  edit(change)
  return toOperation(change, goods)
}

test.each(['', '0', '0.00'])('a fixed price of %j is refused, a bargain may have it', price => {
  const complaints = [20, 10]
    .map(enquiryType => goodsWith({ enquiryType }))
    .map(goods => figuresComplaint({ ...unmodified(goods), price }, goods))
  expect(complaints).toEqual(['请输入运费金额', undefined])
})

// Row by row: 1.2345 less 0.001 is 1.2335, lifted back to the published 1.2345; one step up gives
// 1.2355; 1.002 may fall to 1.001, still above 1; an empty text counts from the published 5; and
// 9999999 stays at MAX_QUANTITY.
test.each([
  ['10', 1.2345, '1.2345', -1, '1.2345'],
  ['10', 1.2345, '1.2345', 1, '1.2355'],
  ['10', 1, '1.002', -1, '1.001'],
  ['30', 5, '', 1, '6'],
  ['30', 5, '9999999', 1, '9999999'],
] as const)(
  'unit %s, %d published: %j and a step of %d make %s',
  (pricingUnit, pricingTotalQuantity, text, direction, next) => {
    expect(stepQuantity(text, direction, goodsWith({ pricingUnit, pricingTotalQuantity }))).toBe(next)
  },
)

// Stored type 1 against a typed 0 gives the empty rule, which removes the deduction. With no type
// on either side deductionToSend returns undefined, so nothing is removed by accident.
test('"no deduction" is sent only where there was one', () => {
  const remove = (change: Modification) => (change.deduction.fixDetType = 0)
  expect(sent({ invoiceType: 20, fixDetType: 1, fixDetAmt: 2 }, remove).goodsFixDetCommand).toMatchObject({
    fixDetType: 0,
    fixDetAmt: '',
  })
  expect(sent({ invoiceType: 20 }).goodsFixDetCommand).toBeUndefined()
})

test('the scope is sent when it has changed, and always for designated drivers', () => {
  const scopeOf = (...args: Parameters<typeof sent>) => sent(...args).goodsModifyPriceInfo?.enquiryRangeInfo
  expect(scopeOf({ enquiryRange: 30 })).toBeUndefined()
  // Nothing was edited here, yet the scope goes out, and the stored flag 10 is overruled by '20',
  // which keeps the goods out of the hall.
  expect(scopeOf({ enquiryRange: 20, plfDriverReceiveFlag: 10 })).toEqual({
    enquiryRange: '20',
    plfDriverReceiveFlag: '20',
  })
  // The range is unchanged at '10', but a different flag alone is enough. The scope is passed on
  // as it is, so this flag stays a number, unlike the text in the case above.
  expect(scopeOf({}, change => (change.scope.plfDriverReceiveFlag = 20))).toEqual({
    enquiryRange: '10',
    plfDriverReceiveFlag: 20,
  })
})

// Opening range 30 to all shows the goods in the hall (10), while invoiced goods from range 20
// stay hidden (20).
test.each([
  [30, 20, '10', 10],
  [20, 20, '10', 20],
  [10, 10, '20', 20],
] as const)('from range %s and back, the scope is the stored one', (enquiryRange, flag, other, otherFlag) => {
  const goods = goodsWith({ invoiceType: 20, enquiryRange, plfDriverReceiveFlag: flag })
  const changed = changeRange(goods.scope, other, goods)
  expect(changed).toEqual({ enquiryRange: other, plfDriverReceiveFlag: otherFlag })
  // The way back yields the stored scope and not the range asked for: the first row asks for '20'
  // and gets 30 again.
  expect(changeRange(changed, other === '10' ? '20' : '10', goods)).toEqual(goods.scope)
})

// The stored time is long past, but an untouched time is not validated. Moving it by half an hour
// makes it the user's own, and it is refused.
test('a publishing time that would be refused now holds up no other change', async () => {
  const passed = { goodsStatus: '100', resvPublishTime: '2025-03-05 12:00:00' }
  const goods = goodsWith(passed)
  const change = unmodified(goods)
  expect(await timesOrDeductionComplaint(change, goods)).toBeUndefined()
  change.publishTime = '2025-03-05 12:30:00'
  expect(await timesOrDeductionComplaint(change, goods)).toBe('预约发布时间须晚于当前时间')
})

// Goods without a range read as '10', open to all. Taking that over from the reload would silently
// widen a scope of '20'.
test('goods for designated drivers aren’t opened to all when the range fails to load', async () => {
  const change = unmodified(goodsWith({ enquiryRange: 20 }))
  const takeNews = sharedForm(change, () => MODIFICATION_PARTS)
  await takeNews({ confirm: vi.fn() } as unknown as Step, async () => unmodified(goodsWith()))
  expect(change.scope.enquiryRange).toBe('20')
})

// Template '50' makes toOperation return before scope and deduction are added. The strict
// comparison also fails on keys that are present but undefined. The tax is a share of the
// inclusive price: 100 / 0.91 = 109.89.
test('simple goods send their figures and nothing else', () => {
  expect(sent({ tmplType: '50', invoiceType: 20, taxRate: 9, fixDetType: 1 })).toStrictEqual({
    goodsId: '1',
    optType: '80',
    goodsModifyPriceInfo: { modifyTotalQuantity: 30, modifyInctaxPrice: 109.89, modifyExctaxPrice: 100 },
  })
})
