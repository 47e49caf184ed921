import { post } from '@/service'

export const sendSmsVerificationCode = post<{ mobile: string; verificationCodeType: string }, unknown>(
  'public',
  '/msg/send-sms-verification-code',
)

export const checkVerificationCode = post<
  { mobile: string; verificationCode: string; verificationCodeType: string },
  { checkFlag: boolean; message?: string }
>('public', '/msg/check-verification-code')
