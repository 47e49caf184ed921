/*
 * Walks through the ways to log in, by password and by text message, and through what may come
 * between: the agreement, a picture code, a deleted number, an employee without a person, failing
 * services and an ended session. openLogin opens the login page and adds helpers that type into
 * its fields, and logInAs goes as far as the tap on the button. What follows depends on the
 * agreement's checkbox: tests that leave it alone have to answer a dialog first.
 */
import type { Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { control, openApp } from '../app'
import { typeInto } from '../typing'

const LOGIN = '/subs/login/login/index'
const memberTabs = ['发货', '订单', '运单', '收货', '我的']

const openLogin = async () => {
  const app = await openApp({ path: LOGIN })
  const type = (placeholder: string, text: string) => typeInto(app.page.getByPlaceholder(placeholder), text)
  const logInAs = async (account: string, password: string) => {
    await type('请输入用户名', account)
    await type('请输入密码', password)
    await app.tap('登录')
  }
  return { ...app, type, logInAs }
}

/** Each number shows for a second only, so no walk waits for a certain one. */
const countdown = (page: Page) => page.getByRole('button', { name: /^重新发送/, disabled: true })
/**
 * The match is an array with one string, which Number reads as that number: ["59"] gives 59. No
 * match is null and would give 0.
 */
const secondsToWait = async (page: Page) => Number(/\d+/.exec(await countdown(page).innerText()))

/**
 * Covered pages are inert, so this finds the one on top. The attribute has no leading slash,
 * unlike LOGIN.
 */
const route = (page: Page) => page.locator('[data-route]:not([inert])').getAttribute('data-route')

test('a password logs in once its owner has agreed, and the login outlives a reload', async () => {
  const { tap, see, tabs, logInAs, reload } = await openLogin()
  await logInAs('13800000001', 'owner123')
  // The checkbox was not ticked, so the app asks before it logs in.
  await see('协议确认')
  await tap('同意并登录')
  await see('登录成功')
  await expect.poll(tabs).toEqual(memberTabs)
  await reload()
  await expect.poll(tabs).toEqual(memberTabs)
})

test('a wrong password shows why; when the server wants it, a picture code comes too', async () => {
  const { page, tap, see, type, tabs, logInAs } = await openLogin()
  await page.getByRole('checkbox', { name: '同意协议' }).tap()
  await logInAs('13800000002', 'wrong-1')
  await see('账号或密码错误')
  // The first attempt must be over before the next, so this waits until the button can be used
  // again.
  await expect.poll(() => page.getByRole('button', { name: '登录', exact: true }).isEnabled()).toBe(true)
  // The same number with its country code and blanks. The second failure brings the picture code
  // although the name is written in another way.
  await logInAs('+86 138 0000 0002', 'wrong-2')
  await page.getByAltText('图形验证码').waitFor()
  await type('请输入图形验证码', '8888')
  // The password is typed anew, since the field still belongs to the wrong attempt.
  await type('请输入密码', 'staff123')
  await tap('登录')
  await see('登录成功')
  await expect.poll(tabs).toEqual(['发货', '运单', '我的'])
})

test('a text message logs in, and the next one waits a minute', async () => {
  const { page, tap, see, type, tabs } = await openLogin()
  await page.getByRole('tab', { name: '手机号注册/登录' }).tap()
  await type('请输入手机号', '13800000004')
  await tap('获取验证码')
  // Polled until the count has begun to fall. The next line sets the lower bound, which tells a
  // minute from a much shorter wait.
  await expect.poll(() => secondsToWait(page)).toBeLessThan(60)
  expect(await secondsToWait(page)).toBeGreaterThan(30)
  await type('请输入验证码', '123456')
  await tap('登录')
  await tap('同意并登录')
  await see('登录成功')
  await expect.poll(tabs).toContain('我的')
})

test('a swipe changes the way to log in, and what was typed stays', async () => {
  const { page, fill } = await openLogin()
  // Playwright's own touchscreen can only tap, so the swipe is sent as single touch events over
  // the DevTools protocol.
  const finger = await page.context().newCDPSession(page)
  async function swipe(from: number, to: number) {
    // Ten pixels below the upper edge of the panel. Start and end share this height, so the
    // movement is purely sideways.
    const y = (await page.getByRole('tabpanel').boundingBox())!.y + 10
    await finger.send('Input.dispatchTouchEvent', { type: 'touchStart', touchPoints: [{ x: from, y }] })
    await finger.send('Input.dispatchTouchEvent', { type: 'touchMove', touchPoints: [{ x: to, y }] })
    // The protocol wants an empty list here, since no finger is left on the screen.
    await finger.send('Input.dispatchTouchEvent', { type: 'touchEnd', touchPoints: [] })
  }
  // The tap waits until the page takes touches.
  await page.getByPlaceholder('请输入用户名').tap()
  await fill('请输入用户名', 'owner')
  // A finger that moves right brings the login by phone, and one that moves left goes back to the
  // password.
  await swipe(100, 300)
  await page.getByPlaceholder('请输入手机号').waitFor()
  await swipe(300, 100)
  expect(await page.getByRole('textbox', { name: '请输入用户名' }).inputValue()).toBe('owner')
})

test('a deleted number asks first; the back key answers the question', async () => {
  const { page, tap, see, type, back } = await openLogin()
  await page.getByRole('tab', { name: '手机号注册/登录' }).tap()
  await page.getByRole('checkbox', { name: '同意协议' }).tap()
  await type('请输入手机号', '13800000009')
  await type('请输入验证码', '123456')
  await tap('登录')
  await see('您的账号已完成注销，登录后会注册为全新账号，请确认是否继续登录。')
  await back()
  // The back key has to close only the question: the dialog goes, the button works again and the
  // login page is still the current one.
  await expect.poll(() => page.getByRole('dialog').count()).toBe(0)
  await expect.poll(() => page.getByRole('button', { name: '登录', exact: true }).isEnabled()).toBe(true)
  expect(await route(page)).toBe('subs/login/login/index')
})

test('a remembered login fills an empty form, and is not kept in the clear', async () => {
  const { page, tap, see, logInAs } = await openLogin()
  await page.getByText('记住密码').tap()
  await logInAs('owner', 'owner123')
  await tap('同意并登录')
  await see('登录成功')
  expect(await page.evaluate(() => JSON.stringify({ ...localStorage }))).not.toContain('owner123')
  // Goes to the login page again inside the running app, where the form starts empty. The value is
  // polled because it may be filled in a moment later.
  await page.evaluate(path => (location.hash = path), LOGIN)
  await expect.poll(() => page.getByPlaceholder('请输入密码').inputValue()).toBe('owner123')
})

test('an employee without a person logs in as one, too, also at the second try', async () => {
  const { page, tap, see, tabs, back, logInAs } = await openLogin()
  // The clock has to be replaced before the countdown starts, or the minute could not be skipped
  // further down.
  await page.clock.install()
  await logInAs('newcomer', 'staff123')
  await tap('同意并登录')
  await see('当前账号暂未完成个人实名，限制登录')
  await tap('暂不登录')
  // What was typed stays, for another try.
  await tap('登录')
  // The login page has a checkbox of the same name, so everything here is looked up inside the
  // dialog.
  const dialog = page.getByRole('dialog', { name: '当前账号暂未完成个人实名，限制登录' })
  await typeInto(dialog.getByPlaceholder('请输入手机号'), '13800000077')
  await dialog.getByRole('button', { name: '获取验证码' }).tap()
  await countdown(page).waitFor()
  await typeInto(dialog.getByPlaceholder('请输入验证码'), '123456')
  await tap('登录并实名')
  // The dialog has an agreement of its own: the one accepted before the password login does not
  // count for it.
  await see('请先阅读并同意协议及政策')
  await dialog.getByRole('checkbox', { name: '同意协议' }).tap()

  // The person is logged in by now. Another try must still tie the employee's account to them.
  await control('fail?path=bind-user&status=500')
  await tap('登录并实名')
  await see('尊敬的用户，系统升级维护中，请您稍后重试')
  // Runs the timers of a whole minute at once, after which a new code can be asked for.
  await page.clock.runFor(60_000)
  await dialog.getByRole('button', { name: '获取验证码' }).tap()
  await countdown(page).waitFor()
  await tap('登录并实名')
  await expect.poll(() => route(page)).toBe('subs/user/profile/index')
  await back()
  // The company is theirs to enter, and they are in it by now.
  await expect.poll(tabs).toEqual(['发货', '订单', '运单', '收货', '我的'])
})

test('an employee without a person gets in neither over the agreement nor by a reload', async () => {
  const { page, tap, see, tabs, back, reload, logInAs } = await openLogin()
  await logInAs('newcomer', 'staff123')
  await tap('同意并登录')
  const dialog = page.getByRole('dialog', { name: '当前账号暂未完成个人实名，限制登录' })
  await typeInto(dialog.getByPlaceholder('请输入手机号'), '13800000077')
  // The name of the agreement opens it as a page of its own. Going back must lead to the same
  // dialog with the number still in it, not past it.
  await dialog.getByText('《舟衡平台服务协议》').tap()
  await expect.poll(() => route(page)).toBe('subs/home/web-view/index')
  await back()
  expect(await dialog.getByPlaceholder('请输入手机号').inputValue()).toBe('13800000077')
  await reload()
  await see('立即登录')
  // After the reload the page offers a login and shows three tabs, so the password alone has left
  // no session behind.
  await expect.poll(tabs).toEqual(['发货', '运单', '我的'])
})

test('services that fail and a lost network say so', async () => {
  const { page, see, logInAs } = await openLogin()
  await page.getByRole('checkbox', { name: '同意协议' }).tap()
  // Only the login fails here, with an answer from the server. Going offline below gives no answer
  // at all, and the message must tell the two apart.
  await control('fail?path=by-password&status=500')
  await logInAs('owner', 'owner123')
  await see('尊敬的用户，系统升级维护中，请您稍后重试')
  await page.context().setOffline(true)
  await logInAs('owner', 'owner123')
  await see('网络连接异常，请检查网络设置')
})

test('when the server ends the session, one message and one login page follow', async () => {
  const { page, see } = await openApp({ as: '13800000001' })
  // Kept now, because the page is about to leave this address and has to return to it.
  const address = page.url()
  // The session ends while the app is closed, since one of its earlier requests could still be running.
  await page.goto('about:blank')
  await control('end-sessions')
  await page.goto(address)
  await see('登录已过期，请重新登录')
  await page.getByPlaceholder('请输入用户名').waitFor()
  // A second login page would come a little later than the first, so the count waits half a second
  // for it.
  await page.waitForTimeout(500)
  expect(await page.locator('[data-route="subs/login/login/index"]').count()).toBe(1)
  // The item may stay in the storage, but its text must no longer have an entry called "token".
  expect(await page.evaluate(() => localStorage.getItem('token'))).not.toContain('"token"')
})

test('after two wrong passwords, a text message is sent for a picture code', async () => {
  const { page, tap, see, fill } = await openApp({ path: LOGIN, size: { width: 360, height: 640 } })
  await tap('同意协议', 'checkbox')
  await fill('请输入用户名', '13800000001')
  for (const password of ['wrong-1', 'wrong-2']) {
    await fill('请输入密码', password)
    // The response is awaited from before the tap, so it can't be missed, and the second password
    // goes out only after the first is refused.
    await Promise.all([page.waitForResponse(/by-password/), tap('登录')])
  }
  await tap('手机号注册/登录', 'tab')
  await fill('请输入手机号', '13800000001')
  await tap('获取验证码')
  const dialog = page.getByRole('dialog', { name: '请输入图形验证码' })
  // The keyboard types into whatever has the focus, so the field must be tapped first.
  await dialog.getByRole('textbox').tap()
  await page.keyboard.type('8888')
  await tap('确定')
  await see('短信验证码发送成功')
})
