/*
 * Builds the head of the page: tags, the two stops and the mileage. `endsOf` reads both addresses
 * from the detail's line address, `stopOf` turns each into a title and lines, and `routeOf` puts
 * them together. It passes the addresses on as `ends` too, so that they needn't be read twice.
 */
import type { Tag } from '@/components/card/TagRow.vue'
import { CapacityType } from '@/configs/trade-codes'
import { getTransportTypeName } from '@/features/cargo/transport-types'
import { rangeTag } from '@/features/goods/detail-texts'
import { findsCarrier, findsDriver, isFullProcess, isInvoiced } from '@/features/goods/kinds'
import { regionText, SIDES, type Address, type Side } from '@/features/places/address/address'
import { readAddress } from '@/features/places/address/spellings'
import { distanceText, type ShownStop } from '@/features/places/route/stops'
import { labelOf } from '@/features/platform/dictionaries'
import { enquiryTone } from '@/features/pricing/enquiry-tone'
import { joined } from '@/utils/text'
import { isCarrierView, type Shown } from './shown'

const UNIT_LABELS = { load: '发货单位：', unload: '收货单位：' }

/** Only these have business hours, a volume and pictures. */
export const isInvoicedForDrivers = ({ goods }: Shown) => !findsCarrier(goods) && isInvoiced(goods)

function tagsOf(shown: Shown): Tag[] {
  const { goods, detail, words } = shown
  // Whatever doesn't look for a carrier is tagged as looking for drivers.
  const taker = findsCarrier(goods) ? CapacityType.CARRIER : CapacityType.DRIVER
  // The order here is the order of the tags. Entries whose text is false or empty aren't filtered
  // out at this point. The transport type of the goods goes before that of the settlement.
  return [
    { text: labelOf(words.entrustTypes, goods.entrustType) },
    { text: labelOf(words.enquiryTypes, goods.enquiryType), tone: enquiryTone(goods.enquiryType) },
    { text: findsDriver(goods) && labelOf(words.invoiceTypes, goods.invoiceType) },
    { text: !isCarrierView(shown) && CapacityType.wordOf(taker) },
    rangeTag(goods.enquiryRange),
    { text: getTransportTypeName(goods.transportType ?? detail.settlementInfo?.transportType) },
    { text: isFullProcess(goods) && '全流程' },
  ]
}

export function endsOf(shown: Shown) {
  // The hours come from the goods, not from the line address. An `unLoadStartTime` of '08:00' is
  // read with invoice type 20 and ignored with 10.
  const { loadStartTime, loadEndTime, unLoadStartTime, unLoadEndTime } = isInvoicedForDrivers(shown)
    ? shown.goods
    : {}
  // The hours must come after the spread: where they don't apply they are undefined and so blank
  // out any that the line address holds. The goods spell them `unLoad`, the address reader takes
  // `unload`.
  const line = {
    ...shown.detail.lineAddress,
    loadStartTime,
    loadEndTime,
    unloadStartTime: unLoadStartTime,
    unloadEndTime: unLoadEndTime,
  }
  return { load: readAddress('loadWithUnit', line), unload: readAddress('unloadWithUnit', line) }
}

/**
 * Lines keep their order, and one without content is left falsy in the list. The hours hang on the
 * opening time alone.
 */
function stopOf(side: Side, address: Address): ShownStop {
  const { detail, contact, phone, opensAt, closesAt, unitName } = address
  const lines = [
    detail,
    joined(' ', contact, phone),
    opensAt && `营业时间：${opensAt}-${closesAt}`,
    unitName && UNIT_LABELS[side] + unitName,
  ]
  return { side, title: regionText(address, ' '), lines }
}

export function routeOf(shown: Shown) {
  const ends = endsOf(shown)
  return {
    tags: tagsOf(shown),
    stops: SIDES.map(side => stopOf(side, ends[side])),
    mileage: `运输里程 ${distanceText(shown.detail.lineAddress?.transportMileage)}`,
    goodsId: shown.goods.goodsId,
    ends,
  }
}
