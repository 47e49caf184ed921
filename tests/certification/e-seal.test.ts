/*
 * Walks through the electronic seal in a browser, for a person, a company with its legal person or
 * a trustee, and small shippers who reach it right after registering. A walk opens the app under
 * an account, comes to the agreement, accepts or leaves it, and then works on the form behind it.
 * What the server does next is set through `control` before the tap that depends on it, and
 * `sentTo` has to listen before the request leaves. The small shippers' walks share a chain of
 * helpers, each of which takes over the app where the one before left it.
 */
import { expect, test } from 'vitest'
import { control, openApp } from '../app'
import type { App } from '../bad-day'
import { chooseInto } from '../pictures/photos'
import { line, PROFILE, tapLink } from '../profile/lines'
import { typeInto } from '../typing'
import { acceptAgreement, typeCode } from './e-seal-steps'
import { arriveAt, field, fillInLicence, photograph, provePhone, sentTo, tapOutside } from './steps'

/**
 * Milliseconds for a whole test, not for one wait within it.
 */
const LONG = { timeout: 90_000 }
/**
 * Typed as the trustee's number further down, this one makes the form point out that legal person
 * mode was meant. TRUSTEE_ID then takes its place and goes through.
 */
const LEGAL_ID = '32058319880612001X'
const TRUSTEE_ID = '320501199003074515'

/**
 * Goes to the face check and comes back. With an outcome it taps that button on the outside page;
 * without one it leaves by going back, which counts as broken off.
 */
async function checkFace(app: App, outcome?: string) {
  await app.tap('确认')
  await arriveAt(app, '/subs/user/e-seal/web-view')
  await (outcome ? tapOutside(app, outcome) : app.back())
  // The button counts down before it can be used. `\d` takes a single digit, so a countdown from
  // 10 or more would only match from 9 on.
  await app.page.getByRole('button', { name: /^我知道了（\d秒）$/, disabled: true }).waitFor()
  await app.tap('我知道了')
}

test('a person reads the agreement, and gets their e-seal with a code', LONG, async () => {
  const app = await openApp({ as: 'owner', path: PROFILE })
  const { tap, see, fill } = app
  await tapLink(app, '个人电子签', '去认证')
  // Leaving at the agreement has to lead back to the profile, from where the same link starts it
  // all over again.
  await see('阅读协议')
  await app.back()
  await arriveAt(app, PROFILE)

  await tapLink(app, '个人电子签', '去认证')
  await acceptAgreement(app)
  // The number comes in masked, after the form has appeared, hence the poll. LEGAL_ID would read
  // 3205, ten asterisks and 001X, which makes 4 + 10 + 4 = 18 characters.
  await expect.poll(() => field(app, '创建人身份证号').inputValue()).toMatch(/^3205\*{10}001.$/)
  await tap('确认')
  await see('请先获取验证码')
  // Listens before the first code is asked for, because earlier requests wouldn't be in the list.
  const flows = sentTo(app, 'psn-verify-create')
  await typeCode(app, '654321')
  await tap('确认')
  await see('验证码错误')

  // A new number starts a new verification, which needn't wait for the countdown.
  await fill('输入创建人手机号', '13900001234')
  await typeCode(app)
  await tap('确认')
  await see('个人核身成功')
  await arriveAt(app, PROFILE)
  // One verification for each number, in this order. Confirming with the wrong code hasn't started
  // a third.
  expect(flows.map(flow => flow.userTelephone)).toEqual(['13800000001', '13900001234'])
  await line(app, '个人电子签').getByText('电子签正常使用中').waitFor()
})

test("a legal person's face check: broken off, asked for again, and passed", LONG, async () => {
  const app = await openApp({ as: 'owner', path: PROFILE })
  const { tap, see } = app
  await tapLink(app, '企业电子签', '去认证')
  await acceptAgreement(app)
  await tap('人脸验证', 'radio')
  await checkFace(app)
  await see('尚未获取到核身结果，请稍后重试')

  await tap('重新验证')
  // The first query for the result fails, so the page offers to ask again; with times=1 the second
  // query gets through. It is set before the face check because the query follows the return from
  // it.
  await control('fail?path=org-verify-status&status=500&times=1')
  await checkFace(app, '识别成功')
  await tap('重新查询结果')
  await see('企业核身成功')
  await line(app, '企业电子签').getByText('已认证').waitFor()
})

