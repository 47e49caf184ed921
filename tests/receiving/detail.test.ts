/*
 * Drives the receiving detail page through Playwright against the sandbox and checks what it shows
 * and offers in various states of a waybill. Failures are armed through control and answers are
 * rewritten through amend; both must be in place before the page sends the request concerned.
 * Tests then wait for a visible text or poll a value, and only afterwards make one-off checks such
 * as count(), which doesn't wait. Where a figure is shown in several places, it is read once and
 * looked for in the others.
 */
import type { Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { WAYBILLS } from '../../sandbox/trade/seed/ids'
import { control, openApp } from '../app'
import { UNKNOWN } from '../bad-day'

const DETAIL = '/subs/receive/receive-detail/index'
const DOCUMENT = '/subs/settings/web-view/privacy-web-view'
const pathOf = (waybillId: string, pageSource = 'full_load') =>
  `${DETAIL}?waybillId=${waybillId}&pageSource=${pageSource}`

/**
 * Takes any path, because some tests start on another page and reach the detail later. That works
 * since card, valueOf and sheet are lazy locators, resolved against whatever is on the screen when
 * they are used.
 */
async function openDetail(path: string) {
  const app = await openApp({ as: 'owner', path })
  const card = (title: string) =>
    app.page
      .locator('.section-card')
      .filter({ has: app.page.getByRole('heading', { name: title, exact: true }) })
  // Playwright refuses to read from several matches, so a label must belong to one dl that holds
  // one dd.
  const valueOf = (label: string) =>
    app.page
      .locator('dl')
      .filter({ has: app.page.getByText(label, { exact: true }) })
      .locator('dd')
      .innerText()
  return { ...app, card, valueOf, sheet: app.page.getByRole('dialog') }
}

/** Changes the platform's answers into those that no company of the sandbox would get. */
const amend = (page: Page, path: string, change: (text: string) => string) =>
  page.route(`**${path}`, async route => {
    // The request still reaches the sandbox. Passing the response along keeps its status and
    // headers, and only the body is replaced.
    const response = await route.fetch()
    await route.fulfill({ response, body: change(await response.text()) })
  })

test('a paid waybill shows one sum in its fees, its payment and its invoice, and opens their papers', async () => {
  const { page, tap, see, back, route, card, valueOf, sheet } = await openDetail(pathOf(WAYBILLS.networkPaid))
  await see('线上运单')
  await page.context().grantPermissions(['clipboard-write'])
  await tap('复制运单号')
  await see('运单号已复制')
  await expect.poll(() => valueOf('运费单价(含差价)')).toBe('37.36元/吨')
  // The bare number is kept because the cards write the unit differently: the fees and the payment
  // sheet have 元 directly behind it, the invoice has a space between.
  const sum = (await valueOf('预计运费(含差价)')).replace('元', '')
  expect(await card('费用信息').innerText()).toMatch(new RegExp(`到付\\s+已确认\\s+${sum}元`))

  await tap('展开全部')
  await page.getByText('发货单位：').waitFor()
  await page.getByRole('button', { name: '查看卸货磅单' }).waitFor()
  await tap('收起')

  await tap('支付明细')
  await expect.poll(() => sheet.innerText()).toContain(`${sum}元`)
  await tap('银行回单')
  await expect.poll(route).toBe(DOCUMENT)
  await back()

  await card('开票信息').getByText(`${sum} 元`).waitFor()
  await card('运单日志').getByRole('button', { name: '查看全部' }).tap()
  await see('司机APP')
})

test('a problem waybill shows its reason, and nothing is received until the mark is gone', async () => {
  const { page, tap, see, gone, fill } = await openDetail(pathOf(WAYBILLS.networkUnloaded))
  await tap('标记问题运单')
  await fill('请输入原因', '磅单模糊')
  await tap('确认')
  await see('标记成功')
  await page.getByRole('heading', { name: '问题运单', exact: true }).waitFor()
  // A count of zero means something only because the heading was awaited first. The exact name
  // matters too: a loose match for 收货 would also find 撤销收货.
  expect(await page.getByRole('button', { name: '收货', exact: true }).count()).toBe(0)

  await tap('取消标记')
  await tap('确定')
  await gone('磅单模糊')
  await page.getByRole('button', { name: '收货', exact: true }).waitFor()
})

test('back from the confirmation, the detail shows the sum of the list as confirmed', async () => {
  const { page, tap, see, route, card, settled } = await openDetail('/pages/receive/index')
  const row = page.getByRole('article').filter({ hasText: WAYBILLS.networkUnloaded })
  await row.getByText('2456.92').waitFor()
  await row.getByText('散装水泥').tap()
  await see('运单别名与备注')
  await tap('收货')
  await page.getByText('合计金额').filter({ visible: true }).waitFor()
  await settled()
  await tap('确定')
  await see('收货成功')
  await expect.poll(route).toBe(DETAIL)
  await see('撤销收货')
  expect(await card('费用信息').innerText()).toMatch(/已确认\s+2456.92元/)
})

test('a confirmation whose answer is lost shows in the detail, even when the waybill fails to reload', async () => {
  const { page, tap, see, back, settled } = await openDetail(pathOf(WAYBILLS.networkUnloaded))
  await tap('收货')
  await page.getByText('合计金额').filter({ visible: true }).waitFor()
  await settled()
  // Both failures are armed only now, after the pages have loaded, so that they meet the
  // confirmation and the reload after it. With lose=1 the sandbox carries the confirmation out but
  // the app gets no answer, which is why 撤销收货 is expected further down.
  await control('fail?path=arrival-pay-confirm&lose=1')
  await control('fail?path=shipper/waybill-query/detail&status=500')
  await tap('确定')
  await see(UNKNOWN)
  await back()
  await see('撤销收货')
  expect(await page.getByRole('button', { name: '收货', exact: true }).count()).toBe(0)
})

test.each([
  ['exception', 1],
  ['receipt_mgmt', 0],
])('risks are listed; from the list %s there are %i ways to appeal', async (pageSource, count) => {
  const { page, see, sheet } = await openDetail(pathOf(WAYBILLS.networkRisky, pageSource))
  await page.getByRole('button', { name: /2项风险需要处理/ }).tap()
  await see('2. 卸货磅单上的车牌号与承运车辆不一致')
  expect(await sheet.getByRole('button', { name: '前往申诉' }).count()).toBe(count)
})

test('while the receiving state or the companies are not known, no price with the difference is guessed', async () => {
  await control('fail?path=/inbound/waybill-info&status=500')
  const { page, tap, see, valueOf } = await openDetail(pathOf(WAYBILLS.networkUnloaded))
  await see('获取收货运单信息失败')
  expect(await valueOf('运费单价(含差价)')).toBe('-')
  expect(await page.getByRole('button', { name: '收货', exact: true }).count()).toBe(0)
  // No control call lifts the failure, so it was spent on the first request and the second try
  // gets the true answer.
  await tap('重试')
  await expect.poll(() => valueOf('运费单价(含差价)')).toBe('76.92元/吨')
})

test('a paid waybill shows its invoice when the companies are not known', async () => {
  await control('fail?path=/user/waybill/detail&status=500')
  const { card, valueOf } = await openDetail(pathOf(WAYBILLS.networkPaid))
  await card('开票信息').waitFor()
  expect(await valueOf('运费单价(含差价)')).toBe('37.36元/吨')
})

test("a shipper who has handed the transport on sees the platform's prices, or none", async () => {
  // Starts on the settings page so that the rewrites are registered before the detail asks for
  // anything.
  const { page, open, see, valueOf, card, settled } = await openDetail('/subs/settings/index')
  await amend(page, '/inbound/waybill-info', text => text.replace('"B2"', '"B1"'))
  // In a replacement $& stands for the matched text, so a 9 is put in front of the company's
  // number: "12" would become "912", and the carrier is no longer the same company.
  await amend(page, '/user/waybill/detail', text => text.replace('"carrierCompanyId":"', '$&9'))
  // The sum of 80 differs from the 37.36 seen in the other tests, so 80.00 on the page can only
  // come from this answer.
  await amend(page, '/inbound/query-fp-price', text => text.replace('37.36', '80'))
  await open(pathOf(WAYBILLS.networkPaid))
  await expect.poll(() => valueOf('运费单价(含差价)')).toBe('80.00元/吨')
  expect(await card('开票信息').count()).toBe(0)

  await control('fail?path=/user/waybill/detail&status=500')
  await open(pathOf(WAYBILLS.networkUnloaded))
  await see(WAYBILLS.networkUnloaded)
  // The dash is read once and after the requests are over, since a dash shown while an answer is
  // still due would prove nothing.
  await settled()
  expect(await valueOf('运费单价(含差价)')).toBe('-')
})

test("who may not receive is told so, and isn't offered another try", async () => {
  // Uses openApp directly, because openDetail logs in as the owner.
  const { see, open, page } = await openApp({ as: '13800000002', path: pathOf(WAYBILLS.networkUnloaded) })
  await see('您暂无此权限')
  await open(`/subs/receive/full-confirm/index?waybillId=${WAYBILLS.networkUnloaded}`)
  await see('暂无操作权限，请联系所在企业管理员配置')
  expect(await page.getByRole('button', { name: '重试' }).count()).toBe(0)
})
