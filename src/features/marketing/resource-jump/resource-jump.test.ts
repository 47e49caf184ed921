/*
 * Runs resource jumps against the real stores and page registry, with the service's `get`, the web
 * view and the page navigation replaced by mocks. Each test looks at what was opened; the campaign
 * tests also look at the request and at the message that a refusal leaves in the store.
 */
import { createPinia, setActivePinia } from 'pinia'
import { beforeEach, expect, test, vi } from 'vitest'
import { openWebView } from '@/features/h5/open-web-view'
import { navigateTo, switchTab } from '@/kit/pages'
import { registerPages } from '@/kit/pages/stack'
import { useGlobalMessageStore } from '@/store/global-message'
import { useTokenStore } from '@/store/token'
import { useUserStore } from '@/store/user'
import { openResourceJump } from '.'

/**
 * `vi.mock` runs before the imports, so the mock that its factory uses has to come from
 * `vi.hoisted`.
 */
const ask = vi.hoisted(() => vi.fn())
// `get` returns this one mock for whatever endpoint it is given, so `ask` receives the request's
// parameters.
vi.mock('@/service', async actual => ({ ...(await actual<object>()), get: () => ask }))
vi.mock('@/features/h5/open-web-view', () => ({ openWebView: vi.fn() }))
vi.mock('@/kit/pages', async actual => ({
  ...(await actual<object>()),
  navigateTo: vi.fn(),
  switchTab: vi.fn(),
}))

const load = async () => ({ default: {} })
// '/pages/gone/index' is left out on purpose of the cases below: only registered pages may open.
registerPages(
  [
    { path: 'pages/waybill/index', tab: 2, load },
    { path: 'subs/user/recruit/index', load },
  ],
  '/pages/waybill/index',
)

/**
 * Calls are grouped by function, not by time; an empty list means that nothing opened.
 */
const opened = () =>
  [navigateTo, switchTab, openWebView].flatMap(way => vi.mocked(way).mock.calls.map(([target]) => target))

beforeEach(() => {
  vi.clearAllMocks()
  // A new pinia drops the last test's login and messages, so the token and the user have to be set
  // after it.
  setActivePinia(createPinia())
  useTokenStore().setTokenModel({ token: 'T' })
  useUserStore().userInfoModel = { mtUserDTO: { userBaseId: '9', loginId: '9', accountType: 10 } }
})

/**
 * The request must carry the decoded 'a 7', while the page opens with the address still encoded.
 */
const campaign = '/subs/user/recruit/index?activityId=a%207'
const page = (url: string) => ({
  url,
  title: '活动',
  isToken: true,
  otherParams: expect.anything() as object,
})

test.each([
  ['a tab', 1, '/pages/waybill/index?tab=1', '/pages/waybill/index?tab=1'],
  ['a web page', 20, 'https://example.com', page('https://example.com')],
  ['nothing for a page that the app doesn’t have', 10, '/pages/gone/index', undefined],
  ['nothing for an outside address in the place of a page', 1, 'https://example.com', undefined],
  ['nothing without a jump', '0', '/pages/waybill/index', undefined],
  ['nothing without an address', 1, '', undefined],
])('a resource opens %s', async (_name, jumpType, jumpUrl, target) => {
  await openResourceJump({ jumpType, jumpUrl, resourceTitle: '活动', position: '10' })
  expect(opened()).toEqual(target ? [target] : [])
})

test.each([
  [{ activityQualification: true }, undefined],
  [{ activityQualification: true, unBindingPhoneEmployeeUser: true }, '没有可参加活动'],
  [{ activityQualification: false }, '暂无参加本活动的资格'],
  [null, '暂无参加本活动的资格'],
  [new Error('offline'), '活动资格校验失败，请稍后重试'],
])('the campaign opens for those who may take part: %o', async (model, refusal) => {
  vi.spyOn(console, 'error').mockImplementation(() => {})
  if (model instanceof Error) ask.mockRejectedValue(model)
  else ask.mockResolvedValue({ succeed: true, model })
  await openResourceJump({ jumpType: 1, jumpUrl: campaign })
  expect(ask).toHaveBeenCalledWith({ activityId: 'a 7', employeeId: '9' })
  expect(opened()).toEqual(refusal ? [] : [campaign])
  expect(useGlobalMessageStore().message?.parts[0]?.text).toBe(refusal)
})

test('a visitor logs in first', async () => {
  useTokenStore().clearToken()
  await openResourceJump({ jumpType: 1, jumpUrl: campaign })
  expect(ask).not.toHaveBeenCalled()
  // Checks the campaign alone, so a guard that opens another page doesn't fail the test.
  expect(opened()).not.toContain(campaign)
})
