import {
  loginByPassword,
  loginBySms,
  type PasswordLoginForm,
  type SmsLoginForm,
  type TokenModel,
} from '@/api/account/account'
import { isAccountRevoked, openAccountDeletionResult } from '@/features/account/deletion'
import { givePrivacyConsent } from '@/service/device-identifiers'
import { switchSession } from '@/store/session'

/** True when the account is being deregistered: its result page has opened, and nobody is logged in. */
export async function enter(model: TokenModel | undefined): Promise<boolean> {
  if (isAccountRevoked(model)) {
    await openAccountDeletionResult(model?.token)
    return true
  }
  // Every way to log in asks for it first.
  givePrivacyConsent()
  await switchSession(model)
  return false
}

export const telephoneLogin = async (form: SmsLoginForm) => enter(await loginBySms(form))
export const passwordLogin = async (form: PasswordLoginForm) => enter(await loginByPassword(form))
