/*
 * Takes the simple home through publishing, drafts, saved goods, deposits and upgrades, for a
 * personal shipper and a small enterprise. `open` records the create requests in `sent`, and
 * `tracesOf` tells how many different shipments they stand for. `publishInVain` and
 * `openWithSavedGoods` prepare two delicate states: a publish without an answer, and a form that
 * holds goods saved before. The tests then move the clock, cancel elsewhere or open another
 * window, and check whether the next tap repeats a shipment or begins a new one.
 */
import type { Request } from 'playwright-core'
import { expect, test } from 'vitest'
import type { DriverGoodsPayload } from '../../src/api/shipment/shipment-payload'
import { control, openApp } from '../app'
import { leaveForAWhile } from '../away'
import { loseNetwork, UNKNOWN } from '../bad-day'
import { actOnFirstCard } from '../goods/card-actions'
import { agree, chooseValidity, GOODS_LIST, PUBLISHED } from '../shipment/fill-in'
import { giveUpLater, HOME, logIn, RESUME } from './classic'
import { fillInSimpleHome, PERSON } from './simple'

/**
 * Without `as` the app opens for a visitor. `note` is returned too, so that a second window can
 * write into the same `sent`.
 */
async function open(as?: string) {
  const app = await openApp({ as })
  const sent: DriverGoodsPayload[] = []
  const note = (request: Request) =>
    request.url().includes('create-driver') && sent.push(request.postDataJSON())
  app.page.on('request', note)
  return { ...app, sent, note }
}

/**
 * The different `traceGoodsId` values in the order of their first use. An id that was sent twice
 * counts once: a, a, b gives 2, so a length of 2 means two shipments and not merely two requests.
 */
const tracesOf = ({ sent }: { sent: DriverGoodsPayload[] }) => [
  ...new Set(sent.map(({ traceGoodsId }) => traceGoodsId)),
]

test('a personal shipper logs in, publishes from the simple home, and has one free publish less', async () => {
  const app = await open()
  const { page, tap, see, gone, route, back, sent } = app
  await logIn(app, PERSON, 'person123')
  await see('剩余发货次数3')
  await see('最近发货')
  await tap('升级认证，可无限次发货')
  await see('剩余发货次数：3')
  await tap('关闭')

  await fillInSimpleHome(app)
  await gone('最近发货')
  // Refused for a personal shipper, and 取消 leaves the form as it was: it still goes out with
  // `invoiceType` 10.
  await tap('开专票', 'radio')
  await see('如需开具运输专票，请先完成企业认证并切换至专业版')
  await tap('取消')
  await tap('立即发货')
  await see(PUBLISHED)
  await see('司机将优先联系138****0004，建议添加默认报号联系人，避免错过司机咨询')
  await tap('以后再说')
  await expect.poll(route).toBe(GOODS_LIST)
  await page.getByText('日用百货').filter({ visible: true }).first().waitFor()
  expect(sent).toMatchObject([
    {
      tmplType: '50',
      goodsItemInfo: { pricingUnit: '30', pricingTotalQuantity: 1 },
      settlementInfo: { invoiceType: 10, enquiryType: '20', unitPrice: 2000, freightPaymentMethod: '10' },
    },
  ])

  await back()
  await see('剩余发货次数2')
  await see('在哪儿卸货?')

  // A copy comes back to this form, and the guide isn't shown twice.
  await page.getByRole('button', { name: '再发一单' }).first().tap()
  await chooseValidity(app)
  await agree(app)
  await tap('发货并发新单')
  await see('剩余发货次数1')
  await see('最近发货')
  // The first publish led to the list of goods; the copy has to leave the user on the home.
  expect(await route()).toBe(HOME)
  expect(tracesOf(app)).toHaveLength(2)
})

test('what was filled in yesterday is published today, though no time to load was ever shown', async () => {
  const app = await open(PERSON)
  await fillInSimpleHome(app)
  // An hour more, since late in the evening loading begins tomorrow.
  const tomorrow = Date.now() + 25 * 3600_000
  await app.page.clock.setSystemTime(tomorrow)
  await app.reload()
  await app.see('西站货场')
  await agree(app)
  await app.tap('立即发货')
  await app.see(PUBLISHED)
  // Parsed inside the page, so that the time is read in the browser's time zone and not in that of
  // the test process.
  const loadsFrom = await app.page.evaluate(time => Date.parse(time), app.sent[0].shippingInfo.loadStime)
  expect(loadsFrom).toBeGreaterThan(tomorrow)
})

