// The streets that the table of places lacks: there is one of any name in each district, unless it is nameless.
import { areaList } from '@vant/area-data'
import { chance, type Point } from './geometry'
import { places } from './places'
import { towns } from './towns'

/** The city of the demo company and of new ones: whoever names no region is looking there. */
const HOME = '320500'

const STREET = /[路街道巷弄村镇号]/
const NAMELESS = /某某|无名/

const { province_list: provinces, city_list: cities, county_list: districts } = areaList
const cityOf = (code: string) => `${code.slice(0, 4)}00`
const provinceOf = (code: string) => `${code.slice(0, 2)}0000`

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

/** A street's place in its district. Of an unknown district it is near the city, or else in the province. */
function pointOf(street: string, district: string): Point {
  const isTown = (region = '') => towns.find(({ name }) => name === region.slice(0, -1))
  const { point } =
    places.find(({ adcode }) => adcode === district) ??
    isTown(districts[district]) ??
    isTown(cities[cityOf(district)]) ??
    places.find(({ adcode }) => provinceOf(adcode) === provinceOf(district)) ??
    places[0]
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
