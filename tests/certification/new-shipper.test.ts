/*
 * Follows new companies through their whole certification: one from an unknown phone number to its
 * first published shipment, the other a logistics company that hands in its road permit at once
 * and is refused. The steps build on each other, since a later form opens only after the earlier
 * one was accepted. `control` plays the reviewer between them. The first walk runs on the page's
 * own clock, which is installed before registering so that the wait between two codes can be
 * skipped.
 */
import { expect, test } from 'vitest'
import { control, openApp } from '../app'
import type { App } from '../bad-day'
import { line, PROFILE, tapLink, toProfile } from '../profile/lines'
import {
  agree,
  chooseGoods,
  chooseSettlementPeriod,
  chooseValidity,
  openForm,
  PUBLISH,
  PUBLISHED,
  typePrice,
} from '../shipment/fill-in'
import { typeInto } from '../typing'
import { acceptAgreement, typeCode } from './e-seal-steps'
import {
  ACCOUNT,
  arriveAt,
  COMPANY_KIND,
  field,
  fillInLicence,
  LETTER,
  ME,
  PERMIT,
  photograph,
  provePhone,
  sentTo,
  tapOutside,
} from './steps'

const PHONE = '13912345678'

/**
 * Needs `page.clock` to be installed, because it ends by running the page's time forward. Signing
 * in with an unknown number creates the account.
 */
async function register(app: App) {
  await app.tap('手机号注册/登录', 'tab')
  await app.fill('请输入手机号', PHONE)
  await app.tap('获取验证码')
  await app.fill('请输入验证码', '123456')
  await app.tap('登录')
  await app.tap('同意并登录')
  await app.see('登录成功')
  // The next code can be asked for a minute later.
  await app.page.clock.runFor(60_000)
}

/** A new company's address book is empty. */
async function addPlace(app: App, side: string, place: string) {
  // Starts from the publishing form and returns to it with the new place filled in on the given
  // side, 装货地址 or 卸货地址.
  const { page, tap } = app
  await page.getByRole('group', { name: side }).getByRole('button', { name: '地址薄' }).tap()
  await tap('添加地址')
  await typeInto(page.getByPlaceholder('粘贴信息'), `联系人：李四 13862418805 地址：${place}`)
  await tap('识别')
  await page.getByRole('group', { name: '地址建议' }).getByRole('button', { name: place }).first().tap()
  // The chosen suggestion fills this field a little later. Going on before that could save the
  // address without its name.
  await expect.poll(() => field(app, '地址简称').inputValue()).toContain(place)
  await page.getByText('请选择组织').first().tap()
  await page.locator('.org-columns button').first().tap()
  await page.getByRole('dialog').getByRole('button', { name: '确定' }).tap()
  // The dialog and the form below it both have a 确定, so the dialog has to be gone before the next
  // one is tapped.
  await page.getByRole('dialog').waitFor({ state: 'detached' })
  await tap('确定')
  await app.see('地址添加成功')
  // Saving only adds the place to the book; it still has to be picked for the shipment.
  await page.getByRole('article').getByText(place).first().tap()
  await arriveAt(app, PUBLISH)
}

