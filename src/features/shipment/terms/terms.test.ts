/*
 * Runs the term checks, the advice on an advance and the rest after unloading on default forms
 * with a price of 1200. The network, the parameters and the price type names are mocked: answer
 * sets what a path returns, and sent gives back the request made to it. In check, one settlement
 * patch supplies both the terms and the form around them. The last test follows a receipt address
 * into a deposit.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { fakePlatform } from '@/api/fake-platform'
import type { SettlementInfo } from '@/api/shipment/shipment-types'
import { newAddress } from '@/features/places/address/address'
import { applyPatch, type Patch } from '@/utils/records'
import { createDefaultPublishForm } from '../form/new-form'
import { adviseOnAdvance, restAfterUnloading } from './advance'
import { TERMS, type TermName } from './table'
import { termsOf, tidy, withReceiptAddress } from './terms'
import type { Place } from './words'

// Vitest hoists these calls above the imports, so the modules under test already load with the
// mocks.
vi.mock('@/kit/network')
vi.mock('@/features/platform/parameters')
vi.mock('@/features/pricing/price-types', () => ({ loadPriceTypeName: async () => '车' }))

const { answer, sent } = fakePlatform()
// The void matters: Vitest runs a function returned from beforeEach as cleanup, and the spy is
// itself a function.
beforeEach(() => void vi.spyOn(console, 'error').mockImplementation(() => {}))

function formWith(settlementInfo: Patch<SettlementInfo>) {
  const form = createDefaultPublishForm('20')
  // The spread comes last, so a case can replace the price, as those with an empty unitPrice do.
  applyPatch(form, { settlementInfo: { unitPrice: '1200', ...settlementInfo } })
  return form
}

function check(name: TermName, place: Place, settlement: Patch<SettlementInfo>) {
  const form = formWith(settlement)
  // Cases may hold half-typed numbers such as '2.' or '100.', which pass through tidy before they
  // are checked.
  return TERMS[name].check(tidy(termsOf(form)), form, place)
}

const loss = (deductibleType: '1' | '2', deductibleValue: string) => ({
  lossDeductible: { deductibleType, deductibleValue },
})
/**
 * At the price of 1200 the highest amount that passes is 24, the same 2% at which the ratio cases
 * turn from passing to failing.
 */
const amount = (fixDetAmt: string) =>
  ({ goodsFixDetCommand: { fixDetType: 1, fixDetAmt, fixDetReasonType: '50' } }) as const
const ratio = (fixDetRatio: string) =>
  ({ goodsFixDetCommand: { fixDetType: 2, fixDetRatio, fixDetReasonType: '50' } }) as const
const DEPOSIT = { receiptPaymentSwitch: '1', otherReceiptType: '31', receiptAmount: '100' } as const

// prettier-ignore
test.each<[TermName, Patch<SettlementInfo>, boolean]>([
  ['lossDeductible', loss('1', '12.5'), true],
  ['lossDeductible', loss('1', '1.25'), false],
  ['lossDeductible', loss('2', '3499'), true],
  ['lossDeductible', loss('2', '3500'), false],
  ['lossDeductible', loss('2', ''), false],
  ['fixDet', ratio('2.'), true],
  ['fixDet', ratio('2.01'), false],
  ['fixDet', { ...ratio('5'), unitPrice: '' }, true],
  ['fixDet', amount('24'), true],
  ['fixDet', { ...amount('24'), priceDifferenceType: 20, taxRate: '9' }, false],
  ['fixDet', amount('0'), false],
  ['receipt', { ...DEPOSIT, otherReceiptType: '11' }, false],
  ['receipt', { ...DEPOSIT, unitPrice: '' }, false],
])('%s with %j passes everywhere or nowhere: %s', async (name, settlement, passes) => {
  // The wording differs from place to place, so only the presence of a complaint is compared.
  // undefined, no complaint, becomes true.
  for (const place of ['sheet', 'page', 'form'] as const) expect(!(await check(name, place, settlement))).toBe(passes)
})

test('the highest amount that the page names is one that passes', async () => {
  // 2% of this price is 12.345. The complaint has to name 12.34, since rounding up to 12.35 would
  // name an amount that is itself refused.
  const price = { unitPrice: '617.25' }
  expect(await check('fixDet', 'page', { ...price, ...amount('13') })).toContain('上限12.34')
  expect(await check('fixDet', 'form', { ...price, ...amount('12.34') })).toBeUndefined()
})

// The flag may come as a boolean or as '1'. When it is set but no maximum comes with it, the
// complaint is that the check failed, not that a limit was passed.
test.each([
  [{ overLimit: false, prepayMax: 80 }, undefined],
  [{ overLimit: '1', prepayMax: 80, limitRate: 10 }, '回单金额不可超过单车预计运费的10%，当前最大值为80'],
  [{ overLimit: true, prepayMax: null }, '回单付金额校验失败，请稍后重试'],
])('a deposit against the limit %j', async (model, complaint) => {
  answer({ '/receiptPayCheck': { model } })
  expect(await check('receipt', 'sheet', { ...DEPOSIT, receiptAmount: '100.' })).toBe(complaint)
  // The trailing dot of '100.' must not reach the platform.
  expect(sent('/receiptPayCheck')?.data).toMatchObject({ receiptAmount: '100', quantityUnits: '30' })
})

// Only buyer 20, the driver, has the guarantee taken out of the advance. With a limit of 40 no
// advance can cover the charge of 50, so the freight must rise. With 360 the advance itself can
// rise, and must, because 50 is not more than 50.
test.each([
  ['10', 40, undefined],
  ['20', 40, '请调整运费金额，使运费大于保障服务金额'],
  ['20', 360, '预付不可小于货物保障服务金额，请修改预付金额'],
])(
  'an advance of 50 and a guarantee of 50, bought by %s, with a limit of %d',
  async (buyerType, prepayMax, advice) => {
    answer({ '/prepayCheck': { model: { prepayMax } } })
    const form = formWith({ advancePayment: '50' })
    form.insuranceEntity = { buyGuarantee: '1', buyerType, driverAnticipateServiceCharge: '50' }
    expect(await adviseOnAdvance(form)).toBe(advice)
  },
)

// 1200 less 300 and a deposit of 100 leaves 800. In the second case the deposit isn't switched on,
// so its 100 stays out and 12.50 remains, with both decimals. An advance above the price gives 0,
// never a negative rest.
test.each([
  [{ advancePayment: '300', ...DEPOSIT }, '800'],
  [{ advancePayment: '1187.5', receiptAmount: '100' }, '12.50'],
  [{ advancePayment: '2000' }, '0'],
])('after %j the rest is %s', (settlement, rest) => {
  expect(restAfterUnloading(formWith(settlement))).toBe(rest)
})

test("an address without a recipient keeps the typed one, but never another address's", () => {
  const { deposit } = termsOf(formWith(DEPOSIT))
  // Typed by hand, so the first address, which names no recipient, leaves it in place. The phone
  // comes from that address, and must go when the second one replaces it.
  deposit.place.receiptLocConerName = '周敏'
  const first = withReceiptAddress(deposit, newAddress({ detail: '观前街', phone: '13900000001' }))
  expect(first.place.receiptLocConerName).toBe('周敏')
  expect(withReceiptAddress(first, newAddress({ detail: '宝杨路' })).place.receiptLocConerPhone).toBe('')
})
