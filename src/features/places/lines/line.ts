import { newAddress, SIDE_LETTERS, SIDES, type Address, type Side } from '../address/address'

export interface LineStop extends Address {
  /** Tells the stop from the others while it is edited; `id` comes only when it is stored. */
  key: string
  role: Side
  fenceEnabled: boolean
  radiusKm: string
}

/** One place to load and one to unload, or more of either. */
export type LineMode = 'single' | 'multiple'

export interface CommonLine {
  /** '' for a new line. */
  id: string
  name: string
  orgId: string
  orgName: string
  mode: LineMode
  /** What the user says. */
  mileageKm: string
  /** What the platform measured between the two ends. */
  transportMileageKm?: number
  /** All loading comes before all unloading. */
  stops: LineStop[]
}

export const MAX_STOPS = 30
export const MAX_LINE_NAME_LENGTH = 20

export const STOP_TITLES = { load: '装货点', unload: '卸货点' }

let lastKey = 0

export const createLineStop = (role: Side, given: Partial<LineStop> = {}): LineStop => ({
  ...newAddress(),
  fenceEnabled: false,
  radiusKm: '1',
  ...given,
  key: `stop-${++lastKey}`,
  role,
})

export const createLine = (mode: LineMode): CommonLine => ({
  id: '',
  name: '',
  orgId: '',
  orgName: '',
  mode,
  mileageKm: '',
  stops: SIDES.map(role => createLineStop(role)),
})

/** A copy to edit. */
export const cloneCommonLine = (line: CommonLine): CommonLine => ({
  ...line,
  stops: line.stops.map(stop => ({ ...stop })),
})

/** A stop that isn't is a placeholder of the form, neither checked nor saved. */
export const isStopFilled = ({ id: _id, key: _key, role: _role, radiusKm: _radius, ...entered }: LineStop) =>
  Object.values(entered).some(Boolean)

export const stopsOf = (stops: LineStop[], role: Side) => stops.filter(stop => stop.role === role)

/** Its place among the stops of its role, from 1. */
export const stopNumber = (stops: LineStop[], { role, key }: LineStop) =>
  stopsOf(stops, role).findIndex(stop => stop.key === key) + 1

/** "装1", "卸2". */
export const stopLabel = (stops: LineStop[], stop: LineStop) =>
  SIDE_LETTERS[stop.role] + stopNumber(stops, stop)

/** Where the line begins and where it ends, as far as that is filled in. */
export function outerStops(stops: LineStop[]) {
  const filled = stops.filter(isStopFilled)
  return [stopsOf(filled, 'load').at(0), stopsOf(filled, 'unload').at(-1)]
}
