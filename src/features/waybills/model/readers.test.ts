/*
 * Checks how codes are found when a waybill has them at the top level, in a block, or not at all,
 * and how an arrival time is put into words.
 */
import { expect, test } from 'vitest'
import { isOnlyDownstreamReconciled } from './kinds'
import { formatEstimatedArrival } from './labels'
import { getGoodsSourceService, resolveWaybillBizType, type WaybillRecord } from './readers'

// In the first row the 0 at the top level counts as not told, so the block's 10 wins before the
// invoice is asked.
test.each<[WaybillRecord, number]>([
  [{ bizType: 0, tmsWaybillBase: { bizType: 10 }, invoiceType: 20 }, 10],
  [{ invoiceType: 20, tmsFlag: 10 }, 20],
  [{ invoiceType: 10, tmsWaybillBase: { tmsFlag: 10 } }, 30],
  [{ invoiceType: 10 }, 10],
  [{}, 0],
])('the business of %o is %i', (waybill, bizType) => {
  expect(resolveWaybillBizType(waybill)).toBe(bizType)
})

test("the source's service is the first that isn't blank", () => {
  const tmsWaybillBase = { goodsSourceService: 20 }
  expect(getGoodsSourceService({ goodsSourceServiceList: [' ', 10], tmsWaybillBase })).toBe('10')
  expect(getGoodsSourceService({ goodsSourceService: '', tmsWaybillBase })).toBe('20')
})

test('a waybill without a statement of its own is not reconciled', () => {
  expect(isOnlyDownstreamReconciled({ downstreamWaybillStmtStatus: 2 })).toBe(true)
  expect(
    isOnlyDownstreamReconciled({
      downstreamWaybillStmtStatus: 2,
      tmsWaybillSettlement: { waybillStmtStatus: '1' },
    }),
  ).toBe(false)
})

// The hour divided by 6 and rounded down picks the quarter: 5 gives 0, 6 gives 1, 18 gives 3.
test.each([
  ['2026-03-08 05:59:00', '预计送达 2026-03-08 凌晨'],
  ['2026-03-08 06:00:00', '预计送达 2026-03-08 上午'],
  ['2026-03-08 18:00:00', '预计送达 2026-03-08 晚上'],
  ['待定', ''],
  [undefined, ''],
])('an arrival at %s reads "%s"', (time, text) => {
  expect(formatEstimatedArrival(time)).toBe(text)
})
