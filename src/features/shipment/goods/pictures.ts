import type { GoodsAttachment, GoodsItemInfo } from '@/api/shipment/shipment-types'
import type { ImageUploadItem } from '@/features/pictures/fields/useImageList'
import { resolveFileUrl } from '@/features/pictures/file-url'
import { isWebAddress } from '@/utils/routes/web-address'

const GOODS_PICTURE_BUSINESS_TYPE = 'rdkGoods'
const GOODS_PICTURE = '10'

/** Goods from the platform have the keys only: such a picture's `url` is its key until `withAddress` knows better. */
export function picturesOf({
  goodsAttachments,
  attachmentList = [],
}: Partial<GoodsItemInfo>): ImageUploadItem[] {
  if (!goodsAttachments?.length) return attachmentList
  return goodsAttachments.map(({ attachmentUrl: key, attachmentName = '' }) => ({
    attachmentOssKey: key,
    url: attachmentList.find(({ attachmentOssKey }) => attachmentOssKey === key)?.url ?? key,
    attachmentName,
  }))
}

/** A new address each time, since they expire. */
export async function currentAddress({ attachmentOssKey, url }: ImageUploadItem) {
  const key = attachmentOssKey || url
  return isWebAddress(key) ? key : resolveFileUrl(key, GOODS_PICTURE_BUSINESS_TYPE)
}

/** A picture whose address can't be had stays with the goods all the same. */
export async function withAddress(picture: ImageUploadItem) {
  if (isWebAddress(picture.url)) return picture
  return { ...picture, url: await currentAddress(picture).catch(() => picture.url) }
}

export const toAttachment = ({
  attachmentOssKey,
  url,
  attachmentName,
}: ImageUploadItem): GoodsAttachment => ({
  attachmentType: GOODS_PICTURE,
  attachmentUrl: attachmentOssKey || url,
  attachmentName,
})
