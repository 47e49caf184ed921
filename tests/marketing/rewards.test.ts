/*
 * Checks how a user claims the invitation rewards and what must be in order before: a bound phone
 * number, a wallet and a face check. The available amount is the common measure: it falls to 0.00
 * while a claim runs and comes back when the claim fails. The face check runs in a frame on the
 * page or as a page of its own. Claiming and binding also go through the shared tests for a bad
 * day.
 */
import { expect, test } from 'vitest'
import { control, openApp } from '../app'
import { holdOnABadDay, REFRESHED, type App } from '../bad-day'
import { typeInto } from '../typing'

const REWARDS = '/subs/user/recruit/reward-detail'

/**
 * Waits for the element but not for its final amount, so a first look has to be polled.
 */
const available = ({ page }: App) => page.locator('.summary strong').innerText()

/**
 * outcome is the name of the button in the check's frame, which decides whether the face passes.
 */
async function claimWithFace({ page, tap }: App, outcome: string) {
  await tap('去领取')
  await tap('人脸核验')
  await page.frameLocator('iframe').getByRole('button', { name: outcome }).tap()
}

test('a reward comes back after a failed face check, and is claimed once, even while the platform decides', async () => {
  const app = await openApp({ as: 'owner', path: REWARDS })
  const { see, tap } = app
  // Four certified companies at 10, one first signing at 50, the first milestone at 28.
  await expect.poll(() => available(app)).toBe('118.00')

  await claimWithFace(app, '识别失败')
  await see('人脸识别失败，该笔金额已退回到可领取账户，可再次申领')
  await expect.poll(() => available(app)).toBe('118.00')

  // Keeps the answer about the face at the same result for the next nine questions, so the claim
  // stays undecided while the test looks at the amounts.
  await control('fail?path=faceLivingRecognize&model={"backResult":2}&times=9')
  await claimWithFace(app, '识别成功')
  await see('人脸识别成功，申领审核成功后立即到账')
  await expect.poll(() => available(app)).toBe('0.00')
  await tap('申领记录', 'tab')
  await see('失败原因：未通过人脸识别')
  await tap('去领取')
  // The amount left the available ones when it was claimed, so a second claim finds nothing.
  await see('无可领取奖励')
})

test('an operator binds their phone number first; a refused consent leaves the amounts true', async () => {
  const app = await openApp({ as: 'newcomer', path: REWARDS })
  const { page, see, tap, fill, open } = app
  await tap('去领取')
  await tap('去绑定')
  // Ten digits, one short of a mobile number, so no code is sent.
  await fill('请输入新的手机号码', '1380000000')
  await tap('获取验证码')
  await see('手机号格式不正确')
  await fill('请输入新的手机号码', '13800000004')
  await tap('获取验证码')
  await typeInto(page.getByLabel('验证码'), '000000')
  await see('验证码错误')
  // The wrong code is cleared away, so that the next one can be typed without deleting. No button
  // follows either code: the sixth digit sends it.
  await expect.poll(() => page.getByLabel('验证码').inputValue()).toBe('')
  await typeInto(page.getByLabel('验证码'), '123456')
  await see('绑定成功')

  await open(REWARDS)
  await tap('去领取')
  await tap('取消')
  await expect.poll(() => available(app)).toBe('0.00')
})

test('a wallet that is not open is offered, and a failed lookup binds nobody anew', async () => {
  await control('company?companyId=620004&latestOpenStatus=52')
  const person = await openApp({ as: '13800000004', path: REWARDS })
  await person.tap('我的钱包')
  await person.see('钱包开户失败，请稍后重试或联系客服')
  await person.tap('去开户')
  await expect.poll(person.route).toBe('/subs/common/web-view/index')

  const { page, see, tap, settled } = await openApp({ as: 'owner', path: REWARDS })
  await settled()
  await control('fail?path=find-plf-user&refuse=系统繁忙')
  await tap('我的钱包')
  await see('系统繁忙')
  // A lookup that failed says nothing about a binding, so it must not lead to the dialog that
  // offers one. count doesn't wait, which is why the message is awaited first.
  expect(await page.getByRole('dialog').count()).toBe(0)
})

test('a browser goes to the service itself, and comes back with the result', async () => {
  const { page, see, tap, open, route } = await openApp({ as: 'owner', path: REWARDS })
  const claimed = page.waitForResponse(/claimRewardV2/)
  await tap('去领取')
  await tap('人脸核验')
  await page.locator('iframe').waitFor()
  // The query of the address in the claim's answer belongs to this one check. It is handed to the
  // result page, opened here directly in place of the frame. It starts with '?', so the next line
  // can append with '&'.
  const { search } = new URL((await (await claimed).json()).model.faceVerifyUrl)
  await open(`/subs/user/recruit/face-verify-result${search}&toFaceVerify=1`)
  await page.waitForURL(/h5\/face-check/)
  await tap('识别成功')
  await see('认证通过')
  await page.locator('footer').getByRole('button', { name: '返回' }).tap()
  await see('人脸识别成功，申领审核成功后立即到账')
  expect(await route()).toBe(REWARDS)
})

holdOnABadDay([
  {
    name: '去领取',
    path: REWARDS,
    // Waits for the full amount, so that the 0.00 after a lost answer is a change and not a page
    // still loading.
    prepare: app => expect.poll(() => available(app)).toBe('118.00'),
    send: app => app.tap('去领取'),
    operation: 'claimRewardV2',
    waitsFor: 'relation-status-check',
    asksFirst: true,
    async afterLoss(app) {
      await app.see(REFRESHED)
      // The answer was lost but the claim took effect, and the refreshed page must say so.
      expect(await available(app)).toBe('0.00')
    },
  },
  {
    name: '绑定手机号',
    as: 'newcomer',
    path: '/subs/user/recruit/bind-phone-code?mobile=13800000004',
    prepare: app => app.see('已发送至13800000004'),
    // Typing the last digit sends the code, so there is no button to tap.
    send: app => typeInto(app.page.getByLabel('验证码'), '123456'),
    operation: 'employee-bind',
    success: '绑定成功',
    again: '上次提交可能已生效：该员工账号已绑定个人用户',
  },
])
