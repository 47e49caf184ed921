/*
 * Opens the owner's detail page for one seeded waybill per test and follows what can be read and
 * done there: statuses, stops, fees, prices, destinations, cancelling and downloads. States that
 * the seed doesn't hold, such as failures, withheld rights or an ended settlement, are set through
 * control. Where the page reads such a state on loading, control has to come before openDetail.
 * Promises for a response or a download are made before the tap that causes it, or together with
 * it, so that a quick answer isn't missed.
 */
import { expect, test } from 'vitest'
import { FUNCTIONS } from '../../sandbox/rights/functions'
import { WAYBILLS } from '../../sandbox/trade/seed/ids'
import { control, openApp } from '../app'

const openDetail = (waybillId: string) =>
  openApp({ as: 'owner', path: `/subs/waybill/waybill-detail/index?waybillId=${waybillId}` })

test('a match waybill tells where its freight went, and its status follows the receipt', async () => {
  const { see, gone, tap, texts, page } = await openDetail(WAYBILLS.matchLoaded)
  await see('已装货')
  expect(await texts('heading')).toEqual(
    expect.arrayContaining(['装卸信息', '支付信息', '运单信息', '货物信息']),
  )
  await page.getByRole('button', { name: /^运费\(不含差价\)/ }).tap()
  await page.getByText(/^操作人：./).waitFor()
  await tap('关闭')

  await tap('确认收货')
  await tap('确定')
  await see('确认收货成功')
  await see('已签收')
  // Seeing the new status isn't enough: the old one has to leave the page too.
  await gone('已装货')
})

test('a tour lists its stops and goods, and its fees explain themselves', async () => {
  const { see, gone, tap, page } = await openDetail(WAYBILLS.tmsStopsUnloading)
  await see('收起全部装卸地址')
  const markers = () => page.locator('.route-stop .side-badge').allInnerTexts()
  // Three loading and two unloading places. Folded, the first and the last of the five stay, and
  // the three between them become 经3.
  expect(await markers()).toEqual(['装', '装2', '装3', '卸1', '卸2'])
  await tap('收起全部装卸地址')
  await see('经3')
  expect(await markers()).toEqual(['装', '卸2'])

  await see('货物2')
  await see('2580元')
  await tap('吊装费计算详情')
  await see('运单总重量 × 6')
  await tap('我知道了')
  await gone('报价名称')
})

test('a new unit price survives a failed save, and shows once it is saved', async () => {
  const { see, tap, page, settled } = await openDetail(WAYBILLS.networkLoaded)
  await tap('单价/吨 70元')
  // Five taps, one for each character of 70.00, leave the price empty, which the next confirmation
  // must refuse.
  for (const _ of '70.00') await tap('删除')
  await tap('完成')
  await see('请输入运费金额')
  await tap('我知道了')

  for (const key of '12.5') await tap(key)
  // Set only now, after the keys are in, so that the first save is the one to fail.
  await control('fail?path=updateWaybillInfo&status=500')
  await Promise.all([page.waitForResponse(/updateWaybillInfo/), tap('完成')])
  await settled()
  // No key is tapped again: the keypad must have kept 12.5 through the failed save for this second
  // try to send it.
  await tap('完成')
  await see('修改运费成功')
  await see('12.5元')
})

test('a new destination brings its new price, whatever right another price would take', async () => {
  // The right to change a price is withheld before the page loads, yet the price that comes with a
  // new destination must still go through.
  await control(`withhold?funcId=${FUNCTIONS['waybills.changePrice']}`)
  const { see, tap, fill, page } = await openDetail(WAYBILLS.networkLoaded)
  await tap('修改装卸地址')
  await page.getByText('请选择目的地').tap()
  await page.getByRole('radio', { name: /上海桃浦建材仓/ }).tap()
  await page.getByRole('dialog').getByRole('button', { name: '确定' }).tap()
  await fill('请输入修改原因', '收货方换了仓库')
  await tap('确定并修改运价')
  // One deletion and one key change only the end of the price that is already there, which must
  // therefore have been filled in.
  await tap('删除')
  await tap('5')
  await tap('完成')
  await see('修改运费成功')
})

test('a driver’s wish to cancel is put to the user on opening', async () => {
  const { see, tap } = await openDetail(WAYBILLS.matchCancelling)
  await see('司机发起取消运单，是否同意取消。')
  await tap('同意')
  await see('同意成功')
  await see('已取消')
})

test('an ended settlement tells why', async () => {
  // The settlement is ended before the detail opens, so the record is part of what the page first
  // loads.
  await control(`end-settlement?waybillId=${WAYBILLS.networkSigned}`)
  const { see, tap } = await openDetail(WAYBILLS.networkSigned)
  await tap('异常记录')
  await see('终止结算')
  await see('运输轨迹与装卸地不符')
})

test('a detail that failed offers another try, and totals that can’t be known aren’t claimed', async () => {
  await control('fail?path=waybill-query/detail&status=500')
  const { see, tap, page } = await openDetail(WAYBILLS.tmsLoaded)
  await see('获取详情失败')
  await control('heal')
  // The first failure is healed and another one set before the retry. The detail then loads while
  // the cost settings fail, so 2400元 shows but the total has to read -- and not a sum that lacks a
  // part.
  await control('fail?path=cost-config-detail&status=500')
  await Promise.all([page.waitForResponse(/cost-config-detail/), tap('重试')])
  await see('2400元')
  expect(await page.getByText('应收运费合计').innerText()).toMatch(/--$/)
})

test('a guaranteed waybill hands out its policy, and warns before its way is changed', async () => {
  const { see, tap, fill, page } = await openDetail(WAYBILLS.inPartsLoaded)
  const download = page.waitForEvent('download')
  await tap('下载')
  expect((await download).suggestedFilename()).toBe('电子保单.pdf')
  await tap('稍后')

  await tap('修改装卸地址')
  await page.getByText('请选择目的地').tap()
  await page.getByRole('radio', { name: /上海桃浦建材仓/ }).tap()
  await page.getByRole('dialog').getByRole('button', { name: '确定' }).tap()
  await fill('请输入修改原因', '收货方换了仓库')
  // exact matters here: without it the name would also match 确定并修改运价, which contains the same two
  // characters.
  await page.getByRole('button', { name: '确定', exact: true }).tap()
  await see('货物保障服务仅保障运单初始线路，变更后线路不保障，是否确定变更？')
})

test('the invoice for a driver’s costs is there once they have been paid', async () => {
  const { see, tap, page } = await openDetail(WAYBILLS.tmsPaid)
  await see('开票成功')
  // Listens before the tap, as the download may begin at once.
  const download = page.waitForEvent('download')
  await tap('司机成本票 查看发票信息')
  expect((await download).suggestedFilename()).toBe('缴税开票.pdf')
})
