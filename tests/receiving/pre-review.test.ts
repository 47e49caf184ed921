/*
 * Takes signed waybills through the review that precedes payment: selecting, submitting, appealing
 * against risks, and paying. openList supplies the helpers, and control plays the reviewer, a
 * change of risk or the progress of payment. A submission first checks the risks and goes on to
 * the exception page if there are some. Several tests change the state behind an open page on
 * purpose, to show that the app goes by fresh answers and not by what it loaded earlier.
 */
import { expect, test } from 'vitest'
import { FUNCTIONS } from '../../sandbox/rights/functions'
import { WAYBILLS } from '../../sandbox/trade/seed/ids'
import { control, openApp } from '../app'
import { writeAppeal } from './evidence'

const LIST = '/subs/online-waybill/waybill-list/index'
const { networkSigned: clear, withReceiptSigned: withPapers, networkRisky: risky } = WAYBILLS

async function openList() {
  // Whoever confirms a receipt is led here, also without the menu's entry.
  await control(`withhold?funcId=${FUNCTIONS.settlement}`)
  const app = await openApp({ as: 'owner', path: LIST })
  const { page, tap } = app
  const card = (id: string) => page.getByRole('article').filter({ hasText: id })
  const answer = (name: string) => page.getByRole('dialog').getByRole('button', { name, exact: true }).tap()
  return {
    ...app,
    card,
    answer,
    /** Only the cards near the screen are drawn. */
    async scrollTo(id: string) {
      await page.getByRole('article').first().waitFor()
      // Each attempt scrolls 300 pixels further and then looks for the card. It only goes down, so
      // the card must not lie above the current position.
      await expect
        .poll(async () => {
          await page.locator('.paged-list').evaluate(box => box.scrollBy(0, 300))
          return card(id).count()
        })
        .toBe(1)
    },
    // Stops after the confirmation without waiting for a result, since the callers expect
    // different ones.
    async submit() {
      await tap('提交预审')
      await answer('确定')
    },
  }
}

test('received waybills are submitted together, reviewed, and paid', async () => {
  const { page, tap, see, card, answer, route, back, settled } = await openList()
  await tap('待预审', 'tab')
  await settled()
  await card(clear).waitFor()
  await page.getByRole('checkbox', { name: /全选/ }).tap()
  await tap('提交预审')
  await see('确定提交5笔运单')
  await answer('确定')
  await see('提交预审成功')
  await card(clear).getByText('预审中').waitFor()
  // The submitted waybills must also have left the selection.
  await see('共0个')

  await control(`decide-review?waybillId=${clear}`)
  await tap('待支付', 'tab')
  // slice(1) drops the currency sign. Number() then drops closing zeros, as the dialog does:
  // ¥1837.60 on the card is looked for as 1837.6元.
  const amount = (await card(clear).locator('footer strong').innerText()).slice(1)
  await card(clear).getByRole('button', { name: '支付运费' }).tap()
  expect(await page.getByRole('dialog', { name: '申请付款确认' }).innerText()).toContain(
    `${Number(amount)}元`,
  )
  await answer('确定')
  await page.frameLocator('iframe').getByRole('button', { name: '确认支付' }).tap()
  await expect.poll(route).toBe(LIST)
  await tap('支付成功', 'tab')
  await card(clear).getByText('已付').waitFor()
  await back()
  // One step back must leave the list, so the way through the cashier may not have put a second
  // copy of it into the history.
  await expect.poll(route).not.toBe(LIST)
})

test('a risky waybill is appealed for and stays behind; a failed check submits nothing', async () => {
  const app = await openList()
  const { page, tap, see, card, answer, submit, route, scrollTo, settled, back } = app
  let submissions = 0
  page.on('request', request => request.url().includes('preliminary-review') && submissions++)
  await tap(clear, 'checkbox')
  await scrollTo(risky)
  await tap(risky, 'checkbox')
  await control('fail?path=query-risk-calculate&refuse=风控繁忙')
  await submit()
  await see('风控繁忙')
  await settled()
  // Read only after the requests are over, so that a late submission would be counted. The refused
  // check must neither submit nor leave the list.
  expect([submissions, await route()]).toEqual([0, LIST])
  await submit()

  await tap('异常处理')
  await expect.poll(route).toContain('exception-handle')
  await tap('确定')
  await see('请输入异常原因')
  await see('请上传附件')
  await writeAppeal(app, '磅单录错了车牌')
  await tap('确定')
  await see('申诉提交成功')
  await tap('查看申诉结果')
  await see('处理人')
  await see('磅单录错了车牌')
  await back()

  await settled()
  await tap('展开')
  await see('已申诉')
  await tap('确定')
  // Two waybills were submitted and the risky one is held back, even with its appeal made. It
  // alone stays selected, hence 共1个 afterwards.
  await see('1笔操作失败')
  await answer('我知道了')
  await see('共1个')

  await card(risky).getByRole('button', { name: '预警情况：中风险' }).tap()
  await see('全部(3)')
  await tap('重新获取轨迹')
  await see('全部(2)')
})

