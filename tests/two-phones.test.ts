// Two people open the same record. What the first one changes must outlast what the second one sends.
import { expect, test } from 'vitest'
import { SOURCES, WAYBILLS } from '../sandbox/trade/seed/ids'
import { openApp } from './app'
import type { App } from './bad-day'
import { MILEAGE } from './places/fill-in-line'
import { typeInto } from './typing'

async function openTwice(path: string, enter: (app: App) => unknown = () => {}) {
  const phones = [await openApp({ as: 'owner', path }), await openApp({ as: 'owner', path })]
  for (const phone of phones) {
    await enter(phone)
    await phone.settled()
  }
  return phones
}

/** From a list, whose rows may be old by now. */
const byCard = (name: string, action: string) => (app: App) =>
  app.page
    .getByRole('article')
    .filter({ hasText: name })
    .getByRole('button', { name: action, exact: true })
    .tap()

const retypeField = (label: string, text: string) => (app: App) =>
  typeInto(app.page.getByRole('textbox', { name: label, exact: true }), text)

/** On the number pad, in place of the last digit. */
async function retype({ page }: App, field: RegExp, digit: string, end: string) {
  await page.getByRole('button', { name: field }).tap()
  const pad = page.getByRole('group', { name: '数字键盘' })
  for (const name of ['删除', digit, end]) await pad.getByRole('button', { name, exact: true }).tap()
}

async function setFence(app: App, stop: string, radius: string) {
  await app.tap(stop, 'tab')
  await app.tap('地址围栏开关', 'switch')
  await app.fill('请输入', radius)
}

const MODIFICATION = `/subs/receive/modify-waybill/index?waybillId=${WAYBILLS.networkUnloaded}`
const NAMES = encodeURIComponent(JSON.stringify({ waybillId: WAYBILLS.matchAccepted }))

test.each([
  {
    name: 'a goods source',
    path: `/subs/home/modify-goods/index?goodsId=${SOURCES.twoQuotes}`,
    button: '提交',
    first: (app: App) => retype(app, /^单价/, '5', '完成'),
    second: (app: App) => app.tap('增加'),
    operation: 'opt-goods-source',
    sent: /"modifyTotalQuantity":31,"modifyInctaxPrice":2205\b/,
    told: '修改成功',
  },
  {
    name: "a waybill's names and price",
    path: `/subs/waybill/modify-alias/index?query=${NAMES}`,
    button: '提交',
    first: (app: App) => app.fill('请输入运费单价', '1999.5'),
    second: (app: App) => app.fill('请输入备注', '雨天慢行'),
    operation: 'mdify-name-fee',
    sent: /"remark":"雨天慢行","unitPrice":1999.5\b/,
    told: '修改成功',
  },
  {
    name: 'a waybill that is received',
    path: MODIFICATION,
    button: '确定',
    first: (app: App) => retype(app, /^运费单价/, '5', '完成'),
    second: (app: App) => app.fill('请输入运单别名', '二号线'),
    operation: 'update-waybill-info',
    sent: /"unitPrice":75,.*"waybillAlias":"二号线"/,
    told: '修改成功',
  },
  {
    name: 'the weights of a waybill',
    path: `/subs/waybill/waybill-loss-ton-editor/index?waybillId=${WAYBILLS.networkUnloaded}&latestTrackingStatus=420`,
    button: '确定',
    first: retypeField('装货净重(吨)', '31.5'),
    second: retypeField('卸货净重(吨)', '31.4'),
    operation: 'updateHighwayBill',
    sent: /"loadWeight":"31500\.000","unloadWeight":"31400\.000"/,
    told: '保存成功',
  },
  {
    name: 'a loading, where one only looks',
    path: `/subs/waybill/waybill-detail/index?waybillId=${WAYBILLS.matchUnloaded}`,
    async enter(app: App) {
      await app.tap('查看跟踪', 'tab')
      await app.tap('修改已装货')
    },
    button: '提交',
    first: retypeField('装货净重(吨)', '30.5'),
    second: () => {},
    operation: 'modify-load-unload-info',
    sent: /"weight":30500/,
    told: '提交成功',
  },
  {
    name: 'an address of the book',
    path: '/subs/user/address-book/index',
    enter: byCard('太仓港三号堆场', '编辑'),
    button: '确定',
    first: retypeField('手机号', '13800138000'),
    second: retypeField('联系人姓名', '王五'),
    operation: 'common-address/update',
    sent: /"startSendLinker":"王五","startSendPhoneNumber":"13800138000"/,
    told: '地址更新成功',
  },
  {
    name: 'a common line',
    path: '/subs/user/common-ways/index',
    enter: byCard('太仓至杭州钢材线', '编辑'),
    button: '确认',
    first: (app: App) => app.fill(MILEAGE, '210'),
    second: (app: App) => app.fill('请输入且不可重复', '沪杭钢材线'),
    operation: 'update-line',
    sent: /"lineShortName":"沪杭钢材线",.*"lineMileage":210000/,
    told: '线路更新成功',
  },
  {
    name: 'a line with many stops',
    path: '/subs/user/common-ways/index',
    enter: byCard('苏南两装两卸', '编辑'),
    button: '确定',
    first: (app: App) => app.fill(MILEAGE, '210'),
    second: (app: App) => app.fill('请输入且不可重复', '苏南四点线'),
    operation: 'multi-line-address/update',
    sent: /"lineShortName":"苏南四点线",.*"lineMileage":210000/,
    told: '线路保存成功',
  },
  {
    name: 'the fences of a line',
    path: '/subs/user/address-book/line-fence/index?lineId=7400160',
    button: '确定',
    first: (app: App) => setFence(app, '装货点1', '3'),
    second: (app: App) => setFence(app, '卸货点2', '2.5'),
    operation: 'electronicFenceRadius',
    sent: /"electronicFenceRadius":3,"elecFenceSw":true.*"electronicFenceRadius":2.5,"elecFenceSw":true/,
    told: '设置成功',
  },
  {
    name: 'a contact',
    path: '/subs/user/tel-dict/index',
    enter: byCard('周立群', '编辑'),
    button: '确定',
    first: retypeField('手机号', '13800138000'),
    second: (app: App) => app.tap('报号联系人', 'checkbox'),
    operation: 'tel-dict/update',
    sent: /"tel":"13800138000","tags":\[0,1\]/,
    told: '编辑成功',
  },
  {
    name: 'a unit',
    path: '/subs/user/recv-send-loc-inst/index',
    enter: byCard('江阴澄砂建材经营部', '编辑'),
    button: '确定',
    first: retypeField('统一社会信用代码', '91320583MA00061009'),
    second: retypeField('单位名称', '江阴澄砂建材有限公司'),
    operation: 'recv-send-loc-inst/update',
    sent: /"name":"江阴澄砂建材有限公司","uscc":"91320583MA00061009"/,
    told: '编辑成功',
  },
  {
    name: 'the preferences of a company',
    path: '/subs/shipment/preference/index',
    button: '确定',
    first: (app: App) => app.tap('显示普货发货', 'switch'),
    second: (app: App) => app.tap('显示钢材发货', 'switch'),
    operation: 'saveTmplConfig',
    sent: /(.*"tmplVisibleStatus":"20"){2}/,
    told: '偏好设置保存成功',
  },
])('$name: both changes stay', async ({ path, enter, button, first, second, operation, sent, told }) => {
  const [one, other] = await openTwice(path, enter)
  await first(one)
  await one.tap(button)
  await one.see(told)
  await second(other)
  const request = other.page.waitForRequest(request => request.url().includes(operation))
  await other.tap(button)
  expect((await request).postData()).toMatch(sent)
  await other.see(told)
})

