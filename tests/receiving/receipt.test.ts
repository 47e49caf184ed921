/*
 * Confirms the paper receipt of one waybill, from the receipt list or from the detail, and checks
 * the limits on its freight and number. openReceipt goes from the list to the confirmation and
 * waits for the sum. In a test, edit opens the sheet and enter then types into it.
 */
import { test } from 'vitest'
import { WAYBILLS } from '../../sandbox/trade/seed/ids'
import { control, openApp } from '../app'
import { typeInto } from '../typing'

const ID = WAYBILLS.withReceiptSigned

async function openReceipt() {
  const app = await openApp({ as: 'owner', path: '/subs/receive/receipt-manage/index' })
  const { page, tap } = app
  const card = page.getByRole('article').filter({ hasText: ID })
  await card.getByRole('button', { name: '回单确认', exact: true }).tap()
  await app.see('109.89元')
  const sheet = page.getByRole('dialog')
  // Three deletions clear a sum of three digits, be it the 100 at first or a refused 120. It
  // doesn't wait for the sheet to close, because a refused sum keeps it open.
  async function enter(keys: string) {
    for (const name of ['删除', '删除', '删除', ...keys, '确定'])
      await sheet.getByRole('button', { name, exact: true }).tap()
  }
  return { ...app, card, enter, sheet, edit: () => tap('回单付运费') }
}

test('a receipt is confirmed within its limit, and can then be taken back', async () => {
  const { page, tap, see, card, edit, enter, sheet } = await openReceipt()
  await page.getByRole('button', { name: '查看图片1' }).waitFor()
  await edit()
  await enter('120')
  await see('回单运费占比过高，请调小回单金额！')
  await enter('100')
  await sheet.waitFor({ state: 'hidden' })

  const number = page.getByRole('textbox', { name: '回单号' })
  await typeInto(number, 'AB-12')
  await tap('确定')
  await see('支持数字/字母，50个字符以内')
  await typeInto(number, 'AB12cd')
  await tap('确定')
  await see('收货成功')
  await tap('已确认', 'tab')
  await card.getByRole('button', { name: '撤销回单确认' }).tap()
  await sheet.getByRole('button', { name: '确定' }).tap()
  await see('撤销成功')
  await card.waitFor({ state: 'hidden' })
})

test('a cut whose calculation failed is worked out again, and then needs the driver', async () => {
  const { tap, see, edit, enter, sheet } = await openReceipt()
  // Armed after the page has loaded its first sum, so that it meets the calculation for 80. The
  // first 确定 then only fetches the new sum for checking, and the second one submits.
  await control('fail?path=sett-recv-calculate/receipt-confirm&status=500')
  await edit()
  await enter('80')
  await see('重新计算')
  await sheet.waitFor({ state: 'hidden' })
  await tap('确定')
  await see('金额已更新，请核对后再确定')
  await tap('确定')
  await see('运费变更需司机审核，司机审核通过后生效，是否继续提交？')
  await sheet.getByRole('button').last().tap()
  await see('请等待司机审核，审核结果请查看回单状态！')
})

test('the detail no longer offers a receipt that has been confirmed', async () => {
  const { page, tap, see } = await openApp({
    as: 'owner',
    path: `/subs/receive/receive-detail/index?waybillId=${ID}&pageSource=receipt_mgmt`,
  })
  await tap('回单确认')
  await typeInto(page.getByRole('textbox', { name: '回单号' }), 'HD2207')
  await tap('确定')
  await see('收货成功')
  await see('HD2207')
  // The page was opened before the confirmation, so the button goes only if the detail takes
  // notice of it on return.
  await page.getByRole('button', { name: '回单确认', exact: true }).waitFor({ state: 'hidden' })
})
