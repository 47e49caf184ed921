/*
 * Runs calls through the families, `sendRequest` and the real interceptor down to a stubbed
 * `fetch`, then looks at what went out, how the promise settled and what the host was told. The
 * tests share one host and one `fetch` mock, which are reset before each test; a test sets its
 * answer first and calls afterwards.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { watch } from 'vue'
import { settings } from '@/configs/settings'
import { interceptRequests, request } from '@/kit/network'
import { shownToast, toast } from '@/kit/toast'
import { Stopped } from '@/utils/stopped'
import { globalTracker } from '@/utils/track'
import { connectClient, type ClientHost } from './host'
import { platformInterceptor, post, sendRequest, shipperRequest } from '.'

interceptRequests(platformInterceptor)

const toasted = vi.fn()
// The sync flush records a toast the moment it is shown. A deferred one could come after the check
// that there was none.
watch(shownToast, shown => shown && toasted(shown.text), { flush: 'sync' })

const sent = vi.fn<(url: string, init: RequestInit) => Promise<Response>>()
/**
 * Each token has its own letter, so a test can tell which one went out: T for the login, P for the
 * campaign, and N where a call passes `asToken`.
 */
const host = {
  environment: () => 'prod',
  token: () => 'T',
  account: () => 'A',
  personalToken: () => 'P',
  sessionRefused: vi.fn(),
  showAlert: vi.fn(),
  // Not ASCII on purpose: a header can't carry it as it is, so the interceptor has to encode it.
  channel: () => '小米',
} satisfies ClientHost

/**
 * The lookup of the public IP uses the same `fetch` and gets an empty answer, whatever the test
 * has set. Each call makes a new Response, since a body can be read only once.
 */
const answer = (body: unknown, status = 200) =>
  sent.mockImplementation(async url =>
    url.startsWith(settings.publicIpService)
      ? new Response('')
      : new Response(JSON.stringify(body), { status }),
  )
/**
 * Skips the IP lookups, which may come between. It needs at least one other call, or the
 * destructuring throws.
 */
const lastCall = () => {
  const calls = sent.mock.calls.filter(([called]) => !called.startsWith(settings.publicIpService))
  const [url, init] = calls.at(-1)!
  const body = typeof init.body === 'string' ? (JSON.parse(init.body) as Record<string, string>) : undefined
  return { url, header: init.headers as Headers, body }
}

beforeEach(() => {
  vi.clearAllMocks()
  vi.stubGlobal('fetch', sent)
  toast.close()
  connectClient(host)
  // Success unless a test sets another answer.
  answer({ succeed: true })
})
afterEach(() => vi.unstubAllGlobals())

test('a call to the platform is addressed, signed and carries the token; its own fields win', async () => {
  // The undefined timestamp disappears when the interceptor copies the fields through JSON, so it
  // can't overwrite the signed one.
  await post<object, unknown>('public', '/login')({ device_id: 'mine', client_timestamp: undefined })
  const { url, header, body } = lastCall()
  expect(url).toBe(`${settings.platform}/gateway/pvx-pub/login`)
  expect(header.get('authorization')).toBe('T')
  expect(header.get('clue-channel')).toBe(encodeURI('小米'))
  // A version 4 UUID without its dashes: 12 digits, the version 4, 3 digits, the variant, 15
  // digits, which makes 32.
  expect(header.get('x-request-id')).toMatch(/^[\da-f]{12}4[\da-f]{3}[89ab][\da-f]{15}$/)
  expect(body).toMatchObject({
    device_id: 'mine',
    passport: 'T',
    sign: expect.stringMatching(/^[\da-f]{32}$/),
  })
})

test('a call’s headers join those of its operation', async () => {
  await post('shipper', '/a', { header: { a: 'fixed', b: 'fixed' } })({}, { header: { b: 'call' } })
  expect(Object.fromEntries(lastCall().header)).toMatchObject({ a: 'fixed', b: 'call' })
})

test('nobody else learns the token or anything about the phone', async () => {
  // The last one begins with the platform's whole address but is another host, so comparing
  // beginnings would give the token away.
  const strangers = ['https://example.com/x', `${settings.outside}/x`, `${settings.platform}.example.com/x`]
  for (const url of strangers) {
    await request({ url, method: 'POST', data: { a: 1 }, header: { own: '1' } })
    const { header, body } = lastCall()
    expect([...header.keys()].sort()).toEqual(['content-type', 'own'])
    expect(body).toEqual({ a: 1 })
  }
})

test.each([
  ['for a session that is being opened', { asToken: 'N' }, 'N'],
  ['for the campaign', { useRecruitPersonalToken: true }, 'P'],
  ['without the header', { skipHeaderInterceptor: true }, null],
])('%s the right token goes out', async (_, options, token) => {
  await shipperRequest.get({ url: '/a', ...options })
  expect(lastCall().header.get('authorization')).toBe(token)
})

// With status 500 the service's own message is not used and the outcome is unknown, since the work
// may have been done. A 200 that holds a mere text or null gives no reason, so the default text
// stands in.
test.each([
  [{ succeed: false, message: '余额不足' }, 200, 'refused', '余额不足'],
  [{ succeed: false, message: '别的' }, 500, 'unknown', '尊敬的用户，系统升级维护中，请您稍后重试'],
  [{ succeed: false, code: 500, errCode: 7, message: '系统繁忙' }, 200, 'refused', '系统繁忙'],
  ['gibberish', 200, 'unknown', '请求错误消息'],
  [null, 200, 'unknown', '请求错误消息'],
])('a failure (%j, %i) is for the caller to tell', async (body, status, outcome, text) => {
  answer(body, status)
  await expect(shipperRequest.post({ url: '/a' })).rejects.toMatchObject({ outcome, text })
  expect(toasted).not.toHaveBeenCalled()
})

