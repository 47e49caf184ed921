/*
 * Checks that the session holds across two tabs, with a spoiled storage, and when answers fail,
 * come empty or get lost. The navigation serves as the gauge: five tabs for somebody with all
 * rights, three for a visitor or for an account whose permissions are not known. Faults are set
 * through `control` right before the step that should meet them, and some stay until `heal`.
 */
import type { Page } from 'playwright-core'
import { describe, expect, test } from 'vitest'
import { control, openApp } from '../app'
import { logIn } from '../log-in'
import { see } from '../seeing'
import { typeInto } from '../typing'

const ACCOUNTS = '/subs/user/select-account/index'
const ORGANISATIONS = '/subs/user/select-organization/index'
const SETTINGS = '/subs/settings/index'
const LOGIN = '/subs/login/login/index'
const allTabs = ['发货', '订单', '运单', '收货', '我的']
const openTabs = ['发货', '运单', '我的']

const open = (page: Page, path: string) => page.evaluate(path => (location.hash = path), path)
const tap = (page: Page, name: string) => page.getByRole('button', { name, exact: true }).tap()
/**
 * Compares names and order, and polls, since the tabs follow the permissions with a delay.
 */
const seeTabs = (page: Page, tabs: string[]) =>
  expect.poll(() => page.getByRole('navigation').getByRole('button').allInnerTexts()).toEqual(tabs)
const company = (page: Page, name: string) =>
  page.getByRole('article').filter({ hasText: name }).getByRole('button')
const seeCurrent = (page: Page, name: string) => company(page, name).getByText('当前账号').waitFor()

describe('two tabs of one browser', () => {
  // The second page comes from the context of the first, so both share the login. The wait for the
  // phone number makes sure that the second has taken it up before a test goes on.
  async function openTwo(path: string) {
    const { page: one } = await openApp({ path, as: 'owner' })
    const other = await one.context().newPage()
    await other.goto(`${one.url()}#${SETTINGS}`)
    await see(other, '绑定手机号: 138****0001')
    return { one, other }
  }

  test('log out together, and go on together as the next person', async () => {
    const { one, other } = await openTwo(SETTINGS)
    await tap(one, '退出登录')
    await tap(one, '确定退出')
    // Nothing is done in this tab. The news has to reach it from the other one.
    await see(other, '已在其他窗口退出登录')
    await seeTabs(other, openTabs)
    expect(await other.getByText('138****0001').count()).toBe(0)

    await logIn(one, '13800000004', 'person123')
    await open(other, SETTINGS)
    await see(other, '绑定手机号: 138****0004')
    // Looks through the whole storage, as a former company's name under any key would be left to
    // the next person.
    expect(await one.evaluate(() => JSON.stringify({ ...localStorage }))).not.toContain('云栈建材')
  })

  test('a question that was open for the old company goes with its page', async () => {
    const { one, other } = await openTwo(ACCOUNTS)
    await tap(other, '退出登录')
    // The question stays unanswered on purpose, so that it is open when the company changes in the
    // other tab.
    await see(other, '确定退出')
    await company(one, '青枫物流').tap()
    await see(one, '切换公司成功')
    await seeTabs(other, openTabs)
    await other.getByText('确定退出', { exact: true }).waitFor({ state: 'hidden' })
    await open(other, ACCOUNTS)
    await seeCurrent(other, '青枫物流')
  })

  test('a change that is no change of account leaves the other tab on its page', async () => {
    const { one, other } = await openTwo(SETTINGS)
    await one.getByRole('switch').tap()
    // The switch is found only while the settings page stands, so this shows both that the change
    // arrived and that the page stayed.
    await other.getByRole('switch', { checked: true }).waitFor()
  })
})

/**
 * Fills the storage greedily, from 4,194,304 characters down to 1. With room for five units, four
 * fit, two throw and one fits, apart from what the keys take. Each size is its own key, so no
 * entry replaces another. Together the sizes make 8,388,607 characters, and a larger quota would
 * need a larger start.
 */
function fillStorage() {
  localStorage.clear()
  for (let size = 2 ** 22; size >= 1; size /= 2) {
    try {
      localStorage.setItem(String(size), 'x'.repeat(size))
    } catch {
      // Half as much may still fit.
    }
  }
}

/**
 * The mere mention of `localStorage` throws here, before any method is called, so a guard around
 * `getItem` or `setItem` alone would not help.
 */
function blockStorage() {
  Object.defineProperty(window, 'localStorage', {
    get() {
      throw new DOMException('Access is denied', 'SecurityError')
    },
  })
}

test.each([
  ['full', fillStorage],
  ['blocked', blockStorage],
])('with a %s storage the app starts, logs in and goes on', async (_, spoil) => {
  const { page, reload } = await openApp()
  // The script runs before the app's own at the next load, hence the reload. It is sent to the
  // browser as text and can't use anything from outside its body.
  await page.addInitScript(spoil)
  await reload()
  await seeTabs(page, openTabs)
  await open(page, LOGIN)
  await logIn(page, '13800000001', 'owner123')
  await seeTabs(page, allTabs)
  await open(page, SETTINGS)
  await see(page, '绑定手机号: 138****0001')
})

test.each(['status=500', 'model={}'])(
  'permissions that fail with %s come as soon as they can be had',
  async fault => {
    // So many times that the app's own repeats fail too, until `heal` ends it.
    await control(`fail?path=get-user-resource-list&${fault}&times=1000`)
    const { page } = await openApp({ path: LOGIN })
    await logIn(page, 'owner', 'owner123')
    await seeTabs(page, openTabs)
    await control('heal')
    // No tap or reload comes between, so the app must ask again of its own accord.
    await seeTabs(page, allTabs)
  },
)

test('an answer without a user replaces nobody', async () => {
  const { page, reload } = await openApp({ as: 'owner' })
  await seeTabs(page, allTabs)
  await control('fail?path=get-user-info&model={}&times=1000')
  // The wait is set up together with the reload, so that the empty answer can't slip by. Only
  // after it has come do the tabs tell whether the known user was kept.
  await Promise.all([page.waitForResponse(/get-user-info/), reload()])
  await seeTabs(page, allTabs)
  await open(page, SETTINGS)
  await see(page, '绑定手机号: 138****0001')
})

test('a switch of organisation whose answer is lost has still happened', async () => {
  const { page } = await openApp({ path: ORGANISATIONS, as: 'owner' })
  await typeInto(page.getByPlaceholder('请输入组织简称'), '昆山')
  await page.getByText('搜索', { exact: true }).tap()
  await page.getByRole('radio', { name: '昆山营业部' }).tap()
  await control('fail?path=switch-org&lose=1')
  await Promise.all([
    page.waitForEvent('requestfailed', request => request.url().includes('switch-org')),
    tap(page, '切换'),
  ])
  await see(page, '切换组织成功')
  await seeTabs(page, allTabs)
  await open(page, ORGANISATIONS)
  await page.getByRole('radio', { name: '昆山营业部', checked: true }).waitFor()
})

test('who closes the app over a company’s papers comes back to the account before, also at the second try', async () => {
  const { page, reload } = await openApp({ path: ACCOUNTS, as: 'owner' })
  await company(page, '澜舟供应链').tap()
  await tap(page, '继续上传')
  await page.frameLocator('iframe').getByText('企业授权').waitFor()
  // The first attempt to change back meets this fault, so the former company can only be current
  // again if the app tries once more.
  await control('fail?path=change/system&status=500')
  await reload()
  await seeCurrent(page, '云栈建材')
})
