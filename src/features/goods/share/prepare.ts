/*
 * Turns a list row or a detail's goods source into a `Shared`: an identify code with pictures that
 * are drawn on demand. Both prepare functions request side by side what doesn't depend on another
 * answer, and reject with NotSharable when a needed piece is missing. prepareGoodsShare starts
 * from the order and insists on an open status, whereas prepareCodeShare makes no such check.
 */
import { queryGoodsDetail, type GoodsSourceDetail } from '@/api/goods/goods-sources'
import { queryOrderGoodsDetail } from '@/api/goods/order-goods'
import { asText } from '@/utils/text'
import { loadCodeStyle, loadCodeTitle, loadIdentifyCode, usesGoodsCodes } from './goods-code'
import { picture } from './picture'
import type { Shared } from './share-store'

/** A row of a list, or the `goodsSource` of a detail. */
export interface Sharable {
  goodsId?: string
  orderId?: string
  goodsQrCode?: string
  invoiceType?: number | string
}

/** Why something can't be shared, for the user. */
export class NotSharable extends Error {}

/** Published, partly taken, and about to take effect. */
const OPEN_STATUSES = ['30', '60', '100']
export const SHARING_CODE = { goodsSource: 40, order: 50 }

/**
 * Imported at the first drawing, so preparing a share doesn't wait for the drawing code.
 */
const posters = () => import('./posters')

/**
 * Anything falsy counts as missing, so an empty code is refused like an undefined one.
 */
export function needed<Value>(value: Value | null | undefined, complaint = '货源码数据加载失败') {
  if (!value) throw new NotSharable(complaint)
  return value
}

const loadGoodsDetail = async (goodsId = '') => (await queryGoodsDetail({ goodsId })).model

/** The goods of an order, as long as drivers can take them. */
export async function loadOpenGoods(orderId = '') {
  const { model } = await queryOrderGoodsDetail({ orderId })
  // A status outside the list is turned into undefined, so that `needed` reports closed goods and
  // an absent model alike.
  return needed(OPEN_STATUSES.includes(asText(model?.goodsStatus)) ? model : undefined, '货源已失效')
}

export async function prepareGoodsShare({ orderId }: Sharable): Promise<Shared> {
  // The goods come first, because the next two requests take their ids from the answer.
  const [goods, style] = await Promise.all([loadOpenGoods(orderId), loadCodeStyle()])
  const [detail, code] = await Promise.all([
    loadGoodsDetail(goods.goodsId),
    loadIdentifyCode({
      bizIdentifyCode: goods.goodsId,
      bizOrderNo: goods.orderId,
      qrType: '10',
      sharingCodeType: SHARING_CODE.goodsSource,
    }),
  ])
  const source = { detail: needed(detail), style, identifyCode: needed(code) }
  return {
    kind: 'goods',
    identifyCode: source.identifyCode,
    poster: picture(async () => (await posters()).drawGoodsPoster(source)),
    chatCard: picture(async () => (await posters()).drawChatCard(goods)),
  }
}

/** An order without a goods source brings a `loadDetail` of its own. */
export async function prepareCodeShare(
  { goodsId, orderId, goodsQrCode }: Sharable,
  loadDetail = (): Promise<GoodsSourceDetail | undefined> => loadGoodsDetail(goodsId),
): Promise<Shared> {
  // `then` hands over the value alone, so `needed` complains with its default text.
  const [detail, style] = await Promise.all([loadDetail().then(needed), loadCodeStyle()])
  const goodsCode = asText(goodsQrCode) || asText(detail.goodsSource?.goodsQrCode)
  const bizOrderNo = detail.goodsSource?.orderId || orderId
  const opensSearch = usesGoodsCodes(style)
  // The goods code goes before the goods id, and that before the order number. The sharing type
  // follows `goodsId` alone: with code C1 and no goodsId, C1 is sent with type 50.
  const [codeTitle, code] = await Promise.all([
    // Only that kind of poster prints it.
    opensSearch && goodsCode ? loadCodeTitle(goodsCode) : undefined,
    loadIdentifyCode({
      bizIdentifyCode: goodsCode || goodsId || bizOrderNo,
      bizOrderNo,
      qrType: opensSearch ? '20' : '10',
      sharingCodeType: goodsId ? SHARING_CODE.goodsSource : SHARING_CODE.order,
    }),
  ])
  const source = { detail, style, goodsCode, codeTitle, identifyCode: needed(code) }
  return {
    kind: 'code',
    identifyCode: source.identifyCode,
    opensSearch,
    poster: picture(async () => (await posters()).drawCodePoster(source)),
  }
}
