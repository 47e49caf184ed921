import { post } from '@/service'

/** A page of the cashier, and the id under which it knows what it was opened for. */
export interface CashierPage {
  url: string
  preId: string
}

/** What the cashier is opened for; some purposes name a bank card, or an amount to pay. */
export interface CashierRequest {
  uCode: string
  bizType?: string
  cardId?: string
  extParams?: { bindCardId: string }
  amount?: number | string
  /** Some callers send this, empty, in the place of `amount`. */
  mount?: ''
  channel?: string
}

export const getCheckstandUrl = post<CashierRequest, Partial<CashierPage> | null>(
  'shipper',
  '/account/checkstand-url',
)
