import { newAddress, type Address, type Side } from '@/features/places/address/address'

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
