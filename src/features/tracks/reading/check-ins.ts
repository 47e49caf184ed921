/*
 * Turns the check-ins of a waybill into the times and places of loading and unloading. Both
 * readers pick their entries through `readCheckpoints`, so they agree on which check-in counts. A
 * check-in without a valid position still gives its time, but no checkpoint.
 */
import type { CheckIn, CheckIns, TraceDeviation } from '@/api/tracks/check-ins'
import type { Coordinate } from '@/kit/map'
import { toValidCoordinate } from '@/utils/coordinates'
import { formatFigure } from '@/utils/figures'
import { asText, joined } from '@/utils/text'

/** Where the driver said that they had loaded ("start") or unloaded ("end"). */
export interface DriverCheckpoint {
  end: 'start' | 'end'
  place: Coordinate
  time: string
  address: string
  /** From where they were meant to; '' when nobody has measured it. */
  distance: string
}

function readCheckpoints(model: CheckIns | undefined) {
  // The entries by code come either bare or as the first item of a list.
  const byCode = Array.isArray(model) ? model[0] : model
  // Codes 20 and 40 win; 410 and 420 are read only when those are missing.
  return { start: byCode?.[20] ?? byCode?.[410], end: byCode?.[40] ?? byCode?.[420] }
}

const checkpointTime = (entry: CheckIn | undefined) => asText(entry?.operatorTime) || asText(entry?.time)

export function readCheckpointTimes(model: CheckIns | undefined) {
  const { start, end } = readCheckpoints(model)
  return { loadCheckpointTime: checkpointTime(start), unloadCheckpointTime: checkpointTime(end) }
}

export const buildDriverCheckpoints = (model: CheckIns | undefined, deviation?: TraceDeviation | null) =>
  (['start', 'end'] as const).flatMap((end): DriverCheckpoint[] => {
    const entry = readCheckpoints(model)[end] ?? {}
    // `||` also passes over '' and 0, and latitude and longitude fall back separately.
    const place = toValidCoordinate(entry.operatorLat || entry.latitude, entry.operatorLng || entry.longitude)
    if (!place) return []
    const address = joined(
      '',
      entry.provName,
      entry.cityName,
      entry.distName,
      entry.townName,
      entry.detailAddr,
    )
    // Without its flag a deviation isn't a measurement, so 0.2 without one is shown as ''.
    const km = deviation?.[`${end}DeviationFlag`] ? deviation[`${end}Deviation`] : undefined
    return [{ end, place, time: checkpointTime(entry), address, distance: formatFigure(km, { unit: ' KM' }) }]
  })
