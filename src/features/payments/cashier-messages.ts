import type { H5Message } from '@/features/h5/view/message'
import { once } from '@/async/once'
import { payWithAlipay } from '@/kit/abilities/payment'
import { toast } from '@/kit/toast'

type Data = H5Message['data']

/** Payments that the cashier leaves to the app. True when the message asked for one. */
export function handleCashierMessage({ type, data }: H5Message): boolean {
  if (type === 'openWXPayment') handleWxPaymentRequest(data)
  else if (type === 'callAlipayPay') void launchAlipayPayment(data)
  else return false
  return true
}

/** The cashier itself tells how a payment ended. While one runs, others are ignored. */
export const { run: launchAlipayPayment } = once(async (data: Data) => {
  const { payment_method: method, pay_command: order } = data
  const isAlipay = typeof method === 'string' && method.toUpperCase() === 'ALIPAY'
  if (!isAlipay || typeof order !== 'string' || !order.trim()) return toast.show('支付宝支付参数异常')
  await payWithAlipay(order).catch((error: Error) =>
    toast.show(/cancel/i.test(error.message) ? '已取消支付' : '支付宝支付未完成'),
  )
})

/** WeChat pays in a mini program only. */
export function handleWxPaymentRequest({ path }: Data) {
  const page = typeof path === 'string' ? path.trim() : ''
  const isPage = page && !page.includes('://') && !page.startsWith('//')
  toast.show(isPage ? '当前环境不支持微信小程序支付' : '支付页面参数异常')
}
