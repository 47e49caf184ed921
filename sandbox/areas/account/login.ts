import { createDecipheriv, randomInt, randomUUID } from 'node:crypto'
import { fixedCodes } from '../../accounts'
import { fail, ok } from '../../answer'
import { area } from '../../area'
import type { Call } from '../../area'
import { drawCode } from './picture-code'
import { logIn, ownAccount, personByPhone, register } from '../../people'
import type { Account, People, Person } from '../../people'

const passwordKey = process.env.SANDBOX_PASSWORD_KEY ?? 'sandbox-aes-key1'
/** The phone number of the phone that runs the app, for the login with one tap. */
const ownNumber = '13800000004'

const seed = () => ({
  /** Account → wrong passwords since the last login. */
  wrongPasswords: new Map<string, number>(),
  /** Key of the picture → code that it shows. */
  pictures: new Map<string, string>(),
  /** Phone numbers that an SMS code was sent to. */
  sentCodes: new Set<string>(),
  /** Ticket for the web page about the deletion of an account → whose account. */
  tickets: new Map<string, Person>(),
})
type LoginCall = Call<ReturnType<typeof seed>, Record<string, unknown>, Account | undefined>

function decrypt(password: string) {
  const decipher = createDecipheriv('aes-128-ecb', passwordKey, null)
  return decipher.update(password, 'base64', 'utf8') + decipher.final('utf8')
}

const needsPicture = ({ state }: LoginCall, account: string) => (state.wrongPasswords.get(account) ?? 0) >= 2

/** Each picture can be tried once. */
function isPictureCodeRight({ state, text }: LoginCall) {
  const code = state.pictures.get(text('verifyUuid'))
  state.pictures.delete(text('verifyUuid'))
  return code === text('verifyCode')
}

/** A phone number leads to the person's own account, a login name to the place in a company. */
function accountFor(people: People, name: string, password: string) {
  const person = personByPhone(people, name)
  if (person) return person.password && person.password === password ? ownAccount(people, person) : undefined
  return people.accounts.find(
    ({ employee }) => employee?.loginName === name && employee.password === password,
  )
}

function loggedIn(people: People, account: Account) {
  return ok({ token: logIn(people, account), revokedStatus: account.person?.deletion === 'applied' ? 1 : 0 })
}

const isPhone = (text: string) => /^1\d{10}$/.test(text)
const samePerson = (person: Person | undefined) => (account: Account) =>
  Boolean(person) && account.person === person

export default area({
  seed,
  open: {
    'P /account-login/by-password': call => {
      const { people, state, text } = call
      const name = text('account')
      if (needsPicture(call, name) && !isPictureCodeRight(call)) return fail('图形验证码错误')
      let password: string
      try {
        password = decrypt(text('password'))
      } catch {
        return fail('沙盒：密码没有按约定加密')
      }
      const account = accountFor(people, name, password)
      if (!account) {
        state.wrongPasswords.set(name, (state.wrongPasswords.get(name) ?? 0) + 1)
        return fail('账号或密码错误')
      }
      state.wrongPasswords.delete(name)
      return loggedIn(people, account)
    },

    'P /account-login/verification-code/check': call =>
      ok({ flag: needsPicture(call, call.text('account')) }),

    'P /account-login/verification-code/fetch': ({ state, text }) => {
      state.pictures.set(text('verifyUuid'), fixedCodes.picture)
      return ok({ verificationCodes: [drawCode(fixedCodes.picture, randomInt(1000)).toString('base64')] })
    },

    'P /account-login/sms/verify-code/send': call => {
      const phone = call.text('telephone')
      if (!isPhone(phone)) return fail('手机号格式不正确')
      if (needsPicture(call, phone) && !isPictureCodeRight(call)) return fail('图形验证码错误')
      call.state.sentCodes.add(phone)
      return ok()
    },

    'P /account-login/by-telephone/sms': ({ people, state, text }) => {
      const phone = text('telephone')
      if (!state.sentCodes.has(phone)) return fail('请先获取验证码')
      if (text('smsVerificationCode') !== fixedCodes.sms) return fail('验证码错误')
      state.sentCodes.delete(phone)
      state.wrongPasswords.delete(phone)
      return loggedIn(people, ownAccount(people, personByPhone(people, phone) ?? register(people, phone)))
    },

    'P /account-login/login/one-click-login': ({ people }) =>
      loggedIn(people, ownAccount(people, personByPhone(people, ownNumber)!)),

    'P /mobile/get-mobile': () => ok([{ phoneNumber: ownNumber }]),

    'P /account-login/account-status/query': ({ people, text }) => {
      if (personByPhone(people, text('telephone'))) return ok({ accountStatus: '1' })
      const isDeleted = people.persons.some(({ phone }) => phone === text('telephone'))
      return ok({ accountStatus: isDeleted ? '2' : '0' })
    },

    /** Codes that confirm something else than a login, such as a new phone number. */
    'P /msg/send-sms-verification-code': ({ state, text }) => {
      if (!isPhone(text('mobile'))) return fail('手机号格式不正确')
      state.sentCodes.add(text('mobile'))
      return ok(true)
    },

    'P /msg/check-verification-code': ({ state, text }) => {
      const checkFlag = state.sentCodes.has(text('mobile')) && text('verificationCode') === fixedCodes.sms
      return ok({ checkFlag, message: checkFlag ? '' : '验证码错误' })
    },
  },

  signedIn: {
    /** Another account of the same person, by its login or, for the person's own account, by the user. */
    'P /account-login/change/system': ({ people, user, text }) => {
      const mine = people.accounts.filter(samePerson(user.person))
      const account = text('loginId')
        ? mine.find(({ loginId }) => loginId === text('loginId'))
        : mine.find(({ person, employee }) => !employee && person?.userId === text('userId'))
      if (!account) return fail('没有权限切换到该账号')
      return ok({ targetToken: logIn(people, account) })
    },

    'P /account-login/match-operator-and-change-token': ({ people, text }) => {
      const account = people.sessions.get(text('token'))
      return ok({ token: account ? logIn(people, account) : '' })
    },

    '/hqzn-orch-platform/token/change/system': ({ state, user }) => {
      if (!user.person) return fail('账号未绑定个人用户')
      const ticket = randomUUID()
      state.tickets.set(ticket, user.person)
      return ok({ ticket })
    },

    /** Gives an employee's account to the person who has just logged in with a phone number. */
    'S /real-name/bind-user': ({ people, user, text }) => {
      const account = people.accounts.find(({ employee }) => employee?.operatorId === text('operatorId'))
      if (!account || !user.person) return fail('未找到员工账号')
      if (account.person && account.person !== user.person) return fail('该员工账号已绑定其他用户')
      account.person = user.person
      return ok(true)
    },
  },
})
