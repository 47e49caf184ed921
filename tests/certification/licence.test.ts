/*
 * Walks through the business licence form: as the first step of a new certification, as a change
 * to an approved licence, and after a refusal. What a photo is read as comes from the server, so
 * the tests set that answer through `control` before the photo is chosen. Some walks leave halfway
 * and come back, to see which draft is offered again and what it holds. Others listen with
 * `sentTo` to prove what reached the server, or that nothing did.
 */
import { expect, test } from 'vitest'
import { control, openApp } from '../app'
import { UNKNOWN } from '../bad-day'
import { chooseInto } from '../pictures/photos'
import { PROFILE } from '../profile/lines'
import { typeInto } from '../typing'
import {
  arriveAt,
  COMPANY_KIND,
  field,
  fillInLicence,
  goToPermit,
  LETTER,
  LICENCE,
  ME,
  photograph,
  sentTo,
} from './steps'

const PERSONAL_SHIPPER = '13800000004'
const NEWCOMER = '13800000005'
const REFUSED = '13800000007'

test('a certification that was given up or reloaded is offered again, and is checked before the company is created', async () => {
  const app = await openApp({ as: NEWCOMER, path: `${LICENCE}?type=add&value=1` })
  const { page, tap, see, reload } = app
  await fillInLicence(app)
  // This short name is taken, and the notice has to be closed before another can be typed.
  await typeInto(field(app, '企业简称'), '云栈建材')
  await see('该企业简称已存在，请重新编辑企业简称。')
  await tap('确认')
  await typeInto(field(app, '企业简称'), '雨桐商贸')

  await tap('返回')
  await tap('随便看看', 'checkbox')
  await tap('放弃认证')
  await arriveAt(app, PROFILE)
  // Choosing a kind of company again offers the draft that was just given up, with the short name
  // as it was last typed.
  await app.open(`${COMPANY_KIND}?type=add`)
  await tap('继续编辑')
  await expect.poll(() => field(app, '企业简称').inputValue()).toBe('雨桐商贸')

  const number = field(app, '法定代表人身份证号')
  // Kept so that the right number can be put back after the wrong one was refused.
  const own = await number.inputValue()
  // Belongs to no match with the name, so the form has to stay where it is until the number is
  // right again.
  await typeInto(number, '320583198806120000')
  await tap('下一步')
  await see('法人身份证二要素校验结果不一致')
  await typeInto(number, own)
  await tap('下一步')
  await arriveAt(app, LETTER)

  await reload()
  // The app has to have started after the reload before it can be sent to another page.
  await page.locator('[data-route]').first().waitFor()
  // A later step opened by itself also offers the draft. It resumes at the licence, whose 下一步
  // leads back here.
  await app.open(LETTER)
  await tap('继续编辑')
  await tap('下一步')
  await arriveAt(app, LETTER)
})

test('a legal person whom the licence was misread for is asked about once', async () => {
  const misread = {
    businessLicenseOcrDTO: {
      creditcode: '91320583MA00062005',
      name: '雨桐商贸有限公司',
      frname: '沈雨相',
      longTermValid: true,
      regcap: '5000000',
    },
  }
  // Encoded because the whole answer travels inside a query string. The licence is the first photo
  // that `fillInLicence` takes, so it is the one that gets this answer.
  await control(`fail?path=ocr/recognize&model=${encodeURIComponent(JSON.stringify(misread))}`)
  const app = await openApp({ as: NEWCOMER, path: `${LICENCE}?type=add&value=1` })
  const { tap, see } = app
  await fillInLicence(app)
  const number = field(app, '法定代表人身份证号')
  const own = await number.inputValue()
  await typeInto(number, '320583198806120000')
  // The name now comes from the identity card, which was read after the licence and differs from
  // the misread one.
  const name = await field(app, '法定代表人').inputValue()
  await tap('下一步')
  await see(`营业执照上识别为「沈雨相」，是否以「${name}」提交？`)
  await tap('确定')
  await see('法人身份证二要素校验结果不一致')
  await typeInto(number, own)
  const created = sentTo(app, 'createCompany')
  // With the number corrected the form moves straight on. Had the question about the name come up
  // again, the next page wouldn't be reached.
  await tap('下一步')
  await arriveAt(app, LETTER)
  expect(created).toMatchObject([{ businessLicenseCreateCommand: { name } }])
})

