/*
 * Puts pictures into an identity field and follows them through size check, upload and reading,
 * with a fault at one stage or another. `openField` adds `address`, the source of the field's
 * picture, which tells whether a stored picture, the former one or none is shown. Requests are
 * held before the step that sends them, so that the states in between can be seen.
 */
import { expect, test } from 'vitest'
import { control, openApp } from '../app'
import { chooseInto, makeFile, makePhoto } from './photos'

const FRONT = '上传身份证人像面'

async function openField(as = '13800000005') {
  const app = await openApp({ as, path: '/subs/login/identity/index' })
  const picture = app.page.getByRole('group', { name: FRONT }).locator('img').first()
  // An empty string stands for a picture without a source, so the checks can compare text in any
  // case.
  return { ...app, address: async () => (await picture.getAttribute('src')) ?? '' }
}

test('a photo of 8 MB shows its progress, is tried again after a failure, and arrives small', async () => {
  const { page, see, tap, address, hold } = await openField()
  const upload = await hold('get-url')
  await chooseInto(page, FRONT, await makePhoto(page, 8))

  // The bar is full while `get-url` is still held, so the failure below comes after the progress
  // has been shown.
  await page.locator('[role=progressbar][aria-valuenow="100"]').waitFor()
  await (await upload.held).fulfill({ status: 500 })
  await see('网络错误，请检查网络连接')
  expect(await address()).not.toContain('/storage/')

  // Held before the retry, since the reading could otherwise be over before its label is seen.
  const reading = await hold('/ocr/')
  await tap('重新上传')
  await see('识别中...')
  await (await reading.held).continue()
  await see('替换')
  expect(await address()).toContain('/storage/rdkIdCardFront/')
  const stored = await (await fetch(await address())).arrayBuffer()
  // The photo of 8 MB has to be made smaller on its way: less than 1,000,000 bytes may arrive.
  expect(stored.byteLength).toBeLessThan(1_000_000)
})

test('a photo whose reading hangs is kept unread after ten seconds', async () => {
  const { page, see, address, hold } = await openField()
  // The page's clock is replaced before the upload starts, so that the timer of the reading runs
  // on it.
  await page.clock.install()
  const reading = await hold('/ocr/')
  await chooseInto(page, FRONT, await makePhoto(page))
  await reading.held
  await see('识别中...')
  // Moves the page's clock on by ten seconds without waiting for them; the held request is never
  // answered.
  await page.clock.runFor(10_000)
  await see('OCR识别失败，请重试')
  await see('替换')
  expect(await address()).toContain('/storage/')
})

test('a file that is too large, is no picture or is given up leaves the field as it was', async () => {
  const { page, see, tap, address } = await openField('owner')
  const before = await address()

  // One megabyte above the limit of 15.
  await chooseInto(page, FRONT, await makePhoto(page, 16))
  await see('图片超过 15MB 限制')
  // `makeFile` names it like a JPEG, so only the content can give it away.
  await chooseInto(page, FRONT, await makeFile('only words'))
  await see('所选文件不是有效的图片，请重新选择')

  await control('fail?path=/storage/&status=403')
  await chooseInto(page, FRONT)
  await tap('放弃上传')
  await page.getByRole('group', { name: FRONT }).getByText('替换').waitFor()
  expect(await address()).toBe(before)
})

test('an upload after the end of the session leads to the login', async () => {
  const { page, see, settled, route } = await openField()
  await see(FRONT)
  // Lets the page finish its own requests, so that it is the upload that meets the ended session.
  await settled()
  await control('end-sessions')
  await chooseInto(page, FRONT)
  await expect.poll(route).toBe('/subs/login/login/index')
})

test('a picture opens on the whole screen and zooms, and the back key closes only that', async () => {
  const { page, back, route } = await openField('owner')
  await page.getByRole('button', { name: '预览' }).first().tap()
  const viewer = page.getByRole('dialog', { name: '图片预览' })
  await expect.poll(async () => (await viewer.locator('img').boundingBox())?.width).toBe(390)
  expect(await viewer.boundingBox()).toMatchObject({ y: 0, height: 844 })

  // A trial taps nothing; it only waits until the picture stands still and can be touched.
  await viewer.locator('img').tap({ trial: true })
  const screen = await page.context().newCDPSession(page)
  // Two touch points on either side of x = 195, the middle of the 390 wide screen: a gap of 40
  // puts them at 155 and 235.
  const fingers = (gap: number) => [195 - gap, 195 + gap].map((x, id) => ({ x, y: 422, id }))
  await screen.send('Input.dispatchTouchEvent', { type: 'touchStart', touchPoints: fingers(40) })
  // The fingers go from 80 to 160 apart, so the picture doubles from 390 to 780.
  await screen.send('Input.dispatchTouchEvent', { type: 'touchMove', touchPoints: fingers(80) })
  await screen.send('Input.dispatchTouchEvent', { type: 'touchEnd', touchPoints: [] })
  await expect.poll(async () => (await viewer.locator('img').boundingBox())?.width).toBe(780)

  await back()
  await viewer.waitFor({ state: 'detached' })
  expect(await route()).toBe('/subs/login/identity/index')
})
