/*
 * Reads a start and an end point from the request and answers the length of the road between them
 * as a number.
 */
import type { getDisAndTime } from '../../../src/api/places/addresses'
import { fail, ok } from '../../answer'
import { area } from '../../area'
import { pointOf } from '../../outside/maps/geometry'
import { roadBetween } from '../../outside/maps/road'

/** The platform measures along the road that the map shows. */
const distance = area()

distance.on<typeof getDisAndTime>('S /line/get-dis-and-time', ({ text }) => {
  const from = pointOf(`${text('startLng')},${text('startLat')}`)
  const to = pointOf(`${text('endLng')},${text('endLat')}`)
  // Both points must be readable before the road is asked for, so one bad end fails the whole
  // request.
  if (!from || !to) return fail('起点或终点的经纬度不正确')
  return ok({ transportMileage: Number(roadBetween(from, to).distance) })
})

export default distance
