// A vehicle of the pool: its two positions, and what its card and its sheet say.
import type { CapacityVehicle } from '@/api/tracks/pool'
import { shownRows } from '@/components/card/info'
import { codes } from '@/configs/codes'
import { WaybillStatus } from '@/configs/trade-codes'
import { formatDate } from '@/utils/dates'
import { formatFigure } from '@/utils/figures'
import { asText, isSameCode, joined } from '@/utils/text'
import { formatRelativeTime, readPosition, type Position } from './positions'

export const Relation = codes({ FAMILIAR: ['20', '熟车', 'success'], OWN: ['10', '自有车', 'brand'] })

/**
 * The tuple gives both the `Source` type and the order in which `applyLocations` walks the
 * sources.
 */
export const SOURCES = ['platform', 'device'] as const
export type Source = (typeof SOURCES)[number]
export type Positions = Partial<Record<Source, Position>>

export interface Vehicle extends Positions {
  key: string
  /** As the platform sent it. */
  record: CapacityVehicle
}

const LOCATION_TYPES = { platform: 1, device: 2 }
const DEVICE_ONLINE_STATUS = '11'

/**
 * Plate and colour together identify a vehicle; without a colour the key ends in the underscore.
 * Listed vehicles and queried positions must both get their key here, or `applyLocations` would
 * store positions that no vehicle looks up.
 */
export const keyOf = ({ plateNo, plateColor }: CapacityVehicle) => `${plateNo}_${plateColor ?? ''}`
export const isOnline = ({ deviceStatus }: CapacityVehicle) => isSameCode(deviceStatus, DEVICE_ONLINE_STATUS)
export const isInTransit = ({ transitState }: CapacityVehicle) => transitState === 'in'

/** Without the platform's help only a device that is online can tell where it is. */
export const isVehicleSelectable = ({ record }: Vehicle, asksPlatform: boolean) =>
  asksPlatform || isOnline(record)

export function readVehicle(record: CapacityVehicle): Vehicle {
  const { locations = [], deviceLon: lon, deviceLat: lat, deviceAdr: adr, gpsTime, drc, spd } = record
  const reportOf = (source: Source) => locations.find(({ type }) => isSameCode(type, LOCATION_TYPES[source]))
  // The entry is spread last, so its own time, heading and speed win, and the record's fill in for
  // fields that the entry lacks.
  const located = (source: Source) => {
    const location = reportOf(source)
    return location && readPosition({ gpsTime, drc, spd, ...location })
  }
  // A record tells its positions in one of two ways. Where it has a list of locations, only the
  // list counts, and a source without an entry has no position. With an empty list, the platform's
  // position is read from the record itself and the device's from its `device` fields, both with
  // the same time, heading and speed.
  const positions = locations.length
    ? { platform: located('platform'), device: located('device') }
    : { platform: readPosition(record), device: readPosition({ lon, lat, adr, gpsTime, drc, spd }) }
  const deviceId = reportOf('device')?.deviceId || record.deviceId
  return { key: keyOf(record), record: { ...record, deviceId }, ...positions }
}

/** What a query has found stands until the list brings something newer. */
export function withFound(vehicle: Vehicle, found: Positions | undefined): Vehicle {
  if (!found) return vehicle
  function newer(source: Source) {
    const listed = vehicle[source]
    const queried = found?.[source]
    // Listed at 200 and queried at 100, the listed position wins; at equal times the queried one
    // does. A listed position without a time counts as the oldest, and a queried one without a
    // time always stands.
    return !queried || (listed?.time ?? 0) > (queried.time ?? Infinity) ? listed : queried
  }
  return { ...vehicle, platform: newer('platform'), device: newer('device') }
}

/** A vehicle as an order sends it: with the positions in its own fields, too. */
export function recordToOrder({ key, record, platform, device }: Vehicle) {
  // The position fields follow the spread and replace the record's own. Coordinates and time
  // become undefined where there is no position, while address, heading and speed fall back on the
  // record.
  return {
    ...record,
    plateNoColor: key,
    lon: platform?.coordinate?.longitude,
    lat: platform?.coordinate?.latitude,
    adr: platform?.address || record.address,
    gpsTime: platform?.time,
    drc: platform?.heading ?? record.drc,
    spd: platform?.speed ?? record.spd,
    deviceLon: device?.coordinate?.longitude,
    deviceLat: device?.coordinate?.latitude,
    deviceAdr: device?.address,
  }
}

export function whereaboutsOf({ platform, device, record }: Vehicle) {
  // A position with an address goes before one without, and the platform's before the device's.
  // The age belongs to the chosen position, even where the address has to come from the record.
  const position = [platform, device].find(one => one?.address) ?? platform ?? device
  return {
    address: position?.address || asText(record.address) || '-',
    age: formatRelativeTime(position?.time),
  }
}

export const modelOf = ({ carLength }: CapacityVehicle, typeName: string) =>
  joined('/', typeName, formatFigure(carLength, { unit: '米' }))

export function vehicleRows(vehicle: Vehicle, source: Source, typeName: string) {
  const { record, platform } = vehicle
  const { waybillId, waybillStatus, estArriveDate } = record
  const position = vehicle[source]
  const trip = [
    { label: '状态', value: '在途' },
    { label: '运单号', value: waybillId, canCopy: true },
    { label: '运单状态', value: WaybillStatus.wordOf(waybillStatus) || waybillStatus },
    { label: '预计卸货时间', value: estArriveDate },
  ]
  // Address, time and speed fall back on the platform's position one by one. A speed of 0 is kept,
  // since only a missing one is replaced. The filter at the end drops the rows whose value has no
  // text.
  return shownRows([
    { label: '车型', value: modelOf(record, typeName) },
    ...(isInTransit(record) ? trip : []),
    {
      label: source === 'device' ? '设备位置' : '车辆位置',
      value: position?.address || platform?.address || record.address,
    },
    { label: '定位时间', value: formatDate(position?.time ?? platform?.time) },
    { label: '时速', value: formatFigure(position?.speed ?? platform?.speed, { unit: 'km/h' }) },
  ]).filter(({ value }) => asText(value))
}
