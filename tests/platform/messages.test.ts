/*
 * Follows a message from the message button, through the list inside an iframe, to the waybill
 * whose number it carries, and checks both route and page.
 */
import { expect, test } from 'vitest'
import { WAYBILLS } from '../../sandbox/trade/seed/ids'
import { openApp } from '../app'

test('the message that a waybill is loaded opens it', async () => {
  const { page, see, route } = await openApp({ as: 'owner' })
  await page.getByRole('button', { name: /^消息/ }).tap()
  const loaded = new RegExp(`${WAYBILLS.matchLoaded}已由.+装货`)
  await page.frameLocator('iframe').getByRole('button', { name: loaded }).tap()
  await expect.poll(route).toBe('/subs/waybill/waybill-detail/index')
  await see(WAYBILLS.matchLoaded)
})
