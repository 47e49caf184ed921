/*
 * Covers the list of orders on both sides: tabs, filter, actions, rights, failures and answers
 * that come too late. `openList` opens it and returns the app with helpers for cards and the
 * filter sheet, and with `queries`, a running record of the filters sent to the server. Its `hold`
 * keeps back one answer while the test moves on, after which the release shows whether the stale
 * answer still reaches the screen. Checks that nothing changed are read once, after the app has
 * settled.
 */
import dayjs from 'dayjs'
import { expect, test } from 'vitest'
import { FUNCTIONS } from '../../sandbox/rights/functions'
import { ORDERS, SOURCES } from '../../sandbox/trade/seed/ids'
import { control, openApp } from '../app'
import { toProfile } from '../profile/lines'

const TAB = '/pages/carrier-order/index'
const PAGE = '/subs/home/carrier-order-list/index'
const LIST_QUERY = /page-query-B2B-order-list$/
const numbered = (id: string) => `订单号：${id}`

/**
 * Without arguments this is the owner on the tab; `PAGE` shows the same list as a page of its own.
 */
async function openList({ as = 'owner', path = TAB }: Parameters<typeof openApp>[0] = {}) {
  const app = await openApp({ as, path })
  const { page } = app
  const queries: Record<string, unknown>[] = []
  // Records just the `filterModel` of each query, in the order sent, so the last entry is the
  // filter now in force.
  page.on('request', asked => LIST_QUERY.test(asked.url()) && queries.push(asked.postDataJSON().filterModel))
  const sheet = page.getByRole('dialog', { name: '筛选条件' })
  const card = (id: string) => page.getByRole('article').filter({ hasText: id })
  const inSheet = (name: string) => sheet.getByRole('button', { name, exact: true }).tap()
  return {
    ...app,
    queries,
    sheet,
    card,
    inSheet,
    /** The numbers of the cards that are drawn. */
    numbers: async () => (await app.texts('article')).map(text => /DD\d+/.exec(text)![0]),
    activeTab: () => page.getByRole('tab', { selected: true }).innerText(),
    act: (id: string, name: string) => card(id).getByRole('button', { name }).tap(),
    // Matches the beginning alone, so whatever the button adds after 筛选 doesn't matter.
    openFilter: () => page.getByRole('button', { name: /^筛选/ }).tap(),
    // The group is needed because names such as 全部 occur in more than one of them.
    chip: (group: string, name: string) =>
      sheet.getByRole('radiogroup', { name: group }).getByRole('radio', { name, exact: true }),

    /** Keeps back the answer to the query that `action` sends. The result lets it through. */
    async hold(action: () => Promise<unknown>) {
      // Set by the promise's executor, which runs at once, hence before the route can call it.
      let resolve!: (release: () => Promise<void>) => void
      const held = new Promise<() => Promise<void>>(settle => (resolve = settle))
      // Registered before the action, so its query can't slip past. It applies to one request,
      // which lets later queries be answered while this one waits.
      await page.route(
        LIST_QUERY,
        async asked => {
          // The answer is fetched straight away and only its delivery waits. It therefore holds
          // the data of that moment, even if the session ends before the release.
          const response = await asked.fetch()
          resolve(() => asked.fulfill({ response }).then(app.settled))
        },
        { times: 1 },
      )
      await action()
      // Returning the promise makes the caller wait until the answer has been fetched. An action
      // that sends no query would leave the test hanging until its timeout.
      return held
    },
  }
}

test('the two sides have their own orders; a change of side starts with all of the last week', async () => {
  const { tap, texts, numbers, activeTab, card, route, open } = await openList()
  await expect.poll(() => texts('tab')).toEqual(['全部', '待调度', '调度中', '已调度', '已完成', '已取消'])
  expect(await texts('radio')).toEqual(['发货订单', '承运订单'])
  await tap('调度中', 'tab')
  await expect.poll(numbers).toEqual([ORDERS.givenDispatching])
  // 640 tonnes in all, of which 320 have been dealt with.
  await expect.poll(() => card(ORDERS.givenDispatching).innerText()).toContain('共640吨 | 成交320吨')

  await tap('承运订单', 'radio')
  await expect.poll(activeTab).toBe('全部')
  await tap('调度中', 'tab')
  await expect.poll(numbers).toEqual([ORDERS.takenDispatching])
  await card(ORDERS.takenDispatching).getByRole('heading').tap()
  await expect.poll(route).toBe('/subs/home/carrier-order-detail/index')

  await open(TAB)
  await expect.poll(numbers).toContain(ORDERS.ordered)
  // Opening the path anew starts on the shipper's side with 全部, whatever was chosen before.
  expect(await activeTab()).toBe('全部')
})

