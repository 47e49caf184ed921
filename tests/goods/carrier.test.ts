/*
 * Walks the owner through the goods offered to them as a carrier: the tabs and their filter, the
 * stop for an expired transport permit, and quoting from a card. Each test enters through
 * openCarrierGoods, which switches the goods list to the carrier's side. Company papers,
 * permissions and failures are set in the sandbox with control; where the page reads them on
 * opening, that comes first.
 */
import { expect, test } from 'vitest'
import { FUNCTIONS } from '../../sandbox/rights/functions'
import { SOURCES } from '../../sandbox/trade/seed/ids'
import { control, openApp } from '../app'

async function openCarrierGoods() {
  const app = await openApp({ as: 'owner', path: '/subs/home/history-list/index' })
  await app.tap('承运货源', 'radio')
  // Cards are found by their goods number rather than by position, since tabs and filters change
  // which ones are shown.
  const card = (goodsId: string) => app.page.getByRole('article').filter({ hasText: `货源号：${goodsId}` })
  return { ...app, card }
}

test('a late answer for one tab does not fill another', async () => {
  const { tap, card, hold, settled } = await openCarrierGoods()
  await tap('指定货源', 'tab')
  await settled()
  // Holds the request of 货源大厅 while the user is already back on 指定货源, so that its answer comes
  // last.
  const { held } = await hold('page-quote-mgmt-open')
  await tap('货源大厅', 'tab')
  const late = await held
  await tap('指定货源', 'tab')
  // The right rows must be in place before the late answer is let go; otherwise it would have
  // nothing to overwrite.
  await card(SOURCES.invitedAgain).getByText('二轮/未报价').waitFor()
  await late.continue()
  await settled()
  await card(SOURCES.offeredToUs).waitFor()
  // count() doesn't wait, so it proves something only after settled() and a card that is known to
  // belong here.
  expect(await card(SOURCES.hall).count()).toBe(0)
})

test('the status of quotes narrows their own tab only', async () => {
  const { tap, card, page } = await openCarrierGoods()
  await tap('已报价货源', 'tab')
  await card(SOURCES.quotedByUs).waitFor()
  await page.getByRole('button', { name: '筛选' }).tap()
  await page.getByRole('dialog').getByText('已成交').tap()
  await tap('确定')
  await card(SOURCES.quotedByUs).waitFor({ state: 'detached' })
  await card(SOURCES.wonByUs).getByText('首轮/已中标').waitFor()
  await tap('货源大厅', 'tab')
  // This source is not among the won ones, so it would be missing if the status had been carried
  // over to this tab.
  await card(SOURCES.hall).waitFor()
})

test('a company whose transport permit has expired is turned away', async () => {
  await control('company?companyId=61001&qualificationExpireControlSwitch=20&roadTransportStatus=6')
  const { page, see, route } = await openCarrierGoods()
  await see('您好，您的道路运输许可证已过期，暂无法操作。请更新资质并审核通过后，方可使用')
  await page.getByRole('dialog').getByRole('button', { name: '返回' }).tap()
  await expect.poll(route).toBe('/pages/profile/index')
})

test('who may not renew the permit leaves all the same', async () => {
  await control('company?companyId=61001&qualificationExpireControlSwitch=20&roadTransportStatus=6')
  // The permission to change the papers is taken away as well, so 去更新 ends in a refusal instead of
  // a form.
  await control(`withhold?funcId=${FUNCTIONS['company.changePapers']}`)
  const { tap, see, route } = await openCarrierGoods()
  await tap('去更新')
  await see('暂无权限，请联系所在企业管理员配置')
  await tap('确定')
  await expect.poll(route).toBe('/pages/profile/index')
})

test('a carrier quotes from the hall, and a failure costs them nothing that they typed', async () => {
  const { page, tap, see, back, card, settled } = await openCarrierGoods()
  // The exact name leaves out other buttons that have 报价 as a part of theirs.
  const quoteButton = card(SOURCES.hall).getByRole('button', { name: '报价', exact: true })
  await quoteButton.tap()
  await see('首轮-报价信息')
  await tap('完成')
  await see('请输入报价金额')
  await tap('我知道了')
  for (const key of '350') await tap(key)

  await control('fail?path=supplier-quote&status=500')
  // The wait for the response starts together with the tap; started after it, it could miss a
  // quick answer.
  await Promise.all([page.waitForResponse(/supplier-quote/), tap('完成')])
  await settled()
  // The sheet is still open with the typed 350, so the next 完成 sends it without typing again.
  expect(await page.getByRole('dialog').locator('output').innerText()).toBe('350')
  await tap('完成')
  await see('报价成功')
  await page.getByRole('dialog').waitFor({ state: 'detached' })
  await back()
  await card(SOURCES.hall).getByText('首轮/已报价').waitFor()
  expect(await quoteButton.count()).toBe(0)
})

test('a fixed price is taken as it stands, once the agreements are accepted', async () => {
  const { tap, see, card } = await openCarrierGoods()
  await card(SOURCES.hallFixedPrice).getByRole('button', { name: '报价', exact: true }).tap()
  // The agreements start out accepted: this tap takes the tick away, which the refusal below
  // shows, and the later one puts it back.
  await tap('同意协议', 'checkbox')
  await tap('提交报价')
  await see('请先阅读并同意协议')
  await tap('我知道了')
  await tap('同意协议', 'checkbox')
  await tap('提交报价')
  await see('报价成功')
})
