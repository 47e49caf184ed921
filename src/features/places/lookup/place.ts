import type { MapPoi, MapText } from '@/api/places/map-service'
import { parseLocation } from '@/utils/coordinates'
import type { Address } from '../address/address'

export const REGION_FIELDS = ['province', 'provinceName', 'city', 'cityName', 'area', 'areaName'] as const
const PLACE_FIELDS = [
  ...REGION_FIELDS,
  'shortName',
  'street',
  'streetName',
  'detail',
  'longitude',
  'latitude',
] as const

/** Six-digit codes and names; a level that is unknown is ''. */
export type Region = Pick<Address, (typeof REGION_FIELDS)[number]>

/** The part of an address that the map can tell. Laid over an address, it leaves nothing of the old place. */
export type Place = Pick<Address, (typeof PLACE_FIELDS)[number]>

export const placeOf = (address: Address) =>
  Object.fromEntries(PLACE_FIELDS.map(field => [field, address[field]])) as Place

/** A point of the map whose region is still to be looked up. */
export interface MapPoint {
  /** "lng,lat". */
  location: string
  name?: string
  adcode?: string
  address?: string
  /** Stands in for an empty `address`. */
  addressDetail?: string
}

/** A row of a search, or of the places around a point. `addressDetail` is its second line. */
export interface FoundPlace extends Required<MapPoint> {
  id: string
}

export const mapText = (text: MapText) => (Array.isArray(text) ? text.join('') : String(text ?? '')).trim()

/** Those that have a location. `areaOf` tells what stands before the address in a row. */
export const toFoundPlaces = <Poi extends MapPoi>(pois: Poi[] = [], areaOf?: (poi: Poi) => MapText) =>
  pois
    .filter(poi => parseLocation(poi.location))
    .map((poi): FoundPlace => ({
      id: mapText(poi.id) || `${poi.location}/${poi.name}`,
      name: mapText(poi.name),
      location: mapText(poi.location),
      adcode: mapText(poi.adcode),
      address: mapText(poi.address),
      addressDetail: [areaOf?.(poi), poi.address].map(mapText).filter(Boolean).join('-'),
    }))
