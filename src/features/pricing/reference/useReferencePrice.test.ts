/*
 * Drives useReferencePrice against a fake platform and checks the suggestion, the limit and the
 * status that come out. Each test first sets the platform's answers, then opens the composable in
 * an effect scope of its own with a reactive request. Later changes to that request stand for the
 * shipper editing the form. The scope is stopped after each test so that no watcher outlives it.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { effectScope, nextTick, reactive, type EffectScope } from 'vue'
import { fakePlatform } from '@/api/fake-platform'
import { forgetLoads } from '@/async/shared-load'
import { validatePrice } from './price-limit'
import { collectVehicleRequirements, type ReferencePriceRequest } from './request'
import { useReferencePrice } from './useReferencePrice'

vi.mock('@/kit/network')
vi.mock('@/utils/track')
vi.mock('@/store/account-key', () => ({ accountKey: () => 'me' }))
vi.mock('@/store/user', () => ({ useUserStore: () => ({ companyModel: { companyId: '1' } }) }))

const { request: sending, answer, sent } = fakePlatform()
const region = {
  provinceCode: '32',
  provinceName: '',
  cityCode: '3205',
  cityName: '',
  districtCode: '1',
  districtName: '',
}
/**
 * The fraction shows the rounding: 1000.2 is suggested as 1001.
 */
const PER_VEHICLE = { basicPriceCalcSrc: '10', minFreight: 1000.2 }

/**
 * May be called again within a test to change the answers. A lowerLimit of 0 makes the limit query
 * fail, as succeed is then false.
 */
function platform({
  policy = { switchFlag: true } as object,
  estimate = PER_VEHICLE as object,
  lowerLimit = 800,
}) {
  answer({
    '/delivery-limit/switch': { model: policy },
    '/delivery-limit/query': { succeed: lowerLimit > 0, model: { lowerLimit } },
    '/estimate-freight': { model: estimate },
  })
}

let scope: EffectScope
beforeEach(() => {
  // The policy is a shared load and the account key is the same in every test, so one test's
  // policy could otherwise reach the next.
  forgetLoads()
  vi.spyOn(console, 'error').mockImplementation(() => {})
})
afterEach(() => scope.stop())

async function open(changes: Partial<ReferencePriceRequest> = {}) {
  // It has to be reactive, or assigning a new mileage later wouldn't be noticed.
  const request = reactive({
    shipperId: '1',
    source: region,
    destination: region,
    transportMileageKm: 120,
    goodsType: '3',
    loadingTimeStart: '2026-12-26 08:00:00',
    loadingTimeEnd: '2026-12-26 12:00:00',
    vehicleRequirements: collectVehicleRequirements([
      { vehicleTypeCode: 'H', vehicleLength: [4.2, '不限车长'] },
    ]),
    ...changes,
  } as ReferencePriceRequest)
  // Everything needed to include the difference is set except the type, 10. A test overrides that
  // with 20 to get inclusive prices.
  const context = { invoiceType: 20, priceDifferenceType: 10, networkMainBodyId: 'A', taxRate: '9' }
  scope = effectScope()
  const reference = scope.run(() =>
    useReferencePrice(
      () => request,
      () => context,
    ),
  )!
  await reference.loadDeals()
  return { ...reference, request }
}

// The inclusive prices fit a division by 0.91 for the rate of 9 per cent: 1001 gives 1100, and
// 1500 gives 1648.35, rounded up to 1649. The third row ignores minFreight because its source is
// per kilometre, and its equal ends collapse into one price. The last has no source and suggests
// nothing.
test.each([
  [PER_VEHICLE, [1001], [1100]],
  [{ basicPriceCalcSrc: '10', minFreight: 1500, maxFreight: 910 }, [910, 1500], [1000, 1649]],
  [{ basicPriceCalcSrc: '20', minFreight: 5, minDisplayFreight: 910, maxDisplayFreight: 910 }, [910], [1000]],
  [{ minDisplayFreight: 800, maxDisplayFreight: 900 }, [], []],
])('%j suggests %j, and %j with the difference', async (estimate, plain, inclusive) => {
  platform({ estimate })
  const { viewOf } = await open()
  expect([viewOf().prices, viewOf({ priceDifferenceType: 20 }).prices]).toEqual([plain, inclusive])
})

// The rows cover separate switches, a gray list without and with the company, and the older single
// switch. Cooled goods have no limit but still get a suggestion.
test.each([
  [{ switchFlag: false, transFeeServiceSwitch: '10' }, {}, false, true],
  [{ switchFlag: true, transFeeServiceSwitch: '20' }, {}, true, false],
  [{ transFeeServiceSwitch: '20', inGrayList: true }, {}, false, true],
  [{ switchFlag: true }, { isTemperatureControlled: true }, false, true],
])('under %j, with %j: limited %s, suggested %s', async (policy, changes, isLimited, isSuggested) => {
  platform({ policy })
  const { limit, viewOf } = await open(changes)
  // 799 lies just below the platform's 800, so there is a complaint only if the limit was fetched.
  expect(Boolean(validatePrice(799, limit.value))).toBe(isLimited)
  expect(viewOf().prices.length > 0).toBe(isSuggested)
})

test('a new route is never judged by the old one’s limit; who asks waits for its own, or gets another try', async () => {
  platform({})
  const { request, limit, status, viewOf, loadDeals } = await open()
  // "不限车长" isn't a number and is dropped, which leaves one vehicle of 4.2 metres.
  expect(sent('/delivery-limit/query')?.data).toMatchObject({
    vehicleTypeLengthList: [{ vehicleLength: 4.2 }],
  })

  platform({ lowerLimit: 0 })
  request.transportMileageKm = 900
  await nextTick()
  // Checked before the new answers are awaited: the old limit of 800 and the old suggestion must
  // already be gone.
  expect([status.value, limit.value.minPrice, viewOf().prices]).toEqual(['loading', 0, []])
  await loadDeals()
  expect(status.value).toBe('error')

  platform({ lowerLimit: 4000 })
  // The request hasn't changed since the failure, so this success shows that asking again repeats
  // the query.
  await loadDeals()
  expect([status.value, limit.value.minPrice]).toEqual(['success', 4000])
})

test.each([false, true])(
  'the limit comes while the suggestion hangs, after the page has closed (%s)',
  async hasLeft => {
    platform({})
    const { request, limit, settleLimit } = await open()
    const respond = sending.getMockImplementation()!
    // The estimate never settles, while other requests are answered as before. A limit that waited
    // for the suggestion would hang the test.
    sending.mockImplementation(options =>
      options.url.endsWith('/estimate-freight')
        ? Object.assign(new Promise<never>(() => {}), { abort() {} })
        : respond(options),
    )
    platform({ lowerLimit: 4000 })
    request.transportMileageKm = 900
    await nextTick()
    // Has to be called before the scope stops; the promise taken here must still deliver the limit
    // afterwards.
    const settled = settleLimit()
    // Whoever leaves after the last tap publishes by the same limit.
    if (hasLeft) scope.stop()
    expect(await settled).toMatchObject({ minPrice: 4000 })
    // After leaving, the displayed limit stays at 0, though the promise has resolved with 4000.
    expect(limit.value.minPrice).toBe(hasLeft ? 0 : 4000)
  },
)
