import { pageLink } from '@/hooks/page-link'

export const pointListPage = pageLink<object>('/subs/waybill/trajectory-view/point-list')

/** It is told the order, and makes the cashier's address itself: `url` holds neither the order nor the login. */
export const trackCashierPage = pageLink<{
  url: string
  waybillId: string
  qtTrajectoryCashier: '1'
  payableAmount: number
  paymentOrderId: string
}>('/pages/web-view/index')
