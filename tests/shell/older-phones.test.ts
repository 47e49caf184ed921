// The README promises to serve phones that lack some of what newer ones have.
import type { Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { SOURCES } from '../../sandbox/trade/seed/ids'
import { openApp } from '../app'
import { openChat } from '../assistant/chat'
import { scanPoster } from '../goods/scan'

/**
 * The deletion lasts as long as the document does, so it comes after the app has opened and before
 * anything is drawn. A new load would bring the method back.
 */
const forgetRoundRect = (page: Page) =>
  page.evaluate(() => void Reflect.deleteProperty(CanvasRenderingContext2D.prototype, 'roundRect'))

test('a poster is drawn without round rectangles', async () => {
  const { page, see, tap } = await openApp({ as: 'owner', path: '/subs/home/history-list/index' })
  await forgetRoundRect(page)
  const goods = page.getByRole('article').filter({ hasText: SOURCES.twoQuotes })
  await goods.getByRole('button', { name: '更多' }).tap()
  await see('分享货源')
  await tap('分享货源', 'menuitem')
  expect(await scanPoster(page, '货源海报')).toContain(SOURCES.twoQuotes)
})

test('so is a chart', async () => {
  const { page, ask, answered } = await openChat()
  await forgetRoundRect(page)
  await ask('每个月的运费是多少？')
  await answered()
  await page.getByRole('img', { name: '柱状图' }).waitFor()
})

test('where colours can’t be mixed, white letters still stand on a colour', async () => {
  const { page, settled, open, see } = await openApp({ as: 'owner' })
  // Styles that have already come are not changed by the route below. It reaches those requested
  // from here on.
  await settled()
  await page.route(/\.css$/, async route => {
    const styles = await route.fetch()
    // A browser drops a declaration with a function it doesn't know, just as an older one does
    // with `color-mix`, and uses the fallback if there is one.
    const body = (await styles.text()).replaceAll('color-mix(', 'unknown-mix(')
    await route.fulfill({ response: styles, body })
  })
  await open('/subs/user/bank-list/index')
  // `evaluateAll` takes the cards as they are without waiting, so they have to be there first.
  await see('•••• 2816')
  const grounds = await page
    .getByRole('article')
    .evaluateAll(cards => cards.map(card => getComputedStyle(card).backgroundImage))
  // With no fallback the computed image would be `none`, and the letters would stand on nothing.
  expect(grounds).toEqual([expect.stringContaining('gradient'), expect.stringContaining('gradient')])
})