test(
  'a new phone number becomes a certified company, and publishes its first shipment',
  { timeout: 180_000 },
  async () => {
    const app = await openApp({ path: '/subs/login/login/index' })
    const { page, tap, see } = app
    await page.clock.install()
    // Each tab greets a new company with its guide.
    await page.addLocatorHandler(page.getByRole('dialog', { name: '新手引导' }), app.back)
    await register(app)

    await arriveAt(app, PROFILE)
    await tap('创建企业')
    await tap('同意')
    await tap('专业版', 'radio')
    await tap('确认')
    await see('营业执照')
    await tap('下一步')
    await see('请上传营业执照')
    await fillInLicence(app)
    expect(await field(app, '注册资本（万元）').inputValue()).toBe('500')
    await tap('下一步')

    await arriveAt(app, LETTER)
    await app.fill('请输入法人手机号', PHONE)
    // A wrong code is noticed at 下一步, not while typing. The right one is then accepted without
    // asking for another text message.
    await provePhone(app, '654321')
    await tap('下一步')
    await see('短信验证码错误')
    await typeInto(field(app, '短信验证码'), '123456')
    await tap('下一步')

    await arriveAt(app, PERMIT)
    // The permit can be left out at first. It is added further down, once the company itself is
    // certified.
    await tap('跳过并提交')
    await see('提交成功')
    await tap('确定')

    await acceptAgreement(app)
    await expect.poll(() => field(app, '公司名称').inputValue()).toBe('昆山雨桐商贸有限公司')
    await app.fill('请输入法人手机号', PHONE)
    await typeCode(app)
    await tap('确认')
    await see('企业核身成功')
    await tapLink(app, '创建企业记录', '查看')
    await line(app, '营业执照').getByText('审核中').waitFor()

    // Passes the review that was still pending a line above. The profile learns of it on the way
    // back.
    await control('certification')
    await app.back()
    await see('企业已认证')
    await tapLink(app, '道路运输经营许可证未认证', '去认证')
    await tap('同意')
    await arriveAt(app, PERMIT)
    await photograph(app, '道路运输经营许可证', '许可证号')
    await tap('提交')
    await see('提交成功')
    await arriveAt(app, ME)

    await toProfile(app)
    await tapLink(app, '企业开户信息未认证', '去认证')
    await tap('同意')
    await arriveAt(app, ACCOUNT)
    await photograph(app, '开户许可证')
    // Has no dot after the @, which is enough to be refused.
    await typeInto(field(app, '邮箱'), 'finance@yutong')
    await tap('提交')
    await see('邮箱格式不正确')
    await typeInto(field(app, '邮箱'), 'finance@yutong.cn')
    await tap('提交')
    // The form checks the confirmation last, after the address is in order, and can't be sent
    // without the signature.
    await see('请签署在线支付确认书')
    // The account for it came with the e-seal.
    await tap('签署线上支付确认书')
    await tapOutside(app, '确认签署')
    await see('线上支付确认书（已签署）')
    await tap('认证所需资料')
    await tap('我知道了')
    await tap('提交')
    await see('提交成功')
    await arriveAt(app, ME)

    // Passes the permit and the account as well, before the company publishes anything.
    await control('certification')
    await app.toTab('发货')
    await openForm(app)
    await addPlace(app, '装货地址', '太仓港')
    await addPlace(app, '卸货地址', '张家港')
    await chooseGoods(app, '玉米')
    await tap('运费单价')
    await typePrice(app)
    await chooseSettlementPeriod(app)
    await chooseValidity(app)
    await agree(app)
    await tap('立即发货')
    await see(PUBLISHED)
  },
)

test('a logistics company hands its permit in with the rest, is asked what it does, and can mend a refusal', async () => {
  const app = await openApp({ as: '13800000005', path: `${COMPANY_KIND}?type=add` })
  const { page, tap, see } = app
  await page.getByRole('button', { name: /物流公司/ }).tap()
  await fillInLicence(app)
  // Typed over the name that was read from the photo. The request below therefore lists
  // `companyName` as changed by hand, while the permit, left as it was read, has an empty list.
  await typeInto(field(app, '企业名称'), '昆山雨桐物流有限公司')
  await tap('下一步')

  await arriveAt(app, LETTER)
  await app.fill('请输入法人手机号', '13800000005')
  await provePhone(app)
  await tap('下一步')

  await arriveAt(app, PERMIT)
  await photograph(app, '道路运输经营许可证', '许可证号')
  const certifications = sentTo(app, 'certification-new')
  await tap('提交')
  await see('提交成功')
  // Licence and permit travel in one request. The account wasn't filled in and is sent as null.
  expect(certifications).toMatchObject([
    {
      companyType: '4',
      orchBusinessLicenseCreateCommand: { registeredCapital: 500, ocrTag: '["companyName"]' },
      orchRoadTransportCreateCommand: { licenseName: '昆山雨桐物流有限公司', ocrTag: '[]' },
      orchCompanyAcctOpenApplyCommand: null,
    },
  ])
  // The draft has to be gone after the submission, or it would be offered again as unfinished.
  expect(await page.evaluate(() => 'enterprise_form_cache' in localStorage)).toBe(false)

  await see('选择您的身份')
  // The question about their role can be left unanswered, and that leads to the profile tab.
  await app.back()
  await arriveAt(app, ME)

  // They belong to no company before the review has passed, and find this one among their records.
  await control('certification?step=1&refuse=照片模糊')
  await toProfile(app)
  await tapLink(app, '创建企业记录', '查看')
  // The reason given to `control` has to reach the creator word for word, and the refused licence
  // can be opened from the same record.
  await see('审核意见：照片模糊')
  await tapLink(app, '营业执照', '去更新')
  await see('营业执照 审核不通过')
})
