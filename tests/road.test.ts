// From the login to the paid freight, by taps alone. Every figure is worked out by hand.
import { expect, test } from 'vitest'
import { TOP_PAGE } from '../scripts/phone'
import { control, openApp } from './app'
import { agree, fillIn, GOODS_LIST, PUBLISHED } from './shipment/fill-in'

const WHOLE_ROAD = 180_000

/** A small phone, on which the owner has logged in and filled in the form for 64 t at 60 yuan. */
async function setOut() {
  const app = await openApp({ size: { width: 360, height: 640 } })
  const { page, tap, fill, see } = app
  await tap('立即登录')
  await fill('请输入用户名', 'owner')
  await fill('请输入密码', 'owner123')
  await agree(app)
  await tap('登录')
  await see('登录成功')
  await fillIn(app, { tonnes: '64' })

  const top = page.locator(TOP_PAGE)
  /** What is new stands first in every list. */
  const card = top.getByRole('article').first()
  return {
    ...app,
    top,
    card,
    sheet: page.getByRole('dialog'),
    act: (name: string) => card.getByRole('button', { name, exact: true }).tap(),
    answer: (name: string) => page.getByRole('dialog').getByRole('button', { name, exact: true }).tap(),
  }
}

type Road = Awaited<ReturnType<typeof setOut>>

/** Waits until the part of the screen holds all these figures and words, each as a whole. */
async function holds(part: Road['top'], ...texts: string[]) {
  for (const text of texts)
    await expect
      .poll(() => part.innerText())
      .toMatch(new RegExp(`(?<![\\d.])${text.replaceAll('.', '\\.')}(?![\\d.])`))
}

async function publish({ tap, see, route, card }: Road) {
  await tap('议价', 'radio')
  await tap('立即发货')
  await see(PUBLISHED)
  await expect.poll(route).toBe(GOODS_LIST)
  await holds(card, '发布中', '议价', '共64吨')
}

/** 王建国 asks 58 yuan a tonne for 32 t; another driver quotes as well. */
async function confirmQuote({ top, card, tap, see, act, back, route }: Road, shownPrice: string) {
  await control('quote?price=58&quantity=32')
  await control('quote?price=62&quantity=32')
  // A list learns of them when it shows again.
  await card.getByRole('heading').first().tap()
  await holds(top, '待确认2条')
  await back()
  await act('确认报价')
  await holds(top.getByRole('article').filter({ hasText: '王建国' }), `${shownPrice}/吨`, '32/吨')
  await tap('王建国', 'checkbox')
  await tap('确认报价')
  await see('操作成功')
  await expect.poll(route).toBe(GOODS_LIST)
  await holds(card, '成交32吨')
  await back()
}

/** They load 32 t and unload 31.95 t. Returns the waybill's number. */
async function followWaybill({ top, card, toTab, back }: Road, agreed: string) {
  await toTab('运单')
  await holds(card, '待确认', '王建国', agreed)
  const [waybillId] = /YD\d+/.exec(await card.innerText())!

  await control('advance?to=loaded&loadKg=32000')
  await card.getByRole('heading').first().tap()
  await holds(top, '运单详情', '已装货', '58元')
  await control('advance?to=unloaded&unloadKg=31950')
  await back()
  await holds(card, waybillId, '已卸货', '32 吨', '31.95 吨')
  return waybillId
}

/** The shipper's own scales say 31.85 t. */
async function receive(road: Road, sums: { before: string; after: string; deduction: string }) {
  const { top, card, sheet, toTab, tap, see, act, answer, route } = road
  const total = top.locator('footer [role=status]')
  await toTab('收货')
  await holds(card, '待收货', sums.before)
  await act('收货')
  await holds(total, sums.before)
  await tap('修改卸货数量')
  for (const key of ['清空卸货净重', ...'31.85', '确定']) await answer(key)
  await sheet.waitFor({ state: 'hidden' })
  await holds(total, sums.after)
  await holds(top, `亏吨扣款\\s+${sums.deduction}`)
  await tap('确定')
  await see('收货成功')
  await expect.poll(route).toBe('/pages/receive/index')
  await holds(card, '已收货', '31.85吨', sums.after)
}

