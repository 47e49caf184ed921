import { post } from '@/service'
import type { GoodsSourceDetail } from './goods-detail-types'
import type { GoodsRow } from './goods-source-types'
import type { PageQuery } from '@/service/paging'

export type * from './goods-detail-types'
export type * from './goods-source-types'

/** Codes are null for all. */
export interface GoodsFilter {
  /** The organisations whose goods sources the user may see. */
  orgIds?: string[]
  goodsId?: string
  goodsParentId?: string
  goodsStatusList?: string[]
  publishMainBodyType?: number | string | null
  entrustType?: number | string | null
  invoiceType?: number | string | null
  transportType?: string | null
  fullProcessFlag?: string | null
  customerName?: string
  customGoodsNo?: string
  alias?: string
  handlerId?: string
  /** The preset that the two times come from. */
  time?: string
  startCreatedTime?: string
  endCreatedTime?: string
  startSiteShortName?: string
  endSiteShortName?: string
  sendAddr?: string | string[]
  sendAddrProvince?: string
  sendAddrCity?: string
  sendAddrArea?: string
  receiveAddr?: string | string[]
  receiveAddrProvince?: string
  receiveAddrCity?: string
  receiveAddrArea?: string
  /** "20": newest first, "10": oldest first. */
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

/** `configParams` is a record or its JSON text. */
export const getGoodsConfigDetail = post<
  { goodsId: string },
  { configParams?: string | { viewCarrierAgreementFlag?: string } }
>('shipper', '/goods/goods-source/goods-config-detail')

/** How many waybills a goods source has, by status. */
export const getStatusAPI = post<
  { queryType: 1; goodsIds: string[] },
  { totalCount?: number; statusCountList?: { waybillStatus: string; waybillStatusCount: number }[] }[]
>('shipper', '/waybill-query/status-statistics', { urlPrefix: '/rdk-wbquery' })

/** The goods sources that a carrier order was passed on with. */
export const queryGoodsSourcesByParent = post<
  { goodsParentId: string; orderId?: string; orderFlag?: number | string },
  { totalQuantity?: number; publishMainBodyType?: number; transportType?: string }[]
>('shipper', '/goods/goods-source/query-goods-source-list-by-parent-goods-id', {
  refusalText: '获取承运信息失败',
})
