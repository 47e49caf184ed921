/*
 * Runs the API functions against a fake network layer and checks two things: which request leaves,
 * and what the caller gets back. A test fills `answers` by path ending, calls the function, then
 * reads the recorded request through `sent` or compares the result. `answers` and the mocks'
 * recorded calls are shared by the tests and emptied before each one. An answer must therefore be
 * set inside its test and before the call that needs it.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import type { RequestOptions } from '@/kit/network'
import { connectClient } from '@/service'
import { trackEvent } from '@/utils/track'
import { getEnterpriseData } from './account/company-settings'
import { getFreightDifferRate } from './pricing/freight-margins'
import { createEnterpriseGoodsSource, createGoodsDriver, type GoodsPayload } from './shipment/goods-creation'
import {
  checkCompanyCanBuyService,
  getInsuranceInfo,
  queryRateDecision,
  type RateQuery,
} from './guarantee/guarantee'
import { queryTransportPlanGoodsList } from './cargo/goods-names'
import { getMainBodyList } from './pricing/main-bodies'
import { queryOrderGoodsDetail } from './orders/order-goods'
import { querySubOrderAssignList } from './orders/sub-orders'
import { checkAccountRelationStatus, queryWalletRelationTags } from './payments/wallet'
import { payWaybillFreight } from './waybills/waybill-operations'

/**
 * `vi.mock` is moved above the imports, so its factory can only use `request` if that is hoisted
 * too.
 */
const request = vi.hoisted(() => vi.fn())
vi.mock('@/kit/network', () => ({ request }))
vi.mock('@/utils/track', () => ({ trackEvent: vi.fn(), globalTracker: {} }))

/** What the platform answers, by the end of the path. */
let answers: Record<string, object> = {}

/**
 * Gives the first request whose address ends with the path, or undefined if none was sent. After
 * two calls to one path it still shows the earlier one.
 */
const sent = (path: string) =>
  request.mock.calls.map(([options]) => options as RequestOptions).find(({ url }) => url.endsWith(path))

// Clearing the recorded calls lets `not.toHaveBeenCalled` and the call counts speak of one test
// alone.
beforeEach(() => {
  answers = {}
  vi.clearAllMocks()
  request.mockImplementation(async ({ url }: RequestOptions) => {
    // The first key that fits wins, so the endings in one test shouldn't overlap.
    const path = Object.keys(answers).find(end => url.endsWith(end))
    // The answer is spread last and may override `succeed` and `model`. A path without an answer
    // succeeds with a null model.
    return { status: 200, data: { succeed: true, model: null, ...(path && answers[path]) } }
  })
  connectClient({
    environment: () => 'prod',
    token: () => 'T',
    personalToken: () => '',
    sessionRefused: () => true,
    showError: () => {},
    showNotice: () => {},
    showAlert: () => {},
    channel: () => '',
  })
})

const goods = { companyId: '1', categoryLevelSecond: '2', goodsNameId: '3', goodsName: '煤' }

// Missing, blank, zero, negative, non-numeric and infinite lengths are all refused before a
// request leaves. The refusals differ in `model`: null for the insurance info, an empty list for
// the rate decision.
test.each([undefined, null, '', ' ', 0, '0', -5, 'far', Infinity])(
  'the guarantee service isn’t asked about a route of length %j',
  async transportMileage => {
    const query = { ...goods, shippingInfo: { transportMileage } }
    expect(await getInsuranceInfo(query)).toEqual({ succeed: false, model: null })
    expect(await queryRateDecision(query as unknown as RateQuery)).toEqual({ succeed: false, model: [] })
    expect(request).not.toHaveBeenCalled()
  },
)

// The length is trimmed but stays a text: ' 12.5 ' goes out as '12.5'. The rest of `shippingInfo`,
// here an address, must not go along.
test('the guarantee service gets the length of the route, not the route', async () => {
  const shippingInfo = { transportMileage: ' 12.5 ', sendAddrDetail: '码头' }
  const check = { ...goods, bizId: '', numberType: '91', sendCar: false, orderId: '' } as const
  await checkCompanyCanBuyService({ ...check, sendAddrProvince: '', receiveAddrProvince: '', shippingInfo })
  const { data } = sent('/checkRegistration')!
  expect(data).toMatchObject({ platformCode: '40', transportMileage: '12.5', goodsName: '煤' })
  expect(data).not.toHaveProperty('shippingInfo')
})

