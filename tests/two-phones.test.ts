// Two people open the same record. What the first one changes must outlast what the second one sends.
import { expect, test } from 'vitest'
import { SOURCES, WAYBILLS } from '../sandbox/trade/seed/ids'
import { openApp } from './app'
import { UNKNOWN, type App } from './bad-day'
import { typeInto } from './typing'
import { FIRST_STEP, tmsFormOf } from './waybills/tms-fill-in'

/**
 * One case of the table below. Both people have the same page open before the first one sends, so
 * the second sends from a page that is out of date. `sent` is held against the body of the second
 * request and has to contain what the first one changed.
 */
interface Row {
  name: string
  path: string
  /** All that comes before the form. */
  enter?: (app: App) => unknown
  /** What the one enters, and then the other. */
  first: (app: App) => unknown
  second: (app: App) => unknown
  /** The last tap of both, by which this is sent. */
  button: string
  /**
   * A part of the URL by which the second one's request is recognised.
   */
  operation: string
  sent: RegExp
  told: string
  /** In place of `told`, where the first one is at another form. */
  toldFirst?: string
}

/**
 * Both pages are opened, entered and settled before anyone changes a thing. If the second were
 * still loading, it could read the first one's change by itself, and the case would prove nothing.
 */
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
  // Only one character is deleted, so the digits before it stay: a price in the seventies loses
  // its last digit and becomes 75 with a 5. `end` is the key that closes the pad, which differs
  // between the fields.
  for (const name of ['删除', digit, end]) await pad.getByRole('button', { name, exact: true }).tap()
}

/**
 * Leaves a receipt with an outcome that the app can't know. The network returns only once the app
 * has said so; any earlier, the tap might still get through.
 */
async function confirmWithoutNetwork(app: App) {
  await app.page.context().setOffline(true)
  await app.tap('确定')
  await app.see(UNKNOWN)
  await app.page.context().setOffline(false)
}

const receivingPath = (page: string, waybillId: string) =>
  `/subs/receive/${page}/index?waybillId=${waybillId}`
/**
 * The address carries the waybill's id alone, so the form can't take an alias, a remark or a price
 * from it.
 */
const ONLY_NAMES = JSON.stringify({ waybillId: WAYBILLS.matchAccepted })

/**
 * The closing 确定 is added here, so callers pass just the keys of the amount, with 清空金额 first where
 * a sum has to go. The next tap must wait until the sheet has left and the page has settled, or it
 * could meet the sheet or an old sum.
 */
async function enterAmount({ page, settled }: App, name: string, ...keys: string[]) {
  await page.getByRole('button', { name }).tap()
  const sheet = page.getByRole('dialog')
  for (const key of [...keys, '确定']) await sheet.getByRole('button', { name: key, exact: true }).tap()
  await sheet.waitFor({ state: 'detached' })
  await settled()
}

/**
 * A subsidy of 20 raises the total by 21.98, from 2456.92 to 2478.90, so the page doesn't simply
 * add what was entered.
 */
async function subsidise(app: App) {
  await app.see('合计金额：2456.92元')
  await enterAmount(app, '补贴运费', '2', '0')
  await app.see('合计金额：2478.90元')
}
const SUBSIDISED = /"unloadWeight":31\.9,.*"subsFrtfee":20\b/

/** Its weight is corrected in another form, so it is paid once its new sum was seen. */
const receipt = (page: string, waybillId: string, enter: (app: App) => unknown) => ({
  path: receivingPath(page, waybillId),
  button: '确定',
  async first(app: App) {
    await app.open(receivingPath('modify-waybill', waybillId))
    // The last digit of the weight becomes 0. That gives the 31.90吨 which the other one is shown,
    // and the 31.9 in the request.
    await retype(app, /^卸货净重/, '0', '确定')
  },
  toldFirst: '修改成功',
  // The first 确定 only brings up the notice of the new sum. The receipt goes out with the row's
  // `button`, which the test taps after this function.
  async second(app: App) {
    await enter(app)
    await app.tap('确定')
    await app.see('金额已更新，请核对后再确定')
    await app.see('31.90吨')
    await app.settled()
  },
  operation: '/bms-sett-recv/',
  told: '收货成功',
})

