/*
 * Checks where a user lands after logging in. Navigation and the web view are mocked, while the
 * page table is real and filled below with two tabs and one ordinary page. Destinations kept from
 * before the login take precedence over the one passed in, and each is used up once.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { navigateTo, redirectTo, reLaunch, switchTab } from '@/kit/pages'
import { registerPages } from '@/kit/pages/stack'
import { openWebView } from '@/features/h5/open-web-view'
import { storage } from '@/kit/storage'
import {
  goToLoginWithH5Redirect,
  keepH5Redirect,
  navigateAfterLogin,
  savePendingRecruitLink,
} from './post-login'

vi.mock('@/features/h5/open-web-view', () => ({ openWebView: vi.fn() }))
vi.mock('@/kit/pages', async actual => {
  const mocked = ['navigateTo', 'redirectTo', 'reLaunch', 'switchTab'].map(name => [name, vi.fn()])
  return { ...(await actual<object>()), ...Object.fromEntries(mocked) }
})

const load = async () => ({ default: {} })
// The expected calls follow from this table: tabs are reached with `switchTab`, the ordinary page
// with `redirectTo`, and an address that isn't listed ends at the home page.
registerPages(
  [
    { path: 'pages/home/index', tab: 0, load },
    { path: 'pages/receive/index', tab: 3, load },
    { path: 'subs/user/profile/index', load },
  ],
  '/pages/home/index',
)

beforeEach(() => {
  vi.clearAllMocks()
  // Kept destinations outlive a test and would win over the one under test.
  storage.remove('recruitSmsToIndex')
  keepH5Redirect('')
})

test.each([
  ['a tab', '/pages/receive/index', () => expect(switchTab).toHaveBeenCalledWith('/pages/receive/index')],
  [
    'a page with its query',
    '/subs/user/profile/index?a=%2B',
    () => expect(redirectTo).toHaveBeenCalledWith('/subs/user/profile/index?a=%2B'),
  ],
  [
    'a stranger’s address',
    'https://example.com',
    () => expect(switchTab).toHaveBeenCalledWith('/pages/home/index'),
  ],
  ['nothing', '', () => expect(switchTab).toHaveBeenCalledWith('/pages/home/index')],
])('after a login the user lands where they were going: %s', async (_, redirectUrl, check) => {
  await navigateAfterLogin({ redirectUrl })
  check()
  expect(openWebView).not.toHaveBeenCalled()
})

test('the campaign comes first, then the H5 page that asked for the login, each once', async () => {
  savePendingRecruitLink(' A 7 ')
  await goToLoginWithH5Redirect('https://h5/x?y=1')
  expect(navigateTo).toHaveBeenCalledWith('/subs/login/login/index?h5Redirect=https%3A%2F%2Fh5%2Fx%3Fy%3D1')

  // The same target is passed three times. The first call uses up the campaign, the second the H5
  // page, and only the third reaches the target itself, where `isToRealName` beats `redirectUrl`.
  const target = { redirectUrl: '/pages/receive/index', isToRealName: true }
  await navigateAfterLogin(target)
  expect(reLaunch).toHaveBeenLastCalledWith('/subs/user/recruit/index?activityId=A%207')
  await navigateAfterLogin(target)
  expect(openWebView).toHaveBeenCalledWith({ url: 'https://h5/x?y=1', isToken: true, useRedirect: true })
  await navigateAfterLogin(target)
  expect(reLaunch).toHaveBeenLastCalledWith('/subs/login/identity/index')
})
