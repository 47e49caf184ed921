/*
 * Sends real requests through `request` to a small HTTP server on this machine and checks what
 * came over the wire. Most paths echo the request as JSON, so a test reads back the method,
 * address, type and body that the server saw; a few paths answer slowly or not at all, for chunks,
 * timeouts and aborts. The server must listen before the first test, since its port becomes part
 * of the shared `address`.
 */
import type { Window } from 'happy-dom'
import { createServer, type IncomingMessage, type ServerResponse } from 'node:http'
import type { AddressInfo } from 'node:net'
import { text } from 'node:stream/consumers'
import { afterAll, beforeAll, expect, test, vi } from 'vitest'
import { request } from './network'

/** Answers with the request that it got; "/slow" answers in two parts, and "/hangs" never. */
async function answer(heard: IncomingMessage, response: ServerResponse) {
  response.setHeader('access-control-allow-origin', '*')
  response.setHeader('access-control-allow-headers', '*')
  response.setHeader('access-control-allow-methods', '*')
  // A preflight ends here, with the headers above and no body, so the paths below see only the
  // request itself.
  if (heard.method === 'OPTIONS') return response.end()
  if (heard.url === '/hangs') return
  if (heard.url === '/slow') {
    response.write('event: a\n')
    setTimeout(() => response.end('event: b\n'), 30)
    return
  }
  if (heard.url === '/drips') {
    // A dot each 50 ms for 1.5 s, then silence with the answer still open: first progress, then a
    // stall.
    const dripping = setInterval(() => response.write('.'), 50)
    setTimeout(() => clearInterval(dripping), 1500)
    return
  }
  const { method, url, headers } = heard
  response.end(JSON.stringify({ method, url, type: headers['content-type'], body: await text(heard) }))
}

const server = createServer((heard, response) => void answer(heard, response))
let address = ''
beforeAll(async () => {
  // Port 0 lets the system pick a free one, which is known only once the server listens.
  await new Promise<void>(resolve => server.listen(0, '127.0.0.1', resolve))
  address = `http://127.0.0.1:${(server.address() as AddressInfo).port}`
  // From another origin happy-dom sends a preflight first, which can't be aborted.
  ;(window as unknown as Window).happyDOM.setURL(address)
})
afterAll(() => {
  // `close` alone waits for open connections, and an answer such as that of "/hangs" never ends by
  // itself.
  server.closeAllConnections()
  server.close()
})

interface Echo {
  method: string
  url: string
  type?: string
  body: string
}

test('fields become the query of a GET, and the JSON body of everything else', async () => {
  const data = { name: '钢材 & 板', none: undefined, count: 2 }
  const got = await request<Echo>({ url: `${address}/a?x=1`, data })
  // The address has a query already, so the fields join with "&"; the "&" within the name is
  // escaped, and the undefined field is left out.
  expect(got.data.url).toBe('/a?x=1&name=%E9%92%A2%E6%9D%90%20%26%20%E6%9D%BF&count=2')
  const posted = await request<Echo>({ url: `${address}/a`, method: 'POST', data })
  expect(posted.data).toMatchObject({ type: 'application/json', body: '{"name":"钢材 & 板","count":2}' })
})

test('bytes go out as they are', async () => {
  const data = new TextEncoder().encode('原样')
  const { data: heard } = await request<Echo>({
    url: address,
    method: 'PUT',
    data,
    header: { 'Content-Type': 'x/y' },
  })
  expect(heard).toMatchObject({ method: 'PUT', type: 'x/y', body: '原样' })
})

test('an answer can be read as it arrives', async () => {
  const chunks: string[] = []
  await request({ url: `${address}/slow`, onChunk: bytes => chunks.push(new TextDecoder().decode(bytes)) })
  expect(chunks.length).toBeGreaterThan(1)
  expect(chunks.join('')).toBe('event: a\nevent: b\n')
})

test.each([{ onChunk() {} }, { onProgress() {} }])(
  'what is followed by %j times out only when it stalls',
  async follow => {
    const start = Date.now()
    await expect(request({ url: `${address}/drips`, timeout: 1000, ...follow })).rejects.toThrow('timeout')
    // The last dot comes at about 1500 ms and the clock of 1000 ms starts anew with it, so the end
    // is near 2500. A clock for the whole request would end it at 1000.
    expect(Date.now() - start).toBeGreaterThan(2000)
  },
)

test('a file goes out as a form, with its fields', async () => {
  const file = { name: 'file', content: new Blob(['内容']), fileName: 'a.txt' }
  const { data: heard } = await request<Echo>({ url: address, method: 'POST', file, data: { kind: 7 } })
  expect(heard.type).toContain('multipart/form-data')
  // `[^]*` also crosses line breaks, and the order counts: the fields stand before the file.
  expect(heard.body).toMatch(/name="kind"\s+7[^]*name="file"; [^]*内容/)
})

test.each([
  ['abort', (task: ReturnType<typeof request>) => setTimeout(task.abort, 20)],
  ['timeout', () => {}],
])('a request that ends without an answer says why: %s', async (why, end) => {
  // The abort at 20 ms comes well before the timeout at 100; in the other case nothing else ends
  // the request.
  const task = request({ url: `${address}/hangs`, timeout: 100 })
  end(task)
  await expect(task).rejects.toThrow(why)
})

test.each([
  [true, 'network error'],
  [false, 'network offline'],
])('a lost network (online: %j) says so', async (isOnline, message) => {
  vi.spyOn(navigator, 'onLine', 'get').mockReturnValue(isOnline)
  await expect(request({ url: 'http://127.0.0.1:1/' })).rejects.toThrow(message)
})
