/*
 * Opens the detail of an order from the carrier's and the shipper's side and checks its sections,
 * the ways that lead in and out, its actions and how it copes with requests that fail. `openTaken`
 * and `openGiven` build the query for the two sides from names in the seed. Absence is checked
 * after something else on the page has been seen, so that an empty page can't pass for a correct
 * one.
 */
import { expect, test } from 'vitest'
import { ORDERS, SOURCES, WAYBILLS } from '../../sandbox/trade/seed/ids'
import { control, openApp } from '../app'

const DETAIL = '/subs/home/carrier-order-detail/index'
const openDetail = (query: string) => openApp({ as: 'owner', path: `${DETAIL}?${query}` })
/**
 * Looks one name up in both tables, so it suits orders whose goods source bears the same name. The
 * order entered by hand is opened without a `goodsId`.
 */
const openTaken = (name: keyof typeof ORDERS) =>
  openDetail(`goodsId=${SOURCES[name]}&orderId=${ORDERS[name]}&orderType=carrier`)
const openGiven = (name: keyof typeof ORDERS) => openDetail(`orderId=${ORDERS[name]}&orderType=shipment`)

test('a carrier’s order leads to its waybills of one status, and to no others', async () => {
  const { see, tap, texts, route, page } = await openTaken('takenDispatching')
  await see('调度中')
  await see('含税单价')
  expect(await texts('heading')).toEqual(
    expect.arrayContaining(['承运订单详情', '装卸信息', '运输信息', '承运信息', '运单信息', '结算信息']),
  )

  await tap('待确认 1')
  await expect.poll(route).toBe('/pages/waybill/index')
  // The pages beneath stay in the document, so hidden numbers are left out. The comparison then
  // demands exactly one waybill.
  const numbers = page.getByText(/YD\d+/).filter({ visible: true })
  await expect.poll(() => numbers.allInnerTexts()).toEqual([expect.stringContaining(WAYBILLS.ofOrderCreated)])
})

test('a goods source leads to the order that it is part of, and that to its goods sources', async () => {
  const path = `/subs/home/history-detail/index?goodsId=${SOURCES.partListed}`
  const { see, tap, route, page } = await openApp({ as: 'owner', path })
  await tap(`承运订单 ${ORDERS.takenDispatching}`)
  await see(`货源号：${SOURCES.takenDispatching}`)

  await tap('找司机 1')
  await expect.poll(route).toBe('/subs/home/history-list/index')
  // A page that isn't on top is `inert`; without this the numbers on the pages beneath would be
  // read too.
  const numbers = page.locator('[data-route]:not([inert])').getByText(/85000\d\d/)
  await expect.poll(() => numbers.allInnerTexts()).toEqual([expect.stringContaining(SOURCES.partListed)])
})

test('a shipper completes a dispatched order, whose waybills aren’t theirs to open', async () => {
  const { see, gone, tap, route } = await openGiven('givenDispatched')
  await see('发货订单详情')
  await see('暂无对账单信息，暂无支付记录')
  await tap('已签收 1')
  await see('请前往PC端查看，APP暂不支持')
  // The message takes the place of a change of page, so the detail must still be open.
  expect(await route()).toBe(DETAIL)

  await tap('确认完成')
  await see('是否确认完成订单？')
  await tap('确认')
  await see('确认完成订单成功')
  await see('已完成')
  await gone('确认完成')
})

test('a carrier cancels from the menu, and nothing is left to do', async () => {
  const { see, gone, tap, page } = await openTaken('wonByUs')
  await tap('更多')
  await page.getByText('取消订单').tap()
  await tap('确定')
  await see('取消订单成功')
  await see('已取消')
  await gone('找司机')
})

test('an order entered by hand has its base data, its tour and its own two actions', async () => {
  const { see, gone, tap, texts } = await openDetail(`orderId=${ORDERS.byHand}&orderType=carrier&tmsDetail=1`)
  await see('崇贤库年底补货')
  await see('找车看板')
  expect(await texts('heading')).not.toContain('承运信息')
  await tap('收起全部装卸货地址')
  await see('经3')
  await see('货物2')
  await tap('运输信息')
  // A tap on the section's title folds it, and its goods go with it.
  await gone('货物2')

  await tap('取消订单')
  await see('取消订单后，订单状态变为已取消，不可再进行调度')
})

test('what fails to load is not empty, and comes at another try', async () => {
  // Three requests fail, for the order itself, its waybills and its payments. Each has its own way
  // to try again and succeeds then without a `heal`.
  await control('fail?path=find-B2B-shipped-order-detail&status=500')
  await control('fail?path=order-cascade-group-status&status=500')
  await control('fail?path=order-stmt-pay-record-query&status=500')
  const { see, gone, tap, page } = await openGiven('givenDone')
  await page.getByRole('button', { name: /重试|重新加载/ }).tap()
  await see('货物运输合同.pdf')
  // Seen beside the loaded contract, a part that failed must not claim that there are no waybills,
  // nor show an amount.
  await gone('暂无运单信息')
  await gone('对账金额')

  await tap('支付记录加载失败，请稍后重试')
  await see('共3条')
  await see('支付失败')
  await see('8340元')
  await tap('加载失败，点击重试')
  await see('已签收 1')
})

test('a message about an order opens it for its shipper', async () => {
  const { open, see, page } = await openApp({ as: 'owner' })
  // The address has a `#` in it, which would cut off the outer query if it weren't encoded below.
  const messages = `${new URL(page.url()).origin}/h5/campaign/app/index.html#/pages/message/list/index`
  await open(`/subs/common/web-view/index?url=${encodeURIComponent(messages)}`)
  const embedded = (await (await page.locator('iframe').elementHandle())!.contentFrame())!
  // A new frame may still be blank, and what runs in it is lost when it navigates, so the message
  // waits for the loaded page.
  await embedded.waitForURL(/^http/)
  // Runs inside the frame, where `parent` is the app. Despite its name, `waybill_id` carries an
  // order's number.
  await embedded.evaluate(waybill_id => {
    const data = { detail_type: 'waybill', operation_type: 45, waybill_id }
    parent.postMessage({ type: 'openDetail', data }, '*')
  }, ORDERS.givenDispatching)
  await see('发货订单详情')
  await see(`货源号：${SOURCES.givenDispatching}`)
})

test('a shipper isn’t offered to pass on what they have given', async () => {
  const { see, texts } = await openGiven('ordered')
  await see('取消订单')
  expect(await texts('button')).not.toContain('找承运商')
})

test('tonnes don’t read as vehicles when the units can’t be had', async () => {
  // Repeated so that further requests for the units fail too. The quantity must then stand without
  // a unit: 共640/剩余640.
  await control('fail?path=query-pricing-type-config&status=500&times=20')
  await (await openTaken('wonByUs')).see('共640/剩余640')
})

test.each([
  `${DETAIL}?goodsId=${SOURCES.takenDispatching}&orderType=carrier`,
  `/subs/home/history-detail/index?goodsId=${SOURCES.twoOffers}`,
  `/subs/waybill/waybill-detail/index?waybillId=${WAYBILLS.ofOrderAccepted}`,
])('the pictures of the goods show on %s', async path => {
  const { page } = await openApp({ as: 'owner', path })
  const picture = page.locator('.photo-row img').last()
  // An image that loads lazily starts when it comes near the screen. `naturalWidth` is 0 until the
  // file has been decoded, so 800 proves that the picture itself arrived.
  await picture.scrollIntoViewIfNeeded()
  await expect.poll(() => picture.evaluate((image: HTMLImageElement) => image.naturalWidth)).toBe(800)
})
