// @vitest-environment node
import { afterAll, beforeAll, beforeEach, expect, test } from 'vitest'
import type { QuotedGoods, SupplierQuote } from '../../src/api/goods/goods-quotes'
import type { GoodsRow, GoodsSourceDetail } from '../../src/api/goods/goods-sources'
import type { CarrierOrder } from '../../src/api/orders/carrier-orders'
import type { InnerMessage } from '../../src/api/platform/messages'
import { createClient, type Client } from '../client'
import { demoAccounts } from '../people/accounts'
import { startSandbox } from '../server/start'
import { SOURCES, WAYBILLS } from './seed/ids'

/**
 * One server serves all the tests; only its data and the client are renewed between them.
 */
let sandbox: Awaited<ReturnType<typeof startSandbox>>
let app: Client
beforeAll(async () => {
  sandbox = await startSandbox({ quiet: true })
})
beforeEach(async () => {
  // Tests cancel, delete and sell the seeded goods, so each must begin from fresh data. The new
  // client keeps a login as someone else from reaching the next test.
  sandbox.reset()
  app = createClient(sandbox.url)
  await app.logIn('owner', 'owner123')
})
afterAll(() => sandbox.close())

const goods = <Model>(name: string, body: Record<string, unknown>) =>
  app.call<Model>(`S /goods/goods-source/${name}`, body)
/**
 * A page of 100 holds all 38 seeded sources, so tests can compare whole lists. The total counts
 * beyond the page, as the test with 5000 sources needs.
 */
const list = (filterModel = {}) => goods<GoodsRow[]>('page-query-goods', { filterModel, pageLength: 100 })
/**
 * Gives undefined when the answer has no model, which is how the tests recognise a source that is
 * deleted or hidden from the account.
 */
const detail = async (goodsId: string) =>
  (await goods<GoodsSourceDetail | null>('query-goods-detail', { goodsId })).model?.goodsSource
/**
 * Returns just the message, so a refusal is compared as text and doesn't throw.
 */
const operate = async (goodsId: string, optType: string, more = {}) =>
  (await goods('opt-goods-source', { goodsId, optType, ...more })).message
/**
 * Plays what happens outside the app, such as drivers quoting or waybills moving on. A refusal
 * comes back as text too, so a test that ignores the answer notices it only by what it checks
 * later.
 */
const control = async (command: string) => (await fetch(`${sandbox.outsideUrl}/control/${command}`)).text()

async function driverQuotes(goodsId: string) {
  const { model } = await goods<QuotedGoods>('page-query-goods-quote-for-cargoOwnerApp', {
    filterModel: { goodsId },
  })
  return model.mtGoodsSourceQuoteList!
}

async function carrierQuotes(goodsId: string, currQuoteRounds?: number) {
  const { model } = await app.call<{ orchGoodsSourceQuoteSupplierList: SupplierQuote[] }>(
    'S /goods-source-quote/page-query-goods-with-quote-supplier',
    { filterModel: { goodsId, currQuoteRounds } },
  )
  return model.orchGoodsSourceQuoteSupplierList
}

/**
 * Turns each entry into a pair of status and count, relying on the order of its fields. Comparing
 * the whole list also proves that no waybill stands in another status.
 */
async function waybillCounts(goodsId: string) {
  const { model } = await app.call<{ statusCountList: object[] }[]>(
    '/gateway/rdk-wbquery/waybill-query/status-statistics',
    { goodsIds: [goodsId] },
  )
  return model[0].statusCountList.map(Object.values)
}

test('the demo company has a goods source in every state, and as many as it is told to have', async () => {
  const { model, total } = await list()
  expect(total).toBe(38)
  expect(new Set(model.map(row => row.goodsStatus))).toEqual(
    new Set('10 20 30 40 50 60 70 80 100'.split(' ')),
  )
  await control('goods-sources?count=5000')
  expect((await list()).total).toBe(5000)
})

/**
 * The Swedish locale writes local time as "2030-01-31 08:05:00", the form the filter is given. The
 * table below calls this while the tests are being collected, before the sandbox starts.
 */
const hoursAgo = (hours: number) => new Date(Date.now() - hours * 3_600_000).toLocaleString('sv')

