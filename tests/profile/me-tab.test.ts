/*
 * Drives the user centre tab as a signed-in owner and as a visitor, who is simply opened without
 * an account. Where a test needs a withheld right or a certain status, it sets the sandbox through
 * control before the app opens, then taps and waits for a route or a text. Several tests are about
 * what remains after going back, so the order of their steps is what they check.
 */
import { expect, test } from 'vitest'
import { control, keepTapGuard, openApp } from '../app'

const ME = '/pages/profile/index'
const LOGIN = '/subs/login/login/index'

test('an administrator sees who they are, and the menu leads on', async () => {
  const { tap, see, texts, route } = await openApp({ path: ME, as: 'owner' })
  for (const text of ['实名已认证', '企业已认证', '切换组织', '查看钱包']) await see(text)
  // Further headings and another order are accepted. The headings are read just once, so the texts
  // above must have appeared first.
  expect(await texts('heading')).toEqual(
    expect.arrayContaining(['物流交易', '网货管理', '财务管理', '基础数据', '其他']),
  )
  await tap('货源')
  await expect.poll(route).toBe('/subs/home/history-list/index')
})

test.each([
  ['运单结算', '/subs/home/web-view/index'],
  ['协议规则', '/subs/common/web-view/index'],
  ['账户流水', '/subs/common/web-view/index'],
  ['邀请发货', '/subs/user/recruit/index'],
])('%s opens %s', async (entry, path) => {
  const { tap, route } = await openApp({ path: ME, as: 'owner' })
  await tap(entry)
  await expect.poll(route).toBe(path)
})

test('back from one entry, the next can be opened at once', async () => {
  const { page, tap, back, route } = await openApp({ path: ME, as: 'owner' })
  // However slow the machine, no time passes between the two taps.
  await page.evaluate(() => {
    // The reading is taken once and given back from then on, so two taps look simultaneous to code
    // that compares this clock. A lock that only elapsed time releases would swallow the tap on
    // 货源.
    const now = performance.now()
    performance.now = () => now
  })
  await tap('设置')
  await expect.poll(route).toBe('/subs/settings/index')
  await back()
  await tap('货源')
  await expect.poll(route).toBe('/subs/home/history-list/index')
})

test('a function that was withheld stays shut', async () => {
  await control('withhold?funcId=740817442632848')
  const { tap, see, route } = await openApp({ path: ME, as: 'owner' })
  await tap('货源')
  await see('暂无权限，请联系所在企业管理员配置')
  expect(await route()).toBe(ME)
})

test.each(['立即登录', '协议规则', '优惠券'])('%s leads a visitor to the login', async entry => {
  const { tap, route } = await openApp({ path: ME })
  await tap(entry)
  await expect.poll(route).toBe(LOGIN)
})

test('back from the login after a logout, the settings and the tab are those of a visitor', async () => {
  const { page, tap, see, back, route } = await openApp({ path: ME, as: 'owner' })
  const forMembers = page.locator('.slide[aria-label="权益中心"]')
  await forMembers.waitFor({ state: 'attached' })
  await tap('设置')
  await tap('退出登录')
  await tap('确定退出')
  await expect.poll(route).toBe(LOGIN)
  await back()
  await see('登录/注册')
  await back()
  await see('立即登录')
  await page.getByRole('button', { name: '发货指南' }).waitFor()
  // count does not wait, so the visitor's 发货指南 has to be there before the absence of the members'
  // slide means anything.
  expect(await forMembers.count()).toBe(0)
})

test('one tap shows the avatar; five open the switch of environments, which logs out', async () => {
  keepTapGuard()
  const { page, tap, see, back, route } = await openApp({ path: ME, as: 'owner' })
  await tap('头像')
  await page.getByRole('dialog', { name: '图片预览' }).waitFor()
  await back()
  // The preview must be out of the way, or the five clicks could land on it instead of the avatar.
  await page.getByRole('dialog').waitFor({ state: 'detached' })

  await page.getByRole('button', { name: '头像' }).click({ clickCount: 5 })
  await see('调试模式已开启')
  await tap('生产环境')
  await page.getByRole('radio', { name: /UAT环境/ }).tap()
  await see('确定要切换到UAT环境吗？切换后需要重新登录。')
  await tap('确定')
  await expect.poll(route).toBe(LOGIN)
})

test('two hints take turns; closed, only the one about the company comes back', async () => {
  const company = '企业认证后即可发货，去认证'
  const review = '资料审核预计在 5-10分钟内完成，请耐心等待。'
  const untouched = 'businessLicenseStatus=0&roadTransportStatus=0&authorizeStatus=0&acctOpenApply=0'
  const inAudit = JSON.stringify({ aptitudeStatusList: [{ orderBy: 1, aptitudeStatus: '1' }] })
  await control(`company?companyId=61001&${untouched}`)
  // The answer is given repeatedly, so that later queries still find the papers in audit. The
  // review hint then stays away at the end because it was closed, not because its cause is gone.
  await control(`fail?path=get-verification-status&model=${inAudit}&times=9`)
  const { page, toTab, see, gone } = await openApp({ path: ME, as: 'owner' })
  const close = (text: string) => page.getByText(text).locator('..').getByLabel('关闭提示').tap()

  await see(company)
  await see(review)
  await gone(company)
  await close(review)
  await gone(review)
  await close(company)
  await gone(company)

  await toTab('运单')
  await toTab('我的')
  await see(company)
  expect(await page.getByText(review).count()).toBe(0)
})
