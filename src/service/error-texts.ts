/**
 * Turns an HTTP status or the message of a network failure into a text for the user, with a
 * general text for what isn't listed.
 */
const MAINTENANCE = '尊敬的用户，系统升级维护中，请您稍后重试'

const STATUS_TEXTS: Record<string, string> = {
  403: '您暂无权限访问该内容，请检查权限后重试',
  405: '当前操作方式不被支持，请更换操作方式后重试',
  408: '请求等待超时啦，检查下网络再重新试试吧',
  404: MAINTENANCE,
  500: MAINTENANCE,
  501: MAINTENANCE,
  502: MAINTENANCE,
  503: MAINTENANCE,
  504: MAINTENANCE,
  505: MAINTENANCE,
}

/**
 * 404 and '404' find the same entry, since object keys are strings.
 */
export const httpStatusText = (status: number | string) =>
  STATUS_TEXTS[status] ?? '操作失败，未知的网络错误，请稍后重试'

/** The first rule whose words the failure's message holds gives the text. */
const NETWORK_RULES: [RegExp, string][] = [
  [/timeout/, '请求超时，请检查网络后重试'],
  [/abort/, '请求已取消'],
  [/interrupted/, '请求被中断，请重试'],
  [/ssl|certificate/, '安全连接失败，请检查网络环境'],
  [/dns|nodename nor servname/, '域名解析失败，请检查网络连接'],
  [/network|internet|offline|not connected/, '网络连接异常，请检查网络设置'],
  [/refused|reject/, '连接被拒绝，服务器可能暂时不可用'],
  [/reset/, '连接被重置，请稍后重试'],
]

export function networkErrorText(message: string) {
  // The rules are written in lower case. "Network timeout" fits two of them and gets the timeout
  // text, which stands first.
  const text = message.toLowerCase()
  return NETWORK_RULES.find(([words]) => words.test(text))?.[1] ?? '网络错误，换个网络试试'
}
