import type { Waybill } from '../records'
import { createdAtOf } from '../waybills'

/** Over a whole drive, with its rest. */
const METRES_A_MINUTE = 1050

/** Dates a waybill's steps: each is so many minutes after the last, and the unloading no sooner than a lorry can be there. */
export function clockOfWaybill(waybill: Waybill, minutes: number) {
  let time = +createdAtOf(waybill)
  const drive = Math.ceil(waybill.mileage / (waybill.stops.length - 1) / METRES_A_MINUTE)
  return () => new Date((time += (waybill.status === 'loaded' ? Math.max(minutes, drive) : minutes) * 60_000))
}
