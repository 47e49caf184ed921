/*
 * Checks whether a dialog or page takes a tap in its first frame, what the back key and Escape
 * close, where the focus goes, and how other controls obey the keyboard. Early taps are judged by
 * a probe that looks for a button in each frame. It has to be planted before the step that brings
 * the button up, and is read afterwards. `openLogin` hands over a login form that is filled in but
 * not sent.
 */
import type { Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { control, keepTapGuard, openApp } from '../app'
import { typeInto } from '../typing'

const LOGIN = '/subs/login/login/index'
const SETTINGS = '/subs/settings/index'
const NO_PERSON = '当前账号暂未完成个人实名，限制登录'
const size = { width: 360, height: 640 }

/**
 * Gives a function, so that `expect.poll` can read the headings again until they fit.
 */
const dialogs = (page: Page) => () => page.getByRole('dialog').getByRole('heading').allInnerTexts()
/**
 * The label counts before the text; only a control without one is named by what it contains.
 */
const focused = (page: Page) =>
  page.evaluate(() => document.activeElement!.ariaLabel ?? document.activeElement!.textContent!.trim())

async function openLogin(account: string, password: string) {
  const app = await openApp({ path: LOGIN, size })
  await app.fill('请输入用户名', account)
  await app.fill('请输入密码', password)
  return app
}

/** Notes what a finger would hit on the control, in the first frame that shows it. Real taps can't be timed so well. */
function lookAtFirstFrame(text: string) {
  const isHit = new Promise<boolean>(resolve => {
    const look = () => {
      const control = [...document.querySelectorAll('button')].find(
        button => button.innerText.trim() === text,
      )
      if (!control) return requestAnimationFrame(look)
      const { x, y, width, height } = control.getBoundingClientRect()
      // The topmost element at the button's middle decides. A part of the button counts as the
      // button; a layer above it, or no element at all, gives false.
      resolve(control.contains(document.elementFromPoint(x + width / 2, y + height / 2)))
    }
    look()
  })
  // `evaluateHandle` waits for a promise that it gets back. Bare, this one would hold up the test
  // before the tap that makes the button appear; inside an object it stays pending until it is
  // asked for.
  return { isHit }
}
const watchFirstFrame = (page: Page, text: string) => page.evaluateHandle(lookAtFirstFrame, text)

test.each(['reduce', 'no-preference'] as const)(
  'neither a dialog nor a page takes a tap while it appears (motion: %s)',
  async reducedMotion => {
    keepTapGuard()
    const { page, tap, see, open } = await openLogin('owner', 'owner123')
    await page.emulateMedia({ reducedMotion })
    const dialog = await watchFirstFrame(page, '同意并登录')
    await tap('登录')
    expect(await dialog.evaluate(({ isHit }) => isHit)).toBe(false)
    // The same button must take a tap a little later, so whatever kept the first one off has to go
    // away again.
    await tap('同意并登录')
    await see('登录成功')
    await page.getByRole('navigation').waitFor()

    const newPage = await watchFirstFrame(page, '退出登录')
    await open(SETTINGS)
    expect(await newPage.evaluate(({ isHit }) => isHit)).toBe(false)
    await tap('退出登录')
    await see('确定要退出登录吗')
  },
)

test('the first page takes a tap at once, but not when the user comes back to it', async () => {
  keepTapGuard()
  const { page, tap, back, reload } = await openApp()
  // The new document needs the probe from its start, so the function goes in as source text. For
  // that it may use nothing from outside itself.
  await page.addInitScript(`window.firstFrame = (${lookAtFirstFrame})('立即登录')`)
  await reload()
  expect(await page.evaluate('firstFrame.isHit')).toBe(true)

  await tap('立即登录')
  await page.getByPlaceholder('请输入用户名').waitFor()
  const home = await watchFirstFrame(page, '立即登录')
  await back()
  expect(await home.evaluate(({ isHit }) => isHit)).toBe(false)
})

test.each(['back', 'Escape'])('%s closes the topmost only, of a dialog within a dialog', async key => {
  const { page, tap, back, route, see } = await openLogin('newcomer', 'staff123')
  const press = () => (key === 'back' ? back() : page.keyboard.press(key))
  await tap('登录')
  await tap('同意并登录')
  const lower = page.getByRole('dialog', { name: NO_PERSON })
  await typeInto(lower.getByPlaceholder('请输入手机号'), '13800000077')
  await control('fail?path=verification-code/check&model={"flag":true}')
  await lower.getByRole('button', { name: '获取验证码' }).tap()
  await page.getByPlaceholder('请输入图形验证码').tap()

  await press()
  await expect.poll(dialogs(page)).toEqual([NO_PERSON])
  // The upper dialog gives the focus back to the button in the lower one that led to it.
  expect(await focused(page)).toBe('获取验证码')
  await press()
  await expect.poll(dialogs(page)).toEqual([])
  expect(await route()).toBe(LOGIN)
  // An account that belongs to no person logs nobody in.
  await back()
  await expect.poll(route).toBe('/pages/home/index')
  await see('立即登录')
})

test('on a tab the back key closes a dialog, and leaves the app when there is none', async () => {
  const { page, tap, back } = await openApp({ as: 'owner', path: '/pages/waybill/index' })
  await tap('筛选')
  const dialog = page.getByRole('dialog')
  await dialog.waitFor()
  await back()
  await dialog.waitFor({ state: 'detached' })
  // The dialog's step in the history has to be gone as well. If it were left over, the next step
  // back would use it up and stay in the app.
  await expect.poll(() => page.evaluate(() => history.state.depth)).toBe(0)
  await page.goBack()
  expect(page.url()).toBe('about:blank')
})

test('a dialog takes the focus, keeps it and gives it back', async () => {
  const { page, see, gone } = await openApp({ path: SETTINGS, as: 'owner' })
  // `press` focuses the button before it sends the key, so there is a place for the focus to
  // return to.
  await page.getByRole('button', { name: '退出登录' }).press('Enter')
  await see('确定要退出登录吗')
  const stops = [await focused(page)]
  for (const key of ['Tab', 'Tab', 'Tab', 'Shift+Tab']) {
    await page.keyboard.press(key)
    stops.push(await focused(page))
  }
  // The title comes first, then the two buttons. The third Tab goes round from the last button to
  // the first, and Shift+Tab from the first to the last.
  expect(stops).toEqual(['确定要退出登录吗', '暂不退出', '确定退出', '暂不退出', '确定退出'])
  expect(await page.evaluate(() => getComputedStyle(document.activeElement!).outlineStyle)).toBe('solid')
  await page.keyboard.press('Escape')
  await gone('确定要退出登录吗')
  expect(await focused(page)).toBe('退出登录')
})

test('check boxes and tabs obey the keyboard, and Enter in the password logs in', async () => {
  const { page, see } = await openLogin('owner', 'owner123')
  await page.getByRole('tab', { name: '账号密码登录' }).press('ArrowLeft')
  await page.getByRole('tab', { name: '手机号注册/登录', selected: true }).waitFor()
  // The panels follow some frames later, and would undo a key that came faster than any finger.
  await page.waitForTimeout(400)
  await page.keyboard.press('ArrowRight')
  // Ticked here, so that Enter leads straight to the login, without the dialog that asks for
  // consent.
  await page.getByRole('checkbox', { name: '同意协议' }).press('Space')
  await page.getByPlaceholder('请输入密码').press('Enter')
  await see('登录成功')
})

test('switches, rows and radios obey the keyboard', async () => {
  const { page, open, route } = await openApp({ path: SETTINGS, as: '13800000003' })
  const toggle = page.getByRole('switch', { name: '消息提示' })
  const before = await toggle.isChecked()
  await toggle.press('Space')
  expect(await toggle.isChecked()).toBe(!before)
  await page.locator('.van-cell[role=button]').last().press('Enter')
  await expect.poll(route).not.toBe(SETTINGS)

  await open('/subs/user/select-organization/index')
  // The locator is looked up anew at each use, so after an arrow key it means the row that is
  // chosen by then.
  const chosen = page.getByRole('radio', { checked: true })
  const first = await chosen.innerText()
  await chosen.press('ArrowDown')
  expect(await chosen.innerText()).not.toBe(first)
  // Goes to whatever has the focus, so it works only if the focus has moved along with the choice.
  await page.keyboard.press('ArrowUp')
  expect(await chosen.innerText()).toBe(first)
})
