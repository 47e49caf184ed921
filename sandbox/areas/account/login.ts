/*
 * Logs users in by password, by SMS code or by the phone's own number, and gives out the codes
 * that this takes. Every way ends in `newSession`, which makes the token. The area's state links
 * the calls: wrong passwords decide whether a picture is needed, a fetched picture is used up by
 * the next check, and an SMS login works only after a code was requested. credentials.ts relies on
 * `sentCodes` and `decrypt` as well, so changes to them reach beyond the login.
 */
import { createDecipheriv, randomInt } from 'node:crypto'
import type { getOneClickMobile, queryAccountStatus } from '../../../src/api/account/account'
import type {
  logInByEncryptedPassword,
  logInByOwnNumber,
  logInBySmsCode,
  PictureCode,
  queryPictureCodeNeed,
  queryPictureCodes,
  requestLoginSms,
} from '../../../src/api/account/login'
import type {
  checkVerificationCode,
  sendSmsVerificationCode,
} from '../../../src/api/account/verification-codes'
import { fail, ok } from '../../answer'
import { area, type Call } from '../../area'
import { fixedCodes } from '../../people/accounts'
import { logIn, ownAccount, personByPhone, register } from '../../people/people'
import type { Account, People } from '../../people/people'
import { drawCode } from './picture-code'

/**
 * Has to be the key that the app encrypts with, and exactly 16 bytes long, or the decipher can't
 * be created.
 */
const passwordKey = process.env.SANDBOX_PASSWORD_KEY ?? 'sandbox-aes-key1'
/** The phone number of the phone that runs the app, for the login with one tap. */
const ownNumber = '13800000004'

/**
 * A function, so that each reset gets fresh maps; the type of the state is derived from it.
 */
const seed = () => ({
  /** Account → wrong passwords since the last login. */
  wrongPasswords: new Map<string, number>(),
  /** Key of the picture → code that it shows. */
  pictures: new Map<string, string>(),
  /** Phone numbers that an SMS code was sent to. */
  sentCodes: new Set<string>(),
  /** Phone number → what its last code was for. */
  purposes: new Map<string, string>(),
})
type Logins = ReturnType<typeof seed>

export function decrypt(password: string) {
  // This mode takes no initialization vector, hence null.
  const decipher = createDecipheriv('aes-128-ecb', passwordKey, null)
  // `final` gives the last block and throws when the padding doesn't fit, as it mostly does with a
  // wrong key.
  return decipher.update(password, 'base64', 'utf8') + decipher.final('utf8')
}

/**
 * Counted by the name as typed: none or one wrong password needs no picture, the second does.
 */
const needsPicture = (state: Logins, account: string) => (state.wrongPasswords.get(account) ?? 0) >= 2

/** Each picture can be tried once. */
function isPictureCodeRight({ state, text }: Call<Logins, PictureCode, unknown>) {
  const code = state.pictures.get(text('verifyUuid'))
  // Deleted before the comparison, so a wrong try uses the picture up, too. An unknown key gives
  // undefined, which equals no text.
  state.pictures.delete(text('verifyUuid'))
  return code === text('verifyCode')
}

/** A phone number leads to the person's own account, a login name to the place in a company. */
function accountFor(people: People, name: string, password: string) {
  const person = personByPhone(people, name)
  // A known phone number is decided here and never tried as a login name. A person without a
  // password is refused whatever was typed.
  if (person) return person.password && person.password === password ? ownAccount(people, person) : undefined
  return people.accounts.find(
    ({ employee }) => employee?.loginName === name && employee.password === password,
  )
}

/**
 * Somebody who has applied for deletion still gets a token, marked by `revokedStatus` 1.
 */
const newSession = (people: People, account: Account) => ({
  token: logIn(people, account),
  revokedStatus: account.person?.deletion === 'applied' ? 1 : 0,
})

/**
 * Eleven digits beginning with 1; spaces or a country code make it fail.
 */
export const isPhone = (text: string) => /^1\d{10}$/.test(text)

const login = area({ seed })

