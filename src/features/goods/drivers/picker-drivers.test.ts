/*
 * Checks how found, chosen and already assigned drivers become one list, and what of that list is
 * sent. The sources below are shared by the row and sending tests, which override single fields or
 * pass them on unchanged. The remaining tests cover how a fresher record is merged into a chosen
 * driver, directly and after a search.
 */
import { expect, test } from 'vitest'
import { fromAssignedSupplierHistory, toGoodsAssignSupplierInfo } from './driver-shapes'
import {
  driverDisplayKey,
  mergeDriverPickerList,
  mergeDriverUpdates,
  refreshSelectedDrivers,
} from './picker-drivers'

/**
 * The second one has no id, so it is keyed by its index as invalid-history-1.
 */
const historicalDrivers = fromAssignedSupplierHistory([
  { driverId: 'b', vehiclePlateNo: '苏A11111' },
  { driverName: '已注销' },
])
const sources = {
  mode: 'published' as const,
  queryDrivers: [{ driverId: 'a' }, { driverId: 'b', driverName: '王师傅', plateNo: '苏A22222' }],
  selectedDrivers: [{ driverId: 'c' }],
  historicalDrivers,
  searchKeyword: '',
}

// Without changes the found rows a and b come first, then the known invalid-history-1 and c; the
// sort then lifts the assigned b and invalid-history-1. A keyword leaves out known drivers that
// weren't found. In create mode the initial ids lead instead, here c.
test.each([
  [{}, 'b invalid-history-1 a c'],
  [{ searchKeyword: '王' }, 'b a'],
  [{ mode: 'create' as const, historicalDrivers: [], initialSelectedDriverIds: ['c'] }, 'c a b'],
])('with %o the rows are %s', (changes, keys) => {
  expect(
    mergeDriverPickerList({ ...sources, ...changes })
      .map(driverDisplayKey)
      .join(' '),
  ).toBe(keys)
})

// The first two rows are b and invalid-history-1. The name of b comes from the search, the plate
// from the history, and the second row is dropped for want of an id.
test('a driver is sent with their new name and their chosen plate; one without an id is not sent', () => {
  expect(toGoodsAssignSupplierInfo(mergeDriverPickerList(sources).slice(0, 2))).toEqual([
    { designatedType: 10, driverId: 'b', driverName: '王师傅', vehiclePlateNo: '苏A11111' },
  ])
})

// With another plate the chosen 13 stays, since 9.6 belongs to a different vehicle. With the same
// plate, or none chosen, the fresh 9.6 wins.
test.each([
  ['苏A11111', '13'],
  ['苏A22222', '9.6'],
  ['', '9.6'],
])('a fresher record tells the length of its own vehicle only: %j is %s m long', (plateNo, carLength) => {
  const chosen = { driverId: 'a', plateNo, carLength: '13' }
  const fresh = { driverId: 'a', plateNo: '苏A22222', carLength: '9.6' }
  expect(mergeDriverUpdates([chosen], [fresh])).toMatchObject([{ carLength }])
})

test('chosen drivers outside the list are searched for, and survive a failed search', async () => {
  const refreshed = await refreshSelectedDrivers({
    selectedDrivers: ['a', 'b', 'c'].map(driverId => ({ driverId, driverName: driverId })),
    listDrivers: [{ driverId: 'a', driverName: '甲' }],
    // For b the first hit is x, so the match must go by id and not by position. The search for c
    // rejects, which leaves c unchanged.
    queryByKeyword: async name =>
      name === 'b'
        ? [{ driverId: 'x' }, { driverId: 'b', driverName: '乙' }]
        : Promise.reject(new Error('down')),
  })
  expect(refreshed.map(driver => driver.driverName)).toEqual(['甲', '乙', 'c'])
})
