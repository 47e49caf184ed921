import { Big } from 'big.js'
import { reactive, toRef } from 'vue'
import type { CarrierOrder } from '@/api/orders/carrier-orders'
import { isTmsManualOrder } from '@/api/orders/order-kinds'
import type { Tag } from '@/components/card/TagRow.vue'
import { getTransportTypeName } from '@/features/cargo/transport-types'
import { cargoLine } from '@/features/goods/card/card-texts'
import { labelOf, pricingUnitName, useGoodsDictionaries } from '@/features/goods/labels'
import { useDictionary } from '@/features/platform/dictionaries'
import { enquiryTone } from '@/features/pricing/enquiry-tone'
import { formatDate } from '@/utils/dates'
import { asText, isSameCode } from '@/utils/text'

/** The words of goods sources, but for the kinds of enquiry, of which orders have their own. */
export const useCarrierOrderDicts = () =>
  reactive({
    entrustTypes: toRef(useGoodsDictionaries(), 'entrustTypes'),
    enquiryTypes: useDictionary('pvx_enquiry_type'),
  })

export type OrderDictionaries = ReturnType<typeof useCarrierOrderDicts>

export function orderTags(order: CarrierOrder, { entrustTypes, enquiryTypes }: OrderDictionaries): Tag[] {
  const transport = { text: getTransportTypeName(order.transportType) }
  // The others tell how it was put out to carriers.
  if (isTmsManualOrder(order.createSource)) return [transport]
  return [
    { text: labelOf(entrustTypes, order.entrustType) },
    { text: labelOf(enquiryTypes, order.enquiryType), tone: enquiryTone(order.enquiryType) },
    { text: asText(order.enquiryRange) && (isSameCode(order.enquiryRange, 10) ? '公开' : '指定') },
    transport,
    { text: isSameCode(order.fullProcessFlag, 10) && '全流程' },
  ]
}

export const orderCargoLine = (order: CarrierOrder) =>
  cargoLine({ ...order, loadType: (order.orderCgoDetlList?.length ?? 0) > 1 ? 2 : order.loadType })

/** Digits count seconds or milliseconds. A text that is no time stays as it is. */
export function formatOrderTime(value?: number | string) {
  const text = asText(value)
  if (!/^\d+$/.test(text)) return text && (formatDate(text) || text)
  const count = Number(text)
  return formatDate(count < 1e12 ? count * 1000 : count) || text
}

export function quantityLine(order: CarrierOrder) {
  const unit = pricingUnitName(order.settUnit)
  const total = asText(order.pricingTotalQuantity ?? order.totalQuantity)
  const taken = Big(Number(total) || 0).minus(Number(order.remainQuantity) || 0)
  const dealt = asText(order.clinchQuantity) || Math.max(taken.toNumber(), 0)
  const time = formatOrderTime(order.createTime || order.quoteDealTime)
  return [total && `共${total}${unit}`, `成交${dealt}${unit}`, time].filter(Boolean).join(' | ')
}
