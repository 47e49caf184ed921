import { direction, distance, inWords } from './geometry'
import type { Point } from './geometry'
import { places } from './places'
import { areaOf } from './search'

/** Metres from the nearest known place: up to here a point is that place, from there on it lies abroad. */
const hereAt = 100
const abroadFrom = 600_000

/** The address of a point, told by the nearest known place. `around` adds the city's places, nearest first. */
export function addressOf(point: Point, around: boolean) {
  const near = places
    .map(place => ({ place, metres: distance(place.point, point) }))
    .sort((one, other) => one.metres - other.metres)
  const [{ place, metres }] = near
  if (metres > abroadFrom) return nowhere

  const name =
    metres < hereAt ? place.name : `${place.name}${direction(place.point, point)}${inWords(metres)}`
  const pois = near
    .filter(({ place: { city } }) => city === place.city)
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
