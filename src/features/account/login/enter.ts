import {
  loginByPassword,
  loginBySms,
  type PasswordLoginForm,
  type SmsLoginForm,
  type TokenModel,
  type UserInfoModel,
} from '@/api/account/account'
import { AccountType, PlatformCode } from '@/configs/business-enums'
import { isAccountRevoked, openAccountDeletionResult } from '@/features/account/deletion'
import { givePrivacyConsent } from '@/service/device-identifiers'
import { switchSession } from '@/store/session'
import { tokenInfoOf } from '@/store/user-model'

/** The account of an employee who hasn't logged in as a person yet. */
function isWithoutPerson(model: UserInfoModel) {
  const { mtUserDTO: user } = model
  const { userId = '0' } = tokenInfoOf(model) ?? {}
  const isEmployee = !user?.isMtUser && user?.accountType !== AccountType.PERSON
  return isEmployee && user?.platformCode !== PlatformCode.LOGISTICS && Number(userId) === 0
}

/**
 * Undefined once the user is logged in. "revoked": the account is being deregistered, and its result page has opened.
 * A user: they may only log in together with the person whom their account will belong to.
 */
export async function enter(model: TokenModel | undefined): Promise<'revoked' | UserInfoModel | undefined> {
  if (isAccountRevoked(model)) {
    await openAccountDeletionResult(model?.token)
    return 'revoked'
  }
  // Every way to log in asks for it first.
  givePrivacyConsent()
  return switchSession(model, { isBarred: isWithoutPerson })
}

export const telephoneLogin = async (form: SmsLoginForm) => enter(await loginBySms(form))
export const passwordLogin = async (form: PasswordLoginForm) => enter(await loginByPassword(form))
