import { expect, test } from 'vitest'
import { WAYBILLS } from '../../sandbox/trade/seed/ids'
import { openApp } from '../app'

const COMPUTER = { as: 'owner', size: { width: 1280, height: 800 }, hasTouch: false }

test('a list that the mouse pulls down is loaded anew, and opens nothing', async () => {
  const { page, settled, route } = await openApp({ ...COMPUTER, path: '/pages/waybill/index' })
  await settled()
  const { x, y } = (await page.getByRole('article').first().boundingBox())!
  const refreshed = page.waitForRequest(/waybill-query\/page-query/)
  await page.mouse.move(x + 100, y + 80)
  await page.mouse.down()
  await page.mouse.move(x + 100, y + 140, { steps: 5 })
  await page.mouse.up()
  await refreshed
  await settled()
  expect(await route()).toBe('/pages/waybill/index')
})

test('Enter confirms the amount that the mouse has typed, and leaves its sheet closed', async () => {
  const path = `/subs/receive/modify-waybill/index?waybillId=${WAYBILLS.networkUnloaded}`
  const { page, settled } = await openApp({ ...COMPUTER, path })
  const sheet = page.getByRole('dialog', { name: '卸货吨数' })
  await page.getByRole('button', { name: /^卸货净重/ }).click()
  await sheet.getByRole('button', { name: '清空卸货净重' }).click()
  for (const key of '30') await sheet.getByRole('button', { name: key, exact: true }).click()
  await page.keyboard.press('Enter')
  await settled()
  expect(await sheet.count()).toBe(0)
  await page.getByRole('button', { name: /^卸货净重\s+30 吨/ }).waitFor()
})
