import type { App } from '../bad-day'

export const PROFILE = '/subs/user/profile/index'

/** A line of the profile or of a company's record. */
export const line = ({ page }: App, name: string) => page.getByRole('group', { name, exact: true })

export const tapLink = (app: App, name: string, link: string) =>
  line(app, name).getByRole('button', { name: link }).tap()

/** By the user's name, which stands beside their picture. */
export async function toProfile({ page, toTab }: Pick<App, 'page' | 'toTab'>) {
  await toTab('我的')
  await page.getByRole('button', { name: '头像' }).locator('+ button').tap()
}
