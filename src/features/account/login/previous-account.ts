import { storage } from '@/kit/storage'
import { employeeLogin } from '@/store/session'
import { useUserStore } from '@/store/user'

/** Storage key: the account to come back to from a company that still lacks papers. */
const PREVIOUS_LOGIN = 'previousLoginId'

let isTrying = false

export const forgetPreviousAccount = () => storage.remove(PREVIOUS_LOGIN)

/**
 * Enters an account that the user may have to leave again; `enter` tells whether they may stay. The way back is noted
 * first, for who closes the app half-way, and stays noted when they may not. After a failure they are back.
 */
export async function tryAccount(enter: () => Promise<boolean>): Promise<boolean> {
  // A way back that is still open leads further: the current account is then none to stay in either.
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
