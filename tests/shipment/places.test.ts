/*
 * Checks how loading and unloading places get into the publish form and its address page: from the
 * history, the address book, pasted text, the phone's position and typed suggestions. openForm
 * opens the form as an owner and adds helpers bound to the card of one side, 装货 or 卸货. Four tests
 * work through it, two open the address page directly, and one sets a position before the form
 * opens. Faults and held requests are arranged just before the step they are to meet, so the order
 * of those lines matters.
 */
import type { Route } from 'playwright-core'
import { expect, test } from 'vitest'
import { control, openApp } from '../app'
import { press, typeInto } from '../typing'

const PUBLISH = '/subs/shipment/publish-v2/index'
const NO_POINT = '请通过地图或历史地址选择带经纬度的地址'

async function openForm() {
  const app = await openApp({ as: 'owner', path: PUBLISH })
  const { page } = app
  // The group is found by its whole name, so '装货' gives 装货地址. A locator looks the element up at
  // each use, so the card may be drawn anew between two steps.
  const card = (side: string) => page.getByRole('group', { name: `${side}地址` })
  return {
    ...app,
    shownAt: (side: string) => card(side).innerText(),
    edit: (side: string) => card(side).getByRole('button').first().tap(),
    async confirmSheet() {
      // Bound to the dialog, because the address page beneath has a 确定 of its own.
      await page.getByRole('dialog').getByRole('button', { name: '确定' }).tap()
    },
    // Waits until the sheet has left the DOM, so that the next tap or reading meets the page and
    // not the closing sheet.
    sheetGone: () => page.getByRole('dialog').waitFor({ state: 'detached' }),
    async pickFromBook(side: string, name: string) {
      await card(side).getByRole('button', { name: '地址薄' }).tap()
      await app.tapText(name)
      // The choice has arrived only when the card shows the name; without this wait the next step
      // could run against the old card.
      await card(side).getByText(name).waitFor()
    },
  }
}

test('a place from the history, a recent contact and a window reach the form', async () => {
  const { page, tap, tapText, see, edit, confirmSheet, sheetGone, shownAt } = await openForm()
  await edit('装货')
  // Confirming an empty address names the place first. The contact's name is asked for only after
  // a place with a point has been chosen.
  await tap('确定')
  await see('请填写详细地址')
  await tapText('太仓港三号堆场')
  await see('地址已选择')
  await tap('确定')
  await see('请输入联系人姓名')

  await page.getByPlaceholder('请选择联系人').tap()
  await page.getByRole('radio', { name: '顾海峰' }).tap()
  await confirmSheet()
  await sheetGone()
  // Choosing the contact fills in the phone number as well.
  expect(await page.getByLabel('手机号').inputValue()).toBe('13815276031')

  await tapText('装货时间')
  await page.getByRole('tab', { name: '时间' }).tap()
  await tap('凌晨', 'radio')
  // 凌晨 ends at 06:00, so moving the start there gives 06:00-06:00. That window is no longer the
  // preset, hence the radio is unticked. The event is sent straight to the element, without
  // scrolling to it or checking that it can be reached.
  await page.getByRole('group', { name: '开始时间' }).getByText('06:00').dispatchEvent('click')
  await page.getByRole('tab', { name: '06:00-06:00' }).waitFor()
  expect(await page.getByRole('radio', { name: '凌晨' }).isChecked()).toBe(false)
  await confirmSheet()
  // An empty window is refused and the sheet stays open, so 上午 can still be picked in it and gives
  // 08:00-12:00.
  await see('结束时间需晚于开始时间')
  await tap('上午', 'radio')
  await confirmSheet()
  await sheetGone()
  // The day depends on when the test runs, so only its form is checked.
  await page.getByText(/^\d\d月\d\d日08:00-12:00 装货$/).waitFor()
  await tap('确定')
  await expect.poll(() => shownAt('装货')).toContain('太仓港三号堆场')
})

test('a visit to the address book without a choice keeps what was typed; a pasted address loses the old point', async () => {
  const { page, tap, tapText, see, back, route, edit, pickFromBook } = await openForm()
  await pickFromBook('装货', '太仓港三号堆场')
  await edit('装货')
  const phone = page.getByLabel('手机号')
  await phone.fill('13951827364')
  await tap('常用地址')
  await expect.poll(route).toBe('/subs/user/address-book/index')
  // Going back makes sense only once the address book is the current route, hence the poll before
  // it.
  await back()
  await expect.poll(() => phone.inputValue()).toBe('13951827364')
  await tap('常用地址')
  await expect.poll(route).toBe('/subs/user/address-book/index')
  await tapText('张家港水泥码头')
  // A choice does replace the typed number, by that of the chosen entry.
  await expect.poll(() => phone.inputValue()).toBe('13815276031')

  await typeInto(page.getByPlaceholder('粘贴信息'), '王强，13951827364，某某市某某区无名路9号')
  await tapText('识别')
  // Nothing is found for the pasted text, so it has no coordinates. Were the point of 张家港水泥码头
  // kept, 确定 would accept one address with the position of another.
  await see('未找到相关地址')
  await tap('确定')
  await see(NO_POINT)
})

