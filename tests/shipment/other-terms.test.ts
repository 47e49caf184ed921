/*
 * Checks the rows of the publish form that set the other terms: entrusting, validity, reserved
 * time, customer, handler, report phone, goods code, remark, agreements and designated driver.
 * Each test opens a form with places and goods through openForm, changes rows in their sheets and
 * reads the result from the form. Settings and failures of the platform go through control, before
 * the step that asks for them. A sheet has to be gone before the next row is tapped, which
 * closeSheet sees to.
 */
import dayjs from 'dayjs'
import { expect, test } from 'vitest'
import { SOURCES } from '../../sandbox/trade/seed/ids'
import { control, openApp } from '../app'
import { chooseGoods, choosePlaces, PUBLISH } from './fill-in'

const BOTH = '发布到货源大厅找车、委托平台调度找车'

/** The steel template shows every row. */
async function openForm(goods?: string) {
  const app = await openApp({ as: 'owner', path: `${PUBLISH}?tmplType=30` })
  const { page } = app
  await choosePlaces(app)
  await chooseGoods(app, goods)
  // Until the prices and main bodies are there, the rows below them may still move.
  await app.settled()
  return {
    ...app,
    // Looks inside one row by its id, since the same name or phone may also stand elsewhere on the
    // page.
    row: (field: string) => page.locator(`#publish-field-${field}`),
    async closeSheet(button = '确定') {
      await app.tap(button)
      await page.getByRole('dialog').waitFor({ state: 'detached' })
    },
  }
}

test('goods are entrusted, taken back by designating, and refused while a fee is owed', async () => {
  const { page, tap, tapText, see, gone, closeSheet, route, back } = await openForm()
  await tapText('帮我找车')
  await tap('委托说明')
  await see('包模式：450元/1000吨；2000元/5000吨')
  await back()
  await gone('收费说明')
  await tap('委托平台调度找车', 'checkbox')
  await closeSheet()
  await see(BOTH)

  // Designating a driver undoes the entrusting, and going back to 全平台 doesn't restore it: the box
  // has to be ticked again below.
  await tap('指定', 'radio')
  await see('指定司机')
  await tap('全平台', 'radio')
  await control('owe-entrust-fee?fee=12.5')
  await tapText('帮我找车')
  await tap('委托平台调度找车', 'checkbox')
  // A plain tap and not closeSheet, because this confirmation is refused and the sheet can't be
  // expected to go.
  await tap('确定')
  await see(`您的货源${SOURCES.entrusted}，委托费12.5元，未支付，请您先支付委托费`)
  expect(await page.getByText(BOTH).count()).toBe(0)
  await tap('去支付')
  await tap('现金支付', 'radio')
  await tap('支付')
  // The cashier's page is in an iframe, which page locators don't look into.
  await page.frameLocator('iframe').getByRole('button', { name: '确认支付' }).tap()
  await expect.poll(route).toBe('/subs/shipment/publish-v2/index')
})

test('a company that must entrust can change nothing about it', async () => {
  // Has to come before the form is opened, so that the form starts with these settings.
  await control('company-setting?isForceOpenGoods=1&goodsEffRange=10')
  const { page, tapText, see, row, closeSheet } = await openForm()
  await tapText(BOTH)
  expect(await row('enquiryRange').getByRole('radio').allInnerTexts()).toEqual(['全平台'])
  // A tap would wait for the box to be enabled. The event is sent straight to it, to see that the
  // page explains itself and changes nothing.
  await page.getByRole('checkbox', { name: '委托平台调度找车' }).dispatchEvent('click')
  await see('您的企业仅支持全平台及委托找车，暂不可修改')
  await closeSheet()
  await see(BOTH)
})

test('validity, reserved time, customer and handler are chosen in their sheets', async () => {
  const { page, tap, tapText, fill, see, row, closeSheet } = await openForm()
  await tapText('货源有效期')
  await tap('三个月', 'radio')
  expect(await page.getByRole('radio', { name: '一年' }).count()).toBe(0)
  await closeSheet()
  // Counted in calendar months, not in days. A day that the later month lacks becomes its last
  // one: 30 November gives the end of February.
  await see(dayjs().add(3, 'month').format('YYYY-MM-DD'))

  await tapText('预约发布时间')
  // The time that the sheet proposes is taken as it is, so that there is something to clear.
  await closeSheet()
  await tap('清空')
  expect(await row('resvPublishTime').innerText()).toContain('请选择')

  await row('customerName').getByText('苏州云栈建材有限公司').tap()
  await tap('南通远帆钢结构有限公司', 'radio')
  await row('customerName').getByText('南通远帆钢结构有限公司').waitFor()

  await row('handlerName').getByText('赵云川').tap()
  await fill('请输入经办人姓名', '王')
  await see('暂无匹配经办人')
  await fill('请输入经办人姓名', '林')
  await tap('林晓禾', 'radio')
  await row('handlerName').getByText('林晓禾').waitFor()
})

