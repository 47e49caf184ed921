/*
 * Checks which organisation stands on top of the quota tree for each sort of user, and which
 * account `useOrgAccountTree` then loads. The store and the tree code are real; only the three
 * platform queries are mocked, so both tests start from a login written straight into the user
 * store. The two organisations set up before each test serve both tests.
 */
import { createPinia, setActivePinia } from 'pinia'
import { beforeEach, expect, test, vi } from 'vitest'
import { listOrgAccounts, queryOrgCondition, queryOrgPermission } from '@/api/account/organisations'
import { useUserStore } from '@/store/user'
import { loadQuotaOrgTree } from './quota-tree'
import { useOrgAccountTree } from './useOrgAccountTree'

vi.mock('@/api/account/organisations', () => ({
  listOrgAccounts: vi.fn(),
  queryOrgCondition: vi.fn(),
  queryOrgPermission: vi.fn(),
}))

const answer = <Model>(model: Model) => ({ succeed: true, model })
const QUOTA = '633379870442584'

function logIn(mtLevelType: string, currentOrgId: string, belongOrgId = '') {
  useUserStore().userInfoModel = {
    mtUserDTO: { userBaseId: '1', loginId: '1', accountType: 20, mtLevelType },
    companyDTO: { companyId: '61', companyName: '云栈建材' },
    belongOrg: { orgId: belongOrgId },
    currentOrg: { orgId: currentOrgId },
  }
}

beforeEach(() => {
  // The table test reads the first recorded call by its index, so calls left from an earlier case
  // would be checked in its place.
  vi.clearAllMocks()
  setActivePinia(createPinia())
  // 93 lies below 92, whose own parent is not in the list, so 92 becomes the top of the built
  // tree.
  vi.mocked(queryOrgCondition).mockResolvedValue(
    answer([
      { id: '2', bizId: '92', parentOrgId: '1', orgName: '昆山营业部' },
      { id: '3', bizId: '93', parentOrgId: '2', orgName: '昆山仓' },
    ]),
  )
})

// The user is given as level, current organisation and own organisation. The fourth case has "61"
// as its own organisation, which equals the company's id, so the query goes out with an empty
// `funcId`.
test.each([
  ['an administrator of the company', ['1', ''], 20, '', '0'],
  ['an administrator in an organisation', ['1', '92'], 20, QUOTA, '92'],
  ['a member who may see the whole company', ['3', '92', '92'], 10, QUOTA, '0'],
  ['a member who belongs to the company itself', ['3', '61', '61'], 10, '', '0'],
  ['a member of an organisation', ['2', '92', '92'], 20, QUOTA, '92'],
  ['a member whose permission is not known', ['2', '92', '92'], undefined, QUOTA, '92'],
] as const)('%s sees the quota from the top', async (_name, user, permissionLevel, funcId, topId) => {
  logIn(...(user as unknown as [string, string]))
  if (permissionLevel) vi.mocked(queryOrgPermission).mockResolvedValue(answer({ permissionLevel }))
  else vi.mocked(queryOrgPermission).mockRejectedValue(new Error('network'))
  const tree = await loadQuotaOrgTree()
  expect(vi.mocked(queryOrgCondition).mock.calls[0]![0]).toEqual({ funcId })
  expect(tree.map(({ bizId }) => bizId)).toEqual([topId])
})

test('the account is that of the topmost organisation, then of the chosen one', async () => {
  logIn('1', '')
  vi.mocked(listOrgAccounts).mockResolvedValue(
    answer([{ orgId: '0', cacheBal: '12.5' as unknown as number, accumAllocatedAmt: undefined }]),
  )
  // The account comes without a name and with its balance as text: the company's name fills in,
  // and "12.5" becomes 12.5.
  const { state, init, selectNode } = useOrgAccountTree()
  await init()
  expect(listOrgAccounts).toHaveBeenLastCalledWith(
    expect.objectContaining({ parentOrgId: '0', parentOrgName: '云栈建材', orgIds: ['92'] }),
  )
  expect(state.value).toMatchObject({
    orgName: '云栈建材',
    balance: 12.5,
    accumAllocatedAmt: undefined,
    children: [],
  })

  const [company] = await loadQuotaOrgTree()
  await selectNode(company!.children[0])
  expect(listOrgAccounts).toHaveBeenLastCalledWith(
    expect.objectContaining({ parentOrgId: '92', parentOrgName: '昆山营业部', orgIds: ['93'] }),
  )

  // A failed load rejects to the caller and leaves the last state standing.
  vi.mocked(listOrgAccounts).mockRejectedValue(new Error('network'))
  await expect(selectNode()).rejects.toThrow('network')
  expect(state.value.balance).toBe(12.5)
})
