/*
 * Exercises the board of one order's sub-orders: cancelling, filtering by time, sharing by poster,
 * assigning a driver and the rights behind its buttons. `openBoard` opens it for an order and adds
 * `card` and `act`, which find a sub-order by the id of its goods source. Posters are checked by
 * scanning their code and comparing the link in it, so a poster that merely looks right doesn't
 * pass.
 */
import { expect, test } from 'vitest'
import { FUNCTIONS } from '../../sandbox/rights/functions'
import { ORDERS, SOURCES } from '../../sandbox/trade/seed/ids'
import { control, openApp } from '../app'
import { scanPoster } from '../goods/scan'

const BOARD = '/subs/home/tms-find-car-board/index'
/**
 * The link for a sub-order without a goods source. One that has a source gives the same link
 * without `env_version`, which is why that test spells it out.
 */
const linkOf = (sourceId: string) => `/web/m.html?code=20${sourceId}&env_version=release`

async function openBoard(orderId = ORDERS.takenDispatching) {
  const app = await openApp({ as: 'owner', path: `${BOARD}?orderParentId=${orderId}` })
  const cards = app.page.getByRole('article')
  // The label is part of the match, so a card that mentions the id in another place isn't found.
  const card = (sourceId: string) => cards.filter({ hasText: `子单号：ZD${sourceId}` })
  // Names are matched exactly, since a short one such as 取消 would also fit a longer label that
  // contains it.
  const act = (sourceId: string, name: string) =>
    card(sourceId).getByRole('button', { name, exact: true }).tap()
  return { ...app, cards, card, act }
}

test('a cancelled sub-order moves to its tab', async () => {
  const { card, act, tap, see, texts } = await openBoard()
  await card(SOURCES.partOpen).getByText('找司机').tap()
  await see('暂不可查看详情页')
  expect((await texts('tab')).join(' ')).toBe('全部 待审核 发布中 审核不通过 已完成 部分完成 已过期 已取消')

  await act(SOURCES.partOpen, '取消')
  await see('是否取消子订单？取消后子单将不可再被司机接单，同时剩余数量回退到承运订单')
  await tap('确定')
  await see('取消成功')
  await card(SOURCES.partOpen).getByText('已取消').waitFor()
  await tap('已取消', 'tab')
  await card(SOURCES.partCancelled).waitFor()
  // The wait for `partCancelled` shows that the tab's list has arrived; before that, a count of
  // zero would prove nothing.
  expect(await card(SOURCES.partOpen2).count()).toBe(0)
  expect(await card(SOURCES.partOpen).count()).toBe(1)
})

test('a slow cancellation says so, and one whose answer is lost shows as made', async () => {
  const { card, act, tap, see } = await openBoard()
  // The delay keeps 处理中... on screen long enough to be seen. No success message is expected
  // afterwards, just the card's new status.
  await control('fail?path=cancel-sub-order&delay=1000&lose=1')
  await act(SOURCES.partOpen, '取消')
  await tap('确定')
  await see('处理中...')
  await card(SOURCES.partOpen).getByText('已取消').waitFor()
})

test('half a period is refused; the last seven days shorten the list', async () => {
  const { page, cards, tap, see } = await openBoard(ORDERS.takenWeeksAgo)
  const dot = page.locator('.van-badge--dot')
  await expect.poll(() => cards.count()).toBe(3)
  // Read once the three cards are drawn: the default period must not count as a filter, while a
  // chosen one brings the dot.
  expect(await dot.count()).toBe(0)

  await tap('筛选')
  await page.getByPlaceholder('开始时间').tap()
  const picker = page.getByRole('dialog', { name: '开始时间' })
  await picker.getByRole('button', { name: '确定' }).tap()
  // The picker has a 确定 of its own, so it must be gone before the sheet's button of that name is
  // tapped.
  await picker.waitFor({ state: 'detached' })
  await tap('确定')
  await see('请选择完整的发布时间范围')

  // The sheet is still open after the refusal, and this choice replaces the half period. Three
  // cards become one.
  await page.getByText('近7天').tap()
  await tap('确定')
  await expect.poll(() => cards.count()).toBe(1)
  await dot.waitFor()
})

