/*
 * Finds the first thing that bars a user from inviting, where undefined means that nothing does.
 * The order of the checks is the order in which the user is led: the real name comes before the
 * face.
 */
import type { InviteQualificationDetail } from '@/api/marketing/invitations'
import type { PlatformUser } from '@/api/account/account'
import { RealNameStatus } from '@/configs/business-enums'
import { isSameCode } from '@/utils/text'

const Eligibility = { PERSON: 20, ENTERPRISE: 30 }

export type Certification = 'enterprise' | 'realname'

/** What they can do now, or why they can do nothing. */
type Obstacle = { lacks: Certification | 'face' } | { refusal: string }

/** What keeps the user from inviting others, if anything does. */
export function findObstacle(
  detail: InviteQualificationDetail | null | undefined,
  user: Partial<PlatformUser> = {},
): Obstacle | undefined {
  if (!detail) return { refusal: '活动资格校验失败，请稍后重试' }
  // An enterprise campaign is settled here, so neither the real name nor the face of the user
  // matters to it.
  if (isSameCode(detail.eligibilityType, Eligibility.ENTERPRISE))
    return detail.enterpriseAuthStatus ? undefined : { lacks: 'enterprise' }
  if (!isSameCode(detail.eligibilityType, Eligibility.PERSON)) return { refusal: '暂不支持的活动认证类型' }
  // Told apart from the other unproven states, because here the user can only wait.
  if (user.realNameStatus === RealNameStatus.AUDITING) return { refusal: '个人实名审核中，请耐心等待' }
  if (user.realNameStatus !== RealNameStatus.AUTH_SUCCESS) return { lacks: 'realname' }
  if (!user.userBaseId) return { refusal: '用户信息未加载，请稍后再试' }
  // The user's own status has passed by now, so either flag missing from the detail leads to the
  // face check.
  return detail.realNameAuthStatus && detail.faceAuthStatus ? undefined : { lacks: 'face' }
}
