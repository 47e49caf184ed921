/*
 * Checks that a wallet's state is shown only for the login it was fetched under.
 */
import { createPinia, setActivePinia } from 'pinia'
import { expect, test, vi } from 'vitest'
import { useTokenStore } from '@/store/token'
import { fetchWalletStatus, walletStatus } from './wallet-status'

vi.mock('@/api/payments/wallet', async actual => ({
  ...(await actual<object>()),
  checkAccountRelationStatus: async () => ({ model: { accountAuthTag: 51 } }),
}))

test('the state of a wallet ends with its login', async () => {
  setActivePinia(createPinia())
  useTokenStore().setTokenModel({ token: 'T' })
  await fetchWalletStatus()
  // The number 51 from the platform is kept as text.
  expect(walletStatus.value.accountAuthTag).toBe('51')
  // Nobody resets the tags; the changed account key alone hides them.
  useTokenStore().clearToken()
  expect(walletStatus.value.accountAuthTag).toBe('')
})
