/*
 * Checks how goods are shared: the poster and its code, saving or sharing the picture, and what
 * the scanned address opens. `openGoods` starts on a list or a detail page and adds helpers that
 * choose an action on a card, read the code out of a poster and expect a download. The code is
 * read from the drawn picture itself, so a poster that looks right but leads elsewhere fails.
 */
import { expect, test } from 'vitest'
import { SOURCES } from '../../sandbox/trade/seed/ids'
import { control, openApp } from '../app'
import { scanPoster } from './scan'

const SHEET_TITLE = '分享货源，更快找到司机'
/** Bound to `SOURCES.fixedPrice`. */
const GOODS_CODE = '62081735'

async function openGoods(path = '/subs/home/history-list/index') {
  const app = await openApp({ path, as: 'owner' })
  const { page } = app

  async function choose(goodsId: string, action: string) {
    await page.getByRole('article').filter({ hasText: goodsId }).getByRole('button', { name: '更多' }).tap()
    await page.getByRole('dialog').getByText(action, { exact: true }).tap()
  }

  // The result has lost everything before `/web/`, so it can be compared without knowing host or
  // port.
  const scan = (name: string) => scanPoster(page, name)

  async function expectSaved(channel: string) {
    // The wait begins together with the tap. Begun after it, it could miss a download that starts
    // at once.
    const [download] = await Promise.all([page.waitForEvent('download'), app.tap(channel)])
    expect(download.suggestedFilename()).toMatch(/\.png$/)
    await app.see('已保存到相册')
  }

  return { ...app, choose, scan, expectSaved }
}

test.each([
  [`code=10${SOURCES.twoQuotes}`, '太仓港三号堆场 → 杭州崇贤钢材库'],
  [`shareCode=20${GOODS_CODE}`, '张家港水泥码头 → 南京龙潭搅拌站'],
  [`code=10${SOURCES.expired}`, '货源已失效'],
])('who scans %s reads %s', async (query, text) => {
  const { page, see } = await openApp()
  await page.goto(`http://127.0.0.1:${new URL(page.url()).port}/h5/campaign/web/m.html?${query}`)
  await see(text)
})

test('a goods source becomes a poster that leads to it, and is saved as often as one likes', async () => {
  const { choose, scan, expectSaved, tap, gone } = await openGoods()
  await choose(SOURCES.twoQuotes, '分享货源')
  expect(await scan('货源海报')).toBe(`/web/m.html?code=10${SOURCES.twoQuotes}`)
  await expectSaved('保存图片')
  // A second time, because the sheet has to stay open after saving and the first save must not use
  // the picture up.
  await expectSaved('保存图片')
  // This browser has no share sheet.
  await expectSaved('微信')
  await tap('关闭')
  await gone(SHEET_TITLE)
})

test('of two quick taps the second wins, though the first is answered last', async () => {
  const { page, choose, scan, hold, settled } = await openGoods()
  // `held` comes inside an object because awaiting `hold` would otherwise wait for the request
  // too, and that is made only by the next tap.
  const { held } = await hold('print-QR-code')
  await choose(SOURCES.twoQuotes, '分享货源')
  const late = await held
  await choose(SOURCES.fixedPrice, '分享货源')
  // Taken while the first answer is still held back, as the picture that the late answer must not
  // replace.
  const poster = await page.getByAltText('货源海报').getAttribute('src')

  await late.continue()
  await settled()
  expect(await scan('货源海报')).toBe(`/web/m.html?code=10${SOURCES.fixedPrice}`)
  expect(await page.getByAltText('货源海报').getAttribute('src')).toBe(poster)
})

test('the sheet closes when the phone has taken the picture, and not before', async () => {
  const { page, choose, tap, see, gone } = await openGoods()
  await page.evaluate(() => {
    // What the share sheet does, tap by tap: it fails, it is dismissed by the user, and with the
    // list empty it succeeds. The mark is written before an outcome is taken out, so the three
    // calls leave `image/png 2`, `image/png 1` and `image/png 0`.
    const outcomes = [new DOMException('', 'DataError'), new DOMException('', 'AbortError')]
    navigator.canShare = () => true
    navigator.share = async data => {
      document.body.dataset.shared = `${data?.files?.[0]?.type} ${outcomes.length}`
      if (outcomes.length) throw outcomes.shift()
    }
  })
  await choose(SOURCES.twoQuotes, '分享货源')
  await tap('微信')
  await see('分享失败，请稍后重试')
  await tap('朋友圈')
  // Makes sure the dismissed call has happened before the next tap. That tap finds its button only
  // if the sheet is still open.
  await page.locator('[data-shared="image/png 1"]').waitFor()
  await tap('朋友圈')
  await page.locator('[data-shared="image/png 0"]').waitFor()
  await gone(SHEET_TITLE)
})

test('a goods code shows in the company’s style of the moment, and goes on to the sheet', async () => {
  const { choose, scan, back, tap, see, gone, expectSaved } = await openGoods()
  async function look(link: string) {
    await choose(SOURCES.fixedPrice, '查看货源码')
    expect(await scan('货源码海报')).toBe(`/web/m.html?shareCode=${link}`)
  }
  // The style decides the two digits before the goods code: the first round expects
  // `shareCode=1062081735`, the second `shareCode=2062081735`.
  for (const [style, qrType] of [
    ['isEnableLargeFont=1', 10],
    ['configSwitch=20', 20],
  ]) {
    await control(`code-style?${style}`)
    await look(`${qrType}${GOODS_CODE}`)
    await back()
    await gone('分享')
  }

  // Without a style, nothing of the last one stays.
  await control('fail?path=query-QR-code-config&status=500')
  // The last style gave 20, so reading 10 here shows that it was dropped and not kept over the
  // failure.
  await look(`10${GOODS_CODE}`)
  await tap('分享')
  await see('发布货源信息，轻松找车')
  await expectSaved('保存图片')
})

test('goods that were taken meanwhile are not shared', async () => {
  const { page, choose, tap, see } = await openGoods()
  // Changes the answer about the goods after the list was loaded, so the card still offers sharing
  // while the goods are gone.
  await control('fail?path=query-order-goods-detail&model={"goodsStatus":"50"}')
  await choose(SOURCES.fixedPrice, '查看货源码')
  await tap('分享')
  await see('货源已失效')
  expect(await page.getByText(SHEET_TITLE).count()).toBe(0)
})

test('the detail shares its goods and shows their code', async () => {
  const { scan, tap } = await openGoods(`/subs/home/history-detail/index?goodsId=${SOURCES.fixedPrice}`)
  await tap('查看分享码')
  expect(await scan('货源海报')).toBe(`/web/m.html?code=10${SOURCES.fixedPrice}`)
  await tap('关闭')
  await tap('更多')
  await tap('查看货源码', 'menuitem')
  expect(await scan('货源码海报')).toBe(`/web/m.html?shareCode=10${GOODS_CODE}`)
})
