/*
 * Tests the way into another organisation and back, with real stores and a real tree but a mocked
 * API. The user starts in organisation 91 or 92, a switch is made, and the tests look at the
 * request, the toast and the current organisation in the store. Fake timers make the pause before
 * the home page measurable. The cases cover stale or failing user data, a refused switch and the
 * targets that are turned down without a request.
 */
import { createPinia, setActivePinia } from 'pinia'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { getUserInfo } from '@/api/account/account'
import { switchOrg } from '@/api/account/organisations'
import { buildOrgTree } from '@/features/account/organisations/tree'
import { switchTab } from '@/kit/pages'
import { shownToast, toast } from '@/kit/toast'
import { useTokenStore } from '@/store/token'
import { useUserStore } from '@/store/user'
import { useOrganisationSwitch } from './useOrganisationSwitch'

vi.mock('@/api/account/account', () => ({ getUserInfo: vi.fn(), findPlfUser: async () => ({}) }))
vi.mock('@/api/platform/messages', () => ({ countUnreadMessages: async () => 0 }))
vi.mock('@/api/account/organisations', () => ({ switchOrg: vi.fn() }))
vi.mock('@/store/rights', async actual => ({ ...(await actual<object>()), isGranted: async () => true }))
vi.mock('@/kit/pages', async actual => ({
  ...(await actual<object>()),
  // The page counts as still open, so a finished switch goes on to the home page.
  usePage: () => ({ onTop: true }),
  onBackPress: vi.fn(),
  switchTab: vi.fn(),
}))

const own = { orgId: '91', orgName: '昆山营业部' }
/**
 * The second node has deptStatus 10, which makes it the disabled one.
 */
const [other, disabled] = buildOrgTree([
  { id: '2', bizId: '92', orgName: '苏州云栈建材有限公司太仓港营业部', orgShortName: '太仓港营业部' },
  { id: '3', bizId: '93', deptStatus: 10 },
])

/**
 * Level '1' stands for an administrator, who has no organisation of their own; others belong to
 * 91.
 */
const userIn = (orgId: string, mtLevelType = '3') => ({
  mtUserDTO: { userBaseId: '1', loginId: '1', accountType: 20, mtLevelType },
  companyDTO: { companyId: '1' },
  belongOrg: mtLevelType === '1' ? undefined : own,
  currentOrg: { orgId },
})
const told = () => shownToast.value?.text

beforeEach(() => {
  vi.useFakeTimers()
  vi.clearAllMocks()
  toast.close()
  setActivePinia(createPinia())
  useTokenStore().setTokenModel({ token: 'token' })
  // Set again before each test, because the first table below replaces it.
  vi.mocked(getUserInfo).mockResolvedValue(userIn('91'))
})
afterEach(() => vi.useRealTimers())

test.each([
  ['an older answer comes in between', () => Promise.resolve(userIn('92'))],
  ['the user can’t be asked about just now', () => Promise.reject(new Error('network'))],
])('who enters an organisation sees its data at home, even when %s', async (_name, loadUser) => {
  useUserStore().acceptUser(userIn('91'))
  vi.mocked(getUserInfo).mockImplementation(loadUser)
  // Only the first request gets this late answer, which still names 91 and arrives after 50 ms,
  // during the switch. Later requests get the answer of the row.
  vi.mocked(getUserInfo).mockImplementationOnce(
    () => new Promise(resolve => setTimeout(resolve, 50, userIn('91'))),
  )
  void useUserStore().loadUserInfo(true)
  const { chosen, enter, isMoving } = useOrganisationSwitch()
  chosen.value = other
  void enter()
  // The second call comes while the first is running and must not send another request.
  void enter()
  // At 700 ms the pause of 800 ms still lasts: success is told and the store says 92, but the page
  // hasn't moved. The next 100 ms complete it.
  await vi.advanceTimersByTimeAsync(700)
  expect(switchOrg).toHaveBeenCalledExactlyOnceWith(
    { orgId: '92', orgName: other!.orgName },
    { refusalText: '切换组织失败' },
  )
  expect([told(), useUserStore().currentOrgModel?.orgId]).toEqual(['切换组织成功', '92'])
  expect([isMoving.value, vi.mocked(switchTab).mock.calls]).toEqual([true, []])
  await vi.advanceTimersByTimeAsync(100)
  expect(switchTab).toHaveBeenCalledExactlyOnceWith('/pages/home/index')
})

test.each([
  ['an administrator returns to the company', userIn('92', '1'), { orgId: '', orgName: '' }],
  ['a member returns to the own organisation', userIn('92'), own],
])('%s', async (_name, user, target) => {
  useUserStore().acceptUser(user)
  // Not awaited, because the move pauses on a faked timer that nobody advances that far.
  void useOrganisationSwitch().goBackToOwn()
  await vi.advanceTimersByTimeAsync(0)
  expect(switchOrg).toHaveBeenCalledWith(target, { refusalText: '切回自己账号失败' })
})

test('a switch that failed on the server too is no success', async () => {
  useUserStore().acceptUser(userIn('91'))
  vi.mocked(switchOrg).mockRejectedValueOnce(new Error('network'))
  const { chosen, enter } = useOrganisationSwitch()
  chosen.value = other
  // After the error the user is loaded again and is still in 91, not 92, so the failure is passed
  // on and no success is told.
  await expect(enter()).rejects.toThrow('network')
  expect([told(), useUserStore().currentOrgModel?.orgId]).toEqual([undefined, '91'])
})

// Each guard is met in turn: already there, disabled, without an id, and already at the own
// organisation. None of them may reach the server.
test('there is nothing to do for who is there already, and nothing to see in a disabled organisation', async () => {
  useUserStore().acceptUser(userIn('92'))
  const { chosen, enter } = useOrganisationSwitch()
  chosen.value = other
  await enter()
  expect(told()).toBe('当前已在该组织下')
  chosen.value = disabled
  await enter()
  expect(told()).toBe('该组织已停用，无法切换')
  chosen.value = { ...other!, bizId: '' }
  await enter()
  expect(told()).toBe('缺少组织id，无法切换')
  useUserStore().acceptUser(userIn('91'))
  await useOrganisationSwitch().goBackToOwn()
  expect(told()).toBe('当前已是自己账号')
  expect(switchOrg).not.toHaveBeenCalled()
})
