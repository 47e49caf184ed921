/*
 * Turns a row of the board into a share code with its poster. prepareShareCode loads the detail,
 * the company's style and the names side by side, asks the server for a code, builds the link from
 * that code and draws the poster last, since each of these steps needs the result of the one
 * before. A row with a goodsId is shared as a goods source, any other as a sub-order, and this
 * choice affects the detail, the code request and the link alike.
 */
import { printUserGoodsQrCode, queryUserQRCodeConfig, type UserGoodsCodeStyle } from '@/api/goods/goods-code'
import { queryGoodsDetail } from '@/api/goods/goods-sources'
import { getSubOrderDetail, toGoodsDetailModel } from '@/api/orders/sub-orders'
import { DictCode } from '@/api/platform/dictionaries'
import { APP_CONSTANTS } from '@/configs/app-constants'
import { picture } from '@/features/goods/share/picture'
import { landingLink } from '@/features/goods/share/posters/landing-link'
import { needed, SHARING_CODE, type Sharable } from '@/features/goods/share/prepare'
import type { Shared } from '@/features/goods/share/share-store'
import { labelOf, loadDictionary } from '@/features/platform/dictionaries'
import { getPriceUnitSuffix, loadPriceTypeList } from '@/features/pricing/price-types'
import { ownCompanyId } from '@/store/own-company'
import { getMiniProgramEnvVersion } from '@/utils/routes/page-stack'
import { asText } from '@/utils/text'

/**
 * Brings a sub-order into the shape of a goods detail, so that the poster's texts needn't tell the
 * two apart. Gives undefined when the answer has no model.
 */
export async function loadSubOrderDetail(orderId: string) {
  const { model } = await getSubOrderDetail({ orderId })
  return model ? toGoodsDetailModel(model) : undefined
}

/** Empty, which is the plainest poster, when it can't be had. */
async function loadStyle(companyId: string): Promise<UserGoodsCodeStyle> {
  try {
    // Without a company id nothing is asked: the empty string falls through to the empty style, as
    // does an answer without entries.
    return (companyId && (await queryUserQRCodeConfig({ companyId, bizType: '1' })).model?.[0]) || {}
  } catch (error) {
    console.error('[TMS 分享码] 获取二维码样式配置失败', error)
    return {}
  }
}

/** The code stands for the goods source where there is one, else for the sub-order itself. */
const subjectOf = (goodsId: string, bizOrderNo: string) =>
  goodsId
    ? { bizOrderNo, bizIdentifyCode: goodsId, sharingCodeType: SHARING_CODE.goodsSource }
    : {
        bizOrderNo,
        bizIdentifyCode: bizOrderNo,
        sharingCodeType: SHARING_CODE.order,
        bizModelType: '80' as const,
      }

/** A sub-order's share code with its finished poster. */
export async function prepareShareCode(row: Sharable): Promise<Shared> {
  const goodsId = asText(row.goodsId)
  const orderId = asText(row.orderId)
  const companyId = ownCompanyId()
  needed(goodsId || orderId, '货源号或子订单号缺失，无法生成分享码')

  // The style and the pack names have fallbacks of their own, so their failure costs only looks or
  // a label. A failure of the detail or of the price types rejects the whole preparation.
  const [found, style, packs] = await Promise.all([
    goodsId ? queryGoodsDetail({ goodsId }).then(({ model }) => model) : loadSubOrderDetail(orderId),
    loadStyle(companyId),
    loadDictionary(DictCode.PVX_PACK_TYPE).catch(() => []),
    loadPriceTypeList(),
  ])
  const detail = needed(found, '未获取到分享码详情')
  // The order number in the loaded detail goes before the row's own, which only steps in when the
  // detail has none.
  const bizOrderNo = needed(asText(detail.goodsSource?.orderId) || orderId, '货源订单号缺失，无法生成分享码')

  const { model: codes } = await printUserGoodsQrCode({
    ...subjectOf(goodsId, bizOrderNo),
    inviteBizId: companyId,
    inviteBizType: '10',
    sourceType: APP_CONSTANTS.sysType,
    qrType: asText(style.qrType) || '20',
  })
  const identifyCode = needed(codes?.[0], '未获取到分享码数据')

  // The suffix begins with "&", so it relies on landingLink having started the query already. Only
  // a sub-order's link carries the version.
  const link =
    landingLink('code', identifyCode) + (goodsId ? '' : `&env_version=${getMiniProgramEnvVersion()}`)
  const { packType, packTypeName, pricingUnit } = detail.goodsInfo ?? {}
  // The name sent with the goods wins. The dictionary is consulted only without it, and is an
  // empty list if it failed to load.
  const names = { pack: packTypeName || labelOf(packs, packType), priceUnit: getPriceUnitSuffix(pricingUnit) }
  // The canvas and the QR encoder load with the first poster.
  const poster = picture(async () => (await import('./poster')).drawShareCode({ detail, style, names }, link))
  // Drawing is awaited here, so whoever receives the result has a poster that is already finished.
  needed(await poster.draw(), '分享码海报生成失败')
  return { kind: 'goods', identifyCode, poster }
}
