// @vitest-environment node
import { expect, test } from 'vitest'
import type { CapacityVehicle } from '../../../src/api/tracks/pool'
import { createClient } from '../../client'
import { startSandbox } from '../../server/start'

test('the platform and the device of a lorry agree on where it is', async () => {
  const sandbox = await startSandbox({ quiet: true })
  const app = createClient(sandbox.url)
  await app.logIn('owner', 'owner123')
  const { model } = await app.call<CapacityVehicle[]>(
    '/gateway/tkv-orch-platform/enterprise-capacity/get-enterprise-capacity',
    { filterModel: { plateNo: '苏E3M907' }, currentPage: 1, pageLength: 10 },
  )
  // Relies on asVehicle putting the platform's location before the device's, and on this seeded
  // lorry having both.
  const [platform, device] = model[0].locations!
  // Two digits allow a difference of less than 0.005 degrees, well above the 0.0004 by which a
  // device is shifted.
  expect(Number(platform.lon)).toBeCloseTo(Number(device.lon), 2)
  expect(Number(platform.lat)).toBeCloseTo(Number(device.lat), 2)
  await sandbox.close()
})