test('a trustee hands in a letter; after its refusal the form is filled in again', LONG, async () => {
  const app = await openApp({ as: 'owner', path: '/subs/user/business-records/index' })
  const { tap, see, fill } = app
  await tapLink(app, '企业电子签', '去认证')
  await acceptAgreement(app)
  await tap('否', 'radio')
  await fill('请输入受托人姓名', '周明远')
  await fill('请输入受托人身份证号', LEGAL_ID)
  await fill('请输入受托人手机号', '13900001234')
  // The hint appears while the form is being filled in, before a code or 确认.
  await see('您当前选择的非法人验证，若提交法人资质验证，请切换到法人模式验证')
  await fill('请输入受托人身份证号', TRUSTEE_ID)
  await typeCode(app)
  await tap('确认')
  // The code is accepted first, and only then is the missing letter asked for.
  await see('请补充授权委托书')
  await tap('我知道了')
  // Has to be set before the letter is chosen. The form has been confirmed already, so the refusal
  // arrives without another 确认.
  await control('e-seal?letters=refuse')
  await chooseInto(app.page, '上传盖章授权委托书')
  await see('授权委托书审核失败，请重新认证')
  await see('失败原因：授权委托书未加盖公章')

  // From here on letters stay under review, so the second attempt ends in waiting and not in an
  // answer.
  await control('e-seal?letters=hold')
  await tapLink(app, '企业电子签', '去更新')
  await acceptAgreement(app)
  // The refused form comes back with its trustee filled in. No letter is chosen this time either,
  // and the form still goes under review.
  await expect.poll(() => field(app, '电子签受托人').inputValue()).toBe('周明远')
  await typeCode(app)
  await tap('确认')
  await see('授权委托书审核中，请耐心等待')
  await see('资质认证中，请耐心等待')
})

test('who leaves while their letter is on its way finds it under review', LONG, async () => {
  const app = await openApp({ as: 'owner', path: '/subs/user/business-records/index' })
  const { page, tap, fill, back } = app
  await tapLink(app, '企业电子签', '去认证')
  await acceptAgreement(app)
  await tap('否', 'radio')
  await fill('请输入受托人姓名', '周明远')
  await fill('请输入受托人身份证号', TRUSTEE_ID)
  await fill('请输入受托人手机号', '13900001234')
  // Chosen before the code is confirmed, unlike in the test above, so here it is 确认 that sends the
  // letter off.
  await chooseInto(page, '上传盖章授权委托书')
  await typeCode(app)
  await app.settled()

  await control('e-seal?letters=hold')
  // The promise comes wrapped in an object. Awaited together with `hold`, it would wait for a
  // request that only the next tap causes, and the test would hang.
  const { held } = await app.hold('upload-org-auth-file')
  await tap('确认')
  const sent = await held
  await back()
  // The upload is still held back, so the profile can't know of it yet.
  await line(app, '企业电子签').getByText('未认证').waitFor()
  await sent.continue()
  // Nobody taps or reloads in between: the profile has to catch up by itself. Without `exact`, any
  // longer text containing 认证中 would match too.
  await line(app, '企业电子签').getByText('认证中', { exact: true }).waitFor()
})

/**
 * Ends just after the kind of company was confirmed. The caller goes on either with the licence or
 * with the personal variant.
 */
async function beginAsSmallShipper() {
  const app = await openApp({ as: '13800000005', path: PROFILE })
  const { tap, see } = app
  await see('请进行企业信息认证，完成企业身份激活')
  await tap('创建企业')
  await tap('同意')
  await tap('中小货主-中小企业及个人找车', 'radio')
  await tap('确认')
  return app
}

test('a small enterprise ends at its letter, and goes on to its e-seal', LONG, async () => {
  const app = await beginAsSmallShipper()
  const { tap, see, fill } = app
  await fillInLicence(app)
  await tap('下一步')
  await fill('请输入法人手机号', '13800000005')
  await provePhone(app)
  const certifications = sentTo(app, 'certification-new')
  await tap('提交')
  await see('提交成功')
  // Matching against an array checks its length as well, so exactly one certification went out,
  // and it has no road permit.
  expect(certifications).toMatchObject([{ companyType: '71', orchRoadTransportCreateCommand: null }])
  await tap('确定')
  await acceptAgreement(app)
  // Nobody typed this name: it was read from the licence photo and has travelled on to the
  // e-seal's form.
  await expect.poll(() => field(app, '公司名称').inputValue()).toBe('昆山雨桐商贸有限公司')
  await tap('暂不认证，跳过')
  await arriveAt(app, PROFILE)
})

/**
 * Expects the form on which `beginAsSmallShipper` ends, and stops short of the last 确定, so that
 * callers can change the name or hold the request first.
 */
