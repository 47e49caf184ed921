/*
 * Drives the classic home by taps and checks what it asks for, keeps and gives up: places, goods,
 * price, loading time, invoice, drafts and dialogs. The longer ways through the form come from
 * `./classic`. Calls to `control` change what the platform holds or answers, so they stand before
 * the step that should meet the change. Where a late answer could still alter the page, `settled`
 * is awaited before the check.
 */
import { expect, test } from 'vitest'
import { ORDERS, SOURCES, WAYBILLS } from '../../sandbox/trade/seed/ids'
import { control, openApp } from '../app'
import { UNKNOWN } from '../bad-day'
import { actOnFirstCard } from '../goods/card-actions'
import { turnDateOn, typePrice } from '../shipment/fill-in'
import { typeInto } from '../typing'
import {
  chooseGoodsOnHome,
  choosePlacesOnHome,
  fillInHome,
  formReady,
  giveUpLater,
  goToFullForm,
  HOME,
  RESUME,
} from './classic'

type App = Awaited<ReturnType<typeof openApp>>

const isChosen = ({ page }: App, name: string) => page.getByRole('radio', { name, exact: true }).isChecked()
/**
 * Takes 装货 or 卸货 and reads the group named 装货地址 or 卸货地址. A place that hasn't been chosen contains
 * 必填, which the tests below rely on.
 */
const placeOf = ({ page }: App, side: string) => page.getByRole('group', { name: `${side}地址` }).innerText()

test('"下一步" leads to each thing that is missing, and then to the full form', async () => {
  const app = await openApp({ as: 'classic' })
  const { page, tap, see, gone, route } = app
  await see('历史货源')
  await tap('下一步')
  await expect.poll(route).toBe('/subs/home/upload-address/index')
  await app.tapText('太仓港三号堆场')
  await see('地址已选择')
  await tap('确认')
  await see('联系人姓名不能为空，请填写联系人姓名')
  // Leaves without confirming, so the place stays unchosen and `choosePlacesOnHome` starts from an
  // empty form.
  await app.back()

  await choosePlacesOnHome(app)
  await chooseGoodsOnHome(app)
  await see('螺纹钢 裸装 32 吨')
  await gone('历史货源')
  await page.getByText(/^江苏岚岳网络货运有限公司\s+税率9%$/).waitFor()
  await tap('下一步')
  await see('请填写单价')
  await typePrice(app, '100')
  await see('100 元')
  // The 9% is part of the higher price and not added to the lower one: 100 / (1 - 0.09) = 109.89,
  // whereas 100 × 1.09 would be 109.
  await page.locator('.other-price', { hasText: '含差价: ¥109.89' }).waitFor()
  await goToFullForm(app)
})

test('a tap that comes before the form is followed when that is there', async () => {
  const app = await openApp({ as: 'classic' })
  // The first load has to end before the route is set, so that the script is held back for the
  // reload alone.
  await formReady(app)
  let release!: () => void
  const released = new Promise<void>(resolve => (release = resolve))
  await app.page.route(/ClassicForm.*\.js/, route => released.then(() => route.continue()))
  await app.reload({ waitUntil: 'commit' })
  // While the script is held, an inert placeholder stands where the form will be. The tap below
  // falls on it, and has to open the address book once the real form is there.
  await app.page.locator('.blank[inert]').waitFor()
  await app.page.getByRole('group', { name: '卸货地址' }).getByRole('button', { name: '地址薄' }).tap()
  release()
  await app.tapText('张家港水泥码头')
  await expect.poll(() => placeOf(app, '卸货')).toContain('张家港水泥码头')
})

test('an unfinished shipment comes back as it was left, until the user gives it up', async () => {
  const app = await openApp({ as: 'classic' })
  const { tap, see, gone, reload } = app
  await fillInHome(app, { invoice: false })
  await app.toTab('我的')
  await reload()
  await see(RESUME)
  // A reload without an answer doesn't count as one: the question has to come again, or the tap on
  // 确定 finds nothing.
  await reload()
  await tap('确定')
  await gone(RESUME)
  await app.settled()
  await see('100 元')
  expect(await isChosen(app, '不开票')).toBe(true)

  await reload()
  await tap('取消')
  await gone(RESUME)
  await see('在哪儿卸货?')
  // Giving up also resets the invoice: the draft had 不开票, the empty form has 开专票 again.
  await expect.poll(() => isChosen(app, '开专票')).toBe(true)
  await reload()
  // Waits for the form first, so that the question is found missing on a loaded home and not on a
  // page that is still starting.
  await formReady(app)
  await gone(RESUME)
})

