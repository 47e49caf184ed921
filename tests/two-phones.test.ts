// Two people open the same record. What the first one changes must outlast what the second one sends.
import { expect, test } from 'vitest'
import { SOURCES, WAYBILLS } from '../sandbox/trade/seed/ids'
import { openApp } from './app'
import type { App } from './bad-day'
import { typeInto } from './typing'

async function openTwice(path: string, enter: (app: App) => unknown = () => {}) {
  const phones = [await openApp({ as: 'owner', path }), await openApp({ as: 'owner', path })]
  for (const phone of phones) {
    await enter(phone)
    await phone.settled()
  }
  return phones
}

const retypeField = (label: string, text: string) => (app: App) =>
  typeInto(app.page.getByRole('textbox', { name: label, exact: true }), text)

/** On the number pad, in place of the last digit. */
async function retype({ page }: App, field: RegExp, digit: string, end: string) {
  await page.getByRole('button', { name: field }).tap()
  const pad = page.getByRole('group', { name: '数字键盘' })
  for (const name of ['删除', digit, end]) await pad.getByRole('button', { name, exact: true }).tap()
}

const MODIFICATION = `/subs/receive/modify-waybill/index?waybillId=${WAYBILLS.networkUnloaded}`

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
