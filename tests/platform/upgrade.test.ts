/*
 * Tests how the app offers new versions: declined, forced, downloaded, and as a new build of its
 * own pages. The server's release is set through `control`, and a check is provoked by removing
 * the stored check time and coming back to the app. Tests that expect no offer wait with
 * `untilChecked` first.
 */
import type { Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { control, openApp } from '../app'
import { leaveForAWhile } from '../away'

const OFFER = '发现新版本啦!'
const offerOn = (page: Page) => page.getByRole('dialog', { name: OFFER })

const untilChecked = (page: Page) =>
  page.waitForFunction(() => localStorage.getItem('last_version_check_time'))

/** The app asks at most every five minutes: as if they had gone by, the user comes back to it. */
async function returnLater(page: Page) {
  // The earlier check must have left its time before that is removed. Otherwise it could write it
  // afterwards, and the return would count as too soon.
  await untilChecked(page)
  await page.evaluate(() => localStorage.removeItem('last_version_check_time'))
  await leaveForAWhile(page)
}

test('a declined version is offered again only when it is forced, which nothing gets around', async () => {
  await control('release?version=1.0.98')
  const { page, tap, gone, reload } = await openApp()
  await offerOn(page).getByText('(1.0.98)').waitFor()
  await tap('下次在说')
  await gone(OFFER)
  await returnLater(page)
  // `returnLater` has removed the time, so finding one again means that a new check was made.
  await untilChecked(page)
  expect(await offerOn(page).count()).toBe(0)

  await control('release?version=1.0.98&forced=1')
  await returnLater(page)
  await offerOn(page).waitFor()
  await reload()
  await offerOn(page).waitFor()

  // Once the server names no newer version, the forced dialog is gone as well.
  await control('release?version=1')
  await reload()
  await returnLater(page)
  await untilChecked(page)
  expect(await offerOn(page).count()).toBe(0)
})

test('a forced upgrade can’t be left; its download is tried again, and goes to the phone', async () => {
  await control('release?version=1.0.98&forced=1')
  await control('fail?path=/packages/&lose=1')
  const { page, tap, see, back } = await openApp()
  await offerOn(page).waitFor()
  // The single button is the point: a forced offer has none to decline it with.
  expect(await offerOn(page).getByRole('button').allInnerTexts()).toEqual(['立即更新'])
  await back()
  await page.keyboard.press('Escape')

  await tap('立即更新')
  await see('下载失败，请重试')
  await tap('立即更新')
  // The download is listened for while the tap is made, since it may begin at once.
  const [file] = await Promise.all([page.waitForEvent('download'), tap('立即安装')])
  expect(file.suggestedFilename()).toBe('1.0.98.apk')
  expect(await offerOn(page).isVisible()).toBe(true)
})

test('a new build of the app waits until no form is open, and is what runs from then on', async () => {
  const { page, tap, see, back, toTab } = await openApp({
    as: 'owner',
    path: '/subs/user/tel-dict/add/index',
  })
  await untilChecked(page)
  await control('release?version=1.0.98&as=build')
  await returnLater(page)
  await see('正在升级资源包1.0.98...')
  // That something doesn't appear can't be waited for, so the open form is given three seconds in
  // which no dialog may come up.
  await page.waitForTimeout(3000)
  expect(await page.getByRole('dialog').count()).toBe(0)

  await back()
  await see('更新已安装完成，请重新打开应用以生效')
  // Confirming loads the page anew; the next steps need the new document, which shows the new
  // version.
  await Promise.all([page.waitForEvent('load'), tap('确定')])
  await toTab('我的')
  await see('舟衡货主 v1.0.98')
  await returnLater(page)
  await untilChecked(page)
  expect(await page.locator('html').getAttribute('data-toasts')).toBeFalsy()
})

test('a check that fails says nothing: nobody has asked for it', async () => {
  await control('fail?path=/app-manage/&status=500&times=2')
  const { page, settled } = await openApp()
  await page.waitForResponse(answer => answer.url().includes('/app-manage/') && !answer.ok())
  await settled()
  expect(await page.locator('html').getAttribute('data-toasts')).toBeFalsy()
})
