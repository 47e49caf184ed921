/*
 * Takes freight payments through their ways, offline with a voucher, online through the cashier
 * and with an invoice, and through the moments at which they must stop. Most tests start from
 * openWaybill, give the command 支付运费 and answer the dialogs. sentTo records matching requests only
 * from its call on, so it is set up before the step it watches, and an empty array at the end
 * proves that no payment left. What the driver, a colleague or the platform does meanwhile is
 * played through control.
 */
import { expect, test } from 'vitest'
import { WAYBILLS } from '../../sandbox/trade/seed/ids'
import { control, openApp } from '../app'
import { commandsOf, openWaybill } from './open-waybill'

const ASKED = '您已发起线下支付确认，待司机确认后支付成功'

type App = Awaited<ReturnType<typeof openWaybill>>

/**
 * Returns once the file is handed over and doesn't wait for the upload, which the test of a
 * voucher still on its way relies on. A screenshot serves as the picture, so no file is needed on
 * disk.
 */
async function pickVoucher({ page, tap }: App) {
  await tap('线下支付', 'radio')
  await tap('添加图片')
  const chooser = page.waitForEvent('filechooser')
  await tap('从相册选取', 'menuitem')
  await (
    await chooser
  ).setFiles({ name: 'transfer.png', mimeType: 'image/png', buffer: await page.screenshot() })
}

/**
 * Adds the wait for the upload, for tests that go on to pay.
 */
async function chooseOfflineWithVoucher(app: App) {
  await pickVoucher(app)
  await app.see('上传成功')
}

