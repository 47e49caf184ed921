// The company's common lines, as routes of a waybill.
import { pageQueryCommonAddress, type AddressBookEntry } from '@/api/places/addresses'
import { getMultiLineInfos } from '@/api/places/multi-lines'
import { pointOf, SIDES } from '@/features/places/address/address'
import { readAddress } from '@/features/places/address/spellings'
import { endsOf, EntryKind } from '@/features/places/book/entries'
import { cutAddress } from '@/features/shipment/places/choose-place'
import { movedTo, newStop, stopsAt, type TmsStop } from '@/features/waybills/tms/form/stops'
import { stopWith } from '@/hooks/command/step'
import { listPageOf } from '@/service/paging'
import { ownCompanyId } from '@/store/own-company'
import { formatDate } from '@/utils/dates'
import { asText, isSameCode } from '@/utils/text'

const ADDR_TYPES = { load: 1, unload: 2 }

export async function searchLines(keyword: string, currentPage: number, pageLength: number) {
  const filterModel = { lineAddressType: EntryKind.LINE, keyword, companyId: ownCompanyId() }
  return listPageOf(await pageQueryCommonAddress({ currentPage, pageLength, filterModel }))
}

/** The route with the ends of a line that has just two. */
export function withEndsOf(line: AddressBookEntry, stops: TmsStop[]) {
  const { load, unload } = endsOf(line)
  // Both ends are checked before the new route is built, so an end without a point changes no
  // stop.
  if (!pointOf(load) || !pointOf(unload)) stopWith('该线路没有合法的经纬度，请重新选择')
  // With just two stops the slice is empty; with more, those between stay and only the ends move.
  // The name of the line stands in for a missing name of the loading end.
  return [
    movedTo(stops[0], cutAddress({ ...load, shortName: load.shortName || line.lineShortName })),
    ...stops.slice(1, -1),
    movedTo(stops.at(-1)!, cutAddress(unload)),
  ]
}

/** The stops of a line with many, and the line with the mileage that they come with. */
export async function loadTour(line: AddressBookEntry) {
  const coId = ownCompanyId()
  const name = asText(line.lineShortName)
  if (!coId || !name) stopWith('线路信息不完整，请重新选择')
  // A failed request ends here with a message of its own. An answer without a model passes as an
  // empty list and is stopped by the check for both sides below.
  const { model = [] } = await getMultiLineInfos({ coId, lineShortNames: [name] }).catch(() =>
    stopWith('线路节点获取失败，请重试'),
  )
  // The query goes by name, so the line is picked from the answer by its id; without a match the
  // first one is taken.
  const tour = model.find(({ lineId }) => isSameCode(lineId, line.lineId)) ?? model.at(0)
  // The copy keeps sort from reordering the answer itself. An address without a number counts as
  // 0.
  const addresses = [...(tour?.addressList ?? [])].sort(
    (one, other) => (one.addrSortNo ?? 0) - (other.addrSortNo ?? 0),
  )
  // Puts the stops of one side together, whatever their numbers, and keeps the sorted order within
  // a side. An address whose type is neither 1 nor 2 drops out.
  const stops = SIDES.flatMap(side =>
    addresses
      .filter(({ addrType }) => isSameCode(addrType, ADDR_TYPES[side]))
      .map(stop =>
        newStop(side, {
          ...readAddress('stop', stop),
          earliest: formatDate(stop.bizStartTime),
          latest: formatDate(stop.bizEndTime),
        }),
      ),
  )
  if (!SIDES.every(side => stopsAt(stops, side).length)) stopWith('未查询到完整的线路装卸节点')
  return { stops, line: { ...line, lineMileage: tour?.lineMileage ?? line.lineMileage } }
}