test('with both places the mileage shows; after a swap that fails to measure, another try mends it', async () => {
  const { page, tap, see, shownAt, pickFromBook } = await openForm()
  const mileage = page.getByText(/^预估里程：\d+KM$/)
  await pickFromBook('装货', '太仓港三号堆场')
  await see('填写详细地址后预估总里程')
  await pickFromBook('卸货', '张家港水泥码头')
  await mileage.waitFor()

  // Set after the first measurement has shown, so that the one after the swap fails.
  await control('fail?path=/line/get-dis-and-time&status=500')
  await tap('交换装卸货地址')
  await see('预估里程：获取失败')
  // The places have changed sides although the distance is unknown.
  expect(await shownAt('装货')).toContain('张家港水泥码头')
  await control('heal')
  await tap('重新')
  await mileage.waitFor()
})

test('a new form loads where the phone is', async () => {
  const { page, open } = await openApp({ as: 'owner' })
  // Permission and position have to be there before the form opens, as it is the opening that
  // reads them. The app is therefore started without a path first.
  await page.context().grantPermissions(['geolocation'])
  await page.context().setGeolocation({ longitude: 120.62, latitude: 31.31 })
  await open(PUBLISH)
  await expect.poll(() => page.getByRole('group', { name: '装货地址' }).innerText()).not.toContain('必填')
})

test('suggestions that come late take away neither an open sheet nor the field that is typed into', async () => {
  const { page, hold } = await openApp({ as: 'owner', path: '/subs/shipment/address/index?type=load' })
  const detail = page.getByLabel('详细地址')
  const phone = page.getByLabel('手机号')
  const suggestion = page.getByRole('group', { name: '地址建议' }).getByRole('button').first()
  async function searchFor(place: string) {
    // The hold comes before the typing, because typing sends the request. The caller gets the
    // stopped request and decides when it goes on.
    const { held } = await hold('inputtips')
    await typeInto(detail, place)
    return held
  }
  // The wait starts together with the release, so a quick answer can't slip past it.
  const answer = (search: Route) => Promise.all([page.waitForResponse(/inputtips/), search.continue()])

  const first = await searchFor('太仓港')
  await page.getByPlaceholder('请选择联系人').tap()
  await answer(first)
  // The answer came while the sheet was open; that the radio can still be tapped shows the sheet
  // has stayed.
  await page.getByRole('radio', { name: '顾海峰' }).tap()
  await page.getByRole('dialog').getByRole('button', { name: '确定' }).tap()
  await suggestion.tap()
  await expect.poll(() => detail.inputValue()).toBe('滨江大道')

  const second = await searchFor('太仓港')
  // Selecting focuses the field, so the keys pressed after the late answer replace the old number.
  // Had the suggestions moved the focus, the digits would have landed elsewhere.
  await phone.selectText()
  await answer(second)
  await press(page, '13951827364')
  expect(await phone.inputValue()).toBe('13951827364')
  await phone.blur()
  await suggestion.waitFor()
})

test('a waybill is asked for its place alone', async () => {
  const path = '/subs/shipment/address/index?type=unload&from=tmsWaybill'
  const { page, tap, see } = await openApp({ as: 'owner', path })
  await typeInto(page.getByLabel('详细地址'), '某某镇无名路9号')
  await see('未找到相关地址')
  await tap('确定')
  await see('请通过地图选择带经纬度的地址')
  // count() doesn't wait, so it stands after a message that proves the page is drawn. The anchors
  // match whole texts only.
  expect(await page.getByText(/^(收货单位|手机号|卸货时间|保存到地址簿|历史地址)$/).count()).toBe(0)
})

test('a street that is typed is found in its district, and only the contact is still asked for', async () => {
  const { page, tap, see, edit } = await openForm()
  await edit('卸货')
  await page.getByText('省市区', { exact: true }).tap()
  const sheet = page.getByRole('dialog')
  for (const name of ['浙江省', '杭州市', '余杭区', '确定'])
    await sheet.getByRole('button', { name, exact: true }).tap()
  await see('浙江省 杭州市 余杭区')
  await typeInto(page.getByLabel('详细地址'), '良渚街道金枫路88号')
  const suggestions = page.getByRole('group', { name: '地址建议' })
  // The same street may be suggested elsewhere too; the pattern takes one in the chosen district,
  // which must still stand after the choice.
  await suggestions.getByRole('button', { name: /余杭区/ }).tap()
  await see('地址已选择')
  await see('浙江省 杭州市 余杭区')
  await tap('确定')
  await see('请输入联系人姓名')
})
