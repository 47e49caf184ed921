// Takes the pictures of the two novice guides: the app's own pages, in the dark but for what each step speaks of.
import { mkdirSync, writeFileSync } from 'node:fs'
import { join } from 'node:path'
import { GUIDES } from '../../sandbox/outside/pictures/draw'
import { box, circle, colour, fill, svg, text } from '../../sandbox/outside/pictures/look'
import { SOURCES } from '../../sandbox/trade/seed/ids'
import { growToPage, launchBrowser, newPhone, startAddress, TOP_PAGE } from '../phone'
import { serveApp } from '../serve'
import { watchLoading } from '../watch-page'
import { toPng } from './to-png'

interface Step {
  words: string
  /** What lies in the light, from the first to the last. */
  lit: string[]
  /** The guide shows the end of the picture, with its buttons this far above it, in rpx. */
  buttons?: number
}

const HOME = '/pages/home/index'
const FORM = `/subs/shipment/publish-v2/index?type=repost&goodsId=${SOURCES.twoQuotes}`
const ME = '/pages/profile/index'

/**
 * The outer key is the address to open, and the inner key becomes the PNG's file name. The last
 * character of that name is drawn as the step's number, so a guide can count no further than 9.
 * Steps under one address share a single photo.
 */
const GUIDE_PAGES: Record<string, Record<string, Step>> = {
  [HOME]: {
    'ship-step1': { words: '选择要发的货物', lit: ['.templates'] },
  },
  [FORM]: {
    'ship-step2': { words: '填写装货和卸货地址', lit: ['.address-card'] },
    'ship-step3': { words: '填写货物信息', lit: ['.field-row:has-text("货物信息")'] },
    'ship-step4': { words: '选择车型车长', lit: ['.field-row:has-text("车型车长")'], buttons: 200 },
    'ship-step5': {
      words: '选择是否开票，填写运费',
      lit: ['[role=radiogroup][aria-label=发票]', 'text=平台建议价'],
      buttons: 400,
    },
    'ship-step6': { words: '同意协议，立即发货', lit: ['.agreement', '.bottom-actions'], buttons: 600 },
  },
  [ME]: {
    'my-step1': { words: '钱包和优惠券在这里', lit: ['section:has-text("账户中心")'] },
    'my-step2': { words: '查看货源和运单', lit: ['section:has-text("物流交易")'] },
    'my-step3': {
      words: '存好货物和地址，下次发货更快',
      lit: ['section:has-text("基础数据")'],
      buttons: 330,
    },
    'my-step4': {
      words: '遇到问题找客服',
      lit: ['button:has-text("客服中心")', 'button:has-text("投诉建议")'],
      buttons: 150,
    },
  },
}

const WIDTH = 750
/** No phone shows more of a picture at once. */
const SCREEN = 1800
/** The guide's row of buttons, with the room around it. */
const ROW = 124
/**
 * Room in rpx between the lit parts and the frame around them.
 */
const EDGE = 12

const [server, browser] = await Promise.all([serveApp({ from: 'new build' }), launchBrowser()])
/**
 * One blank page draws all the guides in turn. They are 750 wide, above the limit under which
 * `toPng` doubles the pixels, so one rpx stays one pixel.
 */
const canvas = await browser.newPage()
mkdirSync(GUIDES, { recursive: true })
for (const [path, steps] of Object.entries(GUIDE_PAGES)) {
  // Half of `WIDTH` is 375 CSS pixels, so each measure taken from the page is doubled below to fit
  // the drawing.
  const page = await newPhone(browser, { size: { width: WIDTH / 2, height: 812 } })
  const settled = watchLoading(page)
  await page.goto(await startAddress(server.url, { path, as: 'owner' }))
  await settled()
  // The photo covers just the viewport, so the viewport has to grow before it is taken. Growing
  // can make the page load more, hence the second wait.
  await growToPage(page)
  await settled()
  const photo = (await page.screenshot({ animations: 'disabled' })).toString('base64')
  const whole = page.viewportSize()!.height * 2

  for (const [name, { words, lit, buttons }] of Object.entries(steps)) {
    // A selector may match several elements, of which the first counts. Each part must be visible:
    // without a box the sums below throw, and no picture is written for the step. The boxes count
    // from the corner of the viewport, as the photo does.
    const boxes = await Promise.all(
      lit.map(part => page.locator(TOP_PAGE).locator(part).first().boundingBox()),
    )
    // The light is one rectangle around all the parts. A part at x 16 that is 343 wide gives left
    // 16 * 2 - 12 = 20 and right 359 * 2 + 12 = 730.
    const left = Math.min(...boxes.map(found => found!.x)) * 2 - EDGE
    const right = Math.max(...boxes.map(found => found!.x + found!.width)) * 2 + EDGE
    const top = Math.min(...boxes.map(found => found!.y)) * 2 - EDGE
    const bottom = Math.max(...boxes.map(found => found!.y + found!.height)) * 2 + EDGE
    // With `buttons` the picture may end before the page does, but not before a full screen. A
    // light that ends at 1500 with 200 for the buttons needs 1500 + 200 + 124 = 1824; one that
    // ends at 900 needs 1224 and gets 1800. A shorter page limits both.
    const height = buttons ? Math.min(whole, Math.max(SCREEN, bottom + buttons + ROW)) : whole
    // The path holds two rectangles, and the even-odd rule leaves the inner one unpainted, so the
    // dark lies around the light. The label starts 80 above the light and grows by 36 a character:
    // seven characters make it 120 + 252 = 372 wide.
    const drawing = svg(
      WIDTH,
      height,
      `<image href="data:image/png;base64,${photo}" width="${WIDTH}" height="${whole}"/>` +
        `<path fill-rule="evenodd" d="M0 0H${WIDTH}V${height}H0ZM${left} ${top}V${bottom}H${right}V${top}Z" ${fill(colour.ink, 0.72)}/>` +
        box(left, top, right - left, bottom - top, 4, `stroke="${colour.brand}" stroke-width="4"`) +
        box(12, top - 80, 120 + words.length * 36, 72, 36, fill(colour.ink)) +
        circle(48, top - 44, 28, fill(colour.brand)) +
        text(name.at(-1)!, 48, top - 44, { size: 32, tint: colour.white, bold: true }) +
        text(words, 96, top - 44, { size: 36, tint: colour.white, bold: true, anchor: 'start' }),
    )
    writeFileSync(join(GUIDES, `${name}.png`), await toPng(canvas, drawing))
  }
}
await Promise.all([browser.close(), server.close()])
