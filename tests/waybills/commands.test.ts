/*
 * Gives commands to waybills from the list's card and from the detail, and checks what the page
 * shows afterwards: receipt, payment, a new alias and price, and the button that creates a
 * waybill. The last two tests cut the way back or the whole network. There the command is opened
 * first and the fault set just before the answer that sends, so that nothing earlier runs into it.
 */
import { describe, expect, test } from 'vitest'
import { WAYBILLS } from '../../sandbox/trade/seed/ids'
import { control } from '../app'
import { loseNetwork, REFRESHED, UNKNOWN } from '../bad-day'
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
    await inCashier('确认支付')
    await expect.poll(route).toBe('/pages/waybill/index')
    await button('查看定位').waitFor()
    // The list has to catch up with the payment made in the cashier, so the button goes without a
    // reload.
    await button('支付运费').waitFor({ state: 'detached' })
  })

  test('a new alias and price are there when the page is opened again', async () => {
    const { page, command, tap, see, fill } = await openWaybill(place, WAYBILLS.matchAccepted)
    const valueOf = (placeholder: string) => () => page.getByPlaceholder(placeholder).inputValue()
    await command('修改运单')
    await fill('请输入运单别名', '二号工地')
    // The third decimal is cut off, not rounded: 1999.555 is kept as 1999.55, where rounding up
    // would give 1999.56.
    await fill('请输入运费单价', '1999.555')
    await see('运费单价最多保留2位小数')
    await tap('提交')
    await see('修改成功')
    await command('修改运单')
    await expect.poll(valueOf('请输入运单别名')).toBe('二号工地')
    await expect.poll(valueOf('请输入运费单价')).toBe('1999.55')
  })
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
  const { page, route, tap, reload } = await openWaybill('card', WAYBILLS.matchLoaded)
  const button = page.getByRole('button', { name: '创建运单' })
  const before = (await button.boundingBox())!
  await button.hover()
  await page.mouse.down()
  await page.mouse.move(100, before.y + before.height / 2 - 200, { steps: 4 })
  await page.mouse.up()
  // Letting go after a drag must not count as a press, which would have opened the form.
  expect(await route()).toBe('/pages/waybill/index')

  await reload()
  await tap('运单')
  const after = (await button.boundingBox())!
  // The button was let go near x = 100 and yet is back at its old x, so only the height of a drag
  // is kept.
  expect(after.x).toBe(before.x)
  // A precision of -1 allows a difference of less than 5 pixels.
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
  // Of the two commands, only cancelling asks for a reason before it can be confirmed.
  if (name === '取消运单') await tap('想换个司机', 'radio')
  await control(`fail?path=${path}&lose=1`)
  await answer(yes)
  await see(outcome)
})

test.each(PLACES)(
  'a receipt of which nothing was heard is looked up by the next tap, on the %s',
  async place => {
    const app = await openWaybill(place, WAYBILLS.matchUnloaded)
    await app.command('确认收货')
    const bringBack = await loseNetwork(app, '/waybill/confirm-receipt')
    await app.answer('确定')
    await app.see(UNKNOWN)
    // The network must be back before the next tap, which finds 已签收 without another 确定: the first
    // receipt had arrived.
    await bringBack()
    await app.command('确认收货')
    await app.see(REFRESHED)
    await app.see('已签收')
  },
)
