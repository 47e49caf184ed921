import type { ReportedPoint } from '@/api/tracks/locations'
import type { DriverCheckpoint } from '@/features/tracks/reading/check-ins'
import { readPoints, type TrackPoint } from '@/features/tracks/reading/points'
import { buildTrackQueryPolicy, filterByTimeWindow, type TrackContext } from '@/features/tracks/window/policy'
import { ServiceFailure, type ApiResponse } from '@/service'

/** What a query needs to know of its waybill. */
export interface Subject {
  waybillId: string
  isRealtime: boolean
  context: TrackContext
  plateNumber: string
  plateColor: string
  driverId: string
  invoiceType: string
}

/** What a query has found out. Where it leaves a field out, what the source has found before stays. */
export interface Finding {
  /** The track, or the latest position alone. */
  points?: TrackPoint[]
  checkIns?: DriverCheckpoint[]
  /** With it the vehicle can be looked up without paying again; '' when there is none. */
  queryNo?: string
  /** The points are those of an earlier look-up. */
  isEarlier?: boolean
  hasFailed?: boolean
  /** For the user. */
  notice?: string
}

export function windowOf({ context }: Subject) {
  const { startDate, endDate } = buildTrackQueryPolicy(context)
  return { startDate, endDate }
}

export function pointsToShow(subject: Subject, reported: ReportedPoint[]) {
  if (subject.isRealtime) return readPoints(reported.slice(0, 1), subject.plateNumber)
  const { startDate, endDate } = windowOf(subject)
  return filterByTimeWindow(readPoints(reported, subject.plateNumber), startDate, endDate)
}

/** A refusal is told in the service's own words, where it has any. */
export function failedFinding(failure: unknown, texts: { refused: string; unanswered?: string }): Finding {
  if (!(failure instanceof ServiceFailure)) throw failure
  const { refused, unanswered = refused } = texts
  const notice = failure.outcome === 'refused' ? failure.message || refused : unanswered
  return { hasFailed: true, notice }
}

/** The model of what the map can do without. */
export const optional = <Model>(logText: string, request: Promise<ApiResponse<Model>>) =>
  request.then(
    ({ model }) => model,
    (failure: unknown) => void console.error(logText, failure),
  )
