/*
 * Reads the addresses at both ends of a waybill, applies for a change to them, and fetches the
 * latest records of such applications. The waybill's id ties the three calls together. An
 * application names new addresses by id, while a record carries its change as JSON text that the
 * caller has to parse.
 */
import { post } from '@/service'

type End = 'departure' | 'destination'
type Named =
  | `${'Province' | 'City' | 'Area' | 'Street'}${'Code' | 'Name'}`
  | `Contacts${'Name' | 'Phone'}`
  | 'AddrId'
  | 'Detail'
  | 'ShortName'
  | 'Lat'
  | 'Lng'

/**
 * Joins each end to each field name, giving keys such as "departureCityName" and "destinationLat".
 * All are optional, so check each one before use.
 */
export type WaybillEnds = Partial<Record<`${End}${Named}`, string>>

export const getWaybillAddrByWaybillId = post<{ waybillId: string }, WaybillEnds | null>(
  'logistics',
  '/rdk-wbquery/waybill-attr-query/get-waybill-addr-by-waybill-id',
)

export interface ChangeAttachment {
  fileName?: string
  fileUrl?: string
}

export interface AddressChange {
  waybillId: string
  applyReason: string
  urlList: ChangeAttachment[]
  startAddressId?: string
  endAddressId?: string
  /** Of a waybill that others carry for the company. */
  fullProcessFlag?: number | string
  /** Of a waybill that others carry for the company. */
  downOptFlag?: boolean
}

export const applyWaybillAddressChange = post<AddressChange, unknown>(
  'shipper',
  '/bss/waybill-address/change-apply',
  { urlPrefix: '' },
)

export interface AddressChangeRecord {
  /** 20: the destination, 30: the departure, 50: both. */
  auditType?: number
  auditStatus?: number | string
  auditRemark?: string
  applyReason?: string
  modifyAttachmentDTOList?: ChangeAttachment[]
  /** JSON. */
  changeValue?: string
}

/** The newest first. */
export const getLatestAddressChangeRecord = post<
  { waybillId: string; auditTypeList: number[] },
  AddressChangeRecord[] | null
>('shipper', '/bss/waybill-address/latest-change-record', { urlPrefix: '' })
