/*
 * Asks for the payment parameters of an order, hands them to WeChat and turns success or failure
 * into a title and a message. Each step reports trouble by throwing, and the last one words it for
 * the user.
 */
import { prepareWechatPayment } from '@/api/payments/wechat'
import { payWithWechat } from '@/kit/abilities/payment'
import { NotAvailable } from '@/kit/not-available'
import type { ServiceFailure } from '@/service'

/** The payer's token, the business, the order and what it costs. */
export type Query = Partial<Record<'aid' | 'bid' | 'oid' | 'amount', string>>

const NO_ORDER = '获取支付参数失败'
const NEEDED = ['timeStamp', 'nonce_str', 'package', 'sign_type', 'pay_sign'] as const

async function pay({ aid, bid, oid, amount }: Query) {
  const answer = await prepareWechatPayment(
    { order_no: oid || '1', amount: amount || '1' },
    { token: aid || '1', businessId: bid || '1' },
  ).catch((failure: ServiceFailure) => {
    throw new Error(failure.errMsg || failure.message || NO_ORDER)
  })
  const order = answer.model?.[0]?.payment_params?.wechat_pay_params
  if (!order) throw new Error(answer.errMsg || NO_ORDER)
  // A field that is there but empty counts as missing, so WeChat is never called with half a set.
  if (NEEDED.some(field => !order[field])) throw new Error('支付参数不完整')
  await payWithWechat(order)
}

function explain(failure: Error) {
  if (failure instanceof NotAvailable) return '此页面仅支持微信小程序环境'
  // WeChat reports a cancelled payment as a failure, so only the word in its message tells it from
  // a real one.
  return failure.message.includes('cancel') ? '用户已取消支付' : failure.message || '支付已结束'
}

/** Resolves with what the user is told. */
export const tryWechatPayment = (query: Query) =>
  pay(query).then(
    () => ({ title: '支付成功', msg: '支付已完成' }),
    failure => ({ title: '支付结果', msg: explain(failure) }),
  )
