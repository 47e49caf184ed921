/*
 * Tests the device identifiers on a faked phone, network and advertising plug-in. The tested
 * modules hold their state in module variables, so `start` loads them anew, while localStorage
 * carries over what an earlier run stored. Fake timers drive the polling that the waiting
 * functions do every 300 ms.
 */
import { beforeEach, expect, test, vi } from 'vitest'

const phone = { platform: 'android', system: 'Android 14', model: 'PGT-AN10', userAgent: 'browser' }
const identifiers = { oaid: 'oaid-1', androidId: 'android-1', imei: 'imei-1', idfa: 'IDFA-1' }
const request = vi.fn()
const plugin = { initStart: vi.fn(), getCaid: vi.fn() }
// Vitest lifts these mocks above the constants, but their factories run only when `start` imports
// the modules, so `phone` and `request` exist by then.
vi.mock('@/kit/system', () => ({ getSystemInfo: () => phone, pageOrigin: () => 'http://localhost' }))
vi.mock('@/kit/network', () => ({ request }))
vi.mock('@/kit/abilities/native', () => ({
  nativeIdentifiers: () => identifiers,
  nativePlugin: () => plugin,
}))

/** Starts the app anew on this phone, with what the last run stored. */
async function start(platform: 'ios' | 'android') {
  phone.platform = platform
  // Without this the import would return the modules already loaded, with their measured phone,
  // known address and flags.
  vi.resetModules()
  return import('.')
}

beforeEach(() => {
  vi.useFakeTimers()
  localStorage.clear()
  identifiers.idfa = 'IDFA-1'
  // The blanks around the address make sure that the lookup trims it before checking its form.
  request.mockReset().mockResolvedValue({ status: 200, data: ' 203.0.113.7\n' })
  // Calls back at once, so the record is there before the first getCaid returns.
  plugin.initStart.mockReset().mockImplementation((_account, started) => started())
  plugin.getCaid.mockReset().mockReturnValue({ message: 'OK', data: [{ caid: 'a' }, { caid: 'b' }] })
})

test('Android gives its identifiers only after consent', async () => {
  const device = await start('android')
  const always = { idfa: '', caid: '', ip: '', userAgent: 'browser' }
  expect(device.getClueDeviceInfo()).toEqual({ ...always, oaid: '', androidId: '', imei: '' })

  const agreed = vi.fn()
  void device.waitForPrivacyConsent().then(agreed)
  await vi.advanceTimersByTimeAsync(1000)
  expect(agreed).not.toHaveBeenCalled()

  localStorage.setItem('privacy_policy_agreed', 'true')
  // One polling step is enough to notice the consent.
  await vi.advanceTimersByTimeAsync(300)
  expect(agreed).toHaveBeenCalled()
  expect(device.getClueDeviceInfo()).toMatchObject({ oaid: 'oaid-1', androidId: 'android-1', imei: 'imei-1' })
  expect(device.getRiskDeviceId()).toBe('oaid-1')
})

test('iOS counts as agreed, and gives no identifier to who refused to be followed', async () => {
  const device = await start('ios')
  expect(device.getClueDeviceInfo()).toMatchObject({ idfa: 'IDFA-1', oaid: '', androidId: '', imei: '' })
  // Reading the idfa went through hasPrivacyConsent, which stores the flag on iOS.
  expect(localStorage.getItem('privacy_policy_agreed')).toBe('true')

  identifiers.idfa = '00000000-0000-0000-0000-000000000000'
  expect(device.getIdfa()).toBe('')
})

test('the CAID record is asked for once, kept whole, and known to the next run', async () => {
  // Never calls back by itself, so the first request stays open and the second getCaid must not
  // start another.
  plugin.initStart.mockImplementation(() => {})
  const device = await start('ios')
  expect([device.getCaid(), device.getCaid()]).toEqual(['', ''])
  expect(plugin.initStart).toHaveBeenCalledOnce()
  const [, started] = plugin.initStart.mock.lastCall!

  // An answer other than OK is not kept, but it ends the request, so the getCaid after it asks the
  // plug-in again.
  plugin.getCaid.mockReturnValueOnce({ message: 'FAILED' })
  started()
  expect(device.getCaid()).toBe('')
  started()
  const record = '{"message":"OK","data":[{"caid":"a"},{"caid":"b"}]}'
  expect(device.getClueDeviceInfo().caid).toBe(record)
  expect(device.getRiskDeviceId()).toBe('a')
  expect((await start('ios')).getCaid()).toBe(record)
})

// A caid at the top wins over the list, and empty ones in the list are passed over. `null` for
// data gets no default, so the search in it throws and the text itself comes back.
test.each([
  ['{"caid":" top ","data":[{"caid":"a"}]}', 'top'],
  ['{"data":[{"caid":""},{"caid":"b"}]}', 'b'],
  ['{"data":null}', '{"data":null}'],
  [' plain ', 'plain'],
  ['', ''],
])('the CAID in %j is %j', async (record, caid) => {
  expect((await start('ios')).extractCaid(record)).toBe(caid)
})

test('the public address is looked up once, and the next run starts with it', async () => {
  const device = await start('android')
  device.startPublicIpLookup()
  // This calls startPublicIpLookup a second time, yet only one request goes out.
  const address = device.waitForPublicIp()
  await vi.advanceTimersByTimeAsync(300)
  await expect(address).resolves.toBe('203.0.113.7')
  expect(request).toHaveBeenCalledOnce()

  request.mockRejectedValue(new Error('network error'))
  expect((await start('android')).getClueDeviceInfo().ip).toBe('203.0.113.7')
})

// The login page fails the pattern for addresses. 'bad' would pass it, being all hex digits, so
// there the status alone decides.
test.each([
  ['a login page', { status: 200, data: '<html>\n</html>' }],
  ['a failure', { status: 502, data: 'bad' }],
])('%s is no public address', async (_name, answer) => {
  request.mockResolvedValue(answer)
  const address = (await start('android')).waitForPublicIp(600)
  await vi.advanceTimersByTimeAsync(900)
  await expect(address).resolves.toBe('')
})

test('waiting for identifiers ends with whatever came in time', async () => {
  const device = await start('android')
  const collected = device.collectClueDeviceInfo({ oaidMaxWaitMs: 600 })
  // Consent comes after 400 ms, still within the 600 ms allowed for the oaid.
  await vi.advanceTimersByTimeAsync(400)
  localStorage.setItem('privacy_policy_agreed', 'true')
  await vi.advanceTimersByTimeAsync(500)
  await expect(collected).resolves.toMatchObject({ oaid: 'oaid-1', ip: '203.0.113.7' })
})

test('the app device id is made up once, even when the phone is full', async () => {
  const device = await start('android')
  const id = device.getAppDeviceId()
  expect(id).toMatch(/^app_[\da-z]{1,14}\d{13}$/)
  expect((await start('android')).getLoginDeviceInfo()).toMatchObject({
    device_id: id,
    deviceVersion: 'Android 14',
    deviceNo: 'PGT-AN10',
  })

  localStorage.clear()
  vi.spyOn(console, 'error').mockImplementation(() => {})
  const full = vi.spyOn(Storage.prototype, 'setItem').mockImplementation(() => {
    throw new Error('full')
  })
  // Nothing can be stored here, so only the module variable keeps the id the same between the two
  // calls.
  const crowded = await start('android')
  expect(crowded.getAppDeviceId()).toBe(crowded.getAppDeviceId())
  full.mockRestore()
})
