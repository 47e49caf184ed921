import { getAccountDeletionTicket, type TokenModel } from '@/api/account/account'
import { getEnvPlatformBaseUrl } from '@/configs/environments'
import { storage } from '@/kit/storage'
import { toast } from '@/kit/toast'
import { useEnvStore } from '@/store/env'
import { openWebView } from '@/features/h5/open-web-view'

/** The account's deregistration has been applied for. */
export const isAccountRevoked = (model?: TokenModel) => Number(model?.revokedStatus) === 1

const buildAccountDeletionUrl = (path: string, ticket: string) =>
  `${getEnvPlatformBaseUrl(useEnvStore().currentEnv)}${path}?ticket=${encodeURIComponent(ticket)}&ticketScope=self`

export async function openAccountDeletionPage(path: string, ticket?: string) {
  if (!ticket) return toast.show('账号状态异常，请稍后重试')
  await openWebView({ url: buildAccountDeletionUrl(path, ticket), title: '注销账号' })
}

/** Shows what became of an account's deregistration. `token` is the revoked login, which never becomes a session. */
export async function openAccountDeletionResult(token?: string): Promise<boolean> {
  const ticket = await getAccountDeletionTicket(undefined, token)
    .then(({ model }) => model?.ticket)
    .catch(() => undefined)
  if (!ticket) {
    toast.show('获取注销凭证失败')
    return false
  }
  await openAccountDeletionPage('/account-deletion-result', ticket)
  return true
}

/** Storage key: the next login page shows no other ways in. */
const HIDE_OTHER_LOGINS = 'accountCancelHideWxLoginOnce'

export const markHideWxLoginOnce = () => storage.set(HIDE_OTHER_LOGINS, true)

export function consumeHideWxLoginOnce() {
  const isMarked = storage.get(HIDE_OTHER_LOGINS) === true
  if (isMarked) storage.remove(HIDE_OTHER_LOGINS)
  return isMarked
}
