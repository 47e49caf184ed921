/*
 * Checks the money terms of a shipment: rounding, deductions, instalments and the amount held for
 * the receipt. openTab opens the app on a small screen and adds helpers for cards, rows and the
 * keys of a sheet; the functions of fill-in bring the form to the point where terms can be set.
 * The terms are followed into the summary on the form, the request that publishes, the sum at
 * receiving and the next form. Saving and loading of defaults are also tried when slow or failing.
 */
import { expect, test } from 'vitest'
import { control, openApp } from '../app'
import { actOnFirstCard } from '../goods/card-actions'
import { correctFirst } from '../typing'
import { chooseGoods, choosePlaces, fillIn, openForm, PUBLISH, PUBLISHED } from './fill-in'

async function openTab() {
  const app = await openApp({ as: 'owner', size: { width: 360, height: 640 } })
  const { page } = app
  const card = (name: string) => page.getByRole('region', { name })
  // A label can occur a second time in an element that isn't shown, which would make the locator
  // ambiguous.
  const openRow = (label: string) => page.getByText(label, { exact: true }).filter({ visible: true }).tap()
  const choose = (title: string, name: string) => card(title).getByRole('radio', { name, exact: true }).tap()
  // Keys are looked for in the open dialog and by their exact name, so "5" can't match a button of
  // the form or a longer name.
  async function press(...keys: string[]) {
    for (const name of keys) await page.getByRole('dialog').getByRole('button', { name, exact: true }).tap()
  }
  async function chooseAddress() {
    await openRow('回单地址')
    await page.getByRole('article').getByRole('heading').first().tap()
  }
  const sheetGone = () => page.getByRole('dialog').waitFor({ state: 'detached' })
  return { ...app, openRow, choose, press, chooseAddress, sheetGone }
}

test('what is published is deducted at receiving, and comes back with 再发一单', async () => {
  const app = await openTab()
  const { page, tap, see, fill, openRow, choose, route } = app
  await fillIn(app)
  await openRow('扣款/押回单')
  await choose('运费抹零配置', '十位抹零')
  await choose('亏吨扣款配置', '按重量扣款')
  // The least number too many: the loss price is 3500 and the allowance must stay under it.
  await fill('请输入0-3499的整数', '3500')
  await tap('确定')
  await see('请输入0-3499的整数')
  await fill('请输入0-3499的整数', '50')
  await choose('固定扣款配置', '按金额扣款')
  await fill('请输入金额', '25')
  await openRow('固定扣款原因')
  await tap('过磅费', 'menuitem')
  await choose('押回单配置', '需回单')
  await choose('押回单配置', '100')
  await app.chooseAddress()
  // Choosing an address also fills in the phone, a moment later. Confirming before that could send
  // the sheet off without it.
  await expect.poll(() => page.getByPlaceholder('请输入收件人手机号').inputValue()).toMatch(/^1\d{10}$/)
  await tap('确定')
  const summary = '十位抹零/按重量50KG/车/按固定金额扣款，25.00元/100元'
  await see(summary)
  await tap('立即发货')
  await see(PUBLISHED)

  await control('quote?quantity=32')
  // 32000 less 31900 is 100 kg lost, 50 more than allowed. At the 3500 a tonne that chooseGoods
  // enters, 0.05 t costs 175.
  await control('advance?to=unloaded&loadKg=32000&unloadKg=31900')
  await actOnFirstCard(app, '再发一单')
  await expect.poll(route).toBe(PUBLISH)
  await see(summary)

  // The margin is a share of the final sum, so 1610 is divided by 0.91 and not multiplied by 1.09.
  await app.open('/pages/receive/index')
  // 31.9 t at 60, less 100 held, 175 for 50 kg too many lost and 25 fixed, is 1614: rounded 1610, with the margin of 9 %.
  await see('¥1769.23')
})

test('the order of the cards is kept, and the terms are even when the order cannot be', async () => {
  const app = await openTab()
  const { page, tap, see, openRow, choose, texts } = app
  // The handle also moves its card by keyboard, which spares the test a drag.
  const moveDown = (title: string) => page.getByRole('button', { name: `拖动${title}` }).press('ArrowDown')
  await openForm(app)
  await choosePlaces(app)
  await chooseGoods(app)
  await openRow('扣款/押回单')
  await choose('押回单配置', '需回单')
  // Without a unit price there is no freight to hold a part of, so the choice is answered with
  // this hint.
  await see('请先填写运费单价')
  await moveDown('运费抹零配置')
  await tap('确定')
  await openRow('扣款/押回单')
  await expect.poll(async () => (await texts('heading')).join()).toContain('亏吨扣款配置,运费抹零配置')

  await control('fail?path=saveFuncConfig&status=500')
  // The order must change again, or there would be no new order whose saving can fail.
  await moveDown('运费抹零配置')
  await choose('运费抹零配置', '小数抹零')
  await tap('确定')
  await see('小数抹零/不扣款/不扣款/无')
})

