/*
 * Checks the lists of waybills to receive and of abnormal ones: searching, marking, taking back,
 * appealing, arranging the search form, and what an employee may see. openList opens a list and
 * adds helpers that find a card by its waybill's number and tap a button on it. Failures and
 * withheld rights are set through control before the step that meets them. Most steps wait for a
 * message or a changed card before the next one, because the lists reload in between.
 */
import { expect, test } from 'vitest'
import { WAYBILLS } from '../../sandbox/trade/seed/ids'
import { control, openApp } from '../app'

const TAB = '/pages/receive/index'
const ABNORMAL = '/subs/receive/abnormal-waybill/index'

async function openList(path = TAB, as = 'owner') {
  const app = await openApp({ as, path })
  const card = (id: string) => app.page.getByRole('article').filter({ hasText: id })
  return {
    ...app,
    card,
    act: (id: string, name: string) => card(id).getByRole('button', { name, exact: true }).tap(),
    // The titles come in the order of the page, so the result also tells how the form is arranged.
    questions: () => app.page.getByRole('dialog').getByRole('heading', { level: 3 }).allInnerTexts(),
  }
}

test('a plate narrows the list, until the search is reset or the tab changes', async () => {
  const { page, tap, fill, see, gone, texts } = await openList()
  const dot = page.locator('.van-badge--dot')
  await see(`运单号：${WAYBILLS.matchUnloaded}`)
  async function search() {
    await tap('筛选')
    // The plate is typed with blanks around it and a dot inside, and the search has to find its
    // rows all the same.
    await fill('请输入车牌号', ' 苏E·7N583 ')
    await tap('确定')
    // The disappearance shows that the filter has taken hold. The poll after it waits until there
    // are rows again, for the loop over the texts would pass on an empty list without checking
    // anything.
    await gone(`运单号：${WAYBILLS.matchUnloaded}`)
    await expect.poll(async () => (await texts('article')).length).toBeGreaterThan(0)
    for (const text of await texts('article')) expect(text).toContain('7N583')
    expect(await dot.count()).toBe(1)
  }

  await search()
  await tap('筛选')
  await tap('重置')
  await see(`运单号：${WAYBILLS.matchUnloaded}`)
  // Searches once more so that there is a filter for the change of tab to clear.
  await search()
  await tap('待收货', 'tab')
  await see(`运单号：${WAYBILLS.matchUnloaded}`)
  expect(await dot.count()).toBe(0)
})

test('a problem waybill cannot be received until its mark is taken off; a failure keeps the reason', async () => {
  const { page, tap, fill, see, card, act } = await openList()
  const id = WAYBILLS.matchUnloaded
  await act(id, '标记问题运单')
  await tap('确认')
  await see('请输入原因')
  await fill('请输入原因', '货物 受潮')
  await control('fail?path=mark-problem&status=500')
  // Listening starts before the tap, or a quick answer could be missed and the wait would run out.
  const refused = page.waitForResponse(/mark-problem/)
  await tap('确认')
  await refused
  // The blank typed inside the reason is gone, yet the text itself has outlived the refusal.
  expect(await page.getByPlaceholder('请输入原因').inputValue()).toBe('货物受潮')
  // The button must have stopped loading before it is tapped again. The failure was spent on the
  // first request, so this one succeeds.
  await page.locator('.van-button--loading').waitFor({ state: 'detached' })
  await tap('确认')
  await see('标记成功')
  await card(id).getByRole('button', { name: '收货', exact: true }).waitFor({ state: 'detached' })

  await act(id, '取消标记')
  await tap('确定')
  await see('取消成功')
  await card(id).getByRole('button', { name: '收货', exact: true }).waitFor()
})

test('a waybill received in parts is taken back step by step', async () => {
  const { tap, see, card, act } = await openList()
  const id = WAYBILLS.inPartsSigned
  await tap('分次收货', 'radio')
  // The steps are undone in reverse, the unloading before the loading. Waiting for the status on
  // the card makes the next round act on the new state.
  for (const status of ['待卸车确认', '待装车确认']) {
    await act(id, '撤销收货')
    await tap('确定')
    await see('撤销成功')
    await card(id).getByText(status).waitFor()
  }
  expect(await card(id).innerText()).toContain('本次确认金额')
})

