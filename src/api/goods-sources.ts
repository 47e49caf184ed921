import { get, post } from '@/service'
import { answersInData } from './data-answers'
import type { AssignedDriver, GoodsRow, GoodsSourceDetail } from './goods-source-types'
import type { PageQuery } from './paging'

export type * from './goods-source-types'

export interface GoodsFilter {
  orgIds?: string[]
  goodsStatusList?: string[]
  startCreatedTime?: string
  endCreatedTime?: string
  goodsId?: string
  /** "20": newest first. */
  sort?: string
}

export const pageQueryGoods = post<PageQuery<GoodsFilter>, GoodsRow[]>(
  'shipper',
  '/goods/goods-source/page-query-goods',
)

export const queryGoodsDetail = post<{ goodsId: string }, GoodsSourceDetail>(
  'shipper',
  '/goods/goods-source/query-goods-detail',
)

/** A goods source as the publishing forms take it, to publish it once more. */
export interface RepostedGoods {
  goodsSource?: object
  goodsSourceExt?: { goodsNameId?: string; goodsNameAuditStatus?: string }
  mvqeGoodsAddress?: object
  goodsAssignSupplierList?: AssignedDriver[]
  mvqeGoodsAssignCarrierList?: object[]
  mvqeGoodsAttachmentList?: object[]
  mvqeIdentifyCodeRel?: object
  mtGoodsVehicleRelList?: object[]
  mtGoodsVehicleResultRelList?: object[]
  settlementInfo?: object
  transportInfo?: object
  traceGoodsId?: string
}

export const queryGoodsInfo = post<
  { goodsId?: string; goodsParentId?: string; orderId?: string; orderSplit?: number },
  RepostedGoods
>('shipper', '/goods/goods-source/query-goods-detail-repeat')

export const GoodsOptType = {
  SUBMIT: '180',
  ENTRUST: '50',
  DELETE: '60',
  CANCEL: '70',
  CHANGE_PRICE: '80',
  APPOINT_DRIVER: '90',
  CONFIRM_QUOTE: '100',
  PAY_ENTRUST: '110',
  PAY_BOND: '120',
  CARRIER_QUOTE: '140',
} as const
export type GoodsOptType = (typeof GoodsOptType)[keyof typeof GoodsOptType]

export interface GoodsOperation {
  goodsId: string
  optType: GoodsOptType
  /** Why it is cancelled or deleted. */
  reason?: string
  delegationCommand?: {
    entrustUnitPrice: number
    entrustQuantity: number
    entrustAmount: number
    inctaxUnitPrice?: number
    exctaxUnitPrice?: number
  }
  goodsModifyPriceInfo?: object
  goodsFixDetCommand?: object
  goodsAssignSupplierInfo?: object
}

export const optGoodsSource = post<GoodsOperation, unknown>('shipper', '/goods/goods-source/opt-goods-source')

export interface EarlierAddress {
  addrShortName?: string
  addrDetail?: string
  sendLat?: string
  sendLnt?: string
  addrProvince?: string
  addrCity?: string
  addrArea?: string
  addrStreet?: string
  provinceName?: string
  cityName?: string
  addrAreaName?: string
  addrStreetName?: string
}

export const queryGoodsHistoryAddress = post<{ companyId: string }, EarlierAddress[]>(
  'shipper',
  '/goods/goods-source/query-goods-history-address',
)

/** `configParams` is a record or its JSON text. */
export const getGoodsConfigDetail = post<{ goodsId: string }, { configParams?: string | object }>(
  'shipper',
  '/goods/goods-source/goods-config-detail',
)

/** The order that the assistant has drafted. */
export const queryAiGoods = answersInData(
  get<{ orderSn: string }, { orderJson?: string | object }>(
    'shipper',
    '/goods/goods-source/query-goods-source-order',
  ),
)

/** How many waybills a goods source has, by status. */
export const getStatusAPI = post<
  { queryType: 1; goodsIds: string[] },
  { totalCount?: number; statusCountList?: { waybillStatus: string; waybillStatusCount: number }[] }[]
>('shipper', '/waybill-query/status-statistics', { urlPrefix: '/rdk-wbquery' })

/** The goods sources that a carrier order was passed on with. */
export const queryGoodsSourcesByParent = post<
  { goodsParentId: string; orderId?: string; orderFlag?: number },
  { totalQuantity?: number; publishMainBodyType?: number; transportType?: string }[]
>('shipper', '/goods/goods-source/query-goods-source-list-by-parent-goods-id')
