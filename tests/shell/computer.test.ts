/*
 * Checks the app with a mouse and a keyboard, on a wide screen without touch. All tests but the
 * last use `drag`, then look at what the gesture must do and at what it must not, since a browser
 * may send a click once the button is let go. The last one gets by with keys.
 */
import type { Locator, Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { WAYBILLS } from '../../sandbox/trade/seed/ids'
import { openApp } from '../app'
import { PUBLISH } from '../shipment/fill-in'
import { POOL } from '../tracks/pool'

const EDITED = `/subs/receive/modify-waybill/index?waybillId=${WAYBILLS.networkUnloaded}`
const COMPUTER = { as: 'owner', size: { width: 1280, height: 800 }, hasTouch: false }

/** Presses in the middle of it, and lets go so many px further on. */
async function drag(page: Page, on: Locator, dx: number, dy: number) {
  // Once it stands still.
  await on.hover()
  const { x, y, width, height } = (await on.boundingBox())!
  // The hover has left the pointer in the middle, so the press needs no move before it. It may
  // also have scrolled, which is why the box is measured after it.
  await page.mouse.down()
  await page.mouse.move(x + width / 2 + dx, y + height / 2 + dy, { steps: 5 })
  await page.mouse.up()
}

test('a list that the mouse pulls down is loaded anew, and opens nothing', async () => {
  const { page, settled, route } = await openApp({ ...COMPUTER, path: '/pages/waybill/index' })
  await settled()
  // The wait begins before the drag, or a quick request would be missed, and after the page has
  // settled, or the first load would count.
  const refreshed = page.waitForRequest(/waybill-query\/page-query/)
  await drag(page, page.getByRole('article').first(), 0, 60)
  await refreshed
  await settled()
  expect(await route()).toBe('/pages/waybill/index')
})

test('a list that the mouse drags open stays open', async () => {
  const { page, settled } = await openApp({ ...COMPUTER, path: POOL })
  await settled()
  await drag(page, page.getByRole('button', { name: '展开列表' }), 0, -200)
  // A trial click waits until the button could be clicked, but doesn't press it, so the list isn't
  // closed by the check.
  await page.getByRole('button', { name: '收起列表' }).click({ trial: true })
})

test('a row that the mouse swipes aside opens nothing', async () => {
  const { page, settled } = await openApp({ ...COMPUTER, path: `${PUBLISH}?tmplType=30` })
  await settled()
  await drag(page, page.getByRole('button', { name: /^别名/ }), -150, 0)
  // Hovering waits until the swipe has brought the button within reach, so the dialogs aren't
  // counted too early.
  await page.getByRole('button', { name: '隐藏' }).first().hover()
  await settled()
  expect(await page.getByRole('dialog').count()).toBe(0)
})

test('Enter confirms the amount that the mouse has typed, and leaves its sheet closed', async () => {
  const { page, settled } = await openApp({ ...COMPUTER, path: EDITED })
  const sheet = page.getByRole('dialog', { name: '卸货吨数' })
  await page.getByRole('button', { name: /^卸货净重/ }).click()
  // Emptied first, so that the 30 at the end comes from the two keys alone.
  await sheet.getByRole('button', { name: '清空卸货净重' }).click()
  // The hand may slip on a key.
  for (const key of '30') await drag(page, sheet.getByRole('button', { name: key, exact: true }), 14, 0)
  await page.keyboard.press('Enter')
  await settled()
  expect(await sheet.count()).toBe(0)
  await page.getByRole('button', { name: /^卸货净重\s+30 吨/ }).waitFor()
})

test('a wheel that still turns when its sheet is confirmed gives the day that it runs to', async () => {
  const { page, settled } = await openApp({ ...COMPUTER, path: EDITED })
  await settled()
  const row = page.getByRole('button', { name: /^卸货时间/ })
  const before = await row.innerText()
  await row.click()
  const sheet = page.getByRole('dialog')
  await drag(page, sheet.locator('.van-picker-column').nth(2), 0, 60)
  // Nothing waits for the wheel before this click: it has to come while the column still turns.
  await sheet.getByRole('button', { name: '确定' }).click()
  await sheet.waitFor({ state: 'detached' })
  expect(await row.innerText()).not.toBe(before)
})

test('the keys alone open an amount, and confirm it after Backspace', async () => {
  const path = `/subs/receive/batch-confirm/index?waybillId=${WAYBILLS.inPartsUnloaded}`
  const { page, settled } = await openApp({ ...COMPUTER, path })
  await settled()
  await page.getByRole('button', { name: /^扣补金额汇总/ }).press('Enter')
  const sheet = page.getByRole('dialog', { name: '扣补设置' })
  await sheet.getByRole('button', { name: '补贴运费', exact: true }).press('Enter')
  await sheet.getByRole('group', { name: '数字键盘' }).waitFor()
  // These keys go to whatever has the focus, not to a control that the test picks.
  await page.keyboard.press('Backspace')
  await page.keyboard.press('Enter')
  await sheet.waitFor({ state: 'detached' })
})
