/*
 * Sends and checks the SMS code for a new phone number, with one verificationCodeType for both
 * requests.
 */
import { checkVerificationCode, sendSmsVerificationCode } from '@/api/account/verification-codes'
import { toast } from '@/kit/toast'

const verificationCodeType = 'change_mobile_verification'

export const sendChangeCode = (mobile: string) => sendSmsVerificationCode({ mobile, verificationCodeType })

export async function verifyChangeCode(mobile: string, verificationCode: string) {
  const { model } = await checkVerificationCode({ mobile, verificationCode, verificationCodeType })
  // An answer without a model counts as a wrong code; a failed request rejects instead.
  if (!model?.checkFlag) toast.error(model?.message || '验证码错误')
  return Boolean(model?.checkFlag)
}
