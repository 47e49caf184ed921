import dayjs from 'dayjs'
import type { Tone } from '@/configs/codes'
import { asText, isSameCode } from '@/utils/text'
import { GOODS_SOURCE_ASSIGN_CODE, GOODS_SOURCE_PUBLIC_CODES, WaybillStatus } from './codes'

const either =
  (ten: string, twenty: string, other = '未知') =>
  (code: unknown) =>
    ({ '10': ten, '20': twenty })[asText(code)] ?? other

export const getEntrustTypeLabel = either('普通', '委托')
export const getTmsFlagLabel = either('TMS运单', '线上运单', '')
export const getEnquiryTypeLabel = either('议价', '一口价')
export const getInvoiceTypeLabel = either('不开票', '开专票')
export const getFreightPaymentMethodLabel = either('线上', '线下')

export function getGoodsSourceScopeLabel(service: unknown) {
  if (isSameCode(service, GOODS_SOURCE_ASSIGN_CODE)) return '指定'
  return GOODS_SOURCE_PUBLIC_CODES.includes(Number(service)) ? '公开' : ''
}

const STATUS_TONES: Partial<Record<string, Tone>> = {
  [WaybillStatus.SIGNED]: 'success',
  [WaybillStatus.CANCELLING]: 'danger',
  [WaybillStatus.CANCELLED]: 'quiet',
}
export const getWaybillStatusTone = (status: unknown) => STATUS_TONES[asText(status)] ?? 'brand'

const QUARTERS_OF_DAY = ['凌晨', '上午', '下午', '晚上']

/** '' for what is no time. */
export function formatEstimatedArrival(time?: string | null) {
  const arrival = dayjs(time || null)
  if (!arrival.isValid()) return ''
  return `预计送达 ${arrival.format('YYYY-MM-DD')} ${QUARTERS_OF_DAY[Math.floor(arrival.hour() / 6)]}`
}
