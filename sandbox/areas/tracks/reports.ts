// What all sources of positions have in common.
import { area, type Call } from '../../area'
import { RECEIVING } from '../../rights/receiving'
import { timeText } from '../../trade/entries'
import type { Waybill } from '../../trade/records'
import { resampled, trackOf, type Fix } from './journey'

/** The lists and details that lead to the map. */
export const LOCATING = ['waybills.track', 'waybills.locate', 'shipperWaybills', ...RECEIVING.see] as const

const reports = area({ seed: (): { pointCount?: number } => ({}) })

/** `/control/track-points?count=10000` gives every track so many points. */
reports.control('track-points', ({ state, query }) => (state.pointCount = Number(query.count)))

interface Asked {
  from: string
  until: string
  /** The source reports only each so-manyth fix. */
  every?: number
  /** When it was looked up. */
  at?: Date
}

export function reportedTrack({ of }: Pick<Call<unknown>, 'of'>, waybill: Waybill, asked: Asked) {
  const { from, until, every = 1, at } = asked
  const fixes = trackOf(waybill, at)
    .filter(fix => from <= timeText(fix.at) && timeText(fix.at) <= until)
    .filter((_, index, { length }) => index % every === 0 || index === length - 1)
  const { pointCount } = of(reports)
  return pointCount === undefined ? fixes : resampled(fixes, pointCount)
}

export const degreesOf = ({ point: [lng, lat] }: Pick<Fix, 'point'>) => ({
  longitude: Number(lng.toFixed(6)),
  latitude: Number(lat.toFixed(6)),
})

export default reports
