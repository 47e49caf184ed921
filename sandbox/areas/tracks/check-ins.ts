// A waybill's stops and fences, and where its driver stood when they reported their work.
import type {
  getWaybillTraceDeviation,
  queryLoadNodeAddrList,
  queryWaybillFence,
  queryWaybillLoadUnload,
} from '../../../src/api/tracks/check-ins'
import { ok } from '../../answer'
import { area } from '../../area'
import { distance, type Point } from '../../outside/maps/geometry'
import { visibleWaybill } from '../../trade/book'
import { timeText } from '../../trade/entries'
import type { Waybill, WaybillStop } from '../../trade/records'
import { book, entriesOf } from '../places/book'
import { asLoadNodes } from '../waybills/detail'
import { pointOfStop } from './journey'
import { degreesOf, LOCATING } from './reports'

/**
 * Stops in between are left out, so a waybill with several stops is judged by its first and last
 * alone.
 */
const endsOf = ({ stops }: Waybill) => [stops[0], stops.at(-1)!]

/** At the gate, a little way from the address. */
function checkInPoint(stop: WaybillStop): Point {
  const [lng, lat] = pointOfStop(stop)
  // The offsets are fixed, in degrees: south-west of a loading stop, north-east of an unloading
  // one. The same stop thus gives the same point to the check-in and to the deviation.
  return stop.side === 'load' ? [lng - 0.0012, lat - 0.0006] : [lng + 0.0009, lat + 0.0017]
}

/**
 * The weighing stands for the driver's report and gives its time. A stop without one yields
 * undefined, so there is no check-in yet.
 */
function asCheckIn(stop: WaybillStop) {
  const { longitude, latitude } = degreesOf({ point: checkInPoint(stop) })
  return (
    stop.weighing && {
      operatorTime: timeText(stop.weighing.at),
      operatorLng: longitude,
      operatorLat: latitude,
      provName: stop.provinceName,
      cityName: stop.cityName,
      distName: stop.areaName,
      detailAddr: stop.detail,
    }
  )
}

const Q = '/gateway/rdk-wbquery'
const checkIns = area()

checkIns.on<typeof queryWaybillLoadUnload>(`${Q}/shipper/waybill-query/waybill-load-unload`, call => {
  const [loading, unloading] = endsOf(visibleWaybill(call, call.body.waybillId)).map(asCheckIn)
  return ok({ 20: loading, 40: unloading })
})

checkIns.on<typeof getWaybillTraceDeviation>(`${Q}/waybill-query/get-waybill-trace-deviation`, call => {
  // The distance is rounded to whole metres before it is divided, which leaves kilometres with
  // three decimals: 132.4 m becomes 0.132. An end without a weighing stays undefined.
  const [start, end] = endsOf(visibleWaybill(call, call.body.waybillId)).map(
    stop => stop.weighing && Math.round(distance(pointOfStop(stop), checkInPoint(stop))) / 1000,
  )
  // The flags compare with undefined and not for truth, so a deviation of 0 would still count as
  // known.
  return ok({
    startDeviation: start,
    startDeviationFlag: start !== undefined,
    endDeviation: end,
    endDeviationFlag: end !== undefined,
  })
})

/** Here the stops are counted through both sides. */
checkIns.on<typeof queryLoadNodeAddrList>(`${Q}/shipper/waybill-query/load-node/addr-list`, call =>
  ok(
    asLoadNodes(visibleWaybill(call, call.body.waybillId))
      .map((node, index) => ({ ...node, createSeqNo: index + 1 }))
      .filter(({ addrType }) => call.body.addrTypeList.includes(addrType)),
  ),
)

/** As the company's address book has them. */
checkIns.on<typeof queryWaybillFence>(
  '/gateway/rdk-gps/waybill-fence-info/waybill-fence-shipper-query',
  LOCATING,
  call => {
    // All stops of the user's address book entries in one list, to be searched for both ends.
    const known = entriesOf(call.of(book), call.user).flatMap(entry => entry.stops)
    // Stops are matched by short name, and a namesake whose fence is off is passed over. The
    // `fence` written here replaces whatever the spread stop brought, so without a match it is
    // undefined and the flag below becomes 0.
    const [load, unload] = endsOf(visibleWaybill(call, call.body.waybillId)).map(stop => ({
      ...stop,
      fence: known.find(({ shortName, fence }) => shortName === stop.shortName && fence?.isOn)?.fence,
    }))
    // Only the fence comes from the address book. The coordinates are the waybill's own.
    return ok({
      loadFenceOpenFlag: load.fence ? 1 : 0,
      loadFenceRadius: load.fence?.radius,
      loadAddressLongitude: load.longitude,
      loadAddressLatitude: load.latitude,
      unloadFenceOpenFlag: unload.fence ? 1 : 0,
      unloadFenceRadius: unload.fence?.radius,
      unloadAddressLongitude: unload.longitude,
      unloadAddressLatitude: unload.latitude,
    })
  },
)

export default checkIns
