/** The first rule whose words the failure's message holds gives the text. */
const RULES: [RegExp, string][] = [
  [/security|csp|frame/i, '文档受安全策略保护，无法预览'],
  [/network|timeout/i, '网络连接超时，请检查网络'],
  [/not found|404/i, '文档不存在或已被删除'],
]

export const describeWebViewLoadError = (message = '') =>
  RULES.find(([words]) => words.test(message))?.[1] ?? '页面加载失败'
