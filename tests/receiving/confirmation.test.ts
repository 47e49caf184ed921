/*
 * Checks the sums, the refusals and the requests of the three confirmation pages: for a full
 * truck, for a load paid in parts and for the papers. openConfirmation opens a page and returns
 * the app with helpers for its sheets, together with an array that fills as submissions leave.
 * Tests change a field, wait for the total that follows from it, and only then submit, since a
 * submission on old sums is held back. Several pages opened on one waybill stand for colleagues
 * who share its state in the sandbox.
 */
import { expect, test } from 'vitest'
import { WAYBILLS } from '../../sandbox/trade/seed/ids'
import { control, openApp } from '../app'
import { UNKNOWN } from '../bad-day'

async function openConfirmation(page: 'full' | 'batch' | 'receipt', waybillId: string) {
  const path = `/subs/receive/${page}-confirm/index?waybillId=${waybillId}`
  const app = await openApp({ as: 'owner', path })
  const sheet = app.page.getByRole('dialog')
  const submissions: unknown[] = []
  app.page.on('request', request => {
    // The array is returned at once and grows afterwards, so a test sees later requests in it too.
    // Calculations must not match this filter, as tests expect an empty array after several of
    // them.
    if (request.url().includes('/bms-sett-recv/')) submissions.push(request.postDataJSON())
  })
  const key = (name: string) => sheet.getByRole('button', { name, exact: true }).tap()

  const openRow = (label: string) => app.page.getByText(label, { exact: true }).tap()

  /** Opens a field's sheet, and types in place of what it holds. */
  async function type(button: string, text: string, clear?: string) {
    await app.tap(button)
    // Without clear, the keys are added to what the field already holds. The text goes in
    // character by character, so a decimal point needs a key as well.
    if (clear) await key(`清空${clear}`)
    for (const digit of text) await key(digit)
    await key('确定')
  }
  const total = (text: string) =>
    expect.poll(() => app.page.locator('footer [role=status]').innerText()).toBe(text)
  async function submit() {
    // The sheet has a 确定 of its own, so it must have closed before the button of the page can be
    // meant.
    await sheet.waitFor({ state: 'hidden' })
    await app.tap('确定')
  }
  return { ...app, path, key, openRow, type, total, submit, submissions }
}

// 70 yuan a tonne at a margin of 9 %; 3 ‰ may get lost, more costs 400 a tonne; 32 t loaded, 31.94 t unloaded.
const openFullTruck = () => openConfirmation('full', WAYBILLS.networkUnloaded)

test('a lower weight brings a deduction; waived, it stays so; the waybill keeps what was confirmed', async () => {
  await control('company-setting?zeroRoundingMethods=2')
  const { texts, type, total, tap, openRow, key, see, submit, open, path, gone } = await openFullTruck()
  await total('合计金额：2456.92元')
  await type('修改卸货数量', '5', '卸货净重')
  await see('卸货净重不在平台要求的合理范围内')
  for (const name of ['删除', ...'31.5', '确定']) await key(name)
  // 31.5 t at 70 make 2205. Of the 0.5 t missing, 0.096 t may get lost; the other 0.404 t at 400
  // cost 161.60. The remaining 2043.40 / 0.91 is 2245.49: the margin is 9 % of the total, not of
  // the freight.
  await total('合计金额：2245.49元')
  await see('161.60')

  await tap('清除亏吨扣款')
  await total('合计金额：2423.08元')
  await type('补贴运费', '20.5')
  await total('合计金额：2445.60元')
  await openRow('抹零方式')
  await expect.poll(() => texts('menuitem')).toEqual(['不抹零', '十位抹零'])
  await tap('十位抹零', 'menuitem')
  // 2205 + 20.50 = 2225.50 is cut to 2220, which the breakdown shows as 5.50 less, and 2220 / 0.91
  // = 2439.56.
  await total('合计金额：2439.56元')
  await tap('费用明细')
  await see('2205.00 - 5.50 + 20.50')
  await key('关闭')

  await submit()
  await see('收货成功')
  await gone('单据/凭证')
  await open(path)
  await total('合计金额：2439.56元')
})

test('an other deduction needs its reason, and a high one the driver', async () => {
  const { type, total, tap, openRow, key, see, fill, submit, submissions } = await openFullTruck()
  await type('其他扣款', '273')
  await total('合计金额：2156.92元')
  await see('超200元需司机同意')
  await submit()
  await see('扣款原因必选')
  await openRow('扣款原因')
  await tap('其他', 'menuitem')
  await see('选择其他扣款时，请输入备注')
  await fill('请输入备注', '篷布破损')
  await submit()
  await see('运费变更需司机审核，司机审核通过后生效，是否继续提交？')
  // The question about the driver has to come before the request, so nothing may have left until
  // it is answered.
  expect(submissions).toEqual([])
  await key('确定')
  await see('收货需司机审核，司机审核通过后，收货成功！')
  expect(submissions).toMatchObject([{ othDet: 273, frtfeeDetReasonType: 6, frtfeeDetReason: '篷布破损' }])
})

