import { landmarks } from './districts'
import { direction, distance, inWords } from './geometry'
import type { Point } from './geometry'
import type { Place } from './places'
import { areaOf } from './search'

/** Metres from the nearest known place: up to here a point is that place, from there on it lies abroad. */
const hereAt = 100
const abroadFrom = 600_000
const nearbyWithin = 3000

/** What stands around every place, and how far east and north of it, in degrees. */
const SURROUNDINGS = [
  ['东门', 0.0021, 0.0002],
  ['停车场', -0.0016, -0.0019],
  ['北门', -0.0003, 0.0029],
  ['加油站', 0.0048, -0.0037],
] as const

const withSurroundings = (place: Place): Place[] => [
  place,
  ...SURROUNDINGS.map(([what, east, north], index): Place => ({
    ...place,
    id: `${place.id}-${index}`,
    name: place.name + what,
    point: [Number((place.point[0] + east).toFixed(6)), Number((place.point[1] + north).toFixed(6))],
  })),
]

const byNearness = (some: Place[], point: Point) =>
  some
    .map(place => ({ place, metres: distance(place.point, point) }))
    .sort((one, other) => one.metres - other.metres)

/** The address of a point, told by the nearest known place. `around` adds what is nearby, the nearest first. */
export function addressOf(point: Point, around: boolean) {
  const near = byNearness(landmarks, point)
  const [{ place, metres }] = near
  if (metres > abroadFrom) return nowhere

  const name =
    metres < hereAt ? place.name : `${place.name}${direction(place.point, point)}${inWords(metres)}`
  const pois = byNearness(
    near.slice(0, 3).flatMap(({ place }) => withSurroundings(place)),
    point,
  )
    .filter(({ metres }) => metres < nearbyWithin)
    .map(({ place, metres }) => ({
      id: place.id,
      name: place.name,
      location: place.point.join(),
      address: place.address || [],
      distance: metres.toFixed(),
    }))
  const here = {
    id: point.join(),
    name,
    location: point.join(),
    address: place.township + name,
    distance: '0',
  }

  return {
    formatted_address: areaOf(place) + place.township + name,
    addressComponent: {
      province: place.province,
      city: place.city === place.province ? [] : place.city,
      district: place.district,
      adcode: place.adcode,
      township: place.township || [],
      towncode: [],
    },
    ...(around && { pois: metres < hereAt ? pois : [here, ...pois] }),
  }
}

const nowhere = {
  formatted_address: [],
  addressComponent: { province: [], city: [], district: [], adcode: [], township: [], towncode: [] },
  pois: [],
}
