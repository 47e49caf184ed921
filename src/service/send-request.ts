import { APP_CONSTANTS } from '@/configs/app-constants'
import { showToast } from '@/kit/feedback'
import { request } from '@/kit/network'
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
  const { url, method, data, header, timeout, silent, hideBusinessErrorToast } = options
  const token = tokenFor(options)

  const { status, data: body } = await request<ApiResponse<Model>>({
    url,
    method,
    data,
    header,
    timeout,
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
  explainRefusal(body ?? {}, options, token)
  throw body
}

function explainRefusal(body: Partial<ApiResponse>, options: ServiceOptions, token: string) {
  const code = body.code ?? ''
  if (APP_CONSTANTS.sensitiveWordCodes.includes(code)) return showSensitiveWordDialog(body.message)

  const isRisk = (body.errCode || code).trim() === RISK_INTERCEPT_CODE
  if (isRisk && RISK_INTERCEPT_PATHS.some(path => options.url.includes(path))) {
    const msg = (body.errMsg || body.message || '').trim() || '当前操作已被风控拦截'
    return clientHost().showAlert({ title: '提示', msg, confirmButtonText: '我已知晓' })
  }

  const text = invoiceWording(options.url, body.message || body.errMsg || '请求错误消息')
  if (APP_CONSTANTS.tokenExpiredCodes.includes(code)) {
    // Of all the calls that one ended session fails, the first one tells. The phone's own notice outlives the
    // change to the login page.
    const ended = clientHost().sessionRefused(token)
    if (ended && !options.hideBusinessErrorToast) showToast({ title: text, duration: 2500 })
  } else if (!options.hideBusinessErrorToast) {
    const isCrowded = options.url.includes('print-QR-code') && body.succeed === false
    clientHost().showError(isCrowded ? '当前访问货源码/分享码人数过多，请重试' : text)
  }
}

/** On these two services the invoice goes by another name. */
function invoiceWording(url: string, text: string) {
  const isWaybillForm =
    url.includes('/waybill-create/common-create') || url.includes('/waybill-modify/tms-modify')
  return isWaybillForm ? text.replace(/缴[费税]开票/g, '司机成本票') : text
}

/** The server writes title and text into one message, with "@@" between them. */
export function showSensitiveWordDialog(message = '') {
  const [title, text] = message.split('@@')
  clientHost().showAlert({
    title: title || '触发平台敏感词如下\n请注意用词',
    msg: text || '内容包含敏感词，请修改后重试',
    customClass: 'sensitive-word-modal',
  })
}
