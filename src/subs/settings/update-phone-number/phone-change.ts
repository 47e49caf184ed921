/*
 * Changes the phone number of the logged-in user and then leads them on. submitPhoneChange
 * verifies the code, checks a personal shipper's identity, changes the number and reloads the
 * user; finishPhoneChange reports the success and opens the next page.
 */
import { changeUserTelephone } from '@/api/account/credentials'
import { checkThreeFactors, getRealNameInfo } from '@/api/account/real-names'
import { SmeCompanyType } from '@/configs/business-enums'
import { trackSettingsEvent } from '@/features/account/settings-tracking'
import { verifyChangeCode } from '@/features/account/verification-codes/change-code'
import { isAppPath, openPath } from '@/features/h5/open-path'
import { stopWith, type Step } from '@/hooks/command/step'
import { toast } from '@/kit/toast'
import { useGlobalMessageStore } from '@/store/global-message'
import { useUserStore } from '@/store/user'
import { isSameCode } from '@/utils/text'

/** A personal shipper's number must be registered in their own name. */
async function findIdentityProblem(mobile: string) {
  const { companyModel, memberModel } = useUserStore()
  // Other company types skip the identity check; undefined means that there is no problem.
  if (!isSameCode(companyModel?.companyType, SmeCompanyType.PERSONAL)) return undefined
  if (!memberModel?.id) return '未获取到实名信息，请重新登录后重试'

  const { realName: name, idNumber: idNo } = (await getRealNameInfo({ memberId: memberModel.id })).model ?? {}
  if (!name || !idNo) return '未获取到完整实名信息，请完善实名信息后重试'

  // The ID number and the phone number each go out under two names, and a result other than 1 is a
  // problem.
  const { model } = await checkThreeFactors({ name, idcard: idNo, idNo, mobile, mobileNo: mobile })
  return isSameCode(model?.result, 1) ? undefined : '手机号、姓名与身份证号校验未通过，请核对后重试'
}

export async function submitPhoneChange(step: Step, newTelephone: string, newMsgCode: string) {
  await step.send(async () => {
    await step.ask(verifyChangeCode(newTelephone, newMsgCode))
    trackSettingsEvent('cargo_btn_new_mobile_number_verify_confirm', '移动端新手机号验证码页')
    // This must be settled before changeUserTelephone, since a mismatch found later would leave
    // the number already changed.
    const problem = await step.wait(findIdentityProblem(newTelephone))
    if (problem) stopWith(problem)
    await changeUserTelephone({ newTelephone, newMsgCode })
  })
  // Else the next change would send its code to the old number.
  await useUserStore().reloadUser()
}

const isRecruitReturnPath = (path: string) => path.includes('fromRewardRecruit=1')

/** Tells the good news, and shows `path` in the place of the last step. */
export async function finishPhoneChange(path = '') {
  const isRecruit = isRecruitReturnPath(path)
  if (!isRecruit)
    await useGlobalMessageStore()
      .alert('修改成功')
      .catch(() => {})
  // A path that isAppPath refuses falls back to the profile page.
  await openPath(isAppPath(path) ? path : '/pages/profile/index', { replace: true })
  // A recruit path gets its message after the page has opened, not in an alert that comes first.
  if (isRecruit) toast.success('绑定成功')
}
