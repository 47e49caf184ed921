/*
 * Turns an activity's address into permission to open it: the same address comes back if the user
 * may take part, and null otherwise. The login is checked before the request. A refusal travels as
 * a text for the dialog, and undefined means consent, so a failed request refuses too.
 */
import { getInviteQualification, isUnboundPhoneEmployee, NO_ACTIVITY_TEXT } from '@/api/marketing/invitations'
import { guardLogin } from '@/features/account/guards'
import { splitAddress } from '@/kit/pages'
import { useGlobalMessageStore } from '@/store/global-message'
import { useUserStore } from '@/store/user'
import { decodeOnce } from '@/utils/routes/decoding'

/** The campaign's address when the user may take part; otherwise null, and the user knows why. */
export async function checkActivityQualification<Address extends string>(address: Address) {
  if (!guardLogin()) return null
  const refusal = await findRefusal(decodeOnce(splitAddress(address).query.activityId))
  if (!refusal) return address
  useGlobalMessageStore().notify({ msg: refusal, confirmButtonText: '我知道了' })
  return null
}

async function findRefusal(activityId: string) {
  try {
    const answer = await getInviteQualification(activityId, useUserStore().userModel?.userBaseId ?? '')
    if (isUnboundPhoneEmployee(answer)) return NO_ACTIVITY_TEXT
    // Only a strict true admits; a missing model or flag is refused.
    return answer.model?.activityQualification === true ? undefined : '暂无参加本活动的资格'
  } catch (error) {
    console.error('[openUrlByResource] 活动资格校验失败:', error)
    return '活动资格校验失败，请稍后重试'
  }
}