// Ids are trimmed, and blank or null ones dropped. A single `productId` becomes a list of one, but
// a given list wins even when empty: '8' beside [] asks for nothing.
test.each([
  [{ productIdList: [' 7 ', '', null] }, ['7']],
  [{ productId: ' 8 ' }, ['8']],
  [{ productId: ' ' }, []],
  [{ productId: '8', productIdList: [] }, []],
])('guarantee products %j are asked for as %j', async (products, productIdList) => {
  // The length of 1 is needed, as without a valid one no request would be sent.
  await getInsuranceInfo({ ...goods, ...products, shippingInfo: { transportMileage: 1 } })
  const { data } = sent('/getRegistrationConfig')!
  expect(data).toMatchObject({ productIdList })
  expect(data).not.toHaveProperty('productId')
})

// The type may stand at the top or in `settlementInfo`, and is '3' if it stands in neither.
test.each<[GoodsPayload, string]>([
  [{}, '3'],
  [{ settlementInfo: { transportType: 2 } }, '2'],
  [{ transportType: '1', settlementInfo: null }, '1'],
])('a goods source %j for drivers and for carriers goes by %s', async (payload, type) => {
  await createGoodsDriver(payload)
  expect(sent('/create-driver-goods-source')!.data).toMatchObject({
    transportType: type,
    settlementInfo: { transportType: type },
  })
  // For drivers the type is written in both places. For carriers it goes into `settlementInfo`
  // only, and the top-level field stays as the caller gave it, undefined in the first two rows.
  await createEnterpriseGoodsSource(payload)
  const { data } = sent('/create-enterprise-goods-source')! as { data: { transportType?: string } }
  expect(data).toMatchObject({ settlementInfo: { transportType: type } })
  expect(data.transportType).toBe(payload.transportType)
})

// A blank id and a refused creation that still carries an id both go unreported. The third
// creation is reported, and its result stays intact although the report itself is refused.
test('risk control hears of new goods sources only, and can’t spoil them', async () => {
  const path = '/create-driver-goods-source'
  answers = { [path]: { model: { goodsId: ' ' } } }
  await createGoodsDriver({})
  answers = { [path]: { succeed: false, code: 'BU-LCG-023', model: { goodsId: 'G1' } } }
  await createGoodsDriver({})
  expect(trackEvent).not.toHaveBeenCalled()

  answers = { [path]: { model: { goodsId: 'G1' } }, '/track-point/insert': { succeed: false } }
  expect((await createGoodsDriver({})).model).toEqual({ goodsId: 'G1' })
  // The report may leave after the creation has already resolved, so the test polls for it.
  await vi.waitFor(() => expect(sent('/rdk-orch-trackpoint/track-point/insert')).toBeDefined())
  expect(trackEvent).toHaveBeenCalledWith(expect.any(String), expect.objectContaining({ fsrc_id: 'G1' }))
})

// The answer about the route picks the service, and a null model falls back to the old one.
test.each([
  ['the new service', { hitGray: true }, '/rdk-waybill/waybill-fee/pay-freight-fee'],
  ['the old service', { hitGray: false }, '/pvx-shipper/waybill/pay'],
  ['the old service when nothing is known', null, '/pvx-shipper/waybill/pay'],
])('freight is paid at %s', async (_name, model, path) => {
  answers = { '/gray-route/resolve': { model } }
  await payWaybillFreight({ waybillId: 'W1', freightPaymentMethod: 10, uCode: 100, channel: '' })
  expect(sent(path)!.data).toMatchObject({ waybillId: 'W1' })
  // One request asks for the route and one pays, so the freight can't have been sent to both
  // services.
  expect(request).toHaveBeenCalledTimes(2)
})

