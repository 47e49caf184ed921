import { reasonOf } from '@/utils/failure'

/** The client's own codes. Any other is an HTTP status, or a text of the engine's. */
export const TarkoErrorCode = {
  SDK_PARAM_INVALID: 2002,
  SDK_RUNTIME_ERROR: 2003,
  SDK_UNKNOWN_ERROR: 2004,
  SDK_MATERIALS_EMPTY: 2005,
  NETWORK_ERROR: 3001,
  NETWORK_TIMEOUT: 3002,
  REQUEST_CANCELLED: 3004,
} as const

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
    return (code >= 400 && code < 600) || (code >= 3000 && code < 4000) ? 'network' : 'sdk'
  }
}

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
