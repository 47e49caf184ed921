import { NotAvailable } from '../not-available'

/** Pays an order with the Alipay app; a browser has none. */
export const payWithAlipay = async (_order: string): Promise<void> => {
  throw new NotAvailable('Alipay')
}

/** Pays within WeChat's mini program, which the app is not. */
export const payWithWechat = async (_order: object): Promise<void> => {
  throw new NotAvailable('WeChat Pay')
}
