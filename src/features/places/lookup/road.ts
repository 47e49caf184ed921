import { getDisAndTime } from '@/api/places/addresses'
import { getDrivingRoute } from '@/api/places/map-service'
import type { Coordinate } from '@/kit/map'
import { parseRoutePolyline } from '@/utils/coordinates'
import { metresToKm } from '@/utils/figures'

/** The points of the road between two places; nothing when it can't be had. */
export async function fetchDrivingRoute(origin: Coordinate, destination: Coordinate) {
  try {
    const path = (await getDrivingRoute(origin, destination)).route?.paths?.[0]
    return [path?.polyline, path?.steps?.map(step => step.polyline).join(';')]
      .map(parseRoutePolyline)
      .find(points => points.length > 1)
  } catch (error) {
    return void console.warn('获取导航数据失败:', error)
  }
}

/** The length of a line in km, as the platform counts it. Rejects without one. */
export async function calculateDistance(from: Coordinate, to: Coordinate) {
  const { model } = await getDisAndTime({
    startLng: from.longitude,
    startLat: from.latitude,
    endLng: to.longitude,
    endLat: to.latitude,
    type: 20,
  })
  const km = metresToKm(model?.transportMileage, { decimals: 3 })
  if (km === undefined || km < 0) throw new Error('未返回有效运输里程')
  return km
}
