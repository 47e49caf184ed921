import { storage } from '@/kit/storage'
import { employeeLogin } from '@/store/session'
import { useUserStore } from '@/store/user'

/** Storage key: the account to come back to from a company that still lacks papers. */
const PREVIOUS_LOGIN = 'previousLoginId'

let isTrying = false

export const forgetPreviousAccount = () => storage.remove(PREVIOUS_LOGIN)

/**
 * Enters an account that the user may have to leave again; `enter` tells whether they may stay. Until then
 * the current account is stored, in case the app is closed. After a failure they are back in it.
 */
export async function tryAccount(enter: () => Promise<boolean>): Promise<boolean> {
  // An account that is stored already isn't replaced: the current one was itself only tried.
  if (!storage.has(PREVIOUS_LOGIN)) storage.set(PREVIOUS_LOGIN, useUserStore().userModel?.loginId)
  isTrying = true
  try {
    const mayStay = await enter().finally(() => (isTrying = false))
    if (mayStay) forgetPreviousAccount()
    return mayStay
  } catch (failure) {
    await returnToPreviousAccount()
    throw failure
  }
}

/** False when there is none to go to. One that can't be reached just now is tried again the next time. */
export async function returnToPreviousAccount() {
  const loginId = storage.get<string>(PREVIOUS_LOGIN)
  if (!loginId || isTrying) return false
  const hasLeft = loginId !== useUserStore().userModel?.loginId
  if (hasLeft) await employeeLogin({ loginId })
  forgetPreviousAccount()
  return hasLeft
}
