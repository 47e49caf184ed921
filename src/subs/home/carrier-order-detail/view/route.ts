/*
 * Turns an order and its goods source into what the route card draws. `routeOf` takes both ends
 * from `endOf`, puts the stops of a tour between them, and derives labels, line name and mileage
 * from the result. For texts the order goes first and the goods source fills the gaps.
 */
import type { Tag } from '@/components/card/TagRow.vue'
import { EnquiryType } from '@/configs/trade-codes'
import { getTransportTypeName } from '@/features/cargo/transport-types'
import { rangeTag } from '@/features/goods/detail-texts'
import { isFullProcess } from '@/features/goods/kinds'
import { regionText, type Address, type Side } from '@/features/places/address/address'
import { readAddress } from '@/features/places/address/spellings'
import { contactLine, distanceText, tourLabels, type ShownStop } from '@/features/places/route/stops'
import { labelOf } from '@/features/platform/dictionaries'
import { enquiryTone } from '@/features/pricing/enquiry-tone'
import { isSameCode } from '@/utils/text'
import { hasSeveralStops, type Shown } from './shown'

function tagsOf({ order, parent, isManual, words }: Shown): Tag[] {
  const { entrustType, enquiryType, enquiryRange } = order
  const transport: Tag = { text: getTransportTypeName(order.transportType) }
  if (isManual) return [transport]
  // The first list only decides whether the type gets a tag; the wording comes from the second.
  const entrusting =
    labelOf(words.taggedEntrustTypes, entrustType) && labelOf(words.entrustTypes, entrustType)
  return [
    { text: entrusting },
    { text: EnquiryType.wordOf(enquiryType), tone: enquiryTone(enquiryType) },
    rangeTag(enquiryRange),
    transport,
    { text: isFullProcess(parent.goodsSource ?? {}) && '全流程' },
  ]
}

const stopOf = (side: Side, title: string, address: Address): ShownStop => ({
  side,
  title,
  lines: [address.detail, contactLine(side, address)],
})

/** What the order doesn't tell of a place, its goods source does. */
function endOf({ order, parent }: Shown, side: Side) {
  const own = readAddress(side, order)
  const told = readAddress(side, parent.lineAddress)
  const shortName = side === 'load' ? order.startSiteShortName : order.endSiteShortName
  const region = regionText(own, ' ') || regionText(told, ' ') || shortName || ''
  // Detail, contact and phone are filled in one by one, so a stop may show the order's address
  // with the phone number of the goods source. The other fields stay the order's.
  const stop = stopOf(side, region, {
    ...own,
    detail: own.detail || told.detail,
    contact: own.contact || told.contact,
    phone: own.phone || told.phone,
  })
  // The map prefers the goods source, the reverse of the texts. The address is taken whole, so
  // that coordinates and place belong together.
  return { stop, onMap: told.latitude ? told : own }
}

function stopsBetween({ order }: Shown) {
  // The first and last nodes are the ends, which `endOf` supplies. Four nodes give two stops
  // between, two give none.
  const nodes = hasSeveralStops(order) ? (order.orderMulloadAddrNodeList?.slice(1, -1) ?? []) : []
  return nodes.map(node => {
    const address = readAddress('orderStop', node)
    // A node of type 1 is a loading stop, and one of another type counts as unloading.
    return stopOf(isSameCode(node.nodeType, 1) ? 'load' : 'unload', regionText(address, ' '), address)
  })
}

/** For `RouteCard`. */
export function routeOf(shown: Shown) {
  const { startSiteShortName: from, endSiteShortName: to, transportMileage } = shown.order
  const start = endOf(shown, 'load')
  const end = endOf(shown, 'unload')
  const numbered = [{ ...start.stop, tag: '始' }, ...stopsBetween(shown)]
  // The last stop is left out of the numbering, so that `labels[index]` matches `numbered[index]`;
  // it carries only its own tag.
  const labels = tourLabels(numbered)
  // A mileage of 0 or an empty one counts as untold and gives way to that of the goods source.
  const length = distanceText(transportMileage || shown.parent.lineAddress?.transportMileage)
  // The short names are used only as a pair: if one is missing, the line is named after both stop
  // titles. The ends for the map are given to the carrier alone.
  return {
    tags: tagsOf(shown),
    line: { name: from && to ? `${from}-${to}` : `${start.stop.title}-${end.stop.title}`, length },
    stops: [
      ...numbered.map((stop, index) => ({ ...stop, label: labels[index] })),
      { ...end.stop, tag: '终' },
    ],
    stopsName: '装卸货地址',
    mileage: `预估运输里程 ${length}`,
    goodsId: shown.goodsId,
    ends: shown.isCarrier ? { load: start.onMap, unload: end.onMap } : undefined,
  }
}
