// @vitest-environment node
import { afterAll, afterEach, beforeAll, beforeEach, describe, expect, test, vi } from 'vitest'
import { createClient, type Client } from './client'
import { FUNCTIONS, type FunctionName } from './rights/functions'
import { startSandbox } from './server/start'
import { ORDERS, SOURCES, WAYBILLS } from './trade/seed/ids'

/**
 * One server for all tests in the file. They reuse the same waybills and goods, so each depends on
 * the reset in beforeEach.
 */
let sandbox: Awaited<ReturnType<typeof startSandbox>>
let app: Client
beforeAll(async () => {
  sandbox = await startSandbox({ quiet: true })
})
// In each test app is the administrator of company 61001, from whom nothing is withheld at first,
// so a refusal comes from what the test itself sends or sets up.
beforeEach(async () => {
  sandbox.reset()
  app = createClient(sandbox.url)
  await app.logIn('owner', 'owner123')
})
// Ends the clock change of the validity test, which would otherwise leave later tests 32 days
// ahead.
afterEach(() => vi.useRealTimers())
afterAll(() => sandbox.close())

/**
 * Path and body in the order that client.call takes them, so a table row can hold a request and
 * refusalOf can spread it.
 */
type Request = [path: string, body: Record<string, unknown>]

const control = (query: string) => fetch(`${sandbox.outsideUrl}/control/${query}`)
/** '' for a success. */
const refusalOf = async (request: Request, client = app) => (await client.call(...request)).message

const WAYBILL = '/gateway/rdk-waybill'
const RECEIVING = '/gateway/bms/bms-sett-recv'
/**
 * The names are keys of WAYBILLS, so a misspelt one fails the type check. Spread last, more can
 * add fields or replace the id.
 */
const on = (name: keyof typeof WAYBILLS, path: string, more = {}): Request => [
  path,
  { waybillId: WAYBILLS[name], ...more },
]
const onGoods = (name: keyof typeof SOURCES, optType: string, more = {}): Request => [
  'S /goods/goods-source/opt-goods-source',
  { goodsId: SOURCES[name], optType, ...more },
]
const reprice = (name: keyof typeof WAYBILLS) =>
  on(name, `${WAYBILL}/waybill-modify/mdify-name-fee`, { unitPrice: 1 })
/**
 * The same change by another path: the price goes as a string in price, not as a number in
 * unitPrice.
 */
const repriceOnline = (name: keyof typeof WAYBILLS) =>
  on(name, '/gateway/tms/tmsWaybill/updateWaybillInfo', { price: '1' })
/**
 * A receipt without deductions: 32 loaded, 31.94 unloaded, all amounts 0. Single fields are
 * replaced through more, as with othDet: 300 or kuiTonsDet: -50 below.
 */
const receive = (name: keyof typeof WAYBILLS, more = {}) =>
  on(name, `${RECEIVING}/arrival-pay-confirm`, {
    confirmType: 4,
    loadWeight: 32,
    unloadWeight: 31.94,
    kuiTonsDet: 0,
    fixDet: 0,
    othDet: 0,
    subsFrtfee: 0,
    roundAmt: 0,
    ...more,
  })
const sign = (name: keyof typeof WAYBILLS) => on(name, 'S /waybill/confirm-receipt')
/**
 * The type is unknown so that a row can send '' as well as 100; the empty amount has to be refused
 * as incorrect.
 */
const confirmPapers = (receiptPayFrtfee: unknown) =>
  on('withReceiptSigned', `${RECEIVING}/receipt-confirm`, { receiptPayFrtfee })
const review = (...names: (keyof typeof WAYBILLS)[]): Request => [
  'S /sett/freight-fee-sett/preliminary-review',
  { waybillIdList: names.map(name => WAYBILLS[name]) },
]
const mark = (name: keyof typeof WAYBILLS) =>
  on(name, `${RECEIVING}/mark-problem-waybill`, { prbWaybillFlag: 1, prbWaybillReason: '货损' })
/**
 * Method 10 answers with the preId that openCashier needs. Method 20 is the offline payment, which
 * puts the freight in process without a cashier.
 */
const pay = (name: keyof typeof WAYBILLS, freightPaymentMethod = 10, couponAfterAmount = 2150) =>
  on(name, 'S /waybill/pay', { freightPaymentMethod, couponAfterAmount })

