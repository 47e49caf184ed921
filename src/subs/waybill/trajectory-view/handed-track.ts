import { pointListPage } from '@/features/tracks/pages'
import type { TrackPoint } from '@/features/tracks/reading/points'

let handed: TrackPoint[] = []

/** In memory: a track is too long for an address, and nothing that the phone should keep. */
export function openPointList(points: TrackPoint[]) {
  handed = points
  return pointListPage.open({})
}

/** Gives the track once; after that it is empty. */
export function takeHandedTrack() {
  const points = handed
  handed = []
  return points
}
