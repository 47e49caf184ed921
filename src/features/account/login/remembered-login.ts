import { storage } from '@/kit/storage'
import { seal, unseal } from '@/kit/abilities/vault'

const KEY = 'login_remember_password'

interface Login {
  account: string
  password: string
}

/** Kept on this phone only, sealed with its own key. */
export async function saveRememberedLogin(login: Login) {
  try {
    storage.set(KEY, { account: await seal(login.account), password: await seal(login.password) })
  } catch (error) {
    console.warn('[login] 无法记住密码:', error)
    clearRememberedLogin()
  }
}

/** null when there is none; one that can't be read any more is forgotten. */
export async function loadRememberedLogin(): Promise<Login | null> {
  const sealed = storage.get<Partial<Login>>(KEY)
  if (!sealed) return null
  try {
    const account = await unseal(sealed.account ?? '')
    const password = await unseal(sealed.password ?? '')
    if (account && password) return { account, password }
  } catch {
    // Sealed by another phone, or by an older version of the app.
  }
  clearRememberedLogin()
  return null
}

export const clearRememberedLogin = () => storage.remove(KEY)
