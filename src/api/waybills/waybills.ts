import { get, post } from '@/service'
import { byGrayRoute } from '@/api/platform/gray-routes'
import type { PageQuery } from '@/service/paging'
import type { DownstreamWaybillDetail, WaybillDetail } from './waybill-detail-types'
import type { DownstreamWaybillRow, WaybillFilter, WaybillRow } from './waybill-types'

export type * from './waybill-detail-types'
export type * from './waybill-types'

export const pageQueryShipperWaybills = post<PageQuery<WaybillFilter>, WaybillRow[]>(
  'shipper',
  '/shipper/waybill-query/page-query',
  { urlPrefix: '/rdk-waybill' },
)

/** The waybills that others carry for the company. */
export const pageQueryDownstreamWaybills = byGrayRoute('down_web_query', {
  hit: post<PageQuery<WaybillFilter>, DownstreamWaybillRow[]>(
    'logistics',
    '/rdk-wbquery/shipper/down-waybill/app-page-query',
  ),
  miss: post<PageQuery<WaybillFilter>, DownstreamWaybillRow[]>(
    'logistics',
    '/rdk-wbquery/shipper/waybill-query/page-query-downstream',
  ),
})

export const queryShipperWaybillDetail = post<{ waybillId: string }, WaybillDetail | null>(
  'logistics',
  '/rdk-wbquery/shipper/waybill-query/detail',
)

/** The detail of a waybill that others carry for the company. */
export const queryShipperWaybillDetailSync = post<
  { waybillId: string; orderId?: string },
  DownstreamWaybillDetail | null
>('logistics', '/rdk-wbquery/shipper/waybill-query/detail-downstream-sync')

/** Enough to open the waybill's page. */
export const queryWaybillBasicInfo = post<
  { waybillId: string },
  { waybillId: string; invoiceType?: number } | null
>('shipper', '/waybill-query/query-waybill-basic-info', { urlPrefix: '/rdk-wbquery' })

export const getWaybillSummary = post<{ waybillId: string }, { driverUserId?: string }>(
  'logistics',
  '/waybill-query/waybill-summary',
  { urlPrefix: '/rdk-wbquery' },
)

export interface WaybillWeights {
  /** In kg, like all weights here. */
  loadWeight?: number
  unloadWeight?: number
  loadRoughGoodsWeight?: number
  unloadRoughGoodsWeight?: number
  loadQuantity?: number
  unloadQuantity?: number
}

export const queryWaybillWeightInfo = post<{ waybillId: string }, WaybillWeights>(
  'logistics',
  '/rdk-wbquery/shipper/waybill-query/waybill-weight-info-query',
)

export interface WaybillGoodsLine {
  goodsName?: string
  goodsType?: string
  packType?: string
  totalWt?: number
  totalVol?: number
  sglVehTotalCnt?: number
  createSeqNo?: number
}

export const queryWaybillGoodsDetailList = post<{ waybillId: string }, WaybillGoodsLine[]>(
  'logistics',
  '/rdk-wbquery/waybill-attr-query/waybill-goods-detl-list',
)

export interface OilQuota {
  waybillId: string
  oilDiscountAmt?: number
  assignOilgasStatus?: string
  oilQuota?: number
  availableOilQuota?: number
  usedOilQuota?: number
}

export const queryOilQuotaByWaybillIds = post<{ waybillIds: string[] }, { items?: OilQuota[] }[]>(
  'logistics',
  '/oil/waybill/queryOilQuotaByWaybillIds',
)

interface SettlementPoolRecord {
  busStatus?: string
}

/** Only waybills with an invoice have one. */
export const fetchBmsWaybillPoolInfo = get<
  { waybillId: string },
  SettlementPoolRecord | SettlementPoolRecord[] | null
>('logistics', '/tms/tmsWaybill/getbmswayBillPoolInfoBywayBillId')
