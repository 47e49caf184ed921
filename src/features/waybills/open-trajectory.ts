/*
 * Opens the map of a waybill's trajectory or location. The driver and the vehicle may sit in
 * either of two nested records, and the times on the waybill or in a third, so each value is
 * looked up by itself.
 */
import { getTmsFlag } from './model/readers'
import { trajectoryPage } from './pages'
import type { ActedWaybill } from './step'

export const TrajectoryView = { TRACK: 10, LOCATION: 20 } as const

/** The map is told whatever is known here: a row of a list knows less than a detail. */
export function openTrajectory(waybill: ActedWaybill, invokeType: 10 | 20) {
  const { transportInfoDTO: own, tmsWaybillCapacity: capacity, tmsWaybillTransport: transport } = waybill
  // An empty text falls through like a missing one, and fields may come from different records:
  // the plate from `own`, the driver's name from `capacity`.
  const told = (field: 'plateNo' | 'plateColor' | 'driverId' | 'driverName' | 'driverMobile') =>
    own?.[field] || capacity?.[field]
  return trajectoryPage.open({
    waybillId: waybill.waybillId,
    invokeType,
    waybillStatus: waybill.waybillStatus,
    plateNumber: told('plateNo'),
    plateColor: told('plateColor'),
    driverId: told('driverId'),
    driverName: told('driverName'),
    driverMobile: own?.rawDriverMobile || told('driverMobile'),
    invoiceType: waybill.invoiceType,
    tmsFlag: getTmsFlag(waybill) || undefined,
    startDate: waybill.loadTime || transport?.loadTime,
    unloadTime: waybill.unloadTime || transport?.unloadTime,
  })
}