test.each([
  ['发货订单', ORDERS.ordered],
  ['承运订单', ORDERS.byHand],
])('a cancelled order of %s moves to 已取消', async (side, id) => {
  const { tap, see, act, card } = await openList()
  await tap(side, 'radio')
  await tap('待调度', 'tab')
  await act(id, '取消订单')
  await tap('确定')
  await see('取消订单成功')
  // The card has to leave this tab first, or the old one could be taken for the one under 已取消.
  await card(id).waitFor({ state: 'detached' })
  await tap('已取消', 'tab')
  await card(id).getByText('已取消').waitFor()
})

test('a dispatched order is completed', async () => {
  const { tap, see, act, numbers } = await openList({ path: PAGE })
  await tap('已调度', 'tab')
  await act(ORDERS.givenDispatched, '确认完成')
  await see('是否确认完成订单？')
  await tap('确认')
  await see('确认完成订单成功')
  // The seed has a single dispatched order for this side, so completing it empties the tab.
  await see('暂无订单～')
  await tap('已完成', 'tab')
  await expect.poll(numbers).toEqual([ORDERS.givenDispatched, ORDERS.givenDone])
})

test('a status in the filter is its tab, in one request; 重置 counts at once and leaves the sheet open', async () => {
  const { see, toTab, settled, openFilter, chip, inSheet, sheet, numbers, activeTab, queries } =
    await openList()
  await see(numbered(ORDERS.ordered))
  await openFilter()
  await chip('订单状态', '已完成').tap()
  // The shipper's filter doesn't ask for the type of order; the carrier's does.
  expect(await chip('订单类型', '全部').count()).toBe(0)
  // Emptied in place, because the listener goes on pushing to this very array.
  queries.length = 0
  await inSheet('确定')
  await expect.poll(numbers).toEqual([ORDERS.givenDone])
  // An array must match in length as well, so a second request for the change of tab would fail
  // here.
  expect(queries).toMatchObject([{ orderStatus: '400', orderType: '1' }])
  await toTab('运单')
  await toTab('订单')
  // Going to another tab of the app and back keeps the status, unlike opening the path anew.
  expect(await activeTab()).toBe('已完成')

  await openFilter()
  await inSheet('重置')
  // The full list is back behind the open sheet without a tap on 确定.
  await see(numbered(ORDERS.ordered))
  await settled()
  expect(await chip('订单状态', '全部').isChecked()).toBe(true)
  expect(await sheet.isVisible()).toBe(true)
  await inSheet('关闭')
  await expect.poll(activeTab).toBe('全部')
})

test('each question of the filter narrows the list', async () => {
  const { tap, fill, openFilter, chip, inSheet, sheet, numbers } = await openList()
  await tap('承运订单', 'radio')
  const pick = (group: string, name: string) => chip(group, name).tap()
  // Pairs of an answer and the orders it must leave, in their order on screen. Each starts from
  // 重置, so the answers don't add up. The spaces round the source number must be ignored, and the
  // unknown place must find nothing.
  const answers: [() => Promise<unknown>, string[]][] = [
    [() => pick('订单类型', '手动创建'), [ORDERS.byHand]],
    [() => fill('请输入货源号', ` ${SOURCES.wonByUs} `), [ORDERS.wonByUs]],
    [() => fill('请输入客户名称', '南通远帆'), [ORDERS.byHand, ORDERS.takenDispatching]],
    [() => pick('实际承运', '否'), [ORDERS.takenDispatching]],
    [() => fill('请输入装货地', '没有的地方'), []],
    [
      async () => {
        // `takenWeeksAgo` lies outside the default week, so it appears thanks to the longer
        // period, and first because the oldest leads.
        await pick('按发布时间段', '1个月内')
        await pick('订单状态', '调度中')
        await pick('排序方式', '创建时间正序')
      },
      [ORDERS.takenWeeksAgo, ORDERS.takenDispatching],
    ],
  ]
  for (const [answer, found] of answers) {
    await openFilter()
    await inSheet('重置')
    await answer()
    await inSheet('确定')
    await sheet.waitFor({ state: 'hidden' })
    // The closing line tells that the list is complete; before it, a half-drawn or earlier list
    // could be compared.
    await sheet
      .page()
      .getByText(found.length ? '没有更多了' : '暂无订单～')
      .waitFor()
    await expect.poll(numbers).toEqual(found)
  }
})

