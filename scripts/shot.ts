/*
 * Photographs pages of a fresh build on a phone-sized screen and writes one PNG. The arguments are
 * checked before anything starts; then server and browser come up together and are shared by all
 * the photos. A single path gives the bare screenshot, while several are laid out by the browser
 * as a captioned sheet. Taps work only with a single path.
 */
import { mkdirSync, writeFileSync } from 'node:fs'
import { dirname } from 'node:path'
import { parseArgs } from 'node:util'
import { growToPage, launchBrowser, newPhone, startAddress } from './phone'
import { serveApp } from './serve'
import { watchLoading } from './watch-page'

const HELP = `npm run shot -- "/subs/login/login/index" out.png [--as owner] [--size 360x640] [--full] [--tap "登录"]…
npm run shot -- "/one/page" "/another/page"… sheet.png [--as owner] [--size 360x640] [--full]`
const COLUMNS = 4

const { values, positionals } = parseArgs({
  allowPositionals: true,
  options: {
    as: { type: 'string' },
    size: { type: 'string', default: '390x844' },
    full: { type: 'boolean' },
    tap: { type: 'string', multiple: true, default: [] },
  },
})
/**
 * The last plain argument is the file, and those before it are paths. With only one argument no
 * path is left, and the help appears.
 */
const paths = positionals.slice(0, -1)
const file = positionals.at(-1)
/**
 * "360x640" gives 360 and 640. A missing or unreadable half becomes undefined or NaN, which the
 * check below refuses just as it does zero.
 */
const [width, height] = values.size.split('x').map(Number)
const isSheet = paths.length > 1
if (!paths.length || !file?.endsWith('.png') || !width || !height || (isSheet && values.tap.length)) {
  console.error(HELP)
  process.exit(1)
}

const [server, browser] = await Promise.all([serveApp({ from: 'new build', quiet: false }), launchBrowser()])
// Whatever fails in here, browser and server are still closed.
try {
  const pictures: Buffer[] = []
  // Four pages at a time. Nine paths go as 4, 4 and 1, and the pictures keep the order of the
  // paths, on which the captions of the sheet rely.
  for (let first = 0; first < paths.length; first += COLUMNS)
    pictures.push(...(await Promise.all(paths.slice(first, first + COLUMNS).map(photograph))))
  mkdirSync(dirname(file), { recursive: true })
  writeFileSync(file, isSheet ? await sheetOf(pictures) : pictures[0]!)
} finally {
  await Promise.all([browser.close(), server.close()])
}

async function photograph(path: string) {
  const page = await newPhone(browser, { size: { width, height } })
  // Has to listen before `goto`, or it would miss the first requests.
  const settled = watchLoading(page)
  // Errors of the page are printed with its path but don't stop the photo.
  page.on('pageerror', error => console.error(`${path}: ${error.stack ?? error.message}`))
  page.on('console', message => message.type() === 'error' && console.error(`${path}: ${message.text()}`))
  await page.goto(await startAddress(server.url, { path, as: values.as }))
  await settled()
  for (const text of values.tap) {
    // The last one, because what floats is drawn after what it covers.
    const named = page.getByText(text, { exact: true }).or(page.getByLabel(text, { exact: true }))
    await named
      .or(page.getByPlaceholder(text, { exact: true }))
      .filter({ visible: true })
      .last()
      .tap()
    await settled()
  }
  if (values.full) {
    // Comes after the taps, since they may change how long the page is.
    await growToPage(page)
    await settled()
  }
  const picture = await page.screenshot({ animations: 'disabled' })
  await page.context().close()
  return picture
}

/** The pictures in rows, each under its path. */
async function sheetOf(pictures: Buffer[]) {
  const page = await browser.newPage({ deviceScaleFactor: 1.5 })
  const figures = pictures.map(
    (picture, index) => `<figure>
      <figcaption>${paths[index]!.replaceAll('&', '&amp;').replaceAll('<', '&lt;')}</figcaption>
      <img width="${width}" src="data:image/png;base64,${picture.toString('base64')}">
    </figure>`,
  )
  // Fewer pictures than four make fewer columns, so the sheet has no empty ones. The body is as
  // wide as its content, and a long path is cut off with dots instead of widening its column.
  await page.setContent(`<!doctype html><style>
    body { display: grid; grid-template-columns: repeat(${Math.min(COLUMNS, pictures.length)}, ${width}px); gap: 16px;
      width: max-content; margin: 0; padding: 16px; font: 14px/28px sans-serif; color: white; background: #4e5969 }
    figure { margin: 0 }
    figcaption { overflow: hidden; text-overflow: ellipsis; white-space: nowrap }
    img { display: block }
  </style><body>${figures.join('')}`)
  return page.locator('body').screenshot()
}
