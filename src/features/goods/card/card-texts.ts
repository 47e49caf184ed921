/*
 * Builds the short texts and tags of a goods card from the raw fields of a goods source. The line
 * builders collect optional parts, drop the empty ones and join the rest, so a missing field
 * leaves no stray separator. Nothing here keeps state, and the same goods can read differently on
 * an order's board, which passes a scene.
 */
import { Big } from 'big.js'
import type { Tone } from '@/configs/codes'
import { CapacityType, PricingUnit } from '@/configs/trade-codes'
import { getTransportTypeName } from '@/features/cargo/transport-types'
import { labelOf } from '@/features/platform/dictionaries'
import { enquiryTone } from '@/features/pricing/enquiry-tone'
import { formatCnDateTime } from '@/features/shipment/times/time-text'
import { asText, isSameCode } from '@/utils/text'
import type { GoodsScene } from '../actions/step'
import {
  findsCarrier,
  findsDriver,
  isFullProcess,
  isFullProcessAgent,
  isPricedInclusive,
  isPublic,
  type Goods,
} from '../kinds'
import { pricingUnitName, type GoodsDictionaries } from '../labels'

const WHOLE_UNITS: string[] = [PricingUnit.CONTAINER, PricingUnit.VEHICLE]

export const MULTI_LOAD = 2

/**
 * Drops false, '', undefined and the number 0 before the conversion to text, which lets callers
 * write parts as `condition && text`.
 */
const present = (texts: unknown[]) => texts.filter(Boolean).map(asText)

/** '' when it has none. An agent, and an order's board, see what the driver gets. */
export function shownPrice(goods: Goods, scene?: GoodsScene) {
  const isInclusive = isPricedInclusive(goods) && !isFullProcessAgent(goods) && !scene
  return asText(isInclusive ? goods.inctaxUnitPrice : goods.exctaxUnitPrice)
}

export function dealtQuantity({ pricingTotalQuantity: total, remainQuantity: left, pricingUnit }: Goods) {
  // Tests the text and not the number, since 0 left is a valid rest and only a missing value
  // should end here.
  if (!asText(total) || !asText(left)) return ''
  // Containers and vehicles are counted whole, other units keep up to four decimals. `toFixed`
  // without an argument adds no zeros: 10.3 − 10.1 reads "0.2".
  const decimals = WHOLE_UNITS.includes(asText(pricingUnit)) ? 0 : 4
  return Big(total!).minus(left!).round(decimals).toFixed()
}

export function goodsTags(goods: Goods, dictionaries: GoodsDictionaries) {
  // Gives a list of one tag or none, so that `flat` below removes the tags without text.
  const tag = (text: unknown, tone: Tone = 'quiet') => (text ? [{ text: asText(text), tone }] : [])
  return [
    tag(labelOf(dictionaries.entrustTypes, goods.entrustType)),
    tag(labelOf(dictionaries.enquiryTypes, goods.enquiryType), enquiryTone(goods.enquiryType)),
    tag(!findsCarrier(goods) && labelOf(dictionaries.invoiceTypes, goods.invoiceType)),
    tag(CapacityType.wordOf(findsCarrier(goods) ? CapacityType.CARRIER : CapacityType.DRIVER)),
    tag(goods.enquiryRange && (isPublic(goods) ? '公开' : '指定')),
    tag(getTransportTypeName(goods.transportType)),
    tag(isFullProcess(goods) && '全流程'),
  ].flat()
}

/** What orders have, too. */
type Cargo = Pick<Goods, 'goodsName' | 'tempCtrlRangeDscr' | 'vehicleTypeLength' | 'loadType' | 'cgoCnt'> &
  Partial<Record<'goodsTotalWeight' | 'goodsTotalVolume', number | string>>

/**
 * A weight of 5 and a volume of 12 read "5吨 /12方" as one part between the bars. "等" marks a mixed
 * load, and on a board also more than one cargo.
 */
export function cargoLine(goods: Cargo, scene?: GoodsScene) {
  const { goodsTotalWeight: weight, goodsTotalVolume: volume } = goods
  return present([
    goods.goodsName,
    goods.tempCtrlRangeDscr,
    present([weight && `${weight}吨`, volume && `${volume}方`]).join(' /'),
    (isSameCode(goods.loadType, MULTI_LOAD) || (scene && Number(goods.cgoCnt) > 1)) && '等',
    goods.vehicleTypeLength,
  ]).join(' | ')
}

/**
 * A dealt quantity of 0 still shows, because it arrives as the text "0", which is truthy. Only an
 * unknown one is left out.
 */
export function quantityLine(goods: Goods) {
  const unit = pricingUnitName(goods.pricingUnit)
  const total = asText(goods.pricingTotalQuantity)
  const dealt = dealtQuantity(goods)
  return present([total && `共${total}${unit}`, dealt && `成交${dealt}${unit}`, goods.createTime]).join(' | ')
}

/**
 * Only goods that look for a driver show a planned publishing time, while a planned price change
 * shows for all. A time that can't be formatted appears as it came.
 */
export function reservationLines(goods: Goods) {
  const line = (label: string, time?: string) =>
    asText(time) && label + (formatCnDateTime(time) || asText(time))
  return present([
    findsDriver(goods) && line('预约发布时间：', goods.resvPublishTime),
    line('预约改价时间：', goods.resvChgPriceTime),
  ])
}
