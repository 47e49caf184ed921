// Where a waybill's driver was to load and unload, and where they did. Maps leave out what fails to load.
import type { WaybillLoadNode } from '@/api/waybills/waybill-nodes'
import { post } from '@/service'

type Side = 'load' | 'unload'

/** A flag of 1 says that the fence is on. The radius is in km. */
export type WaybillFences = Partial<
  Record<
    `${Side}${'FenceOpenFlag' | 'FenceRadius' | 'AddressLatitude' | 'AddressLongitude'}`,
    number | string
  >
>

export const queryWaybillFence = post<{ waybillId: string }, WaybillFences | null>(
  'gps',
  '/waybill-fence-info/waybill-fence-shipper-query',
)

/** How far from its address each check-in was made, in km. */
export type TraceDeviation = Partial<
  Record<`${'start' | 'end'}Deviation`, number | string> &
    Record<`${'start' | 'end'}DeviationFlag`, boolean | number>
>

export const getWaybillTraceDeviation = post<{ waybillId: string }, TraceDeviation | null>(
  'logistics',
  '/rdk-wbquery/waybill-query/get-waybill-trace-deviation',
)

/** Time and position come under one of two names. */
export type CheckIn = Partial<
  Record<'operatorTime' | 'time', string> &
    Record<'operatorLng' | 'longitude' | 'operatorLat' | 'latitude', number | string> &
    Record<'provName' | 'cityName' | 'distName' | 'townName' | 'detailAddr', string>
>

/** Loading stands under 20 or 410, unloading under 40 or 420. */
type CheckInsByCode = Partial<Record<20 | 410 | 40 | 420, CheckIn>>
export type CheckIns = CheckInsByCode | CheckInsByCode[] | null

export const queryWaybillLoadUnload = post<{ waybillId: string }, CheckIns>(
  'logistics',
  '/rdk-wbquery/shipper/waybill-query/waybill-load-unload',
)

export type AddressNode = WaybillLoadNode & { subdName?: string }

/** The stops of a waybill that has several. */
export const queryLoadNodeAddrList = post<
  { waybillId: string; addrTypeList: number[] },
  AddressNode[] | null
>('logistics', '/rdk-wbquery/shipper/waybill-query/load-node/addr-list')
