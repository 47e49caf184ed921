/*
 * Checks with fake timers which points the pin tells its page, and which message ends a failed
 * attempt to locate the phone. Unless a test replaces them, permission is granted and an address
 * takes 100 ms to arrive.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { phoneLoading } from '@/kit/feedback'
import { shownToast } from '@/kit/toast'
import { requestReverseGeocode, type PointAddress } from '../lookup/geocoding'
import { locatePhone, requestLocationPermission } from '../lookup/locate'
import { usePinAddress } from './usePinAddress'

vi.mock('../lookup/geocoding')
vi.mock('../lookup/locate')

const at = (longitude: number) => ({ latitude: 31, longitude })
const address = { nearby: [{ name: '钢材市场' }] } as PointAddress

beforeEach(() => {
  vi.useFakeTimers()
  vi.mocked(requestLocationPermission).mockResolvedValue(true)
  vi.mocked(requestReverseGeocode).mockImplementation(
    () => new Promise(done => setTimeout(done, 100, address)),
  )
})
afterEach(() => vi.useRealTimers())

test('only the point where the map came to rest is told, and none twice', async () => {
  const onMove = vi.fn()
  const pin = usePinAddress(() => at(120), onMove)
  pin.dragTo(at(121))
  // 500 ms is short of the 600 ms drag pause, so the drag to 122 replaces this one before 121 is
  // looked up.
  await vi.advanceTimersByTimeAsync(500)
  pin.dragTo(at(122.000_001))
  await vi.runAllTimersAsync()
  // Counts as the point already told, so no second call follows.
  pin.dragTo(at(122.000_002))
  await vi.runAllTimersAsync()
  expect(onMove.mock.calls).toMatchObject([[{ point: at(122), source: 'drag' }]])
  expect(pin.label.value).toBe('钢材市场')
})

test.each([
  ['定位失败，请稍后重试', () => Promise.reject(new Error('timeout'))],
  ['地址识别失败，请稍后重试', () => Promise.resolve(at(121))],
])('locating ends with "%s"', async (text, position) => {
  vi.mocked(locatePhone).mockImplementation(position)
  // Matters to the second case only; the first fails before any address is asked for.
  vi.mocked(requestReverseGeocode).mockResolvedValue(undefined)
  await usePinAddress(() => undefined, vi.fn()).locate()
  expect([shownToast.value?.text, phoneLoading.value]).toEqual([text, undefined])
})
