/*
 * Tests whether needsChoice tells a form that places are listed for a typed detail, with the
 * network mocked and the clock faked. Both tests use isLenient, since otherwise typing would erase
 * the point, and needsChoice starts a search of its own only while there is a point.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { effectScope } from 'vue'
import { request } from '@/kit/network'
import { newAddress } from '../address/address'
import { usePlaceFinder } from './usePlaceFinder'

vi.mock('@/kit/network')
vi.mock('@/service/host', () => ({ clientHost: () => ({ environment: () => 'prod' }) }))

beforeEach(() => void vi.useFakeTimers())
afterEach(() => void vi.useRealTimers())

const found = { status: '1', tips: [{ id: '1', name: '钢材市场', location: '120.36,31.52' }] }

// A wait of 0 ms shows that needsChoice doesn't sit out the typing pause. The search that hangs is
// given up after 5000 ms, the finder's PATIENCE, and counts as nothing found.
test.each([
  ['finds places', () => Promise.resolve({ data: found }), 0, true],
  ['finds places after the user has left', () => Promise.resolve({ data: found }), 0, true, true],
  ['finds nothing', () => Promise.resolve({ data: { status: '1' } }), 0, false],
  ['fails', () => Promise.reject(new Error('network error')), 0, false],
  ['hangs', () => new Promise(() => {}), 5000, false],
])(
  'a detail typed over an older point is searched for at once; the search %s',
  async (_, answer, ms, isOpen, hasLeft = false) => {
    vi.mocked(request).mockImplementation(answer as never)
    const address = newAddress({ longitude: '121.22', latitude: '31.63' })
    const scope = effectScope()
    const finder = scope.run(() => usePlaceFinder(address, { isLenient: true }))!
    finder.typeDetail('钢材')

    const settled = vi.fn()
    void finder.needsChoice().then(settled)
    // The command goes on without its page.
    if (hasLeft) scope.stop()
    await vi.advanceTimersByTimeAsync(ms)
    expect(settled.mock.calls).toEqual([[isOpen]])
    expect(address.longitude).toBe('121.22')
  },
)

test('a detail that is typed back to what it was needs no other place', async () => {
  vi.mocked(request).mockImplementation((async () => ({ data: found })) as never)
  const address = newAddress({ detail: '滨江大道', longitude: '121.22', latitude: '31.63' })
  const finder = usePlaceFinder(address, { isLenient: true })
  // The first edit stores 滨江大道 as the located detail. The second equals it while the point is
  // still there, so typeDetail clears the search instead of starting another.
  for (const text of ['滨江大道8', '滨江大道']) {
    finder.typeDetail(text)
    await vi.advanceTimersByTimeAsync(600)
  }
  expect(await finder.needsChoice()).toBe(false)
})
