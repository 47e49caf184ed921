/** What an H5 page tells the app. */
export interface H5Message {
  /** Some pages give none; their data says all. */
  type: string
  data: Record<string, unknown>
}

const isRecord = (value: unknown): value is Record<string, unknown> =>
  typeof value === 'object' && value !== null && !Array.isArray(value)
const hasText = (value: unknown) => typeof value === 'string' && value.trim() !== ''

/** undefined for anything else that a page may post, such as the chatter of its own tools. */
export function readH5Message(posted: unknown): H5Message | undefined {
  if (!isRecord(posted)) return undefined
  const { type = '', data, payment_method: method, pay_command: command, order_no: order } = posted
  if (typeof type === 'string' && isRecord(data)) return { type, data }
  // Without data, the fields stand in the message itself.
  if (typeof type === 'string' && type) return { type, data: posted }

  // The cashier asks for this payment without calling it so.
  const isAlipay = typeof method === 'string' && method.toUpperCase() === 'ALIPAY'
  return isAlipay && hasText(command) && hasText(order) ? { type: 'callAlipayPay', data: posted } : undefined
}
