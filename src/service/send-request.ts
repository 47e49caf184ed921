import { APP_CONSTANTS } from '@/configs/app-constants'
import { showToast } from '@/kit/feedback'
import { request } from '@/kit/network'
import { asText } from '@/utils/text'
import { httpStatusText, networkErrorText } from './error-texts'
import { clientHost } from './host'
import { tokenFor } from './interceptor'
import type { ApiResponse, ServiceOptions } from './types'

/** Failures that the caller decides about. */
const PASSED_THROUGH = ['BU-LCG-023', 'BU_IPO_003', 'PRICE-CALC-001', 'AU-009']

const RISK_INTERCEPT_CODE = 'BTMS0330'
const RISK_INTERCEPT_PATHS = [
  '/tms/tmsGenerate/placeOrder',
  '/waybill/place-order',
  '/tms/tmsWaybill/tmsWaybillNodeUpdate',
]

/**
 * Resolves with the answer of a service that succeeded. Otherwise the user has been told what went wrong, and it
 * rejects with the answer.
 */
export async function sendRequest<Model>(options: ServiceOptions): Promise<ApiResponse<Model>> {
  const { url, method, data, header, timeout, file, onProgress, silent, hideBusinessErrorToast } = options
  const token = tokenFor(options)
  const sentAs = { token, isSession: token === clientHost().token() }

  const { status, data: body } = await request<ApiResponse<Model>>({
    url,
    method,
    data,
    header,
    timeout,
    file,
    onProgress,
    context: options,
  }).catch((failure: Error) => {
    if (silent) throw failure
    if (!hideBusinessErrorToast) showToast({ title: networkErrorText(failure.message), duration: 2000 })
    throw { code: '', succeed: false, message: failure, model: null }
  })

  if (silent || status === 304) return body
  if (status === 401) {
    clientHost().sessionRefused(token)
    throw body
  }
  if (status < 200 || status > 299) {
    if (!hideBusinessErrorToast) clientHost().showNotice(invoiceWording(url, httpStatusText(status)))
    throw body
  }
  if (body?.succeed || body?.succ || PASSED_THROUGH.includes(body?.code ?? '')) return body
  explainRefusal(body ?? {}, options, sentAs)
  throw body
}

interface SentAs {
  token: string
  /** It was the running session's token then, not one that is being tried or the campaign's. */
  isSession: boolean
}

function explainRefusal(body: Partial<ApiResponse>, options: ServiceOptions, sentAs: SentAs) {
  const code = asText(body.code)
  if (APP_CONSTANTS.sensitiveWordCodes.includes(code)) return showSensitiveWordDialog(body.message)

  const isRisk = (asText(body.errCode) || code) === RISK_INTERCEPT_CODE
  if (isRisk && RISK_INTERCEPT_PATHS.some(path => options.url.includes(path))) {
    const msg = asText(body.errMsg) || asText(body.message) || '当前操作已被风控拦截'
    return clientHost().showAlert({ title: '提示', msg, confirmButtonText: '我已知晓' })
  }

  const reason = asText(body.message) || asText(body.errMsg) || options.refusalText || '请求错误消息'
  const text = invoiceWording(options.url, reason)
  if (APP_CONSTANTS.tokenExpiredCodes.includes(code)) {
    const hasEnded = clientHost().sessionRefused(sentAs.token)
    if (!options.hideBusinessErrorToast) explainExpiry(text, sentAs, hasEnded)
  } else if (!options.hideBusinessErrorToast) {
    const isCrowded = options.url.includes('print-QR-code') && body.succeed === false
    clientHost().showError(isCrowded ? '当前访问货源码/分享码人数过多，请重试' : text)
  }
}

let lastExplainedSession = ''

/** Of all the calls that one ended session fails, one tells. Any other token is explained each time it is refused. */
function explainExpiry(text: string, { token, isSession }: SentAs, hasEnded: boolean) {
  if (isSession) {
    // Calls that start just after the end have no token any more.
    if (!hasEnded && (!token || token === lastExplainedSession)) return
    lastExplainedSession = token
  }
  // The phone's own notice outlives the change to the login page.
  showToast({ title: text, duration: 2500 })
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
