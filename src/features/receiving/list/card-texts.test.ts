/*
 * Checks which amount line a card shows for a list, a receiving state and one hidden field. The
 * rows cover the sum that is due now, the overall sum, the fallback from one to the other, and a
 * missing amount.
 */
import { expect, test } from 'vitest'
import type { ReceiveListKind } from '../model/kinds'
import { amountLine } from './card-texts'

const AMOUNTS = {
  loadPayTotalAmt: 500,
  unloadPayTotalAmt: 1000.1,
  arrivePayTotalAmt: 2000.1,
  receiptPayTotalAmt: 0.2,
}

// In one go the overall sum is 2000.10 + 0.20 = 2000.30; in parts it is 500 + 1000.10 + 0.20 =
// 1500.30.
test.each<[ReceiveListKind, object, string, string | undefined]>([
  ['full_load', { recvStatus: '10' }, '', '本次确认金额 2000.10'],
  ['full_load', { recvStatus: '10' }, 'COLLECT_TOTAL', undefined],
  ['full_load', { recvStatus: '30' }, '', '合计金额 2000.30'],
  ['split', { recvStatus: '0' }, '', '本次确认金额 500.00'],
  ['split', { recvStatus: '25' }, '', '本次确认金额 1000.10'],
  ['split', { recvStatus: '0' }, 'LOAD_TOTAL', '合计金额 1500.30'],
  ['split', { recvStatus: '30' }, 'ESTIMATED_TOTAL', undefined],
  ['exception', { batchPayFlag: '1' }, '', '合计金额 1500.30'],
  ['exception', { batchPayFlag: '0' }, '', '合计金额 2000.30'],
  ['receipt_mgmt', { receiptPayTotalAmt: undefined }, '', '回单付总金额 --'],
])('%s, %o, without "%s": %s', (kind, state, hidden, text) => {
  // `state` is spread last, so an explicit undefined in it replaces the default amount.
  const line = amountLine(kind, { ...AMOUNTS, ...state }, field => field === hidden)
  expect(line && `${line.label} ${line.amount}`).toBe(text)
})