test.each([
  [
    { goodsStatusList: ['60'], sort: '10', startCreatedTime: hoursAgo(24 * 3.5) },
    [SOURCES.coilsToHangzhou, SOURCES.invoiced, SOURCES.partlyTaken, SOURCES.pipesToWuxi],
  ],
  [{ publishMainBodyType: '20', sendAddrProvince: '310000' }, [SOURCES.secondRound, SOURCES.givenDone]],
  [{ alias: '十二号', invoiceType: null }, [SOURCES.fixedPrice]],
  [{ orgIds: ['9302'], handlerId: '710002' }, [SOURCES.noQuotes, SOURCES.takenLongAgo]],
  [{ endCreatedTime: hoursAgo(24 * 26.5) }, [SOURCES.expiredLongAgo]],
])('the list is filtered by %j', async (filter, ids) => {
  // The order counts too: the ids in the table stand as the list must sort them.
  expect((await list(filter)).model.map(row => row.goodsId)).toEqual(ids)
})

// 156,000 / 1.09 gives 143,119.27. Going through the rounded price without tax, 238.53 × 600,
// would give 143,118.
test('a total is reckoned from the price that was typed, not from the other, which is rounded', async () => {
  // 600 t at 260 yuan, with 9 % tax.
  expect(await detail(SOURCES.secondRound)).toMatchObject({
    inctaxTotalPrice: 156_000,
    exctaxTotalPrice: 143_119.27,
  })
})

test.each(['13800000004', 'classic'])('%s may ship again what they have shipped', async account => {
  await app.logIn(account, demoAccounts.find(demo => demo.account === account)!.password)
  const names = await app.call<{ goodsName: string }[]>('S /goods/goods-name/query-available-Goods-list')
  const shipped = (await list()).model.map(({ goodsName }) => goodsName)
  expect(names.model.map(({ goodsName }) => goodsName)).toEqual(expect.arrayContaining(shipped))
  // An empty list would satisfy arrayContaining above, so this makes sure that something was
  // compared.
  expect(shipped).not.toEqual([])
})

test('who switches the organisation gets the data from there down, and can return', async () => {
  const switchTo = (orgId: string) => app.call('S /org-manage/switch-org', { orgId })
  // Read before the switch by naming the organisations; afterwards the unfiltered list must give
  // the same rows in the same order.
  const below = (await list({ orgIds: ['9302', '9305', '9306'] })).model
  await switchTo('9302')
  expect((await list()).model).toEqual(below)
  await switchTo('')
  expect((await list()).total).toBe(38)
})

test('a confirmed quote becomes a waybill, once, and its cancelling gives the quantity back', async () => {
  const goodsId = SOURCES.twoQuotes
  const [{ id }] = await driverQuotes(goodsId)
  const confirm = () => app.call('S /waybill/place-order', { goodsId, quoteIdList: [id] })
  await confirm()
  // The quote is no longer waiting, so a second confirmation must fail and not take its quantity
  // twice.
  expect((await confirm()).succeed).toBe(false)
  // The quote takes 1 of 30, and the other of the two quotes still waits for an answer.
  expect(await detail(goodsId)).toMatchObject({
    goodsStatus: '60',
    remainQuantity: 29,
    currRoundQuoteUnconfirmCnt: 1,
  })
  expect(await waybillCounts(goodsId)).toEqual([['100', 1]])

  // Without a waybillId the command moves the waybill that was just made. Going back to an earlier
  // status is refused, but cancelling is still possible once loaded.
  await control('advance?to=loaded')
  expect(await waybillCounts(goodsId)).toEqual([['410', 1]])
  expect(await control('advance?to=accepted')).toContain('不能')
  await control('advance?to=cancelled')
  expect(await detail(goodsId)).toMatchObject({ goodsStatus: '30', remainQuantity: 30 })
  // A signed waybill can't be cancelled, unlike the loaded one above.
  expect(await control(`advance?to=cancelled&waybillId=${WAYBILLS.matchSigned}`)).toBe(
    '当前状态的运单不能取消',
  )
})

