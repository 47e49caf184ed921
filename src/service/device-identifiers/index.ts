/*
 * Puts together the identifiers of the device that go with logins and clue data. Native ones pass
 * through `readNative`, which checks platform and consent, while the caid and the public address
 * come from lookups that may still be running. `getClueDeviceInfo` takes what is there at once;
 * `collectClueDeviceInfo` waits first and then takes the same.
 */
import { APP_CONSTANTS } from '@/configs/app-constants'
import { settings } from '@/configs/settings'
import { nativeIdentifiers, type NativeIdentifiers } from '@/kit/abilities/native'
import { storage } from '@/kit/storage'
import type { Platform } from '@/kit/system'
import { extractCaid, getCaid } from './caid'
import { hasPrivacyConsent } from './consent'
import { isIos, phone, remember } from './phone'
import { getPublicIp, startPublicIpLookup, waitForPublicIp } from './public-ip'
import { waitFor } from './wait-for'

export { extractCaid, getCaid, requestGdtCaid } from './caid'
export {
  givePrivacyConsent,
  hasPrivacyConsent,
  waitForPrivacyConsent,
  withdrawPrivacyConsent,
} from './consent'
export { isIos } from './phone'
export { getPublicIp, startPublicIpLookup, waitForPublicIp } from './public-ip'

const DEVICE_ID_KEY = 'app_device_id'
let appDeviceId = storage.get<string>(DEVICE_ID_KEY)

/** The app's own name for this device, made up once. */
export function getAppDeviceId() {
  // Up to 14 random base-36 characters, then the time in ms. An id from storage is kept as it is.
  appDeviceId ||= settings.deviceIdPrefix + Math.random().toString(36).slice(2, 16) + Date.now()
  remember(DEVICE_ID_KEY, appDeviceId)
  return appDeviceId
}

export const getUserAgent = () => phone().userAgent

/**
 * Consent is checked on each call, so once it is given the next read succeeds without a restart.
 * Until then, and on the other platform, the result is ''.
 */
const readNative = (platform: Platform, name: keyof NativeIdentifiers) =>
  phone().platform === platform && hasPrivacyConsent() ? nativeIdentifiers()[name] : ''

export const getOaid = () => readNative('android', 'oaid')
export const getAndroidId = () => readNative('android', 'androidId')
export const getImei = () => readNative('android', 'imei')
/** All zeros when the user refused to be followed. */
export const getIdfa = () => readNative('ios', 'idfa').replace(/^[0-]+$/, '')

export const getRiskDeviceId = () => (isIos() ? extractCaid(getCaid()) : getOaid())

/** What is known right now. */
export function getClueDeviceInfo() {
  // Not awaited: `ip` below may be empty or the last run's address.
  startPublicIpLookup()
  return {
    oaid: getOaid(),
    androidId: getAndroidId(),
    idfa: getIdfa(),
    caid: getCaid(),
    imei: getImei(),
    ip: getPublicIp(),
    userAgent: getUserAgent(),
  }
}

/** The same, after a wait for what comes late. */
export async function collectClueDeviceInfo({
  oaidMaxWaitMs = 8000,
  caidMaxWaitMs = 8000,
  ipMaxWaitMs = 5000,
  idfaMaxWaitMs = 8000,
} = {}) {
  // The waits run side by side, so with the defaults this takes about 8 seconds at most, not the
  // sum.
  await Promise.all([
    waitForPublicIp(ipMaxWaitMs),
    ...(isIos()
      ? [waitFor(getCaid, caidMaxWaitMs), waitFor(getIdfa, idfaMaxWaitMs)]
      : [waitFor(getOaid, oaidMaxWaitMs)]),
  ])
  return getClueDeviceInfo()
}

/** Goes with every login. */
export const getLoginDeviceInfo = () => ({
  sysType: APP_CONSTANTS.sysType,
  device_id: getAppDeviceId(),
  deviceVersion: phone().system,
  deviceNo: phone().model,
  riskDeviceId: getRiskDeviceId(),
})
