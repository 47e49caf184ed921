import { panel } from './backdrops'
import { colour } from './look'
import { rules } from './rules'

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
