import type { Waybill, WaybillStatus } from '../records'
import { createdAtOf } from '../waybills/waybills'

/** Over a whole drive, with its rest. */
const METRES_A_MINUTE = 1050

/** In minutes, until the next step after each; before each stop but the first there is a drive, too. */
const WAITS: Partial<Record<WaybillStatus, number>> = {
  created: 20,
  accepted: 95,
  loading: 60,
  loaded: 30,
  unloading: 60,
  unloaded: 70,
  signed: 1180,
}
const ON_THE_ROAD: WaybillStatus[] = ['loading', 'loaded', 'unloading']

/** Dates a waybill's steps, as long after each other as they take. */
export function clockOfWaybill(waybill: Waybill) {
  let time = +createdAtOf(waybill)
  const drive = Math.ceil(waybill.mileage / (waybill.stops.length - 1) / METRES_A_MINUTE)
  const delay = (Number(waybill.id.slice(-2)) * 7) % 20
  return () => {
    const wait = (WAITS[waybill.status] ?? 30) + delay
    return new Date((time += (ON_THE_ROAD.includes(waybill.status) ? wait + drive : wait) * 60_000))
  }
}