test('nothing is sent without a first calculation, nor on an outdated one', async () => {
  await control('fail?path=sett-recv-calculate&status=500')
  const { page, type, total, tap, see, submit, submissions, settled } = await openFullTruck()
  await see('重试')
  expect(await page.getByRole('button', { name: '确定' }).count()).toBe(0)
  await tap('重试')
  await total('合计金额：2456.92元')

  // The first failure meets the calculation after typing, the second the one that 确定 starts
  // instead of submitting. The next 确定 brings new sums but only shows them for checking; it takes
  // one more to send.
  await control('fail?path=sett-recv-calculate&status=500&times=2')
  await type('修改卸货数量', '31.5', '卸货净重')
  await see('重新计算')
  await submit()
  await settled()
  await see('重新计算')
  expect(submissions).toEqual([])

  await submit()
  await total('合计金额：2245.49元')
  await see('金额已更新，请核对后再确定')
  expect(submissions).toEqual([])
  await submit()
  await see('收货成功')
  expect(submissions).toMatchObject([{ unloadWeight: 31.5, kuiTonsDet: 161.6, confirmType: 4 }])
})

test.each([
  ['full', WAYBILLS.networkUnloaded],
  ['batch', WAYBILLS.inPartsUnloaded],
  ['receipt', WAYBILLS.withReceiptSigned],
] as const)('%s: a calculation with null for a sum has failed', async (name, waybillId) => {
  // Only the later steps lack their sum, while the loading is complete, so one null is enough to
  // reject the whole calculation.
  const step = { frtfee: 100, totalAmt: null }
  const feeDetail = { loadPay: { frtfee: 100, totalAmt: 100 }, arrivePay: step, receiptPay: step }
  await control(`fail?path=sett-recv-calculate&model=${JSON.stringify([{ feeDetail }])}`)
  const { page, see } = await openConfirmation(name, waybillId)
  await see('费用计算失败，请重试')
  expect(await page.getByRole('button', { name: '确定' }).count()).toBe(0)
})

test('under way only the loading is confirmed, and only once', async () => {
  const { type, total, key, see, gone, submit, open, path, submissions } = await openConfirmation(
    'batch',
    WAYBILLS.inPartsLoaded,
  )
  await total('确认金额(装车确认)：549.45元')
  await type('装车付运费', '9100', '金额')
  await see('装车付运费过高，请调整后再操作！')
  // The refused 9100 is still in the open sheet; deleting its last digit leaves 910, and 910 /
  // 0.91 = 1000.00.
  await key('删除')
  await key('确定')
  await total('确认金额(装车确认)：1000.00元')
  await submit()
  await see('装车确认成功')
  await gone('单据/凭证')

  await open(path)
  await see('已确认')
  await submit()
  await see('当前没有待确认的费用')
  expect(submissions).toMatchObject([{ confirmType: 1, loadPayFrtfee: 910 }])
})

// 98 yuan a tonne, 500 of it after loading and 100 with the papers; 24.32 for the guarantee.
test('the sheet of deductions leaves alone what a late calculation brings, and unticking drops it', async () => {
  await control(`hold-back?waybillId=${WAYBILLS.inPartsUnloaded}&amount=100`)
  const { page, type, total, tap, openRow, key, see, submit, submissions } = await openConfirmation(
    'batch',
    WAYBILLS.inPartsUnloaded,
  )
  // 31.94 t at 98 make 3130.12, less the 100 for the papers 3030.12. That / 0.91 is 3329.80, and
  // the 24.32 is added after the margin.
  await total('确认金额(装车确认 + 卸车确认)：3354.12元')
  // The answer is late enough to arrive while the sheet of deductions is open. Confirming the 20
  // typed there must not wipe out the 161.60 that came meanwhile: 20 - 161.60 = -141.60.
  await control('fail?path=sett-recv-calculate&delay=2500')
  await type('修改卸货数量', '31.5', '卸货净重')
  await openRow('扣补金额汇总')
  await key('补贴运费')
  for (const digit of '20') await key(digit)
  await see('161.60')
  await key('确定')
  await see('-141.60元')

  await type('卸车付运费(扣补前)', '2527', '金额')
  // 31.5 t at 98 make 3087; less 500 for the loading and the 2527 typed here, 60 are left for the
  // papers.
  await see('您有60.00元的押回单运费待确认，需要您到【财务管理-回单管理】中进行操作确认')
  // The wait has to begin before the tap, or the request could leave unobserved.
  const [calculation] = await Promise.all([
    page.waitForRequest('**/sett-recv-calculate/*'),
    tap('卸车确认', 'checkbox'),
  ])
  expect(calculation.postDataJSON()).toMatchObject({
    calcTriggerFields: ['upd_load_pay_frtfee'],
    subsFrtfee: 0,
  })
  await total('确认金额(装车确认)：549.45元')
  await see('-161.60元')
  await tap('卸车确认', 'checkbox')
  // Neither the 20 nor the 2527 returns with the tick. 3087 - 161.60 - 100 = 2825.40, and / 0.91 +
  // 24.32 that is 3129.15. The unloading is back at 3087 - 500 - 100 = 2487.
  await total('确认金额(装车确认 + 卸车确认)：3129.15元')
  await submit()
  await see('收货成功')
  expect(submissions).toMatchObject([
    { confirmType: 3, kuiTonsDet: 161.6, subsFrtfee: 0, arrivePayFrtfee: 2487 },
  ])
})

