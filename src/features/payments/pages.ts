import { pageLink } from '@/hooks/page-link'

/** `pathType` says where the user goes on after the payment. */
export const entrustPaymentPage = pageLink<{ goodsId?: string; pathType?: number }>(
  '/subs/home/entrust-payment/index',
)

export const quotaOrgPage = pageLink<{ orgId?: string }>('/subs/user/select-quota-org/index')
