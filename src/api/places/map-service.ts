import { settings } from '@/configs/settings'
import type { Coordinate } from '@/kit/map'
import { request } from '@/kit/network'
import { clientHost } from '@/service/host'
import { formatLocation } from '@/utils/coordinates'

/** The service sends a text, or a list of its parts, which is empty where it knows none. */
export type MapText = string | string[] | undefined

export interface MapPoi {
  id: MapText
  name: string
  /** "lng,lat"; bus lines and whole regions have none. */
  location: MapText
  address: MapText
  /** The six-digit code of its district. */
  adcode?: MapText
}

export interface Regeocode {
  formatted_address: MapText
  addressComponent?: Record<'province' | 'city' | 'district' | 'adcode' | 'township' | 'towncode', MapText>
  /** `distance` in m. */
  pois?: (MapPoi & { distance: string })[]
}

/** The service was reached and said no; the message is its reason. */
export class MapServiceRefusal extends Error {}

/** The map service is no part of the platform: it gets its key and no token. */
async function ask<Answer>(path: string, query: object, timeout?: number) {
  const { status, data } = await request<Partial<Answer> & { status?: string; info?: string }>({
    url: settings.mapService + path,
    data: { ...query, output: 'JSON', key: settings.mapKey(clientHost().environment()) },
    header: { 'content-type': 'application/x-www-form-urlencoded' },
    timeout,
  })
  if (data?.status !== '1') throw new MapServiceRefusal(data?.info ?? `未知错误 (${status})`)
  return data
}

/** What a person may be typing; with a `city` (its region code), only there. */
export const queryInputTips = (keywords: string, city = '') =>
  ask<{ tips: (MapPoi & { district: MapText })[] }>('/v3/assistant/inputtips', {
    keywords,
    ...(city && { city, citylimit: true }),
  })

/** The twenty likeliest places in the country, also for a text that is not exact. */
export const queryPlaces = (keywords: string) =>
  ask<{ pois: (MapPoi & { adname: MapText })[] }>('/v5/place/text', {
    keywords,
    citylimit: false,
    offset: 20,
    page: 1,
    extensions: 'all',
  })

/** The address of a point; "all" adds the places around it. */
export const queryRegeocode = (point: Coordinate, extensions: 'base' | 'all') =>
  ask<{ regeocode: Regeocode }>('/v3/geocode/regeo', {
    location: formatLocation(point),
    extensions,
    radius: 500,
    batch: false,
    roadlevel: 1,
  })

/** The addresses of several points, in their order. */
export const queryRegeocodes = (points: Coordinate[]) =>
  ask<{ regeocodes: Regeocode[] }>('/v3/geocode/regeo', {
    location: points.map(formatLocation).join('|'),
    batch: true,
    extensions: 'base',
  })

/** The regions of this name. */
export const queryDistricts = (keywords: string) =>
  ask<{ districts: { center: MapText }[] }>('/v3/config/district', { keywords })

/** A `polyline` holds locations parted by ";". */
export const getDrivingRoute = (origin: Coordinate, destination: Coordinate) =>
  ask<{ route: { paths?: { polyline?: MapText; steps?: { polyline: MapText }[] }[] } }>(
    '/v3/direction/driving',
    {
      origin: formatLocation(origin),
      destination: formatLocation(destination),
      strategy: 0,
      extensions: 'all',
    },
    10_000,
  )