test('a colleague has confirmed the loading: the unloading is left, also where the sums of the loading no longer come', async () => {
  // All three pages are opened before anyone confirms, so each starts from sums in which the
  // loading is still open.
  const [one, colleague, latecomer] = [
    await openConfirmation('batch', WAYBILLS.inPartsUnloaded),
    await openConfirmation('batch', WAYBILLS.inPartsUnloaded),
    await openConfirmation('batch', WAYBILLS.inPartsUnloaded),
  ]
  const loadingOnly = async ({ tap, total }: typeof one) => {
    await tap('卸车确认', 'checkbox')
    await total('确认金额(装车确认)：549.45元')
  }
  await loadingOnly(one)
  await loadingOnly(colleague)
  await one.type('装车付运费', '450', '金额')
  await one.total('确认金额(装车确认)：494.51元')
  await colleague.submit()
  await colleague.see('装车确认成功')

  await one.page.route('**/sett-recv-calculate/*', async call => {
    const answer = await (await call.fetch()).json()
    // Only this page loses the sums of the loading; the call still reaches the sandbox, and the
    // rest of its answer is passed on unchanged.
    answer.model[0].feeDetail.loadPay = null
    await call.fulfill({ json: answer })
  })
  await one.submit()
  await one.see('金额已更新，请核对后再确定')
  await one.tap('卸车确认', 'checkbox')
  await one.total('确认金额(卸车确认)：2914.56元')
  await one.submit()
  await one.see('收货成功')
  // The loading goes out with the 500 that the colleague confirmed, not with the 450 typed here
  // before.
  expect(one.submissions).toMatchObject([{ confirmType: 2, loadPayFrtfee: 500 }])

  await latecomer.submit()
  await latecomer.see('该笔运费已确认，请勿重复操作')
})

test('from the list a waybill is received, or marked as a problem, and the list shows it', async () => {
  const { page, tap, fill, see } = await openApp({ as: 'owner', path: '/pages/receive/index' })
  const button = (id: string, name: string) =>
    page.getByRole('article').filter({ hasText: id }).getByRole('button', { name, exact: true })
  // The exact name matters, since 收货 is also part of 撤销收货.
  await button(WAYBILLS.matchUnloaded, '收货').tap()
  await see('单据/凭证')
  await tap('确定')
  await see('收货成功')
  await button(WAYBILLS.matchUnloaded, '撤销收货').tap()
  await page
    .getByRole('dialog')
    .getByRole('button', { name: /确定|确认/ })
    .tap()

  await button(WAYBILLS.matchUnloaded, '收货').tap()
  await see('单据/凭证')
  await tap('更多')
  await tap('标为问题运单', 'menuitem')
  await fill('请输入原因', '磅单不清晰')
  await tap('确认')
  await button(WAYBILLS.matchUnloaded, '取消标记').waitFor()
})

test('a colleague’s receipt is not told as one’s own', async () => {
  const { type, total, submit, see, submissions } = await openFullTruck()
  await type('补贴运费', '91')
  await total('合计金额：2556.92元')
  await control('fail?path=arrival-pay-confirm&status=500')
  await submit()
  await see(UNKNOWN)

  const colleague = await openFullTruck()
  // The total without the 91 shows that the failed submission left the waybill untouched, so the
  // receipt that follows is the colleague's alone.
  await colleague.total('合计金额：2456.92元')
  await colleague.submit()
  await colleague.see('收货成功')

  await submit()
  await see('上次提交可能已生效：当前状态的运单不能确认收货')
  expect(submissions).toMatchObject([{ subsFrtfee: 91 }, { subsFrtfee: 91 }])
})

test('a receipt that was taken without an answer is refused, not worked out again from its own figures', async () => {
  const { type, total, submit, see } = await openFullTruck()
  await type('补贴运费', '91')
  await total('合计金额：2556.92元')
  // Here the receipt is carried out and only its answer is lost, so the second submission meets a
  // waybill already received with its own 91.
  await control('fail?path=arrival-pay-confirm&lose=1')
  await submit()
  await see(UNKNOWN)
  await submit()
  await see('上次提交可能已生效：当前状态的运单不能确认收货')
})

test('tips on a confirmation are no success', async () => {
  const { page, submit, see, route } = await openFullTruck()
  // A tip may be a plain text or an object with errMsg. The two texts are joined by a space, and
  // the empty object must add nothing.
  const tips = ['余额不足', { errMsg: '请先充值' }, {}]
  await page.route('**/arrival-pay-confirm', call =>
    call.fulfill({ json: { succeed: true, body: { tips } } }),
  )
  await submit()
  await see('余额不足 请先充值')
  expect(await route()).toBe('/subs/receive/full-confirm/index')
})
