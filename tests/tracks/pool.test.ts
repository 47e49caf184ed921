/*
 * Checks the vehicle pool: ticking vehicles, paying for their positions by counts, coupons or
 * cash, and showing them on the map. Most tests set the account's counts and coupons with control
 * before the app opens, tick plates through the shared helper and then read the messages of the
 * page. The sums in those messages follow from the numbers set at the start. Later tests lose
 * answers, leave payments open or refuse a price, and check that nothing is paid twice unnoticed.
 */
import { expect, test } from 'vitest'
import { control, openApp } from '../app'
import { UNKNOWN } from '../bad-day'
import { unfold } from '../outside'
import { cashierButton, cashierOf } from './cashier'
import { POOL, tick } from './pool'

const FIRST = '苏E8K216'
const SECOND = '苏E3M907'
const FLATBED = '苏E6P158'
const OFFLINE = '苏E9T342'
const VAN = '苏E2C775'

test('two vehicles are located for two counts, again for nothing, and their markers tell of them', async () => {
  const app = await openApp({ as: 'owner', path: POOL })
  const { page, tap, see, gone } = app
  await see('运力（5）')
  await see('司机（4）')
  await tap('查询')
  await see('请选择运力')
  await tick(app, FIRST, SECOND)
  await tap('查询')
  await see('本次查询预计扣减「轨迹/定位查看」权益2次（当前剩余2次，扣减后剩0次），已支付车辆当日不再次抵扣')
  await tap('确定')
  await see('已查询到2辆车的平台位置；2辆车的设备位置')
  await see('展开列表')
  // Both vehicles are paid for today, so the result comes without another confirmation.
  await tap('查询')
  await see('已查询到2辆车的平台位置；2辆车的设备位置')

  await page.getByRole('button', { name: `${FLATBED} 设备位置` }).press('Enter')
  await see('设备信息')
  await tap('关闭')
  await gone('设备信息')
  // Without plates this only opens the panel.
  await tick(app)
  await page.getByRole('article').filter({ hasText: '王建国' }).getByRole('button').tap()
  await see('车辆信息')
  await see('高栏/13米')
  await tap('关闭')

  await tap('司机（4）', 'tab')
  await tap('李海涛/13862594037 位置')
  await see('司机信息')
  await tap('关闭')
  await tap('筛选')
  await page.getByRole('dialog').getByText('未注册').tap()
  await tap('确定')
  await see('司机（2）')
  // A search by name and number comes on top of the filter, which leaves one of the two drivers.
  await app.fill('请输入司机姓名/完整手机号', '13912730418')
  await page.keyboard.press('Enter')
  await page.getByRole('heading', { name: '王建国/13912730418' }).waitFor()
  await see('司机（1）')
})

test('too few counts are made up by a coupon and cash, and what was not found comes back', async () => {
  await control('track-counts?counts=1&coupons=2')
  const app = await openApp({ as: 'owner', path: POOL })
  const { page, tap, see } = app
  await tick(app)
  await see('共5个')
  await page.getByRole('checkbox', { name: '全选' }).tap()
  await tap('查询')
  await see('权益支付确认')
  await tap('去支付')
  // One count doesn't cover five vehicles, so paying is refused until the rest is made up.
  await see('权益次数不足，请补齐支付方式')
  await page.getByText('兑换1张').tap()
  await see('轨迹定位2次券')
  await page.getByRole('dialog', { name: '优惠券兑换' }).getByRole('checkbox', { name: '全选' }).tap()
  await tap('确定兑换')
  // 1 count and a coupon of 2 cover 3 vehicles. The other 2 cost ￥3.00 in cash, 1.50 each.
  await see('次数抵扣（可用3辆）')
  await tap('现金支付（本次支付 ￥3.00）', 'checkbox')
  await tap('去支付')
  await cashierButton(page, '确认支付').tap()
  await see(
    '查询到 4/5 辆车的平台位置；未查到部分对应的权益/优惠券将原路退回，请稍后留意账户；仅查询到 3/5 辆车的设备位置',
  )
  await tap('查询')
  // Four of the five were found and stay paid for today. The fifth gave its count back, so it
  // alone is charged: 1 left, 1 taken, 0 remain.
  await see('本次查询预计扣减「轨迹/定位查看」权益1次（当前剩余1次，扣减后剩0次），已支付车辆当日不再次抵扣')
})

