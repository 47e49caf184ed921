import { storage } from '@/kit/storage'
import { employeeLogin } from '@/store/session'

/** Storage key: the account to come back to from a company that still lacks papers. */
const PREVIOUS_LOGIN = 'previousLoginId'

export const rememberPreviousAccount = (loginId: string) => storage.set(PREVIOUS_LOGIN, loginId)
export const forgetPreviousAccount = () => storage.remove(PREVIOUS_LOGIN)

/** False when there is none. One that can't be reached just now is tried again the next time. */
export async function returnToPreviousAccount() {
  const loginId = storage.get<string>(PREVIOUS_LOGIN)
  if (!loginId) return false
  await employeeLogin({ loginId })
  forgetPreviousAccount()
  return true
}
