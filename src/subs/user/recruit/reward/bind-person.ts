/*
 * Ties the owner of a phone number to the present operator of a company. It verifies the code,
 * registers the person and then binds them, in this order and within one sending, and reports
 * whether the person is verified already.
 */
import { bindEmployee } from '@/api/account/companies'
import { registerEnterpriseAuthorization } from '@/api/certification/authorisation'
import { APP_CONSTANTS } from '@/configs/app-constants'
import { AccountType } from '@/configs/business-enums'
import { verifyChangeCode } from '@/features/account/verification-codes/change-code'
import { stopWith, type Step } from '@/hooks/command/step'
import { useUserStore } from '@/store/user'

/** Makes the owner of a phone number a user of the platform, if they are none yet, and the person behind this operator. */
export async function bindPerson(step: Step, mobile: string, code: string) {
  const { tokenInfoModel, companyModel, userModel } = useUserStore()
  const operatorId = tokenInfoModel?.operatorId
  const companyId = companyModel?.companyId
  if (!operatorId || !companyId) stopWith('未获取到企业或操作员信息，请稍后重试')

  const person = {
    accountType: AccountType.PERSON,
    loginName: '',
    telephone: mobile,
    userPhone: mobile,
    userName: '',
    sysType: APP_CONSTANTS.sysType,
    createSource: APP_CONSTANTS.createSource,
    idCardNo: userModel?.idCardNo ?? '',
    enableFlag: '1',
    createBy: userModel?.userBaseId ?? '',
  } as const
  // The platform user is named by the phone number alone, with their ids left blank. So the
  // binding comes after the registration, which takes the same number.
  const binding = {
    operatorId,
    companyId,
    plfUserMobile: mobile,
    plfUserId: '',
    plfUserLoginId: '',
    plfUserName: '',
    plfUserAccountName: '',
    plfUserIdCardNo: '',
    companyMemberId: '',
  }
  // The ids were tested above, so nothing is sent without them. One busy text covers all three
  // requests.
  return step.send(
    async () => {
      await step.ask(verifyChangeCode(mobile, code))
      const { model } = await step.wait(
        registerEnterpriseAuthorization(person, { refusalText: '注册校验失败' }),
      )
      await bindEmployee(binding, { refusalText: '绑定失败' })
      // A missing authMode becomes NaN, which isn't above 0, so the person counts as unverified;
      // '30' would count as verified.
      return { isVerified: Number(model?.authMode) > 0 }
    },
    { busy: '处理中...' },
  )
}
