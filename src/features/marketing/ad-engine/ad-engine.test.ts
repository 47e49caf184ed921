/*
 * Runs `fillSlot` and the tracking against a mocked engine, with the real query, material and
 * storage code between them. `fill` sets the engine's next answer and fills one slot; the tests
 * then look at the resources returned, the events in `globalTracker` or what is left in
 * localStorage. The splash test depends on storage lasting from one query to the next.
 */
import { createPinia, setActivePinia } from 'pinia'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import type { AdData } from '@/api/marketing/ad-engine/index'
import { globalTracker } from '@/utils/track'
import { fillSlot } from '.'
import { createAdTracking } from './tracking'

/**
 * Hoisted, because `vi.mock` is moved above the imports and its factory needs these functions by
 * then.
 */
const engine = vi.hoisted(() => ({ queryAd: vi.fn(), validateAd: vi.fn(), reportSdkError: vi.fn() }))
vi.mock('@/api/marketing/ad-engine/index', () => engine)

beforeEach(() => {
  setActivePinia(createPinia())
  // Kept splash ads and waiting events live here and would leak into the next test.
  localStorage.clear()
  globalTracker.events.length = 0
  vi.resetAllMocks()
  // The reset leaves the mock returning undefined, but `complain` calls `.catch` on the result.
  engine.reportSdkError.mockResolvedValue({})
})
afterEach(() => vi.useRealTimers())

function fill(ad: AdData, code: number | string = '200') {
  engine.queryAd.mockResolvedValue({ code, model: { adSlotId: 'top', ...ad } })
  // The key has spaces around it on purpose: `fillSlot` trims it, and a splash ad is found again
  // only if 'top' equals its adSlotId.
  return fillSlot({ id: 1, locationId: 202, resourceFrom: 2, sortNo: 1, adSlotKey: ' top ' })
}
const picture = (url: string) => ({ materials: [{ url }] })

test.each<[string, AdData, number, string[]]>([
  ['an ad', picture('a.png'), 200, ['req_success']],
  ['no materials', { materials: [] }, 200, ['ad_error', 'ad_no_fill']],
  ['no ad', { ext: { errCode: '1001' } }, 200, ['ad_error', 'ad_no_fill']],
  ['a failure within the answer', picture('a.png'), 500, ['ad_error']],
])('the analysts hear of %s', async (_name, ad, code, outcome) => {
  await fill(ad, code)
  expect(globalTracker.events.map(({ event }) => event)).toEqual([
    'ad_load_start',
    'ad_request',
    'ad_response_received',
    ...outcome,
  ])
})

/**
 * The second has no type; its duration alone makes it a video.
 */
const TWO = [
  { url: 'a.png', type: 'IMAGE' },
  { url: 'b.mp4', duration: 15, landingPageUrl: 'https://b' },
]

// Without a carousel the video wins over the picture before it, and an unknown slot type shows
// nothing. A material without a url gives way to the ad's own image. The numeric feedback type 11
// and code 0 must survive as text, while a reason without a code is dropped.
test.each<[AdData, object[]]>([
  [
    { materials: TWO },
    [{ resourceType: 20, resourceUrl: 'b.mp4', jumpUrl: 'https://b', feedback: undefined }],
  ],
  [{ materials: TWO, carouselEnabled: '1' }, [{ resourceType: 10 }, { resourceType: 20 }]],
  [{ materials: TWO, adSlotType: 'popup' }, []],
  [{ materials: [{}], image: 'c.png' }, [{ resourceUrl: 'c.png' }]],
  [picture('https://a/signed.png?key=1'), [{ resourceUrl: 'https://a/signed.png?key=1' }]],
  [
    {
      neFeedbackType: 11,
      materials: [{ url: 'a.png', neFeedback: [{ code: 0, name: '太吵' }, { name: '无' }] }],
    },
    [{ feedback: { isSheet: true, reasons: [{ code: '0', name: '太吵' }] } }],
  ],
])('what shows of %j', async (ad, shown) => expect(await fill(ad)).toMatchObject(shown))

test('a splash ad shows one query later, and only while the engine stands by it', async () => {
  const splash = async (url: string, isValid = true) => {
    engine.validateAd.mockResolvedValue({ model: isValid })
    return (await fill({ adSlotType: 'splash', ...picture(url) }))[0]?.resourceUrl
  }
  // Query 1 only keeps its ad; query 2 shows that and keeps 2.png. Query 3 finds 2.png refused, so
  // it shows nothing and keeps 3.png for query 4.
  expect(await splash('1.png')).toBeUndefined()
  expect(await splash('2.png')).toBe('1.png')
  expect(await splash('3.png', false)).toBeUndefined()
  expect(await splash('4.png')).toBe('3.png')
})

test('without a provider the last twenty events wait, for half an hour', () => {
  vi.useFakeTimers()
  const track = createAdTracking()
  for (let minute = 1; minute <= 25; minute++) {
    track('ad_request', { minute })
    vi.advanceTimersByTime(60_000)
  }
  expect(engine.reportSdkError).toHaveBeenCalledOnce()
  expect(JSON.parse(localStorage.tarko_pending_tracks_v1)).toHaveLength(20)

  // Event n was stored at minute n - 1 and the clock now stands at 52. Event 24 is 29 minutes old
  // and still counts; event 23 is exactly 30 and is dropped.
  vi.advanceTimersByTime(27 * 60_000)
  const minutes: unknown[] = []
  createAdTracking({ track: (_event, { minute }) => minutes.push(minute) })('ad_request', { minute: 53 })
  expect(minutes).toEqual([24, 25, 53])
})
