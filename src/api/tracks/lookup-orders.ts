import type { CashierPage } from '@/api/h5/cashier'
import { post } from '@/service'

export const LookupPayMethod = { CASHIER: 10, COUNT: 20 } as const

export interface LookupOrder {
  queryMethod: number
  waybillId: string
  urlCode: 100
  /** 10: the track between the two dates, 20: where the vehicle is now. */
  queryType: 10 | 20
  startDate?: string
  endDate?: string
  /** With a count of the benefit, the three discounts describe that. */
  paymentMethod: (typeof LookupPayMethod)[keyof typeof LookupPayMethod]
  discountUnit: 10 | null
  discountAmount: number
  discountQuantity: number
  payableAmount: number
  plateNumber: string
  plateColor: string
}

/** Buys one look-up of a waybill's vehicle. It answers with the voucher, or with the cashier's page. */
export const saveTrackQueryOrder = post<LookupOrder, (Partial<CashierPage> & { queryNo?: string }) | null>(
  'shipper',
  '/track-loc-order/save-order',
)
