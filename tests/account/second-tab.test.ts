/*
 * Lets a second tab change the company or begin a shipment while the first is in the middle of
 * something, and checks that nothing is mixed up between them. Both tabs belong to one browser
 * context and so share storage, which is how the session of one reaches the other. The first tab
 * is never told by the test; it has to notice by itself.
 */
import { expect, test } from 'vitest'
import { control, openApp } from '../app'
import { choosePlacesOnHome } from '../home/classic'
import { fillIn } from '../shipment/fill-in'

type App = Awaited<ReturnType<typeof openApp>>

/** Another browser tab of the same phone shares the session. */
async function changeCompanyInSecondTab({ page }: App) {
  const second = await page.context().newPage()
  // The path starts at the root, so only the origin of the first tab's address is kept and its own
  // page is dropped.
  await second.goto(new URL('/#/subs/user/profile/index', page.url()).href)
  await second.getByRole('button', { name: '切换公司' }).tap()
  await second.getByRole('article').filter({ hasText: '青枫物流' }).getByRole('button').tap()
  // Closing the tab earlier could cut off the request that changes the company.
  await second.getByText('切换公司成功').waitFor()
  await second.close()
}

test('a form filled in for one company cannot be published for the next', async () => {
  const app = await openApp({ as: 'owner' })
  await fillIn(app)
  await changeCompanyInSecondTab(app)
  await expect.poll(app.route).toBe('/pages/home/index')
  await expect.poll(app.tabs).toEqual(['发货', '运单', '我的'])
})

test.each([
  ['before the cashier', false],
  ['at the cashier', true],
])('the entrust fee of one company cannot be paid by the next: a change %s', async (_, isAtCashier) => {
  await control('owe-entrust-fee?fee=100&counts=4')
  const app = await openApp({ as: 'owner', path: '/subs/home/entrust-payment/index?pathType=10' })
  await app.tap('次数抵扣(可用4运单，扣除4运单，抵扣66.67元)', 'radio')
  if (isAtCashier) {
    await app.tap('支付')
    // The cashier lives in an iframe. Its button shows that the payment is really open before the
    // company changes.
    await app.page.frameLocator('iframe').getByRole('button', { name: '确认支付' }).waitFor()
  }
  await changeCompanyInSecondTab(app)
  await expect.poll(app.route).toBe('/pages/home/index')
  // A cashier left standing over home could still take the money for the former company.
  expect(await app.page.locator('iframe').count()).toBe(0)
})

test('a shipment that another tab begins takes nothing from the one that is half filled in', async () => {
  const app = await openApp({ as: 'classic' })
  const { page } = app
  await choosePlacesOnHome(app)
  const unloading = page.getByRole('group', { name: '卸货地址' })
  await unloading.getByRole('button', { name: '地址薄' }).tap()

  const second = await page.context().newPage()
  await second.goto(new URL('/?again', page.url()).href)
  await second.getByRole('dialog', { name: '发货提示' }).getByRole('button', { name: '取消' }).tap()
  // Spreading copies every stored entry into a plain object, so the place is looked for under all
  // keys at once.
  const drafted = () => second.evaluate(() => JSON.stringify({ ...localStorage }))
  // The draft must be gone from the shared storage before the first tab goes on, or it could
  // simply read it back.
  await expect.poll(drafted).not.toContain('张家港水泥码头')

  await page.bringToFront()
  await page.getByRole('heading', { name: '太仓港三号堆场' }).tap()
  await unloading.getByText('太仓港三号堆场').waitFor()
  // The place picked last went to the unloading side, and the loading side must still be filled
  // from before.
  expect(await page.getByRole('group', { name: '装货地址' }).innerText()).toContain('太仓港三号堆场')
})
