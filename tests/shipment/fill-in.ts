// Fills in the publish form as a shipper does, by taps alone. Walks that need a goods source begin here.
import { expect } from 'vitest'
import type { openApp } from '../app'
import { typeInto } from '../typing'

type App = Awaited<ReturnType<typeof openApp>>

export const PUBLISH = '/subs/shipment/publish-v2/index'
export const GOODS_LIST = '/subs/home/history-list/index'
export const PUBLISHED = '货源提交成功，后台审核通过后司机可报价/接单'

/** The places are in the demo company's address book, the goods among its names. */
const SHIPMENT = {
  template: '大宗发货',
  from: '太仓港三号堆场',
  to: '张家港水泥码头',
  goods: '螺纹钢',
  tonnes: '32',
  unitPrice: '60',
}

const sheetGone = ({ page }: App) => page.getByRole('dialog').waitFor({ state: 'detached' })

/** From the "发货" tab. */
export async function openForm(app: App, template = SHIPMENT.template) {
  await app.tap(template)
  await app.see('运力要求')
}

export async function choosePlaces(app: App, from = SHIPMENT.from, to = SHIPMENT.to) {
  for (const [side, name] of Object.entries({ 装货地址: from, 卸货地址: to })) {
    const card = app.page.getByRole('group', { name: side })
    await card.getByRole('button', { name: '地址薄' }).tap()
    await expect.poll(app.route).not.toBe(PUBLISH)
    await app.tapText(name)
    await expect.poll(app.route).toBe(PUBLISH)
  }
  await app.page.getByText(/^预估里程：[\d.]+KM$/).waitFor()
}

/** On the page of the vehicles. */
export async function chooseVehicle(app: App) {
  await app.tap('13', 'checkbox')
  await app.tap('高栏', 'checkbox')
  await app.tap('确定')
}

export async function chooseGoods(app: App, name = SHIPMENT.goods, tonnes = SHIPMENT.tonnes) {
  await app.tapText('货物信息')
  await app.fill('请输入货物搜索', name)
  await app.page.locator('mark').first().tap()
  await typeInto(app.page.getByRole('textbox', { name: '总数量' }), tonnes)
  // Goods that aren't counted by weight only.
  const weight = app.page.getByRole('textbox', { name: '总重量' })
  if (await weight.count()) await typeInto(weight, '30')
  // Bulk goods only.
  const lossPrice = app.page.getByRole('textbox', { name: '货损单价' })
  if (await lossPrice.count()) await typeInto(lossPrice, '3500')
  await app.tap('完成')
  await chooseVehicle(app)
  await expect.poll(app.route).toBe(PUBLISH)
}

/** On the price pad, which is open. */
export async function typePrice(app: App, unitPrice = SHIPMENT.unitPrice) {
  for (const key of [...unitPrice, '完成']) await app.tap(key)
  await sheetGone(app)
}

export async function chooseSettlementPeriod(app: App) {
  await app.tapText('运费结算时间')
  await app.tap('5个工作日', 'radio')
  await sheetGone(app)
}

export async function chooseValidity(app: App) {
  await app.tapText('货源有效期')
  await app.tap('一个月', 'radio')
  await app.tap('确定')
  await sheetGone(app)
}

/** Turns the wheels of a date on. After the last day of a month, or the last month of a year, the next one begins. */
export async function turnDateOn({ page }: App, by: 'day' | 'month') {
  const wheels = page.getByRole('group', { name: '日期' }).locator('.van-picker-column')
  await wheels.last().waitFor()
  const [year, month, day] = await wheels.all()
  for (const wheel of by === 'day' ? [day, month, year] : [month, year]) {
    const next = wheel.locator('.van-picker-column__item--selected + li')
    if (await next.count()) return next.tap()
  }
}

/** After the validity. The nearest half hour may be over before the carriers have quoted. */
export async function chooseQuoteDeadline(app: App) {
  await app.tapText('首轮报价截止时间')
  await turnDateOn(app, 'day')
  await app.tap('确定')
  await sheetGone(app)
}

export const agree = (app: App) => app.tap('同意协议', 'checkbox')

/** From the "发货" tab to a form that can be sent. */
export async function fillIn(app: App, changes: Partial<typeof SHIPMENT> = {}) {
  const { template, from, to, goods, tonnes, unitPrice } = { ...SHIPMENT, ...changes }
  await openForm(app, template)
  await choosePlaces(app, from, to)
  await chooseGoods(app, goods, tonnes)
  await app.tap('运费单价')
  await typePrice(app, unitPrice)
  await chooseSettlementPeriod(app)
  await chooseValidity(app)
  await agree(app)
}

/** From the "发货" tab to the list of goods sources. */
export async function publish(app: App, changes: Partial<typeof SHIPMENT> = {}) {
  await fillIn(app, changes)
  await app.tap('立即发货')
  await app.see(PUBLISHED)
}
