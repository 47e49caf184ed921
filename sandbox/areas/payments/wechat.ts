/*
 * Answers the sandbox's WeChat cashier call with made-up payment parameters, stamped with the
 * current time in seconds and naming the order in `package`.
 */
import { randomUUID } from 'node:crypto'
import type { prepareWechatPayment } from '../../../src/api/payments/wechat'
import { fail, ok } from '../../answer'
import { area } from '../../area'

const wechat = area()

wechat.on<typeof prepareWechatPayment>('/pay-service-cashier/cashier/payment/wechat', ({ text }) => {
  // Written as a negation so that NaN, from a text that is no number, is refused along with zero
  // and negative amounts.
  if (!(Number(text('amount')) > 0)) return fail('支付金额不正确')
  const wechat_pay_params = {
    timeStamp: String(Math.floor(Date.now() / 1000)),
    nonce_str: randomUUID(),
    package: `prepay_id=${text('order_no')}`,
    sign_type: 'RSA',
    pay_sign: 'sandbox',
  }
  return ok([{ payment_params: { wechat_pay_params } }])
})

export default wechat
