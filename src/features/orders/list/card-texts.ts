/*
 * Puts an order's codes, quantities and times into the words of its card. The dictionaries come
 * from useCarrierOrderDicts and are handed to orderTags, while the other functions need the order
 * alone. Quantities are subtracted as decimals and turned to text before they are tested, so that
 * a zero still counts as a figure.
 */
import { reactive, toRef } from 'vue'
import type { CarrierOrder } from '@/api/orders/carrier-orders'
import { isTmsManualOrder } from '@/api/orders/order-kinds'
import type { Tag } from '@/components/card/TagRow.vue'
import { EnquiryRange, FullProcessFlag } from '@/configs/trade-codes'
import { getTransportTypeName } from '@/features/cargo/transport-types'
import { cargoLine, MULTI_LOAD } from '@/features/goods/card/card-texts'
import { pricingUnitName, useGoodsDictionaries } from '@/features/goods/labels'
import { labelOf, useDictionary } from '@/features/platform/dictionaries'
import { enquiryTone } from '@/features/pricing/enquiry-tone'
import { formatDate } from '@/utils/dates'
import { decimalOf } from '@/utils/figures'
import { asText, isSameCode } from '@/utils/text'

/** The words of goods sources, but for the kinds of enquiry, of which orders have their own. */
export const useCarrierOrderDicts = () =>
  reactive({
    entrustTypes: toRef(useGoodsDictionaries(), 'entrustTypes'),
    enquiryTypes: useDictionary('pvx_enquiry_type'),
  })

/**
 * The refs are unwrapped by reactive, so the lists are read without .value and plain arrays fit
 * the type as well.
 */
export type OrderDictionaries = ReturnType<typeof useCarrierOrderDicts>

export function orderTags(order: CarrierOrder, { entrustTypes, enquiryTypes }: OrderDictionaries): Tag[] {
  const transport = { text: getTransportTypeName(order.transportType) }
  // The others tell how it was put out to carriers.
  if (isTmsManualOrder(order.createSource)) return [transport]
  return [
    { text: labelOf(entrustTypes, order.entrustType) },
    { text: labelOf(enquiryTypes, order.enquiryType), tone: enquiryTone(order.enquiryType) },
    {
      text:
        asText(order.enquiryRange) && (isSameCode(order.enquiryRange, EnquiryRange.PUBLIC) ? '公开' : '指定'),
    },
    transport,
    { text: isSameCode(order.fullProcessFlag, FullProcessFlag.YES) && '全流程' },
  ]
}

/**
 * More than one entry in the cargo details overrides the order's own loadType, which adds the 等 at
 * the end of the line.
 */
export const orderCargoLine = (order: CarrierOrder) =>
  cargoLine({ ...order, loadType: (order.orderCgoDetlList?.length ?? 0) > 1 ? MULTI_LOAD : order.loadType })

/** A text that is no time stays as it is. */
export const formatOrderTime = (value?: number | string) => formatDate(value) || asText(value)

export function quantityLine(order: CarrierOrder) {
  const unit = pricingUnitName(order.settUnit)
  // A pricing total of 0 is kept; only null or undefined falls back to totalQuantity.
  const total = asText(order.pricingTotalQuantity ?? order.totalQuantity)
  const whole = decimalOf(total)
  const left = decimalOf(order.remainQuantity)
  // Needs both figures, or no difference is shown. More left than there was in all counts as
  // nothing taken: 6 less 7 gives 0.
  const taken = whole && left && Math.max(whole.minus(left).toNumber(), 0)
  // The service's own dealt quantity comes first. As text, its 0 is "0" and therefore not replaced
  // by the difference.
  const dealt = asText(order.clinchQuantity) || asText(taken)
  const time = formatOrderTime(order.createTime || order.quoteDealTime)
  return [total && `共${total}${unit}`, dealt && `成交${dealt}${unit}`, time].filter(Boolean).join(' | ')
}
