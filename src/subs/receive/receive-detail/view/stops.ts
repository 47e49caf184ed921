// The two ends of the way: where, who, when, how much, and the photos taken there.
import type { UserWaybillDetail } from '@/api/receiving/waybill-info'
import type { NodeAttachment } from '@/api/waybills/waybill-nodes'
import type { WaybillDetail, WaybillWeights } from '@/api/waybills/waybills'
import { shownRows, type Info } from '@/components/card/info'
import type { RowPhoto } from '@/features/pictures/viewer/PhotoRow.vue'
import { SIDE_WORDS, type Side } from '@/features/places/address/address'
import { contactLine } from '@/features/places/route/stops'
import { lossBetween } from '@/features/waybills/loss/loss'
import { isSpecialInvoiceWaybill } from '@/features/waybills/model/kinds'
import { categoryOf, NodeAttachmentCategory } from '@/features/waybills/photos/kinds'
import { decimalOf, kgToTonnes, truncateTon4 } from '@/utils/figures'
import { asText, joined, textOr } from '@/utils/text'
import { MISSING } from './missing'

/** What has happened on the way. Each part is asked for by itself, and may be missing. */
export interface Handling {
  /** The photos of each end that the waybill has come to. */
  reached?: Partial<Record<Side, NodeAttachment[]>>
  /**
   * In kilograms; the fields are looked up by side, as in `loadWeight` or
   * `unloadRoughGoodsWeight`.
   */
  weights?: WaybillWeights
  times?: UserWaybillDetail | null
}

/** One tile for each kind, and one more that counts the rest of the other photos. */
export function groupLoadUnloadPhotos(photos: NodeAttachment[], side: Side, isSpecial: boolean): RowPhoto[] {
  const { WEIGHING, VEHICLE, OTHER } = NodeAttachmentCategory
  // Photos without an address are dropped before the index and length are taken, so the first tile
  // and the count rest on photos that can be shown. Of three other photos the first gets the
  // caption, the second the cover "+2", and the third is folded. In the other kinds everything
  // after the first is folded.
  const group = (category: NodeAttachmentCategory, caption: string) =>
    photos
      .filter(photo => asText(photo.attachmentUrl) && categoryOf(photo) === category)
      .map(({ attachmentUrl }, index, { length }): RowPhoto => {
        const url = asText(attachmentUrl)
        if (index === 0) return { url, caption }
        return index === 1 && category === OTHER ? { url, cover: `+${length - 1}` } : { url, isFolded: true }
      })
  // Folded photos stay in the list, so the viewer can still page through them. Other photos are
  // left out altogether without a special invoice.
  return [
    ...group(WEIGHING, `${SIDE_WORDS[side]}磅单`),
    ...group(VEHICLE, isSpecial ? '车牌照+货物照片+司机' : `${SIDE_WORDS[side]}图片`),
    ...(isSpecial ? group(OTHER, '其他') : []),
  ]
}

/**
 * Needs a readable loading weight, then takes loading less unloading: 32000 kg against 31550 kg is
 * a loss of 0.45吨. A negative difference is a gain, told by the label and not by a sign.
 */
function lossRow({ loadWeight, unloadWeight }: WaybillWeights): Info | undefined {
  const lost = decimalOf(loadWeight) && lossBetween(loadWeight, unloadWeight).difference
  // The 12 decimals keep the conversion from rounding before the cut to four places. A gain of
  // 0.19 kg is 0.00019吨 and shows as 0.0001; 0.04 kg is cut to nothing and gives no row.
  const tonnes = lost && truncateTon4(kgToTonnes(lost, { decimals: 12 }))
  return tonnes ? { label: lost.lt(0) ? '涨吨' : '亏吨', value: `${tonnes}吨`, isAlarming: true } : undefined
}

/**
 * Zero is a valid weight and is shown. A negative or unreadable one becomes an empty text, which
 * the rows write as '--'.
 */
function tonnesText(kilograms: unknown) {
  const tonnes = kgToTonnes(kilograms, { decimals: 4 })
  return tonnes === undefined || tonnes < 0 ? '' : `${tonnes}吨`
}

const ENDS = {
  load: { place: 'departureAddress', company: 'sendLocInstName', companyLabel: '发货单位：' },
  unload: { place: 'destinationAddress', company: 'recvLocInstName', companyLabel: '卸货单位：' },
} as const

export function stopView(waybill: WaybillDetail, handling: Handling, side: Side, isExpanded: boolean) {
  const end = ENDS[side]
  const word = SIDE_WORDS[side]
  const isSpecial = isSpecialInvoiceWaybill(waybill)
  const place = waybill[end.place] ?? {}
  const region = [place.provinceName, place.cityName, place.areaName]
  // Undefined means the end wasn't reached, while an empty list means it was reached without
  // photos. The check below relies on this difference.
  const photos = handling.reached?.[side]
  // Figures of an end that wasn't reached are left over from a step that was taken back.
  const { weights = {}, times }: Handling = photos ? handling : {}
  const lines = [
    joined(' ', ...region),
    end.companyLabel + textOr(asText(waybill.goodsInfoDTO?.[end.company]) || place.sendLocInstName, MISSING),
    contactLine(side, { contact: place.contactsName, phone: place.contactsPhone }, MISSING),
  ]
  // Collapsed, a stop keeps its address, time and net weight. The gross weight, the loss, the
  // contact lines and the photos wait until it is expanded.
  return {
    side,
    address: textOr(joined(' ', place.shortName, joined('-', ...region, place.detailAddress)), MISSING),
    lines: isExpanded ? lines.filter(Boolean) : [],
    rows: shownRows(
      [
        { label: `${word}时间`, value: times?.[`${side}Time`] },
        isExpanded &&
          isSpecial && { label: `${word}毛重`, value: tonnesText(weights[`${side}RoughGoodsWeight`]) },
        { label: `${word}净重`, value: tonnesText(weights[`${side}Weight`]), isStrong: true },
        isExpanded && side === 'unload' && lossRow(weights),
      ],
      MISSING,
    ),
    photos: isExpanded ? groupLoadUnloadPhotos(photos ?? [], side, isSpecial) : [],
  }
}
