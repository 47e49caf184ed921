/*
 * Follows shipments from the home into the full form and on to publishing, and compares what the
 * page shows with what it sends. `open` wraps `openApp` and gathers the bodies of the create
 * requests in `sent`, so a test can prove that something was sent once, changed or not at all.
 * Some tests begin on the home and fill it in first, others open the full form directly with a
 * `type` and a `goodsId` in the path. Answers about the way are held back where leaving early
 * matters.
 */
import { expect, test } from 'vitest'
import { SOURCES } from '../../sandbox/trade/seed/ids'
import type { DriverGoodsPayload } from '../../src/api/shipment/shipment-payload'
import { control, keepTapGuard, openApp } from '../app'
import { agree, chooseVehicle, GOODS_LIST, PUBLISHED, typePrice } from '../shipment/fill-in'
import { typeInto } from '../typing'
import { fillInHome, FULL_FORM, goToFullForm, HOME, logIn } from './classic'

/**
 * Returns the app with `sent`, `type` and `choose` added. `sent` is one live array that the
 * listener fills in order, so it may be read at any later time. A body is noted when its request
 * goes out, whether or not an answer comes.
 */
async function open(options: Parameters<typeof openApp>[0] = {}) {
  const app = await openApp(options)
  const sent: DriverGoodsPayload[] = []
  app.page.on(
    'request',
    request => /create-\w+-goods-source/.test(request.url()) && sent.push(request.postDataJSON()),
  )
  const type = (name: string, text: string) => typeInto(app.page.getByRole('textbox', { name }), text)
  const choose = (row: string, name: string) =>
    app.page.getByRole('radiogroup', { name: row, exact: true }).getByRole('radio', { name }).tap()
  return { ...app, sent, type, choose }
}

/**
 * Rounds to the nearest whole day, so 89.7 days count as 90 and the time that the test itself
 * takes doesn't matter.
 */
const daysUntil = (time: string) => Math.round((Date.parse(time) - Date.now()) / 86_400_000)

test('from the login over the classic home and the full form to the goods in the list', async () => {
  keepTapGuard()
  const app = await open()
  const { page, tap, see, route, sent, type, choose } = app
  await logIn(app, 'classic', 'owner123')
  await fillInHome(app)

  // To confirm one place changes nothing of the other.
  await page.getByRole('group', { name: '卸货地址' }).getByRole('button').first().tap()
  await type('手机号', '13811111111')
  await tap('确认')
  await tap('我知道了')
  await expect.poll(route).toBe(HOME)
  await goToFullForm(app)
  await see('普通发货 一口价 100元')

  // 31 is one above the upper end of 1 to 30, so sending is refused with a message at the field.
  // The 7 typed later is what goes out.
  await type('运单结算时间', '31')
  await tap('立即发货')
  await see('请完善必填信息')
  await see('请输入 1～30 的正整数（工作日）')
  await type('运单结算时间', '7')

  await choose('亏吨扣款', '按重量')
  // Again one past the limit: 1001 where 1000 is the most. This message comes without an attempt
  // to send.
  await type('亏吨免赔系数', '1001')
  await type('货损单价', '3500')
  await see('请输入0-1000的正整数')
  await type('亏吨免赔系数', '200')
  await choose('固定扣款', '按金额')
  await choose('固定扣款', '不扣')

  await app.tapText('别名')
  await see('暂无别名数据')
  await tap('关闭')

  await app.tapText('货源有效期')
  await tap('一个月', 'radio')
  await tap('完成')

  // 提交 is refused three times here: without an advance amount, without an amount on receipt, and
  // with 99999, which exceeds the limit. With no advance and 100 on receipt it passes.
  await choose('分次支付运费', '是')
  await tap('提交')
  await see('请输入预付金额')
  await app.tapText('回单方式')
  await app.tapText('签单返回')
  await choose('预付', '自定义金额')
  await type('预付金额', '99999')
  await tap('提交')
  await see('请输入回单付金额')
  await choose('预付', '无')
  await type('回单付金额', '99999')
  await tap('提交')
  await page.getByText(/^回单付金额不能超过[\d.]+$/).waitFor()
  await type('回单付金额', '100')
  await tap('提交')
  await expect.poll(route).toBe(FULL_FORM)

  // What was chosen here outlasts a visit to the home.
  await app.tapText('装货时间')
  await expect.poll(route).toBe(HOME)
  await goToFullForm(app)
  await agree(app)
  // Two quick taps on purpose: the list of bodies below has one entry, so the second tap must not
  // send again.
  await page.getByRole('button', { name: '立即发货' }).dblclick()
  await see(PUBLISHED)
  await expect.poll(route).toBe(GOODS_LIST)
  await page.getByText('螺纹钢').filter({ visible: true }).first().waitFor()

  // `toMatchObject` wants arrays of equal length, so this also proves that exactly one request
  // went out. Within the objects it ignores further fields, which is why the absence of `tmplType`
  // is checked separately.
  expect(sent).toMatchObject([
    {
      customerName: '昆山锦程金属材料有限公司',
      shippingInfo: {
        sendAddrId: expect.stringMatching(/./),
        loadStartTime: '07:30',
        receiveAddrId: '',
        receivePhoneNumber: '13811111111',
        unloadStartTime: '',
      },
      settlementInfo: {
        invoiceType: 20,
        plfDriverReceiveFlag: 20,
        unitPrice: 100,
        settlementPeriod: '7',
        lossDeductible: { deductibleType: '2', deductibleValue: '200', goodsLostValue: '3500' },
        batchPaymentSwitch: '1',
        advancePaymentFlag: '1',
        otherReceiptType: '31',
        receiptAmount: '100',
      },
    },
  ])
  expect(sent[0]).not.toHaveProperty('tmplType')
  // 一个月 is a calendar month of at most 31 days, hence the bound of 32.
  expect(daysUntil(sent[0].shippingInfo.goodsValidEtime)).toBeLessThan(32)
  await app.back()
  await see('在哪儿卸货?')
})