test('a row with null for its parts leaves the others standing', async () => {
  // The nulls sit at different depths: a missing receiving part, a missing waybill, and a missing
  // sum within a part that exists. The last must show as ¥-- and not break the card.
  const rows = [
    { waybill: { waybillId: 'YD1', goodsName: null }, recv: null },
    { waybill: null, recv: { recvStatus: null } },
    { waybill: { waybillId: 'YD3' }, recv: { recvStatus: '10', arrivePayTotalAmt: null } },
  ]
  // The rows replace the list's answer and must be set before openList, which loads the list at
  // once.
  await control(`fail?path=inbound/select-for-page&model=${JSON.stringify(rows)}`)
  const { card } = await openList()
  await card('YD1').waitFor()
  expect(await card('YD3').innerText()).toContain('¥--')
})

test('a risk leads to the appeal, unless the check fails or refuses', async () => {
  const { tap, see, card, act, route } = await openList(ABNORMAL)
  const id = WAYBILLS.networkRisky
  await tap('复审中', 'tab')
  await see('暂无异常运单')
  await tap('待处理', 'tab')

  await control('fail?path=queryRiskCalculate&status=500')
  await act(id, '申诉')
  await see('尊敬的用户，系统升级维护中，请您稍后重试')
  // Here the check succeeds but returns no risks. The user gets another message than after the 500
  // above, and stays on the list in both cases.
  await control('fail?path=queryRiskCalculate&model=[]')
  await act(id, '申诉')
  await see('当前运单不支持申诉，详见异常原因')

  await card(id).getByRole('button', { name: '风控异常' }).tap()
  await see('磅单异常')
  await tap('前往申诉')
  await expect.poll(route).toBe('/subs/receive/waybill-appeal/index')
})

test('the search form is arranged as the user likes, on their other phone too', async () => {
  const { page, tap, fill, see, questions } = await openList()
  const requests: Record<string, string>[] = []
  page.on(
    'request',
    request => request.url().includes('form-config.json') && requests.push(request.headers()),
  )
  await tap('筛选')
  // This alias matches no waybill. Once its question is switched off it must stop filtering, so
  // the list is full again and the dot is absent at the end.
  await fill('请输入运单别名', '没有这个别名')
  await tap('配置')
  // The arrow key moves the question as dragging would. With 运单别名 switched off, the plate ends up
  // second among those left.
  await page.getByRole('button', { name: '拖动车牌号' }).press('ArrowDown')
  await page.getByRole('button', { name: '拖动车牌号' }).press('ArrowDown')
  await tap('运单别名', 'switch')
  await tap('保存配置')
  await see('配置保存成功')
  const arranged = ['货源别名', '车牌号', '运单号']
  await expect.poll(async () => (await questions()).slice(0, 3)).toEqual(arranged)
  await tap('确定')
  await see(`运单号：${WAYBILLS.matchUnloaded}`)
  expect(await page.locator('.van-badge--dot').count()).toBe(0)
  // Without a recorded request the loop below would check nothing.
  expect(requests.length).toBeGreaterThan(0)
  for (const headers of requests) expect(headers).not.toHaveProperty('authorization')

  const other = await openList()
  await other.tap('筛选')
  await expect.poll(async () => (await other.questions()).slice(0, 3)).toEqual(arranged)
})

test('an employee sees the lists and the figures that they were granted', async () => {
  const FULL_TRUCK = '814398456654742'
  const SPLIT_UNIT_PRICE = '112693095984947'
  const RECEIPTS = '840148438188136'
  // The rights are withheld before the app opens, so it never starts with the full set.
  for (const id of [FULL_TRUCK, SPLIT_UNIT_PRICE, RECEIPTS]) await control(`withhold?funcId=${id}`)
  const { page, see, card, open } = await openList(TAB, '13800000003')
  await see('分次收货')
  expect(await card(WAYBILLS.inPartsLoaded).innerText()).not.toContain('单价')
  expect(await page.getByRole('radio').count()).toBe(0)
  await open('/subs/receive/receipt-manage/index')
  await see('您暂无此权限')
})

test('the list is asked for once at each show', async () => {
  const { page, tap, settled, route } = await openList('/pages/profile/index')
  let asked = 0
  // Only requests for the first page count, as further pages may be loaded within one show. The
  // counter isn't reset, hence 1 after the first visit and 2 after the second.
  page.on(
    'request',
    request =>
      request.url().includes('select-for-page') && request.postDataJSON().currentPage === 1 && asked++,
  )
  for (const times of [1, 2]) {
    await page.getByRole('navigation').getByRole('button', { name: '收货' }).tap()
    // Waiting here gives a superfluous second request the time to be counted.
    await settled()
    expect(asked).toBe(times)
    await tap('我的')
    await expect.poll(route).toBe('/pages/profile/index')
  }
})