test('a refused licence says why, and is handed in again', async () => {
  const app = await openApp({ as: REFUSED, path: `${LICENCE}?type=update` })
  const { page, tap, see } = app
  await see('营业执照 审核不通过')
  await page.getByText('不通过原因：营业执照照片反光').waitFor()
  const changes = sentTo(app, 'update-business-certification')

  // The refused picture isn't handed in again while the new one is still being read.
  const code = await field(app, '统一社会信用代码').inputValue()
  const misread = {
    businessLicenseOcrDTO: {
      creditcode: '91320583MA0OO61OO4',
      name: '许记建材有限公司',
      longTermValid: true,
    },
  }
  await control(`fail?path=ocr/recognize&model=${encodeURIComponent(JSON.stringify(misread))}`)
  // Holds the reading back, so that there is a moment in which the picture is chosen but not yet
  // understood.
  const reading = await app.hold('/ocr/recognize')
  await chooseInto(page, '上传营业执照')
  await see('识别中...')
  await tap('提交')
  await see('图片上传中，请稍候')
  await (await reading.held).continue()
  // The misread code has the letter O in four places. The form keeps the code it had, and that one
  // is checked in the request below.
  await see('照片上是另一个统一社会信用代码，已保留原代码')
  // A comma only separates groups of three digits, so 12,5 is no number here.
  await typeInto(field(app, '注册资本（万元）'), '12,5')
  await tap('提交')
  await see('请输入正确的数字')
  // The comma is dropped and the Chinese full stop is taken as a decimal point: 2,370。5 is sent as
  // 2370.5.
  await typeInto(field(app, '注册资本（万元）'), '2,370。5')
  await tap('提交')
  await see('提交成功')
  await arriveAt(app, ME)
  expect(changes).toMatchObject([
    {
      companyId: '61004',
      socialCreditCode: code,
      name: '许禾川',
      registeredCapital: 2370.5,
      frontFileUrl: expect.stringMatching(/^rdkBusinessLicense\//),
    },
  ])

  await app.open(`${LICENCE}?type=update`)
  // Once the licence has been handed in again, its short name can no longer be edited.
  await page.getByRole('textbox', { name: '企业简称', disabled: true }).waitFor()
})

test('a changed licence keeps its legal person and its administrator, whichever edition’s form shows it', async () => {
  const app = await openApp({ as: 'owner', path: `${LICENCE}?type=update` })
  const { tap, see, open } = app
  // Changes the capital, and ends with the review passed, so that the next change starts from an
  // approved licence. The button's name is passed in because the editions label it differently.
  async function change(capital: string, button: string) {
    await field(app, '注册资本（万元）').fill(capital)
    await tap(button)
    await see('提交成功')
    await arriveAt(app, ME)
    await control('certification')
  }
  await change('600', '提交')
  // Puts the company into the edition whose form shows the administrator's account. The change
  // made there mustn't lose the legal person, who is looked for after switching back.
  await control('company?companyId=61001&carryCooperatorType=60')
  await open(`${LICENCE}?type=update`)
  await expect.poll(() => field(app, '管理员账号').inputValue()).toBe('owner')
  await change('700', '确定')
  await control('company?companyId=61001&carryCooperatorType=70')
  await open(`${LICENCE}?type=update`)
  await expect.poll(() => field(app, '法定代表人').inputValue()).toBe('赵云川')
  await expect.poll(() => field(app, '法定代表人详细地址').inputValue()).toContain('昆山')
})

test('a certification that was accepted without an answer isn’t offered as unfinished', async () => {
  const app = await openApp({ as: NEWCOMER, path: `${LICENCE}?type=add&value=1` })
  await goToPermit(app, NEWCOMER)
  // The server takes the certification, but its answer gets lost, so the page can't tell whether
  // it worked.
  await control('fail?path=certification-new&lose=1')
  await app.tap('跳过并提交')
  await app.see(UNKNOWN)
  await app.open(`${COMPANY_KIND}?type=add`)
  await app.see('上次的认证已提交，请等待审核')
  // An offer to continue would be a dialog. The notice above has been waited for, so the page has
  // had its say by now.
  expect(await app.page.getByRole('dialog').count()).toBe(0)
})

test('a company that only manages its trucks needs a licence and an account for its administrator', async () => {
  // No agreements are found, so a placeholder title has to stand in for them further down.
  await control('fail?path=/protocol/batch-query-list&model=[]')
  const app = await openApp({ as: PERSONAL_SHIPPER, path: `${LICENCE}?type=add&value=1` })
  const { page, tap, see, fill } = app
  // Another person's papers are left over from the professional edition, whose form shows the identity card.
  await control('recognition?cardOf=13800000001')
  await fillInLicence(app)
  await tap('返回')
  await tap('放弃认证')
  await arriveAt(app, PROFILE)
  // Photos are read as the account's own papers again, after the draft was filled with somebody
  // else's.
  await control('recognition')
  await tap('创建企业')
  await tap('同意')
  await tap('管车版', 'radio')
  await page.getByText('《S22未获取到协议》').waitFor()
  await tap('同意开启管车版功能', 'checkbox')
  await tap('确认')
  await photograph(app, '营业执照', '企业名称')
  await typeInto(field(app, '企业简称'), '念安车队')
  await fill('请输入管理员账号', 'nianan01')
  // A login drops blanks, so a password can't have any.
  for (const placeholder of ['请输入管理员密码', '请再次输入管理员密码'])
    await fill(placeholder, 'Truck 2468')
  // The draft is kept in the browser's storage, where a password mustn't end up. It is looked for
  // without the blank, as the form takes it.
  expect(await page.evaluate(() => localStorage.getItem('enterprise_form_cache'))).not.toContain('Truck2468')
  const founded = sentTo(app, 'central-enterprise-certification-entry')
  await tap('确定')
  await see('提交成功')
  expect(founded).toMatchObject([
    { legalPerson: '苏念安', name: '苏念安', idCardNo: '', idCardFrontOsskey: '' },
  ])
  await control('certification')

  // A second app, not signed in, tries the new account. The password was typed with a blank and is
  // entered here without it.
  const admin = await openApp({ path: '/subs/login/login/index' })
  await admin.fill('请输入用户名', 'nianan01')
  await admin.fill('请输入密码', 'Truck2468')
  await admin.tap('登录')
  await admin.tap('同意并登录')
  await admin.see('登录成功')
})

test('the creator takes over their own card once the licence names them; a company that is known is refused', async () => {
  const app = await openApp({ as: PERSONAL_SHIPPER, path: `${LICENCE}?type=add&value=1` })
  const { tap, see } = app
  await tap('创建人是法人', 'checkbox')
  // Whether the creator is the legal person depends on the name on the licence, so the box can't
  // be ticked before there is one.
  await see('请先上传营业执照')
  await photograph(app, '营业执照', '企业名称')
  await tap('创建人是法人', 'checkbox')
  // Shown in full here: seventeen fixed digits and a last character of any kind.
  await expect.poll(() => field(app, '法定代表人身份证号').inputValue()).toMatch(/^32058319880612004.$/)

  await typeInto(field(app, '企业简称'), '念安商贸')
  await typeInto(field(app, '统一社会信用代码'), '91320583MA00061001')
  await see('该企业已入驻平台，请联系企业管理员')
  const created = sentTo(app, 'createCompany')
  await tap('下一步')
  // An empty list proves nothing while a request might still follow, so the app has to come to
  // rest first.
  await app.settled()
  expect(created).toEqual([])
})
