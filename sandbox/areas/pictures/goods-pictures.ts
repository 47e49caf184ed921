import type { GoodsSource } from '../../trade/records'
import { addressOf, keyOf } from './files'

/** A shipment names its pictures by their keys; the pages that show them are given addresses. */
export const goodsPictureAddresses = ({ shipment }: GoodsSource, { outsideUrl }: { outsideUrl: string }) =>
  (shipment.goodsItemInfo.goodsAttachments ?? []).map(({ attachmentUrl }) =>
    addressOf(outsideUrl, keyOf(outsideUrl, attachmentUrl)),
  )