test('the report phone is what was typed a moment ago, a recent one, or a contact', async () => {
  const { tap, tapText, fill, see, row, closeSheet } = await openForm()
  const shows = (phone: string) => row('rptnoPhone').getByText(phone).waitFor()
  await tapText('报号联系人电话')
  // Ten digits, one short of a mobile number. The sheet stays open, and the eleven digits go into
  // the same field.
  await fill('联系人手机号', '1391234567')
  await tap('确定')
  await see('请输入正确的联系方式')
  // Confirmed right after typing, with no blur between: the sheet must use the latest text.
  await fill('联系人手机号', '13912345678')
  await closeSheet()
  await shows('13912345678')

  await tapText('报号联系人电话')
  await fill('联系人手机号', '138')
  await tap('13800000002', 'radio')
  await closeSheet()
  await shows('13800000002')

  await tapText('报号联系人电话')
  // An empty phone is accepted and brings the row back to its placeholder.
  await fill('联系人手机号', '')
  await closeSheet()
  await shows('请输入')
  await tap('选择联系人')
  await tapText('林晓禾')
  await shows('13800000002')
})

test('the goods code keeps its name when it is confirmed again, and can be taken away', async () => {
  const { page, tap, tapText, fill, gone, row } = await openForm()
  // A locator is looked up anew at each use, so this one serves every time the sheet is opened.
  const card = page.getByRole('checkbox', { name: /太仓港熟车/ })
  const shows = (text: string) => row('goodsCode').getByText(text).waitFor()
  await tapText('货源码')
  await card.tap()
  // The search hides the other code but must not lose the card ticked before it.
  await fill('请输入货源码名称或数字识别码', '太仓')
  await gone('货源码: 62094402')
  await tap('确定选择')
  await shows('太仓港熟车')

  await tapText('货源码')
  // Nothing is touched in the reopened sheet. If confirming relied on a new tap on a card, the
  // name would be lost here.
  await tap('确定选择')
  await tapText('太仓港熟车')
  await card.tap()
  await tap('确定选择')
  await shows('请选择')
})

test('phrases join the remark once, and never make it too long', async () => {
  const { page, tap, tapText, fill, see } = await openForm()
  await tapText('备注')
  // The phrase adds a separator and four characters: 497 + 1 + 4 = 502, over the limit of 500.
  await fill('请输入备注内容', '货'.repeat(497))
  await tap('全程打冷', 'checkbox')
  await see('备注最多500字')
  await fill('请输入备注内容', '需要空调 100%')
  await tap('全程打冷', 'checkbox')
  await tap('确定')
  // The phrase is already in the remark from the sheet, so this tap must not add it a second time.
  await tap('全程打冷')
  await tap('需要雨布')
  await tapText('需要空调 100%，全程打冷，需要雨布')
  expect(await page.getByPlaceholder('请输入备注内容').inputValue()).toBe('需要空调 100%，全程打冷，需要雨布')
  await expect
    .poll(() => page.getByRole('checkbox', { checked: true }).allInnerTexts())
    .toEqual(['全程打冷', '需要雨布'])
})

test('agreements that fail to load are offered again; other agreements need another tick', async () => {
  const { page, tap, tapText, see, route, back } = await openForm()
  const box = page.getByRole('checkbox', { name: '同意协议' })
  await see('《货物托运合同》')
  await box.tap()
  // Set only after the first agreements are there, so the failure meets the ones that 不开票 asks
  // for.
  await control('fail?path=/protocol/&status=500')
  await tapText('不开票')
  await tap('重新加载')
  await tap('《货物运输交易协议》', 'link')
  await expect.poll(route).toBe('/subs/settings/web-view/privacy-web-view')
  await back()
  // The tick was given for the earlier agreements and must not count for those loaded since.
  expect(await box.isChecked()).toBe(false)
})

test('a designated driver whose vehicle cannot cool the goods is pointed out', async () => {
  const { page, tap, tapText, settled } = await openForm('速冻水饺')
  await tap('指定', 'radio')
  // Designating changes the rows of the form; tapping before they rest could hit the wrong one.
  await settled()
  await tapText('指定司机')
  await tap('张永强', 'checkbox')
  await tap('指定承运')
  await page.getByText(/^温馨提示：.+不是冷链车辆$/).waitFor()
})
