/*
 * Publishes and saves goods sources through the whole form and checks what is sent to the
 * platform. openTab starts the app and collects the body of each create request in sent, which the
 * tests compare with what the page says; the steps of filling in come from the form helpers.
 * Several tests cut the network, delay answers or move the page's clock between filling in and
 * tapping. They let the app settle first where a request still under way would meet the fault
 * instead.
 */
import { expect, test } from 'vitest'
import type { DriverGoodsPayload } from '../../src/api/shipment/shipment-payload'
import { SOURCES } from '../../sandbox/trade/seed/ids'
import { control, keepTapGuard, openApp } from '../app'
import { loseNetwork, UNKNOWN } from '../bad-day'
import * as form from './fill-in'
import { GOODS_LIST, PUBLISH, PUBLISHED } from './fill-in'

const CREATE = 'create-driver-goods-source'

async function openTab() {
  const app = await openApp({ as: 'owner' })
  /** What the platform has been asked to create. */
  const sent: DriverGoodsPayload[] = []
  // A request is recorded when the page issues it, whether or not an answer comes. The listener is
  // set before the form opens, so no create request from the form is missed.
  app.page.on('request', request => request.url().includes(CREATE) && sent.push(request.postDataJSON()))
  return { ...app, sent }
}

test('opening the form asks the platform for nothing twice', async () => {
  const app = await openTab()
  await app.settled()
  const asked: string[] = []
  // Listening begins after the app has settled, so requests from the start don't count.
  app.page.on('request', request => request.url().includes('/gateway/') && asked.push(request.url()))
  await form.openForm(app)
  await app.settled()
  // The set drops repeated URLs, so the arrays differ as soon as one was asked for twice. The
  // query is part of the URL: the same path with other parameters is no repetition.
  expect(asked.sort()).toEqual([...new Set(asked)])
})

test('each broken rule leads on to the next, and two taps publish one goods source', async () => {
  keepTapGuard()
  const app = await openTab()
  const { page, tap, see, route, sent } = app
  await form.openForm(app)
  await app.settled()
  await tap('立即发货')
  await see('请完善装卸货地址')
  await form.choosePlaces(app)
  await tap('立即发货')
  await see('请选择货物信息')

  await form.chooseGoods(app)
  await tap('立即发货')
  await see('请填写单价')
  await form.typePrice(app)
  await tap('立即发货')
  await see('请选择运费结算时间')
  await form.chooseSettlementPeriod(app)
  await tap('立即发货')
  await see('请选择货源有效期')
  await form.chooseValidity(app)
  // Scrolls away from the agreement, so that the position checked below shows that the refusal
  // itself brings the tick box into view.
  await page.getByText('运力要求').scrollIntoViewIfNeeded()
  await tap('立即发货')
  await see('请阅读并同意相关协议')
  const tick = page.getByRole('checkbox', { name: '同意协议' })
  await expect.poll(async () => (await tick.boundingBox())!.y).toBeLessThan(740)
  await form.agree(app)
  expect(sent).toEqual([])

  // The second tap comes while the checks are still asking.
  await control('fail?path=short-pour-check-by-mileage&delay=800')
  // Measured once and tapped by coordinates, 40 right and 20 down from the corner. A locator's tap
  // would wait for the button to be ready and could spoil the quick second tap.
  const button = (await page.getByRole('button', { name: '立即发货' }).boundingBox())!
  for (const _ of [1, 2]) await page.touchscreen.tap(button.x + 40, button.y + 20)
  await see(PUBLISHED)
  expect(await route()).toBe(GOODS_LIST)
  // Arrays must agree in length here, so this also proves that there was one request. Fields that
  // aren't listed are ignored.
  expect(sent).toMatchObject([
    {
      pageOperateType: '20',
      shippingInfo: { sendAddrShortName: '太仓港三号堆场', receiveAddrShortName: '张家港水泥码头' },
      goodsItemInfo: { goodsName: '螺纹钢', pricingTotalQuantity: 32, goodsTotalWeight: 32 },
      settlementInfo: { unitPrice: 60, invoiceType: 20, taxRate: '9' },
    },
  ])
})

test('the platform’s warning keeps the form or sends it again; the agreement is recorded, and a new form opens', async () => {
  const app = await openTab()
  const { page, tap, see, route, sent } = app
  // These goods are the ones that bring up the platform's warning.
  await form.fillIn(app, { goods: '矿渣微粉' })
  await tap('发货并发新单')
  await see('是否继续发货？')
  await tap('不发了')
  await tap('发货并发新单')
  // Listening starts before the tap that causes the request.
  const recorded = page.waitForRequest(/shipper-contract-sign\/insert-record/)
  await tap('继续')
  await recorded
  await see(PUBLISHED)
  // Three requests: the first tap, the tap after 不发了, and 继续. Only the last one carries the
  // consent, so refusing must not leave it set.
  expect(sent.map(({ continueSign }) => continueSign)).toEqual([undefined, undefined, 1])

  expect(await route()).toBe(PUBLISH)
  await expect.poll(() => page.getByRole('group', { name: '卸货地址' }).innerText()).not.toContain('张家港')
})