test.each<Row>([
  {
    name: 'a goods source',
    path: `/subs/home/modify-goods/index?goodsId=${SOURCES.twoQuotes}`,
    button: '提交',
    // Each of the two changes a different field, and the request must hold both: the price that
    // now ends in 5, and the quantity raised by a tap.
    first: app => retype(app, /^单价/, '5', '完成'),
    second: app => app.tap('增加'),
    operation: 'opt-goods-source',
    sent: /"modifyTotalQuantity":31,"modifyInctaxPrice":2205\b/,
    told: '修改成功',
  },
  {
    name: 'a waybill that is received',
    path: receivingPath('modify-waybill', WAYBILLS.networkUnloaded),
    button: '确定',
    first: app => retype(app, /^运费单价/, '5', '完成'),
    second: app => app.fill('请输入运单别名', '二号线'),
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
    async enter(app) {
      await app.tap('查看跟踪', 'tab')
      await app.tap('修改已装货')
    },
    button: '提交',
    first: retypeField('装货净重(吨)', '30.5'),
    // Nothing is entered here, so the 30500 in the request can only be the first one's 30.5, times
    // a thousand.
    second() {},
    operation: 'modify-load-unload-info',
    sent: /"weight":30500/,
    told: '提交成功',
  },
  {
    name: 'a waybill’s names and price',
    path: `/subs/waybill/modify-alias/index?query=${encodeURIComponent(ONLY_NAMES)}`,
    button: '提交',
    async first(app) {
      await retypeField('运费单价', '2050.5')(app)
      await app.fill('请输入备注', '易碎，轻放')
    },
    second: app => app.fill('请输入运单别名', '二号线'),
    operation: 'mdify-name-fee',
    sent: /"waybillAlias":"二号线","remark":"易碎，轻放","unitPrice":2050\.5\b/,
    told: '修改成功',
  },
  {
    name: 'the fees of a TMS waybill',
    path: `/subs/waybill/tms-modify-freight/index?waybillId=${WAYBILLS.tmsMatched}`,
    button: '提交',
    first: retypeField('吊装费', '300'),
    second: retypeField('应收运费', '2600'),
    operation: 'modify-mtms-waybill',
    sent: /"feeItemAmount":2600\b.*"feeItemAmount":300\b/,
    told: '修改运费成功',
  },
  {
    name: 'a TMS waybill',
    path: `${FIRST_STEP}?waybillId=${WAYBILLS.tmsCreated}`,
    button: '确定下单',
    async first(app) {
      await retypeField('线路里程', '188.5')(app)
      await tmsFormOf(app).goOn()
    },
    // The alias belongs to the first step and must be filled in before `goOn`, while 确定下单 comes
    // after it.
    async second(app) {
      await app.fill('请输入别名', '二号线')
      await tmsFormOf(app).goOn()
    },
    operation: 'tms-modify',
    sent: /"waybillAlias":"二号线",.*"lineMileage":188500\b/,
    told: '运单修改成功',
  },
  {
    name: 'a receipt',
    ...receipt('full-confirm', WAYBILLS.networkUnloaded, subsidise),
    sent: SUBSIDISED,
  },
  {
    name: 'a receipt, after a tap without a network',
    ...receipt('full-confirm', WAYBILLS.networkUnloaded, async app => {
      // The receipt is confirmed three times in this case: without a network, then for the notice
      // of the new sum, and at last by the test itself.
      await subsidise(app)
      await confirmWithoutNetwork(app)
    }),
    sent: SUBSIDISED,
  },
  {
    name: 'a receipt in parts',
    ...receipt('batch-confirm', WAYBILLS.inPartsUnloaded, app =>
      enterAmount(app, '装车付运费', '清空金额', '9', '1', '0'),
    ),
    sent: /"unloadWeight":31\.9,.*"loadPayFrtfee":910\b/,
  },
])(
  '$name: both changes stay',
  async ({ path, enter, button, first, second, operation, sent, told, toldFirst = told }) => {
    const [one, other] = await openTwice(path, enter)
    await first(one)
    await one.tap(button)
    // The success has to be seen before the other one acts, as only then is the first change
    // surely saved.
    await one.see(toldFirst)
    await second(other)
    // The wait starts before the tap, since a request sent in between would be missed. It watches
    // the other one's page alone, so the first one's request can't be taken for it.
    const request = other.page.waitForRequest(request => request.url().includes(operation))
    await other.tap(button)
    expect((await request).postData()).toMatch(sent)
    await other.see(told)
  },
)

test('goods are entrusted for the price and the quantity that they have by now', async () => {
  const path = `/subs/home/history-list/index?goodsId=${SOURCES.noQuotes}`
  const app = await openApp({ as: 'owner', path })
  // This page has to hold the old price and quantity before the other one changes them.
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
  // The page was loaded before the change, yet it must send the new values, and an amount that
  // fits them: 0.5 times 5 is 2.5.
  expect((await request).postDataJSON().delegationCommand).toEqual({
    entrustUnitPrice: 0.5,
    entrustQuantity: 5,
    entrustAmount: 2.5,
  })
})
