import { post } from '@/service'
import { answersInData } from '@/service/data-answers'
import type { PageQuery } from '@/service/paging'
import type { RouteAddresses } from './route-types'

/** A place, or a line between places, in the company's address book. */
export interface AddressBookEntry extends RouteAddresses {
  id?: string
  /** Names the entry, also when it is an address. */
  lineId: string
  lineShortName: string
  /** "1" line, "2" address, "4" where receipts go. */
  lineAddressType?: string
  /** "10": a line with one place to load and one to unload, "20": with more. */
  lineMode?: string
  /** Of the stops on the way. */
  passSiteNum?: number
  /** In metres. */
  lineMileage?: number
  /** Of an address, or of the place where a line begins. */
  longitude?: number | string
  latitude?: number | string
  startSendLinker?: string
  startSendPhoneNumber?: string
  bizStartTime?: string
  bizEndTime?: string
  sendLocInstId?: string
  sendLocInstName?: string
  /** Where a line ends. */
  receiveLongitude?: number | string
  receiveLatitude?: number | string
  endReceiveLinker?: string
  endReceivePhoneNumber?: string
  /** In km, and whether it is on. */
  electronicFenceRadius?: number
  elecFenceSw?: boolean
  receiveElectronicFenceRadius?: number
  receiveElecFenceSw?: boolean
  orgId?: string
  orgName?: string
  orgShortName?: string
  manageOrgName?: string
}

export const pageQueryCommonAddress = post<
  PageQuery<{ lineAddressType: string; companyId: string; keyword?: string; lineMode?: string }>,
  AddressBookEntry[]
>('shipper', '/common-address/page-query')

export const getCommonAddressDetail = answersInData(
  post<{ id: string }, AddressBookEntry | null>('shipper', '/common-address/detail'),
)

// The pages of addresses and lines know the fields of their forms. Changes need the `lineId`.
export const createCommonAddress = post<object, unknown>('shipper', '/common-address/create')
export const updateCommonAddress = post<object, unknown>('shipper', '/common-address/update')
export const createCommonLine = post<object, unknown>('shipper', '/common-address/create-line')
export const updateCommonLine = post<object, unknown>('shipper', '/common-address/update-line')

export const deleteCommonAddress = post<{ id: string }, unknown>('shipper', '/common-address/delete')

type LineEnd = Pick<
  AddressBookEntry,
  'lineShortName' | 'startSendLinker' | 'startSendPhoneNumber' | 'longitude' | 'latitude'
>

/** The line between two addresses, when the company has one. */
export const getLineByAddress = post<
  { sendAddress: LineEnd; receiveAddress: LineEnd },
  { lineId: string; lineShortName: string; lineMileage?: number; takeUpTime?: string } | null
>('shipper', '/common-address/get-line-by-address')

/** The road distance in metres. `type` 20: for goods without invoice, 10: with. */
export const getDisAndTime = post<
  Record<'startLng' | 'startLat' | 'endLng' | 'endLat', number | string> & { type: 10 | 20 },
  { transportMileage?: number }
>('shipper', '/line/get-dis-and-time')
