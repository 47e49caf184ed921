import { changeSystemByUserId, findPlfUser, getRecruitPersonalUserInfo } from '@/api/account/account'
import { toast } from '@/kit/toast'
import { useRecruitPersonalTokenStore } from '@/features/platform/recruit-token-store'
import { useUserStore } from '@/store/user'
import { asText } from '@/utils/text'

/** The campaign acts for the person, also while he works for a company. False when it can't. */
export async function ensureRecruitPersonalToken(): Promise<boolean> {
  const personal = useRecruitPersonalTokenStore()
  if (useUserStore().isPersonalAccount) {
    personal.clearAll()
    return true
  }
  if (!personal.overrideToken) {
    const token = await fetchPersonalToken().catch(() => undefined)
    if (!token) return false
    personal.setOverride(token)
  }
  if (!personal.personalMemberId) {
    const memberId = (await getRecruitPersonalUserInfo().catch(() => undefined))?.memberDTO?.id
    if (memberId) personal.setPersonalMemberId(memberId)
  }
  return true
}

async function fetchPersonalToken() {
  const found = await findPlfUser().catch(() => undefined)
  const userId = asText(found?.model?.plfUserId) || asText(useUserStore().tokenInfoModel?.userId)
  const token = (await changeSystemByUserId(userId)).model?.targetToken
  if (!token) toast.show('切换个人账号失败，请稍后重试')
  return token
}
