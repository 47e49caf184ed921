// Fills in the classic home as a shipper does, by taps alone.
import { expect } from 'vitest'
import type { openApp } from '../app'
import { agree, chooseVehicle, typePrice } from '../shipment/fill-in'
import { typeInto } from '../typing'

type App = Awaited<ReturnType<typeof openApp>>

export const HOME = '/pages/home/index'
export const FULL_FORM = '/subs/home/shipment/index'
export const RESUME = '上次有未完成的发货，是否继续发货？'

/** Until its own code has come, the home shows a form that only leads to the login. */
export const formReady = ({ page }: App) => page.locator('.publish-sections').waitFor()

/** Who comes back to an order or to saved goods may give them up, and has an empty home. */
export async function giveUpLater(app: App) {
  await app.toTab('我的')
  await app.toTab('发货')
  await app.see(RESUME)
  await app.tap('取消')
  await app.see('在哪儿卸货?')
}

/** From a visitor's home. */
export async function logIn(app: App, account: string, password: string) {
  await app.tap('立即登录')
  await app.fill('请输入用户名', account)
  await app.fill('请输入密码', password)
  await agree(app)
  await app.tap('登录')
  await app.see('登录成功')
}

export async function choosePlacesOnHome(app: App, from = '太仓港三号堆场', to = '张家港水泥码头') {
  await formReady(app)
  for (const [side, name] of Object.entries({ 装货地址: from, 卸货地址: to })) {
    await app.page.getByRole('group', { name: side }).getByRole('button', { name: '地址薄' }).tap()
    await expect.poll(app.route).not.toBe(HOME)
    await app.tapText(name)
    await expect.poll(app.route).toBe(HOME)
  }
  await app.page.getByText(/^预估里程：[\d.]+KM$/).waitFor()
}

async function leaveVehiclesOut({ back, route }: App) {
  for (const page of ['select-vehicle-model', 'goods-info', 'goods-list']) {
    await expect.poll(route).toBe(`/subs/home/${page}/index`)
    await back()
  }
}

export async function chooseGoodsOnHome(app: App, { vehicles = true } = {}) {
  await app.tapText('货物信息')
  await app.fill('请输入货物搜索', '螺纹钢')
  await app.page.locator('mark').first().tap()
  await app.tap('吨', 'radio')
  await typeInto(app.page.getByRole('textbox', { name: '总数量' }), '32')
  await app.tap('完成')
  if (vehicles) await chooseVehicle(app)
  else await leaveVehiclesOut(app)
  await expect.poll(app.route).toBe(HOME)
}

/** From the empty home to just before "下一步". With an invoice the times are proposed. */
export async function fillInHome(app: App, { invoice = true, vehicles = true, unitPrice = '100' } = {}) {
  await choosePlacesOnHome(app)
  await chooseGoodsOnHome(app, { vehicles })
  if (!invoice) await app.tap('不开票', 'radio')
  await app.tapText('单价(吨)')
  await typePrice(app, unitPrice)
}

/** At most hours of the day the proposed times lie outside the places' business hours, which is asked about. */
export async function goToFullForm(app: App) {
  await app.tap('下一步')
  const goOn = app.page.getByRole('button', { name: '继续操作' })
  await goOn.or(app.page.locator(`[data-route="${FULL_FORM.slice(1)}"]`)).waitFor()
  if (await goOn.count()) await goOn.tap()
  await expect.poll(app.route).toBe(FULL_FORM)
}
