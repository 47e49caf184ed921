import { postAppStoreAttribution, postShipperAdActivation } from '@/api/marketing/install-reports'
import { once } from '@/async/once'
import { pause } from '@/async/pause'
import { storage } from '@/kit/storage'
import {
  collectClueDeviceInfo,
  getAppDeviceId,
  getClueDeviceInfo,
  hasPrivacyConsent,
  isIos,
  waitForPrivacyConsent,
} from '@/service/device-identifiers'
import { useUserStore } from '@/store/user'
import { asText } from '@/utils/text'
import { fetchAttributionReportSwitch, getAdServicesToken } from './app-store-attribution'

const ATTRIBUTION_KEY = 'appstore_attribution_reported'
const ACTIVATION_KEY = 'ad_activation_shipper_reported'
/** Time for the user to log in, so that the report names them. */
const ATTRIBUTION_DELAY = 30_000

const isReported = (key: string) => ['true', '1'].includes(String(storage.get(key)))

const shipperAdActivation = once(async () => {
  if (isReported(ACTIVATION_KEY)) return
  await waitForPrivacyConsent()
  if (!hasPrivacyConsent()) return
  if (getAdServicesToken() && (await fetchAttributionReportSwitch()) !== false) return

  const clues = await collectClueDeviceInfo()
  await postShipperAdActivation({ device_id: getAppDeviceId(), clientType: isIos() ? 11 : 10, ...clues })
  // Without a device id the install can't be credited to a campaign, so the next show tries again.
  if (clues.oaid || clues.idfa || clues.caid || clues.androidId || clues.imei)
    storage.set(ACTIVATION_KEY, true)
})

const appStoreAttribution = once(async () => {
  if (!isIos() || isReported(ATTRIBUTION_KEY)) return
  await pause(ATTRIBUTION_DELAY)
  const token = getAdServicesToken()
  if (!token || !(await fetchAttributionReportSwitch())) return

  const { idfa, ip, userAgent } = getClueDeviceInfo()
  const { tokenInfoModel, userModel, companyModel } = useUserStore()
  await postAppStoreAttribution({
    token,
    idfa,
    idfv: '',
    deviceId: getAppDeviceId(),
    ip,
    ua: userAgent,
    userId: asText(tokenInfoModel?.userId).replace(/^0$/, '') || asText(userModel?.userBaseId),
    companyId: asText(companyModel?.companyId || tokenInfoModel?.companyId),
  })
  storage.set(ATTRIBUTION_KEY, true)
})

/**
 * Tells the platform of this install, so that it knows which advertisement has brought it: by the App Store's token, or
 * by what identifies the phone. What fails is tried again by the next call.
 */
export const reportInstall = () => Promise.allSettled([shipperAdActivation.run(), appStoreAttribution.run()])
