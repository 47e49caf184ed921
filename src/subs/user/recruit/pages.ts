import { pageLink } from '@/hooks/page-link'

/** Where an invitation leads. A scanned code brings the inviter's code as `scene`. */
export const transitPage = pageLink<{ identifyCode?: string; scene?: string }>(
  '/subs/user/recruit/activity-transit',
)

export const landingPage = pageLink<{
  loginRealNameStatus: number
  identifyCode?: string
  inviteCode?: string
  title?: string
}>('/subs/user/recruit/relate-h5')

export const bindPhoneCodePage = pageLink<{ mobile: string }>('/subs/user/recruit/bind-phone-code')

/** With `toFaceVerify` it hands the rest of its query on to the service that checks faces. */
export const faceResultPage = pageLink<
  { scene?: 'callback' | 'error'; toFaceVerify?: 1 } & Record<string, unknown>
>('/subs/user/recruit/face-verify-result')
