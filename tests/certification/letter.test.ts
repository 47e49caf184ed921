/*
 * Walks through the form that names a company's trustee: the legal person, proven by phone or
 * face, or somebody else with a stamped letter or an online signature. Most walks open it directly
 * as a change, while the shipper reaches it by way of the licence. `control` decides whose card is
 * recognised and which requests fail, and bodies gathered by `sentTo` show what was sent and what
 * wasn't.
 */
import { expect, test } from 'vitest'
import { control, openApp } from '../app'
import { typeInto } from '../typing'
import {
  arriveAt,
  field,
  fillInLicence,
  LETTER,
  LICENCE,
  ME,
  PERMIT,
  photograph,
  provePhone,
  sentTo,
  tapOutside,
} from './steps'

const CHANGE = `${LETTER}?type=update`
/** Its operator doesn't know it under the legal person's name. */
const FOREIGN_NUMBER = '13955550000'

test('a number that isn’t the legal person’s replaces their own only after their face was checked', async () => {
  const app = await openApp({ as: 'owner', path: CHANGE })
  const { tap, see, fill } = app
  const rebindings = sentTo(app, 'change-legal-telephone')
  const proofs = sentTo(app, 'update-identity-card')
  // The form has to be loaded before the checkbox is touched.
  await app.page.getByRole('button', { name: '选择手机号' }).waitFor()
  // Whoever turns to another trustee and back has the legal person's number again.
  await tap('受托人是法人', 'checkbox')
  await tap('受托人是法人', 'checkbox')
  await expect.poll(() => field(app, '手机号').inputValue()).toBe('13800000001')
  await fill('请输入法人手机号', '13800000002')
  await see('该手机号已被占用')
  await tap('更换手机号')
  await fill('请输入法人手机号', FOREIGN_NUMBER)
  await provePhone(app)

  // Submits, goes through the outside face check with the given result and returns to the form. It
  // waits for the app to settle because the next line may claim that nothing was sent, which is
  // only worth something once nothing is pending.
  async function checkFace(result: string) {
    await tap('提交')
    await tap('确定')
    await see('法人手机号校验不通过，该手机号不是法人手机号。')
    await tap('继续人脸识别')
    await tap('同意')
    await tapOutside(app, result)
    await arriveAt(app, LETTER)
    await app.settled()
  }
  await checkFace('识别失败')
  // A failed check neither replaces the number nor hands in a proof. Both lists are live arrays,
  // so they keep filling for the checks below.
  expect([rebindings, proofs]).toEqual([[], []])
  await checkFace('识别成功')
  await expect.poll(() => proofs).toMatchObject([{ authMode: 3, userName: '赵云川' }])
  // Not polled: the new number has to be on its way by the time the proof is seen.
  expect(rebindings).toMatchObject([{ newTelephone: FOREIGN_NUMBER }])

  // The face counts for the changed number now, so this submission isn't stopped again.
  await tap('提交')
  await see('提交成功')
  await arriveAt(app, ME)
})

test('another trustee needs a stamped letter and their card, and a refused letter comes back as it was sent', async () => {
  const app = await openApp({ as: 'owner', path: CHANGE })
  const { page, tap, see } = app
  await tap('受托人是法人', 'checkbox')
  await tap('线下签约', 'radio')
  await tap('提交')
  await see('请上传授权书')
  // The template's link is written to the clipboard, so the permission has to be there before the
  // tap.
  await page.context().grantPermissions(['clipboard-write'])
  await page.getByText('点击下载委托书模板').tap()
  await see('下载链接已复制，请到浏览器中打开下载。')
  await tap('确定')

  await photograph(app, '授权委托书')
  // Set between the letter and the card, so that the card is read as this person's. Their number
  // is then filled in and locked.
  await control('recognition?cardOf=13800000002')
  await photograph(app, '身份证人像面')
  await photograph(app, '身份证国徽面')
  await expect.poll(() => field(app, '手机号').inputValue()).toBe('13800000002')
  expect(await field(app, '手机号').isDisabled()).toBe(true)
  // Behind a picture code, too, the text message must be of the kind that this form needs.
  await control('fail?path=verification-code/check&model={"flag":true}')
  await tap('获取验证码')
  await page.getByAltText('图形验证码').waitFor()
  await app.fill('请输入图形验证码', '8888')
  await tap('确定')
  await see('短信验证码发送成功')
  await typeInto(field(app, '短信验证码'), '123456')
  await tap('提交')
  await see('提交成功')

  // The text after `refuse` becomes the reviewer's reason. Reopening the form has to show the
  // refusal with the offline choice and the trustee's name still in place.
  await control('certification?refuse=公章不清晰')
  await app.open(CHANGE)
  await see('授权委托书 审核不通过')
  await page.getByRole('radio', { name: '线下签约', checked: true }).waitFor()
  expect(await field(app, '受托人姓名').inputValue()).toBe('林晓禾')
})

test('a shipper who signs online opens the company’s account, sends the link, and needs no permit', async () => {
  const creator = '13800000004'
  const app = await openApp({ as: creator, path: `${LICENCE}?type=add&value=1` })
  const { tap, see, fill } = app
  await fillInLicence(app)
  await tap('下一步')
  await fill('请输入法人手机号', FOREIGN_NUMBER)
  await tap('受托人是法人', 'checkbox')
  await tap('下一步')
  await tap('去开通')
  await tapOutside(app, '确认开通')

  await see('将签署文件链接发送至法人手机号（请您确保手机号是法人手机号，防止无法签约）')
  // Routes are marked without their leading slash, hence the `slice(1)`. A count of one means that
  // returning from the account hasn't put a second copy of the form on top of the first.
  expect(await app.page.locator(`[data-route="${LETTER.slice(1)}"]`).count()).toBe(1)
  await fill('请输入法人手机号', '13912345678')
  await control('fail?path=send-message&refuse=短信发送失败')
  // The failure is used up by this tap, so the same button works the next time and the form
  // needn't be filled in anew.
  await tap('发送')
  await see('短信发送失败')
  const submitted = sentTo(app, 'certification-new')
  await tap('发送')
  await see('提交成功')
  // The creator is the trustee.
  expect(submitted).toMatchObject([{ orchCompanyAuthorizeApplyCommand: { authorizedMobile: creator } }])
  await tap('确定')
  await see('阅读协议')
})

test('an approved permit is sent again only when something has changed', async () => {
  const app = await openApp({ as: '13800000008', path: `${PERMIT}?type=update` })
  const { tap, see } = app
  await tap('提交')
  await see('本次上传内容与现有数据一致，请勿重复提交')
  // Ticking this is the only change, and it is enough for the same button to go through.
  await tap('长期有效', 'checkbox')
  await see('长期')
  await tap('提交')
  await see('提交成功')
  await arriveAt(app, ME)
})
