/*
 * Checks how the phone's model and system are recognised, with a fresh copy of the module for each
 * case.
 */
import { expect, test, vi } from 'vitest'

const getSystemInfo = vi.fn()
vi.mock('@/kit/system', () => ({ getSystemInfo }))

// "18,12" begins with "18,1", so a mere prefix match would take the wrong model.
test.each([
  ['iPhone 17 Pro', true],
  ['iphone17pro', true],
  ['iPhone 18,1', true],
  ['iPhone 17 Pro Max', false],
  ['iPhone18,12', false],
  ['iPhone 17', false],
  ['', false],
])('the model %j is an iPhone 17 Pro: %j', async (model, expected) => {
  // Without the reset, the import would return the module already loaded for an earlier row, with
  // whatever it had kept.
  vi.resetModules()
  getSystemInfo.mockReturnValue({ model })
  const { isIPhone17Pro } = await import('./os-platform')
  expect(isIPhone17Pro()).toBe(expected)
})

test('an unreadable system is neither of the two', async () => {
  vi.resetModules()
  getSystemInfo.mockImplementation(() => {
    throw new Error('no system')
  })
  const { getOsPlatform, isAndroid, isIOS, isIPhone17Pro } = await import('./os-platform')
  expect([getOsPlatform(), isIOS(), isAndroid(), isIPhone17Pro()]).toEqual(['unknown', false, false, false])
})
