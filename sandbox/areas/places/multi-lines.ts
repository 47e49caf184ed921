/*
 * Serves tours, the address book entries in which one or more loading stops are followed by
 * unloading stops. They lie in the same `book` state as lines and addresses, so the handlers pick
 * them by company and kind. `tell` turns a stored stop into the platform's form, and `stopOf`
 * turns a sent one back. Creating and updating share `saveTour`, which checks the stops, builds a
 * complete entry, asks `refusalOf` and writes last.
 */
import type {
  createMultiLine,
  deleteMultiLine,
  getMultiLineInfos,
  MultiLine,
  MultiLineStop,
  queryMultiLineDetail,
  updateMultiLine,
} from '../../../src/api/places/multi-lines'
import { fail, ok } from '../../answer'
import { area, type Call } from '../../area'
import type { Entry, Stop } from '../../trade/places'
import { book, entriesOf, findEntry, nextId, refusalOf, removeEntry } from './book'
import { unitNameOf } from './book-rows'

/** Lines with many stops: the tours of the address book. */
const multiLines = area()

const GONE = '线路不存在或已删除'
/**
 * The message in `saveTour` spells this number out, so the two have to change together.
 */
const MAX_STOPS = 30

/**
 * An address or a plain line with this id counts as not found, which keeps the update and delete
 * below away from them.
 */
function ownTour({ of, user, body }: Call<unknown, { lineId: string }>) {
  const entry = findEntry(of(book), user.company?.companyId, body.lineId)
  return entry?.kind === 'tour' ? entry : undefined
}

/**
 * The order lives in the array alone and is told as `addrSortNo`, counted from 1. For a stop
 * without a unit `Number` gives NaN, which `||` turns into undefined.
 */
const tell = (stop: Stop, index: number): MultiLineStop => ({
  addrId: stop.id,
  addrType: stop.side === 'load' ? 1 : 2,
  addrSortNo: index + 1,
  addrShortName: stop.shortName,
  addrProvince: stop.province,
  addrProvinceName: stop.provinceName,
  addrCity: stop.city,
  addrCityName: stop.cityName,
  addrArea: stop.area,
  addrAreaName: stop.areaName,
  addrStreet: stop.street,
  addrStreetName: stop.streetName,
  addrDetail: stop.detail,
  longitude: stop.longitude,
  latitude: stop.latitude,
  addrLinker: stop.contact,
  addrPhoneNumber: stop.phone,
  addrInstId: Number(stop.unitId) || undefined,
  bizStartTime: stop.opensAt,
  bizEndTime: stop.closesAt,
  elecFenceSw: stop.fence?.isOn ?? false,
  electronicFenceRadius: stop.fence?.radius,
})

/**
 * The fence's radius is taken from the form, but its switch stays as it was, and is off for a new
 * stop. A unit that isn't sent is cleared here, while the function of the same name in `book-rows`
 * keeps the old one.
 */
const stopOf = (sent: MultiLineStop, was: Pick<Stop, 'id' | 'fence'>): Stop => ({
  id: was.id,
  side: sent.addrType === 1 ? 'load' : 'unload',
  shortName: sent.addrShortName,
  province: sent.addrProvince ?? '',
  provinceName: sent.addrProvinceName ?? '',
  city: sent.addrCity ?? '',
  cityName: sent.addrCityName ?? '',
  area: sent.addrArea ?? '',
  areaName: sent.addrAreaName ?? '',
  street: sent.addrStreet,
  streetName: sent.addrStreetName,
  detail: sent.addrDetail,
  longitude: sent.longitude,
  latitude: sent.latitude,
  contact: sent.addrLinker ?? '',
  phone: sent.addrPhoneNumber ?? '',
  unitId: sent.addrInstId?.toString(),
  opensAt: sent.bizStartTime,
  closesAt: sent.bizEndTime,
  fence: { isOn: was.fence?.isOn ?? false, radius: sent.electronicFenceRadius },
})

