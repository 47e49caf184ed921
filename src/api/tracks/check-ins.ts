// Where a waybill's driver was meant to load and unload, and where he did.
import type { WaybillLoadNode } from '@/api/waybills/waybill-nodes'
import { post } from '@/service'

export const queryWaybillFence = post<{ waybillId: string }, unknown>(
  'gps',
  '/waybill-fence-info/waybill-fence-shipper-query',
  { hideBusinessErrorToast: true },
)

export const getWaybillTraceDeviation = post<{ waybillId: string }, unknown>(
  'logistics',
  '/rdk-wbquery/waybill-query/get-waybill-trace-deviation',
)

/** Each value comes under one of two names. */
export interface CheckIn {
  operatorTime?: string
  time?: string
  operatorLng?: number | string
  longitude?: number | string
  operatorLat?: number | string
  latitude?: number | string
}

/** Loading stands under 20 or 410, unloading under 40 or 420. */
type CheckIns = Partial<Record<20 | 410 | 40 | 420, CheckIn>>

export const queryWaybillLoadUnload = post<{ waybillId: string }, CheckIns | CheckIns[] | null>(
  'logistics',
  '/rdk-wbquery/shipper/waybill-query/waybill-load-unload',
)

/** The stops of a waybill that has several. */
export const queryLoadNodeAddrList = post<
  { waybillId: string; addrTypeList: number[] },
  WaybillLoadNode[] | null
>('logistics', '/rdk-wbquery/shipper/waybill-query/load-node/addr-list')
