/*
 * Checks what the app says when the company's papers, the user's rights or a failing platform
 * stand in the way. The tests set the state of the sandbox through control, some before the app
 * opens and some while it runs, then follow the dialogs and pages that come of it. Where the state
 * changes under a running app, a reload or a return to the page makes the app notice.
 */
import { expect, test } from 'vitest'
import { FUNCTIONS } from '../../sandbox/rights/functions'
import { inDays } from '../../sandbox/trade/entries'
import { TOP_PAGE } from '../../scripts/phone'
import { control, openApp } from '../app'

const LICENCE = '您好，您的企业营业资质已过期，暂无法操作。请更新资质并审核通过后，方可使用'
const ESIGN = '电子签服务到期提醒'
const company = (status: string) => control(`company?companyId=61001&${status}`)

test('an expired licence is told even when the code of the check comes only at a second try', async () => {
  const { page, see, settled, reload } = await openApp({ as: 'owner' })
  // The first start has to be over before the licence expires, so that the notice comes from the
  // reload.
  await settled()
  await company('businessLicenseStatus=6')
  // Fails a single time, so a second request for the same file gets through.
  await page.route(/assets\/home-.*\.js/, route => route.abort(), { times: 1 })
  // The wait starts together with the reload, since one begun afterwards could miss the failure.
  // It also proves that the first try did fail.
  await Promise.all([
    page.waitForEvent('requestfailed', request => request.url().includes('assets/home-')),
    reload(),
  ])
  await see(LICENCE)
})

test('who may not renew an expired licence is told so before its form', async () => {
  await control(`withhold?funcId=${FUNCTIONS['company.changePapers']}`)
  await company('businessLicenseStatus=6')
  const { tap, see, settled, route, back } = await openApp({ as: 'owner' })
  await see(LICENCE)
  await settled()
  await tap('去更新')
  await see('暂无权限，请联系所在企业管理员配置')
  // The refusal appears while the home page is still the current one, so the form was not opened
  // first.
  expect(await route()).toBe('/pages/home/index')
  await tap('确定')
  await expect.poll(route).toBe('/subs/user/profile/index')
  await see('切换公司')
  await back()
  await see(LICENCE)
})

test('an expired licence comes before the e-sign reminder, until it is renewed', async () => {
  // Gives both notices a cause at once, so that their order can be seen.
  await company(`businessLicenseStatus=6&certStatus=30&certValidTime=${inDays(10)}`)
  const { page, tap, see, route, back } = await openApp({ as: 'owner' })
  const dialogs = () =>
    page.getByRole('dialog').filter({ visible: true }).getByRole('heading').allInnerTexts()
  await see(LICENCE)
  await page.keyboard.press('Escape')
  // Delays the form's code: the reminder must not appear meanwhile.
  await page.route(
    /assets\/.*\.js/,
    async request => {
      await page.waitForTimeout(1000)
      await request.continue()
    },
    { times: 1 },
  )
  await tap('去更新')
  await expect.poll(route).toBe('/subs/user/create-enterprise/index')
  await back()
  await see(LICENCE)
  // The notice has to work again after a return without a renewal, not only the first time.
  await tap('去更新')
  await expect.poll(route).toBe('/subs/user/create-enterprise/index')

  await company('businessLicenseStatus=3')
  await back()
  await see(ESIGN)
  // The list has exactly one heading, so the licence notice is gone and nothing else is open
  // beside the reminder.
  expect(await dialogs()).toEqual([ESIGN])
  await tap('暂不认证')
  await tap('运单')
  // There is nothing to wait for when a dialog should stay away, so it gets 800 milliseconds in
  // which it could appear.
  await page.waitForTimeout(800)
  expect(await dialogs()).toEqual([])
})

/** What a page says when nothing can be loaded: in a dialog where it must be left, else in its own place. */
const OUTAGE = {
  '/pages/waybill/index': '加载失败',
  '/subs/home/assign-carrier/index': '获取承运商列表失败',
  '/subs/home/market/new-user-task/index': '获取活动详情失败',
  '/subs/settings/change-login-password/index?accountType=20': '加载失败，请稍后重试',
  '/subs/shipment/deduct-receipt/index': '加载失败，点击重试',
  '/subs/user/account-center/index': '重新加载',
  '/subs/user/e-seal/enterprise-e-seal': '企业信息加载失败，点击重试',
  '/subs/user/select-organization/index': '获取组织列表失败',
}

test('what can’t be loaded is told once', async () => {
  const { page, open, route, settled } = await openApp({ as: 'owner', path: '/subs/settings/index' })
  await settled()
  // Set only after the settings page has settled, so the app itself is running. The high count
  // keeps the failure up for all the pages below.
  await control('fail?path=/gateway/&status=500&times=9999')
  const dialog = page.getByRole('dialog').filter({ visible: true })
  for (const [path, text] of Object.entries(OUTAGE)) {
    await open(path)
    // The route has no query, so "?accountType=20" is cut off before the comparison.
    await expect.poll(route).toBe(path.replace(/\?.*/, ''))
    await page.locator(TOP_PAGE).or(dialog).getByText(text, { exact: true }).first().waitFor()
    // The path is passed as the message, since one test goes through all the pages and a failure
    // must name its own.
    expect(await page.locator('.toast').allInnerTexts(), path).toEqual([])
    await settled()
    const told = await page.locator(TOP_PAGE).getByText(text, { exact: true }).count()
    // A text that stands in the page allows no dialog, and one that doesn't must be in exactly
    // one. Either way the user is told once.
    await expect.poll(() => dialog.count(), { message: path }).toBe(told ? 0 : 1)
  }
})

test('the payment password is for certified companies', async () => {
  await company('authorizeStatus=0')
  const { page, tap, see, open, reload } = await openApp({ as: 'owner', path: '/subs/settings/index' })
  const change = () => page.getByText('修改支付密码').tap()
  await change()
  await see('企业授权委托书未提交,请提交')
  await tap('取消')

  await company('authorizeStatus=3')
  // The app keeps the platform's answer for half a minute, unless it starts anew.
  await reload()
  await open('/subs/settings/index')
  await change()
  await page.frameLocator('iframe').getByRole('button', { name: '确定' }).tap()
  // The frame has to close by itself after the button, which leaves the user on the settings page.
  await expect.poll(() => page.locator('iframe').count()).toBe(0)
  await see('退出登录')
})
