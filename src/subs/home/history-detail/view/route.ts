import type { Tone } from '@/components/card/StatusTag.vue'
import { getTransportTypeName } from '@/features/cargo/transport-types'
import { findsCarrier, findsDriver, isFullProcess, isInvoiced, isPublic } from '@/features/goods/kinds'
import { labelOf } from '@/features/goods/labels'
import { readAddress } from '@/features/places/address/spellings'
import { isCarrierView, type Shown } from './shown'

/** Only these have business hours, a volume and pictures. */
export const isInvoicedForDrivers = ({ goods }: Shown) => !findsCarrier(goods) && isInvoiced(goods)

export function tagsOf(shown: Shown) {
  const { goods, detail, words } = shown
  const tags: [text: string | false | 0 | undefined, tone?: Tone][] = [
    [labelOf(words.entrustTypes, goods.entrustType)],
    [labelOf(words.enquiryTypes, goods.enquiryType), 'success'],
    [findsDriver(goods) && labelOf(words.invoiceTypes, goods.invoiceType)],
    [!isCarrierView(shown) && (findsCarrier(goods) ? '找承运商' : '找司机')],
    [goods.enquiryRange && (isPublic(goods) ? '公开' : '指定')],
    [getTransportTypeName(goods.transportType ?? detail.settlementInfo?.transportType)],
    [isFullProcess(goods) && '全流程'],
  ]
  return tags.flatMap(([text, tone = 'brand']) => (text ? [{ text, tone }] : []))
}

export function endsOf(shown: Shown) {
  const { loadStartTime, loadEndTime, unLoadStartTime, unLoadEndTime } = isInvoicedForDrivers(shown)
    ? shown.goods
    : {}
  const line = {
    ...shown.detail.lineAddress,
    loadStartTime,
    loadEndTime,
    unloadStartTime: unLoadStartTime,
    unloadEndTime: unLoadEndTime,
  }
  return { load: readAddress('loadWithUnit', line), unload: readAddress('unloadWithUnit', line) }
}
