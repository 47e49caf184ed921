// @vitest-environment node
import { request } from 'node:http'
import { afterAll, afterEach, beforeAll, beforeEach, expect, test, vi } from 'vitest'
import { createClient, fromElsewhere } from '../client'
import type { Client } from '../client'
import { inDays } from '../trade/entries'
import { WAYBILLS } from '../trade/seed/ids'
import { startSandbox } from './start'

/**
 * One server serves all tests here, while each test gets a new client.
 */
let sandbox: Awaited<ReturnType<typeof startSandbox>>
let app: Client
beforeAll(async () => {
  sandbox = await startSandbox({ quiet: true, serveApp: (_, response) => response.end('the app') })
})
beforeEach(async () => {
  // The reset comes before the login because it ends all sessions. It also clears faults that an
  // earlier test has left unspent.
  sandbox.reset()
  app = createClient(sandbox.url)
  await app.logIn('owner', 'owner123')
})
// Puts the clock right even when the test that moves it fails.
afterEach(() => vi.useRealTimers())
afterAll(() => sandbox.close())

const control = (query: string) => fetch(`${sandbox.outsideUrl}/control/${query}`)
const put = (url: string, type: string) =>
  fetch(url, { method: 'PUT', headers: { 'content-type': type }, body: new Uint8Array([1, 2, 3]) })
const switchOrganisation = (client: Client) => client.call('S /org-manage/switch-org', { orgId: '9302' })
/**
 * A refused call has a null model and gives undefined here, so a comparison with an organisation's
 * id fails as well once the session has ended.
 */
const currentOrganisation = async (client: Client) =>
  (await client.call<{ currentOrg: { orgId: string } }>('S /mt-user/get-user-info')).model?.currentOrg.orgId

test('what one call writes, the next reads, until the reset; another sandbox knows nothing of it', async () => {
  // Runs in the same process on a free port of its own, with a world of its own.
  const other = await startSandbox({ quiet: true })
  const neighbour = createClient(other.url)
  await neighbour.logIn('owner', 'owner123')

  await switchOrganisation(app)
  expect(await currentOrganisation(app)).toBe('9302')
  expect(await currentOrganisation(neighbour)).toBe('')
  await other.close()

  // The client still holds its old token, but the people are seeded anew and don't know it.
  sandbox.reset()
  expect(await app.call('S /mt-user/get-user-info')).toMatchObject({ succeed: false, code: 'AU-001' })
  await app.logIn('owner', 'owner123')
  expect(await currentOrganisation(app)).toBe('')
})

test('after a reset a lorry has been on its way for as long as at the start', async () => {
  // The sandbox runs in this process and sees the moved clock, too. The reset has to follow the
  // move: areas are seeded again at their first use after it, and so at the new time.
  vi.setSystemTime(Date.now() + 3_600_000)
  sandbox.reset()
  await app.logIn('owner', 'owner123')
  const query = { queryBizNo: WAYBILLS.matchLoaded, queryStartTime: inDays(-1), queryEndTime: inDays(1) }
  // Key 1 is the second entry, so a track with a single point would not pass.
  expect(await app.call('/gateway/rdk-gps/track-loc-order/query-track-his', query)).toMatchObject({
    model: { trackLocOrderQueryResultDTO: { multiTrack: { trackInfoList: { 1: expect.anything() } } } },
  })
})

test('a request that the app should not send is refused with its reason', async () => {
  // Uses plain fetch, so that each request can lack just what the check is about.
  const address = `${sandbox.url}/gateway/pvx-shipper/mt-user/get-user-info`
  const post = async (headers: Record<string, string>, body: string) =>
    ((await (await fetch(address, { method: 'POST', headers, body })).json()) as { message: string }).message

  // The body is read first, then the header checked, then the signature. That is why the half body
  // is refused as unreadable although it carries no signature either.
  expect(await post({}, '{}')).toContain('systype')
  expect(await post({ systype: '46' }, '{"app_platform":"client_android","sign":"0"}')).toContain('签名')
  expect(await post({ systype: '46' }, '{"half')).toContain('JSON')
  // The doubled gateway is folded into one before the lookup, so the message names the path with a
  // single one.
  expect(await app.call('/gateway/gateway/pvx-shipper/no/such')).toEqual({
    succeed: false,
    code: 'SANDBOX-404',
    message: '沙盒还没有这个服务：POST /gateway/pvx-shipper/no/such',
    model: null,
    total: 0,
  })
})

