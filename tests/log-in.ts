import type { Page } from 'playwright-core'
import { typeInto } from './typing'

/** On the login page, which is open. */
export async function logIn(page: Page, account: string, password: string) {
  await typeInto(page.getByPlaceholder('请输入用户名'), account)
  await typeInto(page.getByPlaceholder('请输入密码'), password)
  await page.getByRole('checkbox', { name: '同意协议' }).tap()
  await page.getByRole('button', { name: '登录', exact: true }).tap()
  // Not the toast: the next one may take its place.
  await page.getByPlaceholder('请输入密码').waitFor({ state: 'hidden' })
}
