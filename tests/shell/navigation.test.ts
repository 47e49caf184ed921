/*
 * Checks which tabs the app shows to whom, and how it behaves when a page is opened by its
 * address, left by a back button, shown in a wide window or changed for another tab. Without `as`
 * the app opens for a visitor, who has fewer tabs than the owner. The owner's tabs depend on the
 * functions that the server grants, so these tests poll for them, and one of them replaces the
 * granted list before the app opens.
 */
import { describe, expect, test } from 'vitest'
import { FUNCTIONS } from '../../sandbox/rights/functions'
import { control, openApp } from '../app'

/** A page that only shows text, and to visitors too. */
const ABOUT = '/subs/settings/about-us/index'
const visitorTabs = ['发货', '运单', '我的']

test('a visitor has three tabs and moves between them', async () => {
  const { page, tabs, tap } = await openApp()
  expect(await tabs()).toEqual(visitorTabs)
  await tap('运单')
  await expect.poll(() => page.locator('[aria-current=page]:visible').innerText()).toBe('运单')
})

test('a token in the address logs in and is wiped', async () => {
  const { page, tabs } = await openApp({ as: 'owner' })
  await expect.poll(tabs).toEqual(['发货', '订单', '运单', '收货', '我的'])
  // The history state is searched too, since an address wiped from the bar could live on there.
  expect(await page.evaluate(() => location.href + JSON.stringify(history.state))).not.toContain('token')
})

test('a tab shows for its function, not for an entry that happens to have its number', async () => {
  // The first entry has the number only as its `id`, so 订单 stays away. The second has it as
  // `funcId`, so 收货 shows although its `id` is another.
  const granted = [{ id: FUNCTIONS.carrierOrders }, { id: '1', funcId: FUNCTIONS.fullLoads }]
  await control(`fail?path=get-user-resource-list&times=9&model=${JSON.stringify(granted)}`)
  const { tabs } = await openApp({ as: 'owner' })
  await expect.poll(tabs).toEqual(['发货', '运单', '收货', '我的'])
})

describe('a page opened by its address', () => {
  const open = () => openApp({ path: `${ABOUT}?from=a%2Bb` })

  test('has its title and no tabs, and leaves nothing in the address bar', async () => {
    const { page, tabs, texts } = await open()
    expect(await texts('heading')).toEqual(['关于我们'])
    expect(await tabs()).toEqual([])
    expect(new URL(page.url())).toMatchObject({ pathname: '/', search: '', hash: '' })
  })

  test.each(['title bar', 'browser'])('leads home with the back button of the %s', async where => {
    const { page, tabs, back } = await open()
    // The app was opened at this page and has none of its own before it, yet both ways back must
    // end at the home.
    if (where === 'browser') await back()
    else await page.locator('.page-bar').getByRole('button', { name: '返回' }).tap()
    await expect.poll(tabs).toEqual(visitorTabs)
    expect(await page.locator('[data-route]').getAttribute('data-route')).toBe('pages/home/index')
  })
})

test('a wide window shows a phone with the sizes of a phone', async () => {
  const sizes = async (width: number) => {
    const { page } = await openApp({ path: ABOUT, size: { width, height: 800 } })
    const title = page.getByRole('heading', { name: '关于我们' })
    return {
      phone: (await page.locator('main').boundingBox())?.width,
      bar: (await title.boundingBox())?.height,
      font: await title.evaluate(element => getComputedStyle(element).fontSize),
      text: await page
        .locator('.kit-page__body p')
        .first()
        .evaluate(element => getComputedStyle(element).fontSize),
    }
  }
  const wide = await sizes(1200)
  expect(wide.phone).toBe(375)
  // Were sizes taken from the window's width, those at 1200 would be 3.2 times those at 375.
  expect(wide).toEqual(await sizes(375))
})

test('a notice about one tab doesn’t follow to the next', async () => {
  const { page, toTab } = await openApp({ as: 'owner', path: '/pages/waybill/index' })
  await page.getByRole('button', { name: /^复制/ }).first().tap()
  // Without this wait the last check could pass before the notice had even appeared.
  await page.locator('.toast').waitFor()
  await toTab('订单')
  // `count` doesn't wait, so the notice has to be gone with the change of tab and not by running
  // out later.
  expect(await page.locator('.toast').count()).toBe(0)
})