test('goods that were looked at stay as they were; a doubtful quantity is asked about on the way back, and kept', async () => {
  const app = await openApp({ as: 'classic' })
  const { page, tap, see, back, route } = app
  const field = (name: string) => page.getByRole('textbox', { name })
  await formReady(app)
  await chooseGoodsOnHome(app)
  await app.tapText('货物信息')
  // The 50 is typed but not confirmed with 完成. Going back twice drops it, and the home still shows
  // 32 吨.
  await typeInto(field('总数量'), '50')
  await app.tapText('货物名称')
  await expect.poll(route).toBe('/subs/home/goods-list/index')
  await back()
  await expect.poll(route).toBe('/subs/home/goods-info/index')
  await back()
  await see('螺纹钢 裸装 32 吨')

  await app.tapText('货物信息')
  await tap('车', 'radio')
  await typeInto(field('总数量'), '30')
  // 30 车 with a total weight of 30 comes to 1 for a vehicle, the doubtful quantity that `back`
  // asks about. 确认提交 keeps it.
  await typeInto(field('总重量'), '30')
  await back()
  await tap('确认提交')
  await expect.poll(route).toBe(HOME)
  await see('螺纹钢 裸装 30 车')
})

test('without an invoice the loading time is asked for, in a window whose ends keep their order', async () => {
  await control('withhold?funcId=251799097841516')
  const app = await openApp({ as: 'classic' })
  const { page, tap, see } = app
  // Late in the evening the window would have no length.
  await page.clock.setSystemTime(new Date().setHours(12))
  await choosePlacesOnHome(app)
  await chooseGoodsOnHome(app)
  await tap('下一步')
  await see('请选择装货时间')

  const earliest = page.getByRole('tab', { name: '最早装货' })
  const before = await earliest.innerText()
  // The earliest time would move a month on, past the latest, so the change is refused and the tab
  // keeps its text.
  await turnDateOn(app, 'month')
  await see('最早时间不能晚于最晚时间')
  expect(await earliest.innerText()).toBe(before)

  // Moving the latest time a month on only widens the window, so the same step is accepted at this
  // end.
  await page.getByRole('tab', { name: '最晚装货' }).tap()
  await turnDateOn(app, 'month')
  await tap('确定')
  // The port closes at 18:00.
  await tap('继续操作')
  // The end of 23:30 lies five and a half hours after closing, and 继续操作 leaves it as chosen.
  await page.getByText(/^\d\d月\d\d日\d\d:\d\d-\d\d月\d\d日23:30 装货$/).waitFor()
  await see('单价(吨)')
})

test('a position that comes late spares the place that was chosen meanwhile; a visitor gets theirs too', async () => {
  const where = { longitude: 120.62, latitude: 31.31 }
  const visitor = await openApp()
  await visitor.page.context().grantPermissions(['geolocation'])
  await visitor.page.context().setGeolocation(where)
  // The permission was granted after the page had opened, so the home has to start again to make
  // use of it.
  await visitor.reload()
  await expect.poll(() => placeOf(visitor, '装货')).not.toContain('必填')

  const app = await openApp({ as: 'classic' })
  await app.settled()
  await app.page.context().grantPermissions(['geolocation'])
  await app.page.context().setGeolocation(where)
  // The answer that turns the position into an address comes 3 seconds late, which leaves time to
  // choose the places by hand first. The second `settled` below then waits for it, so the check
  // sees whether it replaced the choice.
  await control('fail?path=geocode/regeo&delay=3000')
  await app.reload()
  await choosePlacesOnHome(app)
  await app.settled()
  expect(await placeOf(app, '装货')).toContain('太仓港三号堆场')
})

