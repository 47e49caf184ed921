import { queryDistricts, queryRegeocode } from '@/api/places/map-service'
import type { Coordinate } from '@/kit/map'
import { parseLocation } from '@/utils/coordinates'
import { mapText, toFoundPlaces, type FoundPlace } from './place'

/** What the map service knows of a point. Abroad and at sea all of it is empty. */
export interface PointAddress {
  formattedAddress: string
  adcode: string
  provinceName: string
  cityName: string
  areaName: string
  streetName: string
  street: string
  /** The nearest first. They may lie in another district, so they have no `adcode`. */
  nearby: FoundPlace[]
}

/** Nothing when the service can't be reached or refuses. "base" saves the places nearby. */
export async function requestReverseGeocode(
  point: Coordinate,
  extensions: 'base' | 'all' = 'all',
): Promise<PointAddress | undefined> {
  const { regeocode } = (await queryRegeocode(point, extensions).catch(warn('逆地理编码失败:'))) ?? {}
  if (!regeocode) return undefined
  const { formatted_address, addressComponent: parts, pois = [] } = regeocode
  return {
    formattedAddress: mapText(formatted_address),
    adcode: mapText(parts?.adcode),
    provinceName: mapText(parts?.province),
    cityName: mapText(parts?.city) || mapText(parts?.province),
    areaName: mapText(parts?.district),
    streetName: mapText(parts?.township),
    street: mapText(parts?.towncode),
    nearby: toFoundPlaces(pois.sort((one, other) => Number(one.distance) - Number(other.distance))),
  }
}

/** The middle of a province, city or district; nothing when it can't be had. */
export async function findRegionCenter(name: string) {
  const answer = await queryDistricts(name).catch(warn('未获取到城市信息'))
  return parseLocation(answer?.districts?.[0]?.center)
}

const warn = (text: string) => (error: unknown) => void console.warn(text, error)
