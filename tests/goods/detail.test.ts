/*
 * Opens the detail page of one goods source, as its shipper by default or as a carrier through the
 * query, and checks that what it shows follows the state of the source. The tests act from the
 * page itself, cancelling, deleting, paying a fee or quoting, and then look either at its texts or
 * at the route it leads to.
 */
import { expect, test } from 'vitest'
import { SOURCES } from '../../sandbox/trade/seed/ids'
import { control, openApp } from '../app'

const detailOf = (goodsId: string, query = 'type=shipment') =>
  `/subs/home/history-detail/index?goodsId=${goodsId}&${query}`
const openDetail = (...what: Parameters<typeof detailOf>) => openApp({ as: 'owner', path: detailOf(...what) })

test('a goods source shows whole, and its quotes lead to their confirmation', async () => {
  const { see, tap, texts, route } = await openDetail(SOURCES.twoQuotes)
  await see('共2条/待确认2条')
  await see('发布中')
  // The order of the headings doesn't matter here, and further ones are allowed.
  expect(await texts('heading')).toEqual(
    expect.arrayContaining(['发货货源详情', '装卸信息', '运输信息', '支付信息', '运单信息', '报价信息']),
  )
  await tap('查看报价信息')
  await expect.poll(route).toBe('/subs/home/confirm-quotation/index')
})

test.each([
  [SOURCES.secondRound, '二轮已报价'],
  [SOURCES.ordered, '首轮已中标'],
])('the shipper of %s reads how its round stands: %s', async (goodsId, tag) => {
  const { see } = await openDetail(goodsId)
  await see(tag)
})

test('a goods source whose waybills can’t be counted shows nobody else’s, and offers another try', async () => {
  const { see, gone, tap, open, route } = await openDetail(SOURCES.partlyTaken)
  // The count of another source has to be on show first, since only then could it be left standing
  // on the next page.
  await see('已装货 1')
  // Set between the two pages, so that the first loads its counts and the second fails to.
  await control('fail?path=status-statistics&status=500')
  await open(detailOf(SOURCES.inParts))
  await see('加载失败，点击重试')
  await gone('已装货 1')

  // Without this the retry would meet the same failure.
  await control('heal')
  await tap('加载失败，点击重试')
  await tap('已装货 1')
  await expect.poll(route).toBe('/pages/waybill/index')
})

test('cancelling stays on the page, whose status and buttons follow; deleting leaves it', async () => {
  const { page, see, gone, tap, route } = await openDetail(SOURCES.saved)
  await tap('取消货源')
  await page.getByRole('dialog').getByRole('radio').first().tap()
  await tap('确认')
  await see('已取消')
  // 提交 belongs to a saved source; its absence shows that the buttons were drawn anew along with
  // the status.
  await gone('提交')

  await tap('删除')
  await tap('确定')
  await tap('已找到司机', 'menuitem')
  await expect.poll(route).toBe('/pages/home/index')
})

test('an unpaid entrust fee is announced, and is paid from its history', async () => {
  await control('owe-entrust-fee?fee=12.5&counts=1')
  const { page, see, tap, back, route } = await openDetail(SOURCES.entrusted)
  await page.getByText('委托费有未支付账单【12.5】元').waitFor()
  await tap('委托金 支付12.5元')
  await see('委托金去向')
  await page.getByRole('dialog').getByRole('button', { name: '去支付' }).tap()
  await expect.poll(route).toBe('/subs/home/entrust-payment/index')
  await page.getByRole('radio', { name: /^次数抵扣/ }).tap()
  await tap('支付')
  // The payment is confirmed inside a frame, which locators of the page itself don't reach into.
  await page.frameLocator('iframe').getByRole('button', { name: '确认支付' }).tap()
  await expect.poll(route).toBe('/subs/home/history-list/index')
  // One step back from the list is the detail page: the payment page must not remain in the
  // history, where it would offer a paid fee again.
  await back()
  await expect.poll(route).toBe('/subs/home/history-detail/index')
})

test('a carrier who comes to quote is asked at once, and only once', async () => {
  const { see, gone, tap } = await openDetail(SOURCES.hallFixedPrice, 'type=carrier&openQuote=1')
  await see('承运货源详情')
  await see('首轮-报价信息')
  await tap('提交报价')
  await see('首轮已报价')
  // With openQuote=1 still in the path, the refresh after quoting could ask again; neither the
  // sheet nor the button may return.
  await gone('首轮-报价信息')
  await gone('报价')
})
