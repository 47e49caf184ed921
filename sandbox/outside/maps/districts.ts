// The country's districts, each with a place that stands for its centre.
import { areaList } from '@vant/area-data'
import { distance, type Point } from './geometry'
import { places, type Place } from './places'
import { towns, type Town } from './towns'

export const { province_list: provinces, city_list: cities } = areaList
export const cityOf = (code: string) => `${code.slice(0, 4)}00`
export const provinceOf = (code: string) => `${code.slice(0, 2)}0000`

/** The list has some development zones twice: by their own name, and by the end of it. */
const isTwice = ([code, name]: [code: string, name: string], all: [string, string][]) =>
  /9.$/.test(code) &&
  all.some(([other, whole]) => other !== code && cityOf(other) === cityOf(code) && whole.endsWith(name))

export const districts = Object.fromEntries(
  Object.entries(areaList.county_list).filter((one, _, all) => !isTwice(one, all)),
)

/** In metres: a town that lies farther from the city only has the district's name. */
const FARTHEST = 150_000

/** The next of many points around another, all of them apart. */
const around = ([lng, lat]: Point, index: number, apart: number): Point => {
  const [radius, turn] = [apart * Math.sqrt(index + 1), index * 2.4]
  return [lng + radius * Math.cos(turn), lat + radius * Math.sin(turn)].map(degrees =>
    Number(degrees.toFixed(4)),
  ) as Point
}

/** One that the tables lack lies somewhere around the province's capital. */
function centreOfCity(code: string): Point {
  const known =
    places.find(({ adcode }) => cityOf(adcode) === code) ??
    towns.find(({ name }) => cities[code]?.startsWith(name))
  if (known) return known.point
  const capital = `${code.slice(0, 2)}0100`
  return code === capital ? places[0].point : around(centreOfCity(capital), Number(code.slice(2, 4)), 0.2)
}

const listed = new Set(places.map(({ adcode }) => adcode))
const halls = Object.keys(cities).flatMap(code => {
  const centre = centreOfCity(code)
  return Object.keys(districts)
    .filter(adcode => cityOf(adcode) === code && !listed.has(adcode))
    .map((adcode, index): Place => {
      const isTown = ({ name, point, rank }: Town) =>
        rank === 2 && name === districts[adcode].slice(0, -1) && distance(point, centre) < FARTHEST
      return {
        id: adcode,
        name: `${districts[adcode]}人民政府`,
        address: '',
        township: '',
        district: districts[adcode],
        adcode,
        city: cities[code],
        citycode: '',
        province: provinces[provinceOf(code)],
        point: towns.find(isTown)?.point ?? around(centre, index, 0.06),
      }
    })
})

/** The places, and the town hall of each district that has none. */
export const landmarks: Place[] = [...places, ...halls]