/**
 * Leaves a filled form whose publish was sent but got no answer. The network works again on
 * return, and `sent` already holds that one request.
 */
async function publishInVain() {
  const app = await open(PERSON)
  await fillInSimpleHome(app)
  await app.settled()
  const bringBack = await loseNetwork(app, 'create-driver')
  await app.tap('立即发货')
  await app.see(UNKNOWN)
  await bringBack()
  return app
}

test("yesterday's publish, whose answer was lost, is sent again today only after a question", async () => {
  const app = await publishInVain()
  await app.page.clock.setSystemTime(Date.now() + 24 * 3600_000)
  await app.reload()
  await app.see('西站货场')
  await agree(app)
  await app.tap('立即发货')
  await app.see('上次提交可能已生效，是否再次提交？')
  // The question must come before anything goes out, so the count is still that of the lost
  // attempt.
  expect(app.sent).toHaveLength(1)
})

test('what was published without an answer and cancelled since is published anew', async () => {
  const app = await publishInVain()
  const other = await openApp({ as: PERSON, path: GOODS_LIST })
  await actOnFirstCard(other, '取消货源')
  await other.tap('长时间无人接单', 'radio')
  await other.tap('确认')
  await other.see('操作成功')
  // The form still remembers the unanswered attempt, but its goods are cancelled by now.
  // Publishing has to work without a question and under a new id, as repeating the old one would
  // mean the cancelled goods.
  await app.tap('立即发货')
  await app.see(PUBLISHED)
  expect(tracesOf(app)).toHaveLength(2)
})

/**
 * Saves the filled form and brings it back through 提交 in the list. 保存 sends a create request as
 * well, so `sent` already has an entry when this returns.
 */
async function openWithSavedGoods() {
  const app = await open(PERSON)
  await fillInSimpleHome(app)
  await app.tap('保存')
  await expect.poll(app.route).toBe(GOODS_LIST)
  await actOnFirstCard(app, '提交')
  await expect.poll(app.route).toBe(HOME)
  await app.see('西站货场')
  return app
}

test('saved goods stay saved when whoever comes back to the home ships something else', async () => {
  const app = await openWithSavedGoods()
  // Forty minutes away are long enough for the home to ask whether to go on with what it holds.
  await leaveForAWhile(app.page, () => app.page.clock.setSystemTime(Date.now() + 40 * 60_000))
  await app.see(RESUME)
  await app.tap('确定')

  // Who asks for the same again wants it.
  await app.toTab('我的')
  await app.tapText('货源')
  await actOnFirstCard(app, '提交')
  await expect.poll(app.route).toBe(HOME)
  await app.see('西站货场')
  await app.settled()
  await app.gone(RESUME)

  // What arrives while they are on another tab is asked about when they return.
  await app.toTab('我的')
  await app.tapText('货源')
  const { held } = await app.hold('query-goods-detail-repeat')
  await actOnFirstCard(app, '提交')
  const arrival = await held
  await app.toTab('运单')
  await arrival.continue()
  await app.settled()
  await app.toTab('发货')
  await app.see(RESUME)
  await app.tap('确定')

  await giveUpLater(app)
  await fillInSimpleHome(app, { from: '崇贤港', to: '西站货场' })
  await app.tap('立即发货')
  await app.tap('以后再说')
  await app.page.getByRole('article').filter({ hasText: '待提交' }).waitFor()
  // One id belongs to the saved goods, the other to the new shipment. The card with 待提交 above
  // shows that the first wasn't used up by the second.
  expect(tracesOf(app)).toHaveLength(2)
})

test('saved goods that were cancelled are published anew by the form that still holds them', async () => {
  const app = await openWithSavedGoods()
  await app.toTab('我的')
  await app.tapText('货源')
  await actOnFirstCard(app, '取消货源')
  await app.tap('长时间无人接单', 'radio')
  // The cancelling takes effect but its answer is lost, so the page can only advise to look again.
  // The home isn't told and still holds the goods.
  await control('fail?path=opt-goods-source&lose=1')
  await app.tap('确认')
  await app.see('未收到处理结果，已刷新，请核对最新状态')
  await app.back()
  await app.toTab('发货')
  await agree(app)
  await app.tap('立即发货')
  await app.see(PUBLISHED)
  expect(tracesOf(app)).toHaveLength(2)
})

