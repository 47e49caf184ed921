/*
 * Suggests addresses and contacts from the places where a company's goods were loaded and
 * unloaded. placesOf gathers the stops, newest first, or falls back on the address book. The
 * requests then drop repeated places and cut the list, each with its own key for what counts as
 * the same.
 */
import type { queryGoodsHistoryAddress } from '../../../src/api/shipment/earlier-places'
import type { queryRecentLoadLinker, queryRecentUnloadLinker } from '../../../src/api/places/contacts'
import { ok } from '../../answer'
import { area } from '../../area'
import type { Account } from '../../people/people'
import { sourcesOf, trade } from '../../trade/book'
import type { Stop } from '../../trade/places'
import type { Trade } from '../../trade/records'
import { stopsOf } from '../../trade/sources'
import { book, entriesOf, type Book } from '../places/book'

/**
 * The id plays no part: places are told apart by keys made of their other fields.
 */
type UsedPlace = Omit<Stop, 'id'>

/**
 * Counted after duplicates are dropped, so repeated places don't use up the list.
 */
const MOST = 10
/** Only so many of the newest goods sources count. */
const LATELY = 100

/** The newest first. A company that hasn't shipped yet is taken to have used its address book. */
function placesOf(sources: Trade, addresses: Book, user: Account): UsedPlace[] {
  // The cut takes the head of the list, so it relies on sourcesOf giving the newest first. One
  // source may yield several stops.
  const shipped = sourcesOf(sources, user)
    .slice(0, LATELY)
    .flatMap(source => stopsOf(source.shipment))
  // The two origins are never mixed: a single shipped stop is enough to leave the address book
  // out. Receipt addresses are skipped, as they have no stops to offer here.
  return shipped.length
    ? shipped
    : entriesOf(addresses, user).flatMap(entry => (entry.kind === 'receiptAddress' ? [] : entry.stops))
}

/**
 * Keeps a place only where its key occurs first: of the keys A, B, A, C the third is dropped, as
 * its first index is 0 and not 2. The newest use thus decides the order.
 */
const firstOfEach = (places: UsedPlace[], keyOf: (place: UsedPlace) => string) =>
  places
    .filter((place, index) => places.findIndex(other => keyOf(other) === keyOf(place)) === index)
    .slice(0, MOST)

function linkersAt(side: Stop['side'], places: UsedPlace[]) {
  // Must come before firstOfEach, or places of the other side and those without a contact would
  // take up some of the ten.
  const manned = places.filter(place => place.side === side && place.contact)
  return firstOfEach(manned, place => place.contact + place.phone).map(place => ({
    linkerName: place.contact,
    phoneNumber: place.phone,
  }))
}

/** Where a company's goods have gone lately, and who was there. It keeps nothing of its own. */
const usedPlaces = area()

// Loading and unloading places are pooled, and both give their position as sendLnt and sendLat.
usedPlaces.on<typeof queryGoodsHistoryAddress>('S /goods/goods-source/query-goods-history-address', call =>
  ok(
    firstOfEach(placesOf(call.of(trade), call.of(book), call.user), place => place.area + place.detail).map(
      place => ({
        addrShortName: place.shortName,
        addrDetail: place.detail,
        sendLnt: place.longitude,
        sendLat: place.latitude,
        addrProvince: place.province,
        provinceName: place.provinceName,
        addrCity: place.city,
        cityName: place.cityName,
        addrArea: place.area,
        addrAreaName: place.areaName,
      }),
    ),
  ),
)

// Differs from the request for unloading only in the side it asks for.
usedPlaces.on<typeof queryRecentLoadLinker>('/gateway/pvx-user/goods-source/query-recent-load-linker', call =>
  ok(linkersAt('load', placesOf(call.of(trade), call.of(book), call.user))),
)

usedPlaces.on<typeof queryRecentUnloadLinker>(
  '/gateway/pvx-user/goods-source/query-recent-unload-linker',
  call => ok(linkersAt('unload', placesOf(call.of(trade), call.of(book), call.user))),
)

export default usedPlaces
