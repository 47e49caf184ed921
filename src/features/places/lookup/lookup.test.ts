/*
 * Tests the lookup of places against a mocked network: the keyword search, the region of a point,
 * the driving route, and the reading and shifting of coordinates. `serve` queues the map service's
 * answers and `asked` tells which requests were made, so a test can check both the result and the
 * way to it. Each test starts with fake timers, a fresh store and a small region list in storage.
 */
import { createPinia, setActivePinia } from 'pinia'
import { afterEach, beforeEach, describe, expect, test, vi } from 'vitest'
import { request } from '@/kit/network'
import { storage } from '@/kit/storage'
import { shownToast } from '@/kit/toast'
import { parseCoordinateText } from './coordinate-text'
import { toMapDatum } from './datum'
import { fillReceiptRegionFromCoordinates, fillShippingRegionFromCoordinates } from './fill-region'
import { resolveAddressRegion, reverseGeocodeToAddress } from './resolve-region'
import { fetchDrivingRoute } from './road'
import { useAddressKeywordSearch } from './useAddressKeywordSearch'

vi.mock('@/kit/network')
vi.mock('@/service/host', () => ({ clientHost: () => ({ environment: () => 'prod' }) }))

/** The map service's next answers, in order; an error is a broken connection. */
function serve(...answers: (object | Promise<object>)[]) {
  vi.mocked(request).mockImplementation((async () => {
    // Each request takes the next answer, so their order matters. Beyond the end of the queue
    // `shift` gives undefined, which becomes a success without content.
    const answer = await answers.shift()
    if (answer instanceof Error) throw answer
    // An answer's own `status` overrides the '1', which is how a refusal is played.
    return { status: 200, data: { status: '1', ...answer } }
  }) as never)
}
/**
 * The last part of each URL with the city asked for, which is undefined when the search wasn't
 * bound to one.
 */
const asked = () =>
  vi
    .mocked(request)
    .mock.calls.map(([{ url, data }]) => [url.split('/').pop(), (data as { city?: string }).city])
const toasted = () => shownToast.value?.text

const location = '120.36,31.52'
const point = { longitude: 120.36, latitude: 31.52 }
/**
 * The address comes as a list of parts, which `mapText` joins to 城南路8号.
 */
const tip = (name: string) => ({ id: name, name, location, district: '新吴区', address: ['城南路', '8号'] })
const inXinwu = { regeocode: { addressComponent: { adcode: '320214' } } }

beforeEach(() => {
  vi.useFakeTimers()
  vi.spyOn(console, 'warn').mockImplementation(() => {})
  vi.mocked(request).mockReset()
  setActivePinia(createPinia())
  // 320214 has a full chain of parents, while 469001 hangs directly under its province, with no
  // city between.
  storage.set('map-data', [
    { code: '86', name: '中国', level: 2 },
    { code: '320000', name: '江苏省', level: 3, parentCode: '86' },
    { code: '320200', name: '无锡市', level: 4, parentCode: '320000' },
    { code: '320214', name: '新吴区', level: 5, parentCode: '320200' },
    { code: '469001', name: '五指山市', level: 5, parentCode: '460000' },
    { code: '460000', name: '海南省', level: 3, parentCode: '86' },
  ])
})
afterEach(() => vi.useRealTimers())

describe('the search', () => {
  test('widens from the city to the country to the place search, past tips without a location', async () => {
    // A row without a location is dropped, so this first answer counts as empty and the search
    // goes on.
    const busLine = { ...tip('8路'), location: [] }
    serve({ tips: [busLine] }, { tips: [] }, { pois: [{ ...tip('钢材市场'), adname: '新吴区' }] })
    const search = useAddressKeywordSearch()
    await search.searchAddressByKeyword('钢材', { cityCode: '320200' })
    expect(asked()).toEqual([
      ['inputtips', '320200'],
      ['inputtips', undefined],
      ['text', undefined],
    ])
    expect(search.searchResults.value).toMatchObject([
      { name: '钢材市场', addressDetail: '新吴区-城南路8号' },
    ])
  })

  test('tells of the whole country at once where that is asked for: the city’s own first, each place once', async () => {
    serve({ tips: [tip('本市')] }, { tips: [tip('外地'), tip('本市')] })
    const search = useAddressKeywordSearch()
    await search.searchAddressByKeyword('钢材', { cityCode: '320200', isEverywhere: true })
    expect(search.searchResults.value.map(({ name }) => name)).toEqual(['本市', '外地'])
  })

  // Each row holds the toast and the answers to the second search. A refusal of the first request
  // reads as a failure, but one that follows an empty answer reads as nothing found.
  test.each([
    ['搜索失败，请重试', [{ status: '0' }]],
    ['网络错误，请检查网络连接', [{ tips: [] }, new Error('network error')]],
    ['未找到相关地址', [{ tips: [] }, { status: '0' }]],
  ])('says "%s" and drops the old rows', async (text, answers) => {
    serve({ tips: [tip('旧')] }, ...answers)
    const search = useAddressKeywordSearch()
    await search.searchAddressByKeyword('旧')
    await search.searchAddressByKeyword('新')
    expect([toasted(), search.searchResults.value]).toEqual([text, []])
  })

  test('waits for a pause in the typing, and drops the answer to a text that has changed', async () => {
    // This timer starts now and not with the request, so the old answer comes at 700 ms.
    serve(new Promise(resolve => setTimeout(resolve, 700, { tips: [tip('旧')] })), { tips: [tip('新')] })
    const search = useAddressKeywordSearch()
    search.searchWhileTyping('钢')
    search.searchWhileTyping('钢材')
    await vi.advanceTimersByTimeAsync(600)
    expect(search.searchingText.value).toBe('搜索中...')

    search.searchWhileTyping('钢材市')
    // Now at 800 ms: the old answer came at 700, but the text had changed at 600, so no rows show.
    await vi.advanceTimersByTimeAsync(200)
    expect(search.searchResults.value).toEqual([])
    await vi.advanceTimersByTimeAsync(300)
    expect(search.searchResults.value).toMatchObject([{ name: '新' }])

    search.searchWhileTyping('钢材市场')
    search.searchWhileTyping(' ')
    await vi.runAllTimersAsync()
    // The two requests were for 钢材 and 钢材市. 钢 was overtaken before its pause ended, and the blank
    // text called off 钢材市场 and emptied the rows.
    expect([asked().length, search.searchResults.value]).toEqual([2, []])
  })
})

