// Draws the installed app's icons from public/icon.svg, and those of its shortcuts. To be run when one has changed.
import { icons as tabler } from '@iconify-json/tabler'
import { mkdirSync, readFileSync } from 'node:fs'
import { join } from 'node:path'
import { SHORTCUT_ACTIONS } from '../../src/configs/shortcuts-action'
import { launchBrowser } from '../phone'

const PUBLIC = join(import.meta.dirname, '../../public')
const rounded = readFileSync(join(PUBLIC, 'icon.svg'), 'utf8')
/** Phones cut their own shape out of it. */
const square = rounded.replace(/ rx="14"/, '')
const shortcutIcon = (name: string) =>
  `<svg xmlns="http://www.w3.org/2000/svg" viewBox="-12 -12 48 48" color="#fff"><circle cx="12" cy="12" r="24" fill="#ff7d00"/>${tabler.icons[name]!.body}</svg>`

mkdirSync(join(PUBLIC, 'icons'), { recursive: true })
const browser = await launchBrowser()
const page = await browser.newPage()
await draw('app-192', rounded, 192)
await draw('app-512', rounded, 512)
await draw('app-maskable', square, 512)
await draw('app-touch', square, 180)
for (const { icon } of SHORTCUT_ACTIONS) await draw(icon, shortcutIcon(icon), 96)
await browser.close()

async function draw(name: string, svg: string, size: number) {
  await page.setViewportSize({ width: size, height: size })
  await page.setContent(`<style>body { margin: 0 } svg { display: block }</style>${svg}`)
  await page.screenshot({ path: join(PUBLIC, `icons/${name}.png`), omitBackground: true })
}
