import type { Tone } from '@/configs/codes'
import { EnquiryType, EntrustType, InvoiceType, WaybillStatus } from '@/configs/trade-codes'
import { DAY, readDate } from '@/utils/dates'
import { asText, isSameCode } from '@/utils/text'
import { GOODS_SOURCE_ASSIGN_CODE, GOODS_SOURCE_PUBLIC_CODES, TmsFlag } from './codes'

const UNKNOWN = '未知'
/** A waybill has shorter words for it than the form that published its goods. */
const ENTRUST_WORDS: Partial<Record<string, string>> = {
  [EntrustType.OWN]: '普通',
  [EntrustType.ENTRUSTED]: '委托',
}

export const getEntrustTypeLabel = (code: unknown) => ENTRUST_WORDS[asText(code)] ?? UNKNOWN
export const getTmsFlagLabel = TmsFlag.wordOf
export const getEnquiryTypeLabel = (code: unknown) => EnquiryType.wordOf(code) || UNKNOWN
export const getInvoiceTypeLabel = (code: unknown) => InvoiceType.wordOf(code) || UNKNOWN

export function getGoodsSourceScopeLabel(service: unknown) {
  if (isSameCode(service, GOODS_SOURCE_ASSIGN_CODE)) return '指定'
  return GOODS_SOURCE_PUBLIC_CODES.includes(Number(service)) ? '公开' : ''
}

/** A status that only the dictionary knows lies on the way. */
export const getWaybillStatusTone = (status: unknown): Tone =>
  WaybillStatus.wordOf(status) ? WaybillStatus.toneOf(status) : 'brand'

const QUARTERS_OF_DAY = ['凌晨', '上午', '下午', '晚上']

/** '' for what is no time. */
export function formatEstimatedArrival(time?: string | null) {
  const arrival = readDate(time)
  if (!arrival.isValid()) return ''
  return `预计送达 ${arrival.format(DAY)} ${QUARTERS_OF_DAY[Math.floor(arrival.hour() / 6)]}`
}
