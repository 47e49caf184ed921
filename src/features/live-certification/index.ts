import { openWebView, type WebViewOpenOptions } from '@/hooks/openWebView'
import { storage } from '@/kit/storage'
import { getActivityH5Url } from '@/service'

/** Storage key: the web view leaves "success" here when the face was recognised. */
const RESULT = 'live_cert_result'

/** Opens the face check. `token` is the check's own; the page also gets the login's. */
export async function openLiveCertification(params: WebViewOpenOptions['otherParams'] & { token: string }) {
  storage.remove(RESULT)
  await openWebView({
    url: getActivityH5Url('LIVE_CERTIFICATION'),
    title: '人脸识别',
    isToken: true,
    otherParams: { ...params, liveToken: params.token },
  })
}
