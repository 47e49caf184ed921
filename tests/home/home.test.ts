/*
 * Checks the home around its form: the cards that open templates, the licence they depend on, the
 * bar, the guide and shared links. Visitors are sent to the login, while the owner's taps lead to
 * the publishing page or to a web view. Requests are held or delayed to catch the moments in which
 * a second tap, a missing answer or a late banner could do harm.
 */
import { expect, test } from 'vitest'
import { control, openApp } from '../app'

const HOME = '/pages/home/index'
const PUBLISH = '/subs/shipment/publish-v2/index'

test('a visitor sees the classic home, and its rows lead them to the login', async () => {
  const { tap, see, texts, route } = await openApp()
  await see('立即登录')
  expect((await texts('button')).join()).not.toMatch(/AI|客服|货源列表/)
  await tap('货物信息 必填')
  await expect.poll(route).toBe('/subs/login/login/index')
})

test('a card opens its template once, however often it is tapped while the licence is asked for', async () => {
  const { page, tap, back, route, texts, hold, settled } = await openApp({ as: 'owner' })
  await settled()
  const { held } = await hold('query-latest-business-license')
  await tap('普货发货')
  const question = await held
  // Comes while the first tap still waits for the licence. It must be dropped, so 普货发货 is the
  // selected tab afterwards.
  await tap('钢材发货')
  await question.continue()
  await expect.poll(route).toBe(PUBLISH)
  await expect.poll(() => texts('tab')).toContain('普货发货')
  expect(await page.getByRole('tab', { selected: true }).innerText()).toBe('普货发货')
  // One step back has to reach the home. Had the taps opened two pages, the other one would appear
  // here.
  await back()
  await expect.poll(route).toBe(HOME)
})

test('a licence that nobody tells of keeps the cards shut for ten seconds', async () => {
  const { page, tap, see, route, hold, settled } = await openApp({ as: 'owner' })
  await settled()
  // The page's clock is replaced, so the ten seconds pass at once in `runFor` instead of in real
  // time.
  await page.clock.install()
  const { held } = await hold('query-latest-business-license')
  await tap('普货发货')
  await held
  await page.clock.runFor(10_000)
  await see('请求超时，请检查网络后重试')
  // The same card works again, so the timeout must also have ended the wait that kept the cards
  // shut.
  await tap('普货发货')
  await expect.poll(route).toBe(PUBLISH)
})

test('a licence under review bars the way; a hidden template is offered again', async () => {
  await control('company?companyId=61001&businessLicenseStatus=1')
  await control('hide-template?type=30')
  const { page, tap, see, route } = await openApp({ as: 'owner' })
  await tap('钢材发货')
  await see('营业执照未认证通过，暂不支持该功能')

  // The page isn't reloaded, so the tap has to ask for the licence anew; a remembered refusal
  // would fail here.
  await control('company?companyId=61001&businessLicenseStatus=3')
  await tap('钢材发货')
  await see('当前功能已在偏好设置中隐藏，是否重新开启')
  await tap('开启')
  await expect.poll(route).toBe(PUBLISH)
  await expect.poll(() => page.getByRole('tab', { selected: true }).innerText()).toBe('钢材发货')
})

test('the cards stay where they are while permissions and banner arrive', async () => {
  // Permissions come a second late, so the first position is measured before they can add AI发货.
  await control('fail?path=get-user-resource-list&delay=1000')
  const { page, see } = await openApp({ as: 'owner' })
  const place = () => page.getByRole('button', { name: '大宗发货' }).boundingBox()
  const first = await place()
  await see('AI发货')
  await page.getByRole('button', { name: '发货指南' }).waitFor()
  expect(await place()).toEqual(first)
})

test('the bar leads to customer service and to the settlement platform', async () => {
  const { tap, back, route } = await openApp({ as: 'owner' })
  await tap('客服')
  await expect.poll(route).toBe('/subs/common/web-view/index')
  await back()
  await tap('专业版')
  await tap('岚付通 切换到岚付通')
  await expect.poll(route).toBe('/subs/home/web-view/index')
})

test('a new company user is guided once, on whichever phone', async () => {
  await control('forget-guides')
  const { tap, gone } = await openApp({ as: 'owner' })
  // Five of the six steps have a numbered button; the sixth ends with 完成.
  for (const step of [1, 2, 3, 4, 5]) await tap(`下一步(${step}/6)`)
  await tap('完成')
  await gone('完成')

  const other = await openApp({ as: 'owner' })
  // Gives the guide of the home time to appear, if it wrongly did. The guide of 我的 hasn't been
  // seen yet and still comes.
  await other.page.waitForLoadState('networkidle')
  await other.tap('我的')
  await other.see('下一步(1/4)')
})

test('a link from the timeline goes on to the shared goods source', async () => {
  const { route } = await openApp({ path: `${HOME}?from=timeline&path=/pages/share-redirect/index&code=9` })
  await expect.poll(route).toBe('/pages/share-redirect/index')
})
