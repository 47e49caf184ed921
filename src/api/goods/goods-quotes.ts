import { post } from '@/service'
import type { GoodsSource } from './goods-detail-types'
import type { GoodsRow } from './goods-source-types'
import type { PageQuery } from '@/service/paging'
import type { RouteAddresses } from '@/api/places/route-types'

/** A driver's quote or offer for a goods source. */
export interface DriverQuote {
  id: string
  driverId: string
  userBaseId?: string
  driverName?: string
  driverMobile?: string
  vehicleTypeLength?: string
  inctaxUnitPrice?: number
  receiveQuantity?: number
  pricingUnit?: string
  subsidyAmount?: number
  dispatchPricing?: number
  driverReceived?: number
  /** 10 none yet, 20 to be confirmed, 30 not dealt, 40 confirmed. */
  quoteStatus?: number
  /** 10 none yet, 20 to be confirmed, 30 confirmed, 40 not dealt. */
  offerStatus?: number
  advancePayment?: number
  maxadvancePayment?: number
  excessAdvancePaymentFlag?: boolean
}

export interface QuotedGoods extends GoodsRow, RouteAddresses {
  mtGoodsSourceQuoteList?: DriverQuote[]
}

export const queryGoodsQuoteAPI = post<
  PageQuery<{
    goodsId: string
    invoiceType: string
    quoteStatus?: number
    offerStatus?: number
    offerFlag?: 1
  }>,
  QuotedGoods | null
>('shipper', '/goods/goods-source/page-query-goods-quote-for-cargoOwnerApp')

/** A carrier's quote. */
export interface SupplierQuote {
  id: string
  companyId: string
  companyName?: string
  driverId?: string
  quoteStatus: number
  currQuoteRounds?: number
  quoteEtime?: string
  inctaxUnitPrice?: number
  exctaxUnitPrice?: number
  pricingUnit?: string
  vehicleTypeLength?: string
}

/** The quotes of all carriers, of one round, or for the detail page of one company. */
export const queryGoodsQuoteList = post<
  PageQuery<{
    goodsId: string
    currQuoteRounds?: number
    quoteStatus?: number | null
    companyId?: string
    quoteSupplierPage?: boolean
  }>,
  {
    goodsSource?: GoodsSource & RouteAddresses & { quoteStatus?: number }
    orchGoodsSourceQuoteSupplierList?: SupplierQuote[]
  }
>('shipper', '/goods-source-quote/page-query-goods-with-quote-supplier')

/** Takes these quotes. Risk control may step in. */
export const placeOrderAPI = post<{ goodsId: string; quoteIdList: string[]; orderId?: string }, unknown>(
  'shipper',
  '/waybill/place-order',
)

/** Takes these offers with their advance payments. Risk control may step in. */
export const confirmQuoteAPI = post<
  { goodsId: string; offerList: { offerId: string; payment: number }[]; placeOrderType: '60' },
  unknown
>('logistics', '/tms/tmsGenerate/placeOrder')

/** Tells the campaigns whose quotes were taken. */
export const reportConfirmedQuoteDrivers = post<
  { driverList: { userId: string; driverId: string }[] },
  unknown
>('shipper', '/ad-shipper-quote/confirm', { gateway: '', urlPrefix: '/rdk-base-promotion', isSilent: true })
