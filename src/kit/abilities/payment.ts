import { NotAvailable } from '../not-available'

/** Pays an order with the Alipay app; a browser has none. */
export const payWithAlipay = async (_order: string): Promise<void> => {
  throw new NotAvailable('Alipay')
}
