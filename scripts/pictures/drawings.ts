// Makes the PNGs that the sandbox serves out of its drawings. To be run when one has changed.
import { existsSync, mkdirSync, readdirSync, rmSync, writeFileSync } from 'node:fs'
import { join } from 'node:path'
import { DRAWN, drawnName } from '../../sandbox/outside/pictures/draw'
import { rules } from '../../sandbox/outside/pictures/rules'
import { launchBrowser } from '../phone'
import { toPng } from './to-png'

const drawings = new Map(rules.map(({ drawing }) => [drawnName(drawing()), drawing()]))
mkdirSync(DRAWN, { recursive: true })
for (const name of readdirSync(DRAWN)) if (!drawings.has(name)) rmSync(join(DRAWN, name))

const browser = await launchBrowser()
const page = await browser.newPage()
for (const [name, svg] of drawings) {
  const file = join(DRAWN, name)
  if (!existsSync(file)) writeFileSync(file, await toPng(page, svg))
}
await browser.close()
