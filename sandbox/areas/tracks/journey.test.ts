/*
 * Checks the computed journeys on the seeded waybills: finished ones must join their stops at
 * believable speeds, and one under way must move on.
 */
import { expect, test } from 'vitest'
import { distance } from '../../outside/maps/geometry'
import { seedTrade } from '../../trade/seed'
import { WAYBILLS } from '../../trade/seed/ids'
import { endOf, pointOfStop, positionOf, trackOf } from './journey'

const { waybills } = seedTrade()

test('each delivered load has come from its first stop to its last, no faster than a lorry can', () => {
  for (const waybill of waybills.filter(({ stops }) => stops.at(-1)!.weighing)) {
    const track = trackOf(waybill)
    expect(distance(track[0].point, pointOfStop(waybill.stops[0])), waybill.id).toBeLessThan(50)
    expect(distance(track.at(-1)!.point, pointOfStop(waybill.stops.at(-1)!)), waybill.id).toBeLessThan(50)
    expect(+track.at(-1)!.at, waybill.id).toBeLessThanOrEqual(+endOf(waybill)!)
    // After the `slice`, `track[index]` is the fix before `fix`. Metres per millisecond times 3600
    // are km/h: 50 m in 2000 ms make 90. Two fixes at the same place and time give NaN, which
    // becomes 0.
    const speeds = track
      .slice(1)
      .map(
        (fix, index) => (distance(track[index].point, fix.point) / (+fix.at - +track[index].at)) * 3600 || 0,
      )
    expect(Math.max(...speeds), waybill.id).toBeLessThan(105)
  }
})

test.each([
  ['seeded', true, 600],
  ['played', false, 10],
])('a %s lorry that is on its way comes nearer', (_, isSeeded, seconds) => {
  // Cloned because the changes below would otherwise reach the waybills that the tests share.
  const waybill = structuredClone(waybills.find(({ id }) => id === WAYBILLS.matchLoaded)!)
  if (!isSeeded) {
    // Without `seededAt` the drive is played in seconds from its loading, so ten of them are
    // enough to cover 3 km.
    delete waybill.seededAt
    waybill.stops[0].weighing!.at = new Date()
  }
  const leftIn = (seconds: number) =>
    distance(positionOf(waybill, new Date(Date.now() + seconds * 1000))!.point, pointOfStop(waybill.stops[1]))
  expect(leftIn(0) - leftIn(seconds)).toBeGreaterThan(3000)
  expect(leftIn(seconds)).toBeGreaterThan(3000)
})
