import { places } from './places'
import type { Place } from './places'
import { regions } from './regions'
import { findStreets } from './streets'

export const areaOf = ({ province, city, district }: Place) =>
  [...new Set([province, city, district])].join('')

const textOf = (place: Place) => areaOf(place) + place.address + place.name

/** An area is meant by its name, its region code or its telephone code; every place lies in ''. */
const liesIn = ({ province, city, citycode, adcode }: Place, area: string) =>
  [province, city, citycode].includes(area) || adcode.startsWith(area.replace(/(00)+$/, ''))

/** What a person may be typing: places that hold the text, and whole regions, which have no location. */
export function findTips(typed: string, area: string) {
  const placeTips = places
    .filter(place => liesIn(place, area) && textOf(place).includes(typed))
    .map(place => ({
      id: place.id,
      name: place.name,
      district: areaOf(place),
      adcode: place.adcode,
      location: place.point.join(),
      address: place.address || [],
    }))
  const regionTips = regions
    .filter(({ name }) => name.includes(typed))
    .map(({ name, adcode }) => ({ id: [], name, district: [], adcode, location: [], address: [] }))
  return [...[...placeTips, ...regionTips].slice(0, 10), ...findStreets(typed, area)]
}

/** How much of a text, pair of characters by pair, a place answers to: from 0 to 1. */
function likeness(text: string, place: Place) {
  const pairs =
    text.length < 2 ? [text] : Array.from(text.slice(1), (next, index) => text.charAt(index) + next)
  return pairs.filter(pair => textOf(place).includes(pair)).length / pairs.length
}

/** Places for a text that needs not be exact, such as an address with a house number; the likeliest first. */
export const findPlaces = (text: string) =>
  places
    .map(place => ({ place, likeness: likeness(text, place) }))
    .filter(({ likeness }) => likeness > 0.5)
    .sort((one, other) => other.likeness - one.likeness)
    .map(({ place }) => ({
      id: place.id,
      name: place.name,
      address: place.address,
      location: place.point.join(),
      pname: place.province,
      cityname: place.city,
      adname: place.district,
      pcode: `${place.adcode.slice(0, 2)}0000`,
      citycode: place.citycode,
      adcode: place.adcode,
    }))