test('a sub-order without a goods source has a poster, which goes on to the sheet', async () => {
  const { page, act, tap, see } = await openBoard()
  await control('fail?path=print-QR-code&delay=1000')
  await act(SOURCES.partOpen, '查看分享码')
  await see('正在生成分享码海报...')
  // The same link is expected here and on the sheet, so passing the poster on must not change
  // where its code leads.
  expect(await scanPoster(page, '分享码海报')).toBe(linkOf(SOURCES.partOpen))
  await tap('分享')
  await see('保存图片')
  expect(await scanPoster(page, '货源海报')).toBe(linkOf(SOURCES.partOpen))
})

test('of two quick taps the second has poster and code, though the first is answered last', async () => {
  const { page, act, hold, settled } = await openBoard()
  const { held } = await hold('print-QR-code')
  await act(SOURCES.partOpen, '查看分享码')
  // Awaiting `held` makes sure that the first tap's request is the one kept back; the second's is
  // answered meanwhile.
  const late = await held
  await act(SOURCES.partOpen2, '查看分享码')
  const poster = await page.getByAltText('分享码海报').getAttribute('src')

  await late.continue()
  await settled()
  expect(await scanPoster(page, '分享码海报')).toBe(linkOf(SOURCES.partOpen2))
  // The scan proves the right code, and the unchanged `src` that the late answer didn't cause the
  // poster to be drawn anew.
  expect(await page.getByAltText('分享码海报').getAttribute('src')).toBe(poster)
})

test('a driver is assigned, and is so the next time', async () => {
  const { page, card, act, tap, see, route } = await openBoard()
  async function openDrivers() {
    await act(SOURCES.partOpen, '指定司机')
    // The button opens a menu whose entry has the same name, so the role tells them apart.
    await tap('指定司机', 'menuitem')
  }
  await openDrivers()
  await tap('李海涛', 'checkbox')
  await tap('指定承运')
  await see('指定司机成功')
  expect(await route()).toBe(BOARD)
  // Exact, because the card's button 指定司机 contains the same two characters.
  await card(SOURCES.partOpen).getByText('指定', { exact: true }).waitFor()

  await openDrivers()
  // A driver who is already assigned comes back ticked and can't be unticked.
  await page.getByRole('checkbox', { name: '李海涛', checked: true, disabled: true }).waitFor()
})

test('a sub-order with a goods source shares that at once; one with a goods code shows the code', async () => {
  const { page, card, act, tap, see, open, back } = await openBoard()
  await card(SOURCES.partOpen).waitFor()
  await tap('部分完成', 'tab')
  await act(SOURCES.partListed, '更多')
  await tap('查看分享码', 'menuitem')
  expect(await scanPoster(page, '货源海报')).toBe(`/web/m.html?code=20${SOURCES.partListed}`)

  await open(`${BOARD}?orderParentId=${ORDERS.takenWeeksAgo}`)
  await act(SOURCES.partRecent, '查看分享码')
  expect(await scanPoster(page, '货源码海报')).toBe('/web/m.html?shareCode=1062094402')
  // Leaves the first poster, so that the next one found under the same name can't be the old one.
  await back()
  await act(SOURCES.partOld, '更多')
  await tap('查看分享码', 'menuitem')
  expect(await scanPoster(page, '货源码海报')).toBe('/web/m.html?shareCode=1062117860')
  await tap('分享')
  await see('保存图片')
})

test("deleting needs the board's own right, the notice of a quote that of the list of goods", async () => {
  // The two withheld rights are the opposite ones: deleting must work without that of the goods
  // list, and the quote's notice without that of the board.
  await control(`withhold?funcId=${FUNCTIONS['goods.delete']}`)
  await control(`withhold?funcId=${FUNCTIONS['board.confirmQuotes']}`)
  const { card, act, tap, see, route } = await openBoard(ORDERS.takenWeeksAgo)
  await act(SOURCES.partExpired, '删除')
  await see('货源删除确认')
  // Declines, which closes the dialog and frees the board for the next tap.
  await tap('再想想')
  await card(SOURCES.partOld).getByRole('button', { name: '有1条报价待确认' }).tap()
  await expect.poll(route).toBe('/subs/home/confirm-quotation/index')
})
