import type { MapPoi, MapText } from '@/api/places/map-service'
import { parseLocation } from '@/utils/coordinates'

/** Names and six-digit codes; a level that is unknown is "". */
export interface Region {
  provinceCode: string
  provinceName: string
  cityCode: string
  cityName: string
  areaCode: string
  areaName: string
}

/** A place as the app thinks of it, however a record spells its fields. What is missing is "". */
export interface Place extends Region {
  name: string
  streetCode: string
  streetName: string
  detail: string
  lng: string
  lat: string
}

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
