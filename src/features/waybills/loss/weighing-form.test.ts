/*
 * Checks which weights are open at each status and way of transport, and what the form sends as
 * loss for a load of 30 t.
 */
import { expect, test } from 'vitest'
import type { WaybillDetail } from '@/api/waybills/waybills'
import { formOf, stageOf, weighingOf, type Situation } from './weighing-form'

// The last row has an unknown way of transport: loading is open only because the latest step is
// 410, though the status is still 120.
test.each([
  [120, 3, 120, [true, true, false]],
  [316, 3, 316, [false, true, false]],
  [420, 3, 420, [false, false, true]],
  [316, 1, 410, [true, true, false]],
  [420, 1, 420, [false, false, false]],
  [420, 2, 420, [false, false, false]],
  [120, 0, 410, [false, true, false]],
])('status %i by transport %i, last at %i: locked, locked, unloaded = %j', (status, type, latest, expected) =>
  expect(Object.values(stageOf(status, type, latest))).toEqual(expected),
)

// 30 − 29.5 = 0.5 t is 500 kg, and 0.5 × 1000 / 30 gives 16.67 ‰. Unloading more turns both below
// zero.
test.each([
  ['29.5', '29500.000', '500.000', '16.67'],
  ['30.2', '30200.000', '-200.000', '-6.67'],
  ['', '', '', ''],
])('30 t loaded and "%s" t unloaded', (tonnes, unloadWeight, weightDifference, weightDifferenceRatio) => {
  const situation: Situation = {
    ...stageOf(410, 3, 410),
    rule: { unit: '车', source: 'fixed', fixedQuantity: 1 },
    weights: { loadWeight: 30_000 },
  }
  // The quantity comes from the fixed rule, as none is stored.
  expect(
    weighingOf('YD1', { ...formOf(situation), unloadWeight: tonnes }, situation, {} as WaybillDetail),
  ).toMatchObject({
    loadWeight: '30000.000',
    loadQuantity: '1',
    unloadWeight,
    highway: { weightDifference, weightDifferenceRatio },
  })
})
