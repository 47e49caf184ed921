/*
 * Builds the link that opens a route in a map app. `routeLink` turns both addresses into stops,
 * with their names already encoded, and passes them to the `link` of the chosen app, which knows
 * that app's parameters. `MAP_APPS` tells which apps each platform offers.
 */
import { settings } from '@/configs/settings'
import type { Platform } from '@/kit/system'
import { pointOf, type Address, type Side } from '../address/address'

interface Stop {
  latitude: number
  longitude: number
  /** Encoded for an address. */
  name: string
}

export interface MapApp {
  name: string
  link: (end: Stop, start?: Stop) => string
}

const amap = (base: string): MapApp => ({
  name: '高德地图',
  // The name goes in as it is: without the encoding done in `stopOf`, the "&" of "A&B" would begin
  // a new parameter.
  link: (end, start) =>
    `${base}?sourceApplication=app&dlat=${end.latitude}&dlon=${end.longitude}&dname=${end.name}&dev=0&t=0` +
    (start ? `&slat=${start.latitude}&slon=${start.longitude}&sname=${start.name}` : ''),
})

const apple: MapApp = {
  name: 'Apple地图',
  // Missing parts are filtered out before the joining, so that an absent start or name leaves no
  // stray "&".
  link: (end, start) =>
    [
      `${settings.appleMapLinks}?daddr=${end.latitude},${end.longitude}`,
      end.name && `q=${end.name}`,
      start && `saddr=${start.latitude},${start.longitude}`,
      start?.name && `sname=${start.name}`,
    ]
      .filter(Boolean)
      .join('&'),
}

export const MAP_APPS: Record<Platform, MapApp[]> = {
  android: [amap('androidamap://route')],
  ios: [apple, amap('iosamap://path')],
}

function stopOf(address: Address): Stop | undefined {
  const point = pointOf(address)
  // A coordinate of 0 counts as unknown, just like a missing one, so neither a destination nor a
  // start can lie at latitude or longitude 0.
  return point?.latitude && point.longitude
    ? { ...point, name: encodeURIComponent(address.detail) }
    : undefined
}

/** What opens the route in this app. Undefined without a destination; without a start the app takes the phone's place. */
export function routeLink(app: MapApp, { load, unload }: Record<Side, Address>) {
  const end = stopOf(unload)
  return end && app.link(end, stopOf(load))
}
