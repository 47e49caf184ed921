import { APP_CONSTANTS } from '@/configs/app-constants'
import { request } from '@/kit/network'
import { isRecord, withoutNulls } from '@/utils/records'
import { Stopped } from '@/utils/stopped'
import { asText } from '@/utils/text'
import { httpStatusText, networkErrorText } from './error-texts'
import { ServiceFailure } from './failure'
import { clientHost } from './host'
import { tokenFor } from './interceptor'
import type { ApiResponse, ServiceOptions } from './types'

const SESSION_ENDED = '登录已过期，请重新登录'

const RISK_INTERCEPT_CODE = 'BTMS0330'
const RISK_INTERCEPT_PATHS = [
  '/tms/tmsGenerate/placeOrder',
  '/waybill/place-order',
  '/tms/tmsWaybill/tmsWaybillNodeUpdate',
]

/**
 * Resolves only with the answer of a service that succeeded. Otherwise it rejects with a `ServiceFailure`, and whoever
 * handles that tells the user. What concerns the whole app is told here, and rejects as `Stopped`.
 */
export async function sendRequest<Model>(options: ServiceOptions): Promise<ApiResponse<Model>> {
  const { url, method, data, header, timeout, file, onProgress } = options
  const token = tokenFor(options)
  const host = clientHost()
  const sentAs = { token, isSession: token === host.token(), account: host.account() }

  const { status, data: body } = await request<ApiResponse<Model>>({
    url,
    method,
    data,
    header,
    timeout,
    file,
    onProgress,
    context: options,
  }).catch((error: Error) => {
    stopForOthers(sentAs)
    throw new ServiceFailure('unknown', networkErrorText(error.message))
  })

  const isAnswered = status >= 200 && status <= 299
  const isSuccess = body?.succeed || body?.succ || (isRecord(body) && options.isSuccess?.(body))
  if (status === 304 || (isAnswered && isSuccess)) return options.keepsNulls ? body : withoutNulls(body)
  if (isAnswered && isRecord(body) && Object.keys(body).length) throw refusal(body, options, sentAs)
  if (status === 401) throw expired(new ServiceFailure('refused', SESSION_ENDED, body), options, sentAs)
  stopForOthers(sentAs)
  // What stands between may answer for the service, with nothing or with a page of its own.
  if (isAnswered) throw new ServiceFailure('unknown', refusalText({}, options))
  // A gateway that gives up says nothing of what the service behind it has done.
  const outcome = status === 408 || status >= 500 ? 'unknown' : 'refused'
  throw new ServiceFailure(outcome, httpStatusText(status), body)
}

interface SentAs {
  token: string
  /** It was the running session's token then, not one that is being tried or the campaign's. */
  isSession: boolean
  account: string
}

/** The next account hears nothing of a failure. */
function stopForOthers({ account }: SentAs) {
  if (account !== clientHost().account()) throw new Stopped()
}

function refusal(body: Partial<ApiResponse>, options: ServiceOptions, sentAs: SentAs) {
  const failure = new ServiceFailure('refused', refusalText(body, options), body)
  if (options.isSilent) return failure
  if (APP_CONSTANTS.tokenExpiredCodes.includes(failure.code)) return expired(failure, options, sentAs)
  stopForOthers(sentAs)

  const isRisk =
    (asText(body.errCode) || failure.code) === RISK_INTERCEPT_CODE &&
    RISK_INTERCEPT_PATHS.some(path => options.url.includes(path))
  if (isRisk) showRiskDialog(body)
  else if (APP_CONSTANTS.sensitiveWordCodes.includes(failure.code)) showSensitiveWordDialog(body.message)
  else return failure
  return new Stopped()
}

function refusalText(body: Partial<ApiResponse>, { url, refusalText = '请求错误消息' }: ServiceOptions) {
  if (url.includes('print-QR-code') && body.succeed === false) return '当前访问货源码/分享码人数过多，请重试'
  return invoiceWording(url, asText(body.message) || asText(body.errMsg) || refusalText)
}

/** Other tokens than the session's fail like all else. */
function expired(failure: ServiceFailure, { isSilent }: ServiceOptions, { token, isSession }: SentAs) {
  if (isSilent || !isSession) return failure
  clientHost().sessionRefused(token, failure.text)
  return new Stopped()
}

function showRiskDialog({ errMsg, message }: Partial<ApiResponse>) {
  const msg = asText(errMsg) || asText(message) || '当前操作已被风控拦截'
  clientHost().showAlert({ title: '提示', msg, confirmButtonText: '我已知晓' })
}

/** On these two services the invoice goes by another name. */
function invoiceWording(url: string, text: string) {
  const isWaybillForm =
    url.includes('/waybill-create/common-create') || url.includes('/waybill-modify/tms-modify')
  return isWaybillForm ? text.replace(/缴[费税]开票/g, '司机成本票') : text
}

/** The server writes title and text into one message, with "@@" between them. */
export function showSensitiveWordDialog(message?: string | null) {
  const [title, text] = asText(message).split('@@')
  clientHost().showAlert({
    title: title || '触发平台敏感词如下\n请注意用词',
    msg: text || '内容包含敏感词，请修改后重试',
    customClass: 'sensitive-word-modal',
  })
}
