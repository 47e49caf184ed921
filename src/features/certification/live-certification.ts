import { once } from '@/async/once'
import { openWebView, type WebViewOpenOptions } from '@/features/h5/open-web-view'
import { redirectTo } from '@/kit/pages'
import { storage } from '@/kit/storage'
import { getActivityH5Url } from '@/service'

/** Storage key: "success" when the face was recognised. Whoever asked for the check reads it. */
const RESULT = 'live_cert_result'

/** An earlier check says nothing about the next one. */
export const forgetFaceCheck = () => storage.remove(RESULT)

/** Only a success is kept. */
export function keepFaceCheck(status: unknown) {
  if (status === 'success') storage.set(RESULT, status)
}

/** Whether the last check has passed. The answer is given once. */
export function takeFaceCheck() {
  const hasPassed = storage.get(RESULT) === 'success'
  forgetFaceCheck()
  return hasPassed
}

/** Opens the face check. `token` is the check's own; the page also gets the login's. */
export async function openLiveCertification(params: WebViewOpenOptions['otherParams'] & { token: string }) {
  forgetFaceCheck()
  await openWebView({
    url: getActivityH5Url('LIVE_CERTIFICATION'),
    title: '人脸识别',
    isToken: true,
    otherParams: { ...params, liveToken: params.token },
  })
}

/** Shows how the recruit campaign's face check went. */
export const { run: openFaceResult } = once((scene: 'callback' | 'error') =>
  redirectTo(`/subs/user/recruit/face-verify-result?scene=${scene}`),
)
