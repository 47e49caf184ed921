/*
 * Files risk appeals from the list of abnormal waybills and from the receipts, and follows one of
 * them to its verdict. The first test passes each refusal of the form in turn, so every later step
 * relies on the field or file that the step before supplied. The verdict is set through control,
 * since no page of the app gives it here.
 */
import { expect, test } from 'vitest'
import { FUNCTIONS } from '../../sandbox/rights/functions'
import { WAYBILLS } from '../../sandbox/trade/seed/ids'
import { control, keepTapGuard, openApp } from '../app'
import { addEvidence, writeAppeal } from './evidence'

const LIST = '/subs/receive/abnormal-waybill/index'

test('an appeal is filed once, moves its waybill to 复审中, and stands in the records with its verdict', async () => {
  keepTapGuard()
  const id = WAYBILLS.networkRisky
  const { page, tap, fill, see, route, texts } = await openApp({ as: 'owner', path: LIST })
  let filings = 0
  // Counts the requests themselves, because a second filing could go unnoticed behind a single
  // success message.
  page.on('request', request => request.url().includes('addRiskAppealRecord') && filings++)

  await tap('申诉')
  await fill('请输入内容', '  ')
  await tap('确定')
  await see('请输入问题描述')
  await fill('请输入内容', '卸货地信号弱')
  await tap('确定')
  await see('请上传附件')

  await control('fail?path=get-url&status=500')
  await addEvidence(page)
  await see('重新上传')
  await tap('确定')
  await see('存在上传失败的附件，请删除或重试')
  await tap('重新上传')
  await see('上传成功')

  await control('fail?path=queryRiskCalculate&status=500')
  // The answer takes half a second, so the second click of the double click falls while the first
  // filing is still under way.
  await control('fail?path=addRiskAppealRecord&delay=500')
  await page.getByRole('button', { name: '确定' }).dblclick()
  await see('申诉提交成功')
  expect([await route(), filings]).toEqual([LIST, 1])
  await tap('复审中', 'tab')
  await page.getByRole('article').filter({ hasText: id }).waitFor()

  await control(`decide-appeal?waybillId=${id}&upholds=no`)
  await tap('审核不通过', 'tab')
  await tap('更多')
  await tap('申诉记录', 'menuitem')
  await see('磅单照片不清晰，请补充材料后重新申诉')
  expect(await texts('heading')).toEqual(expect.arrayContaining(['发起申诉', '审核不通过']))
  await see('卸货地信号弱')
  await tap('IMG_0042.jpg')
  await page.locator('img[src*="/storage/rdkGoods/"]:visible').waitFor()
})

test('an appeal from 回单管理 takes no right', async () => {
  // The right to appeal is withheld for all three lists, so an appeal that still succeeds cannot
  // have borrowed it from one of them.
  for (const list of ['fullLoads', 'splitLoads', 'exceptions'] as const)
    await control(`withhold?funcId=${FUNCTIONS[`${list}.appeal`]}`)
  await control(`risky?waybillId=${WAYBILLS.withReceiptSigned}`)
  const app = await openApp({ as: 'owner', path: '/subs/receive/receipt-manage/index' })
  const card = app.page.getByRole('article').filter({ hasText: WAYBILLS.withReceiptSigned })
  await card.getByRole('button', { name: /风控/ }).tap()
  await app.tap('前往申诉')
  await writeAppeal(app)
  await app.tap('确定')
  await app.see('申诉提交成功')
})