async function payAtCashier({ page }: Road, sum: string) {
  const cashier = page.frameLocator('iframe')
  await holds(cashier.locator('body'), sum, '云栈建材的银行账户')
  await cashier.getByRole('button', { name: '确认支付' }).tap()
  await page.locator('iframe').waitFor({ state: 'detached' })
}

async function seePaid({ top, card, sheet, toTab, tap }: Road, waybillId: string, sum: string) {
  await toTab('收货')
  await holds(card, waybillId, sum)
  await card.getByRole('heading').first().tap()
  await holds(top, '运单详情', '支付成功')
  await tap('支付明细')
  await holds(sheet, '支付成功', sum)
}

test('without an invoice, the driver is paid from their waybill', { timeout: WHOLE_ROAD }, async () => {
  const road = await setOut()
  const { card, sheet, tap, toTab, act, answer } = road
  await tap('不开票', 'radio')
  // Without an invoice the agreements are others.
  await agree(road)
  await publish(road)
  await confirmQuote(road, '58')
  // 32 × 58, then 31.95 × 58, then 31.85 × 58.
  const waybillId = await followWaybill(road, '1856')
  await receive(road, { before: '1853.10', after: '1847.30', deduction: '0.00' })

  await toTab('运单')
  await holds(card, waybillId, '已签收', '31.85 吨', '1847.3')
  await act('支付运费')
  await holds(sheet, '1847.30')
  await answer('去支付')
  await payAtCashier(road, '1847.30')
  await card.getByRole('button', { name: '支付运费' }).waitFor({ state: 'detached' })
  await seePaid(road, waybillId, '1847.30')
})

test('with an invoice, a loss is deducted and the review comes first', { timeout: WHOLE_ROAD }, async () => {
  const road = await setOut()
  const { top, card, sheet, tap, fill, see, back, toTab, act, answer } = road
  await top.getByText('扣款/押回单', { exact: true }).tap()
  await top.getByRole('region', { name: '亏吨扣款配置' }).getByRole('radio', { name: '按重量扣款' }).tap()
  await fill('请输入0-3499的整数', '100')
  await tap('确定')
  await publish(road)
  // The platform keeps 9 % of what the shipper pays, so each sum is the driver's ÷ 0.91.
  await confirmQuote(road, '63.74')
  // The waybill's card tells what the driver gets: 32 × 58.
  const waybillId = await followWaybill(road, '1856')
  // 150 kg are lost and 100 may be: 0.05 t × 3500 = 175. The driver gets 31.85 × 58 − 175 = 1672.30.
  await receive(road, { before: '2036.37', after: '1837.69', deduction: '175.00' })

  await toTab('运单')
  await holds(card, waybillId, '已签收', '1672.3')
  await act('运单结算')
  await top.getByRole('heading', { name: '运单结算' }).waitFor()
  const settlementPlatform = road.page.frameLocator('iframe')
  await holds(settlementPlatform.locator('body'), '我的 - 网货预审')
  await back()

  await toTab('我的')
  await tap('网货预审')
  await tap(waybillId, 'checkbox')
  await tap('提交预审')
  await answer('确定')
  await see('提交预审成功')
  await holds(card, waybillId, '预审中', '1837.69')
  await control(`decide-review?waybillId=${waybillId}`)
  await tap('待支付', 'tab')
  await holds(card, waybillId, '预审通过')
  await act('支付运费')
  await holds(sheet, '支付司机金额\\s+1672.3元', '165.39', '实付款\\s+1837.69元')
  await answer('确定')
  await payAtCashier(road, '1837.69')
  await tap('支付成功', 'tab')
  await holds(card, waybillId, '1837.69')
  await back()
  await seePaid(road, waybillId, '1837.69')
})
