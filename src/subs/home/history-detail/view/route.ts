import type { Tone } from '@/configs/codes'
import { getTransportTypeName } from '@/features/cargo/transport-types'
import { findsCarrier, findsDriver, isFullProcess, isInvoiced, isPublic } from '@/features/goods/kinds'
import { regionText, SIDES, type Address, type Side } from '@/features/places/address/address'
import { readAddress } from '@/features/places/address/spellings'
import type { ShownStop } from '@/features/places/route/stops'
import { labelOf } from '@/features/platform/dictionaries'
import { enquiryTone } from '@/features/pricing/enquiry-tone'
import { UnitConverter } from '@/utils/units'
import { isCarrierView, type Shown } from './shown'

const UNIT_LABELS = { load: '发货单位：', unload: '收货单位：' }

/** Only these have business hours, a volume and pictures. */
export const isInvoicedForDrivers = ({ goods }: Shown) => !findsCarrier(goods) && isInvoiced(goods)

export function tagsOf(shown: Shown) {
  const { goods, detail, words } = shown
  const tags: [text: string | false | 0 | undefined, tone?: Tone][] = [
    [labelOf(words.entrustTypes, goods.entrustType)],
    [labelOf(words.enquiryTypes, goods.enquiryType), enquiryTone(goods.enquiryType)],
    [findsDriver(goods) && labelOf(words.invoiceTypes, goods.invoiceType)],
    [!isCarrierView(shown) && (findsCarrier(goods) ? '找承运商' : '找司机')],
    [goods.enquiryRange && (isPublic(goods) ? '公开' : '指定')],
    [getTransportTypeName(goods.transportType ?? detail.settlementInfo?.transportType)],
    [isFullProcess(goods) && '全流程'],
  ]
  return tags.flatMap(([text, tone]) => (text ? [{ text, tone }] : []))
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

function stopOf(side: Side, address: Address): ShownStop {
  const { detail, contact, phone, opensAt, closesAt, unitName } = address
  const lines = [
    detail,
    `${contact} ${phone}`.trim(),
    opensAt && `营业时间：${opensAt}-${closesAt}`,
    unitName && UNIT_LABELS[side] + unitName,
  ]
  return { side, title: regionText(address, ' '), lines }
}

export function routeOf(shown: Shown) {
  const ends = endsOf(shown)
  const km = UnitConverter.distanceForDisplay(Number(shown.detail.lineAddress?.transportMileage))
  return {
    tags: tagsOf(shown),
    stops: SIDES.map(side => stopOf(side, ends[side])),
    mileage: `运输里程 ${km || ''}KM`,
    goodsId: shown.goods.goodsId,
    ends,
  }
}
