/*
 * Checks which drivers are flagged as unfit for goods that need cooling, with the platform's
 * answers faked.
 */
import { expect, test, vi } from 'vitest'
import { fakePlatform } from '@/api/fake-platform'
import { checkDriversNonColdChain } from './cold-chain'

vi.mock('@/kit/network')
const { answer, request } = fakePlatform()

test('only a vehicle that is known to have no cooling is flagged, and only for goods that need it', async () => {
  const model = [
    { plateNo: 'A', plateColor: '1', isColdChain: false },
    { plateNo: 'B', isColdChain: true },
    { plateNo: 'C' },
  ]
  answer({ '/batch-get-by-plate-no-and-color': { model } })
  const drivers = [
    { vehiclePlateNo: 'A', vehiclePlateColor: '1' },
    { plateNo: 'A', plateColor: '2' },
    { plateNo: 'B' },
    { plateNo: 'C' },
    {},
  ]
  // '0' is a truthy string but counts as zero, so no request goes out.
  expect(await checkDriversNonColdChain(drivers, '0')).not.toContain(true)
  expect(request).not.toHaveBeenCalled()
  // Only an explicit `false` flags: the second driver's colour 2 isn't the 1 of the answer, and
  // C's vehicle has no `isColdChain`.
  expect(await checkDriversNonColdChain(drivers, 1)).toEqual([true, false, false, false, false])
})
