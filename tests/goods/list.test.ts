/*
 * Drives the shipper's goods list: loading by pages, the filters of tabs and sheet, and the
 * actions on a card, with a look at the detail page and at the home, which offer some of the same.
 * Results are checked on two sides, in what the page shows and in the body of the request it
 * sends. For the latter, sent or nextFilter has to be called before the tap and awaited after it,
 * because they only notice requests that leave from then on.
 */
import type { Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { SOURCES } from '../../sandbox/trade/seed/ids'
import { control, openApp } from '../app'
import { typeInto } from '../typing'

const LIST = '/subs/home/history-list/index'

/**
 * Waits for a first card, so the query must leave at least one row; an empty list would time out
 * here.
 */
async function openList(query = '') {
  const app = await openApp({ as: 'owner', path: LIST + query })
  const cards = app.page.getByRole('article')
  await cards.first().waitFor()
  // One sheet can open over another, each with its own 确定, so the button is looked for under the
  // title of its sheet.
  const inSheet = (title: string, name: string) =>
    app.page.getByRole('dialog', { name: title }).getByRole('button', { name, exact: true }).tap()
  async function more(name: string) {
    await cards.first().getByRole('button', { name: '更多' }).tap()
    await app.tap(name, 'menuitem')
  }
  return { ...app, cards, inSheet, more }
}

const sent = (page: Page, path: RegExp) => page.waitForRequest(path).then(request => request.postDataJSON())
const nextFilter = (page: Page) => sent(page, /page-query-goods$/).then(body => body.filterModel)

test('each page of rows is one request, to the end of the list', async () => {
  await control('goods-sources?count=65')
  const { page, settled } = await openList()
  await settled()
  // Collects the page number of a request, or its address if the body has none, so that any other
  // call to this gateway would spoil the comparison as well.
  const asked: unknown[] = []
  page.on('request', request => {
    // Beside them the app looks for a new version of itself.
    if (request.url().includes('/gateway/pvx-shipper/'))
      asked.push(request.postDataJSON().currentPage ?? request.url())
  })
  // Each attempt scrolls to the present end, which moves down as rows arrive, until the closing
  // line appears.
  await expect
    .poll(async () => {
      await page.locator('.paged-list').evaluate(box => box.scrollTo(0, box.scrollHeight))
      return page.getByText('没有更多了').count()
    })
    .toBe(1)
  // Page 1 was loaded before the listener was added. The rest come in order and once each; a page
  // asked for twice or left out would show here.
  expect(asked).toEqual([2, 3, 4, 5, 6, 7])
})

test('rows that come late leave the list where it is', async () => {
  await control('goods-sources?count=65')
  const { page, settled, hold } = await openList()
  await settled()
  const list = page.locator('.paged-list')
  // Scrolls to the end and returns where the browser really stopped, which is less than
  // scrollHeight by the height of the box.
  const toEnd = () => list.evaluate(box => (box.scrollTo(0, box.scrollHeight), box.scrollTop))
  const { held } = await hold('page-query-goods')
  await toEnd()
  const request = await held
  await page.getByText('加载更多...').waitFor()
  // The loading line has made the list longer, so the end is measured again while the request is
  // still held.
  const end = await toEnd()
  await request.continue()
  await settled()
  // New rows are added below, so the same offset means that the user still sees the same rows.
  expect(await list.evaluate(box => box.scrollTop)).toBe(end)
})

test('tabs and sheet choose the same statuses, and a sheet that is closed changes nothing', async () => {
  const { page, tap, see, fill, inSheet, cards } = await openList()
  const activeTab = () => page.getByRole('tab', { selected: true }).last().innerText()
  await tap('已完成', 'tab')
  await see(`货源号：${SOURCES.inParts}`)

  await tap('筛选')
  await fill('请输入货源号', '404')
  // Closing drops the 404 typed above, which the empty goodsId in the next request confirms.
  await inSheet('筛选', '关闭')
  await tap('筛选')
  await tap('已取消', 'checkbox')
  const both = nextFilter(page)
  await tap('确定')
  // One status comes from the tab chosen earlier and the other from the box ticked in the sheet:
  // the sheet adds to the tab's choice instead of replacing it.
  expect(await both).toMatchObject({ goodsId: '', goodsStatusList: ['50', '80'] })
  // No single tab stands for two statuses, so 全部 becomes the active one.
  await expect.poll(activeTab).toBe('全部')

  await tap('筛选')
  await fill('请输入货源号', '404')
  await tap('确定')
  await see('暂无货源～')
  await tap('筛选')
  await tap('重置')
  await expect.poll(() => cards.first().innerText()).toContain(SOURCES.twoQuotes)
})

test('a region, an address and a handler narrow the list, and show again in the sheet', async () => {
  const { page, tap, see, inSheet, cards } = await openList()
  await tap('筛选')
  const place = page.getByRole('region', { name: '卸货地' })
  await place.getByPlaceholder('请选择省市区').tap()
  for (const name of ['浙江省', '全浙江省']) await page.getByText(name, { exact: true }).tap()
  await inSheet('卸货地', '确定')
  await typeInto(place.getByPlaceholder('请输入详细地址/地址简称'), '崇贤')
  await page.getByPlaceholder('请选择经办人').tap()
  // Confirming without a choice is refused with a hint, and the sheet stays open for the tap that
  // follows.
  await inSheet('经办人', '确定')
  await see('请选择经办人')
  await page.getByRole('dialog', { name: '经办人' }).getByRole('radio').first().tap()
  await inSheet('经办人', '确定')
  const asked = nextFilter(page)
  await inSheet('筛选', '确定')
  expect(await asked).toMatchObject({
    receiveAddrProvince: expect.stringMatching(/^33/),
    receiveAddr: '崇贤',
    handlerId: expect.any(String),
  })
  // allInnerTexts() doesn't wait, and with no cards the loop below would pass without checking
  // anything.
  await cards.first().waitFor()
  for (const text of await cards.allInnerTexts()) expect(text).toContain('崇贤')

  await tap('筛选')
  expect(await place.getByPlaceholder('请选择省市区').inputValue()).toBe('浙江省')
})

test('after midnight the list ends with the new day', async () => {
  const { page, tap } = await openList()
  // A day in milliseconds. The page was loaded today and stays open while its clock moves on, so
  // an end date worked out at loading would be one day behind.
  const tomorrow = new Date(Date.now() + 86_400_000)
  await page.clock.setFixedTime(tomorrow)
  const asked = nextFilter(page)
  await tap('发布中', 'tab')
  // The Swedish locale writes dates as year-month-day, the form used in the request. The test and
  // the browser must share a time zone for the days to agree.
  expect((await asked).endCreatedTime).toBe(`${tomorrow.toLocaleDateString('sv')} 23:59:59`)
})

test('a goods source is cancelled with a reason, then deleted; a failure leaves it as it is', async () => {
  const { page, tap, see, fill, more, cards } = await openList(`?goodsId=${SOURCES.noQuotes}`)
  await more('取消货源')
  await tap('确认')
  await see('请选择取消原因')
  await tap('其他原因', 'radio')
  // Spaces and an emoji alone count as no reason, so the same hint comes back.
  await fill('请填写取消原因', ' 🚚 ')
  await tap('确认')
  await see('请填写取消原因')
  await fill('请填写取消原因', '下雨🌧️停工')
  const asked = sent(page, /opt-goods-source/)
  const refreshed = nextFilter(page)
  await tap('确认')
  // The emoji is taken out of the middle of the reason, and the words around it are joined: 下雨🌧️停工
  // is sent as 下雨停工.
  expect(await asked).toMatchObject({ goodsId: SOURCES.noQuotes, optType: '70', reason: '下雨停工' })
  await see('操作成功')
  await see('已取消')
  // What the page was opened for may be of any age.
  expect(await refreshed).toMatchObject({ startCreatedTime: '', endCreatedTime: '' })

  async function remove() {
    await tap('删除')
    await see('货源删除确认')
    await tap('确定')
    await tap('已找到司机', 'menuitem')
  }
  // Answers one deletion with a refusal in the body of a successful response; after that single
  // use the second remove() reaches the sandbox.
  await page.route(
    /opt-goods-source/,
    route => route.fulfill({ json: { succeed: false, message: '系统繁忙' } }),
    { times: 1 },
  )
  await remove()
  await see('系统繁忙')
  expect(await cards.count()).toBe(1)
  await remove()
  await see('暂无货源～')
})

test('designated goods are entrusted after a question, for the fee on what is left', async () => {
  const { page, tap, see } = await openList(`?goodsId=${SOURCES.designated}`)
  await tap('委托找车')
  await see('转委托后，司机可见范围由指定司机变为公开可见')
  const asked = sent(page, /opt-goods-source/)
  await tap('确定')
  // The fee is 0.5 for each of the 10 still left, which makes 5.
  expect((await asked).delegationCommand).toEqual({
    entrustUnitPrice: 0.5,
    entrustQuantity: 10,
    entrustAmount: 5,
  })
  await see('委托平台调度找车成功')
  await see('委托')
})

test('goods without a price get one before they are entrusted', async () => {
  const { tap, see } = await openList(`?goodsId=${SOURCES.noQuotes}`)
  await tap('委托找车')
  // The price is typed on the app's own keypad, key by key, and 完成 sends it.
  for (const key of ['1', '5', '0', '0', '完成']) await tap(key)
  await see('委托平台调度找车成功')
  await see('1500')
})

test("the detail page entrusts with one price, after a fee that was refused in the platform's words", async () => {
  const path = `/subs/home/history-detail/index?goodsId=${SOURCES.noQuotes}`
  const { page, tap, see } = await openApp({ as: 'owner', path })
  // Only the list of fees is refused, before any price is asked for; the second tap starts over
  // and gets to the keypad.
  await control('fail?path=fund-fee-config/list&refuse=费用未配置')
  await tap('委托找车')
  await see('费用未配置')
  await tap('委托找车')
  const asked = sent(page, /opt-goods-source/)
  for (const key of ['1', '5', '0', '0', '完成']) await tap(key)
  // 4 at 0.5 make a fee of 2. The typed 1500 travels in the same command, so the price and the
  // entrusting take effect together.
  expect((await asked).delegationCommand).toEqual({
    entrustUnitPrice: 0.5,
    entrustQuantity: 4,
    entrustAmount: 2,
    inctaxUnitPrice: 1500,
  })
  await see('委托平台调度找车成功')
})

test('an unpaid fee and a missing permission each stop their action', async () => {
  await control('owe-entrust-fee?fee=3')
  await control('withhold?funcId=163874480053538')
  const { page, tap, see, more, route } = await openList(`?goodsId=${SOURCES.twoQuotes}`)
  await more('取消货源')
  await see('暂无权限，请联系所在企业管理员配置')
  await tap('确定')
  await tap('委托找车')
  // After 您的货源 comes something that doesn't start with a digit and has a dash in it, so a bare
  // goods number wouldn't match.
  await page.getByText(/^您的货源\D.*-.+，委托费3，未支付，请您先支付委托费$/).waitFor()
  await tap('去支付')
  await expect.poll(route).toBe('/subs/home/entrust-payment/index')
})

test('the home shows the three newest, which share and open as in the list', async () => {
  const { page, tap, see, back, route } = await openApp({ as: 'owner' })
  const cards = page.getByRole('article')
  // Polled, since the cards arrive after the page has opened.
  await expect.poll(() => cards.count()).toBe(3)
  await cards.first().getByRole('button', { name: '更多' }).tap()
  await tap('分享货源', 'menuitem')
  await see('分享货源，更快找到司机')
  await back()
  await cards.first().getByText('太仓港三号堆场').tap()
  await expect.poll(route).toBe('/subs/home/history-detail/index')
})
