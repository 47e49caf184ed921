import { keyOf, targetOf, type PushMessage } from './message'

/** Who uses the phone; texts are '' while nobody does. */
export interface Recipient {
  userBaseId: string
  loginId: string
  /** Whose messages the platform sends to this phone. */
  boundUser: string
}

/** Why a message isn't for who uses the phone now, or undefined. */
export function objectionTo(message: PushMessage, { userBaseId, loginId, boundUser }: Recipient) {
  const target = targetOf(message)
  if (!userBaseId) return '未登录'
  if (boundUser !== userBaseId) return '未完成当前用户绑定'
  if (target.userBaseId && target.userBaseId !== userBaseId) return 'userBaseId 不匹配'
  if (target.loginId && loginId && target.loginId !== loginId) return 'loginId 不匹配'
  return undefined
}

/** In ms. */
const REPEATED_WITHIN = 60_000
const seen = new Map<string, number>()

/** Whether the same user has got it within the last minute; if not, they have from now on. */
export function isRepeat(message: PushMessage, { userBaseId }: Recipient) {
  const now = Date.now()
  for (const [key, at] of seen) if (now - at >= REPEATED_WITHIN) seen.delete(key)
  const key = keyOf(message)
  if (!key) return false
  const mine = `${userBaseId}/${key}`
  if (seen.has(mine)) return true
  seen.set(mine, now)
  return false
}