test('when the network drops, before the request or after it, the next tap leads on to the one goods source', async () => {
  const app = await openTab()
  const { page, tap, see, route, sent } = app
  await form.fillIn(app)
  await page.context().setOffline(true)
  await tap('立即发货')
  await see('网络繁忙，请稍后重试')
  await tap('取消')
  await page.context().setOffline(false)
  // The tap failed on something asked before the creation, so no create request was issued.
  expect(sent).toEqual([])

  // Without this, requests that resume with the network could be the ones that get lost.
  await app.settled()
  const bringBack = await loseNetwork(app, CREATE)
  await tap('立即发货')
  await see(UNKNOWN)
  await bringBack()
  await tap('立即发货')
  await see(PUBLISHED)
  expect(await route()).toBe(GOODS_LIST)
  // Each request that reaches the platform makes another one.
  expect(sent).toHaveLength(1)
})

test('after a publish without an answer, other goods go out by themselves, and a changed form asks first', async () => {
  const app = await openTab()
  const { tap, see, sent } = app
  async function openCopy() {
    // Passing through the home page closes the old form, so the copy is filled in by a new one.
    // The route is polled, as opening the form too early could keep the old page.
    await app.open('/pages/home/index')
    await expect.poll(app.route).toBe('/pages/home/index')
    await app.open(`${PUBLISH}?type=repost&goodsId=${SOURCES.twoQuotes}`)
    await form.chooseValidity(app)
    await form.agree(app)
    await app.settled()
  }
  async function publishInVain() {
    await openCopy()
    const bringBack = await loseNetwork(app, CREATE)
    await tap('立即发货')
    await see(UNKNOWN)
    await bringBack()
  }

  // The new copy has the same content but is another form, so it goes out without a question about
  // the lost one.
  await publishInVain()
  await openCopy()
  await tap('立即发货')
  await see(PUBLISHED)

  await publishInVain()
  // Here the form stays open and only its price changes. The earlier request may have taken
  // effect, so sending again needs a yes.
  await tap('运费单价')
  await form.typePrice(app, '5')
  await tap('立即发货')
  await see('上次提交可能已生效，是否再次提交？')
  await tap('确定')
  await see(PUBLISHED)
  // Two rounds of one lost and one answered request make 4, and each has a trace id of its own. A
  // repeated id would make the set smaller.
  expect([sent.length, new Set(sent.map(({ traceGoodsId }) => traceGoodsId)).size]).toEqual([4, 4])
})

test('a form without an invoice is saved, however slowly the analysts hear of it', async () => {
  const app = await openTab()
  const { tap, see, route, sent } = app
  await form.fillIn(app, { template: '钢材发货' })
  await tap('不开票', 'radio')
  // Other agreements go with it.
  await tap('保存')
  await see('请阅读并同意相关协议')
  await form.agree(app)
  // Both answers take 30 seconds; saving must not wait for them.
  await control('fail?path=goods-category&delay=30000')
  await control('fail?path=check-rdk-admin-exists&delay=30000')
  await tap('保存')
  await see('货源保存成功，可到货源列表继续操作提交发布')
  expect(await route()).toBe(GOODS_LIST)
  // Saving sends 10 as the operation, where publishing sends 20.
  expect(sent).toMatchObject([
    { pageOperateType: '10', tmplType: '30', settlementInfo: { networkMainBodyId: '' } },
  ])
})

test('a change of the invoice ends bargaining, and says so', async () => {
  const app = await openTab()
  await form.fillIn(app)
  // Bargaining has to be chosen first, as it is the change of the invoice that resets it.
  await app.tap('议价', 'radio')
  await app.tap('不开票', 'radio')
  await app.see('询价方式已重置为一口价')
  await app.page.getByRole('radio', { name: '一口价', checked: true }).waitFor()
})

test('a session that has ended says so, although the first check that meets it is a quiet one', async () => {
  const app = await openTab()
  await form.fillIn(app)
  await app.settled()
  await control('end-sessions')
  await app.tap('立即发货')
  await app.see('登录已过期，请重新登录')
  await app.settled()
  // count() reads at once, hence the settling before it. The quiet check must not add its own
  // message to that of the ended session.
  expect([app.sent, await app.page.getByText('短倒权限校验失败').count()]).toEqual([[], 0])
})

test("default loading times are today's, however long the form lay open", async () => {
  const app = await openTab()
  await form.fillIn(app)
  // Two days, 172,800,000 ms, ahead. The test's own clock stays as it is; only the page's is
  // moved.
  const later = Date.now() + 2 * 24 * 3600_000
  await app.page.clock.setSystemTime(later)
  await app.tap('立即发货')
  await app.see(PUBLISHED)
  // Parsed within the page, so that a time without a zone is read in the page's zone and not in
  // that of the test process.
  const loadsFrom = await app.page.evaluate(time => Date.parse(time), app.sent[0].shippingInfo.loadStime)
  expect(loadsFrom).toBeGreaterThan(later)
})

test('a validity that has passed while the form lay open is asked for anew', async () => {
  const app = await openTab()
  await form.fillIn(app)
  // 40 days go beyond the validity that fillIn has chosen.
  await app.page.clock.setSystemTime(Date.now() + 40 * 24 * 3600_000)
  await app.tap('立即发货')
  await app.see('货源有效期已过，请重新选择')
  await app.page.getByRole('dialog', { name: '货源有效期' }).waitFor()
  expect(app.sent).toEqual([])
})
