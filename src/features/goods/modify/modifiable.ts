// What can be changed of a published goods source, and what it has now.
import type { PermissionItem } from '@/api/account/permissions'
import type { GoodsSourceDetail } from '@/api/goods/goods-detail-types'
import { queryGoodsDetail } from '@/api/goods/goods-sources'
import { QUICK } from '@/configs/publish-templates'
import { EnquiryRange, GoodsHall } from '@/configs/trade-codes'
import { isMultimodalTransport } from '@/features/cargo/transport-types'
import { pickFixDeductRule } from '@/features/pricing/fix-deduct'
import { loadPriceTypeList } from '@/features/pricing/price-types'
import type { PriceLimit } from '@/features/pricing/reference/price-limit'
import { ShipmentRights } from '@/features/shipment/rights'
import { resolveGoodsValidEndTimestamp } from '@/features/shipment/times/reserved-times'
import { toCompactDateTime } from '@/features/shipment/times/time-text'
import { loadRights, may } from '@/store/rights'
import { toTimestamp } from '@/utils/dates'
import { numberOf } from '@/utils/figures'
import { asText } from '@/utils/text'
import { toPricedGoods } from '../actions/priced-goods'
import { GoodsStatus, SubentrustStatus } from '../codes'
import { findsCarrier, findsDriver, hasFixedPrice, hasStatus, isEntrusted, isInvoiced } from '../kinds'
import { fetchPriceLimitByDetail } from '../price/price-limit'
import { BoardRights, GoodsRights } from '../rights'

/** The platform's dispatchers are at work, or have been. */
const SUBENTRUSTED = [SubentrustStatus.PROCESSING, SubentrustStatus.DONE]

/**
 * What toModifiable needs besides the detail. The scene chooses between the board's rights and the
 * ordinary ones.
 */
interface Circumstances {
  permissions: PermissionItem[]
  scene?: string
  limit?: PriceLimit
}

/**
 * The settlement terms take precedence over the source, and empty values fall through. Without the
 * right to designate, the range is public whatever has been stored.
 */
function scopeOf(
  { goodsSource: source = {}, settlementInfo: terms }: GoodsSourceDetail,
  mayDesignate: boolean,
) {
  const range = asText(terms?.enquiryRange) || asText(source.enquiryRange) || EnquiryRange.PUBLIC
  // A flag that isn't told gives NaN, and both NaN and 0 are falsy, so the default below steps in:
  // hidden for an invoiced goods source, shown for others.
  const flag = Number(terms?.plfDriverReceiveFlag || source.plfDriverReceiveFlag)
  return {
    enquiryRange: mayDesignate ? range : EnquiryRange.PUBLIC,
    plfDriverReceiveFlag: flag || (isInvoiced(source) ? GoodsHall.HIDDEN : GoodsHall.SHOWN),
  }
}

/** Undefined for a goods source that doesn't wait for its time. */
function reservationOf({ goodsSource: source = {}, transportType }: GoodsSourceDetail) {
  // A reservation needs a publishing time, the status PENDING_EFFECTIVE and a taker that isn't a
  // carrier. Multimodal transport has none even then; its type is read from the source first and
  // from the detail only if the source has null or undefined.
  const time = toCompactDateTime(source.resvPublishTime)
  const isWaiting = time && hasStatus(source, GoodsStatus.PENDING_EFFECTIVE) && !findsCarrier(source)
  if (!isWaiting || isMultimodalTransport(source.transportType ?? transportType)) return undefined
  const validity = {
    isNoInvoice: findsDriver(source) && !isInvoiced(source),
    loadEtimeRaw: source.loadEtime,
    goodsValidEndTimestamp: toTimestamp(source.goodsValidEtime),
  }
  // The inputs are returned beside the end that was resolved from them, so the end can be worked
  // out again from the same values.
  return { time, validity, end: resolveGoodsValidEndTimestamp(validity) }
}

/**
 * Derives everything from its arguments and loads nothing itself. It tolerates undefined parts of
 * the detail; that there is a goods source and a quantity is checked by loadModifiableGoods.
 */
export function toModifiable(
  goodsId: string,
  detail: GoodsSourceDetail,
  { permissions, scene, limit }: Circumstances,
) {
  const { goodsSource: source = {}, goodsInfo: goods = {}, settlementInfo, transportInfo } = detail
  const tmplType = asText(source.tmplType) || asText(detail.goodsSourceExt?.tmplType)
  const isSimple = tmplType === QUICK
  // This right and hidesAllDrivers take something away from whoever has them, hence the negations
  // here and at mayAskAllDrivers.
  const mayDesignate = !may(ShipmentRights.noDesignatedDrivers, permissions)
  const { hidesAllDrivers } = scene === 'tmsFindCarBoard' ? BoardRights : GoodsRights
  // The settlement and goods parts win over the source's own copies. Because of ??, a quantity of
  // 0 in goodsInfo is kept, and only null or undefined falls back to the source.
  const priced = toPricedGoods({
    ...source,
    roundingMode: settlementInfo?.roundingMode ?? source.roundingMode,
    pricingUnit: goods.pricingUnit ?? source.pricingUnit,
    pricingTotalQuantity: goods.pricingTotalQuantity ?? source.pricingTotalQuantity,
  })
  // The scope and isScopeTold are worked out separately: isScopeTold looks at the stored range
  // alone. A designated range read by someone who may not designate thus gives a public scope with
  // isScopeTold true, while no stored range gives a public scope with isScopeTold false. For a
  // simple goods source, deduction and reservation are left undefined.
  return {
    ...priced,
    goodsId,
    tmplType,
    limit,
    /** Only price and quantity can be changed. */
    isSimple,
    isPriceOptional: !hasFixedPrice(source),
    isInvoiced: isInvoiced(source),
    isEntrusted: isEntrusted(source),
    deduction: priced.deduction && !isSimple ? pickFixDeductRule({ ...source, ...detail }) : undefined,
    reservation: isSimple ? undefined : reservationOf(detail),

    scope: scopeOf(detail, mayDesignate),
    /** False where a default stands for it. */
    isScopeTold: Boolean(asText(settlementInfo?.enquiryRange) || asText(source.enquiryRange)),
    isScopeLocked: isEntrusted(source) || SUBENTRUSTED.includes(Number(source.subentrustStatus)),
    mayDesignate,
    mayAskAllDrivers: !may(hidesAllDrivers, permissions),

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
  // The three loads run side by side. If the rights fail to load, an empty list takes their place
  // and the page goes on; a failure of the detail or of the price types rejects the whole call.
  // The price types are awaited for their loading alone, and their result isn't used here.
  const [{ model }, permissions] = await Promise.all([
    queryGoodsDetail({ goodsId }, { refusalText: '获取货源详情失败' }),
    loadRights().catch(() => []),
    loadPriceTypeList(),
  ])
  // The published quantity is the least that may be sent.
  const quantity = numberOf(
    model?.goodsInfo?.pricingTotalQuantity ?? model?.goodsSource?.pricingTotalQuantity,
  )
  // A quantity of 0 passes, since only undefined is refused. Without this check a change could
  // start with no lower bound for its quantity.
  if (!model?.goodsSource || quantity === undefined) throw new Error('获取货源详情失败')
  // The price limit is asked for last because it takes the loaded detail, so it can't join the
  // loads above.
  return toModifiable(goodsId, model, { permissions, scene, limit: await fetchPriceLimitByDetail(model) })
}
