/*
 * Opens agreements and other documents inside the app and looks at what their hosts are told about
 * the reader. `openDocument` starts the app, begins recording requests and then changes the
 * address, so the record covers the document from its first request.
 */
import { expect, test } from 'vitest'
import { openApp } from '../app'

/** Opens a document of the outside world, on one of its hosts. */
async function openDocument(host: string, from: 'fileUrl' | 'src', options = '') {
  const app = await openApp({ as: 'owner' })
  const { port } = new URL(app.page.url())
  const asked: string[] = []
  // Address and headers in one text, so that a single search finds a token in either.
  app.page.on('request', request => asked.push(request.url() + JSON.stringify(request.headers())))
  const file = encodeURIComponent(`http://${host}:${port}/h5/agreements/shipper-privacy.html`)
  const name = encodeURIComponent('隐私政策')
  const path = `/subs/settings/web-view/privacy-web-view?${from}=${file}&name=${name}${options}`
  await app.page.evaluate(path => (location.hash = path), path)
  // A function, so it reads the list as it stands when called, narrowed to the document's own
  // host.
  return { ...app, asked: () => asked.filter(request => request.startsWith(`http://${host}:`)) }
}

test('an agreement opens under its name', async () => {
  const { page } = await openDocument('127.0.0.1', 'fileUrl')
  await page.getByRole('heading', { name: '隐私政策', exact: true }).waitFor()
  const viewer = page.frameLocator('iframe')
  // A `fileUrl` is shown by a viewer that has the document in a frame of its own, hence two
  // frames; a `src` needs one.
  await viewer.frameLocator('iframe').getByText('我们收集的信息').waitFor()
})

test('a document on an unknown host doesn’t learn who reads it', async () => {
  const { page, asked } = await openDocument('stranger.localhost', 'src', '&token=secret&aid=secret')
  await page.frameLocator('iframe').getByText('我们收集的信息').waitFor()
  const token = await page.evaluate(() => /"token":"([^"]+)"/.exec(localStorage.getItem('token') ?? '')?.[1])
  // This and the next line keep the last check from passing for nothing: there has to be a token
  // to look for, and a request to look through.
  expect(token).toBeTruthy()
  expect(asked().length).toBeGreaterThan(0)
  expect(asked().filter(request => request.includes(token!) || request.includes('secret'))).toEqual([])
})

test('a PDF is drawn, and its viewer doesn’t learn who reads it', async () => {
  const { page } = await openApp({ as: 'owner', path: '/subs/login/login/agreement/index' })
  await page.getByText('PDF文档示例1').tap()
  const sheet = page.frameLocator('iframe').getByRole('img', { name: '第 1 页' })
  const hasInk = await sheet.evaluate((canvas: HTMLCanvasElement) =>
    canvas.getContext('2d')!.getImageData(0, 0, canvas.width, canvas.height).data.includes(0),
  )
  expect(hasInk).toBe(true)
  // Looks for `%3D` too, since an address carried inside another one has its equals signs encoded.
  expect(await page.locator('iframe').getAttribute('src')).not.toMatch(/(token|aid)(=|%3D)/)
})
