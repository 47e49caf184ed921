/*
 * Follows goods offered to carriers from the publish form to the carrier order, and checks how the
 * form treats the choice of carriers. Both tests start with openForCarriers, which leaves a form
 * with places, goods and vehicles but no price, terms or carriers. The first then fills these in,
 * publishes, has two quotes made through control and confirms them. The second covers a failed
 * list and a change of range.
 */
import { expect, test } from 'vitest'
import { control, openApp } from '../app'
import { typeInto } from '../typing'
import * as form from './fill-in'
import { GOODS_LIST, PUBLISH } from './fill-in'

const SEARCH = '请输入承运商名称/统一信用代码'
const NANJING = '南京骏驰运输有限公司'
const CHANGZHOU = '常州通泽物流有限公司'
const HEFEI = '合肥远岫货运有限公司'

async function openForCarriers() {
  const app = await openApp({ as: 'owner' })
  // The next tap must wait for the sheet to be gone, or it could meet the sheet instead of the
  // form.
  const sheetGone = () => app.page.getByRole('dialog').waitFor({ state: 'detached' })
  async function choose(label: string, option: string) {
    await app.tapText(label)
    await app.tap(option, 'menuitem')
    await sheetGone()
  }
  await form.openForm(app)
  await app.tap('找承运商', 'radio')
  await form.choosePlaces(app)
  await app.tapText('货物信息')
  await app.tapText('货物名称')
  await app.fill('请输入货物搜索', '螺纹钢')
  await app.page.locator('mark').first().tap()
  await typeInto(app.page.getByRole('textbox', { name: '总数量' }), '320')
  await app.tap('袋装', 'radio')
  await app.tap('完成')
  for (const name of ['13', '高栏']) await app.tap(name, 'checkbox')
  await app.tap('确定')
  await expect.poll(app.route).toBe(PUBLISH)
  return { ...app, choose }
}

test('goods are published for chosen carriers, who quote, and the confirmed one has an order', async () => {
  const app = await openForCarriers()
  const { page, tap, see, fill, route, tapText, choose } = app
  await tap('是', 'radio')
  await see('移动端暂不支持发布找承运商的委托货源，如需发布请到PC端操作！')
  await tap('立即发货')
  await see('请填写单价')
  await form.typePrice(app, '100')
  // The tax is 9 %. 100 without tax is 109.00 with it; once 100 is declared to include tax, it is
  // 100 / 1.09 = 91.74 without.
  await see('含税价：¥109.00')
  await tap('含税价', 'radio')
  await see('不含税价：¥91.74')
  await tap('议价', 'radio')
  await form.chooseValidity(app)
  await form.chooseQuoteDeadline(app)
  await choose('结算方式', '月结')
  await choose('范围', '指定')
  await form.agree(app)
  // Sent too early on purpose: the range is set to chosen carriers, but none is chosen yet.
  await tap('立即发货')
  await see('请选择指定承运商')

  await tapText('指定承运商')
  await fill(SEARCH, '合肥')
  await app.gone(NANJING)
  await tap(HEFEI, 'checkbox')
  await fill(SEARCH, '')
  // HEFEI was ticked while the search hid the others. With the search cleared it must still be
  // chosen, and stand first.
  await expect
    .poll(() => page.getByRole('article').getByRole('heading').allInnerTexts())
    .toEqual([HEFEI, NANJING, CHANGZHOU].map(name => expect.stringContaining(name)))
  await tap(CHANGZHOU, 'checkbox')
  await tap('指定承运')
  await see('2个')

  await tapText('其他信息')
  await tapText('履约保证金')
  // The string is walked by character, so the keys "." and "5" are tapped and the form reads 0.5.
  for (const key of '.5') await tap(key)
  // An empty price has no digits to tap, so this just taps 完成 and waits for the pad to close.
  await form.typePrice(app, '')
  await tap('需要', 'radio')
  await tap('确定')
  await see('保存成功')
  await see('保证金0.5元 · 需要轨迹')

  await tap('立即发货')
  await see('货源提交成功，企业可报价/接单')
  await expect.poll(route).toBe(GOODS_LIST)
  await control('quote?count=2')
  await page.getByRole('article').first().getByText('螺纹钢').first().tap()
  await see('月结')
  await page.getByText(`指定：${HEFEI}`).first().waitFor()
  await tap('再发一单')
  await expect.poll(route).toBe(PUBLISH)
  for (const kept of ['2个', '月结', '保证金0.5元 · 需要轨迹', '不含税价：¥91.74']) await see(kept)
  // The new form was opened only to see what it kept; the quotes are confirmed on the page before
  // it.
  await app.back()

  await tap('确认报价')
  await see(CHANGZHOU)
  await page.getByRole('checkbox', { name: HEFEI }).tap()
  await tap('同意协议', 'checkbox')
  await tap('确认报价')
  await see('操作成功')

  await app.open('/pages/carrier-order/index')
  await tap('待调度', 'tab')
  const order = page.getByRole('article').first()
  // The s flag lets the dots run across the line breaks of the card.
  await expect.poll(() => order.innerText()).toMatch(/待调度.*太仓.*张家港.*螺纹钢.*共320吨 \| 成交0吨/s)
})

test('a list of carriers that fails can be asked again; opening the range to all forgets the chosen', async () => {
  const { tap, see, gone, tapText, choose } = await openForCarriers()
  await choose('范围', '指定')
  // Set before the row is tapped, since that tap asks for the list. The failure is spent on that
  // request, so 重试 gets the carriers.
  await control('fail?path=page-carrier-company&status=500')
  await tapText('指定承运商')
  await see('获取承运商列表失败')
  await tap('重试')
  await tap(NANJING, 'checkbox')
  await tap('指定承运')
  // A single carrier is shown by its masked name, while two were shown as a count.
  await see('南京*****有限公司')

  await choose('范围', '全平台')
  await choose('范围', '指定')
  await gone('南京*****有限公司')
})