test('general cargo has instalments, and sheets whose terms count only once they are confirmed', async () => {
  const app = await openTab()
  const { page, tap, see, fill, press, sheetGone } = app
  // One tonne at 1200 makes a freight of 1200, on which all limits below rest: 30 % is 360, 20 %
  // is 240.
  await fillIn(app, { template: '普货发货', tonnes: '1', unitPrice: '1200' })
  await tap('分次付', 'radio')
  await fill('必填，请输入', '400')
  await page.getByPlaceholder('必填，请输入').blur()
  await see('装车后付款不可超过单车预计运费的30%，当前最大值为360')
  // Makes 400 into 300, which is under 360 and leaves 1200 - 300 = 900 to pay later.
  await correctFirst(page.getByPlaceholder('必填，请输入'), '3')
  await see('900')

  await tap('运费抹零')
  await tap('小数抹零', 'radio')
  await press('确定')
  await sheetGone()
  await tap('固定扣款')
  await tap('按比例', 'radio')
  await press('5')
  await app.openRow('固定扣款原因')
  await tap('过磅费', 'menuitem')
  await press('确定')
  await see('您的预估固定扣款比例不可超过2%，请重新调整固定扣款项')
  await press('删除', '2', '确定')
  await sheetGone()

  await tap('押回单')
  await tap('签单返回', 'radio')
  await app.chooseAddress()
  // Closing drops what was chosen in the sheet, so the reopened one asks for an address again.
  await press('关闭')
  await sheetGone()
  await tap('押回单')
  await tap('原件返回', 'radio')
  await see('请选择回单地址')
  await press('回单金额', '5', '0', '0', '确定')
  await see('回单金额不可超过单车预计运费的20%，当前最大值为240')
  // 删除 turns 500 into 50, and the point after it is left hanging to see that 50 is sent. The phone
  // stops at 139, and the amount is made the active field again before confirming.
  await press('删除', '.', '收件人手机号', '1', '3', '9', '回单金额', '确定')
  await see('请输入正确的手机号')
  // No field is picked first: the complaint itself must have moved the input to the phone, or
  // these digits would land in the amount.
  await press(...'00000001', '确定')
  // 900 less the 50 held for the receipt.
  await see('850')

  // Listening starts before the tap, so the request can't slip by.
  const creation = page.waitForRequest(/create-driver-goods-source/)
  await tap('立即发货')
  expect((await creation).postDataJSON()).toMatchObject({
    settlementInfo: {
      zeroRoundingMethod: '1',
      goodsFixDetCommand: { fixDetType: 2, fixDetRatio: '2' },
      advancePaymentFlag: '0',
      advancePayment: '300',
      otherReceiptType: '21',
      receiptAmount: '50',
    },
    shippingInfo: { receiptLocDetlAddr: '', receiptLocConerPhone: '13900000001' },
  })
})

test('the new form of 发货并发新单 starts from the defaults that were just saved, however slowly', async () => {
  const app = await openTab()
  await fillIn(app)
  await app.openRow('扣款/押回单')
  await app.choose('运费抹零配置', '十位抹零')
  // This box makes the choice a default for later forms, not just for this one.
  await app.page.getByRole('region', { name: '运费抹零配置' }).getByRole('checkbox').tap()
  await app.tap('确定')
  // With the saving held up for 1.5 seconds, a new form that didn't wait for it would read the old
  // defaults and never show 十位抹零.
  await control('fail?path=batch-save-or-update&delay=1500')
  await app.tap('发货并发新单')
  await app.see(PUBLISHED)
  await choosePlaces(app)
  await chooseGoods(app)
  await app.page.getByText(/^十位抹零\//).waitFor()
})

test('the user’s own terms that didn’t load are missed aloud, and come with another try', async () => {
  const kept = Object.entries({ BULK_zeroRoundingMethodCheck: '10', BULK_zeroRoundingMethod: '2' })
  const model = kept.map(([cfgItemCode, cfgItemValue], index) => ({
    cfgItemCode,
    cfgItemValue,
    id: `${index}`,
  }))
  // The two answers are used up in this order: the first query is refused, and the retry gets the
  // model with the user's own terms.
  await control('fail?path=lgc-user-cfg/query-list&refuse=配置服务繁忙')
  await control(`fail?path=lgc-user-cfg/query-list&model=${encodeURIComponent(JSON.stringify(model))}`)
  const app = await openTab()
  await openForm(app)
  await app.see('配置服务繁忙')
  await choosePlaces(app)
  await chooseGoods(app)
  // The form stays usable meanwhile, and the retry must still fill in the terms after places and
  // goods are chosen.
  await app.tap('默认配置加载失败，点击重试')
  await app.page.getByText(/^十位抹零\//).waitFor()
})
