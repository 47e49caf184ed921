/*
 * Checks which stop times draw which complaint, including the cases that draw none.
 */
import { expect, test } from 'vitest'
import { validateNodeTimeOrder } from './stop-times'

// prettier-ignore
test.each([
  [[[1, 2], [9, 9], [3, 4]], '最早时间要早于最晚时间'],
  [[[0, 10], [0, 9]], '目的地最晚时间要晚于始发地最晚时间'],
  [[[0, 10], [9, 11]], '始发地的最晚时间要早于终点的最早时间'],
  [[[5, 6], [1, 2], [7, 0]], undefined],
  [[[1, 2]], undefined],
])('stops at %j: %s', (times, complaint) => {
  // 0 means no time, so [7, 0] passes; equal times as in [9, 9] don't.
  const stops = times.map(([estStartTime, estEndTime]) => ({ estStartTime, estEndTime }))
  expect(validateNodeTimeOrder(stops)).toBe(complaint)
})
