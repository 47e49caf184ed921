import { changeSystemByUserId, findPlfUser, getRecruitPersonalUserInfo } from '@/api/account/account'
import { toast } from '@/kit/toast'
import { useRecruitPersonalTokenStore } from '@/features/platform/recruit-token-store'
import { tellFailure } from '@/service'
import { useUserStore } from '@/store/user'
import { asText } from '@/utils/text'

/** The campaign acts for the person, also while they work for a company. False when it can't, which the user has then been told. */
export async function ensureRecruitPersonalToken(): Promise<boolean> {
  const personal = useRecruitPersonalTokenStore()
  if (useUserStore().isPersonalAccount) {
    personal.clearAll()
    return true
  }
  const { clearings } = personal
  const isWanted = () => personal.clearings === clearings

  if (!personal.overrideToken) {
    const token = await fetchPersonalToken(isWanted).catch(tellFailure)
    if (!token || !isWanted()) return false
    personal.setOverride(token)
  }
  if (!personal.personalMemberId) {
    const memberId = (await getRecruitPersonalUserInfo().catch(() => undefined))?.memberDTO?.id
    if (memberId && isWanted()) personal.setPersonalMemberId(memberId)
  }
  return isWanted()
}

/** The person behind the operator, '' when there is none. It rejects when the platform doesn't say. */
export const findPersonalUserId = async () => asText((await findPlfUser()).model?.plfUserId)

async function fetchPersonalToken(isWanted: () => boolean) {
  const userId = (await findPersonalUserId()) || asText(useUserStore().tokenInfoModel?.userId)
  if (!isWanted()) return undefined
  const token = (await changeSystemByUserId(userId)).model?.targetToken
  if (!token) toast.show('切换个人账号失败，请稍后重试')
  return token
}
