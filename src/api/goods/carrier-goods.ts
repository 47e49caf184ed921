import { post } from '@/service'
import type { PageQuery } from '@/service/paging'
import type { GoodsFilter, GoodsRow } from './goods-sources'

/** Another shipper's goods source, as a company that might carry it sees it. */
export interface CarrierGoodsRow extends GoodsRow {
  /** Of the own company: 10 none yet, 20 quoted, 30 lost, 40 won. */
  quoteStatus?: number
  /** When the round closes. */
  quoteEtime?: string
  creatorName?: string
  publishMainBodyName?: string
}

export interface CarrierGoodsFilter extends GoodsFilter {
  goodsName?: string
  enquiryRange?: string
  quoteStatus?: string
  /** 1: only those that the company has quoted on. */
  quoteFlag: 0 | 1
}

/** Goods sources that are open to all carriers. */
export const pageQuoteMgmtOpen = post<PageQuery<CarrierGoodsFilter>, CarrierGoodsRow[]>(
  'shipper',
  '/goods-source-quote-mgmt/page-quote-mgmt-open',
)

/** Goods sources that are appointed to the company. */
export const pageQuoteMgmtAppoint = post<PageQuery<CarrierGoodsFilter>, CarrierGoodsRow[]>(
  'shipper',
  '/goods-source-quote-mgmt/page-quote-mgmt-appoint',
)

export const submitSupplierQuote = post<
  {
    quoteType: '20'
    quoteSource: 40
    goodsId: string
    inctaxUnitPrice: number
    companyId?: string
    companyName?: string
    currQuoteRounds: number
    /** The company's place among the quotes, where it has one that is still empty. */
    quoteId?: string
  },
  unknown
>('shipper', '/goods-source-quote/supplier-quote')
