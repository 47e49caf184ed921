/*
 * Proves a person's identity by card photos, by typing or by a taken-over driver's record, and
 * checks what is shown, sent and kept. `openIdentity` opens a new phone on the page and adds its
 * fields and steps to what `openApp` gives. The phones of one test share the sandbox, so a second
 * call sees what the first has handed in. What recognition reads and how the audit ends is set
 * through `control` before the page opens.
 */
import { expect, test } from 'vitest'
import { control, openApp } from '../app'
import { UNKNOWN } from '../bad-day'
import { chooseInto } from '../pictures/photos'
import { typeInto } from '../typing'

const IDENTITY = '/subs/login/identity/index'
const NEWCOMER = '13800000005'
const FRONT = '上传身份证人像面'
const BACK = '上传身份证国徽面'

async function openIdentity(as = NEWCOMER, query = '') {
  const app = await openApp({ as, path: IDENTITY + query })
  const { page } = app
  return {
    ...app,
    name: page.getByPlaceholder('请输入姓名'),
    number: page.getByPlaceholder('请输入身份证号'),
    submit: page.getByRole('button', { name: '提交' }),
    // Each photo is followed by a wait for a field that it brings, so the second upload starts
    // only when the first has been dealt with.
    async photographBoth() {
      await chooseInto(page, FRONT)
      await app.see('姓名')
      await chooseInto(page, BACK)
      await app.see('有效期限')
    },
    // The number is entered on the app's own keys, one button for each character, and 完成 puts them
    // away. A second call goes on behind what is already there.
    async typeNumber(number: string) {
      await page.getByPlaceholder('请输入身份证号').tap()
      for (const key of number) await app.tap(key)
      await app.tap('完成')
    },
  }
}

test('two photos fill the form, it is approved at once, and is there at the next visit', async () => {
  const { see, tap, name, number, submit, photographBoth, route } = await openIdentity()
  // An empty form is handed in first, to see it refused before any photo is there.
  await submit.tap()
  await see('请先上传身份证并补全信息')
  await photographBoth()
  expect(await name.inputValue()).toBe('唐雨桐')
  // Seventeen characters are fixed. The eighteenth is the check character, which follows from
  // them, and is left open here.
  expect(await number.inputValue()).toMatch(/^32058319880612005.$/)
  await tap('提交')
  await see('审核已通过')
  expect(await route()).toBe('/pages/home/index')

  // Another phone with nothing stored, so the approval and both pictures can only come from the
  // sandbox.
  const again = await openIdentity()
  await again.see('审核通过')
  expect(await again.page.locator('img[src*="/storage/"]').count()).toBe(2)
  await again.number.tap()
  await again.see('禁止修改身份证号')
  await again.tap('提交')
  await again.see('本次上传内容与现有数据一致，请勿重复提交')
})

test('without recognition the photos stay, the card is typed by hand and waits for its audit', async () => {
  await control('recognition?mode=off')
  const { see, tap, name, number, photographBoth, typeNumber, route } = await openIdentity()
  await photographBoth()
  await see('OCR识别失败，请重试')

  // Latin letters and the space are dropped while typing, but the middle dot stays, as it belongs
  // to such names.
  await typeInto(name, 'Ma 买买提·艾力')
  expect(await name.inputValue()).toBe('买买提·艾力')
  await typeNumber('11010519491231')
  await see('身份证号格式不正确')
  // The field holds 14 characters, and these five would make 19. It stops at 18, so the last 7 is
  // lost and the X ends the number.
  await typeNumber('002X7')
  expect(await number.inputValue()).toBe('11010519491231002X')
  await tap('长期有效', 'checkbox')
  await tap('提交')
  await expect.poll(route).toBe('/subs/login/identity/success')

  const waiting = await openIdentity()
  await waiting.see('审核中')
  // While the audit runs the card can be neither replaced nor handed in again.
  expect(await waiting.texts('button')).not.toContain('替换')
  expect(await waiting.submit.count()).toBe(0)
})

