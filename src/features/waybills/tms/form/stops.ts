import {
  MAX_DETAIL_LENGTH,
  MAX_SHORT_NAME_LENGTH,
  newAddress,
  type Address,
  type Side,
} from '@/features/places/address/address'
import { toTimestamp } from '@/utils/dates'
import { cutText } from '@/utils/text'

export interface TmsStop extends Address {
  /** Tells the stop from the others while it is edited. */
  key: string
  side: Side
  /** The planned window; '' for none. */
  earliest: string
  latest: string
  /** Metres of road to the next stop, once they are known. */
  legDistance?: number
}

let lastKey = 0

export const newStop = (side: Side, given: Partial<TmsStop> = {}): TmsStop => ({
  ...newAddress(),
  earliest: '',
  latest: '',
  ...given,
  key: `stop-${++lastKey}`,
  side,
})

export const stopsAt = (stops: TmsStop[], side: Side) => stops.filter(stop => stop.side === side)

/** Where the way begins and where it ends. */
export const endsOfRoute = (stops: TmsStop[]) => ({ load: stops[0], unload: stops.at(-1)! })

export const isLocated = ({ longitude, latitude }: Address) => Boolean(longitude && latitude)

export const hasLocation = (stop: TmsStop) => isLocated(stop) || Boolean(stop.id)

/** Nothing has been entered for it. */
export const isEmptyStop = ({ key: _key, side: _side, legDistance: _leg, ...entered }: TmsStop) =>
  !Object.values(entered).some(Boolean)

/** A stop between the ends that names no place is neither checked nor sent. */
export const withoutBlankStops = (stops: TmsStop[]) =>
  stops.filter((stop, index) => !index || index === stops.length - 1 || stop.detail || hasLocation(stop))

export function hasDuplicateStops(stops: TmsStop[]) {
  const points = stops.filter(isLocated).map(stop => `${Number(stop.longitude)},${Number(stop.latitude)}`)
  return new Set(points).size < points.length
}

/** The same for two routes that lead over the same places, whoever is met there and when. */
export const wayOf = (stops: TmsStop[]) =>
  JSON.stringify(
    withoutBlankStops(stops).map(stop => [
      stop.side,
      cutText(stop.shortName, MAX_SHORT_NAME_LENGTH),
      cutText(stop.detail, MAX_DETAIL_LENGTH),
      stop.area,
      Number(stop.longitude),
      Number(stop.latitude),
    ]),
  )

export const stopTimesOf = ({ earliest, latest }: TmsStop) => ({
  estStartTime: toTimestamp(earliest),
  estEndTime: toTimestamp(latest),
})

/** The stop at another address, with its own times. */
export const movedTo = ({ key, side, earliest, latest }: TmsStop, address: Address): TmsStop => ({
  ...address,
  key,
  side,
  earliest,
  latest,
})
