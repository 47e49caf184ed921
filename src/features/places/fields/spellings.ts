import { asText } from '@/utils/text'
import type { Place } from '../lookup/place'

/** A place with who receives a driver there, and when. */
export interface VisitedPlace extends Place {
  addressId: string
  linker: string
  phone: string
  opensAt: string
  closesAt: string
}

const side = <Prefix extends string, Work extends string>(prefix: Prefix, work: Work) =>
  ({
    name: `${prefix}AddrShortName`,
    provinceCode: `${prefix}AddrProvince`,
    provinceName: `${prefix}AddrProvinceName`,
    cityCode: `${prefix}AddrCity`,
    cityName: `${prefix}AddrCityName`,
    areaCode: `${prefix}AddrArea`,
    areaName: `${prefix}AddrAreaName`,
    streetCode: `${prefix}AddrStreet`,
    streetName: `${prefix}AddrStreetName`,
    detail: `${prefix}AddrDetail`,
    lng: `${prefix}Lnt`,
    lat: `${prefix}Lat`,
    addressId: `${prefix}AddrId`,
    linker: `${prefix}Linker`,
    phone: `${prefix}PhoneNumber`,
    opensAt: `${work}StartTime`,
    closesAt: `${work}EndTime`,
  }) as const

/** What the platform's records call the parts of a place. */
export const SPELLINGS = {
  load: side('send', 'load'),
  unload: side('receive', 'unload'),
  receipt: {
    provinceCode: 'receiptLocProvCode',
    provinceName: 'receiptLocProvName',
    cityCode: 'receiptLocCityCode',
    cityName: 'receiptLocCityName',
    areaCode: 'receiptLocDistCode',
    areaName: 'receiptLocDistName',
    detail: 'receiptLocDetlAddr',
    lng: 'receiptLocLng',
    lat: 'receiptLocLat',
  },
} as const satisfies Record<string, Partial<Record<keyof VisitedPlace, string>>>

export type Spelling = keyof typeof SPELLINGS
type Names<In extends Spelling> = (typeof SPELLINGS)[In]

/** The fields of a record in one spelling. */
export type PlaceFields<In extends Spelling> = In extends Spelling
  ? Record<Names<In>[keyof Names<In>] & string, string>
  : never

/** The place in a record, as trimmed texts. */
export const readPlace = <In extends Spelling>(spelling: In, record: object) =>
  Object.fromEntries(
    Object.entries(SPELLINGS[spelling]).map(([part, field]) => [part, asText(Reflect.get(record, field))]),
  ) as Record<keyof Names<In>, string>

/** The fields for those parts of a place that are given. */
export const spellPlace = <In extends Spelling>(
  spelling: In,
  place: Partial<Record<keyof VisitedPlace, unknown>>,
) =>
  Object.fromEntries(
    Object.entries(SPELLINGS[spelling])
      .filter(([part]) => part in place)
      .map(([part, field]) => [field, asText(Reflect.get(place, part))]),
  ) as Partial<PlaceFields<In>>
