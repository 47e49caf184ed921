/*
 * Turns a waybill in pre-review into the texts and tones of its card. `describeCard` translates
 * the codes to words, falls back to one word for unknown codes, and adds the two ends of the
 * route. The risk appears just for waybills that are unloaded and entrusted.
 */
import type { PreReviewWaybill } from '@/api/waybills/settlement-checks'
import type { Tone } from '@/configs/codes'
import { EnquiryType, EntrustType, WaybillStatus } from '@/configs/trade-codes'
import { enquiryTone } from '@/features/pricing/enquiry-tone'
import { DAY_AND_CLOCK, formatDate } from '@/utils/dates'
import { asText, isSameCode, truncateText } from '@/utils/text'
import { riskTagOf } from '../risks/codes'
import { InvoiceableFlag, PreReviewStatus } from './codes'

const UNKNOWN = '未知'
/**
 * A partial record, so that looking up an unlisted code is typed as possibly undefined and the
 * caller has to supply a fallback.
 */
const ENTRUST_WORDS: Partial<Record<string, string>> = {
  [EntrustType.OWN]: '普通',
  [EntrustType.ENTRUSTED]: '委托',
}

const endOf = (place?: string, time?: string) => ({
  place: truncateText(asText(place), 6),
  time: formatDate(time, DAY_AND_CLOCK),
})

export function describeCard(item: PreReviewWaybill) {
  const hasStatus = (status: string) => isSameCode(item.waybillStatus, status)
  // A signed or cancelled waybill is finished and steps back visually; the other states keep the
  // brand tone.
  const tone: Tone = hasStatus(WaybillStatus.SIGNED) || hasStatus(WaybillStatus.CANCELLED) ? 'quiet' : 'brand'
  const tags: { text: string; tone?: Tone }[] = [
    { text: EnquiryType.wordOf(item.enquiryType) || UNKNOWN, tone: enquiryTone(item.enquiryType) },
    { text: InvoiceableFlag.wordOf(item.invoiceableFlag) || UNKNOWN },
    { text: ENTRUST_WORDS[asText(item.entrustType)] ?? UNKNOWN },
  ]
  // Both conditions are needed: an entrusted waybill still on the road has no warning, nor has an
  // unloaded one of the shipper's own.
  const isWarned = hasStatus(WaybillStatus.UNLOADED) && isSameCode(item.entrustType, EntrustType.ENTRUSTED)
  const rated = riskTagOf(item.shipperBussFlowDTO?.riskLevel)
  // A level without a text would give an empty warning, so it is shown as unknown instead.
  const risk = rated.text ? rated : { text: UNKNOWN, tone: 'brand' }
  return {
    status: PreReviewStatus.wordOf(item.previewStatus) || UNKNOWN,
    tone,
    ends: [endOf(item.sendAddr, item.loadTime), endOf(item.receiveAddr, item.unloadTime)],
    tags,
    warning: isWarned ? risk : undefined,
  }
}
