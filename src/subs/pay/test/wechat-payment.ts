import { prepareWechatPayment } from '@/api/payments/wechat'
import { payWithWechat } from '@/kit/abilities/payment'
import { NotAvailable } from '@/kit/not-available'
import type { ApiResponse } from '@/service'

/** The payer's token, the business, the order and what it costs. */
type Query = Partial<Record<'aid' | 'bid' | 'oid' | 'amount', string>>

const NEEDED = ['timeStamp', 'nonce_str', 'package', 'sign_type', 'pay_sign'] as const

async function pay({ aid, bid, oid, amount }: Query) {
  const answer = await prepareWechatPayment(
    { order_no: oid || '1', amount: amount || '1' },
    { token: aid || '1', businessId: bid || '1' },
  ).catch((refusal?: ApiResponse<null>) => refusal)
  const order = answer?.model?.[0]?.payment_params?.wechat_pay_params
  // Where the network has failed, the message is no text.
  const reason = [answer?.errMsg, answer?.message].find(text => text && typeof text === 'string')
  if (!order) throw new Error((answer?.succeed ? answer.errMsg : reason) || '获取支付参数失败')
  if (NEEDED.some(field => !order[field])) throw new Error('支付参数不完整')
  await payWithWechat(order)
}

function explain(failure: Error) {
  if (failure instanceof NotAvailable) return '此页面仅支持微信小程序环境'
  return failure.message.includes('cancel') ? '用户已取消支付' : failure.message || '支付已结束'
}

/** Resolves with what the user is told. */
export const tryWechatPayment = (query: Query) =>
  pay(query).then(
    () => ({ title: '支付成功', msg: '支付已完成' }),
    failure => ({ title: '支付结果', msg: explain(failure) }),
  )
