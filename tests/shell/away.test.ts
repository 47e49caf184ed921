/*
 * Checks that a page keeps its state when its user is away for eleven minutes. Each entry of the
 * table opens a page as the owner and begins something on it. A snapshot of the topmost page is
 * then compared with one taken after each of two absences.
 */
import { expect, test } from 'vitest'
import { TOP_PAGE } from '../../scripts/phone'
import { openApp } from '../app'
import { leaveForAWhile } from '../away'
import { typeInto } from '../typing'

type App = Awaited<ReturnType<typeof openApp>>

/** In ms. Nothing that the app has asked for is fresh any more. */
const LONG = 11 * 60_000

/** What the user has begun on a page when they go to look something up. */
const BEGUN: Record<string, (app: App) => Promise<unknown>> = {
  '/subs/home/history-list/index': ({ see }) => see('货源信息越完整，司机报价越快。点击查看发货指南。'),
  '/subs/online-waybill/waybill-list/index': ({ page }) => page.getByRole('checkbox').first().tap(),
  '/subs/shipment/receipt-address/index': ({ page }) => page.getByRole('article').first().waitFor(),
  '/subs/user/address-book/index': ({ tap }) => tap('回单地址', 'tab'),
  '/subs/user/select-account/index': ({ fill }) => fill('请输入公司名称/员工账号搜索', '无此公司'),
  async '/subs/user/address-book/add-receipt-address/index'({ page, tap }) {
    await tap('经纬度选址')
    await typeInto(page.getByPlaceholder(/^输入或粘贴经纬度信息/), '39.9')
  },
}

/**
 * `innerText` leaves out what a field holds and whether a box is ticked, so both are read on their
 * own.
 */
const shownOn = ({ page }: App) =>
  page.locator(TOP_PAGE).evaluate((top: HTMLElement) => ({
    route: top.dataset.route,
    text: top.innerText,
    typed: [...top.querySelectorAll('input')].map(({ value }) => value),
    ticked: [...top.querySelectorAll('[role=checkbox]')].map(box => box.ariaChecked),
  }))

test.each(Object.entries(BEGUN))(
  'who comes back to %s finds it as it was, before the network is there and after',
  async (path, begin) => {
    const app = await openApp({ as: 'owner', path })
    const { page, settled } = app
    await settled()
    await begin(app)
    await settled()
    const before = await shownOn(app)
    // Offline comes first, when the page has to stand without new answers; the second round shows
    // whether those that then arrive change it. The time is read from the page, so the second
    // absence adds its eleven minutes to the first.
    for (const isOffline of [true, false]) {
      await leaveForAWhile(page, async () => {
        await page.clock.setSystemTime((await page.evaluate(() => Date.now())) + LONG)
        await page.context().setOffline(isOffline)
      })
      await settled()
      expect(await shownOn(app)).toEqual(before)
    }
  },
)