test('who leaves the full form before it has measured the way still has the mileage on the home', async () => {
  const app = await openApp({ as: 'classic' })
  await fillInHome(app)
  // Lets the requests of the home end first, so that the one held below is the full form's own.
  await app.settled()
  const { held } = await app.hold('get-dis-and-time')
  await goToFullForm(app)
  const question = await held
  // Left while the question about the way is still unanswered. The answer arrives on the home,
  // which must show the mileage all the same.
  await app.back()
  await expect.poll(app.route).toBe(HOME)
  await question.continue()
  await app.settled()
  await app.page.getByText(/^预估里程：[\d.]+KM$/).waitFor()
})

test('who sends the full form and leaves it before the way is measured is told that nothing was sent', async () => {
  const app = await open({ as: 'classic' })
  await fillInHome(app)
  await app.settled()
  const { held } = await app.hold('get-dis-and-time')
  await goToFullForm(app)
  const question = await held
  // A check that comes first is still unanswered when they leave.
  await control('fail?path=esign-cert-config&delay=1000')
  await app.tap('保存')
  await app.back()
  await app.see('运输里程获取失败，请稍后重试')
  await question.continue()
  await app.settled()
  // Looked at only after the held answer has come and the page has settled, since a late answer is
  // what could still set off the request.
  expect(app.sent).toEqual([])
})

test('a price that the vehicles chosen here make too low leads back to the home', async () => {
  await control('price-limit?company=61011')
  const app = await open({ as: 'classic' })
  // Without a vehicle the price of 1 gets past the home, although the limit is already set. It is
  // refused once vehicles have been chosen on the full form.
  await fillInHome(app, { vehicles: false, unitPrice: '1' })
  await goToFullForm(app)
  await app.tapText('车型车长')
  await chooseVehicle(app)
  await expect.poll(app.route).toBe(FULL_FORM)
  await app.type('运单结算时间', '7')
  await agree(app)
  await app.tap('立即发货')
  await app.see('您的出价过低,找车困难,请提高价格')
  await expect.poll(app.route).toBe(HOME)
  expect(app.sent).toEqual([])
})

test('designated goods can still be entrusted, and are for nobody in particular afterwards', async () => {
  const app = await open({ as: 'classic' })
  const { page, see, route, choose } = app
  const isChosen = (row: string, name: string) =>
    page.getByRole('radiogroup', { name: row, exact: true }).getByRole('radio', { name }).isChecked()
  await fillInHome(app)
  await goToFullForm(app)
  await app.settled()
  await choose('找车范围', '指定')
  await app.tapText('装货时间')
  await expect.poll(route).toBe(HOME)
  // Entrusting the goods to the platform drops the earlier 指定. Going back to 否 doesn't restore it,
  // so the full form has 全平台 in the end.
  await choose('委托平台调度找车', '是')
  await expect.poll(() => isChosen('委托平台调度找车', '是')).toBe(true)
  await choose('委托平台调度找车', '否')

  // The later choice counts, even if the fee check of the first is slow.
  await control('fail?path=query-need-pay&delay=1000')
  await choose('委托平台调度找车', '是')
  await choose('委托平台调度找车', '否')
  await app.settled()
  await goToFullForm(app)
  await see('普通发货 一口价 100元')
  expect(await isChosen('找车范围', '全平台')).toBe(true)
  expect(await isChosen('是否允许平台所有司机接单', '否')).toBe(true)
})