test('ticks outlast a search, need a device without the platform, and end at a hundred', async () => {
  await control('pool?vehicles=120')
  const app = await openApp({ as: 'owner', path: POOL })
  const { page, tap, see, gone, fill } = app
  // Three ticks, and one more from the search below, make 4. Removing the van leaves 3. Without
  // the platform's position only 1 stays, as the other two have no device to ask.
  await tick(app, FIRST, OFFLINE, VAN)
  await fill('请输入车牌号', '苏B')
  await page.keyboard.press('Enter')
  await tick(app, '苏B6T582')
  await tap('已选4个')
  await page.getByRole('dialog').getByRole('checkbox', { name: VAN }).tap()
  await tap('关闭')
  await see('已选3个')
  await tap('查询平台位置', 'switch')
  await see('已选1个')
  await tap('查询平台位置', 'switch')

  await tap('筛选')
  await tap('重置')
  await tap('确定')
  // 120 added vehicles and the 5 that were there.
  await see('共125个')
  // The list loads further pages as its end is reached, so this scrolls until the closing text
  // shows. The 20 ms pause gives the page time to load and draw; the loop has no limit but that of
  // the test.
  await page.locator('.paged-list').evaluate(async box => {
    while (!box.textContent.includes('没有更多了')) {
      box.scrollTop = box.scrollHeight
      await new Promise(resolve => setTimeout(resolve, 20))
    }
  })
  await page.getByRole('checkbox', { name: '全选' }).tap()
  await see('最多选择100个运力')
  await see('已选100个')

  // 125 rows are loaded, but only a part of them may be in the DOM at a time.
  await expect.poll(() => page.locator('.own-face').count()).toBeLessThan(40)

  // A drag that ends downwards closes the panel, however high it is let go.
  const devTools = await page.context().newCDPSession(page)
  // The finger starts 10 below the top of the tabs and ends at 70, so it moves 60 down. These
  // events go through the browser's protocol because Playwright's touchscreen only taps.
  const { y } = (await page.getByRole('tablist').boundingBox())!
  for (const [type, by] of [
    ['touchStart', 10],
    ['touchMove', 40],
    ['touchMove', 70],
  ] as const)
    await devTools.send('Input.dispatchTouchEvent', { type, touchPoints: [{ x: 100, y: y + by }] })
  // A touchEnd has no points left, so the list is empty.
  await devTools.send('Input.dispatchTouchEvent', { type: 'touchEnd', touchPoints: [] })
  await gone('收起列表')
})

test('an order whose answer was lost is not paid for again, and leaves no warning for the next', async () => {
  const app = await openApp({ as: 'owner', path: POOL })
  await tick(app, FIRST)
  await app.tap('查询')
  await app.see('定位/轨迹查询')
  await control('fail?path=location/order&lose=1')
  await app.tap('确定')
  await app.see(UNKNOWN)
  await app.tap('查询')
  await app.see('已查询到1辆车的平台位置；1辆车的设备位置')
  // Lets the remaining requests end before the selection changes.
  await app.settled()
  await tick(app, FIRST, SECOND)
  await app.tap('查询')
  // The usual confirmation opens, not the warning about an earlier order.
  await app.see('定位/轨迹查询')
})

