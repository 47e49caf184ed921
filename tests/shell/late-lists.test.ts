/*
 * Checks that a list shows the outcome of an action even while the server still tells the old
 * state. Each row names its tab, the request for its list and the request that writes. `delay`
 * watches both, `change` acts by taps, and `shows` waits for the new state on the card. The test
 * itself neither reloads nor asks again, so the app has to.
 */
import type { APIResponse } from 'playwright-core'
import { test } from 'vitest'
import { WAYBILLS } from '../../sandbox/trade/seed/ids'
import { openApp } from '../app'
import type { App } from '../bad-day'
import { fillIn } from '../shipment/fill-in'

const cardOf = ({ page }: App, text: string) => page.getByRole('article').filter({ hasText: text })

/** For a second after the write, the list is told as it was before. */
async function delay({ page }: App, list: RegExp, write: RegExp) {
  let before: APIResponse | undefined
  // At zero the last write seems long ago, so until a write is answered each request gets a fresh
  // list.
  let writtenAt = 0
  page.on('response', response => write.test(response.url()) && (writtenAt = Date.now()))
  await page.route(list, async route => {
    // With a write answered at 5000, a request at 5400 gets the list fetched before it, and one at
    // 6100 a fresh one.
    if (!before || Date.now() - writtenAt > 1000) before = await route.fetch()
    await route.fulfill({ response: before })
  })
}

test.each([
  {
    name: 'a waybill that was received',
    tab: '收货',
    list: /select-for-page$/,
    write: /bms-sett-recv/,
    async change(app: App) {
      await cardOf(app, WAYBILLS.networkUnloaded).getByRole('button', { name: '收货' }).tap()
      await app.see('费用明细')
      await app.tap('确定')
      await app.see('收货成功')
    },
    shows: (app: App) =>
      cardOf(app, WAYBILLS.networkUnloaded).getByRole('button', { name: '撤销收货' }).waitFor(),
  },
  {
    name: 'a waybill that was cancelled',
    tab: '运单',
    list: /page-query(-downstream)?$/,
    write: /waybill\/status$/,
    async change(app: App) {
      await cardOf(app, WAYBILLS.matchAccepted).getByRole('button', { name: '取消运单' }).tap()
      await app.tap('想换个司机', 'radio')
      await app.tap('确认')
      await app.see('运单取消成功')
    },
    shows: (app: App) => cardOf(app, WAYBILLS.matchAccepted).getByText('已取消').waitFor(),
  },
  {
    name: 'goods that were published',
    tab: '发货',
    list: /page-query-goods$/,
    write: /create-driver-goods-source$/,
    async change(app: App) {
      // The tonnage marks the new card, which `shows` then finds by `61吨`.
      await fillIn(app, { tonnes: '61' })
      await app.tap('立即发货')
    },
    shows: (app: App) => cardOf(app, '61吨').first().waitFor(),
  },
] as const)('$name: the list shows it by itself, however late it tells of it', async row => {
  const app = await openApp({ as: 'owner', path: '/pages/profile/index' })
  // This comes before the tab is opened, so that the first list passes through the route and is
  // there to be repeated.
  await delay(app, row.list, row.write)
  await app.toTab(row.tab)
  await app.page.getByRole('article').first().waitFor()
  await row.change(app)
  await row.shows(app)
})
