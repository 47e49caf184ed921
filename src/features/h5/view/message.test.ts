/*
 * Pins down which posted values `readH5Message` takes for a message, and in what shape it returns
 * them.
 */
import { expect, test } from 'vitest'
import { readH5Message } from './message'

/**
 * Has no type, so its three fields must all be filled to count as a payment; a blank `order_no`
 * undoes it below.
 */
const order = { payment_method: 'alipay', pay_command: 'x', order_no: '1' }

test.each([
  [
    { type: 'goLogin', data: { url: 'a' } },
    { type: 'goLogin', data: { url: 'a' } },
  ],
  [
    { type: 'callPrivacyNumber', telB: '138' },
    { type: 'callPrivacyNumber', data: { type: 'callPrivacyNumber', telB: '138' } },
  ],
  [{ data: { status: 'close' } }, { type: '', data: { status: 'close' } }],
  [order, { type: 'callAlipayPay', data: order }],
  [{ ...order, order_no: ' ' }, undefined],
  [{ source: 'tools' }, undefined],
  ['ready', undefined],
  [null, undefined],
])('%j says %j', (posted, message) => expect(readH5Message(posted)).toEqual(message))
