import { describe, expect, test } from 'vitest'
import { WAYBILLS } from '../../sandbox/trade/seed/ids'
import { control } from '../app'
import { openWaybill, PLACES } from './open-waybill'

describe.each(PLACES)('from the %s', place => {
  test('a load is received and paid through the cashier', async () => {
    const { command, answer, see, inCashier, route, button } = await openWaybill(
      place,
      WAYBILLS.matchUnloaded,
    )
    await command('确认收货')
    await answer('确定')
    await see('确认收货成功')
    await see('已签收')

    await command('支付运费')
    await answer('去支付')
    await inCashier('支付成功')
    await expect.poll(route).toBe('/pages/waybill/index')
    await button('查看定位').waitFor()
    await button('支付运费').waitFor({ state: 'detached' })
  })

  test('cancelling needs a reason; what is cancelled can be deleted', async () => {
    const { command, answer, see, tap, fill, sentTo } = await openWaybill(place, WAYBILLS.networkAccepted)
    const sent = sentTo('/tmsGenerate/cancelWaybill')
    await command('取消运单')
    await see('想换个司机')
    await answer('确认')
    await see('请选择取消原因')
    await tap('其他原因', 'radio')
    await fill('请填写取消原因', ' 道路封闭 ')
    await answer('确认')
    await see('运单取消成功')
    expect(sent).toMatchObject([{ cancelReason: '道路封闭' }])

    await command('删除运单')
    await answer('确定')
    await see('操作成功')
    await see('暂无运单')
  })

  test('the latest of several loadings is taken back; a failure keeps the sheet', async () => {
    const { page, command, answer, see, fill, settled } = await openWaybill(place, WAYBILLS.tmsStopsLoading)
    await command('取消装货')
    await fill('请输入内容', '装错车')
    await settled()
    await control('fail?path=/reverse/opt&status=500')
    await answer('确定')
    await settled()
    await answer('确定')
    await see('操作成功')
    await page.getByRole('dialog').waitFor({ state: 'detached' })
  })

  test('a contract that was broken off is signed anew, and then opens', async () => {
    const { command, answer, see, route } = await openWaybill(place, WAYBILLS.networkAccepted)
    await command('查看托运合同')
    await answer('重签合同')
    await answer('确定')
    await see('已发起重新签署')
    await command('查看托运合同')
    await expect.poll(route).toBe('/subs/settings/web-view/privacy-web-view')
  })

  test('a new alias and price are there when the page is opened again', async () => {
    const { page, command, tap, see, fill } = await openWaybill(place, WAYBILLS.matchAccepted)
    const valueOf = (placeholder: string) => () => page.getByPlaceholder(placeholder).inputValue()
    await command('修改运单')
    await fill('请输入运单别名', '二号工地')
    await fill('请输入运费单价', '1999.5')
    await fill('请输入运费单价', '1999.555')
    await see('运费单价最多保留2位小数')
    await tap('提交')
    await see('修改成功')
    await command('修改运单')
    await expect.poll(valueOf('请输入运单别名')).toBe('二号工地')
    await expect.poll(valueOf('请输入运费单价')).toBe('1999.5')
  })

  test("the contract with one's own driver can be signed after five seconds", async () => {
    const { page, command, tap, see } = await openWaybill(place, WAYBILLS.tmsCreated)
    await command('签署合同')
    expect(await page.getByRole('button', { name: /同意并签署合同（\ds）/ }).isDisabled()).toBe(true)
    await tap('同意并签署合同')
    await see('签署成功')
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

test("the back key doesn't answer a driver's wish to cancel", async () => {
  const { page, see, gone, back, answer, sentTo } = await openWaybill('detail', WAYBILLS.matchCancelling)
  const sent = sentTo('/waybill/status')
  await see('司机发起取消运单，是否同意取消。')
  await back()
  await gone('司机发起取消运单，是否同意取消。')
  await back()
  await page.getByRole('article').getByRole('heading').first().tap()
  await answer('同意')
  await see('同意成功')
  expect(sent).toMatchObject([{ bizParam: { cancelProcessStatus: '80' } }])
})

test('an agreement that the platform blocks is explained, and becomes a rejection', async () => {
  await control(`advance?to=cancelling&waybillId=${WAYBILLS.networkUnloaded}`)
  const { see, answer } = await openWaybill('detail', WAYBILLS.networkUnloaded)
  await answer('同意')
  await see('该运单已卸货，不能取消，将为您拒绝司机的申请')
  await answer('我知道了')
  await see('拒绝成功')
})

test('with an invoice, the card offers the review along with the receipt', async () => {
  await control(`special-invoice?waybillId=${WAYBILLS.matchLoaded}`)
  const { command, answer, see, route } = await openWaybill('card', WAYBILLS.matchLoaded)
  await command('确认收货')
  await see('确认收货后是否同时提交预审')
  await answer('同时提交预审')
  await expect.poll(route).toBe('/subs/online-waybill/waybill-list/index')
})

test('the button that creates a waybill can be dragged without being pressed, and keeps its place', async () => {
  const { page, route, tap } = await openWaybill('card', WAYBILLS.matchLoaded)
  const button = page.getByRole('button', { name: '创建运单' })
  const before = (await button.boundingBox())!
  await button.hover()
  await page.mouse.down()
  await page.mouse.move(100, before.y + before.height / 2 - 200, { steps: 4 })
  await page.mouse.up()
  expect(await route()).toBe('/pages/waybill/index')

  await page.reload()
  await tap('运单')
  const after = (await button.boundingBox())!
  expect(after.x).toBe(before.x)
  expect(after.y).toBeCloseTo(before.y - 200, -1)
  await tap('创建运单')
  await expect.poll(route).toBe('/subs/waybill/tms-create-waybill/step1/index')
})

test.each([
  ['确认收货', '/waybill/confirm-receipt', WAYBILLS.matchUnloaded, '确定', '已签收'],
  ['取消运单', '/waybill/status', WAYBILLS.matchAccepted, '确认', '删除运单'],
])('%s shows as done when only its answer is lost', async (name, path, waybillId, yes, outcome) => {
  const { command, answer, see, tap } = await openWaybill('detail', waybillId)
  await command(name)
  if (name === '取消运单') await tap('想换个司机', 'radio')
  await control(`fail?path=${path}&lose=1`)
  await answer(yes)
  await see(outcome)
})
