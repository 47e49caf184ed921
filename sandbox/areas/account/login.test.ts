// @vitest-environment node
import { afterAll, beforeAll, beforeEach, expect, test } from 'vitest'
import { createClient } from '../../client'
import type { Client } from '../../client'
import { cancelledPhone, demoAccounts } from '../../people/accounts'
import { startSandbox } from '../../server/start'

/**
 * Only describes the answer to the type checker; a field that the server renames shows up as
 * undefined in an expectation.
 */
interface UserInfo {
  mtUserDTO: { loginId: string; phoneNum: string; accountType: number; realNameStatus: string }
  companyDTO?: { companyId: string; companyName: string }
  tokenInfoDTO: { userId: string; operatorId: string }
}

/**
 * One server runs for all tests, while the client is replaced before each.
 */
let sandbox: Awaited<ReturnType<typeof startSandbox>>
let app: Client
beforeAll(async () => {
  sandbox = await startSandbox({ quiet: true })
})
beforeEach(() => {
  // Brings back the seeded data. Otherwise the wrong passwords of one test would make the next one
  // ask for a picture code.
  sandbox.reset()
  app = createClient(sandbox.url)
})
afterAll(() => sandbox.close())

/**
 * Reads `app` at the time of the call, so it asks with the client and token of the running test.
 */
const userInfo = async () => (await app.call<UserInfo>('S /mt-user/get-user-info')).model
const companies = async () =>
  (
    await app.call<
      { loginId: string; companyShortName: string; operatorId: string; defaultCompanyFlag: number }[]
    >('S /plf-company-member-plf-usr/find-company-operator-list-by-plf-user')
  ).model

/** Logs a person in and goes on into the default company. */
const functionsOf = async (phone: string, password: string) => {
  // The steps depend on each other: the personal login gives the list of places, the place gives a
  // second token, and only with that token do the later calls speak for the company account.
  await app.logIn(phone, password)
  const place = (await companies()).find(({ defaultCompanyFlag }) => defaultCompanyFlag === 1)
  // The whole row is sent; its `loginId` names the account to change into.
  const { model } = await app.call<{ targetToken: string }>('P /account-login/change/system', place)
  app.useToken(model.targetToken)
  const { companyDTO } = await userInfo()
  const list = await app.call<{ id: string; funcId: string }[]>(
    'S /mt-user/get-user-resource-list',
    companyDTO,
  )
  return list.model.map(({ funcId }) => funcId)
}

test.each(demoAccounts)('$account can log in', async ({ account, password }) => {
  expect((await app.logIn(account, password)).succeed).toBe(true)
  const { mtUserDTO } = await userInfo()
  // A name of digits only is a phone number and leads to a personal account, 10. Any other is an
  // employee's login name, 20.
  expect(mtUserDTO.accountType).toBe(/^\d+$/.test(account) ? 10 : 20)
})

test('a person moves into the default company and gets the functions granted there', async () => {
  // Functions that the owner has and the staff member must lack.
  const tabs = ['854412821948781', '814398456654742']
  expect(await functionsOf('13800000001', 'owner123')).toEqual(expect.arrayContaining(tabs))
  const staff = await functionsOf('13800000002', 'staff123')
  // Shows that the staff list isn't empty, without which the next expectation would prove nothing.
  expect(staff).toContain('198489991707713')
  expect(staff.filter(id => tabs.includes(id))).toEqual([])
})

test('nobody gets into the account of somebody else', async () => {
  await app.logIn('13800000001', 'owner123')
  // Taken while the owner is logged in, to be used later with the token of somebody else.
  const loginId = (await companies())[0]?.loginId
  // An undefined id would be refused as well, and the test would pass for the wrong reason.
  expect(loginId).toBeTruthy()
  await app.logIn('13800000002', 'staff123')
  expect(await app.call('P /account-login/change/system', { loginId })).toMatchObject({ succeed: false })
})

test('two wrong passwords ask for the picture code, which counts once', async () => {
  const account = '13800000001'
  const isPictureAsked = async () =>
    (await app.call<{ flag: boolean }>('P /account-login/verification-code/check', { account })).model.flag

  expect(await app.logIn(account, 'wrong')).toMatchObject({ succeed: false, message: '账号或密码错误' })
  expect(await isPictureAsked()).toBe(false)
  await app.logIn(account, 'wrong')
  expect(await isPictureAsked()).toBe(true)
  // The password is right, but after two wrong ones no login passes without a picture code.
  expect(await app.logIn(account, 'owner123')).toMatchObject({ succeed: false, message: '图形验证码错误' })

  // The client chooses the key itself. The code has to equal `fixedCodes.picture`.
  const picture = { verifyUuid: 'a-key', verifyCode: '8888' }
  await app.call('P /account-login/verification-code/fetch', picture)
  // The picture is accepted here and used up, though the password fails.
  expect((await app.logIn(account, 'wrong', picture)).message).toBe('账号或密码错误')
  // Now even the right password is refused, as the picture under this key is gone.
  expect((await app.logIn(account, 'owner123', picture)).message).toBe('图形验证码错误')
  await app.call('P /account-login/verification-code/fetch', picture)
  expect((await app.logIn(account, 'owner123', picture)).succeed).toBe(true)
  // The successful login has cleared the count.
  expect(await isPictureAsked()).toBe(false)
})

test('an SMS code registers a phone number that nobody has', async () => {
  // The number of somebody who cancelled the account: it is still on record, which gives status
  // "2", but belongs to nobody and can be registered again.
  const telephone = cancelledPhone
  const status = async () =>
    (await app.call<{ accountStatus: string }>('P /account-login/account-status/query', { telephone })).model
  const logIn = (smsVerificationCode: string) =>
    app.call<{ token: string }>('P /account-login/by-telephone/sms', { telephone, smsVerificationCode })

  expect(await status()).toEqual({ accountStatus: '2' })
  // The code itself would be right; what is missing is the request for it.
  expect((await logIn('123456')).message).toBe('请先获取验证码')
  await app.call('P /account-login/sms/verify-code/send', { telephone })
  expect((await logIn('654321')).message).toBe('验证码错误')
  // Works without a second request, because the wrong code before it didn't use up the sent one.
  app.useToken((await logIn('123456')).model.token)
  expect((await userInfo()).mtUserDTO).toMatchObject({
    phoneNum: telephone,
    accountType: 10,
    realNameStatus: '10',
  })
  expect(await status()).toEqual({ accountStatus: '1' })
})

// 13800000002 has a company to enter.
test.each([
  ['13800000005', 'person123', true],
  ['13800000002', 'staff123', false],
])(
  'whoever is bound to an employee’s account has one company to enter: %s',
  async (phone, password, isNew) => {
    await app.logIn('newcomer', 'staff123')
    // Kept from the newcomer's session, since the binding below runs under another login and needs
    // this operator id. The user id "0" shows that no person is bound yet.
    const { tokenInfoDTO } = await userInfo()
    expect(tokenInfoDTO.userId).toBe('0')
    await app.logIn(phone, password)
    await app.call('S /real-name/bind-user', { operatorId: tokenInfoDTO.operatorId })
    const entered = (await companies()).filter(({ defaultCompanyFlag }) => defaultCompanyFlag === 1)
    // Compares the whole list, so there must be exactly one default. It is the new place for a
    // person who had none, [true], and stays the old one for somebody who had, [false].
    expect(entered.map(({ operatorId }) => operatorId === tokenInfoDTO.operatorId)).toEqual([isNew])
  },
)
