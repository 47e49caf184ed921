/*
 * Pays the entrust fee by coupon, by counts, at the cashier, or by counts and cashier together,
 * and checks what is still owed afterwards. `control` first creates the fee, then the payment page
 * is opened and a way of paying chosen. A payment that is still processed must be remembered
 * beyond the page that started it.
 */
import { expect, test } from 'vitest'
import { control, openApp } from '../app'
import { unfold } from '../outside'

const PAYMENT = '/subs/home/entrust-payment/index'

test('with a coupon the counts cover all waybills, and no cashier is needed; another that is left out stays out', async () => {
  await control('owe-entrust-fee?fee=100')
  const { page, tap, see, route, settled } = await openApp({ as: 'owner', path: `${PAYMENT}?pathType=20` })
  // Doubles the coupons in the real answer under another id, so that there is one to leave out.
  await page.route('**/user-coupon/list', async call => {
    const answer = await (await call.fetch()).json()
    const others = answer.model.map((coupon: object) => ({ ...coupon, id: '7102', subCouponId: '7102' }))
    await call.fulfill({ json: { ...answer, model: [...answer.model, ...others] } })
  })
  await tap('支付')
  await see('请选择支付方式')
  await tap('确定')
  await page.getByText('未兑换').tap()
  await see('全选 共2个')
  // Unticks the second coupon; the refused exchange that follows must not bring it back into the
  // selection.
  await page.getByRole('dialog').getByRole('article').last().getByRole('checkbox').tap()
  await see('全选 共1个')
  await control('fail?path=create-benefit-coupon-exchange&refuse=系统维护中')
  await tap('确定兑换')
  await see('系统维护中')
  await settled()
  await tap('确定兑换')
  await see('已兑换')
  // The six waybills cost 100 together, so seven counts cover them and nothing is left for a
  // cashier.
  await tap('次数抵扣(可用7运单，扣除6运单，抵扣100元)', 'radio')
  await see('￥0')
  await tap('支付')
  await see('货源提交成功，后台审核通过后司机可报价/接单')
  expect(await route()).toBe('/pages/home/index')
})

test('what the counts leave is paid at the cashier, in whole fen, and then nothing is owed', async () => {
  await control('owe-entrust-fee?fee=100&counts=4')
  const { page, tap, see } = await openApp({ as: 'owner', path: `${PAYMENT}?pathType=10` })
  // Four counts for six waybills take off 100 × 4 / 6 = 66.67, which leaves 33.33 for the cashier.
  await tap('次数抵扣(可用4运单，扣除4运单，抵扣66.67元)', 'radio')
  await see('￥33.33')
  await tap('支付')
  await page.frameLocator('iframe').getByRole('button', { name: '确认支付' }).tap()
  await see('暂无待支付的委托费')
})

test.each([
  ['优惠券', 'user-coupon/list'],
  ['委托次数', 'find-user-benefit'],
])('%s that can’t be asked for are told, since the fee would be paid without them', async (name, path) => {
  // The fee and the fault both have to be in place before the page opens and asks.
  await control('owe-entrust-fee?fee=100')
  await control(`fail?path=${path}&refuse=系统维护中`)
  const { see } = await openApp({ as: 'owner', path: PAYMENT })
  await see(`${name}加载失败：系统维护中`)
  await see('现金支付')
})

test('a fee whose payment is still processed isn’t paid again unawares, even from a new page; once it is through, the next is', async () => {
  await control('owe-entrust-fee?fee=100')
  const { page, tap, see, open, route } = await openApp({ as: 'owner', path: `${PAYMENT}?pathType=20` })
  await tap('现金支付', 'radio')
  await tap('支付')
  const cashier = page.frameLocator('iframe')
  await unfold(cashier)
  // Leaves the cashier with the payment neither done nor failed, the state that the warning below
  // depends on.
  await cashier.getByRole('button', { name: '支付处理中' }).tap()
  await expect.poll(route).toBe('/pages/home/index')

  await open(PAYMENT)
  await tap('现金支付', 'radio')
  await tap('支付')
  await see('上一笔支付仍在处理中，再次支付可能重复扣费')
  await tap('继续支付')
  await cashier.getByRole('button', { name: '确认支付' }).tap()
  await see('暂无待支付的委托费')

  // A new fee after the finished payment: the cashier must come up directly, with no warning in
  // between.
  await control('owe-entrust-fee?fee=100')
  await open(PAYMENT)
  await tap('现金支付', 'radio')
  await tap('支付')
  await cashier.getByRole('button', { name: '确认支付' }).waitFor()
})
