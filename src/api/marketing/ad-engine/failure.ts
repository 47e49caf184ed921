import { reasonOf } from '@/utils/failure'
import { logAd } from './log'

/** The client's own codes. Any other is an HTTP status, or a text of the engine's. */
export const TarkoErrorCode = {
  SDK_PARAM_INVALID: 2002,
  SDK_RUNTIME_ERROR: 2003,
  SDK_UNKNOWN_ERROR: 2004,
  SDK_MATERIALS_EMPTY: 2005,
  NETWORK_ERROR: 3001,
  NETWORK_TIMEOUT: 3002,
  REQUEST_CANCELLED: 3004,
  CORRUPTED_MATERIAL_FILE: 4004,
  MATERIAL_NETWORK_ERROR: 4005,
} as const

const ADVICE: Record<number, string | undefined> = {
  [TarkoErrorCode.SDK_MATERIALS_EMPTY]: '检查广告素材是否存在',
  [TarkoErrorCode.CORRUPTED_MATERIAL_FILE]: '素材文件损坏或不完整，请重新上传',
  [TarkoErrorCode.MATERIAL_NETWORK_ERROR]: '检查网络连接状态',
}

const isHttpStatus = (code: number) => code >= 400 && code < 600

/** Why there is no ad. Its code and message go into the analysts' events. */
export class AdFailure extends Error {
  constructor(
    readonly code: number | string,
    message = '未知错误',
  ) {
    super(message)
  }

  /** "business": the engine has answered, and has no ad. */
  get category() {
    const { code } = this
    if (typeof code === 'string') return code.startsWith('1') ? 'business' : 'sdk'
    if (code === TarkoErrorCode.SDK_MATERIALS_EMPTY) return 'business'
    return isHttpStatus(code) || (code >= 3000 && code < 4000) ? 'network' : 'sdk'
  }

  /** What whoever tests the advertisement can do about it. */
  get advice() {
    const { code } = this
    if (typeof code === 'string') return this.category === 'business' ? '请根据错误信息处理' : undefined
    if (!isHttpStatus(code)) return ADVICE[code]
    return code < 500 ? '请求参数或资源有误' : '服务器错误，请稍后重试'
  }
}

export const logAdFailure = ({ code, message, advice = '' }: AdFailure) =>
  logAd('error', 'ErrorHandler', `[SDK Error] code: ${code}, msg: ${message}`, advice)

const RUNTIME_ERRORS = [TypeError, ReferenceError, SyntaxError, RangeError, URIError]

const CODES_BY_WORD = [
  [/timeout|超时/i, TarkoErrorCode.NETWORK_TIMEOUT],
  [/network|网络/i, TarkoErrorCode.NETWORK_ERROR],
  [/abort|cancel|取消/i, TarkoErrorCode.REQUEST_CANCELLED],
  [/invalid|参数/i, TarkoErrorCode.SDK_PARAM_INVALID],
] as const

export function toAdFailure(error: unknown) {
  if (error instanceof AdFailure) return error
  const message = reasonOf(error, '未知错误')
  if (RUNTIME_ERRORS.some(kind => error instanceof kind))
    return new AdFailure(TarkoErrorCode.SDK_RUNTIME_ERROR, message)
  const code = CODES_BY_WORD.find(([word]) => word.test(message))?.[1]
  return new AdFailure(code ?? TarkoErrorCode.SDK_UNKNOWN_ERROR, message)
}