login.onOpen<typeof logInByEncryptedPassword>('P /account-login/by-password', call => {
  const { people, state, text } = call
  const name = text('account')
  // The check uses up the picture, so it has to come second and run only when one is needed.
  if (needsPicture(state, name) && !isPictureCodeRight(call)) return fail('图形验证码错误')
  let password: string
  try {
    password = decrypt(text('password'))
  } catch {
    // Badly encrypted input gets a message of its own and doesn't count as a wrong password.
    return fail('沙盒：密码没有按约定加密')
  }
  const account = accountFor(people, name, password)
  if (!account) {
    // Names that nobody has are counted as well, so they come to need a picture just like real
    // ones.
    state.wrongPasswords.set(name, (state.wrongPasswords.get(name) ?? 0) + 1)
    return fail('账号或密码错误')
  }
  state.wrongPasswords.delete(name)
  return ok(newSession(people, account))
})

login.onOpen<typeof queryPictureCodeNeed>('P /account-login/verification-code/check', ({ state, text }) =>
  ok({ flag: needsPicture(state, text('account')) }),
)

login.onOpen<typeof queryPictureCodes>('P /account-login/verification-code/fetch', ({ state, text }) => {
  // Fetching again under the same key allows another try. The code stored must be the one drawn
  // below.
  state.pictures.set(text('verifyUuid'), fixedCodes.picture)
  return ok({ verificationCodes: [drawCode(fixedCodes.picture, randomInt(1000)).toString('base64')] })
})

login.onOpen<typeof requestLoginSms>('P /account-login/sms/verify-code/send', call => {
  const phone = call.text('telephone')
  if (!isPhone(phone)) return fail('手机号格式不正确')
  if (needsPicture(call.state, phone) && !isPictureCodeRight(call)) return fail('图形验证码错误')
  call.state.sentCodes.add(phone)
  // Only the last purpose of a number is kept; a later request replaces it.
  call.state.purposes.set(phone, call.text('codeType'))
  return ok()
})

login.onOpen<typeof logInBySmsCode>('P /account-login/by-telephone/sms', ({ people, state, text }) => {
  const phone = text('telephone')
  if (!state.sentCodes.has(phone)) return fail('请先获取验证码')
  if (text('smsVerificationCode') !== fixedCodes.sms) return fail('验证码错误')
  // Reached only with the right code, so a mistyped one can be corrected without a new request.
  // Clearing the count also ends the need for a picture.
  state.sentCodes.delete(phone)
  state.wrongPasswords.delete(phone)
  // A number that belongs to nobody is registered on the spot, so this is also how new users sign
  // up.
  return ok(newSession(people, ownAccount(people, personByPhone(people, phone) ?? register(people, phone))))
})

login.onOpen<typeof logInByOwnNumber>('P /account-login/login/one-click-login', ({ people }) =>
  ok(newSession(people, ownAccount(people, personByPhone(people, ownNumber) ?? register(people, ownNumber)))),
)

login.onOpen<typeof getOneClickMobile>('P /mobile/get-mobile', () => ok([{ phoneNumber: ownNumber }]))

login.onOpen<typeof queryAccountStatus>('P /account-login/account-status/query', ({ people, text }) => {
  if (personByPhone(people, text('telephone'))) return ok({ accountStatus: '1' })
  // `personByPhone` has found nobody by now, so a record that still has the number belongs to a
  // deleted person: "2". Without any record it is "0".
  const isDeleted = people.persons.some(({ phone }) => phone === text('telephone'))
  return ok({ accountStatus: isDeleted ? '2' : '0' })
})

/** Codes that confirm something else than a login, such as a new phone number. */
login.onOpen<typeof sendSmsVerificationCode>('P /msg/send-sms-verification-code', ({ state, text }) => {
  if (!isPhone(text('mobile'))) return fail('手机号格式不正确')
  state.sentCodes.add(text('mobile'))
  state.purposes.set(text('mobile'), text('verificationCodeType'))
  return ok(true)
})

login.onOpen<typeof checkVerificationCode>('P /msg/check-verification-code', ({ state, text }) => {
  // A code sent for one purpose doesn't confirm another.
  const wasSent =
    state.sentCodes.has(text('mobile')) && state.purposes.get(text('mobile')) === text('verificationCodeType')
  // Checking leaves the code in `sentCodes`, because the operation that follows, such as the
  // change of the phone number, uses it up. A wrong code is a successful answer with a false flag.
  const checkFlag = wasSent && text('verificationCode') === fixedCodes.sms
  return ok({ checkFlag, message: checkFlag ? '' : '验证码错误' })
})

export default login