test('the rest of a carrier order is passed on from the home, beginning with its goods', async () => {
  await control('white-list?on=0')
  const path = `/subs/home/carrier-order-detail/index?goodsId=${SOURCES.wonByUs}&orderId=${ORDERS.wonByUs}&orderType=carrier`
  await control('fail?path=user-coupon/list&model=[]')
  const app = await openApp({ as: 'owner', path })
  await app.tap('找司机')
  await expect.poll(app.route, { timeout: 15_000 }).toBe('/subs/home/goods-info/index')
  await expect.poll(() => app.page.getByRole('textbox', { name: '总数量' }).inputValue()).toBe('640')
  await app.back()
  await expect.poll(app.route).toBe(HOME)
  // 找承运商 is missing as long as the order's rest fills the form, and comes back once that is given
  // up at the end.
  expect(await app.texts('radio')).not.toContain('找承运商')
  expect(await placeOf(app, '卸货')).not.toContain('必填')

  // Its form is locked, so whoever comes back to it later may give it up.
  await giveUpLater(app)
  expect(await app.texts('radio')).toContain('找承运商')
})

test('saved goods that the full form leads to the home with are wanted there, until the user comes back to them', async () => {
  await control('white-list?on=0')
  await control('fail?path=user-coupon/list&model=[]')
  const app = await openApp({ as: 'owner' })
  await formReady(app)
  for (const time of ['first', 'second']) {
    await app.toTab('我的')
    await app.tapText('货源')
    // The filter is set in the first round only; the second relies on the list still having the
    // saved goods as its first card.
    if (time === 'first') {
      await app.tap('筛选')
      await app.fill('请输入货源号', SOURCES.saved)
      await app.tap('确定')
    }
    await actOnFirstCard(app, '提交')
    await app.tapText('装货时间')
    await expect.poll(app.route).toBe(HOME)
    await expect.poll(() => placeOf(app, '装货')).toContain('江阴砂石中转站')
    // The second round finds the home still holding the goods of the first. As the same goods are
    // asked for, no question may come, and that can be told only when the page has settled.
    await app.settled()
    await app.gone(RESUME)
  }
  await giveUpLater(app)
})

test('the kinds of invoice are those of the platform', async () => {
  // The dictionary answers with 无票 as its one kind, so a 开专票 on the page could come only from a
  // list built into the app. The JSON is encoded because it travels inside a query string.
  const model = JSON.stringify({ invoice_type: [{ dictValue: '10', valueName: '无票' }] })
  await control(`fail?path=/dict/query-valid-value-list&times=9&model=${encodeURIComponent(model)}`)
  const app = await openApp({ as: 'classic' })
  await app.see('无票')
  expect(await app.texts('radio')).not.toContain('开专票')
})

test('one dialog comes at a start, and the same kind not again that day', async () => {
  await control('company?companyId=61011&businessLicenseStatus=0')
  await control('home-dialogs')
  const { page, see, settled, reload } = await openApp({ as: 'classic' })
  // One start shows one dialog, in this order. Four reloads follow the four names, so the fifth
  // start is the one that has to come without any.
  for (const name of ['系统维护通知', '快来领认证礼包', '货物保障', '发货指南']) {
    await page.getByRole('dialog', { name }).waitFor()
    await reload()
  }
  await see('历史货源')
  await settled()
  expect(await page.getByRole('dialog').count()).toBe(0)
})

test('coupons are exchanged once, though no answer comes; news of the trade shows once, and leads to its waybill', async () => {
  await control('white-list?on=0')
  const app = await openApp({ as: 'owner' })
  const { page, tap, see, route } = app
  // The exchange reaches the platform but its answer is lost. The second tap therefore finds no
  // coupons left, and the message has to say that the first may have worked instead of reporting a
  // plain failure.
  await control('fail?path=piece-create-benefit-coupon-exchange&lose=1')
  await tap('一键兑换（共2张）')
  await see(UNKNOWN)
  await tap('一键兑换（共2张）')
  await see('上次提交可能已生效：暂无可兑换的优惠券')

  await app.open('/subs/settings/index')
  // Switched on before the waybill moves on, so that the news of it has somewhere to appear on the
  // way back.
  await tap('消息提示', 'switch')
  await control(`advance?waybillId=${WAYBILLS.matchAccepted}&to=loaded`)
  await app.back()
  await page.getByRole('status').getByText('装货，点击查看').tap()
  await expect.poll(route).toBe('/subs/waybill/waybill-detail/index')
  await app.back()
  await see('企业资料已通过审核，可以开始发货。')
  await tap('关闭消息')
  await app.gone('企业资料已通过审核，可以开始发货。')
})