test('what was left out is told by the latest answers, and by its card where none comes', async () => {
  const { networkSigned2: risen } = WAYBILLS
  const path = `/subs/online-waybill/exception-prompt/index?waybillList=${[clear, risen, risky].join()}`
  const { page, see, tap } = await openApp({ as: 'owner', path })
  await see(`运单号：${risky}`)
  // The risk arises after the page has loaded, so its card doesn't know of it and only the new
  // check can tell.
  await control(`risky?waybillId=${risen}`)
  // Only the check that names the risky waybill is refused; the others go on to the sandbox. One
  // number in the message thus comes from a fresh answer and the other from what its card already
  // showed.
  await page.route('**/query-risk-calculate', call =>
    call.request().postData()?.includes(risky)
      ? call.fulfill({ json: { succeed: false, message: '风控繁忙' } })
      : call.fallback(),
  )
  await tap('确定')
  await see(`${risen}; ${risky};`)
})

test('a waybill that is no longer invoiced leaves the list and the selection; a filter leads to all', async () => {
  const { page, tap, fill, see, gone, card, answer, settled } = await openList()
  await tap('待预审', 'tab')
  await settled()
  await tap(clear, 'checkbox')
  await card(clear).getByRole('button', { name: '终止开票' }).tap()
  await answer('确定')
  await see('终止开票成功')
  await gone(clear)
  await see('共0个')

  await page.getByRole('button', { name: '筛选' }).tap()
  // The number is searched for from the tab 待预审, and the result has to be the one matching
  // waybill.
  await fill('请输入运单号', risky)
  await answer('确定')
  await card(risky).waitFor()
  expect(await page.getByRole('article').count()).toBe(1)
})

test('支付运费 goes by what a colleague has changed since the list was loaded', async () => {
  const { page, tap, see, gone, card, answer, submit, settled, scrollTo } = await openList()
  await scrollTo(withPapers)
  await tap(withPapers, 'checkbox')
  await submit()
  await see('提交预审成功')
  await control(`decide-review?waybillId=${withPapers}`)
  await tap('待支付', 'tab')
  const pay = card(withPapers).getByRole('button', { name: '支付运费' })
  await pay.waitFor()
  // The list must have finished loading before the colleague's change, so that it holds the old
  // sum when 支付运费 is tapped.
  await settled()

  const path = `/subs/receive/receipt-confirm/index?waybillId=${withPapers}`
  const colleague = await openApp({ as: 'owner', path })
  const sheet = colleague.page.getByRole('dialog')
  await colleague.see('109.89元')
  await colleague.tap('回单付运费')
  // Three deletions clear the 100 that stands behind the 109.89 (100 ÷ 0.91), and 80 takes its
  // place. The driver thus loses 20.
  for (const name of ['删除', '删除', '删除', '8', '0', '确定'])
    await sheet.getByRole('button', { name, exact: true }).tap()
  await sheet.waitFor({ state: 'hidden' })
  await colleague.tap('确定')
  await sheet.getByRole('button').last().tap()
  await colleague.see('请等待司机审核，审核结果请查看回单状态！')

  await pay.tap()
  const box = page.getByRole('dialog', { name: '申请付款确认' })
  // 31.82 t × 56 less 20 for the papers, of which the platform keeps 9 %: ÷ 0.91.
  expect(await box.innerText()).toMatch(/支付司机金额\s+1761.92元[^]*实付款\s+1936.17元/)
  // The card behind the dialog has to take over the new sum as well, without the list being opened
  // again.
  await card(withPapers).getByText('1936.17').waitFor()
  await answer('取消')

  // The waybill is paid elsewhere while its card still offers the button. The tap must then remove
  // the card and open no dialog.
  await control(`advance?to=paid&waybillId=${withPapers}`)
  await pay.tap()
  await see('运单状态已变更，当前不可支付')
  await gone(withPapers)
  expect(await box.count()).toBe(0)
})
