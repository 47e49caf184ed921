import { bindEmployee } from '@/api/account/companies'
import { registerEnterpriseAuthorization } from '@/api/certification/authorisation'
import { APP_CONSTANTS } from '@/configs/app-constants'
import { AccountType } from '@/configs/business-enums'
import { findPersonalUserId } from '@/features/marketing/recruit-personal-token'
import { stopWith, type Step } from '@/hooks/command/step'
import { useUserStore } from '@/store/user'

const busy = '处理中...'

/** Makes the owner of a phone number a user of the platform, if they are none yet, and the person behind this operator. */
export async function bindPerson(step: Step, mobile: string) {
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
  const register = () => registerEnterpriseAuthorization(person, { refusalText: '注册校验失败' })
  const { model } = await step.send(register, { busy })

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
  const earlierId = await step.wait(findPersonalUserId(), { busy })
  async function findNewPerson() {
    const id = await findPersonalUserId()
    return id !== earlierId && id
  }
  await step.send(() => bindEmployee(binding, { refusalText: '绑定失败' }), {
    busy,
    about: 'binding',
    entered: binding,
    find: findNewPerson,
  })
  return { isVerified: Number(model?.authMode) > 0 }
}
