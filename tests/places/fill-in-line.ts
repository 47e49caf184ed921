/*
 * Steps for filling in a line that several tests share; both return only when the page shows that
 * the choice is done.
 */
import type { App } from '../bad-day'

export const MILEAGE = '请选择装卸货地址自动计算'

export async function chooseOrganisation({ page }: App) {
  await page.getByText('请选择组织').first().tap()
  await page.locator('.org-columns button').first().tap()
  await page.getByRole('dialog').getByRole('button', { name: '确定' }).tap()
  await page.getByRole('dialog').waitFor({ state: 'detached' })
}

export async function pickEnd({ page }: App, end: string, address: string) {
  await page.getByRole('group', { name: end }).getByRole('button', { name: '地址薄' }).tap()
  await page.getByRole('article').filter({ hasText: address }).getByText(address, { exact: true }).tap()
  // The address must have reached the form, not just been tapped in the book.
  await page.getByRole('group', { name: end }).getByText(address, { exact: true }).waitFor()
}
