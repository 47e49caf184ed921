/*
 * Undoes the unloading at both stops of one seeded waybill, then lets the trip go on, so that
 * reversal and renewed work are checked on the same record.
 */
import { expect, test } from 'vitest'
import { driveOn } from '../other-side/steps'
import { seedTrade } from '../seed'
import { WAYBILLS } from '../seed/ids'
import { undoWorkAtStop } from './reversals'
import { stopsAt } from './waybills'

test('any unloading can be taken back, with its photos, and done again', () => {
  const trade = seedTrade()
  const waybill = trade.waybills.find(({ id }) => id === WAYBILLS.tmsStopsUnloaded)!
  const [first, second] = stopsAt(waybill, 'unload')
  const author = { by: '货主', at: new Date() }

  // The second stop still has its weighing, so the status expected is "unloading", not "loaded".
  undoWorkAtStop(waybill, 'unload', first.id, author)
  expect(waybill.status).toBe('unloading')
  expect(waybill.photos.filter(({ stopId }) => stopId === first.id)).toEqual([])
  undoWorkAtStop(waybill, 'unload', second.id, author)
  expect(waybill.status).toBe('loaded')
  driveOn(trade, waybill)
  expect(waybill.status).toBe('unloading')
})
