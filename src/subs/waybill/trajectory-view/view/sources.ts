/*
 * Holds how each track source looks and is named, builds the tabs to switch between them, and
 * picks the one a page opens with. The tabs take their labels from the same table as the map takes
 * its colours and pictures.
 */
import type { TrackSource } from '@/features/tracks/window/policy'
import * as P from '@/static/remote-pictures'
import type { TrackedWaybill } from '../queries/tracked-waybill'

/** Each source has its colour, in its line and in its pictures. */
export const SOURCES = {
  device: {
    name: '设备',
    color: 'var(--brand)',
    position: P.TRACK_LOCATION_DEVICE_PNG,
    start: P.TRACK_DEVICE_START_PNG,
    end: P.TRACK_DEVICE_END_PNG,
  },
  vehicle: {
    name: '平台车辆',
    color: 'var(--track)',
    position: P.TRACK_LOCATION_VEHICLE_PNG,
    start: P.TRACK_VEHICLE_START_PNG,
    end: P.TRACK_VEHICLE_END_PNG,
  },
  driver: {
    name: '司机',
    color: 'var(--success)',
    position: P.TRACK_LOCATION_DRIVER_PNG,
    start: P.TRACK_DRIVER_START_PNG,
    end: P.TRACK_DRIVER_END_PNG,
  },
} satisfies Record<TrackSource, object>

export function sourceTabs({ device, isRealtime }: TrackedWaybill) {
  const tab = (value: TrackSource, suffix = '') => ({
    value,
    label: SOURCES[value].name + (isRealtime ? '定位' : '轨迹') + suffix,
  })
  // The device has a tab only where the waybill has a device; the other two are always offered.
  return [...(device ? [tab('device', `（${device.providerName}）`)] : []), tab('vehicle'), tab('driver')]
}

/** What was paid for, else what the opener asks for, else the device, which costs nothing. */
export function resolveInitialTrackType(
  {
    queryNo,
    currentType,
    paymentReturn,
  }: Partial<Record<'queryNo' | 'currentType' | 'paymentReturn', string>>,
  hasDevice: boolean,
): TrackSource {
  if (queryNo) return 'vehicle'
  if (currentType === 'vehicle' || currentType === 'driver') return currentType
  // With a device and paymentReturn '1', no currentType gives 'vehicle', while 'device' still
  // gives 'device'. Without a device both give 'vehicle'.
  return hasDevice && (currentType === 'device' || !paymentReturn) ? 'device' : 'vehicle'
}
