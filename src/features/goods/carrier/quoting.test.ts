/*
 * Checks who may quote, which complaint a quote meets first, and which known quote a new one
 * fills. The user store is replaced by a company with the id '7'.
 */
import { createPinia, setActivePinia } from 'pinia'
import { expect, test, vi } from 'vitest'
import { fakePlatform } from '@/api/fake-platform'
import { firstComplaint } from '@/utils/rules'
import { mayQuote, QUOTE_RULES, sendQuote } from './quoting'

vi.mock('@/kit/network')
vi.mock('@/store/user', () => ({ useUserStore: () => ({ companyModel: { companyId: '7' } }) }))
const platform = fakePlatform()

// A lost quote (30) may be followed by another, while a pending (20) or won one (40) blocks it.
// The dates lie far from today so that the clock can't change the outcome.
test.each([
  [{ goodsStatus: '30', quoteStatus: 10 }, true],
  [{ goodsStatus: '30', quoteStatus: 30, quoteEtime: '2999-01-01 00:00:00' }, true],
  [{ goodsStatus: '30', quoteStatus: 10, quoteEtime: '2020-01-01 00:00:00' }, false],
  [{ goodsStatus: '30', quoteStatus: 20 }, false],
  [{ goodsStatus: '30', quoteStatus: 40 }, false],
  [{ goodsStatus: '70', quoteStatus: 10 }, false],
])('%j takes a quote: %s', (goods, may) => expect(mayQuote(goods)).toBe(may))

// An empty fixed amount skips the request to enter one and fails as not above 0. Exactly 1000000
// is still accepted.
test.each([
  [{ amount: '350', lacksConsent: true }, '请先阅读并同意协议'],
  [{ amount: '' }, '请输入报价金额'],
  [{ amount: '0.' }, '报价金额必须大于0'],
  [{ amount: '', isFixed: true }, '报价金额必须大于0'],
  [{ amount: '1000000' }, undefined],
])('the quote %j: %s', (quote, complaint) => {
  expect(firstComplaint(QUOTE_RULES, { isFixed: false, lacksConsent: false, ...quote })).toBe(complaint)
})

// Quote a belongs to another company and b has already lost, which leaves c.
test("a quote takes the company's own empty place", async () => {
  setActivePinia(createPinia())
  await sendQuote({ goodsId: 'G1', inctaxUnitPrice: 350, currQuoteRounds: 2 }, [
    { id: 'a', companyId: '8', quoteStatus: 10 },
    { id: 'b', companyId: '7', quoteStatus: 30 },
    { id: 'c', companyId: '7', quoteStatus: 10 },
  ])
  expect(platform.sent('/supplier-quote')?.data).toMatchObject({ quoteId: 'c', companyId: '7' })
})