test('the storage takes and shows only what the platform has signed', async () => {
  const wanted = { businessType: 'receipt', fileName: '回单 1.png', contentType: 'image/png' }
  const { model } = await app.call<{ uploadUrl: string; ossKey: string }>(
    'S /file/get-presigned-upload-url',
    wanted,
  )

  // Has to come before the upload: the key is known already, but there is no file under it yet.
  expect((await app.call('S /file/get-url', { url: model.ossKey })).succeed).toBe(false)
  expect((await put(`${sandbox.outsideUrl}/storage/mine.png`, 'image/png')).status).toBe(403)
  // The address is signed for image/png, so another type is refused. The next line shows that a
  // refused attempt doesn't use the address up.
  expect((await put(model.uploadUrl, 'text/html')).status).toBe(403)
  expect((await put(model.uploadUrl, 'image/png')).status).toBe(200)

  const { model: file } = await app.call<{ url: string }>('S /file/get-url', { url: model.ossKey })
  const shown = await fetch(file.url)
  expect(shown.headers.get('content-type')).toBe('image/png')
  expect(new Uint8Array(await shown.arrayBuffer())).toEqual(new Uint8Array([1, 2, 3]))
})

test('the controls obey this machine only, whatever host a request names', async () => {
  const other = await startSandbox({ quiet: true })
  // `%63` is an escaped "c", so the second path names the same control in another spelling. The
  // icon shows that the rest of the outside world stays open to others.
  const answers = await fromElsewhere(() =>
    Promise.all(
      ['/control/heal', '/%63ontrol/heal', '/favicon.ico'].map(path => fetch(other.outsideUrl + path)),
    ),
  )
  await other.close()
  expect(answers.map(({ status }) => status)).toEqual([403, 403, 204])
  expect((await control('heal')).status).toBe(200)
})

test.each(['//', '/\\', 'http://localhost:99999/'])(
  'an address such as %s is refused, and a web socket at it closed',
  async path => {
    // Node's own request sends the path as it stands, where fetch would parse and tidy the address
    // first. An error resolves with its message, so that a closed connection can be compared like
    // a status.
    const ask = (headers = {}) =>
      new Promise(resolve =>
        request(sandbox.url, { path, headers })
          .on('response', answer => resolve(answer.resume().statusCode))
          .on('error', ({ message }) => resolve(message))
          .end(),
      )
    // The plain request gets its 400 before any app sees it; the upgrade has its connection
    // destroyed without an answer.
    expect([await ask(), await ask({ connection: 'upgrade', upgrade: 'websocket' })]).toEqual([
      400,
      'socket hang up',
    ])
  },
)

test('services fail and sessions end when a test says so', async () => {
  // Without a count the fault lasts for one request: the first call throws and the second is
  // answered as usual.
  await control('fail?path=/dict/&status=500')
  const ask = () => app.call('P /dict/query-valid-value', { dictCode: 'pvx_pricing_unit' })
  await expect(ask()).rejects.toThrow()
  expect((await ask()).total).toBeGreaterThan(0)

  await control('end-sessions?account=13800000001')
  expect(await app.call('S /mt-user/get-user-info')).toMatchObject({ code: 'AU-001' })
})

test('an answer can be lost after the work is done, or be a given one without the work', async () => {
  // The given model replaces the operation, so the organisation stays unswitched although the
  // answer is a success.
  await control('fail?path=switch-org&model={"a":[]}')
  expect(await switchOrganisation(app)).toMatchObject({ succeed: true, model: { a: [] } })
  expect(await currentOrganisation(app)).toBe('')

  // Here the operation runs first and only its answer breaks off: the caller sees an error, yet
  // 9302 is the current organisation afterwards.
  await control('fail?path=switch-org&lose=1')
  await expect(switchOrganisation(app)).rejects.toThrow()
  expect(await currentOrganisation(app)).toBe('9302')
})

test('both hosts answer for themselves', async () => {
  expect(await (await fetch(`${sandbox.url}/subs/any/page`)).text()).toBe('the app')
  expect((await fetch(`${sandbox.outsideUrl}/subs/any/page`)).status).toBe(404)
  // Fetch follows the redirect, so the final address is the platform's.
  expect((await fetch(sandbox.outsideUrl)).url).toBe(`${sandbox.url}/`)
  await fetch(`${sandbox.outsideUrl}/analytics/gather?a=1`, { method: 'POST', body: '{"event":"open"}' })
  // Compares the whole list, which works because the reset before each test empties it.
  expect(sandbox.recorded).toEqual([
    { path: '/analytics/gather', query: { a: '1' }, body: { event: 'open' } },
  ])
})
