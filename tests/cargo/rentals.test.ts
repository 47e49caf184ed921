/*
 * Checks the paged list of rental orders: loading by scrolling, keeping its place when the user
 * returns, and recovering from a failed load. `openRentals` adds the rows and a jump to the end of
 * the list's own scroll box.
 */
import { expect, test } from 'vitest'
import { control, openApp } from '../app'
import { leaveForAWhile } from '../away'

const RENTALS = '/subs/car-rent-manage/rent-list'

const openRentals = async () => {
  const app = await openApp({ as: 'owner', path: RENTALS })
  const rows = app.page.getByRole('article')
  const end = () => app.page.locator('.paged-list').evaluate(box => box.scrollTo(0, box.scrollHeight))
  return { ...app, rows, end }
}

test('a long list loads as it is scrolled, and stays where it was when the user returns', async () => {
  const { page, see, rows, end } = await openRentals()
  await see('租车订单：JR202612034')
  // One jump reaches only the end of what has loaded, so it is repeated until the list says that
  // nothing more follows.
  await expect
    .poll(async () => {
      await end()
      return page.getByText('没有更多').count()
    })
    .toBe(1)
  // The last rows leave the view where it was.
  await end()
  await see('租车订单：JR202612001')
  // The numbers run from 034 down to 001, yet fewer than 20 rows are in the page: those far out of
  // view are not kept there.
  expect(await rows.count()).toBeLessThan(20)

  const offset = () => page.locator('.paged-list').evaluate(box => box.scrollTop)
  const before = await offset()
  // Coming back loads the list again; the position may be compared only after that answer, with a
  // tolerance of 5 pixels.
  const asked = page.waitForResponse(/list-sub-vehicle-detail/)
  await leaveForAWhile(page)
  await asked
  await see('租车订单：JR202612001')
  expect(Math.abs((await offset()) - before)).toBeLessThan(5)
})

test('a list that can’t be had says why, once, and offers another try; the other tab has its own orders', async () => {
  await control('fail?path=list-sub-vehicle&status=500')
  const { page, tap, see, gone } = await openRentals()
  await see('加载失败')
  expect(await page.getByText('系统升级维护中').count()).toBe(1)
  await tap('重试')
  await see('租车订单：JR202612034')
  await tap('全款租车', 'tab')
  await see('租车订单：QK202612003')
  await gone('租车订单：JR202612034')
  await see('没有更多')
})
