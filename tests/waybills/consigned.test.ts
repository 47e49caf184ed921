/*
 * Walks the shipper's pages of a waybill as the owner: the paged list, the detail, and the changes
 * of price, names, photos and fees, with one look at the list without a login. Every test opens an
 * app of its own, at the list or straight at a detail through detailOf, and judges by what the
 * screen says. Commands of the action bar go through commandsOf, which takes the whole app object,
 * so tests that use it keep app beside the destructured helpers. Texts that must be absent are
 * read once and not polled for, so they are looked for only after something has shown that the
 * page is there.
 */
import { expect, test } from 'vitest'
import { WAYBILLS } from '../../sandbox/trade/seed/ids'
import { TOP_PAGE } from '../../scripts/phone'
import { openApp } from '../app'
import { typeInto } from '../typing'
import { commandsOf } from './open-waybill'

const LIST = '/subs/waybill/shipper-waybill/index'
const detailOf = (waybillId: string) =>
  `/subs/waybill/shipper-waybill/waybill-detail/index?waybillId=${waybillId}`

test('the list grows by pages and narrows; what the carrier keeps back shows neither on card nor detail', async () => {
  const { see, tap, fill, page, texts } = await openApp({ as: 'owner', path: LIST })
  const cards = page.getByRole('article')
  await cards.first().waitFor()
  // Each round scrolls to whichever card is last by then and yields the count of the end marker,
  // so the poll itself pulls in page after page until the marker shows.
  await expect
    .poll(async () => (await cards.last().scrollIntoViewIfNeeded(), page.getByText('没有更多了').count()), {
      timeout: 15_000,
    })
    .toBe(1)

  await page.getByRole('button', { name: /^筛选/ }).tap()
  await tap('重置')
  await see('已重置筛选条件')
  await fill('请输入运单号', WAYBILLS.consignedHidden)
  await tap('确定')
  // A list of one expected text also pins the number of cards: a second card left by the filter
  // would fail here.
  await expect.poll(() => cards.allInnerTexts()).toEqual([expect.stringContaining(WAYBILLS.consignedHidden)])
  expect(await cards.locator('b').innerText()).toBe('-')
  expect(await page.getByRole('button', { name: '联系司机' }).count()).toBe(0)

  await cards.getByRole('heading').first().tap()
  await see('托运人运单详情')
  await see('-师傅')
  await see('-/-')
  expect(await texts('heading')).toEqual(expect.arrayContaining(['装卸信息', '支付信息', '运单信息']))
  // The pattern \d元 catches any amount, since it needs just one digit right before the 元.
  expect(await page.locator(TOP_PAGE).innerText()).not.toMatch(/装货联系人|\d元|31吨/)
  await tap('查看跟踪', 'tab')
  await see('卸货净重(吨):30.94')
  expect(await page.locator(TOP_PAGE).innerText()).not.toMatch(/装货净重|修改/)
})

test('a waybill without a vehicle shows dashes for it; whether its driver is invoiced stays with the carrier', async () => {
  const { see, tap, fill, page } = await openApp({ as: 'owner', path: LIST })
  const card = page.getByRole('article')
  await page.getByRole('button', { name: /^筛选/ }).tap()
  // [^]* also runs over line breaks, so the two labels only have to come in this order, whatever
  // stands between them.
  expect(await page.getByRole('dialog').innerText()).toMatch(/所属组织[^]*找车类型/)
  await fill('请输入运单号', WAYBILLS.consignedCancelled)
  await tap('确定')
  await expect
    .poll(() => card.allInnerTexts())
    .toEqual([expect.stringContaining(WAYBILLS.consignedCancelled)])
  await see('-- -/-')
  expect(await card.innerText()).not.toContain('司机成本票')

  await card.getByRole('heading').first().tap()
  await see('托运人运单详情')
  await see('- -')
  expect(await page.locator(TOP_PAGE).innerText()).not.toContain('司机成本票')
})

