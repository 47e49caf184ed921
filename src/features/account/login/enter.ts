import {
  loginByPassword,
  loginBySms,
  type PasswordLoginForm,
  type SmsLoginForm,
  type TokenModel,
} from '@/api/account/account'
import { isAccountRevoked, openAccountDeletionResult } from '@/features/account/deletion'
import { switchSession } from '@/store/session'

/** True when the account is being deregistered: its result page has opened, and nobody is logged in. */
export async function enter(model: TokenModel | undefined): Promise<boolean> {
  if (isAccountRevoked(model)) {
    await openAccountDeletionResult(model?.token)
    return true
  }
  await switchSession(model)
  return false
}

export const telephoneLogin = async (form: SmsLoginForm) => enter(await loginBySms(form))
export const passwordLogin = async (form: PasswordLoginForm) => enter(await loginByPassword(form))
