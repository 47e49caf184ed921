/*
 * Pins down the decisions behind several waybill actions: the payment methods offered, the amounts
 * shown, the node that a reversal takes back and the reason a guarantee is refused. The functions
 * are called directly with plain records, without a screen or a request.
 */
import { expect, test } from 'vitest'
import { offeredMethods } from '../payment/pay-freight'
import { amountsOfDetail, amountsOfRow } from '../payment/network-freight'
import { latestNodeOf } from '../reverse/useReverseWaybillStatus'
import { refusalOf } from './supplement-insurance'

// A visType of 20 or an offline account leaves only method 20, even where the waybill names 10.
// Otherwise the named method is preselected, or 10 when none is named.
test.each([
  [{}, false, [10, 20], 10],
  [{ freightPaymentMethod: '20' }, false, [10, 20], 20],
  [{ freightPaymentMethod: '10', visType: 20 }, false, [20], 20],
  [{}, true, [20], 20],
])('paying %j, offline account %s: offers %j, opens on %i', (fields, isOfflineAccount, methods, method) => {
  expect(offeredMethods({ waybillId: 'YD1', ...fields }, isOfflineAccount)).toEqual({ methods, method })
})

// The freight line is 3130.12 + 309.57 = 3439.69. Paying 3464.01 leaves 24.32 as other fees, and
// paying nothing turns the whole 3439.69 into a subsidy.
test.each([
  ['a plain freight', 3439.69, { otherFees: 0, platformSubsidy: 0 }],
  ['one with a guarantee', 3464.01, { otherFees: 24.32, platformSubsidy: 0 }],
  ['one that costs nothing', 0, { otherFees: 0, platformSubsidy: 3439.69 }],
])('the lines of %s add up to what is paid', (_, actualPayment, lines) => {
  expect(amountsOfRow({ freightAmount: 3130.12, retainFreight: 309.57, actualPayment })).toMatchObject({
    freightAmount: 3439.69,
    actualPayment,
    ...lines,
  })
})

// With no retained amount given, it is the difference: 3439.69 - 3130.12 = 309.57. A payment of 0
// must not make it negative, so it stays 0 and the freight becomes a subsidy.
test.each([
  [3439.69, { retainFreight: 309.57, freightAmount: 3439.69 }],
  [0, { retainFreight: 0, freightAmount: 3130.12, platformSubsidy: 3130.12 }],
])('what the platform retains of %d follows where it is not told', (actualPayment, amounts) => {
  expect(amountsOfRow({ freightAmount: 3130.12, actualPayment })).toMatchObject({ actualPayment, ...amounts })
})

test("a detail's freight is paid with its price difference, and not at all while that is unknown", () => {
  const waybill = { waybillId: 'YD1', freightAmount: 1437.3, freightActualAmount: 1437.3 }
  expect(amountsOfDetail(waybill)).toBeUndefined()
  // The price difference is 1579.45 - 1437.3 = 142.15.
  expect(amountsOfDetail({ ...waybill, inctaxFreightAmount: 1579.45 })).toMatchObject({
    retainFreight: 142.15,
    actualPayment: 1579.45,
  })
})

test('the node to take back is the latest; of two at one time, the later in order', () => {
  const node = (oprtTime: string, oprtSeqNo: number) => ({ addrType: 30, oprtTime, oprtSeqNo })
  // Time decides before the sequence number: number 3 is the highest but happened at 08:00, so it
  // loses to the two at 09:00.
  expect(latestNodeOf([node('09:00', 1), node('09:00', 2), node('08:00', 3)])?.oprtSeqNo).toBe(2)
})

// The special channel is refused even with status 1, so it has to be tested before the status.
// Status 3 keeps its fixed text despite a description, while status 0 shows the one it gets.
test.each([
  [{ status: '1' }, undefined],
  [
    { status: '1', availableProducts: [{ productId: '1', insurerChannel: '2' }] },
    '特殊渠道货物保障不支持运单补买',
  ],
  [{ status: '0', desc: '已由司机购买' }, '已由司机购买'],
  [{ status: '3', desc: '其他' }, '暂不可投保'],
  [{ status: '9' }, '当前运单暂不支持补充投保'],
])('a guarantee offered as %j: %s', (offer, refusal) => {
  expect(refusalOf(offer)).toBe(refusal)
})