test('two windows begin with the same draft, and each publishes a shipment of its own', async () => {
  const app = await open(PERSON)
  await fillInSimpleHome(app)
  await app.settled()
  // A page of the same context shares its storage, so the second window begins with the draft of
  // the first.
  const second = await app.page.context().newPage()
  second.on('request', app.note)
  await second.goto(new URL('/?again', app.page.url()).href)
  await second.getByText('西站货场').first().waitFor()
  await app.page.bringToFront()
  await app.tap('立即发货')
  await app.see(PUBLISHED)

  await second.bringToFront()
  await second.getByRole('checkbox', { name: '同意协议' }).tap()
  await second.getByRole('button', { name: '立即发货' }).tap()
  // Both windows note into one array. Had the second reused the id of the draft, the count would
  // stay at 1.
  await expect.poll(() => tracesOf(app).length).toBe(2)
})

test('without free publishes a publish waits until the deposit covers it', async () => {
  // The sums follow from these 80: a publish freezes 100, which they don't cover. Paying 2000
  // makes 2080, publishing leaves 1980, and cancelling the goods brings back 2080.
  await control('free-publishes?companyId=620004&left=0&deposit=80')
  const app = await open(PERSON)
  const { page, tap, see, back, route, sent } = app
  await see('可用保证金80元')
  await fillInSimpleHome(app)
  await tap('立即发货')
  await see('发货体验次数已用完')
  await see('本次冻结余额：100元')
  await see('（余额不足）')

  // Whoever has turned the agreement down is asked again.
  await tap('去缴纳')
  await see('协议确认')
  await back()
  // The dialog has to be gone before 去缴纳 is tapped again, or the next steps could meet the old one
  // on its way out.
  await page.getByRole('dialog', { name: '协议确认' }).waitFor({ state: 'detached' })
  await tap('去缴纳')
  await tap('确认')
  await see('请阅读并同意协议')
  await tap('同意保证金协议', 'checkbox')
  await tap('确认')
  await page.frameLocator('iframe').getByRole('button', { name: '缴纳2000元' }).tap()

  await see('可用余额：2080元')
  // Paying alone publishes nothing; the request goes out with 发布并冻结.
  expect(sent).toEqual([])
  await tap('发布并冻结')
  await see(PUBLISHED)
  await tap('去添加')
  await expect.poll(route).toBe('/subs/user/tel-dict/index')
  await back()
  await app.toTab('发货')
  await see('可用保证金1980元')
  expect(sent).toHaveLength(1)

  await actOnFirstCard(app, '取消货源')
  await tap('长时间无人接单', 'radio')
  await tap('确认')
  await see('可用保证金2080元')
})

test('after a start that failed, another try brings the home that the user has, not only its cards', async () => {
  // Both requests fail, so neither the permissions nor the recent goods are known, and the home
  // offers 重试.
  for (const path of ['get-user-resource-list', 'page-query-goods'])
    await control(`fail?path=${path}&status=500&times=9`)
  const app = await open(PERSON)
  await app.page.getByRole('button', { name: '重试' }).waitFor()
  await app.settled()
  // The platform recovers before the tap, which then has to fetch the permissions as well: 极简版 and
  // the free publishes show that the right home has come.
  await control('heal')
  await app.tap('重试')
  await app.see('极简版')
  await app.see('剩余发货次数3')
})

test('a small enterprise is upgraded with one tap, and is held to its deposit no more', async () => {
  await control('withhold?funcId=878634032932251')
  await control('free-publishes?companyId=61001&left=0&companyType=71')
  const { tap, see, gone } = await open('owner')
  await tap('缴纳保证金或升级认证继续发货')
  await see('（余额不足）')
  await tap('一键升级')
  await see('升级成功')
  await gone('缴纳保证金或升级认证继续发货')
})

test('a company that has to certify for e-signatures first sends nothing', async () => {
  await control('withhold?funcId=878634032932251')
  const app = await open('owner')
  await fillInSimpleHome(app, { from: '太仓港三号堆场', to: '张家港水泥码头' })
  // Set after the form is filled in, so that the demand first meets the user at 立即发货.
  await control('esign-gate?demand=restrict')
  await app.tap('立即发货')
  await app.see('立即认证')
  await app.tap('取消')
  await app.settled()
  expect(app.sent).toEqual([])
  expect(await app.route()).toBe(HOME)

  await app.reload()
  await app.see('太仓港三号堆场')
  await app.tap('交换装卸货地址')
  await app.see('立即认证')
  await app.tap('取消')
  // Swapping the places is stopped by the same demand. After 取消 the loading place must still be
  // the old one, not half exchanged.
  expect(await app.page.getByRole('group', { name: '装货地址' }).innerText()).toContain('太仓港三号堆场')
})
