import { post } from '@/service'
import { answersInData } from './data-answers'
import type { PageQuery } from './paging'

/** A place, or a line between places, in the company's address book. */
export interface AddressBookEntry {
  id?: string
  lineId: string
  lineShortName: string
  /** "1" line, "2" address, "4" where receipts go. */
  lineAddressType?: string
  /** "20": a line with several stops. */
  lineMode?: string
  /** In metres. */
  lineMileage?: number
  startSendLinker?: string
  startSendPhoneNumber?: string
  sendAddrProvince?: string
  sendAddrProvinceName?: string
  sendAddrCity?: string
  sendAddrCityName?: string
  sendAddrArea?: string
  sendAddrAreaName?: string
  sendAddrStreet?: string
  sendAddrStreetName?: string
  sendAddrDetail?: string
  longitude?: string
  latitude?: string
  bizStartTime?: string
  bizEndTime?: string
  sendLocInstId?: string
  sendLocInstName?: string
  orgId?: string
  orgName?: string
  orgShortName?: string
}

export const pageQueryCommonAddress = post<
  PageQuery<{ lineAddressType: string; keyword: string; companyId: string }> & { lineMode?: string },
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
  { startLng: string; startLat: string; endLng: string; endLat: string; type: 10 | 20 },
  { transportMileage?: number }
>('shipper', '/line/get-dis-and-time')