test('more than remains is not given away, and the last deal declines the rest', async () => {
  const goodsId = SOURCES.noQuotes
  // Two quotes of 4 each: either one fits, but the 8 of both exceed what remains.
  await control(`quote?goodsId=${goodsId}&count=2&quantity=4`)
  const ids = (await driverQuotes(goodsId)).map(({ id }) => id)
  // Refused as a whole. Neither quote may be accepted on the way, or the single confirmation that
  // follows would fail.
  expect((await app.call('S /waybill/place-order', { goodsId, quoteIdList: ids })).succeed).toBe(false)
  await app.call('S /waybill/place-order', { goodsId, quoteIdList: [ids[1]] })
  // The second quote used up the goods, which closes the source and declines the first.
  expect((await driverQuotes(goodsId)).map(quote => quote.quoteStatus)).toEqual([30, 40])
  expect((await detail(goodsId))?.goodsStatus).toBe('50')
})

// The price with margin is 95 / 0.91 = 104.4. The limit is reckoned from the driver's own price:
// 95 × 32 × 0.3 = 912.
test('an offer is taken with an advance up to its limit', async () => {
  const goodsId = SOURCES.twoOffers
  const [, offer] = await driverQuotes(goodsId)
  // 95 yuan for the driver at a margin of 9 %; 30 % of 32 t.
  expect(offer).toMatchObject({ inctaxUnitPrice: 104.4, maxadvancePayment: 912 })
  const take = (payment: number) =>
    app.call('/gateway/tms/tmsGenerate/placeOrder', { goodsId, offerList: [{ offerId: offer.id, payment }] })
  // One yuan over the limit is refused and must leave the offer open, as it is taken right after
  // with exactly 912.
  expect((await take(913)).succeed).toBe(false)
  await take(912)
  expect((await driverQuotes(goodsId))[1].offerStatus).toBe(30)
})

test('only the chosen carriers quote in the next round, and one of them gets the order', async () => {
  const goodsId = SOURCES.secondRound
  const [chosen] = await carrierQuotes(goodsId, 2)
  // The round goes along with the quote's id, so that a decision made on an outdated round can be
  // told apart.
  const send = (optType: string, currQuoteRounds: number, id: string, nextOfferDeadlineTime = '') =>
    operate(goodsId, optType, { confirmQuoteInfo: { currQuoteRounds, id: [id], nextOfferDeadlineTime } })
  // The next round needs a deadline; the one given below lies far ahead so that the round stays
  // open.
  expect(await send('102', 2, chosen.id)).toContain('截止时间')
  expect(await send('102', 2, chosen.id, '2099-01-01 12:00:00')).toBe('')
  // The source is in its third round by now, so confirming a quote of the second is refused.
  expect(await send('101', 2, chosen.id)).toContain('轮次')
  // Two quotes are asked for but only one carrier was chosen. The command reports that nobody is
  // left, yet the first quote has been entered, at 240 / 1.09 = 220.18 without tax.
  expect(await control(`quote?goodsId=${goodsId}&count=2&price=240`)).toContain('没有')
  const [last] = await carrierQuotes(goodsId, 3)
  expect(last).toMatchObject({ companyId: chosen.companyId, inctaxUnitPrice: 240, exctaxUnitPrice: 220.18 })
  expect(await send('101', 3, last.id)).toBe('')
  expect((await detail(goodsId))?.goodsStatus).toBe('50')
})

test('a goods source is changed, cancelled and deleted as its status allows', async () => {
  const goodsId = SOURCES.fixedPrice
  const change = (modifyTotalQuantity: number) =>
    operate(goodsId, '80', { goodsModifyPriceInfo: { modifyExctaxPrice: 61.5, modifyTotalQuantity } })
  // The refused quantity must take the new price down with it: the source still costs 58, not
  // 61.5.
  expect(await change(319)).not.toBe('')
  expect(await detail(goodsId)).toMatchObject({ exctaxUnitPrice: 58 })
  await change(400)
  expect(await detail(goodsId)).toMatchObject({ exctaxTotalPrice: 24_600, goodsTotalWeight: 400 })
  // An open source can't be deleted; it has to be cancelled first, as happens next.
  expect(await operate(goodsId, '60')).toBe('当前状态的货源不能删除')
  await operate(goodsId, '70', { reason: '货不走了' })
  expect(await detail(goodsId)).toMatchObject({ goodsStatus: '80', cancelReason: '货不走了' })
  await operate(goodsId, '60')
  expect(await detail(goodsId)).toBeUndefined()
})