describe('functions', () => {
  // Word for word what demand in rights/demand.ts refuses with, so a change there has to be made
  // here too.
  const DENIED = '暂无操作权限，请联系所在企业管理员配置'
  /** 13800000002 and 13800000003 in their company. */
  const NO_RECEIVING = 'linxiaohe'
  const NO_CHANGES = 'hezhiyuan'

  // prettier-ignore
  test.each<[string, string, Request]>([
    [NO_CHANGES, 'change a price', reprice('networkLoaded')],
    [NO_CHANGES, 'change it in the detail', repriceOnline('networkLoaded')],
    [NO_CHANGES, 'change it while receiving', on('networkUnloaded', `${WAYBILL}/waybill-opt/update-waybill-info`, { unitPrice: 1, aliasCommand: {}, waybillLoadTimeCommand: {}, waybillWeightCommand: {} })],
    [NO_CHANGES, 'change what was loaded', on('matchLoaded', 'S /waybill/modify-load-unload-info', { loadCommand: { weight: 30_000, insertAttachment: [], deleteAttachment: [] } })],
    [NO_CHANGES, 'rename a waybill', on('matchLoaded', `${WAYBILL}/waybill-modify/modify-waybill-alias`)],
    [NO_CHANGES, 'take a signing back', on('tmsSigned', `${WAYBILL}/reverse/opt`, { operateType: '30' })],
    [NO_RECEIVING, 'receive a load', receive('networkUnloaded')],
    [NO_RECEIVING, 'receive it from the waybills', sign('matchUnloaded')],
    [NO_RECEIVING, 'confirm its papers', confirmPapers(100)],
    [NO_RECEIVING, 'mark a problem', mark('networkUnloaded')],
    [NO_RECEIVING, 'see what is to be received', on('networkUnloaded', '/gateway/rdk-orch-bmsquery/inbound/detail')],
    [NO_RECEIVING, 'see an order', ['S /mt-order/find-B2B-shipped-order-detail', { orderId: ORDERS.ordered }]],
    [NO_RECEIVING, 'cancel an order', ['S /mt-order/cancel-mt-order', { orderId: ORDERS.ordered, operatorType: 20 }]],
  ])('%s may not %s, as the administrator may', async (login, _, request) => {
    // The employee asks first, from a client of their own. The administrator's request goes
    // through and may change the waybill or order, after which the employee could meet a different
    // refusal.
    const employee = createClient(sandbox.url)
    await employee.logIn(login, 'staff123')
    expect(await refusalOf(request, employee)).toBe(DENIED)
    // The same request without a refusal shows that only the right was missing, not a field or a
    // fitting state.
    expect(await refusalOf(request)).toBe('')
  })

  // prettier-ignore
  test.each<[FunctionName[], string, Request, string]>([
    [['goods.cancel'], 'cancelling goods', onGoods('fixedPrice', '70'), DENIED],
    [['goods'], 'what stands under it', onGoods('fixedPrice', '70'), DENIED],
    [['goods.cancel'], 'a sub-order, which the board cancels too', onGoods('partListed', '70'), ''],
    [['goods.cancel', 'board.cancel'], 'a sub-order', onGoods('partListed', '70'), DENIED],
    [['goods.deleteInvoiced'], 'deleting goods with an invoice', onGoods('rejected', '60'), DENIED],
    [['goods.deleteInvoiced'], 'deleting others', onGoods('cancelled', '60'), ''],
    [['waybills.deleteTms'], 'deleting an own transport', on('tmsCancelled', `${WAYBILL}/waybill-delete/delete`), DENIED],
    [['waybills.create', 'waybills.resend', 'waybills.edit', 'carrierOrders'], 'adding a driver for a waybill', ['/gateway/pvx-user/capacity/own-driver-add', { driverPhoneNumber: '13951106628' }], DENIED],
    [['waybills.track'], 'buying a track', on('matchLoaded', 'S /track-loc-order/save-order'), DENIED],
    [['waybills.pay'], 'paying', pay('matchSigned'), DENIED],
    [['fullLoads.confirmPapers', 'splitLoads'], 'papers, which have a list of their own', confirmPapers(100), ''],
    [['publish.forCarriers'], 'publishing', ['S /goods/goods-source/create-enterprise-goods-source', { publishMainBodyType: '20' }], DENIED],
    [['company.changePapers'], 'changing a licence', ['S /enterprise-qualification/update-business-certification', { companyId: '61001' }], DENIED],
    [['company.changePapers'], 'changing a legal person’s number', ['S /mt-user/change-legal-telephone', {}], DENIED],
    [['company.changePapers'], 'certifying the own company anew', ['S /enterprise-qualification/certification-new', { companyId: '61001' }], DENIED],
    [['esign.person'], 'signing for an e-seal', ['S /contract-signing-person/psn-verify-create', {}], DENIED],
    [['deposit.withdraw'], 'withdrawing the deposit', ['S /account/checkstand-url', { uCode: '320' }], DENIED],
  ])('without %s: %s', async (withheld, _, request, refusal) => {
    // Taken away after the login, so rights count at the moment of the request. The check in holds
    // also climbs to the name before the dot: without goods, goods.cancel is refused too. Where
    // one of several functions is enough, all of them must go: a sub-order can still be cancelled
    // without goods.cancel, and is refused once board.cancel is withheld as well.
    for (const name of withheld) await control(`withhold?funcId=${FUNCTIONS[name]}`)
    expect(await refusalOf(request)).toBe(refusal)
  })
})

