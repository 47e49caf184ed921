/*
 * Looks up addresses for track points in batches and keeps them in a reactive map, so a view that
 * reads addressOf updates when an answer arrives; until then the point's own adr serves.
 */
import { shallowReactive } from 'vue'
import { MapServiceRefusal, queryRegeocodes } from '@/api/places/map-service'
import { mapText } from '@/features/places/lookup/place'
import type { TrackPoint } from '@/features/tracks/reading/points'
import { usePage } from '@/kit/pages'
import { toast } from '@/kit/toast'
import { formatLocation } from '@/utils/coordinates'

/** The addresses of track points. Each is kept under its place, so a late answer can't land on another point. */
export function useAddresses() {
  const page = usePage()
  const found = shallowReactive(new Map<string, string>())

  async function lookUp(points: TrackPoint[]) {
    if (!points.length) return
    try {
      const { regeocodes = [] } = await queryRegeocodes(points)
      // Answers are matched by index: the first point takes regeocodes[0], so both lists must keep
      // their order.
      points.forEach((point, index) =>
        found.set(formatLocation(point), mapText(regeocodes[index]?.formatted_address)),
      )
    } catch (failure) {
      if (failure instanceof MapServiceRefusal && page.onTop) toast.show('获取地址失败')
      else console.error('获取地址失败', failure)
    }
  }

  return { lookUp, addressOf: (point: TrackPoint) => found.get(formatLocation(point)) || point.adr }
}
