// What kind of goods source one is. Its codes come as numbers or as texts.
import type { GoodsRow } from '@/api/goods/goods-source-types'
import {
  CapacityType,
  EnquiryRange,
  EnquiryType,
  EntrustType,
  FullProcessFlag,
  InvoiceType,
  PriceDifferenceType,
} from '@/configs/trade-codes'
import { asText, isSameCode } from '@/utils/text'
import { GoodsStatus } from './codes'

const AGENT = 20

export type Goods = Partial<GoodsRow>

export const hasStatus = (goods: Goods, ...statuses: GoodsStatus[]) =>
  statuses.some(status => status === asText(goods.goodsStatus))

/** It can be taken, now or from its publishing time on. */
export const isOnOffer = (goods: Goods) =>
  hasStatus(goods, GoodsStatus.PUBLISHING, GoodsStatus.PARTIAL_COMPLETED, GoodsStatus.PENDING_EFFECTIVE)

export const findsDriver = (goods: Goods) => isSameCode(goods.publishMainBodyType, CapacityType.DRIVER)
export const findsCarrier = (goods: Goods) => isSameCode(goods.publishMainBodyType, CapacityType.CARRIER)
/** Carriers name their prices for it now. */
export const asksCarriers = (goods: Goods) =>
  findsCarrier(goods) && hasStatus(goods, GoodsStatus.PUBLISHING, GoodsStatus.PARTIAL_COMPLETED)
export const isEntrusted = (goods: Goods) => isSameCode(goods.entrustType, EntrustType.ENTRUSTED)
export const isBargaining = (goods: Goods) => isSameCode(goods.enquiryType, EnquiryType.BARGAIN)
export const hasFixedPrice = (goods: Goods) => isSameCode(goods.enquiryType, EnquiryType.FIXED)
export const isPublic = (goods: Goods) => isSameCode(goods.enquiryRange, EnquiryRange.PUBLIC)
export const isInvoiced = (goods: Goods) => isSameCode(goods.invoiceType, InvoiceType.SPECIAL)
export const isPricedInclusive = (goods: Goods) =>
  isSameCode(goods.priceDifferenceType, PriceDifferenceType.INCLUSIVE)
export const isFullProcess = (goods: Goods) => isSameCode(goods.fullProcessFlag, FullProcessFlag.YES)

/** The user's company sees to the whole transport for another. */
export const isFullProcessAgent = (goods: Goods) => isFullProcess(goods) && isSameCode(goods.agentAuth, AGENT)
