import { randomUUID } from 'node:crypto'
import type { bindOperator } from '../../../src/api/account/account'
import type { bindEmployee } from '../../../src/api/account/companies'
import type { changeSystem, exchangeOperatorToken, issueSystemTicket } from '../../../src/api/account/login'
import { fail, ok } from '../../answer'
import { area } from '../../area'
import { bindTo, logIn, type Person, personByPhone, plfUserIdOf } from '../../people/people'
import login from './login'

/** The ways from one login to another account, or to another system of the platform. */
const switching = area({
  /** Ticket for the web page about the deletion of an account → whose account. */
  seed: () => ({ tickets: new Map<string, Person>() }),
})

/** Another account of the same person, by its login or, for the person's own account, by the user. */
switching.on<typeof changeSystem>('P /account-login/change/system', ({ people, user, text }) => {
  const mine = people.accounts.filter(({ person }) => person && person === user.person)
  const account = text('loginId')
    ? mine.find(({ loginId }) => loginId === text('loginId'))
    : mine.find(
        ({ person, employee }) =>
          !employee && [person!.userId, plfUserIdOf(person!)].includes(text('userId')),
      )
  if (!account) return fail('没有权限切换到该账号')
  return ok({ targetToken: logIn(people, account) })
})

switching.on<typeof exchangeOperatorToken>(
  'P /account-login/match-operator-and-change-token',
  ({ people, text }) => {
    const account = people.sessions.get(text('token'))
    return ok({ token: account ? logIn(people, account) : '' })
  },
)

switching.on<typeof issueSystemTicket>('/hqzn-orch-platform/token/change/system', ({ state, user }) => {
  if (!user.person) return fail('账号未绑定个人用户')
  const ticket = randomUUID()
  state.tickets.set(ticket, user.person)
  return ok({ ticket })
})

/** Gives an employee's account to the person who has just logged in with a phone number. */
switching.on<typeof bindOperator>('S /real-name/bind-user', 'anybody', ({ people, user, text }) => {
  const account = people.accounts.find(({ employee }) => employee?.operatorId === text('operatorId'))
  if (!account || !user.person) return fail('未找到员工账号')
  if (account.person && account.person !== user.person) return fail('该员工账号已绑定其他用户')
  bindTo(people, account, user.person)
  return ok(true)
})

/** The same from the employee's side, for the owner of a phone number that has been sent a code. */
switching.on<typeof bindEmployee>('S /plf-company-member-plf-usr/employee-bind', 'anybody', call => {
  const { people, user, text } = call
  const person = personByPhone(people, text('plfUserMobile'))
  if (user.employee?.operatorId !== text('operatorId')) return fail('未找到员工账号')
  if (user.person) return fail('该员工账号已绑定个人用户')
  if (!person || !call.of(login).sentCodes.has(person.phone)) return fail('请先验证手机号')
  bindTo(people, user, person)
  return ok()
})

/** Takes the person away from an employee's account: `?account=owner`. */
switching.control('unbind', ({ people, query }) => {
  const account = people.accounts.find(({ employee }) => employee?.loginName === query.account)
  if (account) account.person = undefined
})

export default switching