async function fillInPersonalShipper(app: App) {
  const { page, tap, see } = app
  await page.getByRole('radio', { name: /中小货主-个人认证/ }).tap()
  await see('手机验证')
  await tap('确定')
  await see('请上传身份证照片')
  await photograph(app, '身份证人像面', '身份证号')
  // No field is named for this side, so only the finished upload is waited for.
  await photograph(app, '身份证国徽面')
  await provePhone(app)
}

/**
 * Registers on the second attempt. The first name lacks the last character and is turned down
 * against the identity number, which also shows that the form survives the refusal.
 */
async function becomePersonalShipper() {
  const app = await beginAsSmallShipper()
  const { tap, see } = app
  await fillInPersonalShipper(app)
  await typeInto(field(app, '姓名'), '唐雨')
  await tap('确定')
  await see('姓名与身份证号不一致')
  await tap('我知道了')
  await typeInto(field(app, '姓名'), '唐雨桐')
  await tap('确定')
  await see('创建中小货主-个人成功')
  return app
}

test('a person becomes a small shipper, signs, and is greeted once', LONG, async () => {
  const app = await becomePersonalShipper()
  await acceptAgreement(app)
  await app.see('暂不认证，跳过')
  await expect.poll(() => field(app, '创建人姓名').inputValue()).toBe('唐雨桐')
  await typeCode(app)
  await app.tap('确认')
  await app.see('恭喜您入驻成功')
  await app.tap('关闭')
  await line(app, '个人电子签').getByText('已认证').waitFor()
  await line(app, '创建人实名').getByText('审核通过').waitFor()
  await tapLink(app, '创建企业记录', '查看')
  await app.see('中小货主-个人')
  await app.back()
  // `count()` looks once and doesn't wait. Without this pause a second greeting that is still on
  // its way would go unnoticed.
  await app.settled()
  expect(await app.page.getByRole('dialog').count()).toBe(0)
})

test('who closes the agreement after their registration lands on their profile', LONG, async () => {
  const app = await becomePersonalShipper()
  await app.see('阅读协议')
  await app.back()
  await arriveAt(app, PROFILE)
  await line(app, '个人电子签').getByText('未认证').waitFor()
})

test('who goes back while they are registered finds their company on their profile', LONG, async () => {
  const app = await beginAsSmallShipper()
  await fillInPersonalShipper(app)
  // Set before the tap, so that the registration is caught on its way out and the person can leave
  // while it is pending.
  const { held } = await app.hold('psn-cgoer/register')
  await app.tap('确定')
  const registration = await held
  await app.back()
  await app.see('请进行企业信息认证，完成企业身份激活')
  // The profile has asked for the user by then.
  await app.page.waitForTimeout(1000)
  // What the profile knows of the user is now older than the registration, so it has to ask again
  // by itself to show the new state.
  await registration.continue()
  await app.see('创建中小货主-个人成功')
  await line(app, '个人电子签').getByText('未认证').waitFor()
})

test('who stays on their form because the agreement didn’t come isn’t registered twice', LONG, async () => {
  // The agreement's address is answered with an empty object, so the registration succeeds but
  // there is no page to go on to.
  await control('fail?path=get-agreement-url&model={}')
  const app = await becomePersonalShipper()
  await app.see('获取协议失败，请重试')
  await app.tap('确定')
  // The second 确定 has to be answered with this notice instead of another registration.
  await app.see('已提交成功，请返回个人中心')
})

test('a personal shipper shows a new card, but not the same one twice', LONG, async () => {
  const app = await openApp({ as: '13800000004', path: PROFILE })
  await tapLink(app, '创建人实名', '去更新')
  await app.tap('同意')
  await provePhone(app)
  // The number identifies the person, so a new card may change its dates but not this field.
  expect(await field(app, '身份证号').isDisabled()).toBe(true)
  await app.tap('提交')
  await app.see('本次上传内容与现有数据一致，请勿重复提交')

  // Listens only after the unchanged card was turned down, so the one body below belongs to the
  // changed card.
  const changes = sentTo(app, 'update-business-certification')
  await app.tap('长期有效', 'checkbox')
  await app.tap('提交')
  await app.see('提交成功')
  await app.see('实名审核中')
  // A card without an end is sent with the last day of 2099 as its end date, next to the flag for
  // it.
  expect(changes).toMatchObject([
    { plfCompanyQualPsnApplyCommand: { validEndDate: '2099-12-31', validIsLong: '11', gender: 2 } },
  ])
})
