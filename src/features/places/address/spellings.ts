import { asText } from '@/utils/text'
import { newAddress, type Address } from './address'

/** What the platform calls the fields of an address in one kind of record. */
type Spelling = { readonly [Field in keyof Address]?: string }

const region = <Prefix extends string>(prefix: Prefix) =>
  ({
    province: `${prefix}Province`,
    provinceName: `${prefix}ProvinceName`,
    city: `${prefix}City`,
    cityName: `${prefix}CityName`,
    area: `${prefix}Area`,
    areaName: `${prefix}AreaName`,
    street: `${prefix}Street`,
    streetName: `${prefix}StreetName`,
    detail: `${prefix}Detail`,
  }) as const

const hours = { opensAt: 'bizStartTime', closesAt: 'bizEndTime' } as const

/** An entry of the address book, and either end of a line on its way to the platform. */
const entry = {
  ...region('sendAddr'),
  ...hours,
  id: 'lineId',
  shortName: 'lineShortName',
  longitude: 'longitude',
  latitude: 'latitude',
  contact: 'startSendLinker',
  phone: 'startSendPhoneNumber',
  unitId: 'sendLocInstId',
  unitName: 'sendLocInstName',
} as const

const shipmentSide = <End extends string, Work extends string>(end: End, work: Work) =>
  ({
    ...region(`${end}Addr`),
    id: `${end}AddrId`,
    shortName: `${end}AddrShortName`,
    longitude: `${end}Lnt`,
    latitude: `${end}Lat`,
    contact: `${end}Linker`,
    phone: `${end}PhoneNumber`,
    opensAt: `${work}StartTime`,
    closesAt: `${work}EndTime`,
  }) as const

const tmsSide = <End extends string>(end: End) =>
  ({
    id: `${end}AddrId`,
    shortName: `${end}ShortName`,
    province: `${end}ProvinceCode`,
    provinceName: `${end}ProvinceName`,
    city: `${end}CityCode`,
    cityName: `${end}CityName`,
    area: `${end}AreaCode`,
    areaName: `${end}AreaName`,
    detail: `${end}Detail`,
    longitude: `${end}Lng`,
    latitude: `${end}Lat`,
    contact: `${end}ContactsName`,
    phone: `${end}ContactsPhone`,
  }) as const

const tmsSideWithStreet = <End extends string>(end: End) =>
  ({ ...tmsSide(end), street: `${end}StreetCode`, streetName: `${end}StreetName` }) as const

/** Every spelling of an address. No page maps these fields by hand: a new kind of record gets a row here. */
export const SPELLINGS = {
  entry,
  /** Where a line of the address book begins, and where it ends. */
  lineStart: { ...entry, id: 'sendAddrId', shortName: 'sendShortName' },
  lineEnd: {
    ...region('receiveAddr'),
    id: 'receiveAddrId',
    shortName: 'receiveShortName',
    longitude: 'receiveLongitude',
    latitude: 'receiveLatitude',
    contact: 'endReceiveLinker',
    phone: 'endReceivePhoneNumber',
    unitId: 'receiveLocInstId',
    unitName: 'receiveLocInstName',
    opensAt: 'receiveBizStartTime',
    closesAt: 'receiveBizEndTime',
  },
  /** One stop of a line with many. */
  stop: {
    ...region('addr'),
    ...hours,
    id: 'addrId',
    shortName: 'addrShortName',
    longitude: 'longitude',
    latitude: 'latitude',
    contact: 'addrLinker',
    phone: 'addrPhoneNumber',
    unitId: 'addrInstId',
    unitName: 'addrInstName',
  },
  /** The two sides of a shipment's `shippingInfo`. */
  load: shipmentSide('send', 'load'),
  unload: shipmentSide('receive', 'unload'),
  /** The same with their units. */
  loadWithUnit: { ...shipmentSide('send', 'load'), unitId: 'sendLocInstId', unitName: 'sendLocInstName' },
  unloadWithUnit: {
    ...shipmentSide('receive', 'unload'),
    unitId: 'recvLocInstId',
    unitName: 'recvLocInstName',
  },
  /** A place of an earlier goods source. */
  history: {
    ...region('addr'),
    provinceName: 'provinceName',
    cityName: 'cityName',
    shortName: 'addrShortName',
    longitude: 'sendLnt',
    latitude: 'sendLat',
  },
  /** Either end of a waybill. */
  waybillEnd: {
    shortName: 'shortName',
    provinceName: 'provinceName',
    cityName: 'cityName',
    areaName: 'areaName',
    detail: 'detailAddress',
    contact: 'contactsName',
    phone: 'contactsPhone',
  },
  /** One stop of a waybill with many. */
  waybillStop: {
    id: 'addrId',
    shortName: 'abbrName',
    province: 'provCode',
    provinceName: 'provName',
    city: 'cityCode',
    cityName: 'cityName',
    area: 'distCode',
    areaName: 'distName',
    detail: 'detlAddr',
    longitude: 'lng',
    latitude: 'lat',
    contact: 'conerName',
    phone: 'conerPhone',
  },
  /** One stop of an order with many. */
  orderStop: {
    provinceName: 'sendUnloadProvName',
    cityName: 'sendUnloadCityName',
    areaName: 'sendUnloadDistName',
    detail: 'detlAddr',
    contact: 'conerName',
    phone: 'conerPhone',
  },
  /** The two sides as the transport management tells them. */
  departure: tmsSide('departure'),
  destination: tmsSide('destination'),
  /** The same as a waybill's modification reads and sends them. */
  departureWithStreet: tmsSideWithStreet('departure'),
  destinationWithStreet: tmsSideWithStreet('destination'),
  /** Where a shipment's paper receipts are sent. */
  receipt: {
    province: 'receiptLocProvCode',
    provinceName: 'receiptLocProvName',
    city: 'receiptLocCityCode',
    cityName: 'receiptLocCityName',
    area: 'receiptLocDistCode',
    areaName: 'receiptLocDistName',
    detail: 'receiptLocDetlAddr',
    longitude: 'receiptLocLng',
    latitude: 'receiptLocLat',
  },
} as const satisfies Record<string, Spelling>

export type SpellingName = keyof typeof SPELLINGS

type NamesIn<Name extends SpellingName> = Name extends unknown
  ? (typeof SPELLINGS)[Name][keyof (typeof SPELLINGS)[Name]] & string
  : never

/** An address under the names of one spelling; for either of two spellings, either record. */
export type Spelt<Name extends SpellingName> = Name extends unknown ? Record<NamesIn<Name>, string> : never

const pairsOf = (name: SpellingName) => Object.entries(SPELLINGS[name]) as [keyof Address, string][]

export function readAddress<Name extends SpellingName>(
  name: Name,
  record: Partial<Record<NamesIn<Name>, unknown>> | null | undefined,
): Address {
  const fields: Record<string, unknown> = record ?? {}
  return newAddress(Object.fromEntries(pairsOf(name).map(([field, spelt]) => [field, asText(fields[spelt])])))
}

export const spellAddress = <Name extends SpellingName>(name: Name, address: Address) =>
  Object.fromEntries(pairsOf(name).map(([field, spelt]) => [spelt, address[field]])) as Spelt<Name>