/** A stop that comes without an id is a new one, and gets its id here. */
function saveTour({ of, user, body, text }: Call<unknown, MultiLine>, stored?: Entry) {
  // Copied first, because `sort` works in place and would reorder the list in the request.
  const sent = [...body.addressList].sort((one, other) => one.addrSortNo - other.addrSortNo)
  if (sent.length > MAX_STOPS) return fail('最多仅支持30条地址')
  // The types in order make a string such as `1122`. `1212`, `11` and an empty list all fail, so a
  // stored tour from here has at least two stops.
  if (!/^1+2+$/.test(sent.map(({ addrType }) => addrType).join(''))) return fail('线路须先装货、后卸货')
  const storedStop = ({ addrId }: MultiLineStop) => stored?.stops.find(({ id }) => id === addrId)
  // An id that is sent must belong to a stop of this very tour. A new tour has no stored stops, so
  // any id in it is refused.
  if (sent.some(stop => stop.addrId && !storedStop(stop))) return fail('站点不存在，请刷新后重试')

  // Numbers are drawn in the order of these fields: with `lastId` at 7500000, a new tour gets
  // 7500001 and its two new stops 7500002 and 7500003.
  const tour: Entry = {
    id: stored?.id ?? nextId(of(book)),
    companyId: user.company?.companyId ?? '',
    orgId: stored?.orgId ?? body.orgId,
    kind: 'tour',
    name: text('lineShortName'),
    stops: sent.map(stop => stopOf(stop, storedStop(stop) ?? { id: nextId(of(book)) })),
    mileage: body.lineMileage,
    roadMileage: body.transportMileage,
  }
  // Asked about the finished entry before anything is written, so a refused change leaves the
  // stored tour untouched.
  const refusal = refusalOf(of(book), user, tour)
  if (refusal) return fail(refusal)
  // Replaces the list of stops as a whole, so a stop that wasn't sent again is gone from the tour.
  if (stored) Object.assign(stored, tour)
  else of(book).entries.unshift(tour)
  return ok()
}

multiLines.on<typeof queryMultiLineDetail>('S /plt-company-multi-line-address/queryById', call => {
  const tour = ownTour(call)
  if (!tour) return fail(GONE)
  return ok({
    lineId: tour.id,
    lineShortName: tour.name,
    orgId: tour.orgId,
    lineMileage: tour.mileage,
    transportMileage: tour.roadMileage,
    addressList: tour.stops.map((stop, index) => ({
      ...tell(stop, index),
      addrInstName: unitNameOf(stop, call),
    })),
  })
})

// Names that fit no tour are passed over without a failure. `map` hands `tell` the index as its
// second argument, which makes the order numbers; unit names are missing here, as `tell` knows
// nothing of the asker.
multiLines.on<typeof getMultiLineInfos>(
  '/gateway/pvx-user/plt-company-multi-line-address/get-line-infos-by-coId-and-short-names',
  ({ of, user, body }) =>
    ok(
      entriesOf(of(book), user)
        .filter(({ kind, name }) => kind === 'tour' && body.lineShortNames.includes(name))
        .map(({ id, mileage, stops }) => ({
          lineId: id,
          lineMileage: mileage,
          addressList: stops.map(tell),
        })),
    ),
)

multiLines.on<typeof createMultiLine>(
  'S /plt-company-multi-line-address/add',
  'addresses.severalStops',
  call => saveTour(call),
)

multiLines.on<typeof updateMultiLine>('S /plt-company-multi-line-address/update', 'anybody', call => {
  const tour = ownTour(call)
  return tour ? saveTour(call, tour) : fail(GONE)
})

multiLines.on<typeof deleteMultiLine>('S /plt-company-multi-line-address/delete', 'anybody', call => {
  const tour = ownTour(call)
  if (!tour) return fail(GONE)
  // `removeEntry` searches by identity, so it needs the very object from the book and not a copy.
  removeEntry(call.of(book), tour)
  return ok()
})

export default multiLines
