/*
 * Checks the limit as it is loaded from a faked platform, and the moment at which a date passes
 * it.
 */
import dayjs from 'dayjs'
import { expect, test, vi } from 'vitest'
import { fakePlatform } from '@/api/fake-platform'
import { fetchGoodsValidLimitDays, isBeyondGoodsValidLimit } from './valid-limit'

vi.mock('@/kit/network')
vi.mock('@/store/account-key', () => ({ accountKey: () => '1' }))
const { answer } = fakePlatform()

test('a limit that fails to come is a year, and is asked for again; hours round up to days', async () => {
  vi.spyOn(console, 'error').mockImplementation(() => {})
  answer({ '/list': { succeed: false } })
  // The fallback must not be kept as a loaded limit, or the second call would give 365 again.
  expect(await fetchGoodsValidLimitDays()).toBe(365)
  answer({ '/list': { model: [{ paraValue: '100' }] } })
  // 100 / 24 is about 4.17, rounded up to 5.
  expect(await fetchGoodsValidLimitDays()).toBe(5)
})

test('the last day counts to its end', () => {
  const inDays = (days: number) => dayjs().add(days, 'day').format('YYYY-MM-DD')
  // An empty date is invalid, and so never after the limit.
  const dates = [`${inDays(5)} 23:59:59`, `${inDays(6)} 00:00:00`, '']
  expect(dates.map(date => isBeyondGoodsValidLimit(date, 5))).toEqual([false, true, false])
})
