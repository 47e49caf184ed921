import type { Browser, Locator, Page } from 'playwright-core'
import { newPhone, startAddress } from '../phone'
import { watchLoading } from '../watch-page'
import { SLOWDOWN, watchDrawing } from './measure'

/** In ms: from a tap on the home until the form is drawn, and from each key of the price pad until its digit is. */
export async function measurePublishing(browser: Browser, url: string) {
  const page = await newPhone(browser)
  const settled = watchLoading(page)
  const devTools = await page.context().newCDPSession(page)
  const slowDown = (rate: number) => devTools.send('Emulation.setCPUThrottlingRate', { rate })
  await page.addInitScript(`(${watchDrawing})()`)
  await page.goto(await startAddress(url, { as: 'owner' }))
  await settled()

  await slowDown(SLOWDOWN)
  const opening = await timeTap(named(page, '大宗发货'), '.publish-sections')
  await slowDown(1)
  await openPricePad(page)
  await settled()

  await slowDown(SLOWDOWN)
  const keys: number[] = []
  for (const key of '12345') keys.push(await timeTap(named(page, key)))
  await page.context().close()
  return { opening, keys }
}

export const named = (page: Page, name: string, role: 'button' | 'checkbox' = 'button') =>
  page.getByRole(role, { name, exact: true })

/** Until the awaited element has been drawn; without one, until the next frame has. */
export const timeTap = (button: Locator, awaited = '') =>
  button.evaluate(async (element: HTMLElement, awaited) => {
    const start = performance.now()
    const drawn = awaited
      ? window.drawn(awaited)
      : new Promise(resolve => requestAnimationFrame(() => setTimeout(resolve)))
    element.click()
    await drawn
    return performance.now() - start
  }, awaited)

/** The price waits for places and goods, and its advice for the vehicles. */
async function openPricePad(page: Page) {
  const tapText = (text: string) =>
    page.getByText(text, { exact: true }).filter({ visible: true }).first().tap()
  for (const [side, place] of Object.entries({ 装货地址: '太仓港三号堆场', 卸货地址: '张家港水泥码头' })) {
    await page.getByRole('group', { name: side }).getByRole('button', { name: '地址薄' }).tap()
    await tapText(place)
  }
  await tapText('货物信息')
  await tapText('螺纹钢')
  await page.getByRole('textbox', { name: '总数量' }).fill('32')
  await page.getByRole('textbox', { name: '货损单价' }).fill('3500')
  await named(page, '完成').tap()
  for (const vehicle of ['13', '高栏']) await named(page, vehicle, 'checkbox').tap()
  await named(page, '确定').tap()
  await named(page, '运费单价').tap()
}
