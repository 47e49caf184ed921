/*
 * Drives the owner's waybill list and watches both the screen and the page queries behind it.
 * openList returns the app's helpers together with the cards, the filter sheet and an array that
 * the request listener fills. That array lets tests check what was asked for, and how often, and
 * not just what came back. Faults and missing rights are set through control before the list
 * opens, while changes made by others are set while it is open.
 */
import { expect, test } from 'vitest'
import { SOURCES, WAYBILLS } from '../../sandbox/trade/seed/ids'
import { control, openApp } from '../app'

const TAB = '/pages/waybill/index'
const LIST_QUERY = /waybill-query\/page-query$/

async function openList(path = TAB) {
  const app = await openApp({ as: 'owner', path })
  const queries: { filterModel: Record<string, unknown> }[] = []
  app.page.on('request', request => LIST_QUERY.test(request.url()) && queries.push(request.postDataJSON()))
  const sheet = app.page.getByRole('dialog', { name: '筛选条件' })
  return {
    ...app,
    queries,
    cards: app.page.getByRole('article'),
    openFilter: () => app.page.getByRole('button', { name: /^筛选/ }).tap(),
    // Looks inside the filter sheet only, so buttons of the same name elsewhere on the page can't
    // be hit.
    inSheet: (name: string) => sheet.getByRole('button', { name, exact: true }).tap(),
  }
}

test('a card opens its detail; on the way back, a load that was taken meanwhile is there and counted', async () => {
  const { tap, see, back, cards, route } = await openList()
  await tap('待确认', 'tab')
  await see('待确认(4)')
  await see('没有更多了')

  await cards.first().getByRole('heading').first().tap()
  await expect.poll(route).toBe('/subs/waybill/waybill-detail/index')
  // A new waybill comes into being while the detail covers the list. The count going from 4 to 5
  // shows that coming back loads the list again.
  await control(`quote?goodsId=${SOURCES.fixedPrice}`)
  await back()
  await see('待确认(5)')
  expect(await cards.first().innerText()).toContain('¥1856')
})

test("a driver's name narrows the list; what isn't confirmed changes nothing", async () => {
  const { page, tap, see, fill, cards, queries, openFilter, inSheet } = await openList()
  await openFilter()
  await fill('请输入运单号', 'YD1')
  await tap('司机姓名', 'radio')
  await fill('请输入司机姓名', ' 李海涛 ')
  await inSheet('确定')
  // Only the chosen kind of search goes out: the number YD1 typed before the switch is sent as
  // empty, and the spaces around the name are cut.
  await expect.poll(() => queries.at(-1)?.filterModel).toMatchObject({ waybillId: '', driverName: '李海涛' })
  await cards.first().waitFor()
  for (const card of await cards.allInnerTexts()) expect(card).toContain('李海涛')

  await openFilter()
  await inSheet('重置')
  await see('已重置筛选条件')
  await inSheet('关闭')
  // The reset was never confirmed, so the button must still count one filter in force.
  expect(await page.getByRole('button', { name: /^筛选/ }).innerText()).toMatch(/筛选\s*1/)
})

test('a goods source hands its waybills over, in one request', async () => {
  const { open, tap, see, queries } = await openList()
  await see(`运单号：${WAYBILLS.matchLoaded}`)
  await open(`/subs/home/history-list/index?goodsId=${SOURCES.inParts}`)
  await see(`货源号：${SOURCES.inParts}`)
  // Emptied in place, because the request listener goes on pushing to this same array.
  queries.length = 0
  await tap('查看运单')
  await see('全部(3)')
  // Matching against an array checks its length as well, so a second request would fail.
  expect(queries).toMatchObject([{ filterModel: { goodsId: SOURCES.inParts, tabFlag: 1 } }])
})

test('a slow answer for the tab before writes neither rows nor count', async () => {
  const { tap, see, cards, hold, settled } = await openList()
  await cards.first().waitFor()
  // Set after the first cards have come, so that the request held back is the one for 待装货.
  const { held } = await hold('waybill-query/page-query')
  await tap('待装货', 'tab')
  const slow = await held
  await tap('待确认', 'tab')
  await see('待确认(4)')
  // The old answer is let go only once the new tab shows its count. Neither that count nor the new
  // tab's row may change when it lands.
  await slow.continue()
  await settled()
  await see('待确认(4)')
  await see(`运单号：${WAYBILLS.tmsCreated}`)
})

test('rights that failed to load are no denial', async () => {
  await control('fail?path=get-user-resource-list&status=500&times=9')
  const { page } = await openList()
  await page.getByRole('button', { name: /重试|重新加载/ }).waitFor()
  // Read once, after the retry button has shown that the loading is over.
  expect(await page.getByText('暂无权限').count()).toBe(0)
})

test('without the right, nothing is asked', async () => {
  await control('withhold?funcId=198489991707713')
  const { see, queries } = await openList()
  await see('暂无权限，请联系所在企业管理员配置')
  expect(queries).toEqual([])
})

test('a visitor is asked to log in', async () => {
  const { see, tap, route } = await openApp({ path: TAB })
  await see('登录后可查看更多信息')
  await tap('立即登录')
  await expect.poll(route).toBe('/subs/login/login/index')
})