test('a late answer fills neither another tab nor the other side', async () => {
  const { tap, see, hold, numbers } = await openList()
  await see(numbered(ORDERS.ordered))
  const ofTab = await hold(() => tap('待调度', 'tab'))
  await tap('已完成', 'tab')
  await see(numbered(ORDERS.givenDone))
  // The release returns once the app has settled, so the numbers can be read directly: the stale
  // answer has had its chance.
  await ofTab()
  expect(await numbers()).toEqual([ORDERS.givenDone])

  const ofSide = await hold(() => tap('已取消', 'tab'))
  await tap('承运订单', 'radio')
  await see(numbered(ORDERS.byHand))
  await ofSide()
  // The held answer was the shipper's, so its cancelled order must not turn up among the
  // carrier's.
  expect(await numbers()).not.toContain(ORDERS.givenCancelled)
})

test('neither a late answer nor a filter outlasts a change of company', async () => {
  const { page, tap, see, toTab, route, hold, numbers, activeTab } = await openList()
  async function changeTo(company: string) {
    await toProfile({ page, toTab })
    await tap('切换公司')
    await page.getByRole('article').filter({ hasText: company }).getByRole('button').tap()
    await expect.poll(route).toBe('/pages/home/index')
  }
  await tap('承运订单', 'radio')
  await see(numbered(ORDERS.byHand))
  const late = await hold(() => tap('已取消', 'tab'))
  await changeTo('青枫物流')
  await late()
  // `textContent` includes hidden text, so orders left on a page beneath would be found too.
  expect(await page.locator('body').textContent()).not.toMatch(/DD\d+/)
  await changeTo('云栈建材')
  await toTab('订单')
  await expect.poll(numbers).toContain(ORDERS.ordered)
  // Back in the first company, the side and the tab chosen there before are forgotten.
  expect(await activeTab()).toBe('全部')
})

test('a late answer shows nothing once the session has ended', async () => {
  const { page, tap, see, open, route, hold, settled } = await openList()
  await see(numbered(ORDERS.ordered))
  // Else one of the start's own requests would meet the ended session first.
  await settled()
  // Fetched while the session is alive, so the answer does contain orders that could show.
  const late = await hold(() => tap('已完成', 'tab'))
  await control('end-sessions')
  // This query is the first to meet the ended session and leads to the login.
  await tap('已取消', 'tab')
  await expect.poll(route).toBe('/subs/login/login/index')
  await late()
  expect(await page.locator('body').textContent()).not.toMatch(/DD\d+/)
  await open(TAB)
  await see('登录后可查看更多信息')
})

test('the last seven days move on at midnight', async () => {
  const { page, tap, see, queries } = await openList()
  await see(numbered(ORDERS.ordered))
  const tomorrow = dayjs().add(1, 'day')
  // Moves the page's clock, not that of the test, so `tomorrow` has to be worked out beforehand.
  await page.clock.setSystemTime(tomorrow.toDate())
  await tap('已完成', 'tab')
  await expect
    .poll(() => queries.at(-1))
    .toMatchObject({
      quoteDealTimeStart: tomorrow.subtract(6, 'day').format('YYYY-MM-DD 00:00:00'),
      quoteDealTimeEnd: tomorrow.format('YYYY-MM-DD 23:59:59'),
    })
})

test.each(['get-user-resource-list', 'page-query-B2B-order-list'])(
  'a failure of %s is neither a denial nor an empty list',
  async path => {
    // Failing repeatedly keeps the error in place until `heal`, even if the app tries again by
    // itself.
    await control(`fail?path=${path}&status=500&times=20`)
    const { page, tap, see, settled } = await openList()
    await see('加载失败')
    await settled()
    expect(await page.getByText(/暂无/).count()).toBe(0)
    await control('heal')
    await tap('重试')
    await see(numbered(ORDERS.ordered))
  },
)

test('with one right its side is the page; with none, nothing shows', async () => {
  await control(`withhold?funcId=${FUNCTIONS.shipmentOrders}`)
  const one = await openList({ path: PAGE })
  await one.see(numbered(ORDERS.byHand))
  expect(await one.texts('heading')).toContain('承运订单')
  expect(await one.texts('radio')).toEqual([])

  // Adds to the right withheld above, so neither is left; opening the app again makes it load the
  // rights anew.
  await control(`withhold?funcId=${FUNCTIONS.carrierOrders}`)
  await (await openList({ path: PAGE })).see('您暂无此权限')
})

test('an employee of one organisation sees what that has taken on', async () => {
  const { tap, numbers } = await openList({ as: '13800000003' })
  await tap('承运订单', 'radio')
  await tap('调度中', 'tab')
  await expect.poll(numbers).toEqual([ORDERS.takenDispatching])
})
