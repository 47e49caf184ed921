import type { GoodsSourceDetail } from '@/api/goods/goods-detail-types'
import { queryGoodsDetail } from '@/api/goods/goods-sources'
import { findB2BCarrierOrderDetail, type CarrierOrderDetail } from '@/api/orders/carrier-orders'
import { isRoadTransportType } from '@/features/cargo/transport-types'
import { resolveOrderTransportType } from '@/features/orders/tms-waybill'
import { SIDES, type Address, type Side } from '@/features/places/address/address'
import { metresToKmText } from '@/features/places/address/mileage'
import { readAddress } from '@/features/places/address/spellings'
import { usePriceTypeStore } from '@/store/price-type'
import { formatDate } from '@/utils/dates'
import { numberOf } from '@/utils/figures'
import { filledOf, type AllOf } from '@/utils/records'
import { asText, joined } from '@/utils/text'
import { newTmsForm, type TmsWaybillForm } from '../form/form'
import { newGoodsRow, type Measure, type TmsGoodsRow } from '../form/goods'
import { newStop, type TmsStop } from '../form/stops'
import { named, userAsHandler } from '../parties/people'
import { usablePricingUnit } from './pricing-unit'

/** No waybill can be made of it, however often that is tried. The message says why. */
export class UnfitOrder extends Error {}

/** Region and position come from the goods source, if it has them; house number and contact from the order. */
function stopOf(side: Side, order: CarrierOrderDetail, { lineAddress }: GoodsSourceDetail) {
  const ordered = readAddress(side, order)
  const offered = readAddress(side, lineAddress)
  const place: Address = { ...ordered, ...filledOf(offered) }
  const siteName = side === 'load' ? order.startSiteShortName : order.endSiteShortName
  return newStop(side, {
    ...place,
    shortName: offered.shortName || siteName || joined(' ', place.provinceName, place.cityName),
    detail: ordered.detail || offered.detail,
    contact: ordered.contact || offered.contact,
    phone: ordered.phone || offered.phone,
    earliest: formatDate(order[`${side}Stime`]),
    latest: formatDate(order[`${side}Etime`]),
  } satisfies AllOf<TmsStop, 'key' | 'side' | 'legDistance'>)
}

/** Fields of goods rows that are named after one of the company's goods names. */
type OfOwnName = 'nameId' | 'auditStatus' | 'pricingMethod'
/** Fields that the order doesn't have: each waybill made from it has its own. */
type Entered =
  | 'alias'
  | 'openingTime'
  | 'orgId'
  | 'orgName'
  | 'storedTotals'
  | 'fees'
  | 'capacity'
  | 'transport'
  | 'remark'

/** A waybill for a part of what the company has to carry: route and goods are the order's. */
export async function formOfCarrierOrder(goodsId: string, orderId?: string) {
  const units = usePriceTypeStore()
  const [{ model: order }, { model: detail }, knownUnits] = await Promise.all([
    findB2BCarrierOrderDetail({ goodsId, orderId }),
    queryGoodsDetail({ goodsId }),
    units.fetchPriceTypeList(),
  ])
  if (!order) throw new UnfitOrder('获取承运订单失败')
  if (!detail) throw new UnfitOrder('获取货源失败')
  if (!isRoadTransportType(resolveOrderTransportType(order, detail)))
    throw new UnfitOrder('当前订单运输类型不支持创建TMS运单')
  const remainQuantity = numberOf(order.remainQuantity) ?? 0
  if (remainQuantity <= 0) throw new UnfitOrder('货源剩余数量不足')
  // Without its unit there is no telling how much of the order a waybill takes.
  if (!knownUnits.length) throw new Error('加载订单失败')

  const { goodsSource: source, goodsInfo: goods, lineAddress: line } = detail
  const unit = asText(order.settUnit ?? source?.settUnit)
  const unitName = asText(units.getPriceTypeByType(unit)?.pricingTypeName)
  const lineId = asText(line?.lineId ?? order.lineId)
  return newTmsForm({
    origin: { scene: 'carrier' as const, order: { goodsId, unitName, remainQuantity } },
    stops: SIDES.map(side => stopOf(side, order, detail)),
    line: lineId ? named(lineId, line?.lineShortName || order.lineShortName) : undefined,
    lineMileage: lineId ? metresToKmText(line?.lineMileage ?? order.lineMileage) : '',
    transportMileage: numberOf(order.transportMileage ?? source?.transportMileage ?? line?.transportMileage),
    customer: named(order.customerId, order.customerName || order.shipperCompanyName),
    handler: userAsHandler(),
    goods: [
      newGoodsRow({
        name: asText(order.goodsName || goods?.goodsName),
        category: asText(goods?.goodsType ?? order.goodsType),
        pack: asText(goods?.packType ?? order.packType),
      } satisfies AllOf<TmsGoodsRow, 'key' | Measure | OfOwnName>),
    ],
    pricingMethod: await usablePricingUnit(unit || source?.pricingUnit || order.pricingUnit),
  } satisfies AllOf<TmsWaybillForm, Entered>)
}
