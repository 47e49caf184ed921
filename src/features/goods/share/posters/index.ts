/*
 * Gathers what each poster needs, picks its layout and hands the finished tree to drawPoster. The
 * two posters with a QR code start from loadValues, which adds the unit and the link to the values
 * read from the detail; the chat card works on the order's goods and has no link.
 */
import type { GoodsCodeStyle } from '@/api/goods/goods-code'
import type { GoodsSourceDetail } from '@/api/goods/goods-sources'
import type { OrderGoods } from '@/api/goods/order-goods'
import { DictCode } from '@/api/platform/dictionaries'
import { Switch } from '@/configs/trade-codes'
import { resolveCompanyKind } from '@/features/account/company-kind'
import { labelOf, loadDictionary } from '@/features/platform/dictionaries'
import { loadPriceTypeName } from '@/features/pricing/price-types'
import { drawPoster } from '@/kit/poster/draw'
import { useSystemStore } from '@/store/system'
import { useUserStore } from '@/store/user'
import { isSameCode } from '@/utils/text'
import { usesGoodsCodes } from '../goods-code'
import { chatCard } from './chat-card'
import { compactPoster, largePoster, standardPoster } from './code-poster'
import { codeTexts } from './code-texts'
import { goodsPoster } from './goods-poster'
import { landingLink } from './landing-link'
import { readPosterValues } from './values'

const FREIGHT_SHOWN = 10

// This folder, the canvas and the QR encoder load with the first poster.

interface PosterSource {
  detail: GoodsSourceDetail
  style: GoodsCodeStyle
  /**
   * Goes into the QR code's link. The goodsCode that drawCodePoster takes besides is the one
   * printed for people to read.
   */
  identifyCode: string
}

const SIMPLE_TEMPLATE = 50

/**
 * The key names the link's query parameter, and the goods poster and the code poster use different
 * ones. Without a pricing unit nothing is looked up, and the layouts cope with an empty unit.
 */
async function loadValues({ detail, style, identifyCode }: PosterSource, key: 'code' | 'shareCode') {
  const pricingUnit = detail.goodsInfo?.pricingUnit
  return {
    ...readPosterValues(detail, style),
    unit: (pricingUnit && (await loadPriceTypeName(pricingUnit))) || '',
    link: landingLink(key, identifyCode),
  }
}

/**
 * A missing type and one the dictionary doesn't know both end as 其他.
 */
async function packTypeNameOf(packType?: string) {
  const packs = await loadDictionary(DictCode.PVX_PACK_TYPE)
  return labelOf(packs, packType) || '其他'
}

export async function drawGoodsPoster(source: PosterSource) {
  const { goodsSource, goodsSourceExt, goodsInfo } = source.detail
  const [values, packName] = await Promise.all([
    loadValues(source, 'code'),
    packTypeNameOf(goodsInfo?.packType),
  ])
  // A person's business bears their name, which strangers needn't know in full.
  const isPerson =
    isSameCode(goodsSource?.tmplType || goodsSourceExt?.tmplType, SIMPLE_TEMPLATE) &&
    resolveCompanyKind(useUserStore().companyModel ?? {}) === 'personal'
  // Takes the first character, so 王 gives "王老板". An empty publisher gives undefined, and the title
  // then stays as it is.
  const [surname] = values.publisher
  return drawPoster(
    goodsPoster(values, { title: isPerson && surname ? `${surname}老板` : values.publisher, packName }),
  )
}

export async function drawCodePoster(source: PosterSource & { goodsCode: string; codeTitle?: string }) {
  const { style, goodsCode, codeTitle } = source
  const values = await loadValues(source, 'shareCode')
  const help = `认证完成即可使用二维码接单，遇到困难请联系 ${useSystemStore().customerServicePhone}`
  const poster = { ...values, texts: codeTexts(values, style, goodsCode), help }
  // Comes before the font check, so the large font has no effect for such a company. An empty
  // title must become undefined, or it would replace the layout's default title.
  if (usesGoodsCodes(style)) return drawPoster(compactPoster(poster, codeTitle || undefined))
  return drawPoster(
    isSameCode(style.isEnableLargeFont, Switch.ON) ? largePoster(poster) : standardPoster(poster),
  )
}

export async function drawChatCard(goods: OrderGoods) {
  const [packName, prices] = await Promise.all([
    packTypeNameOf(goods.packType),
    loadDictionary(DictCode.SHARE_ORICE_ENUM),
  ])
  // The freight shows only if the dictionary holds exactly one entry and that is 10; none, or
  // several, keep it hidden.
  const showsFreight = prices.length === 1 && isSameCode(prices[0]?.dictValue, FREIGHT_SHOWN)
  return drawPoster(chatCard(goods, { packName, showsFreight }))
}
