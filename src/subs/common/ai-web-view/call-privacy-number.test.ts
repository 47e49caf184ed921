/*
 * Checks that incomplete data from the H5 page leads to a message and complete data to the
 * authorisation page. Only `navigateTo` is replaced, so the address is built by the real code.
 */
import { expect, test, vi } from 'vitest'
import { navigateTo } from '@/kit/pages'
import { shownToast } from '@/kit/toast'
import { callPrivacyNumberFromH5 } from './call-privacy-number'

vi.mock('@/kit/pages', async actual => ({ ...(await actual<object>()), navigateTo: vi.fn() }))

test('a driver is called once the assistant has told whom and why', async () => {
  await callPrivacyNumberFromH5({ bizId: 'G1', bizType: 10 })
  expect(shownToast.value?.text).toBe('拨打参数不完整')
  expect(navigateTo).not.toHaveBeenCalled()
  // The empty `telA` and the fields that weren't sent don't appear in the address.
  await callPrivacyNumberFromH5({ bizId: 'G1', bizType: 10, telB: '138', telA: '' })
  expect(navigateTo).toHaveBeenCalledExactlyOnceWith(
    '/subs/waybill/phone-auth/index?bizId=G1&bizType=10&telB=138',
  )
})
