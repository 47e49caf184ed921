import { createHash } from 'node:crypto'
import { existsSync, readFileSync } from 'node:fs'
import { join } from 'node:path'
import { panel } from './backdrops'
import { colour } from './look'
import { rules } from './rules'

/** The PNGs that `npm run pictures` makes of the drawings. */
export const DRAWN = join(import.meta.dirname, 'drawn')

/** The pictures of the novice guides, which `npm run guides` takes of the app. */
export const GUIDES = join(import.meta.dirname, 'guides')

/** What stands for a picture that nobody has drawn. */
const neutral = panel(300, 200, [colour.page, colour.line])

/** "/shipper/images/share%402x.png?v=1" → "/shipper/images/share": neither version, density nor ending matters. */
function nameOf(path: string) {
  const [name = ''] = path.split('?')
  return name
    .replace(/%40/g, '@')
    .replace(/\.\w+$/, '')
    .replace(/@\dx$/, '')
}

/** The picture at an address of the asset hosts, as the text of an SVG, whatever its ending says. */
export function drawPicture(path: string) {
  const name = nameOf(path)
  const rule = rules.find(({ fits }) => fits.test(name))
  return (rule?.drawing ?? neutral)()
}

/** A changed drawing has another name, so that no old PNG is taken for it. */
export const drawnName = (svg: string) => `${createHash('sha256').update(svg).digest('hex').slice(0, 12)}.png`

/** The picture at an address as the app gets it. One that is still to be made a PNG comes as the SVG that it is. */
export function pictureAt(path: string) {
  const step = /\/new-guide\/([\w-]+)/.exec(path)?.[1]
  if (step) return { type: 'image/png', content: readFileSync(join(GUIDES, `${step}.png`)) }
  const svg = drawPicture(path)
  const file = join(DRAWN, drawnName(svg))
  return path.endsWith('.svg') || !existsSync(file)
    ? { type: 'image/svg+xml', content: svg }
    : { type: 'image/png', content: readFileSync(file) }
}