test('a payment that is still processed frees the page after a minute, and is not made again unawares', async () => {
  await control('track-counts?counts=0')
  const app = await openApp({ as: 'owner', path: POOL })
  const { page, tap, see, gone } = app
  const polls: string[] = []
  // Collects the questions about the state of the payment, to see later whether they stop.
  page.on('request', request => request.url().includes('getByCondition') && polls.push(request.url()))
  async function payWithoutResult() {
    await tap('去支付')
    await unfold(cashierOf(page).contentFrame())
    // The login goes to the cashier in the frame's address, and must not show up in the address of
    // the page itself.
    const login = new URL((await cashierOf(page).getAttribute('src'))!).searchParams.get('aid')!
    expect(login).toBeTruthy()
    expect(page.url()).not.toContain(login)
    // Waiting for a poll together with the tap proves that the app has begun asking for the
    // result.
    await Promise.all([page.waitForResponse(/getByCondition/), cashierButton(page, '支付处理中').tap()])
  }
  await tick(app, FIRST)
  await tap('查询')
  await payWithoutResult()
  // Moves the page's clock 61 seconds on, so the limit of a minute passes without a real wait.
  await page.clock.setSystemTime(Date.now() + 61_000)
  await see('支付结果尚未确认，请稍后重新查询')

  await tap('查询')
  await see('上一笔支付仍在处理中，再次支付可能重复扣费')
  await tap('继续支付')
  await payWithoutResult()
  await app.open('/pages/home/index')
  await page.getByRole('application', { name: '地图' }).waitFor({ state: 'detached' })
  await gone('加载中')
  await app.settled()
  // Counted after the map is gone and the requests have ended. A timer that outlived the page
  // would add to the list within the next 2.5 seconds.
  const asked = polls.length
  await page.waitForTimeout(2500)
  expect(polls, 'after the page has closed').toHaveLength(asked)
})

test('a plate stands on the map as the text that it is', async () => {
  const plateNo = '苏E<img src=x>'
  // Encoded, because the plate contains characters with a meaning of their own in a query.
  const model = encodeURIComponent(JSON.stringify([{ plateNo, lon: 120.3, lat: 31.5 }]))
  await control(`fail?path=get-enterprise-capacity&model=${model}`)
  const { page, see } = await openApp({ as: 'owner', path: POOL })
  // If the plate were inserted as HTML, the tag would become an image and vanish from the name and
  // the text.
  await page.getByRole('button', { name: `${plateNo} 车辆位置` }).waitFor()
  await see('苏E·<img src=x>')
})

test('a coupon whose exchange got no answer counts as soon as it is gone from the list', async () => {
  await control('track-counts?counts=0&coupons=2')
  const app = await openApp({ as: 'owner', path: POOL })
  const { page, tap, see, settled } = app
  const coupons = page.getByRole('dialog', { name: '优惠券兑换' })
  await tick(app, FIRST, SECOND)
  await tap('查询')
  await page.getByText('兑换1张').tap()
  await coupons.getByRole('checkbox', { name: '全选' }).tap()
  // The price for the first state must have arrived before the exchange is disturbed.
  await settled()
  await control('fail?path=create-benefit-coupon-exchange&lose=1')
  await tap('确定兑换')
  await coupons.waitFor({ state: 'detached' })
  // No counts at all, so the 2 vehicles can only come from the coupon.
  await see('次数抵扣（可用2辆）')
})

test('a price that can’t be asked for again after an exchange isn’t taken', async () => {
  await control('track-counts?counts=0&coupons=2')
  const app = await openApp({ as: 'owner', path: POOL })
  const { page, tap, settled } = app
  await tick(app, FIRST)
  await tap('查询')
  await page.getByText('兑换1张').tap()
  await page.getByRole('dialog', { name: '优惠券兑换' }).getByRole('checkbox', { name: '全选' }).tap()
  await settled()
  // Set after the sheet has its first price, so the refusal meets the question that follows the
  // exchange. The sheet then closes instead of offering the old price.
  await control('fail?path=calculatePrice&refuse=价格查询失败')
  await tap('确定兑换')
  await app.see('价格查询失败')
  await app.gone('权益支付确认')
})
