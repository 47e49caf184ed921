/*
 * Follows the choice of the home dialog over time: a test offers pictures or coupons, moves the
 * clock on and compares what comes back.
 */
import { createPinia, setActivePinia } from 'pinia'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { fakePlatform } from '@/api/fake-platform'
import { fetchAdResources, type AdResource } from '../ad-resources'
import { selectHomeDialog } from './select-home-dialog'

vi.mock('@/kit/network')
vi.mock('../ad-resources')
vi.mock('@/store/user', () => ({ useUserStore: () => ({ companyModel: { companyId: '1' } }) }))
vi.mock('@/features/account/company-status/latest-status', () => ({
  useLatestStatusStore: () => ({ queryLatestStatusInfo: async () => ({ businessLicenseStatus: '3' }) }),
}))

const platform = fakePlatform()
const offer = (...ids: number[]) =>
  vi.mocked(fetchAdResources).mockResolvedValue(ids.map(id => ({ id }) as AdResource))

/**
 * The hours add up from call to call, since the faked clock keeps the time set before. Gives a
 * picture's id, else the dialog's name, or undefined when nothing is due.
 */
async function after(hours: number) {
  vi.setSystemTime(Date.now() + hours * 3_600_000)
  const dialog = await selectHomeDialog()
  return dialog && ('resource' in dialog ? dialog.resource.id : dialog.name)
}

beforeEach(() => {
  localStorage.clear()
  setActivePinia(createPinia())
  vi.useFakeTimers({ toFake: ['Date'] })
})
afterEach(() => vi.useRealTimers())

test('marketing pictures take turns, in a round that begins more than a day after the last began', async () => {
  offer(1, 2)
  // These calls fall at hours 0, 12, 24 and 25. At exactly 24 the old round still holds, and both
  // pictures have had their turn.
  expect([await after(0), await after(12), await after(12), await after(1)]).toEqual([1, 2, undefined, 1])
  offer(3, 4)
  // The last shown id, 1, isn't among these, so the search gives -1 and the turn goes to index 0.
  expect(await after(1)).toBe(3)
})

test('coupons pause for three days', async () => {
  offer()
  platform.answer({ 'user-coupon/list': { model: [{ id: '1' }] } })
  // Hours 0, 50 and 73, against a pause of 72.
  expect([await after(0), await after(50), await after(23)]).toEqual(['coupon', undefined, 'coupon'])
})