// The number 10 finds the dictionary's '10'. A unit that the dictionary lacks is named '-', while
// an empty dictionary adds no name at all. Missing goods stay null.
test.each([
  [{ pricingUnit: 10 }, [{ dictValue: '10', valueName: '吨' }], { pricingUnit: 10, _pricingUnitName: '吨' }],
  [{ pricingUnit: '99' }, [{ dictValue: '10' }], { pricingUnit: '99', _pricingUnitName: '-' }],
  [{ pricingUnit: '10' }, [], { pricingUnit: '10' }],
  [null, [{ dictValue: '10' }], null],
])('the goods %j of an order get the name of their unit', async (model, units, expected) => {
  answers = { '/query-order-goods-detail': { model }, '/dict/query-valid-value': { model: units } }
  expect((await queryOrderGoodsDetail({ orderId: 'O1' })).model).toEqual(expected)
})

// An id of blanks counts as missing.
test('nothing is asked about a company without an id', async () => {
  expect((await getEnterpriseData({ companyId: ' ' })).succeed).toBe(false)
  expect(request).not.toHaveBeenCalled()
})

// The tags may come in `model` in camel case or in `data` in snake case. Numbers become texts, and
// 0 must become '0', not the empty text that means a missing tag.
test.each([
  [{ model: null, data: { account_auth_tag: 51 } }, '51', ''],
  [{ model: { accountAuthTag: '10', realNameTag: 0 } }, '10', '0'],
  [{ model: [] }, '', ''],
])('an answer %j about the wallet reads as texts', async (answer, accountAuthTag, realNameTag) => {
  answers = { '/account/relation-status-check': answer }
  expect(await queryWalletRelationTags()).toEqual({ accountAuthTag, enterpriseAuthTag: '', realNameTag })
  expect((await checkAccountRelationStatus({ statusTag: '20' })).succeed).toBe(true)
})

// An empty prefix must leave no extra slash in the address. `directPayment` is added by the
// function, since the route doesn't hold it.
test.each([
  ['', '/gateway/platform/'],
  ['/rdk-shipper', '/gateway/rdk-shipper/platform/'],
])('behind the prefix %j the platform’s margin is asked for at %s', async (prefix, address) => {
  const route = { companyId: '1', mainBodyId: '2', transportMileage: 3, goodsType: '4' }
  await getFreightDifferRate(prefix, route)
  const { url, data } = sent('/getFreightDifferRate')!
  expect(url).toContain(address)
  expect(data).toMatchObject({ ...route, directPayment: true })
})

const drivers = [{ name: '张三' }]

// Callers get a list in every case, also when the answer wraps it in a record or is null.
test.each([
  [drivers, drivers],
  [{ goodsAssignSupplierList: drivers }, drivers],
  [null, []],
])('the drivers of a sub-order answered as %j read as a list', async (model, expected) => {
  answers = { '/order/query-assign-list': { model } }
  expect((await querySubOrderAssignList({ orderId: 'O1', publishMainBodyType: 10 })).model).toEqual(expected)
})

// A `totalCount` of 0 is a real count and beats the `total` of 5, which only steps in when
// `totalCount` is missing.
test.each([
  [{ totalCount: 0, total: 5 }, 0],
  [{ total: 5 }, 5],
])('goods of transport plans answered with %j count %i', async (answer, total) => {
  answers = { '/query-transport-plan-Goods-list': answer }
  const query = { currentPage: 1, pageLength: 20, filterModel: { goodsName: '煤' } }
  expect((await queryTransportPlanGoodsList(query)).total).toBe(total)
})

// The body is an already encoded text, compared exactly: the fields keep their order, and the
// empty code is still sent as `socialCreditCode=`.
test('main bodies are asked for with a form', async () => {
  await getMainBodyList({ companyId: '1', socialCreditCode: '', mainType: '2' })
  const { data, header } = sent('ByCompanyIdOrSocialCreditCode')!
  expect(data).toBe('companyId=1&socialCreditCode=&mainType=2')
  expect(header).toEqual({ 'Content-Type': 'application/x-www-form-urlencoded' })
})
