/*
 * Checks what follows a tap on an order's action: a refusal for want of a road permit, a wait for
 * a held request, a failure and a second try. Server conditions are set through `control`, and
 * requests are held, watched or awaited from the test. Apart from the tests that open the detail
 * or need a step before the change of side, they start in `openCarrierOrders`, which goes to the
 * carrier's side and one status tab and adds `act`, a tap on a named button of one order's card.
 */
import { expect, test } from 'vitest'
import { ORDERS, SOURCES } from '../../sandbox/trade/seed/ids'
import { control, keepTapGuard, openApp } from '../app'
import type { App } from '../bad-day'

const TAB = '/pages/carrier-order/index'
const DETAIL = '/subs/home/carrier-order-detail/index'
const UNUSABLE =
  '您好，您的道路运输许可证不可用，暂无法操作。请更新正确的道路运输许可证并审核通过后，方可使用'
/**
 * Already holds the question mark, so a test adds conditions by appending `&name=value`.
 */
const LACKS_PERMIT = 'company?companyId=61001&roadTransportSpecialFlag=1'

async function openCarrierOrders(status: string) {
  const app = await openApp({ as: 'owner', path: TAB })
  await app.tap('承运订单', 'radio')
  await app.tap(status, 'tab')
  // The locator is resolved at each use, so a card can be named before the list has loaded. The id
  // has to occur in one card's text alone, or the tap is ambiguous.
  const card = (id: string) => app.page.getByRole('article').filter({ hasText: id })
  return { ...app, act: (id: string, name: string) => card(id).getByRole('button', { name }).tap() }
}

test('without a road permit a carrier stays on their list, and may only cancel what they entered by hand', async () => {
  await control(LACKS_PERMIT)
  const { page, act, tap, see, gone, route } = await openCarrierOrders('待调度')
  await act(ORDERS.wonByUs, '找司机')
  await see(UNUSABLE)
  await page.getByRole('dialog').getByRole('button', { name: '返回' }).tap()
  await gone(UNUSABLE)
  // Where the tap is allowed it leads to the publishing form, so being on the tab still is what
  // proves the refusal.
  expect(await route()).toBe(TAB)

  await act(ORDERS.byHand, '取消订单')
  await see('取消订单后，订单状态变为已取消，不可再进行调度')
  await tap('确定')
  await see('取消订单成功')
})

test('an administrator of the transport management needs no permit', async () => {
  // Joins the conditions of the tests before and after, so that the role has to outweigh both of
  // them.
  await control(`${LACKS_PERMIT}&qualificationExpireControlSwitch=20&roadTransportStatus=6`)
  await control('tms-admin?companyId=61001')
  const { act, route } = await openCarrierOrders('待调度')
  await act(ORDERS.wonByUs, '找司机')
  await expect.poll(route).toBe('/subs/shipment/publish-v2/index')
})

test('an expired permit bars the carrier’s list, not the shipper’s', async () => {
  await control('company?companyId=61001&qualificationExpireControlSwitch=20&roadTransportStatus=6')
  const { page, tap, toTab, settled, route } = await openApp({ as: 'owner', path: TAB })
  // The shipper's list is drawn and at rest before the side changes, so the dialog that follows
  // can be put down to the carrier's side.
  await page.getByRole('article').first().waitFor()
  await settled()
  await tap('承运订单', 'radio')
  await page.getByRole('dialog').filter({ hasText: '已过期' }).getByRole('button', { name: '返回' }).tap()
  await expect.poll(route).toBe('/pages/profile/index')
  await toTab('订单')
  await page.getByRole('article').first().waitFor()
  expect(await page.getByRole('radio', { name: '发货订单' }).isChecked()).toBe(true)
})

test('the detail asks for no permit, and a repeated tap starts nothing twice', async () => {
  keepTapGuard()
  await control(LACKS_PERMIT)
  const path = `${DETAIL}?orderType=carrier&goodsId=${SOURCES.wonByUs}&orderId=${ORDERS.wonByUs}`
  const { page, settled, route } = await openApp({ as: 'owner', path })
  const button = page.locator('.action-bar').getByRole('button', { name: '找司机' })
  await button.waitFor()
  // The requests of the opening are over before the listener is added; otherwise they could be
  // counted with those of the taps.
  await settled()
  const licenceChecks: string[] = []
  page.on('request', asked => /business-license/.test(asked.url()) && licenceChecks.push(asked.url()))
  // Three clicks in one `evaluate` run without a pause between them. Separate taps from the test
  // would give the app time to react after the first.
  await button.evaluate((element: HTMLElement) => [1, 2, 3].forEach(() => element.click()))
  await expect.poll(route).toBe('/subs/shipment/publish-v2/index')
  expect(licenceChecks).toHaveLength(1)
})

test('a cancellation that fails is no success, and can be tried again', async () => {
  const { page, act, tap, see, settled } = await openCarrierOrders('待调度')
  // The second try below succeeds without a `heal`, so this failure has to be used up by the first
  // cancellation.
  await control('fail?path=cancel-mt-order&status=500')
  await act(ORDERS.byHand, '取消订单')
  // The wait starts together with the tap, since an answer that came before the wait began would
  // be missed.
  await Promise.all([page.waitForResponse('**/cancel-mt-order'), tap('确定')])
  await settled()
  // `count()` doesn't wait. Without `settled` before it, zero could merely mean that the message
  // wasn't there yet.
  expect(await page.getByText('取消订单成功').count()).toBe(0)

  await act(ORDERS.byHand, '取消订单')
  const [sent] = await Promise.all([page.waitForRequest('**/cancel-mt-order'), tap('确定')])
  expect(sent.postDataJSON()).toMatchObject({ orderId: ORDERS.byHand, operatorType: 10 })
  await see('取消订单成功')
})

test.each([
  ['side', '找司机', TAB, (app: App) => app.tap('发货订单', 'radio')],
  ['tab', '找承运商', '/pages/waybill/index', (app: App) => app.toTab('运单')],
])('an action that waits says so, and ends with a change of %s', async (_, name, path, turn) => {
  const { act, ...app } = await openCarrierOrders('待调度')
  await app.settled()
  const words = app.page.getByRole('status').getByText('加载中...')
  // `held` is a promise within the result: the request comes with the tap below, so it can't be
  // awaited here.
  const { held } = await app.hold('business-license')
  await act(ORDERS.wonByUs, name)
  await words.waitFor()
  await turn(app)
  await words.waitFor({ state: 'detached' })
  // The answer is let through after the user has turned away, and must not carry them off to where
  // the action would have led.
  await (await held).continue()
  await app.settled()
  expect(await app.route()).toBe(path)
})

test('a tap that waits for the permit’s check shows that it does', async () => {
  const { page, tap, toTab, see, route, hold, settled } = await openApp({ as: 'owner' })
  await settled()
  // In place before the tab opens, so that a check sent on the way to the tap is caught as well as
  // one sent by it.
  const { held } = await hold('check-tms-admin-role')
  await toTab('订单')
  await tap('承运订单', 'radio')
  await page.getByRole('article').filter({ hasText: ORDERS.wonByUs }).getByRole('heading').tap()
  await see('加载中...')
  await (await held).continue()
  await expect.poll(route).toBe(DETAIL)
})

test('创建运单 opens the form of the transport management', async () => {
  const { page, act, route } = await openCarrierOrders('待调度')
  await act(ORDERS.wonByUs, '更多')
  await page.getByText('创建运单').tap()
  await expect.poll(route).toBe('/subs/waybill/tms-create-waybill/step1/index')
})
