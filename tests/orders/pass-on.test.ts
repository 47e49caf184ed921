/*
 * Passes an order of 640 tonnes on, in part, to drivers or carriers, through the detail's buttons
 * and the publishing form. `passOn` opens the form from the order, `finishGoods` and `fillTerms`
 * complete it, and `expectRest` returns to the order and starts again to see how much is left. The
 * tests also check what the order fixes, such as goods and places, and that none of it clings to a
 * later shipment.
 */
import dayjs from 'dayjs'
import { expect, test } from 'vitest'
import { ORDERS, SOURCES } from '../../sandbox/trade/seed/ids'
import { control, openApp } from '../app'
import * as form from '../shipment/fill-in'
import { typeInto } from '../typing'

type App = Awaited<ReturnType<typeof openApp>>

/** 640 tonnes, none of them passed on yet. */
const ORDER = `/subs/home/carrier-order-detail/index?goodsId=${SOURCES.wonByUs}&orderId=${ORDERS.wonByUs}&orderType=carrier`
/** Who is called where the goods are loaded. */
const CALLED = '13951827364'
const REPEAT = '/goods/goods-source/query-goods-detail-repeat'

const quantityOf = ({ page }: App) => page.getByRole('textbox', { name: '总数量' })
const addressBooks = ({ page }: App) => page.getByRole('button', { name: '地址薄' })

async function passOn(button: string) {
  const app = await openApp({ as: 'owner', path: ORDER })
  await app.tap(button)
  // The field can be there before the order's figure is in it, so the value is awaited and not
  // just the field.
  await expect.poll(() => quantityOf(app).inputValue(), { timeout: 15_000 }).toBe('640')
  return app
}

async function finishGoods(app: App, tonnes: string) {
  await typeInto(quantityOf(app), tonnes)
  // Not every form asks for this price, so it is filled in where it exists.
  const lossPrice = app.page.getByRole('textbox', { name: '货损单价' })
  if (await lossPrice.count()) await typeInto(lossPrice, '120')
  await app.tap('完成')
  for (const name of ['13', '高栏']) await app.tap(name, 'checkbox')
  await app.tap('确定')
  await expect.poll(app.route).toBe(form.PUBLISH)
}

/** The customer has settled the place, but neither whom to call there nor the day. */
async function changeLoading(app: App) {
  const { page } = app
  await page.getByRole('group', { name: '装货地址' }).getByRole('button').tap()
  await app.tapText('详细地址')
  // The place belongs to the order: a tap on it brings this refusal, while phone and time below
  // stay open to change.
  await app.see('承运订单地址不可修改')
  expect(await page.getByRole('checkbox', { name: '保存到地址簿' }).isChecked()).toBe(false)
  await typeInto(page.getByLabel('手机号'), CALLED)
  await app.tapText('装货时间')
  await form.turnDateOn(app, 'day')
  await page.getByRole('dialog').getByRole('button', { name: '确定' }).tap()
  // The date's dialog has its own 确定, so it must be gone before the address is confirmed.
  await page.getByRole('dialog').waitFor({ state: 'detached' })
  await app.tap('确定')
  await expect.poll(app.route).toBe(form.PUBLISH)
}

async function fillTerms(app: App) {
  await app.tap('运费单价')
  await form.typePrice(app, '45')
  await form.chooseSettlementPeriod(app)
  await form.chooseValidity(app)
  await form.agree(app)
}

/** From the list of goods sources, back on the order. */
async function expectRest(app: App, tonnes: string) {
  await expect.poll(app.route).toBe(form.GOODS_LIST)
  await app.back()
  await app.see('调度中')
  await app.tap('找司机')
  await expect.poll(() => quantityOf(app).inputValue(), { timeout: 15_000 }).toBe(tonnes)
}

test('part of an order goes to drivers, on its route and within its rest', async () => {
  const app = await passOn('找司机')
  await app.tapText('货物名称')
  await app.see('当前货源的货物名称不可编辑')
  await typeInto(quantityOf(app), '900')
  // More than the rest is cut back to it: 900 becomes 640.
  await expect.poll(() => quantityOf(app).inputValue()).toBe('640')
  await finishGoods(app, '40')
  // An address book would offer other places, so the form must not show one for an order's route.
  expect(await addressBooks(app).count()).toBe(0)
  await changeLoading(app)

  await fillTerms(app)
  await app.tap('立即发货')
  await app.see(form.PUBLISHED)
  await app.tapText('机制砂 | 40吨 | 长13 高栏')
  await app.page.getByText(CALLED).waitFor()
  // Late in the evening the first time to load is tomorrow's already.
  const loading = dayjs().add(59, 'minute').add(1, 'day')
  await app.page.getByText(loading.format('YYYY.MM.DD')).first().waitFor()
  await app.back()
  await expectRest(app, '600')
})

test('a waybill’s place isn’t locked by an order that waits to be passed on', async () => {
  const app = await passOn('找司机')
  // The order's form has been left unfinished, yet a place opened for a waybill must still accept
  // typing.
  await app.open('/subs/shipment/address/index?type=unload&from=tmsWaybill')
  await typeInto(app.page.getByLabel('详细地址', { exact: true }), '某某镇无名路9号')
})

test('part of an order goes to carriers, also after a change of template', async () => {
  const app = await passOn('找承运商')
  await app.back()
  await app.tapText('普货发货')
  await app.tap('确定')
  // Checked again because the change of template must not loosen the hold on the order's places.
  expect(await addressBooks(app).count()).toBe(0)
  await app.tapText('货物信息')
  await finishGoods(app, '140')

  await app.tap('议价', 'radio')
  await form.chooseValidity(app)
  await form.chooseQuoteDeadline(app)
  await form.agree(app)
  await app.tap('立即发货')
  await app.see('货源提交成功，企业可报价/接单')
  await expectRest(app, '500')
})

test('an order that fails to load is tried again, and once abandoned leaves the next shipment alone', async () => {
  const app = await openApp({ as: 'owner', path: ORDER })
  await app.see('承运订单详情')
  // Set once the detail is shown, so the failure meets the request that fills the form.
  await control(`fail?path=${REPEAT}&status=500`)
  await app.tap('找司机')
  await app.see('获取货源详情失败')
  await app.tap('重试')
  await quantityOf(app).waitFor()
  // Three steps back leave the form and with it the order.
  for (let pages = 3; pages > 0; pages--) await app.back()

  await form.openForm(app)
  await form.choosePlaces(app)
  // 700 is more than the order's 640 on purpose: were its limit still in force, the quantity would
  // be cut and the last line would fail.
  await form.chooseGoods(app, '螺纹钢', '700')
  await app.page.getByText(/螺纹钢.* 700 吨/).waitFor()
})

test('with the bulk template hidden another one serves, and a rest that has shrunk meanwhile is refused', async () => {
  await control('hide-template?type=10')
  const app = await openApp({ as: 'owner', path: ORDER })
  await app.tap('找司机')
  await app.tap('忽略模版发货')
  await finishGoods(app, '400')
  expect(await app.texts('tab')).toEqual(['普货发货', '钢材发货'])

  await fillTerms(app)
  // Done after the form was filled: 300 of 640 go elsewhere, which leaves 340, too few for the 400
  // entered.
  await control(`dispatch?orderId=${ORDERS.wonByUs}&quantity=300`)
  await app.tap('立即发货')
  await app.see('订单剩余数量不足')
  // The refusal leaves the user on the form.
  expect(await app.route()).toBe(form.PUBLISH)
})
