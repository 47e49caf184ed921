import { GOODS_DETAIL_PAGE, GOODS_LIST_PAGE } from '@/configs/routes'
import { pageLink } from '@/hooks/page-link'

interface GoodsDetailQuery {
  goodsId?: string
  goodsStatus?: string
  /** "carrier": another shipper's goods source, as the company that might carry it sees it. */
  type?: 'shipment' | 'carrier'
  /** The sheet for the carrier's quote opens at once. */
  openQuote?: 1
  /** The same, as links from outside spell it. */
  openquote?: 1
}

interface QuotesQuery {
  goodsId?: string
  orderId?: string
  invoiceType?: number
}

/**
 * From "home" its way back leads to the first tab. From a "form" it begins without the last filter, which might hide what
 * has just been published. The ids narrow it.
 */
export const goodsListPage = pageLink<{ from?: 'home' | 'form'; goodsId?: string; goodsParentId?: string }>(
  GOODS_LIST_PAGE,
)
export const goodsDetailPage = pageLink<GoodsDetailQuery>(GOODS_DETAIL_PAGE)
export const modifyGoodsPage = pageLink<{ goodsId: string; scene?: string }>('/subs/home/modify-goods/index')
export const cancelDesignationPage = pageLink<{ goodsId: string }>('/subs/home/cancel-appoint-dirver/index')
export const driverQuotesPage = pageLink<QuotesQuery & { tabActive?: number }>(
  '/subs/home/confirm-quotation/index',
)
export const carrierQuotesPage = pageLink<QuotesQuery & { quoteRounds: number }>(
  '/subs/home/b2b-quote-detail/index',
)