test('who has quoted before goods are entrusted is out, also after a driver has taken them and cancelled', async () => {
  const goodsId = SOURCES.twoQuotes
  // Entrusting the goods declines the quotes that were waiting, so none is left to confirm.
  await operate(goodsId, '50', { delegationCommand: {} })
  expect(await detail(goodsId)).toMatchObject({ entrustType: 20, currRoundQuoteUnconfirmCnt: 0 })
  // A driver takes all 30, which closes the source. Cancelling that deal reopens it, and would
  // normally set the declined quotes of the round waiting again; for entrusted goods they must
  // stay declined.
  await control(`quote?goodsId=${goodsId}&quantity=30`)
  await control('advance?to=cancelled')
  expect(await detail(goodsId)).toMatchObject({ goodsStatus: '30', currRoundQuoteUnconfirmCnt: 0 })
})

test('the news of a driver who takes a fixed price asks for nothing', async () => {
  const news = () => app.call<InnerMessage[]>('S /msg/search-inner-msg', { filterModel: {} })
  await news()
  await control(`quote?goodsId=${SOURCES.fixedPrice}`)
  // At a fixed price a quote is already a deal, so the newest message reports that a driver has
  // accepted instead of asking for a confirmation.
  expect((await news()).model[0].content).toContain('已有司机接单')
})

test('a reserved price outlasts a change of the quantity', async () => {
  const goodsId = SOURCES.fixedPrice
  const change = (told: object) => operate(goodsId, '80', { goodsModifyPriceInfo: told })
  const resvEffTime = '2099-01-01 08:00:00'
  await change({ modifyExctaxPrice: 65, resvEffTime })
  // 58 is the price already in force, so only the quantity changes and the reserved 65 stays
  // planned. The change to 60 below is a real one and drops the reservation.
  await change({ modifyExctaxPrice: 58, modifyTotalQuantity: 400, resvEffTime: '' })
  expect(await detail(goodsId)).toMatchObject({ exctaxUnitPrice: 58, resvChgPriceTime: resvEffTime })
  await change({ modifyExctaxPrice: 60, resvEffTime: '' })
  expect(await detail(goodsId)).not.toHaveProperty('resvChgPriceTime')
})

test('an order is as large as its quote, and its carrier reads the shipper’s name', async () => {
  const goodsId = SOURCES.forCarriers
  const [quote] = await carrierQuotes(goodsId)
  // The source grows after the carrier has quoted 1500; the order must keep the quote's quantity
  // and not take the 2000.
  await operate(goodsId, '80', { goodsModifyPriceInfo: { modifyTotalQuantity: 2000 } })
  await operate(goodsId, '101', { confirmQuoteInfo: { currQuoteRounds: 1, id: [quote.id] } })
  const orders = async (filterModel: object) =>
    (await app.call<CarrierOrder[]>('S /mt-order/page-query-B2B-order-list', { filterModel })).model
  // Matching against an array also checks its length, so exactly one order may have come of it.
  expect(await orders({ orderType: '1', goodsId })).toMatchObject([
    { totalQuantity: 1500, goodsTotalWeight: 1500, carrierCompanyName: quote.companyName },
  ])

  const [taken] = await orders({ orderType: '2', goodsId: SOURCES.wonByUs })
  expect(taken.shipperCompanyName).toBe('常州恒益新材料有限公司')
  // Seen from the carrier's side the order names the other party, the shipper, and leaves the
  // carrier out.
  expect(taken).not.toHaveProperty('carrierCompanyName')
  // In the detail of such an order driverName holds a company's name.
  const whole = await app.call('S /mt-order/find-B2B-carrier-order-detail', { goodsId: SOURCES.wonByUs })
  expect(whole.model).toMatchObject({ driverName: '苏州云栈建材有限公司' })
})

test('a carrier sees what is offered to it, without changing it and without its rivals', async () => {
  expect(await detail(SOURCES.offeredToUs)).toBeDefined()
  // The source can be read but belongs to another company, so an operation on it is answered as if
  // it didn't exist.
  expect(await operate(SOURCES.offeredToUs, '70')).toBe('货源不存在')
  // Others have quoted as well, but a carrier gets only its own quote to see.
  expect((await carrierQuotes(SOURCES.lostByUs)).map(quote => quote.companyId)).toEqual(['61001'])
  // For this other account neither source exists: not the one offered to the demo company, nor the
  // one that company owns.
  await app.logIn('13800000004', 'person123')
  expect(await detail(SOURCES.offeredToUs)).toBeUndefined()
  expect(await detail(SOURCES.twoQuotes)).toBeUndefined()
})