test('a saved goods source stays the same one when its vehicle is changed', async () => {
  await control('white-list?on=0')
  const app = await open({ as: 'owner', path: `${FULL_FORM}?type=submit&goodsId=${SOURCES.saved}` })
  await app.tapText('车型车长')
  await app.tap('13', 'checkbox')
  await app.tap('确定')
  await expect.poll(app.route).toBe(FULL_FORM)
  await agree(app)
  await app.tap('立即发货')
  await app.see(PUBLISHED)
  // The `goodsId` from the path goes out again, so the saved source itself is published and no
  // second one is made. The vehicle text is matched in part, as it may hold more than the 13 added
  // here.
  expect(app.sent).toMatchObject([
    { goodsId: SOURCES.saved, vehicleTypeLength: expect.stringContaining('13') },
  ])
})

test("the assistant's order can be changed, is published as theirs, valid until it is loaded, and leads back to them", async () => {
  const app = await open({ as: 'owner', path: `${FULL_FORM}?type=clawPushTarde&goodsId=AI20260001` })
  const { page, tap, see, route, sent } = app

  // Their home has no form that could change places or price, so this one does.
  await app.tapText('1500 元')
  // The typing continues behind the 1500 that is already there, so '.5' makes the 1500.5 expected
  // in the payload.
  await typePrice(app, '.5')
  await page.getByRole('group', { name: '卸货地址' }).getByRole('button', { name: '地址薄' }).tap()
  await app.tapText('张家港水泥码头')
  await page
    .getByText(/^预估里程：[\d.]+KM$/)
    .filter({ visible: true })
    .waitFor()
  await expect.poll(route).toBe(FULL_FORM)
  await agree(app)
  await tap('发货并发新单')
  await see(PUBLISHED)
  expect(sent).toMatchObject([
    {
      orderSn: 'AI20260001',
      sourceEntryType: 70,
      shippingInfo: { receiveAddrShortName: '张家港水泥码头' },
      settlementInfo: { invoiceType: 10, unitPrice: 1500.5 },
    },
  ])
  // No validity was chosen, so the goods have to expire at the moment when loading ends.
  expect(sent[0].shippingInfo.goodsValidEtime).toBe(sent[0].shippingInfo.loadEtime)

  // Publishing led back to the assistant's page, which is shown in a frame. Its button opens the
  // full form with the next order, told apart by its goods.
  await page.frameLocator('iframe').getByRole('button', { name: '去发货' }).tap()
  await expect.poll(route).toBe(FULL_FORM)
  await see('瓷砖')
})

test('a copy of goods for regular drivers stays theirs, under its code', async () => {
  const app = await open({ as: 'owner', path: `${FULL_FORM}?type=repost&goodsId=${SOURCES.invoiced}` })
  await app.page.getByRole('radio', { name: '熟车', checked: true }).waitFor()
  await app.see('太仓港熟车')
})

test('a copy for carriers is a new goods source, valid for 90 days', async () => {
  const app = await open({ as: 'owner', path: `${FULL_FORM}?type=repost&goodsId=${SOURCES.secondRound}` })
  await app.see('货源有效期')
  await app.settled()
  await agree(app)
  await app.tap('立即发货')
  await app.see('货源提交成功，企业可报价/接单')
  // The path names the goods that are copied, but their id must not be sent, or the copy would
  // pass for the old source. A saved source opened with `type=submit` does keep its id.
  expect(app.sent[0]).not.toHaveProperty('goodsId')
  expect(daysUntil(app.sent[0].shippingInfo.goodsValidEtime)).toBe(90)
})

test('a guarantee that was agreed to on the home is shown, and sent', async () => {
  const app = await open({ as: 'classic' })
  const { page, tap, see, sent } = app
  await fillInHome(app)
  await tap('平台购买', 'radio')
  await tap('货主', 'radio')
  await typeInto(page.getByRole('textbox', { name: '每车保多少' }), '100000')
  // Lets what the typed value sets off come to an end before the agreement is ticked.
  await app.settled()
  await tap('同意货物保障服务协议', 'checkbox')
  await goToFullForm(app)
  await see('货值投保')
  await app.settled()
  await app.type('运单结算时间', '7')
  await agree(app)
  await tap('立即发货')
  await see(PUBLISHED)
  expect(sent).toMatchObject([{ insuranceEntity: { buyGuarantee: '1', unitValue: '100000' } }])
})
