import { post } from '@/service'

/** A page of the cashier, and the id under which it knows what it was opened for. */
export interface CashierPage {
  url: string
  preId: string
}

/** The cashier's page for one purpose: a wallet, bank cards, bills … */
export const getCheckstandUrl = post<{ uCode: string; bizType?: string }, Partial<CashierPage> | null>(
  'shipper',
  '/account/checkstand-url',
)
