/*
 * Asks the assistant questions and uses the cards that it answers with: lists, links to pages, a
 * recognised text and a chart. `ask` sends a question and `answered` has to be awaited before a
 * card is touched, since the answer arrives in pieces. `replies` is looked up anew at each use, so
 * its last element is the latest answer at that moment.
 */
import { expect, test } from 'vitest'
import { SOURCES } from '../../sandbox/trade/seed/ids'
import { TOP_PAGE } from '../../scripts/phone'
import { control } from '../app'
import { typeInto } from '../typing'
import { openChat } from './chat'

test('a list card pages to its end, gets over a failed tab, and opens a row', async () => {
  const { page, ask, answered, replies, see, route } = await openChat()
  await ask('帮我查最近的货源')
  await see('上滑加载更多')
  await answered()
  const rows = replies.getByRole('article')
  const chosenTab = () => page.getByRole('tab', { selected: true }).innerText()
  // The tab's label carries the total, so 全部(23) gives 23, and the test doesn't depend on how many
  // the sandbox holds.
  const total = Number(/全部\((\d+)\)/.exec(await chosenTab())![1])
  expect(await rows.count()).toBe(10)

  while ((await rows.count()) < total) {
    const before = await rows.count()
    // Bringing the button into view is enough to load the next page, without a tap. Each round
    // waits for more rows, so the loop either comes nearer to the total or fails.
    await page.getByRole('button', { name: '上滑加载更多' }).scrollIntoViewIfNeeded()
    await expect.poll(() => rows.count()).toBeGreaterThan(before)
  }
  await see('已加载全部')
  expect(await rows.count()).toBe(total)

  await control('reply?error=查询超时')
  await page.getByRole('tab', { name: '待提交' }).tap()
  await see('查询超时')
  // The tab that failed isn't kept as chosen. The card falls back to the one whose rows it still
  // shows, and the next tap can try again.
  await expect.poll(chosenTab).toContain('全部')
  await page.getByRole('tab', { name: '待提交' }).tap()
  await expect.poll(() => rows.allInnerTexts()).toEqual([expect.stringContaining(SOURCES.saved)])

  await rows.getByRole('heading').tap()
  await expect.poll(route).toBe('/subs/home/history-detail/index')
  await page.locator(TOP_PAGE).getByText('机制砂').first().waitFor()
})

test('the other cards lead to their pages', async () => {
  const { page, ask, answered, replies, tap, back, route } = await openChat()
  // A locator finds its element only when it is used, so this one definition serves every question
  // below.
  const lastRow = replies.last().getByRole('article').first()
  const ways: [question: string, go: () => Promise<unknown>, page: string][] = [
    ['查一下我的订单', () => lastRow.getByRole('heading').tap(), 'carrier-order-detail'],
    ['查一下我的运单', () => lastRow.getByRole('button', { name: '查看详情' }).tap(), 'waybill-detail'],
    [
      '查一下我的运单',
      () => replies.last().getByRole('button', { name: '定位轨迹' }).first().tap(),
      'trajectory-view',
    ],
    ['发青岛的苹果到哪了？', () => tap('查看更多'), 'waybill-list'],
    ['今天有什么要处理的？', () => page.getByRole('button', { name: /^已卸货/ }).tap(), 'waybill-list'],
    ['哪些运单可以开发票？', () => tap('开发票'), 'web-view'],
  ]
  // Each way has to end back in the chat, or the next question would have no field to go into.
  for (const [question, go, opened] of ways) {
    await ask(question)
    await answered()
    await go()
    await expect.poll(route).toContain(opened)
    await back()
    await expect.poll(route).toContain('xiaoheng')
  }
})

test('what was recognised is corrected and confirmed; a refusal keeps the correction', async () => {
  const { page, ask, answered, tap, see, gone } = await openChat()
  await ask('从太原发100吨钢材到青岛，找司机')
  await answered()
  await tap('修改')
  const field = page.getByRole('textbox', { name: '识别内容' })
  await typeInto(field, '从太原发80吨钢材到青岛')
  await control('reply?error=服务繁忙&after=0')
  await tap('确认')
  await see('服务繁忙')

  await tap('修改')
  // The text in the field is the corrected 80 tons and not the 100 first recognised, although the
  // confirmation was refused.
  expect(await field.inputValue()).toBe('从太原发80吨钢材到青岛')
  await tap('确认')
  await see('装货时间、车型车长、期望运费')
  // Once confirmed, the text can't be changed any more.
  expect(await page.getByRole('button', { name: '修改' }).count()).toBe(0)
  await gone('正在思考中')
})

test('a chart tells the figures of a tapped bar, and turns into a line and a table', async () => {
  const { page, ask, answered, replies, tap } = await openChat()
  await ask('每个月的运费是多少？')
  await answered()
  const info = replies.getByRole('status')
  const bars = page.getByRole('img', { name: '柱状图' })
  const { width } = (await bars.boundingBox())!
  // Forty pixels from the right edge lies the last bar, the month that is still running, which the
  // pattern below relies on.
  await bars.tap({ position: { x: width - 40, y: 150 } })
  // Takes the figure as it is written, commas included: 运费：1,234.5元 gives 1,234.5.
  const [, freight] = /（未结束）\s*运费：([\d,.]+)元/.exec(await info.innerText())!

  await tap('折线', 'radio')
  await page.getByRole('img', { name: '折线图' }).waitFor()
  expect(await info.count()).toBe(0)
  await tap('表格', 'radio')
  // The last cell belongs to the same month, so chart and table must write the same figure in the
  // same way.
  expect(await replies.getByRole('cell').last().innerText()).toBe(freight)
})
