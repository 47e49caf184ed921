/*
 * Checks what becomes of push messages: that they show as notifications, lead to the quote, and
 * disappear when the company or the user changes. `openWithNotifications` replaces the browser's
 * notification functions with ones that keep a list on `window`; `notifications` reads that list
 * from outside, and `tapNotification` plays a tap to the service worker.
 */
import type { Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { startAddress, TOP_PAGE } from '../../scripts/phone'
import { control, openApp } from '../app'
import { toProfile } from '../profile/lines'

interface Shown {
  title: string
  body: string
  data: string
}

/** A browser without a screen shows no notifications, so they are kept where it would be handed them. */
function keepNotifications() {
  // This function runs inside the page, so it can't use anything from the test's scope. Each
  // document gets its own empty list.
  const shown: Shown[] = []
  Object.assign(window, { shown })
  ServiceWorkerRegistration.prototype.showNotification = async (title, { body = '', data } = {}) =>
    void shown.push({ title, body, data })
  // Closing takes the entry out of the list, so that a notification withdrawn by the app is
  // missing there as it would be on a phone.
  ServiceWorkerRegistration.prototype.getNotifications = async () =>
    shown.map(one => ({ close: () => shown.splice(shown.indexOf(one), 1) }) as unknown as Notification)
}

const notifications = (page: Page) => page.evaluate(() => (window as unknown as { shown: Shown[] }).shown)

async function openWithNotifications() {
  const app = await openApp({ as: 'owner', keepsApp: true })
  const phone = app.page.context()
  await phone.grantPermissions(['notifications'])
  // An init script takes effect from the next document on, which is why the reload has to follow.
  await phone.addInitScript(keepNotifications)
  await app.reload()
  await app.settled()

  /** As the browser tells the service worker of a tap. Only a real one may bring a window to the front. */
  const tapNotification = ({ data }: Shown) =>
    phone.serviceWorkers()[0]!.evaluate(data => {
      const notification = { data, close() {} }
      // A tap that is made up can't bring a window to the front. The catch keeps that refusal from
      // ending as an unhandled rejection.
      const waitUntil = (work: Promise<unknown>) => void work.catch(() => {})
      dispatchEvent(Object.assign(new Event('notificationclick'), { notification, waitUntil }))
    }, data)
  return { ...app, phone, tapNotification }
}

test('a quote shows as a notification, which leads to it, also when the app was closed', async () => {
  const { page, phone, route, tapNotification } = await openWithNotifications()
  const start = page.url()
  await control('quote?price=77')
  await expect.poll(() => notifications(page)).toHaveLength(1)
  const [quote] = await notifications(page)
  expect(quote).toMatchObject({ title: '收到新报价', body: expect.stringContaining('77元') })
  await tapNotification(quote!)
  await expect.poll(route).toBe('/subs/home/confirm-quotation/index')
  await page.getByText('¥ 77').waitFor()

  // With no page left, the tap has nothing to lead anywhere. It must be remembered, as the page
  // opened later from the start address has to land on the quotation.
  await page.close()
  await tapNotification(quote!)
  // The push service notices a moment later that nobody listens any more.
  await new Promise(resolve => setTimeout(resolve, 1000))
  await control('quote?price=88')
  const reopened = await phone.newPage()
  await reopened.goto(start)
  await reopened.locator(`${TOP_PAGE}[data-route="subs/home/confirm-quotation/index"]`).waitFor()
  // The new page has a list of its own, so the quote of 88 stands there alone, although it was
  // sent while no page was open.
  await expect
    .poll(() => notifications(reopened))
    .toMatchObject([{ body: expect.stringContaining('88元') as string }])
})

test('what one company was told goes when its user changes to another', async () => {
  const { page, tap, see, toTab } = await openWithNotifications()
  await control('quote')
  await expect.poll(() => notifications(page)).toHaveLength(1)
  await toProfile({ page, toTab })
  await tap('切换公司')
  await page.getByRole('article').filter({ hasText: '青枫物流' }).getByRole('button').tap()
  await see('切换公司成功')
  await expect.poll(() => notifications(page)).toEqual([])
})

test('who comes next on a phone gets nothing of the user before, even if the phone can’t be bound to them', async () => {
  const { page, settled, route, tapNotification } = await openWithNotifications()
  await control('quote')
  await expect.poll(() => notifications(page)).toHaveLength(1)
  const [quote] = await notifications(page)

  // The binding keeps failing for the next user, so the phone may still be sent what belongs to
  // the one before.
  await control('fail?path=msg/save-or-update&status=500&times=99')
  await page.goto(await startAddress(new URL(page.url()).origin, { as: '13800000004' }))
  await settled()
  for (const send of [() => control('quote'), () => tapNotification(quote!)]) {
    // The wait starts before the sending, so the log line can't be missed. It proves that the
    // message or tap did arrive and was dropped; without it, the checks below could pass too
    // early.
    const ignored = page.waitForEvent('console', message => message.text().includes('忽略'))
    await send()
    await ignored
  }
  expect(await notifications(page)).toEqual([])
  expect(await route()).toBe('/pages/home/index')
})