test('a weight corrected meanwhile is paid for once its sum was seen, with the subsidy that was entered', async () => {
  const [app] = await openTwice(`/subs/receive/full-confirm/index?waybillId=${WAYBILLS.networkUnloaded}`)
  await app.see('合计金额：2456.92元')
  await app.tap('补贴运费')
  const sheet = app.page.getByRole('dialog')
  for (const name of ['2', '0', '确定']) await sheet.getByRole('button', { name, exact: true }).tap()
  await app.see('合计金额：2478.90元')
  const other = await openApp({ as: 'owner', path: MODIFICATION })
  await retype(other, /^卸货净重/, '0', '确定')
  await other.tap('确定')
  await other.see('修改成功')

  await app.tap('确定')
  await app.see('金额已更新，请核对后再确定')
  await app.see('31.90吨')
  await app.settled()
  const request = app.page.waitForRequest(request => request.url().includes('/bms-sett-recv/'))
  await app.tap('确定')
  expect((await request).postDataJSON()).toMatchObject({ subsFrtfee: 20 })
  await app.see('收货成功')
})

test('goods are entrusted for the price and the quantity that they have by now', async () => {
  const path = `/subs/home/history-list/index?goodsId=${SOURCES.noQuotes}`
  const app = await openApp({ as: 'owner', path })
  await app.settled()
  const other = await openApp({
    as: 'owner',
    path: `/subs/home/modify-goods/index?goodsId=${SOURCES.noQuotes}`,
  })
  await retype(other, /^单价/, '5', '完成')
  await other.tap('增加')
  await other.tap('提交')
  await other.see('修改成功')

  const request = app.page.waitForRequest(/opt-goods-source/)
  await app.tap('委托找车')
  expect((await request).postDataJSON().delegationCommand).toEqual({
    entrustUnitPrice: 0.5,
    entrustQuantity: 5,
    entrustAmount: 2.5,
  })
})