test('a number that is in use elsewhere empties the form', async () => {
  // The card that is recognised belongs to another account, whose last four digits, 0001, the
  // message has to name.
  await control('recognition?cardOf=13800000001')
  const { page, see, gone, tap } = await openIdentity()
  await chooseInto(page, FRONT)
  await see('您上传的身份证号已被手机尾号【0001】认证，可直接使用该手机号登录。如果有疑问请联系客服')
  await see('联系客服')
  await tap('重新实名')
  await gone('姓名')
  await see(FRONT)
})

test('a name that the register refuses is marked until it is corrected', async () => {
  const { see, gone, tap, name, photographBoth } = await openIdentity()
  await photographBoth()
  // One character short of the name on the card, which is enough for the register to refuse the
  // pair.
  await typeInto(name, '唐雨')
  await tap('提交')
  await tap('手动修改')
  await see('身份证姓名二要素失败，请确认准确性')
  await typeInto(name, '唐雨桐')
  // The refusal concerns name and number together, so correcting the name has to leave no mark at
  // the number either.
  await gone('身份证号二要素失败，请确认准确性')
  await tap('提交')
  await see('审核已通过')
})

test('a personal shipper renews their card: the number stays, and their company’s papers follow', async () => {
  await control('real-name?account=13800000004&status=50')
  // The new photo shows somebody else's card, so a number taken from it would differ from the
  // person's own. That makes the comparison below tell something.
  await control('recognition?cardOf=13800000001')
  const { page, see, tap, name, number } = await openIdentity('13800000004')
  await see('已过期')
  const own = await number.inputValue()
  await chooseInto(page, FRONT)
  await see('禁止修改身份证号')
  expect(await number.inputValue()).toBe(own)
  await typeInto(name, '苏念安')

  // The person's card and the company's papers go out as separate requests. With the second
  // failing, the whole step counts as failed and has to be repeatable.
  await control('fail?path=update-business-certification&status=500')
  await tap('提交')
  await see(UNKNOWN)

  // Listening starts before the tap, as the request could otherwise be gone before anyone waits
  // for it. The repeated request must still name what was changed: the name and the front, not the
  // number or the back.
  const sent = page.waitForRequest(/submit-verify/)
  await tap('提交')
  expect((await sent).postDataJSON()).toMatchObject({
    userBaseId: '710004',
    idCardDeadline: expect.stringMatching(/^\d{8}$/),
    backImageOssKey: 'assets/shipper/images/idcard2.png',
    modifyField: { realName: true, idNumber: false, frontImageOcr: true, backImageOcr: false },
  })
  await see('提交成功')
})

test('for the campaign an employee acts as the person they are, and ends on its page', async () => {
  await control('real-name?account=13800000001&status=40&remark=照片模糊')
  const { page, see, tap, back, route } = await openIdentity('owner', '?fromRewardRecruit=1')
  await see('照片模糊')
  const sent = page.waitForRequest(/submit-verify/)
  // A request that the employee makes as themselves, to compare with. Different authorization
  // headers show that the card was sent under another login.
  const own = page.waitForRequest(/get-user-info/)
  await tap('提交')
  expect((await sent).headers().authorization).not.toBe((await own).headers().authorization)
  await expect.poll(route).toBe('/subs/login/identity/success')
  // Back from the success page leads to the campaign, not into the form that has just been sent.
  await back()
  await expect.poll(route).toBe('/subs/user/recruit/index')
})

test('a driver’s record is taken over, and its person can’t be changed', async () => {
  // The record has to exist before the page opens, since the page offers it right away.
  await control(`driver-record?account=${NEWCOMER}`)
  const { page, see, tap, name } = await openIdentity()
  await page.getByRole('radio').tap()
  await tap('确认绑定')
  await tap('确认')
  await name.tap()
  await see('禁止修改姓名')
  await tap('提交')
  await see('提交成功')
})
