// Two people open the same record. What the first one changes must outlast what the second one sends.
import { expect, test } from 'vitest'
import { SOURCES, WAYBILLS } from '../sandbox/trade/seed/ids'
import { openApp } from './app'
import type { App } from './bad-day'

async function openTwice(path: string) {
  const phones = [await openApp({ as: 'owner', path }), await openApp({ as: 'owner', path })]
  for (const { settled } of phones) await settled()
  return phones
}

/** On the number pad, in place of the last digit. */
async function retype({ page }: App, field: RegExp, digit: string, end: string) {
  await page.getByRole('button', { name: field }).tap()
  const pad = page.getByRole('group', { name: '数字键盘' })
  for (const name of ['删除', digit, end]) await pad.getByRole('button', { name, exact: true }).tap()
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
  },
  {
    name: "a waybill's names and price",
    path: `/subs/waybill/modify-alias/index?query=${NAMES}`,
    button: '提交',
    first: (app: App) => app.fill('请输入运费单价', '1999.5'),
    second: (app: App) => app.fill('请输入备注', '雨天慢行'),
    operation: 'mdify-name-fee',
    sent: /"remark":"雨天慢行","unitPrice":1999.5\b/,
  },
  {
    name: 'a waybill that is received',
    path: MODIFICATION,
    button: '确定',
    first: (app: App) => retype(app, /^运费单价/, '5', '完成'),
    second: (app: App) => app.fill('请输入运单别名', '二号线'),
    operation: 'update-waybill-info',
    sent: /"unitPrice":75,.*"waybillAlias":"二号线"/,
  },
])('$name: both changes stay', async ({ path, button, first, second, operation, sent }) => {
  const [one, other] = await openTwice(path)
  await first(one)
  await one.tap(button)
  await one.see('修改成功')
  await second(other)
  const request = other.page.waitForRequest(request => request.url().includes(operation))
  await other.tap(button)
  expect((await request).postData()).toMatch(sent)
  await other.see('修改成功')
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
