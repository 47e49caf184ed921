/*
 * Gives the steps of the e-seal service that tests share: accepting its agreement, and proving a
 * phone by code.
 */
import type { App } from '../bad-day'
import { tapOutside } from './steps'

/** The service's button works after three seconds. */
export async function acceptAgreement(app: App) {
  await app.see('阅读协议')
  await tapOutside(app, '我已阅读并同意')
  await app.see('认证方式')
}

export async function typeCode(app: App, code = '123456') {
  await app.tap('获取验证码')
  // The button turning into a countdown, such as "59s", shows that the code was requested.
  await app.page.getByRole('button', { name: /^\d+s$/ }).waitFor()
  await app.fill('短信验证码', code)
}
