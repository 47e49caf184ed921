import { getRecruitPersonalUserInfo } from '@/api/account/account'
import { claimRewardV2 } from '@/api/marketing/rewards'
import { getClientIp } from '@/api/platform/client-ip'
import { stopWith, type Step } from '@/hooks/command/step'
import { getRiskDeviceId } from '@/service/device-identifiers'
import { useUserStore } from '@/store/user'
import { isSameCode } from '@/utils/text'
import { FACE_CHECK_UNAVAILABLE, FACE_CONSENT } from '../face-check'
import { rewardOwner } from './entries'
import { launchRewardFaceVerify } from './face-result'

export const CLAIM_FAILED = '奖励申领失败，请稍后重试'
const NEEDS_FACE_CHECK = 30
const LOADING = { busy: '加载中...' }

/** Claims all that can be claimed, in the person's name, and opens the face check that the payment waits for. */
export async function startRewardClaim(step: Step) {
  const [person, loginIp] = await step.wait(
    Promise.all([getRecruitPersonalUserInfo(), getClientIp()]),
    LOADING,
  )
  const userId = person?.mtUserDTO?.userBaseId || stopWith('未获取到用户信息，请稍后重试')
  const claim = {
    psnUserBaseId: userId,
    riskDeviceId: getRiskDeviceId(),
    loginIp,
    loginAcctNo: useUserStore().tokenInfoModel?.loginName ?? '',
    ...rewardOwner(),
  }
  const { model } = await step.send(() => claimRewardV2(claim), LOADING)
  // The claim has changed the amounts, whatever the user answers next.
  void step.done()

  if (!isSameCode(model?.resultType, NEEDS_FACE_CHECK)) stopWith(model?.resultDesc || CLAIM_FAILED)
  if (!model?.faceVerifyUrl) stopWith(FACE_CHECK_UNAVAILABLE)
  await step.confirm(FACE_CONSENT)
  if (!(await launchRewardFaceVerify(model.faceVerifyUrl, userId))) stopWith(FACE_CHECK_UNAVAILABLE)
}
