/*
 * Takes waybills through cancelling: by the owner before and after the loading, and at the
 * driver's wish, which the owner grants or the platform turns down. It also takes back a loading.
 * `control` moves a waybill on or lets a request fail, and has to come before the step that should
 * notice. `sentTo` collects what is sent from its call onwards, so it stands before the first tap
 * that could send.
 */
import { describe, expect, test } from 'vitest'
import { WAYBILLS } from '../../sandbox/trade/seed/ids'
import { control } from '../app'
import { openWaybill, PLACES } from './open-waybill'

describe.each(PLACES)('from the %s', place => {
  test('cancelling needs a reason; what is cancelled can be deleted', async () => {
    const { command, answer, see, tap, fill, sentTo } = await openWaybill(place, WAYBILLS.networkAccepted)
    const sent = sentTo('/tmsGenerate/cancelWaybill')
    await command('取消运单')
    await see('想换个司机')
    await answer('确认')
    await see('请选择取消原因')
    await tap('其他原因', 'radio')
    // The blanks around the reason must be cut off, as the body checked below has none.
    await fill('请填写取消原因', ' 道路封闭 ')
    await answer('确认')
    await see('运单取消成功')
    expect(sent).toMatchObject([{ cancelReason: '道路封闭' }])

    await command('删除运单')
    await answer('确定')
    await see('操作成功')
    await see('暂无运单')
  })

  test('the latest of several loadings is taken back; a failure keeps the sheet, also of its stops', async () => {
    const { page, command, answer, see, fill, settled, button } = await openWaybill(
      place,
      WAYBILLS.tmsStopsLoading,
    )
    await button('更多').waitFor()
    // The page's own requests have to be over, so that the failure meets the one made by the
    // sheet.
    await settled()
    await control('fail?path=waybill-load-node-list&status=500')
    await command('取消装货')
    await page.getByText('加载失败，点击重试').tap()
    // Typed once only. The second 确定 succeeds without another entry, so the failed one must have
    // left the sheet as it was.
    await fill('请输入内容', '装错车')
    await settled()
    await control('fail?path=/reverse/opt&status=500')
    await answer('确定')
    await settled()
    await answer('确定')
    await see('操作成功')
    await page.getByRole('dialog').waitFor({ state: 'detached' })
  })
})

test('after loading, cancelling is a request that can be withdrawn', async () => {
  const { command, answer, see, tap } = await openWaybill('detail', WAYBILLS.matchLoaded)
  await command('取消运单')
  await tap('想换个司机', 'radio')
  await answer('确认')
  await see('已申请取消运单')
  await command('撤回取消')
  await answer('撤回')
  await see('撤回取消运单成功')
})

test('who cancels while the driver loads reads that they are only asked', async () => {
  const { command, answer, see, tap } = await openWaybill('detail', WAYBILLS.networkAccepted)
  await command('取消运单')
  await tap('想换个司机', 'radio')
  // The driver loads while the sheet is open, so the page still takes the waybill for one not
  // loaded. The message has to follow what the platform did.
  await control(`advance?to=loaded&waybillId=${WAYBILLS.networkAccepted}`)
  await answer('确认')
  await see('已申请取消运单')
})

test("the back key doesn't answer a driver's wish to cancel", async () => {
  const { page, see, gone, back, answer, sentTo } = await openWaybill('detail', WAYBILLS.matchCancelling)
  const sent = sentTo('/waybill/status')
  await see('司机发起取消运单，是否同意取消。')
  await back()
  await gone('司机发起取消运单，是否同意取消。')
  await back()
  // Opens the waybill again from its card. The question returns because nobody has answered it.
  await page.getByRole('article').getByRole('heading').first().tap()
  await answer('同意')
  await see('同意成功')
  // The arrays must also agree in length, so neither use of the back key may have sent anything.
  expect(sent).toMatchObject([{ bizParam: { cancelProcessStatus: '80' } }])
})

test('an agreement that the platform blocks is explained, and becomes a rejection', async () => {
  await control(`advance?to=cancelling&waybillId=${WAYBILLS.networkUnloaded}`)
  const { see, answer } = await openWaybill('detail', WAYBILLS.networkUnloaded)
  await answer('同意')
  await see('该运单已卸货，不能取消，将为您拒绝司机的申请')
  // The agreement was refused, and this tap leads to the rejection instead.
  await answer('我知道了')
  await see('拒绝成功')
})

test('who has agreed and left reads on the next page why the platform forbids it', async () => {
  await control(`advance?to=cancelling&waybillId=${WAYBILLS.networkUnloaded}`)
  const { answer, back, hold, route, see } = await openWaybill('detail', WAYBILLS.networkUnloaded)
  const { held } = await hold('cancelDecision')
  await answer('同意')
  const request = await held
  await back()
  // The request is let go only after the detail was left, so its answer finds the user on another
  // page.
  await expect.poll(route).toBe('/pages/waybill/index')
  await request.continue()
  await see('该运单已卸货，不能取消，将为您拒绝司机的申请')
})
