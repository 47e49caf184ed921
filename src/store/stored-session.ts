import { watch } from 'vue'
import type { TokenModel } from '@/api/account/account'
import { onAppShow } from '@/kit/app'
import { onStorageChange, readRecord, storage } from '@/kit/storage'
import { checkedUser } from './user-model'
import { catchUp, keep, share } from './persistence'
import { followSession } from './session'
import { useTokenStore } from './token'
import { useUserStore } from './user'

const SESSION = 'token'
/** Earlier versions kept the user apart from the token. */
const USER_APART = 'user'

interface StoredSession {
  tokenModel: TokenModel | null
  user: Partial<ReturnType<typeof useUserStore>['$state']>
}

function read(): StoredSession {
  const { tokenModel, user = readRecord<StoredSession['user']>(USER_APART) } =
    readRecord<StoredSession>(SESSION) ?? {}
  if (!tokenModel?.token)
    return { tokenModel: null, user: { ...user, userInfoModel: null, personalAccountSnapshot: null } }
  return { tokenModel, user: { ...user, userInfoModel: checkedUser(user?.userInfoModel) ?? null } }
}

/** Token and user are one record, so that nobody is ever stored under another's token. Every tab follows it. */
export function keepSession() {
  const token = useTokenStore()
  const user = useUserStore()
  const current = () =>
    JSON.stringify({ tokenModel: token.tokenModel, user: user.$state } satisfies StoredSession)
  /** What was read isn't written back: a tab that only follows leaves the record alone. */
  let lastRead: string | undefined

  function take(stored: StoredSession) {
    token.tokenModel = stored.tokenModel
    Object.assign(user, stored.user)
    lastRead = current()
  }

  function write(text: string) {
    lastRead = undefined
    keep(SESSION, JSON.parse(text))
  }

  take(read())
  share(SESSION, () => {
    const stored = read()
    followSession(stored.tokenModel, stored.user.userInfoModel ?? null)
    take(stored)
  })
  if (storage.has(USER_APART)) {
    storage.remove(USER_APART)
    write(current())
  }

  watch(current, text => text !== lastRead && write(text))
  onStorageChange(catchUp)
  // A stored user who was unreadable is asked for anew.
  onAppShow(() => user.userModel ?? user.loadUserInfo())
}
