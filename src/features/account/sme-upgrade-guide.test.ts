/*
 * Runs the guide with a mocked answer of the check and confirms the message, if there is one. A
 * case that is told must end with one navigation and the new edition in the user store; the others
 * must leave both untouched.
 */
import { createPinia, setActivePinia } from 'pinia'
import { beforeEach, expect, test, vi } from 'vitest'
import { navigateTo } from '@/kit/pages'
import { useGlobalMessageStore } from '@/store/global-message'
import { useUserStore } from '@/store/user'
import { showSmeUpgradeGuide } from './sme-upgrade-guide'

/**
 * Hoisted because vi.mock moves above the imports, and its factory needs this function by then.
 */
const checkGuidePopupShown = vi.hoisted(() => vi.fn())
vi.mock('@/api/account/personal-shippers', () => ({ checkGuidePopupShown }))
vi.mock('@/kit/pages', async actual => ({ ...(await actual<object>()), navigateTo: vi.fn() }))

beforeEach(() => {
  vi.clearAllMocks()
  setActivePinia(createPinia())
})

test.each([
  ['a small shipper', '7', { model: false }, true],
  ['a small shipper who has seen it', '7', { model: true }, false],
  ['a small shipper without a network', '7', undefined, false],
  ['another company', '1', { model: false }, false],
])('%s is told: %4$s', async (_name, companyType, answer, isTold) => {
  vi.spyOn(console, 'error').mockImplementation(() => {})
  useUserStore().userInfoModel = { companyDTO: { companyId: '1', companyType } }
  // The case without an answer stands for a failed request, which the guide must swallow.
  if (answer) checkGuidePopupShown.mockResolvedValue(answer)
  else checkGuidePopupShown.mockRejectedValue(new Error('offline'))

  const guide = showSmeUpgradeGuide()
  await vi.waitFor(() => expect(checkGuidePopupShown).toHaveBeenCalledTimes(companyType === '7' ? 1 : 0))
  // waitFor ends as soon as the check is called; this lets its answer arrive before the message is
  // looked for.
  await Promise.resolve()
  expect(useGlobalMessageStore().message !== undefined).toBe(isTold)
  useGlobalMessageStore().handleResult({ action: 'confirm' })
  await guide
  expect(navigateTo).toHaveBeenCalledTimes(isTold ? 1 : 0)
  expect(useUserStore().carryCooperatorType).toBe(isTold ? '90' : '')
})
