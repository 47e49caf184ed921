/*
 * Changes what a person or employee logs in with: the password or the phone number. Both are
 * written to the shared people data, so the next login already sees them. A new number needs a
 * code that was sent to it before, which is looked up in the login area's state; this area itself
 * keeps only who has changed the number.
 */
import type {
  changeUserTelephone,
  checkNewTelephoneExists,
  checkTelephoneIsChanged,
  setEncryptedPassword,
} from '../../../src/api/account/credentials'
import { fail, ok } from '../../answer'
import { area } from '../../area'
import { fixedCodes } from '../../people/accounts'
import { personByPhone, type People, type Person } from '../../people/people'
import login, { decrypt, isPhone } from './login'

/**
 * Decides whose password changes: the person's own, or the one of the employee's account in a
 * company.
 */
const PERSONAL_ACCOUNT = 10

/**
 * Gives a refusal or nothing, so a caller can go on with `??` or test the result.
 */
function refuseNumber(people: People, phone: string) {
  if (!isPhone(phone)) return fail('手机号格式不正确')
  return personByPhone(people, phone) && fail('该手机号已被使用，请更换其他号码')
}

/** What somebody logs in with. */
const credentials = area({ seed: () => ({ withNewNumber: new Set<Person | undefined>() }) })

credentials.on<typeof setEncryptedPassword>('S /mt-user/set-user-password', 'anybody', ({ user, body }) => {
  const holder = body.accountType === PERSONAL_ACCOUNT ? user.person : user.employee
  if (!holder) return fail('账号不存在')
  // The encrypted texts can be compared as they are, because this cipher turns equal passwords
  // into equal texts.
  if (body.password !== body.rePassword) return fail('两次输入的密码不一致')
  const password = decrypt(body.password)
  if (password === holder.password) return fail('新密码不能与原密码相同')
  holder.password = password
  return ok()
})

credentials.on<typeof checkNewTelephoneExists>(
  'S /mt-user/check-new-telephone-exists',
  'anybody',
  ({ people, text }) => refuseNumber(people, text('newTelephone')) ?? ok(),
)

credentials.on<typeof changeUserTelephone>(
  'S /mt-user/change-user-telephone',
  'anybody',
  ({ state, people, of, user: { person }, text }) => {
    const phone = text('newTelephone')
    if (!person) return fail('请先绑定手机号')
    const refusal = refuseNumber(people, phone)
    if (refusal) return refusal
    // The order matters: a wrong code stops before `delete`, so the sent code can be tried again.
    // `delete` is true only for a number that a code was sent to, and uses that code up.
    if (text('newMsgCode') !== fixedCodes.sms || !of(login).sentCodes.delete(phone)) return fail('验证码错误')
    person.phone = phone
    state.withNewNumber.add(person)
    return ok()
  },
)

credentials.on<typeof checkTelephoneIsChanged>(
  'S /mt-user/check-telephone-is-changed',
  'anybody',
  ({ state, user }) =>
    state.withNewNumber.has(user.person) ? fail('30天内只能修改一次手机号', 'CU-500') : ok(),
)

export default credentials