test.each([
  [undefined, '切换失败'],
  ['组织已停用', '组织已停用'],
])('a refusal with the message %s reads %s', async (message, text) => {
  answer({ succeed: false, message })
  await expect(shipperRequest.post({ url: '/a', refusalText: '切换失败' })).rejects.toMatchObject({ text })
})

// Null becomes an empty text, which leaves both halves around "@@" empty, so the default wording
// is used.
test.each([
  [null, { msg: '内容包含敏感词，请修改后重试' }],
  ['标题@@正文', { title: '标题', msg: '正文', customClass: 'sensitive-word-modal' }],
])('a forbidden word (%j) is told here, unless the call is silent', async (message, told) => {
  answer({ succeed: false, code: 'PT-005', message })
  await expect(shipperRequest.post({ url: '/a', isSilent: true })).rejects.toMatchObject({ code: 'PT-005' })
  expect(host.showAlert).not.toHaveBeenCalled()
  await expect(shipperRequest.post({ url: '/a' })).rejects.toBeInstanceOf(Stopped)
  expect(host.showAlert).toHaveBeenCalledWith(expect.objectContaining(told))
})

test('the next account hears nothing of what was asked for before', async () => {
  const account = vi.spyOn(host, 'account')
  // One code is a plain refusal and the other would open a dialog; both must end as `Stopped`.
  for (const code of ['X', 'PT-005']) {
    answer({ succeed: false, code, message: '运单已冻结' })
    // `sendRequest` reads the account once before sending and gets "before". The check after the
    // answer reads "A", as if another user had logged in meanwhile.
    account.mockReturnValueOnce('before')
    await expect(shipperRequest.post({ url: '/a' })).rejects.toBeInstanceOf(Stopped)
  }
  expect(host.showAlert).not.toHaveBeenCalled()
})

test.each([
  [new TypeError('Failed to fetch'), '网络连接异常，请检查网络设置'],
  ['slow', '请求超时，请检查网络后重试'],
])('without an answer (%s) the failure says why', async (failure, text) => {
  // The slow call settles only when the 5 ms timeout aborts it. It rejects with "stopped", yet the
  // user must read about the timeout.
  sent.mockImplementation((_, { signal }) =>
    failure instanceof Error
      ? Promise.reject(failure)
      : new Promise((_resolve, reject) =>
          signal!.addEventListener('abort', () => reject(new Error('stopped'))),
        ),
  )
  await expect(shipperRequest.post({ url: '/a', timeout: 5 })).rejects.toMatchObject({
    outcome: 'unknown',
    text,
  })
})

// The session can end in two ways: by a code in an answer with status 200, or by a bare 401, which
// gets the fixed text.
test.each([
  [{ succeed: false, code: 'AU-001', message: '请重新登录' }, 200, '请重新登录'],
  [null, 401, '登录已过期，请重新登录'],
])(
  'a refused token (%j, %i) is reported as the one that was sent, with the reason',
  async (body, status, text) => {
    answer(body, status)
    await expect(shipperRequest.post({ url: '/a' })).rejects.toBeInstanceOf(Stopped)
    expect(host.sessionRefused).toHaveBeenCalledWith('T', text)

    // One that is only being tried fails like all else.
    host.sessionRefused.mockClear()
    // N is not the host's token, so the refusal comes back as an ordinary failure with the same
    // text.
    await expect(shipperRequest.post({ url: '/a', asToken: 'N' })).rejects.toMatchObject({ text })
    expect(host.sessionRefused).not.toHaveBeenCalled()
  },
)

test('the report of a failure holds nothing that was said', async () => {
  const track = vi.spyOn(globalTracker, 'track')
  answer({ succeed: false, code: 'X', message: 'secret answer' })
  // The secret is in the query, the body and the answer, the three places a report could copy it
  // from. The rejection itself doesn't matter here.
  await sendRequest({
    url: `${settings.platform}/login?code=secret`,
    method: 'POST',
    data: { password: 'secret' },
  }).catch(() => {})
  const [event, properties] = track.mock.calls[0]!
  expect(event).toBe('ch_owner_log')
  expect(JSON.stringify(properties)).not.toMatch(/secret|"T"/)
  expect(JSON.parse(properties!.http_content as string)).toMatchObject({
    url: '/login',
    method: 'POST',
    status: 200,
    code: 'X',
  })
})

test('an operation may tell a success by other signs than `succeed`', async () => {
  // `isSuccess` is asked only when neither `succeed` nor `succ` is true. With code 500 it says no
  // as well, and the filled body counts as a refusal.
  const save = post('shipper', '/save', { isSuccess: ({ code }) => code === '200' })
  answer({ succeed: false, code: '200' })
  await expect(save()).resolves.toMatchObject({ code: '200' })
  answer({ succeed: false, code: '500' })
  await expect(save()).rejects.toMatchObject({ outcome: 'refused' })
})

test('a field or a row that is null is missing, at any depth, unless the operation tells the two apart', async () => {
  // The 0 must stay, as only null counts as missing. The null stop goes and the next one moves up,
  // leaving one empty record.
  const model = [{ recv: null, waybill: { price: 0, stops: [null, { name: null }] } }]
  answer({ succeed: true, model })
  // The strict comparison matters: `toEqual` would also accept a field that is there but
  // undefined.
  expect((await post('shipper', '/rows')()).model).toStrictEqual([{ waybill: { price: 0, stops: [{}] } }])
  expect((await post('shipper', '/rows', { keepsNulls: true })()).model).toStrictEqual(model)

  answer({ succeed: true, model: null })
  expect((await post('shipper', '/rows')()).model).toBeUndefined()
})