describe('the cashier', () => {
  // Starts a payment, which must not be refused, and returns a function that ends it with the
  // given outcome. Between the two steps a test can open a second cashier or change what is being
  // paid for. The returned function gives the refusal's text, or '' when the outcome is taken.
  async function openCashier(request: Request) {
    const { model, message } = await app.call<{ preId: string }>(...request)
    expect(message).toBe('')
    return async (outcome = 'success') =>
      (await fetch(`${sandbox.outsideUrl}/h5/cashier/${model.preId}/${outcome}`, { method: 'POST' })).text()
  }
  const FREIGHT = pay('matchUnloaded')
  const PAID = '运费已支付，请勿重复支付'
  const PAYING = '运费支付中，请勿重复支付'

  // In each row: how the first payment ends, how the second ends, what the second is told, and
  // what a third attempt is told. A failed payment leaves the freight open to the other, while one
  // in process blocks it.
  test.each([
    ['success', 'success', PAID, PAID],
    ['success', 'failed', PAID, PAID],
    ['processing', 'success', PAYING, PAYING],
    ['failed', 'success', '', PAID],
  ])('two for one freight: %s, then %s', async (first, second, refusal, afterwards) => {
    // Both are opened before either ends, because a freight that is paid or in process opens no
    // further cashier.
    const one = await openCashier(FREIGHT)
    const other = await openCashier(FREIGHT)
    expect(await one(first)).toBe('')
    expect(await other(second)).toBe(refusal)
    expect(await refusalOf(FREIGHT)).toBe(afterwards)
  })

  test('a payment in process ends once', async () => {
    const end = await openCashier(FREIGHT)
    await end('processing')
    // The awaits in the array run from left to right: the first ends the payment in process, the
    // second comes too late. The refusal speaks of the payment itself, not of the freight as PAID
    // does.
    expect([await end(), await end()]).toEqual(['', '支付单已结束，请勿重复支付'])
  })

  // prettier-ignore
  test.each<[string, Request, string]>([
    ['paid offline', pay('matchUnloaded', 20), PAYING],
    ['given another price', reprice('matchUnloaded'), '运费已变更，请刷新后重试'],
    ['offered anew', ['S /account/close-unified-order', { bizOrderNo: WAYBILLS.matchUnloaded }], '支付单不存在或已关闭'],
  ])('takes no freight that has meanwhile been %s', async (_, request, refusal) => {
    // The cashier opens while the freight is still payable, and the change must succeed too. So
    // the refusal shows that the freight is checked again when the payment ends.
    const end = await openCashier(FREIGHT)
    expect(await refusalOf(request)).toBe('')
    expect(await end()).toBe(refusal)
  })

  /** 12 yuan for six loads. */
  const entrustFee = (discountQuantity: number): Request => [
    'S /account/call-checkstand',
    {
      bizCode: SOURCES.entrusted,
      bizType: '10',
      payableAmount: 12,
      payAmount: 12 - 2 * discountQuantity,
      discountQuantity,
    },
  ]
  const counts = async () =>
    (
      await app.call<{ driverRemainQuantity: number }>('S /user-benefit/find-user-benefit-by-user-id', {
        serviceType: 10,
      })
    ).model.driverRemainQuantity

  test('two for one entrust fee take it and its counts once', async () => {
    await control('owe-entrust-fee?fee=12&counts=4')
    // Four counts at 2 yuan each leave 12 - 8 = 4 yuan to pay. Both cashiers open with the same
    // four counts, because counts are taken only when a payment ends.
    const one = await openCashier(entrustFee(4))
    const other = await openCashier(entrustFee(4))
    expect([await one(), await other()]).toEqual(['', '委托费已支付，请勿重复支付'])
    // Asks for no counts, since none are left: with some, the refusal might be about the counts
    // and not about the paid fee.
    expect(await refusalOf(entrustFee(0))).toBe('委托费已支付，请勿重复支付')
    expect(await counts()).toBe(0)
  })

  test('two for one look-up of a lorry take its price once', async () => {
    const order = { queryType: 20, paymentMethod: 10, payableAmount: 1.5 }
    const lookup = on('matchLoaded', 'S /track-loc-order/save-order', order)
    const one = await openCashier(lookup)
    const other = await openCashier(lookup)
    expect([await one(), await other()]).toEqual(['', '该查询今日已支付，请勿重复支付'])
  })

  // Counts are checked twice: when the cashier is opened, where 5 of 4 and a negative number are
  // refused, and again when the payment ends.
  test('takes no counts that the company lacks, or has used up since', async () => {
    await control('owe-entrust-fee?fee=12&counts=4')
    expect(await refusalOf(entrustFee(5))).toBe('可用次数不足')
    expect(await refusalOf(entrustFee(-1))).toBe('抵扣次数不正确')
    const end = await openCashier(entrustFee(4))
    // Sets the counts to 3 and does not add to them. The open payment still wants 4, so it is
    // refused and the 3 stay untouched.
    await control('owe-entrust-fee?fee=12&counts=3')
    expect(await end()).toBe('可用次数不足')
    expect(await counts()).toBe(3)
  })
})

