/*
 * Checks that a withheld right stops a page before it sends anything, and that leaving the app for
 * a moment loses neither input nor place. The first needs a quiet network before it starts to
 * count requests, and the second plays the absence through the browser's offline switch and the
 * document's visibility.
 */
import type { Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { FUNCTIONS, type FunctionName } from '../../sandbox/rights/functions'
import { WAYBILLS } from '../../sandbox/trade/seed/ids'
import { control, openApp } from '../app'

test.each<[FunctionName, string, string]>([
  ['company.changePapers', '/subs/user/create-enterprise/index?type=update', '提交'],
  ['company.changePapers', '/subs/user/road-form/index?type=update', '提交'],
  ['goodsNames.add', '/subs/user/add-goods/index', '提交'],
])('without %s its page, opened at its address, sends nothing: %s', async (name, path, button) => {
  await control(`withhold?funcId=${FUNCTIONS[name]}`)
  const app = await openApp({ as: 'owner', path })
  // What the page loads for itself must be over before the listener is added, or it would be
  // counted as sent by the tap.
  await app.settled()
  const sent: string[] = []
  // The analysts may hear of the tap.
  app.page.on('request', request => request.url().includes('/gateway/') && sent.push(request.url()))
  await app.tap(button)
  await app.see('暂无权限，请联系所在企业管理员配置')
  expect(sent).toEqual([])
  // `route` gives the path without its query, so the query is cut off here too.
  expect(await app.route()).toBe(path.split('?')[0])
})

/** Leaves the app and returns to it, on a network that takes its time to wake up. */
async function returnToApp(page: Page) {
  await page.context().setOffline(true)
  await page.evaluate(() => {
    // An own property covers the document's real `hidden`, and each value is followed by the event
    // that a browser would send: first away, then back.
    for (const hidden of [true, false]) {
      Object.defineProperty(document, 'hidden', { value: hidden, configurable: true })
      document.dispatchEvent(new Event('visibilitychange'))
    }
  })
  // The app is visible again but still offline, so whatever it asks for on its return fails at
  // first.
  await page.waitForTimeout(1500)
  await page.context().setOffline(false)
}

test('who leaves the app for a moment finds a half-typed price as it was', async () => {
  const path = `/subs/waybill/waybill-detail/index?waybillId=${WAYBILLS.networkLoaded}`
  const { page, tap, see, settled } = await openApp({ as: 'owner', path })
  await tap('单价/吨 70元')
  // 70 becomes 7, then nothing, then 5. A refresh that put the old price back would undo this.
  for (const key of ['删除', '删除', '5']) await tap(key)
  await settled()
  await returnToApp(page)
  await tap('完成')
  await see('修改运费成功')
})

test('who leaves the app for a moment finds the received waybills where they were', async () => {
  const { page, tap, settled } = await openApp({ as: 'owner', path: '/pages/receive/index' })
  await tap('待收货', 'tab')
  await settled()
  const place = () =>
    page.evaluate(() => [
      document.querySelector('[role=tab][aria-selected=true]')?.textContent,
      document.querySelector('.paged-list')?.scrollTop,
    ])
  await page.locator('.paged-list').evaluate(list => list.scrollTo(0, 300))
  await settled()
  const before = await place()
  // Makes sure that the list really scrolled. If both places were 0, the comparison at the end
  // would prove nothing.
  expect(before).toEqual(['待收货', 300])
  await returnToApp(page)
  await settled()
  expect(await place()).toEqual(before)
})
