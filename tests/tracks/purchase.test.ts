/*
 * Checks how the track or latest position of one waybill is bought and shown: by count, by coupon
 * or through the cashier in a frame. The recurring text about an earlier result tells the tests
 * whether fresh data has arrived, since it goes away then. watchOrders collects the bodies of the
 * order requests, so a test can prove that a repeated tap, a lost message or a failed look-up led
 * to no second purchase. The faults for history, track and price are set right before the tap they
 * are meant for.
 */
import type { Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { WAYBILLS } from '../../sandbox/trade/seed/ids'
import { control, keepTapGuard, openApp } from '../app'
import { unfold } from '../outside'
import { cashierButton, cashierOf } from './cashier'
import { mapOf } from './map'

const EARLIER = '当前为上次查询结果，点击下方「查询」获取最新数据'
const TRACK = mapOf(WAYBILLS.matchLoaded, 10)

function watchOrders(page: Page) {
  const orders: unknown[] = []
  // Only orders issued after this call are seen, so it stands before the first tap that counts.
  page.on('request', request => request.url().includes('save-order') && orders.push(request.postDataJSON()))
  return orders
}

test('two quick taps take one count; the next look-up takes the other, and the third a coupon', async () => {
  keepTapGuard()
  await control('track-counts?counts=2&coupons=5,10')
  const { page, tap, see, gone, open, settled } = await openApp({ as: 'owner', path: TRACK })
  const orders = watchOrders(page)
  await see(EARLIER)
  // Both clicks happen in one call within the page, so no answer can arrive between them.
  await page
    .getByRole('button', { name: '查询最新轨迹' })
    .evaluate((button: HTMLElement) => [button.click(), button.click()])
  await gone(EARLIER)
  await tap('查询最新轨迹')
  await settled()
  // One order for the double click, and none for the look-up after it, which still has the paid
  // result to use.
  expect(orders).toMatchObject([
    { queryType: 10, paymentMethod: 20, discountAmount: 1.5, discountQuantity: 1 },
  ])

  await open(mapOf(WAYBILLS.matchLoaded, 20))
  await see('实时定位查看')
  await see(EARLIER)
  await tap('查询最新定位')
  await gone(EARLIER)
  // A position is asked for as of now, so its order has no start of a period, unlike a track's.
  expect(orders[1]).not.toHaveProperty('startDate')

  await open(mapOf(WAYBILLS.tmsLoaded, 10))
  await see('暂无轨迹数据，点击下方「查询」获取')
  await tap('查询最新轨迹')
  await see('轨迹定位10次券')
  // Closing the coupons buys nothing: in the end there are 3 orders, two by count and one by
  // coupon.
  await tap('关闭')
  await tap('查询最新轨迹')
  await see('轨迹定位10次券')
  await page.getByRole('checkbox', { name: '全选' }).tap()
  // The coupons of 5 and 10 make 15 counts, of which this look-up uses 1.
  await see('已选择2张券，兑换15次，本次使用1次')
  await tap('确定兑换')
  await see('轨迹起点')
  expect(orders).toHaveLength(3)
})

test('without counts or coupons the cashier takes the price, and the track shows on the way back', async () => {
  await control('track-counts?counts=0')
  const { page, tap, see, gone, route } = await openApp({ as: 'owner', path: TRACK })
  await see(EARLIER)
  // An empty fee list gives no price, so the look-up stops before the cashier.
  await control('fail?path=fund-fee-config&model=[]')
  await tap('查询最新轨迹')
  await see('获取查询价格失败，请稍后重试')

  const orders = watchOrders(page)
  await tap('查询最新轨迹')
  await cashierButton(page, '确认支付').waitFor()
  expect(await cashierOf(page).getAttribute('src')).toMatch(/\?bid=[\w-]+&aid=[^&]+&waybillId=YD/)
  // The platform hears of the payment later than the app does.
  await control('fail?path=query-track-his&model={}')
  await cashierButton(page, '确认支付').tap()
  await see('支付结果同步中，请稍后重试查询')
  expect(await route()).toBe('/subs/waybill/trajectory-view/index-n')
  // The payment is known by now, so this tap fetches the track without a new order. The single
  // order below proves it.
  await tap('查询最新轨迹')
  await see('轨迹起点')
  await gone(EARLIER)
  expect(orders).toMatchObject([{ paymentMethod: 10, payableAmount: 1.5, discountQuantity: 0 }])
})

test('a payment that the cashier couldn’t tell of isn’t asked for again', async () => {
  await control('track-counts?counts=0')
  const { page, tap, see, gone, back } = await openApp({ as: 'owner', path: TRACK })
  const orders = watchOrders(page)
  await tap('查询最新轨迹')
  await cashierButton(page, '确认支付').waitFor()
  const cashier = new URL((await cashierOf(page).getAttribute('src'))!)
  // Pays directly at the cashier's address, so its page never tells the app. After going back, the
  // app has to learn of the payment from the platform.
  await fetch(`${cashier.origin}/h5/cashier/${cashier.searchParams.get('bid')}/success`, { method: 'POST' })
  await back()
  await see(EARLIER)
  await tap('查询最新轨迹')
  await gone(EARLIER)
  expect(orders).toHaveLength(1)
})

test('a cashier on a stranger’s host doesn’t hear who is logged in', async () => {
  await control('track-counts?counts=0')
  const { page, tap } = await openApp({ as: 'owner', path: TRACK })
  // The strange host is answered by the test itself, so no request leaves for it.
  await page.route('https://stranger.example/**', route => route.fulfill({ body: '' }))
  // The & in preId would split the query if the model weren't encoded.
  await control(
    `fail?path=save-order&model=${encodeURIComponent('{"url":"https://stranger.example/pay","preId":"a&b"}')}`,
  )
  await tap('查询最新轨迹')
  const told = new URL((await cashierOf(page).getAttribute('src'))!).searchParams
  // The id arrives whole, as 'a&b', so the app encodes it too. The login is left out for a host
  // that isn't its own.
  expect([told.get('bid'), told.get('aid')]).toEqual(['a&b', null])
})

test('a consignor buys nothing while the history is silent, but when it is refused or their voucher has run out', async () => {
  await control('track-counts?counts=3')
  const { page, tap, see, gone, settled } = await openApp({
    as: 'owner',
    path: mapOf(WAYBILLS.consignedLoaded, 10),
  })
  const orders = watchOrders(page)
  await see('出发地')
  await settled()
  await control('fail?path=query-track-his&status=500')
  await Promise.all([page.waitForResponse(/query-track-his/), tap('查询最新轨迹')])
  await settled()
  await gone('加载中')
  // A failed history doesn't tell whether a look-up already exists, so buying would risk a second
  // payment.
  expect(orders).toEqual([])

  // A refusal, unlike a failure, is an answer: there is no earlier look-up, so one is bought.
  await control('fail?path=query-track-his&refuse=暂无查询记录')
  await tap('查询最新轨迹')
  await expect.poll(() => orders.length).toBe(1)
  await see('轨迹起点')
  await settled()

  await control('fail?path=query-track&refuse=查询凭证已过期')
  await tap('查询最新轨迹')
  await see('查询凭证已过期')
  await control('fail?path=query-track-his&model={}')
  await control('fail?path=query-track&refuse=车辆暂无信号')
  await tap('查询最新轨迹')
  await see('车辆暂无信号')
  await control('fail?path=query-track-his&model={}')
  await tap('查询最新轨迹')
  await tap('继续支付')
  // Two more after the first: one because the voucher has run out, one after 继续支付. The vehicle
  // without a signal alone leads to a question, not to a purchase.
  await expect.poll(() => orders.length).toBe(3)
})

// Each row holds the words for the title, the answer to the look-up, and the message shown for it.
test.each([
  ['is refused', 'refuse=系统繁忙', '系统繁忙'],
  ['has failed', 'model={"queryStatus":30}', '查询失败'],
])(
  'a look-up that %s isn’t bought twice unasked, and is used as soon as it works',
  async (_, answer, told) => {
    await control('track-counts?counts=3')
    const { page, tap, see, gone } = await openApp({ as: 'owner', path: TRACK })
    const orders = watchOrders(page)
    const lookUpInVain = async () => {
      // The answer is repeated up to 99 times, so that renewed questions for the track don't
      // succeed by chance.
      await control(`fail?path=query-track&times=99&${answer}`)
      await tap('查询最新轨迹')
      await see(told)
      await tap('查询最新轨迹')
      await see('上一笔支付仍在处理中，再次支付可能重复扣费')
      await tap('取消')
    }
    await see(EARLIER)
    await lookUpInVain()

    // This only lets the history through once, which names the look-up.
    await control('heal')
    await control('fail?path=query-track-his&delay=1')
    await lookUpInVain()

    await control('heal')
    await tap('查询最新轨迹')
    await gone(EARLIER)
    // However often it was tapped, one order was made; the result is taken from it once the
    // platform answers again.
    expect(orders).toHaveLength(1)
  },
)

test('a look-up whose payment is still processed isn’t paid for again unawares', async () => {
  await control('track-counts?counts=0')
  const { page, tap, see, gone, back, open } = await openApp({ as: 'owner', path: TRACK })
  await tap('查询最新轨迹')
  await cashierButton(page, '确认支付').waitFor()
  await unfold(cashierOf(page).contentFrame())
  await cashierButton(page, '支付处理中').tap()
  // Not the button: the app has been told when this shows.
  await cashierOf(page).contentFrame().locator('p', { hasText: '支付处理中' }).waitFor()
  await back()
  await see(EARLIER)
  await open('/pages/waybill/index')
  // The old page must be gone first, or the text seen below could still be its own.
  await gone(EARLIER)
  await open(TRACK)
  await see(EARLIER)
  await tap('查询最新轨迹')
  // The warning outlasts both the cashier and the page: the track was opened anew and still knows
  // of the open payment.
  await see('上一笔支付仍在处理中，再次支付可能重复扣费')
  await tap('继续支付')
  await cashierButton(page, '确认支付').tap()
  await gone(EARLIER)
})
