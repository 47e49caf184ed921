import type { PreReviewWaybill } from '@/api/waybills/settlement-checks'
import type { Tone } from '@/configs/codes'
import { enquiryTone } from '@/features/pricing/enquiry-tone'
import { RISK_TAGS } from '@/features/receiving/risks/codes'
import { WaybillStatus } from '@/features/waybills/model/codes'
import { DAY_AND_CLOCK, formatDate } from '@/utils/dates'
import { asText, isSameCode, truncateText } from '@/utils/text'
import { PreReviewStatus } from './rules'

const ENTRUSTED = 20

const BADGES = {
  [PreReviewStatus.OPEN]: '待预审',
  [PreReviewStatus.IN_REVIEW]: '预审中',
  [PreReviewStatus.PASSED]: '预审通过',
  [PreReviewStatus.FAILED]: '预审失败',
}

const nameOf = (code: unknown, names: Partial<Record<string, string>>) => names[asText(code)] ?? '未知'

const endOf = (place?: string, time?: string) => ({
  place: truncateText(asText(place), 6),
  time: formatDate(time, DAY_AND_CLOCK),
})

export function describeCard(item: PreReviewWaybill) {
  const hasStatus = (status: string) => isSameCode(item.waybillStatus, status)
  const tone: Tone = hasStatus(WaybillStatus.SIGNED) || hasStatus(WaybillStatus.CANCELLED) ? 'quiet' : 'brand'
  const tags: { text: string; tone?: Tone }[] = [
    {
      text: nameOf(item.enquiryType, { 10: '议价', 20: '一口价' }),
      tone: enquiryTone(item.enquiryType),
    },
    { text: nameOf(item.invoiceableFlag, { 10: '不开票', 20: '开票' }) },
    { text: nameOf(item.entrustType, { 10: '普通', [ENTRUSTED]: '委托' }) },
  ]
  const isWarned = hasStatus(WaybillStatus.UNLOADED) && isSameCode(item.entrustType, ENTRUSTED)
  const risk = RISK_TAGS[asText(item.shipperBussFlowDTO?.riskLevel)] ?? { text: '未知', tone: 'brand' }
  return {
    status: nameOf(item.previewStatus, BADGES),
    tone,
    ends: [endOf(item.sendAddr, item.loadTime), endOf(item.receiveAddr, item.unloadTime)],
    tags,
    warning: isWarned ? risk : undefined,
  }
}
