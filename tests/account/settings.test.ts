/*
 * Changes phone number, password and consent on the settings pages, and proves the result by
 * logging in on another phone. Changing a number takes two rounds, which `proveOldNumber` and
 * `offerNumber` split: the code for the old number opens the way to the new one. Both leave the
 * answer to the caller, since it differs from case to case.
 */
import { expect, test } from 'vitest'
import { openApp } from '../app'
import { typeInto } from '../typing'

type App = Awaited<ReturnType<typeof openApp>>

const openSettings = (as = 'owner') => openApp({ as, path: '/subs/settings/index' })
/**
 * The same text may also stand on a page that is hidden beneath, and more than one match would
 * make the tap fail.
 */
const tapText = ({ page }: App, text: string) =>
  page.getByText(text, { exact: true }).filter({ visible: true }).tap()
const typeCode = ({ page }: App, code: string) =>
  typeInto(page.getByRole('textbox', { name: '验证码' }), code)

/**
 * Starts on the settings page and ends with the code typed. `old` is the full number, while the
 * settings show it with its middle hidden.
 */
async function proveOldNumber(app: App, old: string) {
  await tapText(app, '绑定手机号')
  await app.tap('更换')
  await app.tap('获取验证码')
  await app.see(`已发送至${old}`)
  await typeCode(app, '123456')
}

async function offerNumber(app: App, phone: string) {
  await app.fill('请输入手机号', phone)
  await app.tap('获取验证码')
}

/** On another phone. */
async function logIn(account: string, password: string) {
  const { fill, tap, see } = await openApp({ path: '/subs/login/login/index' })
  await fill('请输入用户名', account)
  await fill('请输入密码', password)
  await tap('登录')
  // A new phone has agreed to nothing yet, so the login asks for consent first.
  await tap('同意并登录')
  await see('登录成功')
}

test('a new phone number shows at once, gets the next code, and logs in', async () => {
  const app = await openSettings()
  await proveOldNumber(app, '13800000001')
  // Eleven digits, yet refused for its form, so the length alone isn't what is checked.
  await offerNumber(app, '12900001111')
  await app.see('手机号格式不正确')
  await offerNumber(app, '13800000002')
  await app.see('该手机号已被使用，请更换其他号码')
  await offerNumber(app, '13912345678')
  await app.see('已发送至13912345678')
  await typeCode(app, '654321')
  await app.see('验证码错误')
  // Into the first cell, where nobody sees a caret.
  await app.page.getByRole('textbox', { name: '验证码' }).tap({ position: { x: 2, y: 10 } })
  // Arrives as one piece, like a pasted code, and not key by key. The space must fall out, or the
  // six cells would not hold 123456.
  await app.page.keyboard.insertText('123 456')
  await app.see('修改成功')
  await app.tap('确定')
  await app.see('绑定手机号: 139****5678')
  // The next code goes to the new number, so the change holds for more than the line in the
  // settings.
  await proveOldNumber(app, '13912345678')
  await logIn('13912345678', 'owner123')
})

test("a personal shipper can't take a number that isn't in their name", async () => {
  const app = await openSettings('13800000004')
  await proveOldNumber(app, '13800000004')
  await offerNumber(app, '13912340000')
  await app.see('已发送至13912340000')
  await typeCode(app, '123456')
  await app.see('手机号、姓名与身份证号校验未通过，请核对后重试')
})

test('a password is checked, and the new one logs in', async () => {
  const app = await openSettings()
  await tapText(app, '修改账号密码')
  // Each row gets one check further than the one before. The space and the 栈 drop out of the first
  // field, so Yun 栈2468ok equals the plain Yun2468ok of the last row, which then also logs in.
  for (const [password, again, answer] of [
    ['', '', '请输入新密码'],
    ['Yun 栈2468ok', '', '请再次输入新密码'],
    ['Yun 栈2468ok', 'Yun2468no', '两次输入的新密码不一致'],
    ['Yun 栈2468ok', 'Yun2468ok', '修改成功'],
  ]) {
    await app.fill('请输入新密码', password)
    await app.fill('请再次输入新密码', again)
    await app.tap('完成')
    await app.see(answer)
  }
  expect(await app.route()).toBe('/subs/settings/index')
  await logIn('owner', 'Yun2468ok')
})

test('the password page leaves when it is not told which password is meant', async () => {
  const app = await openApp({
    as: 'owner',
    path: '/subs/settings/change-login-password/index?accountType=30',
  })
  await app.see('页面参数无效，请从设置或个人资料重新进入')
  await app.tap('确定')
  await expect.poll(app.route).toBe('/pages/home/index')
})

test('withdrawing from the privacy policy ends the consent with the login', async () => {
  const app = await openSettings()
  // Set by hand, because a phone that opens already logged in never went through the question.
  // Without it, finding nothing at the end would prove nothing.
  await app.page.evaluate(() => localStorage.setItem('privacy_policy_agreed', 'true'))
  await tapText(app, '隐私设置')
  await app.see('《安全号服务协议》')
  await app.tap('隐私政策', 'switch')
  await app.tap('继续撤回')
  await expect.poll(app.route).toBe('/pages/home/index')
  expect(await app.page.evaluate(() => localStorage.getItem('privacy_policy_agreed'))).toBeNull()
  // Home alone doesn't tell whether the login has ended. The settings do, as they now offer to log
  // in.
  await app.open('/subs/settings/index')
  await app.see('登录/注册')
})
