// What kind of goods source one is. Its codes come as numbers or as texts.
import type { GoodsRow } from '@/api/goods/goods-source-types'
import { asText, isSameCode } from '@/utils/text'
import { GoodsStatus } from './codes'

export type Goods = Partial<GoodsRow>

export const hasStatus = (goods: Goods, ...statuses: GoodsStatus[]) =>
  statuses.some(status => status === asText(goods.goodsStatus))

/** It can be taken, now or from its publishing time on. */
export const isOnOffer = (goods: Goods) =>
  hasStatus(goods, GoodsStatus.PUBLISHING, GoodsStatus.PARTIAL_COMPLETED, GoodsStatus.PENDING_EFFECTIVE)

export const findsDriver = (goods: Goods) => isSameCode(goods.publishMainBodyType, 10)
export const findsCarrier = (goods: Goods) => isSameCode(goods.publishMainBodyType, 20)
export const isEntrusted = (goods: Goods) => isSameCode(goods.entrustType, 20)
export const isBargaining = (goods: Goods) => isSameCode(goods.enquiryType, 10)
export const hasFixedPrice = (goods: Goods) => isSameCode(goods.enquiryType, 20)
export const isPublic = (goods: Goods) => isSameCode(goods.enquiryRange, 10)
export const isInvoiced = (goods: Goods) => isSameCode(goods.invoiceType, 20)
export const isPricedInclusive = (goods: Goods) => isSameCode(goods.priceDifferenceType, 20)
export const isFullProcess = (goods: Goods) => isSameCode(goods.fullProcessFlag, 10)

/** The user's company sees to the whole transport for another. */
export const isFullProcessAgent = (goods: Goods) => isFullProcess(goods) && isSameCode(goods.agentAuth, 20)
