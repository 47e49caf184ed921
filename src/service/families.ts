/*
 * Builds one sender for each gateway: a function that also carries `get` and `post`, which set the
 * method over whatever the call gives. A call runs through `addressOf`, which makes a full address
 * of its path and query, and then goes to `sendRequest` with its other options unchanged.
 */
import {
  getDynamicBaseUrl,
  getDynamicFourPlBaseUrl,
  getDynamicLogisticsBaseUrl,
  getDynamicPlatformBaseUrl,
  getDynamicRiskImageVerifyBaseUrl,
} from './base-urls'
import { toQueryString } from './query-string'
import { sendRequest } from './send-request'
import type { ServiceOptions } from './types'

interface FamilyDefaults {
  gateway: string
  urlPrefix: string
  /**
   * A function, so the host is asked for at each call that needs it and not when the module loads.
   */
  baseUrl: () => string
}

/** The services of one gateway. The platform's tables name them by letter. */
function family(defaults: FamilyDefaults) {
  const send = <Model = unknown>(options: ServiceOptions) =>
    sendRequest<Model>({ ...options, url: addressOf(options, defaults) })

  return Object.assign(send, {
    get: <Model = unknown>(options: ServiceOptions) => send<Model>({ ...options, method: 'GET' }),
    post: <Model = unknown>(options: ServiceOptions) => send<Model>({ ...options, method: 'POST' }),
  })
}

function addressOf({ url, query, ...given }: ServiceOptions, defaults: FamilyDefaults) {
  // These defaults replace only undefined, so a call can pass '' to go without gateway or prefix.
  // An empty `baseUrl` does fall back, because of the `||` below.
  const { gateway = defaults.gateway, urlPrefix = defaults.urlPrefix } = given
  const address = url.startsWith('http')
    ? url
    : (given.baseUrl || defaults.baseUrl()) + gateway + urlPrefix + url
  const fields = query ? toQueryString(query) : ''
  // A query whose fields are all null or undefined adds no bare "?". "/a?b=1" with { c: 2 }
  // becomes "/a?b=1&c=2".
  return fields ? address + (address.includes('?') ? '&' : '?') + fields : address
}

/** The main services. */
export const shipperRequest = family({
  gateway: '/gateway',
  urlPrefix: '/pvx-shipper',
  baseUrl: getDynamicBaseUrl,
})
/** Logins, agreements, dictionaries and other services open to everybody. */
export const publicRequest = family({
  gateway: '/gateway',
  urlPrefix: '/pvx-pub',
  baseUrl: getDynamicBaseUrl,
})
/** Waybills, wallet, platform configuration. */
export const logisticsRequest = family({
  gateway: '/gateway',
  urlPrefix: '',
  baseUrl: getDynamicLogisticsBaseUrl,
})
/** E-sign, messages, watermarks. */
export const orchPlatformRequest = family({
  gateway: '',
  urlPrefix: '/hqzn-orch-platform',
  baseUrl: getDynamicPlatformBaseUrl,
})
/** Tracks and locations of vehicles. */
export const gpsRequest = family({ gateway: '/gateway', urlPrefix: '/rdk-gps', baseUrl: getDynamicBaseUrl })
/** Risk checks of pictures. */
export const riskImageRequest = family({
  gateway: '',
  urlPrefix: '/rdk-rms',
  baseUrl: getDynamicRiskImageVerifyBaseUrl,
})
/** Fourth-party logistics management. */
export const fourPlRequest = family({ gateway: '/gateway', urlPrefix: '', baseUrl: getDynamicFourPlBaseUrl })
