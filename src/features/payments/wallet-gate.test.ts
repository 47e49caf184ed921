/*
 * Checks where `openWalletPart` leads for each state of the wallet: to a page, to the cashier or
 * to a dialog. Navigation and the cashier are mocked, while the message store is real, so the
 * tests can read a dialog and answer it.
 */
import { createPinia, setActivePinia } from 'pinia'
import { beforeEach, expect, test, vi } from 'vitest'
import { openCashierPage } from '@/features/h5/cashier'
import { navigateTo } from '@/kit/pages'
import { useGlobalMessageStore } from '@/store/global-message'
import { openWalletPart } from './wallet-gate'

// The rest of the module stays real, as the gate also takes its page codes from there.
vi.mock('@/features/h5/cashier', async actual => ({ ...(await actual<object>()), openCashierPage: vi.fn() }))
vi.mock('@/kit/pages', async actual => ({ ...(await actual<object>()), navigateTo: vi.fn() }))

beforeEach(() => {
  vi.clearAllMocks()
  setActivePinia(createPinia())
})

test('an open wallet shows a page of the app, or one of the cashier', async () => {
  await openWalletPart('51', '200', '/subs/user/bank-list/index')
  expect(navigateTo).toHaveBeenCalledExactlyOnceWith('/subs/user/bank-list/index')
  expect(openCashierPage).not.toHaveBeenCalled()
  await openWalletPart('51', '200', '', '余额')
  expect(openCashierPage).toHaveBeenCalledExactlyOnceWith('200', { title: '余额' })
})

test.each([
  ['52', '开户失败，请联系管理员', 0],
  ['15', '银行开户中，请耐心等待开户', 0],
  ['', '账户状态异常，请联系管理员', 0],
  ['80', '当前尚未开通钱包，是否立即开通？', 1],
])('a wallet in state "%s" says why it stays shut: %s', async (tag, text, opened) => {
  // Not awaited yet: in state "80" the promise waits for the answer given below, so awaiting it
  // here would hang.
  const done = openWalletPart(tag, '200')
  const dialogs = useGlobalMessageStore()
  expect(dialogs.message?.parts[0]?.text).toBe(text)
  dialogs.handleResult({ action: 'confirm' })
  await done
  expect(openCashierPage).toHaveBeenCalledTimes(opened)
})
