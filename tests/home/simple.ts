// Fills in the simple home as a personal shipper does, by taps alone.
import { expect } from 'vitest'
import type { App } from '../bad-day'
import { agree, chooseValidity, typePrice } from '../shipment/fill-in'
import { typeInto } from '../typing'
import { HOME } from './classic'

export const PERSON = '13800000004'

/** One vehicle for 2000 yuan, of which a deposit would have to cover 100. */
export async function fillInSimpleHome(app: App, { from = '西站货场', to = '崇贤港' } = {}) {
  // Before that, a stand-in shows the same places.
  await app.see('最近发货')
  for (const [side, name] of Object.entries({ 装货地址: from, 卸货地址: to })) {
    await app.page.getByRole('group', { name: side }).getByRole('button', { name: '地址薄' }).tap()
    await expect.poll(app.route).not.toBe(HOME)
    await app.tapText(name)
    await expect.poll(app.route).toBe(HOME)
  }
  await app.tapText('货物信息')
  await app.fill('请输入货物搜索', '日用百货')
  await app.page.locator('mark').first().tap()
  await typeInto(app.page.getByRole('textbox', { name: '总数量' }), '1')
  await typeInto(app.page.getByRole('textbox', { name: '总重量' }), '18')
  await app.tap('完成')
  await app.tap('13', 'checkbox')
  await app.tap('高栏', 'checkbox')
  await app.tap('确定')
  await app.tap('运费单价')
  await typePrice(app, '2000')
  await chooseValidity(app)
  await agree(app)
}
