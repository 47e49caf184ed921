/*
 * Follows a company's papers through the profile, the records and the forms behind them, whether
 * approved, refused, waiting for a signature or failing to load. Rows are reached by their
 * accessible names with the helpers of lines.ts. The sandbox is changed through control between
 * steps, and a failure has to be set before the tap or the opening that is to meet it.
 */
import { expect, test } from 'vitest'
import { control, openApp } from '../app'
import { arriveAt, ME, PERMIT } from '../certification/steps'
import { line, PROFILE, tapLink, toProfile } from './lines'

const RECORDS = '/subs/user/business-records/index'
const LONG = { timeout: 90_000 }

test('an administrator looks over their papers, says who they are, and adds an edition', LONG, async () => {
  const app = await openApp({ as: 'owner', path: ME })
  const { page, tap, see } = app
  await toProfile(app)
  await line(app, '营业执照').getByText('审核通过').waitFor()
  await tapLink(app, '道路运输经营许可证', '去更新')
  await see('认证授权')
  await tap('不同意')
  await tapLink(app, '道路运输经营许可证', '去更新')
  await tap('同意')
  await arriveAt(app, PERMIT)
  await app.back()

  await tapLink(app, '我的身份', '去完善')
  await tap('经销商', 'radio')
  // 钢材建材 is tapped twice and so ends unticked. Two kinds of goods remain, and the profile must
  // show exactly their two descriptions, joined by a bar.
  for (const goods of ['大宗货物', '钢材建材', '农副产品', '钢材建材']) await tap(goods, 'checkbox')
  await tap('确认选择')
  await see('保存成功')
  await line(app, '我的身份').getByText('去编辑').waitFor()
  await see('煤炭、矿石、砂石 | 粮食、果蔬、饲料')

  // Just one failure: the page first shows a placeholder for the agreement's title, and 重新加载 then
  // fetches the real one.
  await control('fail?path=/protocol/batch-query-list&status=500&times=1')
  await tap('增加业务范围')
  expect(await page.getByRole('radio', { disabled: false }).count()).toBe(1)
  await tap('管车版', 'radio')
  await page.getByText('《S22未获取到协议》').waitFor()
  await tap('重新加载')
  await see('《管车版服务协议》')
  await tap('确认')
  await see('请先阅读并同意协议')
  await tap('同意开启管车版功能', 'checkbox')
  await tap('确认')
  await see('业务范围变更成功')
  await arriveAt(app, ME)
  await toProfile(app)
  await see('营业执照')
  expect(await page.getByText('增加业务范围').count()).toBe(0)
})

test('what has failed to load says so, and what the user may not see is left out', LONG, async () => {
  await control('fail?path=new-query-by-company-id&status=500&times=1')
  const app = await openApp({ as: 'owner', path: PROFILE })
  await app.tap('加载失败，点击重试')
  await line(app, '授权委托书').getByText('去变更').waitFor()
  // What is known of the account stands in for its latest status.
  await control('fail?path=latest-status&status=500&times=9')
  await app.open(PROFILE)
  await line(app, '授权委托书').getByText('去变更').waitFor()
  await control('heal')

  await control('fail?path=page-company-apply&status=500&times=1')
  // The list and the signing states fail separately. 重试 brings back the list, and the lost states
  // are then reported by a message of their own.
  await control('fail?path=batch-company-status&status=500&times=1')
  await tapLink(app, '创建企业记录', '查看')
  await app.tap('重试')
  await app.see('签署状态加载失败，请下拉刷新')

  await control('withhold?funcId=165659046714701')
  const employee = await openApp({ as: '13800000002', path: PROFILE })
  await line(employee, '企业电子签').waitFor()
  // A count of zero also holds on a half-loaded page, so everything has to settle before the
  // absences are checked.
  await employee.settled()
  expect(await employee.page.getByText(/企业信息|我的身份/).count()).toBe(0)
  expect(await employee.page.getByRole('dialog').count()).toBe(0)
})

test("the records tell the reviewer's opinion, and lead to that company's form", LONG, async () => {
  const app = await openApp({ as: '13800000007', path: RECORDS })
  await app.see('审核意见：营业执照照片反光，统一社会信用代码无法辨认，请重新拍摄')
  await tapLink(app, '营业执照', '去更新')
  await app.see('营业执照 审核不通过')
})

test(
  'a letter that waits for its signature has its text message; a refused one gives way to the old',
  LONG,
  async () => {
    await control('letter-online?companyId=61001')
    const app = await openApp({ as: 'owner', path: PROFILE })
    const { page, tap, see } = app
    // Without this permission the page could be refused when it copies the link, and so could the
    // test when it reads the clipboard back.
    await page.context().grantPermissions(['clipboard-read', 'clipboard-write'])
    await line(app, '授权委托书').getByText('签署中').waitFor()
    await tapLink(app, '查看签约短信', '查看')
    await app.fill('请输入法人手机号', '19400000001')
    expect(await page.getByRole('button', { name: '查询' }).isDisabled()).toBe(true)
    await app.fill('请输入法人手机号', '13800000001')
    await tap('查询')
    await page.getByRole('button', { name: /^http/ }).tap()
    await see('签署链接复制成功,请打开浏览器签署')
    expect(await page.evaluate(() => navigator.clipboard.readText())).toContain('/h5/sign/letter-61001')
    await tap('确定')

    await control('certification?refuse=签署人不是法定代表人')
    await tapLink(app, '创建企业记录', '查看')
    await see('审核意见：签署人不是法定代表人')
    await tapLink(app, '营业执照', '查看原管理员')
    await see('被授权人身份证号')
    await tap('公司信息展示此证件')
    await see('公司信息展示此证件成功')
    // The refused letter no longer decides the line: after the earlier administrator's papers have
    // been chosen for display, it reads 审核通过 instead of 签署中.
    await line(app, '授权委托书').getByText('审核通过').waitFor()
  },
)

test('a refused change of the phone number is asked for once; a number can be given up', LONG, async () => {
  const app = await openApp({ as: '13800000005', path: PROFILE })
  await control('fail?path=check-telephone-is-changed&code=CU-500&refuse=本月已修改过')
  // A failure set without times meets a single call, as the retries in confirmation.test.ts show.
  // The refusal in the second round therefore comes from what the app remembers of the first.
  for (let taps = 0; taps < 2; taps++) {
    await app.tap('修改手机号')
    await app.see('本月已修改过')
    await app.tap('我知道了')
  }

  await app.tap('注销手机号')
  // The confirmation stands in an embedded frame, which locators of the page itself do not enter.
  await app.page.frameLocator('iframe').getByRole('button', { name: '确认注销' }).tap()
  await arriveAt(app, '/subs/login/login/index')
})
