import { APP_CONSTANTS, APP_VERSION } from '@/configs/app-constants'
import { isPlatformAddress } from '@/configs/environments'
import { settings } from '@/configs/settings'
import type { Answer, RequestInterceptor, RequestOptions } from '@/kit/network'
import { globalTracker } from '@/utils/track'
import { getAppDeviceId, getClueDeviceInfo, isIos } from './device-identifiers'
import { clientHost } from './host'
import { newRequestId, signRequestFields } from './signature'
import type { ApiResponse, ServiceOptions } from './types'

/** The token that a call goes out with: its own, the campaign's, or the login's. */
export function tokenFor({ asToken, useRecruitPersonalToken }: Partial<ServiceOptions>) {
  const host = clientHost()
  return asToken ?? ((useRecruitPersonalToken && host.personalToken()) || host.token())
}

/** Completes every request to the platform; all other hosts get just what the caller gives. */
export const platformInterceptor: RequestInterceptor = {
  before(options) {
    const context = (options.context ?? {}) as Partial<ServiceOptions>
    if (context.anonymous || !isPlatformAddress(options.url)) return
    const token = tokenFor(context)
    const header = (options.header = { ...deviceHeaders(Boolean(options.file)), ...options.header })
    if (token && !context.skipHeaderInterceptor) header.Authorization = token
    if (!options.file && (options.method ?? 'GET').toUpperCase() !== 'GET') sign(options, token)
  },
  answered: reportFailure,
}

function deviceHeaders(isUpload: boolean) {
  const device = getClueDeviceInfo()
  const header: Record<string, string> = {
    'clue-os-type': isIos() ? '11' : '10',
    'clue-oaid': device.oaid,
    'clue-android-id': device.androidId,
    'clue-idfa': device.idfa,
    'clue-caid': device.caid,
    'clue-channel': clientHost().channel(),
    ip: device.ip,
  }
  if (!isUpload) Object.assign(header, { systype: APP_CONSTANTS.sysType, 'user-agent': device.userAgent })
  return Object.fromEntries(
    Object.entries(header)
      .filter(([, value]) => value)
      .map(([name, value]) => [name, headerText(value)]),
  )
}

/** A header can't carry Chinese; a phone's model or a channel may. */
const headerText = (value: string) => (/^[\x20-\x7e]*$/.test(value) ? value : encodeURI(value))

function sign(options: RequestOptions, token: string) {
  const fields = fieldsOf(options.data)
  const signed = signRequestFields({
    app_platform: 'client_android',
    ...(token && { passport: token }),
    client_biz_type: 'match',
    device_id: getAppDeviceId(),
    client_version: APP_VERSION,
  })
  options.header!['x-request-id'] = newRequestId()
  if (fields) options.data = { ...signed, ...fields }
}

/** Undefined for a body that has no room for a signature. */
function fieldsOf(data: unknown): object | undefined {
  if (data === undefined || data === null || data === '') return {}
  return Object.getPrototypeOf(data) === Object.prototype ? JSON.parse(JSON.stringify(data)) : undefined
}

/** Tells the analysts that a call failed, without the contents of the request and the answer. */
function reportFailure(options: RequestOptions, { status, data }: Answer) {
  const answer = data as Partial<ApiResponse> | undefined
  if ((status === 200 && answer?.succeed !== false) || options.url.startsWith(settings.analytics.hinaUrl))
    return
  globalTracker.track('ch_owner_log', {
    http_content: JSON.stringify({
      url: options.url.replace(/^https?:\/\/[^/]+|[?#].*$/g, ''),
      method: options.method ?? 'GET',
      status,
      code: answer?.code,
      requestId: options.header?.['x-request-id'],
    }),
  })
}
