// The streets that the table of places lacks: there is one of any name in each district, unless it is nameless.
import { cities, cityOf, districts, landmarks, provinceOf, provinces } from './districts'
import { chance, type Point } from './geometry'

/** The city of the demo company and of new ones: whoever names no region is looking there. */
const HOME = '320500'

const STREET = /[路街道巷弄村镇号]/
const NAMELESS = /某某|无名/

const districtsIn = (area: string, some = Object.keys(districts)) =>
  some.filter(code => code.startsWith(area.replace(/(00)+$/, '')))

/** Districts of the cities that a text names, else any district or all of a city that it names. */
function districtsNamedIn(text: string) {
  // A shorter name, such as 城区, may mean any.
  const namedIn = (regions: Record<string, string>) =>
    Object.keys(regions).filter(code => regions[code].length > 2 && text.includes(regions[code]))
  const own = namedIn(districts)
  const around = namedIn(cities)
  const both = own.filter(code => around.includes(cityOf(code)))
  return [both, own, around.flatMap(city => districtsIn(city))].find(({ length }) => length)
}

/** A street's place near its district's centre. */
function pointOf(street: string, district: string): Point {
  const { point } = landmarks.find(({ adcode }) => adcode === district)!
  const mark = [...district, ...street].reduce((sum, letter) => (sum * 31 + letter.charCodeAt(0)) % 9973, 7)
  return point.map((degrees, axis) => Number((degrees + (chance(mark, axis) - 0.5) / 50).toFixed(6))) as Point
}

/** As tips. `area` is the code of a region. */
export function findStreets(typed: string, area: string) {
  if (!STREET.test(typed) || NAMELESS.test(typed)) return []
  const named = districtsNamedIn(typed)
  return districtsIn(area || (named ? '' : HOME), named).map(adcode => {
    const regions = [provinces[provinceOf(adcode)], cities[cityOf(adcode)] ?? '', districts[adcode]]
    const name = regions.reduce((rest, region) => rest.replace(region, ''), typed).trim()
    return {
      id: `${adcode}-${name}`,
      name,
      district: [...new Set(regions)].join(''),
      adcode,
      location: pointOf(name, adcode).join(),
      address: name,
    }
  })
}
