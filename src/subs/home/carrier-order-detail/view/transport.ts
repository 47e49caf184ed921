/*
 * Builds the rows on cargo, vehicle and range, for which `transportRows` joins the results of
 * `cargoRows` and `vehicleText`. Both look at the order first and turn to its goods source for
 * what is missing. `photosOf` and `baseRows` stand apart and need only the order's record.
 */
import type { CarrierOrderDetail } from '@/api/orders/carrier-orders'
import { shownRows, type Info } from '@/components/card/info'
import { EnquiryRange } from '@/configs/trade-codes'
import { cargoText } from '@/features/cargo/cargo-text'
import { distanceText } from '@/features/places/route/stops'
import { labelOf } from '@/features/platform/dictionaries'
import { formatDate } from '@/utils/dates'
import { asText, isSameCode } from '@/utils/text'
import { hasSeveralStops, type Shown } from './shown'

type Amount = number | string | undefined

function cargoOf(shown: Shown, name: string | undefined, tonnes: Amount, volume: Amount, quantity: Amount) {
  const { order, parent, unit, words } = shown
  // Priced by the tonne, the quantity would say the weight twice. With a weight of 30 and a
  // quantity of 30 in 吨 only the weight is passed on; without a weight the quantity stays as
  // '30吨'.
  const repeatsWeight = unit === '吨' && tonnes
  return cargoText({
    name,
    temperature: order.tempCtrlRangeDscr,
    tonnes,
    volume,
    pack: labelOf(words.packTypes, order.packType || parent.goodsInfo?.packType),
    quantity: quantity && unit && !repeatsWeight ? `${quantity}${unit}` : '',
  })
}

function cargoRows(shown: Shown): Info[] {
  const { order } = shown
  const lines = order.orderCgoDetlList ?? []
  // Separate rows need both a tour and more than one line; they are numbered from 1. In other
  // cases the order's own name and totals make a single row, even if there is one cargo line.
  if (hasSeveralStops(order) && lines.length > 1)
    return lines.map(({ cgoName, cgoWt, cgoVol, cgoCnt }, index) => ({
      label: `货物${index + 1}`,
      value: cargoOf(shown, cgoName, cgoWt, cgoVol, cgoCnt),
    }))
  const { goodsName, goodsTotalWeight, goodsTotalVolume, pricingTotalQuantity } = order
  const value = cargoOf(shown, goodsName, goodsTotalWeight, goodsTotalVolume, pricingTotalQuantity)
  return [{ label: '货物', value }]
}

function vehicleText({ order, parent: { transportInfo, goodsSource, goodsInfo } }: Shown) {
  // The sequence is the precedence: the order itself, then the parent's transport info, and so on
  // down to the goods info. An empty text doesn't end the search, because `find(Boolean)` passes
  // over it.
  const told = [
    order,
    transportInfo,
    order.transportInfo,
    goodsSource?.transportInfo,
    goodsSource,
    goodsInfo?.transportInfo,
    goodsInfo,
  ]
  return told.map(record => record?.vehicleTypeLength).find(Boolean)
}

export function transportRows(shown: Shown) {
  const { isCarrier, order } = shown
  // Any range but the public one reads as assigned and names the driver.
  const range = isSameCode(order.enquiryRange, EnquiryRange.PUBLIC)
    ? '公开'
    : `指定：${asText(order.driverName)}`
  // Range and remark are for the carrier only, and the remark also needs a text; otherwise a falsy
  // entry takes the row's place.
  return shownRows([
    ...cargoRows(shown),
    { label: '车辆', value: vehicleText(shown) },
    isCarrier && { label: '范围', value: range },
    isCarrier && order.goodsSourceRemark && { label: '备注', value: order.goodsSourceRemark },
  ])
}

/**
 * Attachments without an address are left out, and a missing list gives an empty one, so callers
 * can always iterate.
 */
export const photosOf = (order: CarrierOrderDetail) =>
  order.mvqeGoodsAttachmentList?.flatMap(({ attachmentUrl: url }) => (url ? { url } : [])) ?? []

/** Of an order that was entered by hand. */
export const baseRows = (order: CarrierOrderDetail): Info[] => [
  { label: '别名', value: order.alias },
  { label: '客户名称', value: order.customerName },
  { label: '经办人', value: order.handlerName },
  { label: '开单时间', value: formatDate(order.billTime) },
  { label: '所属组织', value: order.carrierOrgName },
  { label: '线路简称', value: order.lineUsualAddrAbbr },
  { label: '线路里程', value: distanceText(order.lineMil) },
]