// prettier-ignore
test.each<[string, Request]>([
  ['changed', onGoods('fixedPrice', '80')],
  ['entrusted', onGoods('fixedPrice', '50', { delegationCommand: {} })],
  ['given to a driver', onGoods('fixedPrice', '90')],
  ['given to who has quoted', ['S /waybill/place-order', { goodsId: SOURCES.twoQuotes, quoteIdList: [] }]],
  ['quoted for', ['S /goods-source-quote/supplier-quote', { goodsId: SOURCES.hall, currQuoteRounds: 1, inctaxUnitPrice: 90 }]],
])('goods whose validity has passed are not %s', async (_, request) => {
  // The seeds are dated when they are first asked for.
  await app.call('S /goods/goods-source/page-query-goods')
  // Must follow the call above, or the seeds would be dated by the moved clock and still be valid.
  // Without fake timers vitest replaces only the date, so the timers behind the requests keep
  // running.
  vi.setSystemTime(Date.now() + 32 * 86_400_000)
  expect(await refusalOf(request)).toBe('货源已过有效期')
})

// prettier-ignore
test.each<[string, Request[], Request]>([
  ['运费已发起支付，不能修改', [pay('matchUnloaded', 20)], repriceOnline('matchUnloaded')],
  ['当前状态的运单不能修改', [], reprice('matchSigned')],
  ['问题运单不能确认收货，请先取消标记', [mark('networkUnloaded')], sign('networkUnloaded')],
  ['运费变更待司机确认，不能重复收货', [receive('networkUnloaded', { othDet: 300, frtfeeDetReasonType: 1 })], sign('networkUnloaded')],
  ['金额不正确', [], receive('networkUnloaded', { kuiTonsDet: -50 })],
  ['金额不正确', [], confirmPapers('')],
  [`运单${WAYBILLS.networkUnloaded}尚未收货，不能提交预审`, [review('networkSigned', 'networkRisky')], review('networkSigned2', 'networkUnloaded')],
  ['不支持的操作类型', [], on('matchCancelling', '/gateway/tms/tmsGenerate/cancelDecision')],
  ['当前状态的运单不能购买货物保障服务', [], ['/gateway/ims/guaranteeRegistration/goodsGuaranteeRegistration', { bizId: WAYBILLS.networkPaid, quota: 10 }]],
])('a waybill refuses with %s', async (refusal, before, request) => {
  // Each earlier request has to succeed, or the waybill would not be in the state that the last
  // one is tested against. For example, a receipt with a deduction of 300 is accepted but waits
  // for the driver, and so the signing after it is refused.
  for (const earlier of before) expect(await refusalOf(earlier)).toBe('')
  expect(await refusalOf(request)).toBe(refusal)
})
