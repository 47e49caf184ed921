// What can be changed of a published goods source, and what it has now.
import type { PermissionItem } from '@/api/account/permissions'
import type { GoodsSourceDetail } from '@/api/goods/goods-detail-types'
import { queryGoodsDetail } from '@/api/goods/goods-sources'
import { getPermissionList, grants } from '@/features/account/usePermission'
import { isMultimodalTransport } from '@/features/cargo/transport-types'
import { pickFixDeductRule } from '@/features/pricing/fix-deduct'
import { loadPriceTypeList } from '@/features/pricing/price-types'
import type { PriceLimit } from '@/features/pricing/reference/price-limit'
import { hidesSpecifiedDriverEnquiry } from '@/features/shipment/dispatch/reach'
import { QUICK } from '@/features/shipment/templates/templates'
import { resolveGoodsValidEndTimestamp } from '@/features/shipment/times/reserved-times'
import { toCompactDateTime } from '@/features/shipment/times/time-text'
import { toTimestamp } from '@/utils/dates'
import { asText, isSameCode } from '@/utils/text'
import { toPricedGoods } from '../actions/priced-goods'
import { GoodsStatus } from '../codes'
import { findsCarrier, findsDriver, hasStatus, isEntrusted, isInvoiced } from '../kinds'
import { fetchPriceLimitByDetail } from '../price/price-limit'

/** Who has one of these isn't asked about all drivers of the platform. */
const HIDE_ALL_DRIVERS_FUNC_IDS = { board: '767572447972619', elsewhere: '364808323339136' }
/** The platform's dispatchers are at work, or have been. */
const SUBENTRUSTED = [30, 40]

interface Circumstances {
  permissions: PermissionItem[]
  scene?: string
  limit?: PriceLimit
}

function scopeOf(
  { goodsSource: source = {}, settlementInfo: terms }: GoodsSourceDetail,
  mayDesignate: boolean,
) {
  const range = asText(terms?.enquiryRange) || asText(source.enquiryRange) || '10'
  const flag = Number(terms?.plfDriverReceiveFlag || source.plfDriverReceiveFlag)
  return {
    enquiryRange: mayDesignate ? range : '10',
    plfDriverReceiveFlag: flag || (isInvoiced(source) ? 20 : 10),
  }
}

/** Undefined for a goods source that doesn't wait for its time. */
function reservationOf({ goodsSource: source = {}, transportType }: GoodsSourceDetail) {
  const time = toCompactDateTime(source.resvPublishTime)
  const isWaiting = time && hasStatus(source, GoodsStatus.PENDING_EFFECTIVE) && !findsCarrier(source)
  if (!isWaiting || isMultimodalTransport(source.transportType ?? transportType)) return undefined
  const validity = {
    isNoInvoice: findsDriver(source) && !isInvoiced(source),
    loadEtimeRaw: source.loadEtime,
    goodsValidEndTimestamp: toTimestamp(source.goodsValidEtime),
  }
  return { time, validity, end: resolveGoodsValidEndTimestamp(validity) }
}

export function toModifiable(
  goodsId: string,
  detail: GoodsSourceDetail,
  { permissions, scene, limit }: Circumstances,
) {
  const { goodsSource: source = {}, goodsInfo: goods = {}, settlementInfo, transportInfo } = detail
  const tmplType = asText(source.tmplType) || asText(detail.goodsSourceExt?.tmplType)
  const isSimple = tmplType === QUICK
  const mayDesignate = !hidesSpecifiedDriverEnquiry(permissions)
  const hidingId = HIDE_ALL_DRIVERS_FUNC_IDS[scene === 'tmsFindCarBoard' ? 'board' : 'elsewhere']
  const priced = toPricedGoods({
    ...source,
    roundingMode: settlementInfo?.roundingMode ?? source.roundingMode,
    pricingUnit: goods.pricingUnit ?? source.pricingUnit,
    pricingTotalQuantity: goods.pricingTotalQuantity ?? source.pricingTotalQuantity,
  })
  return {
    ...priced,
    goodsId,
    tmplType,
    limit,
    /** Only price and quantity can be changed. */
    isSimple,
    isPriceOptional: !isSameCode(source.enquiryType, 20),
    isInvoiced: isInvoiced(source),
    isEntrusted: isEntrusted(source),
    deduction: priced.deduction && !isSimple ? pickFixDeductRule({ ...source, ...detail }) : undefined,
    reservation: isSimple ? undefined : reservationOf(detail),

    scope: scopeOf(detail, mayDesignate),
    isScopeLocked: isEntrusted(source) || SUBENTRUSTED.includes(Number(source.subentrustStatus)),
    mayDesignate,
    mayAskAllDrivers: !grants(permissions, hidingId),

    lacksVehicle: !asText(source.vehicleTypeLength || transportInfo?.vehicleTypeLength),
    /** What the vehicles have to suit. */
    load: {
      goodsName: goods.goodsName,
      goodsType: goods.goodsType || goods.goodsTypeCode,
      goodsTotalWeight: goods.goodsTotalWeight,
      goodsTotalVolume: goods.goodsTotalVolume,
      pricingTotalQuantity: goods.pricingTotalQuantity,
      pricingUnit: goods.pricingUnit,
      tempCtrlRangeType: Number(goods.tempCtrlRangeType) || 0,
    },
  }
}

export type ModifiableGoods = ReturnType<typeof toModifiable>

export async function loadModifiableGoods(goodsId: string, scene?: string) {
  const [{ model }, permissions] = await Promise.all([
    queryGoodsDetail({ goodsId }, { refusalText: '获取货源详情失败' }),
    getPermissionList().catch(() => []),
    loadPriceTypeList(),
  ])
  if (!model?.goodsSource) throw new Error('获取货源详情失败')
  return toModifiable(goodsId, model, { permissions, scene, limit: await fetchPriceLimitByDetail(model) })
}
