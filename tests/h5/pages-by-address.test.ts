// Pages that no screen leads to: a push message or a web page names them.
import { expect, test } from 'vitest'
import { control, openApp } from '../app'

const downloadPage = (file: string) => `/subs/home/download/index?params=${encodeURIComponent(file)}`

test('a download is done only when the file has come', async () => {
  const { page, open, see, tap, route } = await openApp({ as: 'owner' })
  // The same server under another name, which makes the file one of another origin than the app's.
  const file = `${new URL(page.url()).origin.replace('localhost', '127.0.0.1')}/h5/samples/contract.pdf`
  // Answers a single request with the failure; the retry reaches the real file.
  await page.route(file, request => request.fulfill({ status: 500 }), { times: 1 })
  await open(downloadPage(file))
  await page.getByRole('status').getByText('下载失败').waitFor()
  expect(await page.getByText('下载完成').count()).toBe(0)

  const [saved] = await Promise.all([page.waitForEvent('download'), tap('重试')])
  expect(saved.suggestedFilename()).toBe('contract.pdf')
  await see('下载完成')
  await page.locator('footer').getByRole('button', { name: '返回' }).tap()
  await expect.poll(route).toBe('/pages/home/index')
})

test('a stranger’s file isn’t even asked for', async () => {
  const { page, open, see, settled } = await openApp({ as: 'owner' })
  const asked: string[] = []
  page.on('request', request => asked.push(new URL(request.url()).hostname))
  await open(downloadPage('https://stranger.example/update.apk'))
  await see('只能下载平台提供的文件')
  // Lets the page come to rest first, so that a request made after the message would still be
  // noticed.
  await settled()
  expect(asked).not.toContain('stranger.example')
})

test('the contract opens to be signed, at the second try too', async () => {
  // Before the app opens, because the page asks for the signing address as soon as it loads.
  await control('fail?path=get-goods-sign-url&status=500')
  const { page, tap, route } = await openApp({ as: 'owner', path: '/subs/home/contract/index' })
  await tap('重试')
  await page.frameLocator('[data-route] iframe').getByRole('button', { name: '同意并签署' }).tap()
  await expect.poll(route).toBe('/pages/home/index')
})

test('a test payment goes out in the payer’s name, and their refusal ends nobody’s session', async () => {
  const { page, open, see, tap, route } = await openApp({ as: 'owner' })
  // Not awaited yet: the page pays on opening, so the wait has to be running before that, and is
  // collected afterwards.
  const sent = page.waitForRequest('**/cashier/payment/wechat')
  await open('/subs/pay/test/index?aid=stale&bid=B7&oid=O9&amount=2')
  const request = await sent
  // `aid` becomes the authorization and the passport, though the owner is logged in; `bid` becomes
  // the business id and `oid` the order number. The amount stays the text `2`.
  expect(request.headers()).toMatchObject({ authorization: 'stale', 'business-id': 'B7', systype: '70' })
  expect(request.postDataJSON()).toMatchObject({ passport: 'stale', order_no: 'O9', amount: '2' })
  await see('支付结果')
  await tap('确定')

  // The payer's token was refused, not the owner's. The contract page therefore still has to get
  // its address and go on to the web view.
  const asOwner = page.waitForRequest('**/get-goods-sign-url')
  await open('/subs/home/contract/index')
  const { authorization } = (await asOwner).headers()
  await expect.poll(route).toBe('/subs/home/web-view/index')
  // The owner's own token, which is in force, gets past that refusal, as far as the message that
  // payment needs a WeChat mini program.
  await open(`/subs/pay/test/index?aid=${authorization}`)
  await see('此页面仅支持微信小程序环境')
})
