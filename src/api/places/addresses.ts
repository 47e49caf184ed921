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
  takeUpTime?: string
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
  receiveBizStartTime?: string
  receiveBizEndTime?: string
  receiveLocInstId?: string
  receiveLocInstName?: string
  /** Older lines have the receiving unit in these three fields. */
  recvLocInstId?: string
  receiveSendLocInstId?: string
  recvLocInstName?: string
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

type Level = 'Province' | 'City' | 'Area'

/** A place with its contact, as it is sent: an address by itself, or either end of a line. */
export interface PlaceCommand extends Record<`sendAddr${Level}` | `sendAddr${Level}Name`, string> {
  lineShortName: string
  sendAddrDetail: string
  longitude: string
  latitude: string
  startSendLinker: string
  startSendPhoneNumber: string
  /** Business hours, "08:00"; empty when there are none. */
  bizStartTime: string
  bizEndTime: string
  /** If it is missing, the stored unit stays; '' removes it. */
  sendLocInstId?: string
  platformCode: string
  /** An address for receipts has none. */
  orgId?: string
}

export interface AddressCommand extends PlaceCommand {
  companyId: string
  /** "2" address, "4" where receipts go. */
  lineAddressType: string
  pageType?: string
}

export interface LineEndCommand extends PlaceCommand {
  /** 1 to load, 2 to unload. */
  orderBy: number
  /** Of the address, not of the line; null for a new one. */
  lineId: string | null
}

export interface LineCommand {
  lineShortName: string
  lineAddressType: string
  platformCode: string
  /** In metres. */
  lineMileage?: number
  addressCommands: LineEndCommand[]
  orgId?: string
}

type Stored<Command> = Command & { lineId: string }

export const createCommonAddress = post<AddressCommand, unknown>('shipper', '/common-address/create')
export const updateCommonAddress = post<Stored<AddressCommand>, unknown>('shipper', '/common-address/update')
export const createCommonLine = post<LineCommand, unknown>('shipper', '/common-address/create-line')
export const updateCommonLine = post<Stored<LineCommand>, unknown>('shipper', '/common-address/update-line')

export interface FenceCommand {
  /** Of the address or the stop. */
  lineId: string
  /** In km. */
  electronicFenceRadius?: number | string
  elecFenceSw: boolean
}

export const updateAddressFenceRadius = post<FenceCommand, unknown>(
  'shipper',
  '/common-address/update-address-electronicFenceRadius',
)

/** For lines with two stops and with more. */
export const updateLineFenceRadius = post<{ lineId: string; addressCommands: FenceCommand[] }, unknown>(
  'shipper',
  '/common-address/update-line-electronicFenceRadius',
)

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
