/*
 * Calls a driver from the quotation page and follows what can come before the number is given: a
 * wrong own number, no minutes left, or an agreement to accept. `openDrivers` starts each test and
 * adds the tap on the first call button, with or without confirming the user's number. A call has
 * succeeded when "立即拨打" shows.
 */
import { expect, test } from 'vitest'
import { SOURCES } from '../../sandbox/trade/seed/ids'
import { control, openApp } from '../app'

const NO_MINUTES = '您账户剩余分钟为0，请您购买流量包/为余额充值'

async function openDrivers(
  as = 'owner',
  path = `/subs/home/confirm-quotation/index?goodsId=${SOURCES.twoQuotes}`,
) {
  const app = await openApp({ as, path })
  const call = () => app.page.getByRole('button', { name: /^呼叫/ }).first().tap()
  const callAndConfirm = () => call().then(() => app.tap('确认'))
  return { ...app, call, callAndConfirm }
}

test('a driver is called from the number that the user has checked', async () => {
  const { page, call, fill, tap, see } = await openDrivers()
  await call()
  await fill('请输入手机号', '12800000001')
  await tap('确认')
  await see('请输入正确的手机号')
  await fill('请输入手机号', '13900000077')
  // The number typed last must go out as telA, not the one that the field held at first.
  const [asked] = await Promise.all([page.waitForRequest(/find-privacy-number/), tap('确认')])
  expect(asked.postDataJSON()).toMatchObject({
    bizType: 'M200',
    bizId: SOURCES.twoQuotes,
    telA: '13900000077',
    telB: '13705627391',
  })
  await see('立即拨打')
})

test('without minutes, coupons come before buying, and pay for the next call', async () => {
  await control('calls?minutes=0&coupons=1')
  const { callAndConfirm, tap, see, gone } = await openDrivers()
  await callAndConfirm()
  await see('新用户通话券')
  // Turning down the coupon is what leads to the offer to buy minutes.
  await tap('关闭')
  await gone('优惠券兑换')
  await see(NO_MINUTES)
  await tap('取消')
  await callAndConfirm()
  await tap('确定兑换')
  await see('兑换成功')
  // The exchange doesn't place the call itself, so the user calls again.
  await callAndConfirm()
  await see('立即拨打')
})

test('a personal shipper reads the agreement, and has their number once their consent is recorded', async () => {
  const { callAndConfirm, tap, see, gone, back, route } = await openDrivers(
    '13800000004',
    `/subs/home/confirm-quotation/index?goodsId=${SOURCES.personalTaken}`,
  )
  await callAndConfirm()
  await tap('《服务协议》', 'link')
  await expect.poll(route).toBe('/subs/settings/web-view/privacy-web-view')
  await gone('免费隐私号服务')
  // The agreement's dialog hides on the next page and is there again after going back, so consent
  // can be given without starting a new call.
  await back()
  // Without recorded consent no number is given; the dialog stays open for a second try.
  await control('fail?path=privacy-policy/add&status=500')
  await tap('同意并拨打')
  await see('协议提交失败，请重试')
  await tap('同意并拨打')
  await see('立即拨打')
})

test('minutes whose exchange got no answer needn’t be bought', async () => {
  await control('calls?minutes=0&coupons=1')
  const { callAndConfirm, tap, see, gone, settled } = await openDrivers()
  await callAndConfirm()
  await see('新用户通话券')
  await settled()
  // The platform performs the exchange and only its answer is lost. The minutes therefore exist,
  // and the next call goes through without a purchase.
  await control('fail?path=create-benefit-coupon-exchange&lose=1')
  await tap('确定兑换')
  await gone('优惠券兑换')
  await settled()
  await gone(NO_MINUTES)
  await callAndConfirm()
  await see('立即拨打')
})
