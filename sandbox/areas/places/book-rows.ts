/*
 * Translates between the stops of the address book and the flat rows and forms of the platform.
 * `rowOf` leads outwards: the first stop fills the sending fields and, for lines and tours, the
 * last one fills the receiving fields. `stopOf` leads inwards and builds a stop from a form, whose
 * field names are the sending ones for either end. The form doesn't say which end it is, so the
 * caller passes the side along with the stop's id.
 */
import type { AddressBookEntry, PlaceCommand } from '../../../src/api/places/addresses'
import type { Call } from '../../area'
import { ownRows } from '../../people/own-rows'
import type { Entry, Stop } from '../../trade/places'
import { isLine } from './book'
import units from './units'

/**
 * A line and a tour share one type, so a kind is known for certain by type and mode together.
 * Addresses have no mode.
 */
export const ADDRESS_TYPES = { line: '1', tour: '1', address: '2', receiptAddress: '4' }
export const LINE_MODES: Partial<Record<Entry['kind'], string>> = { line: '10', tour: '20' }

type Asker = Pick<Call<unknown>, 'user' | 'of'>

/**
 * A stop stores the unit's id alone, and the name is looked up for each row, so a renamed unit
 * shows its new name. Undefined when the unit isn't found.
 */
export const unitNameOf = ({ unitId }: Stop, { of, user }: Asker) =>
  ownRows(of(units).byCompany, user).find(({ id }) => id === unitId)?.name

/** An entry as the platform lists it. Of a tour it tells the first and the last stop. */
export function rowOf(entry: Entry, asker: Asker): AddressBookEntry {
  const { id, kind, name, orgId, stops, mileage } = entry
  // Searched among the organisations of the asker's company. When none fits, the row keeps its
  // `orgId` and `orgName` is undefined.
  const organisation = asker.user.company?.organisations.find(({ bizId }) => bizId === orgId)
  // `id` and `lineId` carry the same value, because the forms for reading and deleting send back
  // the one and those for updating the other. An address has one stop, so the receiving half is
  // left out for it. `passSiteNum` leaves out both ends: a line with two stops gives 0, a tour
  // with five gives 3.
  return {
    id,
    lineId: id,
    lineShortName: name,
    lineAddressType: ADDRESS_TYPES[kind],
    lineMode: LINE_MODES[kind],
    orgId,
    orgName: organisation?.orgShortName,
    ...startOf(stops[0]!, asker),
    ...(isLine(entry) && {
      ...endOf(stops.at(-1)!, asker),
      lineMileage: mileage,
      passSiteNum: stops.length - 2,
    }),
  }
}

/**
 * `satisfies` has the compiler check the field names against the row. A stop without a fence gives
 * undefined for both radius and switch, not false.
 */
const startOf = (stop: Stop, asker: Asker) =>
  ({
    sendAddrId: stop.id,
    sendShortName: stop.shortName,
    sendAddrProvince: stop.province,
    sendAddrProvinceName: stop.provinceName,
    sendAddrCity: stop.city,
    sendAddrCityName: stop.cityName,
    sendAddrArea: stop.area,
    sendAddrAreaName: stop.areaName,
    sendAddrDetail: stop.detail,
    longitude: stop.longitude,
    latitude: stop.latitude,
    startSendLinker: stop.contact,
    startSendPhoneNumber: stop.phone,
    bizStartTime: stop.opensAt,
    bizEndTime: stop.closesAt,
    sendLocInstId: stop.unitId,
    sendLocInstName: unitNameOf(stop, asker),
    electronicFenceRadius: stop.fence?.radius,
    elecFenceSw: stop.fence?.isOn,
  }) satisfies Partial<AddressBookEntry>

/**
 * The counterpart of `startOf` under the receiving names. A field added to one usually belongs in
 * the other too, or the two ends of a line will differ.
 */
const endOf = (stop: Stop, asker: Asker) =>
  ({
    receiveAddrId: stop.id,
    receiveShortName: stop.shortName,
    receiveAddrProvince: stop.province,
    receiveAddrProvinceName: stop.provinceName,
    receiveAddrCity: stop.city,
    receiveAddrCityName: stop.cityName,
    receiveAddrArea: stop.area,
    receiveAddrAreaName: stop.areaName,
    receiveAddrDetail: stop.detail,
    receiveLongitude: stop.longitude,
    receiveLatitude: stop.latitude,
    endReceiveLinker: stop.contact,
    endReceivePhoneNumber: stop.phone,
    receiveBizStartTime: stop.opensAt,
    receiveBizEndTime: stop.closesAt,
    receiveLocInstId: stop.unitId,
    receiveLocInstName: unitNameOf(stop, asker),
    receiveElectronicFenceRadius: stop.fence?.radius,
    receiveElecFenceSw: stop.fence?.isOn,
  }) satisfies Partial<AddressBookEntry>

/** The stop that was sent. What a form doesn't know, the fence for one, stays as it was. */
export const stopOf = (sent: PlaceCommand, was: Pick<Stop, 'id' | 'side' | 'fence' | 'unitId'>): Stop => ({
  id: was.id,
  side: was.side,
  fence: was.fence,
  unitId: sent.sendLocInstId ?? was.unitId,
  shortName: sent.lineShortName,
  province: sent.sendAddrProvince,
  provinceName: sent.sendAddrProvinceName,
  city: sent.sendAddrCity,
  cityName: sent.sendAddrCityName,
  area: sent.sendAddrArea,
  areaName: sent.sendAddrAreaName,
  detail: sent.sendAddrDetail,
  longitude: sent.longitude,
  latitude: sent.latitude,
  contact: sent.startSendLinker,
  phone: sent.startSendPhoneNumber,
  opensAt: sent.bizStartTime,
  closesAt: sent.bizEndTime,
})
