import { createPinia, setActivePinia } from 'pinia'
import { beforeEach, expect, test, vi } from 'vitest'
import { forgetLoads } from '@/async/shared-load'
import { storage } from '@/kit/storage'
import { ServiceFailure } from '@/service'
import { accountKey } from '@/store/account-key'
import { useTokenStore } from '@/store/token'
import { useUserStore } from '@/store/user'
import {
  getAuthorizedOrgIds,
  getOrgDisplayName,
  listPermittedOrgs,
  queryPermittedData,
  queryPermittedOrgs,
} from './permitted'

const queryOrgCondition = vi.hoisted(() => vi.fn())
vi.mock('@/api/account/organisations', () => ({ queryOrgCondition }))

const answer = (model: unknown) => queryOrgCondition.mockResolvedValue({ succeed: true, model })

function logIn({ orgId = '', isAdmin = false, companyId = '1' }) {
  useUserStore().userInfoModel = {
    mtUserDTO: { userBaseId: '9', loginId: '9', accountType: 20, mtLevelType: isAdmin ? '1' : '3' },
    companyDTO: { companyId },
    currentOrg: { orgId },
  }
}

beforeEach(() => {
  setActivePinia(createPinia())
  queryOrgCondition.mockReset()
  answer([])
})

test.each([
  ['nobody outside an organisation', {}, 'f', undefined],
  ['an administrator without a function', { orgId: '5', isAdmin: true }, '', undefined],
  ['an administrator with a function', { orgId: '5', isAdmin: true }, 'f', 'f'],
  ['a member without a function', { orgId: '5' }, '', ''],
])('a function limits %s', async (_name, user, funcId, sent) => {
  logIn(user)
  await queryPermittedOrgs({ companyId: '1', funcId })
  expect(queryOrgCondition.mock.calls[0]![0].funcId).toBe(sent)
})

test.each([
  ['a list', [{ bizId: '7' }], 1],
  ['a record with a list', { records: [{ bizId: '7' }] }, 1],
  ['a record without one', { total: 0 }, 0],
  ['nothing', null, 0],
])('%s holds the organisations', async (_name, model, count) => {
  logIn({})
  answer(model)
  expect(await listPermittedOrgs()).toHaveLength(count)
  expect(queryOrgCondition).toHaveBeenCalledWith({ bizCode: 10, companyId: '1' })
})

test('without a company nothing is asked', async () => {
  logIn({ companyId: ' ' })
  expect(await listPermittedOrgs()).toEqual([])
  expect(await getOrgDisplayName(' ')).toBe('')
  expect(queryOrgCondition).not.toHaveBeenCalled()
})

test('a refusal rejects with the server’s words, and leaves a name empty', async () => {
  logIn({})
  queryOrgCondition.mockRejectedValue(new ServiceFailure('refused', '无权限', { message: '无权限' }))
  await expect(listPermittedOrgs()).rejects.toThrow('无权限')
  expect(await getOrgDisplayName('7')).toBe('')
})

test('ids are distinct texts, names fall back to the long one', async () => {
  logIn({})
  answer([{ bizId: 7, orgShortName: ' ', orgName: '华东 ' }, { bizId: 7 }, { bizId: null }, { bizId: 8 }])
  expect(await getAuthorizedOrgIds()).toEqual(['7', '8'])
  expect(await getOrgDisplayName(' 7 ')).toBe('华东')
  expect(await getOrgDisplayName('9')).toBe('')
})

test('data is asked for by the organisations of last time, and counts only while they are the same', async () => {
  forgetLoads()
  useTokenStore().setTokenModel({ token: 'T' })
  logIn({})
  const query = vi.fn(async (orgIds: string[]) => `of ${orgIds.join()}`)
  const ask = () => queryPermittedData('f', query)

  answer([{ bizId: '7' }])
  expect(await ask()).toBe('of 7')
  forgetLoads()
  expect([await ask(), query.mock.calls.length]).toEqual(['of 7', 2])

  forgetLoads()
  answer([{ bizId: '8' }])
  expect([await ask(), query.mock.calls.length]).toEqual(['of 8', 4])

  // The next account has the same organisations, but not the same data.
  forgetLoads()
  const early = ask()
  logIn({ companyId: '2' })
  expect([await early, query.mock.calls.length]).toEqual(['of 8', 6])
})

test.each([[{ f: 'x' }], [{ f: { length: 1 }, g: [7] }], ['x']])(
  'with %j in the storage the data comes all the same',
  async told => {
    forgetLoads()
    useTokenStore().setTokenModel({ token: 'T' })
    logIn({})
    answer([{ bizId: '7' }])
    storage.set('permitted-organisations', { [accountKey()]: told })
    expect(await queryPermittedData('f', async orgIds => orgIds)).toEqual(['7'])
  },
)
