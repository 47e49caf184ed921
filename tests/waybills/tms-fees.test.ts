/*
 * Acts as an owner on the fee fields of TMS waybills, first on the page that changes the freight
 * of a matched waybill, then in the first step of creating one. Typed amounts feed the total and
 * the checks made on submit, while in creation a trial calculation set off by the weight fills in
 * amounts too. The tests fail or hold that calculation at a known moment, to see which of the two
 * wins.
 */
import { expect, test } from 'vitest'
import { WAYBILLS } from '../../sandbox/trade/seed/ids'
import { control, openApp } from '../app'
import { press, typeInto } from '../typing'
import { commandsOf } from './open-waybill'
import { FIRST_STEP, tmsFormOf } from './tms-fill-in'

test('the freight of a matched waybill is changed, its total following each key', async () => {
  const app = await openApp({
    as: 'owner',
    path: `/subs/waybill/waybill-detail/index?waybillId=${WAYBILLS.tmsMatched}`,
    size: { width: 360, height: 640 },
  })
  const { see, tap, page } = app
  const amount = (name: string) => page.getByRole('textbox', { name })
  await commandsOf(app).command('修改运费')
  await see('应收合计: 2580元')
  expect(await amount('应付司机运费').isDisabled()).toBe(true)
  await tap('吊装费计算详情')
  await see('钢材吊装报价')
  await tap('我知道了')

  // The total moves by the difference alone: 2580 with a freight of 2400 becomes 2680.5 with
  // 2500.5, the other 180 being untouched.
  await typeInto(amount('应收运费'), '2500.5')
  await see('应收合计: 2680.5元')
  await typeInto(amount('应付承运商运费'), '200')
  await tap('提交')
  await see('已填写应付承运商金额，请选择结算方式')
  await page.getByRole('radiogroup', { name: '应付承运商结算方式' }).getByText('到付').tap()
  await tap('提交')
  await see('修改运费成功')
  await see('2500.5元')
  await see('到付')
})

test('what another phone has changed meanwhile stays, and where both have changed the same fee, the user is asked', async () => {
  const phones = [await openApp({ as: 'owner' }), await openApp({ as: 'owner' })]
  const [mine, other] = phones.map(({ page, ...app }) => ({
    ...app,
    page,
    amount: (name: string) => page.getByRole('textbox', { name }),
  }))
  // Both forms must have loaded the same starting fees before either submits, or there would be no
  // simultaneous change to sort out.
  async function openBoth() {
    for (const { open, see } of [mine, other]) {
      await open(`/subs/waybill/tms-modify-freight/index?waybillId=${WAYBILLS.tmsMatched}`)
      await see('应收运费信息')
    }
  }
  await openBoth()
  await typeInto(other.amount('吊装费'), '300')
  await other.tap('提交')
  await other.see('修改运费成功')
  await typeInto(mine.amount('应收运费'), '99999999999')
  expect(await mine.amount('应收运费').inputValue()).toBe('999999')
  await typeInto(mine.amount('应收运费'), '2600')
  await mine.tap('提交')
  await mine.see('修改运费成功')

  await openBoth()
  // 2600 + 300: the fee of each phone survived, though this one had loaded its form before the 300
  // was saved.
  await mine.see('应收合计: 2900元')
  await typeInto(other.amount('应收运费'), '2700')
  await other.tap('提交')
  await other.see('修改运费成功')
  await typeInto(mine.amount('应收运费'), '2800')
  await mine.tap('提交')
  // The question names the 2700 of the other phone. Cancelling it keeps the typed 2800, and the
  // next submit asks again.
  await mine.page.getByText(/应收运费：2700元/).waitFor()
  await mine.tap('取消')
  expect(await mine.amount('应收运费').inputValue()).toBe('2800')
  await mine.tap('提交')
  await mine.tap('仍然提交')
  await mine.see('修改运费成功')
})

test('the trial prices what is typed, and leaves alone what was cleared; its failure changes nothing', async () => {
  const app = await openApp({ as: 'owner', path: FIRST_STEP, size: { width: 360, height: 640 } })
  const { see, tap, fill, page } = app
  const form = tmsFormOf(app)
  const amounts = () =>
    Promise.all(['应收运费', '吊装费'].map(name => page.getByRole('textbox', { name }).inputValue()))
  async function weigh(tonnes: string) {
    // The wait starts before the weight is typed, since a quick answer would otherwise be missed.
    const answered = page.waitForResponse(/trial-calc/)
    await fill('请输入总重量', tonnes)
    await answered
  }

  await weigh('100')
  await expect.poll(amounts).toEqual(['2000.00', '600.00'])
  await tap('应收运费计算详情')
  await see('2,000.00元')
  await tap('我知道了')
  await page.getByRole('textbox', { name: '过路费' }).scrollIntoViewIfNeeded()

  await tap('清除吊装费')
  await weigh('30')
  // The freight follows at 20 a tonne, 30 × 20 = 600.00, while the cleared fee stays empty
  // although the trial had priced it before.
  await expect.poll(amounts).toEqual(['600.00', ''])
  await control('fail?path=trial-calc&status=500')
  // One key, and so one request.
  await weigh('9')
  // At 20 a tonne, 9 would give 180.00. The amounts are read once the app has settled, as a poll
  // would pass at once on the old values.
  await app.settled()
  expect(await amounts()).toEqual(['600.00', ''])

  const failed = {
    feeItemList: [{ feeItemCode: 'A10', calcType: 2, calcStatus: 2, errorInfo: '缺少线路里程' }],
  }
  await control(`fail?path=trial-calc&model=${encodeURIComponent(JSON.stringify(failed))}`)
  await weigh('8')
  await tap('应收运费计算错误')
  await see('缺少线路里程')
  await tap('我知道了')

  await form.chooseOrg()
  await form.pick('线路简称', '太仓至杭州钢材线')
  await form.pick('货物信息', '螺纹钢')
  await tap('下一步')
  await see('已填写应收运费，请选择结算方式')
})

test('who corrects a freight keeps its way of settling, and 清除 takes away what can’t be read', async () => {
  const app = await openApp({ as: 'owner', path: FIRST_STEP })
  const { settleAtOnce } = tmsFormOf(app)
  const freight = app.page.getByRole('textbox', { name: '应收运费' })
  const settled = app.page
    .getByRole('radiogroup', { name: '应收结算方式' })
    .getByRole('radio', { checked: true })
  await typeInto(freight, '7')
  await settleAtOnce()
  // Emptying the field by keys keeps the settlement method; only 清除 drops it together with the
  // amount.
  await typeInto(freight, '')
  await press(app.page, '12,5')
  await freight.blur()
  expect(await settled.count()).toBe(1)
  await app.tap('清除应收运费')
  await expect.poll(() => freight.inputValue()).toBe('')
  expect(await settled.count()).toBe(0)
})

test('the first key replaces an amount that came while its empty field was waiting for it', async () => {
  const { page, settled, fill, hold } = await openApp({ as: 'owner', path: FIRST_STEP })
  const freight = page.getByRole('textbox', { name: '应收运费' })
  await settled()
  // The trial is held back so that the freight field is tapped while still empty. Its answer then
  // puts 600.00 there, which the first key must replace instead of adding to it.
  const priced = await hold('trial-calc')
  await fill('请输入总重量', '30')
  await freight.tap()
  await (await priced.held).continue()
  await expect.poll(() => freight.inputValue()).toBe('600.00')
  await press(page, '1200')
  expect(await freight.inputValue()).toBe('1200')
})