describe('the region of a point', () => {
  // The codes are those of province, city and area. A code of a higher level leaves the lower ones
  // empty, 469001 has its province's code as city too, and a code that isn't listed gives nothing.
  test.each([
    ['320214', ['320000', '320200', '320214']],
    ['320200', ['320000', '320200', '']],
    ['320000', ['320000', '', '']],
    ['469001', ['460000', '460000', '469001']],
    ['329999', undefined],
  ])('comes from its code %s, without a request', async (adcode, codes) => {
    const place = await resolveAddressRegion({ adcode, location })
    expect(place && [place.province, place.city, place.area]).toEqual(codes)
    expect(asked()).toEqual([])
  })

  test('is looked up when the code is a telephone code', async () => {
    // The answer holds just a code, so the names in `detail` come from the stored list.
    serve(inXinwu)
    expect(await resolveAddressRegion({ adcode: '0510', location })).toMatchObject({
      city: '320200',
      detail: '江苏省无锡市新吴区',
      longitude: '120.36',
    })
  })

  test('is missing for blank coordinates', async () => {
    // The code alone would be enough for the region, but a place needs coordinates as well.
    expect(await resolveAddressRegion({ adcode: '320214', location: ',' })).toBeUndefined()
  })

  test('comes with the name of the nearest place; the sea has none', async () => {
    // Given with the farthest first. As texts "100" would sort before "20", so this also shows
    // that distances are compared as numbers.
    const pois = [
      { ...tip('远'), distance: '100' },
      { ...tip('近'), distance: '20' },
    ]
    serve({ regeocode: { ...inXinwu.regeocode, pois } }, { regeocode: { addressComponent: { adcode: [] } } })
    expect(await reverseGeocodeToAddress(point)).toMatchObject({ shortName: '近', areaName: '新吴区' })
    expect(await reverseGeocodeToAddress(point)).toBeUndefined()
  })

  test('completes a record that lacks it, and only such a one', async () => {
    // Two answers for three calls: the 'send' call must make no request, or it would use up the
    // first answer.
    serve(inXinwu, new Error('network error'))
    const side = { receiveAddrDetail: '8栋', receiveLnt: 120.36, receiveLat: 31.52, receiveAddrStreet: '1' }
    const shipment = { ...side }
    // The record has no fields of the sending side, so there is nothing to look up. That counts as
    // done and leaves the record unchanged.
    expect(await fillShippingRegionFromCoordinates(shipment, 'send')).toBe(true)
    expect(shipment).toEqual(side)
    expect(await fillShippingRegionFromCoordinates(shipment, 'receive')).toBe(true)
    expect(shipment).toMatchObject({ ...side, receiveAddrCity: '320200', receiveAddrAreaName: '新吴区' })

    const receipt = { receiptLocDetlAddr: '8栋', receiptLocLng: 120.36, receiptLocLat: 31.52 }
    // The broken connection makes this lookup fail.
    expect(await fillReceiptRegionFromCoordinates(receipt)).toBe(false)
  })
})

test('a road without a line of its own is made of its steps', async () => {
  // The road's own line is empty, so the points of its steps are joined in their order.
  serve({ route: { paths: [{ polyline: [], steps: [{ polyline: location }, { polyline: '121,31' }] }] } })
  expect(await fetchDrivingRoute(point, point)).toEqual([point, { longitude: 121, latitude: 31 }])
})

// A number beyond 90 can't be a latitude, which settles 39.90,116.40. With 76.40 both numbers
// would fit either way, so the first label decides. A minus between two numbers is read as a sign,
// and 100,100 holds no possible latitude.
test.each([
  ['39.90,116.40', 116.4, 39.9],
  ['116.40；39.90', 116.4, 39.9],
  ['116。40，３９。90', 116.4, 39.9],
  ['纬度39.90 经度76.40', 76.4, 39.9],
  ['LNG：76.40，lat:39.90', 76.4, 39.9],
  ['116.4-39.9', 116.4, -39.9],
  ['100,100', undefined, undefined],
  ['116.4,39.9,50', undefined, undefined],
  ['', undefined, undefined],
])('the pasted text "%s" is read as %s, %s', (text, longitude, latitude) => {
  // Rows without a longitude expect undefined.
  expect(parseCoordinateText(text)).toEqual(longitude && { longitude, latitude })
})

test("a phone's position is shifted onto the map in China, and stays abroad", () => {
  expect(toMapDatum({ longitude: 116.404, latitude: 39.915 })).toEqual({
    longitude: expect.closeTo(116.41024, 4),
    latitude: expect.closeTo(39.9164, 4),
  })
  // A longitude of 2.35 is below the bound of 72, so the point comes back as it was.
  expect(toMapDatum({ longitude: 2.35, latitude: 48.85 })).toEqual({ longitude: 2.35, latitude: 48.85 })
})
