/*
 * Checks which home a user gets: the version they switch to, the one remembered from last time,
 * and the one the platform's permissions call for. Route handlers hold back a script or an answer,
 * so that the page can be looked at in between before it goes on. The last test measures the
 * banner on a wide window.
 */
import { expect, test } from 'vitest'
import { control, openApp } from '../app'
import { choosePlacesOnHome } from './classic'

type App = Awaited<ReturnType<typeof openApp>>

async function switchVersion({ page, tap, see }: App, to: string) {
  await page.getByRole('dialog').getByRole('button', { name: to }).tap()
  await see(`是否切换至${to}，切换后已填写内容将清空`)
  await tap('确定')
  await page.getByRole('button', { name: to, exact: true }).waitFor()
}

test('a change of version empties the form, and outlasts a restart', async () => {
  const app = await openApp({ as: 'classic' })
  await choosePlacesOnHome(app)
  await app.tap('专业版')
  await switchVersion(app, '极简版')

  // The sheet is opened before the home's own code has come, and stays.
  let release!: () => void
  const released = new Promise<void>(resolve => (release = resolve))
  await app.page.route(/SimpleShipmentHome.*\.js/, route => released.then(() => route.continue()))
  // Returns as soon as the navigation is committed, so the taps below can come while the script is
  // still held back.
  await app.reload({ waitUntil: 'commit' })
  await app.tap('极简版')
  await app.see('切换版本')
  release()
  await app.see('最近发货')
  await switchVersion(app, '专业版')
  await app.see('历史货源')
  await app.see('在哪儿卸货?')
})

test('the home of last time shows before the platform has answered, and gives way when it says otherwise', async () => {
  const app = await openApp({ as: 'owner' })
  await app.see('最近发货')
  await app.settled()
  await control('withhold?funcId=878634032932251')
  const held: (() => unknown)[] = []
  // Keeps the request unanswered and stores how to continue it; `void` drops the number that
  // `push` returns.
  await app.page.route(/get-user-resource-list/, route => void held.push(() => route.continue()))
  await app.reload()
  await app.see('大宗发货')
  // Without this wait the loop could run over an empty list and release nothing.
  await expect.poll(() => held.length).toBeGreaterThan(0)
  for (const goOn of held) goOn()
  await app.page.unroute(/get-user-resource-list/)
  await app.see('极简版')
})

test('on a wide window the banner is as high as on a phone, whose width the page keeps', async () => {
  const { page } = await openApp({ size: { width: 768, height: 1024 } })
  expect(await page.locator('.home-banner').evaluate(banner => banner.clientHeight)).toBe(250)
})
