import type { Locator, Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { WAYBILLS } from '../../sandbox/trade/seed/ids'
import { openApp } from '../app'

const EDITED = `/subs/receive/modify-waybill/index?waybillId=${WAYBILLS.networkUnloaded}`
const COMPUTER = { as: 'owner', size: { width: 1280, height: 800 }, hasTouch: false }

/** Presses in the middle of it, and lets go so many px further on. */
async function drag(page: Page, on: Locator, dx: number, dy: number) {
  // Once it stands still.
  await on.hover()
  const { x, y, width, height } = (await on.boundingBox())!
  await page.mouse.down()
  await page.mouse.move(x + width / 2 + dx, y + height / 2 + dy, { steps: 5 })
  await page.mouse.up()
}

test('a list that the mouse pulls down is loaded anew, and opens nothing', async () => {
  const { page, settled, route } = await openApp({ ...COMPUTER, path: '/pages/waybill/index' })
  await settled()
  const refreshed = page.waitForRequest(/waybill-query\/page-query/)
  await drag(page, page.getByRole('article').first(), 0, 60)
  await refreshed
  await settled()
  expect(await route()).toBe('/pages/waybill/index')
})

test('Enter confirms the amount that the mouse has typed, and leaves its sheet closed', async () => {
  const { page, settled } = await openApp({ ...COMPUTER, path: EDITED })
  const sheet = page.getByRole('dialog', { name: '卸货吨数' })
  await page.getByRole('button', { name: /^卸货净重/ }).click()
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
  await sheet.getByRole('button', { name: '确定' }).click()
  await sheet.waitFor({ state: 'detached' })
  expect(await row.innerText()).not.toBe(before)
})