test('an offline payment goes with its voucher, and waits for the driver', async () => {
  const app = await openWaybill('detail', WAYBILLS.matchSigned)
  const { page, command, answer, see, back, sentTo, button } = app
  const saved = sentTo('/attachment/batchSave')
  await command('支付运费')
  await chooseOfflineWithVoucher(app)
  await answer('去支付')
  await see(ASKED)
  await answer('我知道了')
  // While the driver's answer is due, the command has to be gone, not just disabled.
  await button('支付运费').waitFor({ state: 'detached' })
  expect(saved).toMatchObject([
    { attachments: [{ url: expect.stringMatching(/^rdkOfflinePaymentVoucher\//) }] },
  ])

  const voucher = page.locator('dl', { hasText: '线下支付凭证' }).locator('img')
  await voucher.scrollIntoViewIfNeeded()
  // naturalWidth is 0 until an image has loaded, so a value above it proves that the stored
  // voucher can really be fetched and shown.
  await expect
    .poll(() => voucher.evaluate((image: HTMLImageElement) => image.naturalWidth))
    .toBeGreaterThan(0)

  // A payment that the driver denies can be made again.
  await control('confirm-payment?agrees=no')
  await back()
  await button('支付运费').waitFor()
})

test('when the driver has no wallet, only the button 线下支付 pays offline', async () => {
  await control('driver-accounts?opened=no')
  const { command, answer, see, gone, back, sentTo } = await openWaybill('card', WAYBILLS.matchSigned)
  const paid = sentTo('/waybill-fee/pay-freight-fee', '/waybill/pay')
  await command('支付运费')
  await answer('去支付')
  await see('提醒司机')
  await back()
  await gone('提醒司机')

  await command('支付运费')
  await answer('去支付')
  await answer('线下支付')
  await see(ASKED)
  // One entry for the whole test: the first 去支付, which ended at the reminder, must have sent
  // nothing to either path.
  expect(paid).toMatchObject([{ freightPaymentMethod: 20, channel: 'WALLET' }])
})

test('with an invoice, the amounts are confirmed and the risk is checked before the cashier opens', async () => {
  await control(`special-invoice?waybillId=${WAYBILLS.matchSigned}`)
  const { page, command, answer, see, back, route } = await openWaybill('card', WAYBILLS.matchSigned)
  await command('支付运费')
  expect(await page.getByRole('dialog', { name: '申请付款确认' }).innerText()).toMatch(/实付款\s+\d[\d.]+元/)
  await answer('确定')
  await expect.poll(route).toBe('/subs/online-waybill/web-view/index')
  await back()

  // Marked as risky only after the first round, so the same waybill reaches the cashier once and
  // is stopped the second time.
  await control(`risky?waybillId=${WAYBILLS.matchSigned}`)
  await command('支付运费')
  await answer('确定')
  await see('当前已选运单已触发风控，不可继续提交，请调整选择范围后重试')
})

test('a voucher that is still on its way stops the offline payment, also when that is reached from the online one', async () => {
  await control('driver-accounts?opened=no')
  const app = await openWaybill('detail', WAYBILLS.matchSigned)
  const { page, command, answer, see, tap, sentTo } = app
  const paid = sentTo('/waybill-fee/pay-freight-fee', '/waybill/pay')
  // A handler that does nothing leaves the request open for good, so the upload can never finish.
  await page.route(/presign/i, () => {})
  await command('支付运费')
  // Waiting for the request as well makes sure that the upload has begun before the way of paying
  // is switched.
  await Promise.all([page.waitForRequest(/presign/i), pickVoucher(app)])
  await tap('线上支付', 'radio')
  await answer('去支付')
  await see('提醒司机')
  // The pending voucher belongs to the offline way. Choosing online hides the question until this
  // button leads back to offline, where it must be asked again.
  await answer('线下支付')
  await see('请等待支付凭证上传完成')
  expect(paid).toEqual([])
})

test('with a guarantee, card, box and cashier name one sum, and the box adds up to it', async () => {
  const waybillId = WAYBILLS.inPartsSigned
  const app = await openApp({ as: 'owner', path: '/subs/online-waybill/waybill-list/index' })
  const { page, tap, fill, see } = app
  const { command, answer } = commandsOf(app)
  // openWaybill starts from another list, so the narrowing to one card is done here by hand.
  await page.getByRole('button', { name: /^筛选/ }).tap()
  await fill('请输入运单号', waybillId)
  await answer('确定')
  await expect.poll(() => page.getByRole('article').count()).toBe(1)
  await tap(waybillId, 'checkbox')
  await tap('提交预审')
  await answer('确定')
  await see('提交预审成功')
  await control(`decide-review?waybillId=${waybillId}`)
  await tap('待支付', 'tab')

  // The settlement's right is enough for this list: nothing is asked of the waybill's detail.
  await control('fail?path=waybill-query/detail&refuse=暂无权限')
  await command('支付运费')
  expect(await page.getByRole('article').innerText()).toMatch(/应付\s+¥3438.17/)
  // The sums must agree: 3106.6 + 307.25 = 3413.85 for the freight, and with 24.32 for the
  // guarantee 3438.17 in all, the same figure as on the card and in the cashier.
  expect(await page.getByRole('dialog', { name: '申请付款确认' }).innerText()).toMatch(
    /3106.6元[^]*¥307.25[^]*运费\s+3413.85元\s+货物保障等费用\s+24.32元[^]*实付款\s+3438.17元/,
  )
  const asked = page.waitForRequest(/call-checkstand/)
  await answer('确定')
  // The driver's freight is sent. What comes on top of it is the platform's to add.
  expect((await asked).postDataJSON()).toMatchObject({ payableAmount: 3106.6, payAmount: 3106.6 })
  await page.frameLocator('iframe').getByText('3438.17').first().waitFor()
})

test('no payment is offered while an earlier cashier may still be closing', async () => {
  const { page, command, see, settled } = await openWaybill('detail', WAYBILLS.matchSigned)
  // Puts the page's timers in the test's hands, so that the wait below takes no real time.
  await page.clock.install()
  await control('fail?path=close-unified-order&delay=20000')
  const closing = page.waitForRequest(/close-unified-order/)
  await command('支付运费')
  await closing
  // Ten seconds pass for the page while the answer is delayed by twenty, so the page has to give
  // up waiting before the answer is there.
  await page.clock.runFor(10_000)
  await see('暂时无法支付运费，请重试')
  await settled()
  expect(await page.getByRole('dialog').count()).toBe(0)
  // The refusal must not last: the same command given again opens the payment.
  await command('支付运费')
  await see('运费支付')
})

test('a row with null parts has its card, and a freight that nobody has named is not offered', async () => {
  const { page, command, see, tap } = await openWaybill('card', WAYBILLS.matchSigned)
  const missing = {
    freightAmount: null,
    transportInfoDTO: null,
    departureAddress: null,
    tmsWaybillBase: null,
  }
  await page.route(/shipper\/waybill-query\//, async route => {
    const answer = await (await route.fetch()).json()
    // model is one waybill for a detail and an array for a list. Wrapping and flattening makes
    // both an array, and entries that are null or have no waybillId are left alone.
    for (const waybill of [answer.model].flat()) if (waybill?.waybillId) Object.assign(waybill, missing)
    await route.fulfill({ json: answer })
  })
  // The card already on screen came before the route was set. Changing the tab loads the list
  // anew, now with the null parts.
  await tap('待支付', 'tab')
  await see('司机师傅')
  expect(await page.getByRole('article').innerText()).toContain('¥--')
  await command('支付运费')
  await see('获取运单信息失败')
  expect(await page.getByRole('dialog').count()).toBe(0)
})

test("the card's freight doesn't stand in for one that the platform no longer names", async () => {
  const waybillId = WAYBILLS.matchSigned
  const { page, command, see } = await openWaybill('card', waybillId)
  // Set after the card has loaded with its freight, so only the detail asked for at payment lacks
  // the amount. The payment has to stop there and not fall back on the card.
  await control(`fail?path=waybill-query/detail&model=${JSON.stringify({ waybillId, freightAmount: null })}`)
  await command('支付运费')
  await see('获取运单信息失败')
  expect(await page.getByRole('dialog').count()).toBe(0)
})

test("a stranger's page doesn't show as the cashier", async () => {
  const path = `/subs/waybill/web-view/index?url=${encodeURIComponent('https://pay.example.com/')}`
  const { page, see } = await openApp({ as: 'owner', path })
  await see('页面地址无效')
  expect(await page.locator('iframe').count()).toBe(0)
})

test('a freight that a colleague has paid meanwhile is not offered for payment again', async () => {
  const { page, command, see, button, settled } = await openWaybill('detail', WAYBILLS.matchSigned)
  await settled()
  // Paid from outside after the page has come to rest, so the page still offers the command and
  // learns of the change only when it is given.
  await control(`advance?to=paid&waybillId=${WAYBILLS.matchSigned}`)
  await command('支付运费')
  await see('运单状态已变更，当前不可支付')
  await button('支付运费').waitFor({ state: 'detached' })
  expect(await page.getByRole('dialog').count()).toBe(0)
})

// Pairs each way of paying with the request right before its last step, at which the test holds
// the payment.
test.each([
  ['online', /relation/i],
  ['offline', /attachment\/batchSave/],
  ['invoiced', /risk.*calc/i],
])(
  'an %s payment ends when another tab changes the company before its last step',
  async (way, stepBefore) => {
    if (way === 'invoiced') await control(`special-invoice?waybillId=${WAYBILLS.matchSigned}`)
    const app = await openWaybill('card', WAYBILLS.matchSigned)
    const { page, command, answer, sentTo, settled, route } = app
    // A page of the same browser context shares its storage, as a second tab of the same user
    // does.
    const other = await page.context().newPage()
    await other.goto(`${page.url()}#/subs/user/select-account/index`)
    const paid = sentTo('/waybill/pay', '/account/call-checkstand')

    await command('支付运费')
    if (way === 'offline') await chooseOfflineWithVoucher(app)
    // Doubles as a signal: it stays undefined until the held step has been answered by the server.
    let release: (() => Promise<void>) | undefined
    // Registered late, just before the last answer, and for one request only. The server carries
    // out the step, but the page doesn't get the response until release is called.
    await page.route(
      stepBefore,
      async asked => {
        const response = await asked.fetch()
        release = () => asked.fulfill({ response })
      },
      { times: 1 },
    )
    await answer(way === 'invoiced' ? '确定' : '去支付')
    await expect.poll(() => release).toBeDefined()
    await other.getByRole('article').filter({ hasText: '青枫物流' }).getByRole('button').tap()
    // The first page must have noticed the new company before the answer is released, otherwise
    // the payment could still belong to the old one.
    await expect.poll(route).toBe('/pages/home/index')
    await release!()
    await settled()
    // The held answer has arrived by now, and nothing may have followed it.
    expect(paid).toEqual([])
  },
)
