/*
 * Puts a page from a server of its own into the app's web view and checks what that page can and
 * can't do there. `startStranger` gives each test its server and stops it at the end;
 * `openWebView` shows its address and hands back the frame. A test that reads the app's address
 * needs it from before the taps.
 */
import { once } from 'node:events'
import { createServer, type OutgoingHttpHeaders } from 'node:http'
import type { AddressInfo } from 'node:net'
import { expect, onTestFinished, test } from 'vitest'
import { openApp } from '../app'

/** A stranger's server that answers everything with this page. */
async function startStranger(page: string, headers: OutgoingHttpHeaders = {}) {
  const server = createServer((_, response) =>
    response.writeHead(200, { 'content-type': 'text/html; charset=utf-8', ...headers }).end(page),
  )
  const start = (port: number) => once(server.listen(port, '127.0.0.1'), 'listening')
  // `close` alone would let open connections go on; ending them makes the host unreachable at
  // once.
  const stop = () => void server.close().closeAllConnections()
  // Port 0 lets the system pick a free one. `startAgain` takes the same one again, so the address
  // that the app already holds becomes valid once more.
  await start(0)
  onTestFinished(stop)
  const { port } = server.address() as AddressInfo
  return { url: `http://127.0.0.1:${port}/`, stop, startAgain: () => start(port) }
}

async function openWebView(url: string) {
  const path = `/subs/common/web-view/index?title=H5&url=${encodeURIComponent(url)}`
  const app = await openApp({ as: 'owner', path })
  return { ...app, frame: app.page.frameLocator('[data-route] iframe') }
}

test('a page can’t take the app’s place, by itself or by a window that it opens', async () => {
  // Three ways to the top window: a link, a script and, as the popup gets the same page, its
  // script going through `opener`. The `catch` keeps a refused attempt from ending as an error.
  const { url } = await startStranger(`
    <a href="/top" target="_top">link</a>
    <button onclick="try { top.location = '/top' } catch {}">script</button>
    <button onclick="window.open('/popup')">window</button>
    <script>try { if (opener) opener.top.location = '/top' } catch {}</script>`)
  const { page, frame } = await openWebView(url)
  const before = page.url()
  await frame.getByText('link').tap()
  await frame.getByRole('button', { name: 'script' }).tap()
  const [popup] = await Promise.all([page.waitForEvent('popup'), frame.getByText('window').tap()])
  await popup.getByText('link').waitFor()
  // Nothing announces a navigation that doesn't happen, so a late one gets 300 ms to show itself.
  await page.waitForTimeout(300)
  expect(page.url()).toBe(before)
})

test('a page that leads its own frame to the app hands over no token', async () => {
  const { url } = await startStranger('<p>stranger</p>')
  const { page, frame } = await openWebView(url)
  const tokens: unknown[] = []
  page.on('request', request => tokens.push(request.headers().authorization))
  await frame
    .getByText('stranger')
    .evaluate((_, app) => location.assign(`${app}/?token=theirs`), new URL(page.url()).origin)
  // Waits until the app itself runs inside the frame, so the token from the address had its chance
  // to be used.
  await frame.locator('[data-route]').first().waitFor()
  expect(tokens).not.toContain('theirs')
})

test('a page keeps its origin, dialogs, downloads and forms, also when its host allows no fetch', async () => {
  // The page writes down its own origin and path. After the form is sent that reads `url` followed
  // by `sent`; a frame without an origin of its own would write `null` in front.
  const { url } = await startStranger(
    `<a href="/file" download>download</a>
     <form action="/sent" onsubmit="return confirm('?')"><button>send</button></form>
     <script>document.write(origin + location.pathname)</script>`,
    { 'cross-origin-resource-policy': 'same-origin' },
  )
  const { page, frame } = await openWebView(url)
  await page.getByText('页面加载中...').waitFor({ state: 'detached' })
  await Promise.all([page.waitForEvent('download'), frame.getByText('download').tap()])
  // Without a listener Playwright dismisses dialogs, `confirm` would return false and the form
  // would never be sent.
  page.once('dialog', dialog => dialog.accept())
  await frame.getByRole('button').tap()
  await frame.getByText(`${url}sent`).waitFor()
})

test('a host that can’t be reached gets the app’s own failure, and another try', async () => {
  const stranger = await startStranger('<p>back again</p>')
  stranger.stop()
  const { see, tap, frame } = await openWebView(stranger.url)
  await see('网络连接超时，请检查网络')
  await tap('知道了')
  await stranger.startAgain()
  await tap('重新加载')
  await frame.getByText('back again').waitFor()
})