test('without a login the list invites to one', async () => {
  const { see } = await openApp({ path: LIST })
  await see('登录后可查看更多信息')
  await see('立即登录')
})

test('with the whole process in its hands the consignor changes price, names and photos', async () => {
  const app = await openApp({ as: 'owner', path: detailOf(WAYBILLS.consignedUnloaded) })
  const { see, tap, fill, page } = app
  await page.getByRole('button', { name: /^单价\/吨/ }).tap()
  // The string is used for its length alone: 49.50 has five characters, so five taps on the delete
  // key empty the price before 55 goes in.
  for (const _ of '49.50') await tap('删除')
  for (const key of '55') await tap(key)
  await tap('完成')
  await see('修改运费成功')
  await see('55元')

  await commandsOf(app).command('修改运单')
  await fill('请输入运单别名', '龙潭二号线')
  await tap('提交')
  await see('修改成功')
  await see('龙潭二号线')

  await tap('查看跟踪', 'tab')
  await see('展开更多')
  await see('0.06')
  await see('1.94')
  const badges = page.getByRole('button', { name: /^删除/ })
  // Counted first, so that the check holds for any number of seeded photos: with 3 before, 2 must
  // be left.
  const before = await badges.count()
  await badges.first().tap()
  await see('确认删除该附件？')
  await tap('确定')
  await see('删除成功')
  await expect.poll(() => badges.count()).toBe(before - 1)

  await commandsOf(app).command('查看定位')
  await see('实时定位查看')
})

test('a price without an invoice is named anew, for the driver to agree', async () => {
  const { see, tap, page } = await openApp({ as: 'owner', path: detailOf(WAYBILLS.consignedAccepted2) })
  await page.getByRole('button', { name: /^单价/ }).tap()
  expect(await page.getByRole('dialog').innerText()).not.toContain('不含差价')
  // Confirming with no price entered brings a prompt in place of a save, and the prompt has to be
  // closed before the keys can be tapped.
  await tap('完成')
  await see('请输入运费金额')
  await tap('我知道了')
  for (const key of '88') await tap(key)
  await tap('完成')
  await see('修改运费成功')
  await see('88元')
})

test('three places fold to two', async () => {
  const { see, tap, page } = await openApp({ as: 'owner', path: detailOf(WAYBILLS.consignedStops) })
  await see('收起全部装卸地址')
  // A function and not a value, so that the poll below reads the badges afresh after the fold.
  const markers = () => page.locator('.route-stop .side-badge').allInnerTexts()
  expect(await markers()).toEqual(['装', '卸1', '卸2'])
  await tap('收起全部装卸地址')
  // Folding keeps the first and the last place. 卸1 in the middle goes, and the last one keeps its
  // number 2.
  await expect.poll(markers).toEqual(['装', '卸2'])
})

test('the consignor’s own fees are changed until they are reconciled', async () => {
  const app = await openApp({ as: 'owner', path: detailOf(WAYBILLS.consignedWithFees) })
  const { see, tap, page } = app
  await see('2002元')
  await commandsOf(app).command('修改运费')
  // Three decimals are refused on submit. The figure is then typed again in the same form, so the
  // refusal must leave the form open.
  await typeInto(page.getByRole('textbox', { name: '承运商扣款' }), '100.555')
  await tap('提交')
  await see('承运商扣款最多两位小数')
  await typeInto(page.getByRole('textbox', { name: '承运商扣款' }), '100')
  // 2002 less the deduction of 100 is 1902. The total follows the field before anything is
  // submitted.
  await see('应付合计: 1902元')
  await tap('提交')
  await see('修改运费成功')
  await see('1902元')

  // Goes to the freight page by its path, past the command in the detail, so the page itself has
  // to turn a reconciled waybill away.
  await app.open(
    `/subs/waybill/tms-modify-freight/index?waybillId=${WAYBILLS.consignedReconciled}&from=shipper`,
  )
  await see('上游已对账或已结算，不可修改运费')
  expect(await app.route()).not.toContain('tms-modify-freight')
})
