import { expect, test } from 'vitest'
import { WAYBILLS } from '../../sandbox/trade/seed/ids'
import { openApp } from '../app'
import { commandsOf } from './open-waybill'

test('the freight of a matched waybill is changed, its total following each key', async () => {
  const app = await openApp({
    as: 'owner',
    path: `/subs/waybill/waybill-detail/index?waybillId=${WAYBILLS.tmsMatched}`,
    size: { width: 360, height: 640 },
  })
  const { see, tap, page } = app
  const amount = (name: string) => page.getByRole('textbox', { name })
  await commandsOf(app).command('修改运费')
  await see('应收合计: 1380元')
  expect(await amount('应付司机运费').isDisabled()).toBe(true)
  await tap('吊装费计算详情')
  await see('钢材吊装报价')
  await tap('我知道了')

  await amount('应收运费').fill('1300.5')
  await see('应收合计: 1480.5元')
  await amount('应付承运商运费').fill('200')
  await tap('提交')
  await see('已填写应付承运商金额，请选择结算方式')
  await page.getByRole('radiogroup', { name: '应付承运商结算方式' }).getByText('到付').tap()
  await tap('提交')
  await see('修改运费成功')
  await see('1300.5元')
  await see('到付')
})
