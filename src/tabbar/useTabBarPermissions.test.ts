/*
 * Checks that overlapping refreshes leave a single asking loop running, against a request that
 * fails every time.
 */
import { createPinia, setActivePinia } from 'pinia'
import { expect, test, vi } from 'vitest'
import { getUserResourceList } from '@/api/account/permissions'
import { useTokenStore } from '@/store/token'
import { useTabBarPermissions } from './useTabBarPermissions'

vi.mock('@/api/account/permissions')

test('however often the user comes back without a network, the app asks for their rights at one pace', async () => {
  vi.useFakeTimers()
  setActivePinia(createPinia())
  useTokenStore().setTokenModel({ token: 'mine' })
  const ask = vi.mocked(getUserResourceList).mockRejectedValue(new Error('network'))
  const refresh = useTabBarPermissions()
  // The rounds are 300 ms apart, so older loops are still in their 2000 ms pause when a newer
  // refresh replaces them.
  for (let returns = 0; returns < 5; returns++) {
    void refresh()
    await vi.advanceTimersByTimeAsync(300)
  }
  await vi.advanceTimersByTimeAsync(2000)
  ask.mockClear()
  await vi.advanceTimersByTimeAsync(10_000)
  // 10 000 ms at one request per 2000 ms.
  expect(ask).toHaveBeenCalledTimes(5)
  vi.useRealTimers()
})
