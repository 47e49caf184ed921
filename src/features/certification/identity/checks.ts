// Whether a person is who they say. Only a clear yes passes: a missing answer is none.
import { SmsCodeType } from '@/api/account/account'
import { checkThreeFactors, checkTwoFactors } from '@/api/account/real-names'
import { checkVerificationCode } from '@/api/account/verification-codes'
import { registerEnterpriseAuthorization } from '@/api/certification/authorisation'
import { APP_CONSTANTS } from '@/configs/app-constants'
import { AccountType } from '@/configs/business-enums'
import { stopWith, type Step } from '@/hooks/command/step'
import { accountKey } from '@/store/account-key'
import { useUserStore } from '@/store/user'
import { isSameCode } from '@/utils/text'
import { SMS_CODE_LENGTH } from '@/utils/validation'
import type { IdCard } from '../papers/id-card'

type Person = Pick<IdCard, 'name' | 'idCardNo'>

const PASSED = '1'

const askWhetherItFits = (mobile: string, verificationCode: string) =>
  checkVerificationCode({ mobile, verificationCode, verificationCodeType: SmsCodeType.AUTHORISATION })

let lastCheck: { of: string; answer: ReturnType<typeof askWhetherItFits> } | undefined

/** A tap on the button leaves the field, too: both checks are one, and a code that has passed isn't sent again. */
export async function checkSmsCode(mobile: string, code: string) {
  if (code.length !== SMS_CODE_LENGTH) return undefined
  const of = `${accountKey()} ${mobile} ${code}`
  if (lastCheck?.of !== of) lastCheck = { of, answer: askWhetherItFits(mobile, code) }
  const check = lastCheck
  const { model } = await check.answer.catch((error: unknown) => {
    if (lastCheck === check) lastCheck = undefined
    throw error
  })
  if (!model?.checkFlag && lastCheck === check) lastCheck = undefined
  return model
}

export async function demandSmsCode(step: Step, mobile: string, code: string) {
  if (!(await step.wait(checkSmsCode(mobile, code)))?.checkFlag) stopWith('短信验证码错误')
}

/** Whether name and ID number belong together, and what the platform says when they don't. */
export async function judgeTwoFactors(step: Step, { name, idCardNo }: Person) {
  const { model } = await step.wait(checkTwoFactors({ realName: name, idNumber: idCardNo }))
  return { isPassed: isSameCode(model?.checkResult, PASSED), reason: model?.twoFactorsCheckResult }
}

/** Without a `complaint`, the user reads the platform's reason. */
export async function demandTwoFactors(step: Step, person: Person, complaint?: string) {
  const { isPassed, reason } = await judgeTwoFactors(step, person)
  if (!isPassed) stopWith(complaint ?? (reason || '二要素校验结果不一致'))
}

/** The phone number is that person's, too. */
export async function passesThreeFactors(step: Step, { name, idCardNo }: Person, mobile: string) {
  const { model } = await step.wait(
    checkThreeFactors({ name, idcard: idCardNo, idNo: idCardNo, mobile, mobileNo: mobile }),
  )
  return isSameCode(model?.result, PASSED)
}

/** Makes the person a user of the platform, unless they are one. `authMode` tells how they have proven themselves before. */
export async function registerTrustee(step: Step, { name, idCardNo }: Person, telephone: string) {
  const { sysType, createSource } = APP_CONSTANTS
  const trustee = {
    accountType: AccountType.PERSON,
    telephone,
    userPhone: telephone,
    userName: name,
    idCardNo,
    sysType,
    createSource,
    enableFlag: '1',
    createBy: useUserStore().userModel?.userBaseId ?? '',
  } as const
  const { model } = await step.wait(registerEnterpriseAuthorization(trustee))
  return { userBaseId: model?.userBaseId ?? '', authMode: model?.authMode }
}
