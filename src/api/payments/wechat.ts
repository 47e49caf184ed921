import { getDynamicPayMpUrl, post } from '@/service'

interface Order {
  order_no: string
  amount: string
}

type WechatPayParams = Partial<
  Record<'timeStamp' | 'nonce_str' | 'package' | 'sign_type' | 'pay_sign', string>
>

const prepare = post<
  Order & { payment_method: 'WECHAT'; passport: string; auth_code: string },
  { payment_params?: { wechat_pay_params?: WechatPayParams } }[] | null
>('shipper', '/pay-service-cashier/cashier/payment/wechat', {
  gateway: '',
  urlPrefix: '',
})

/** What WeChat needs to take the money. It is asked in the payer's name, whoever is logged in. */
export const prepareWechatPayment = (order: Order, payer: { token: string; businessId: string }) =>
  prepare(
    { ...order, payment_method: 'WECHAT', passport: payer.token, auth_code: '' },
    {
      baseUrl: getDynamicPayMpUrl(),
      asToken: payer.token,
      header: { 'business-id': payer.businessId, systype: '70' },
    },
  )
