// A goods source may be published later, and its price changed later.
import type { Dayjs } from 'dayjs'
import type { PublishFormData } from '@/api/shipment/shipment-types'
import { readDate, toTimestamp } from '@/utils/dates'
import { firstComplaint, type Rule } from '@/utils/rules'
import { asText } from '@/utils/text'
import { endsWithLoading } from '../model/kinds'
import { isBeforeEarliestSlot, isBeyondReserveWindow, isHalfHourSlot } from './half-hours'

interface Validity {
  /** In ms; 0 for none. */
  goodsValidEndTimestamp?: number
  /** Such goods are valid until their latest loading time. */
  isNoInvoice?: boolean
  loadEtimeRaw?: string
}

export const validityOf = (form: PublishFormData): Validity => ({
  goodsValidEndTimestamp: toTimestamp(form.shippingInfo.goodsValidEtime),
  isNoInvoice: endsWithLoading(form),
  loadEtimeRaw: form.shippingInfo.loadEtime,
})

export const resolveGoodsValidEndTimestamp = (validity: Validity) =>
  validity.isNoInvoice ? toTimestamp(validity.loadEtimeRaw) : validity.goodsValidEndTimestamp || 0

/** Each complaint goes on from the name of the time. */
const rulesFor = (validity: Validity, validEnd = resolveGoodsValidEndTimestamp(validity)): Rule<Dayjs>[] => [
  [time => !time.isValid(), '格式有误'],
  [isBeforeEarliestSlot, '须晚于当前时间'],
  [time => !isHalfHourSlot(time), '须为整点或半点'],
  [isBeyondReserveWindow, '不能超过三个月'],
  [
    time => validEnd > 0 && !time.isBefore(validEnd),
    validity.isNoInvoice ? '不能晚于最晚装货时间，请修改' : '须早于货源有效期',
  ],
]

function complaintAbout(name: string, time: string | undefined, validity: Validity) {
  const complaint = asText(time) && firstComplaint(rulesFor(validity), readDate(time))
  return complaint ? name + complaint : null
}

/** What is wrong with the time; null when nothing is, or there is none. */
export const validateReservedPublishTime = (input: Validity & { resvPublishTimeRaw?: string }) =>
  complaintAbout('预约发布时间', input.resvPublishTimeRaw, input)

export const validateReservedPriceChangeTime = (input: {
  resvEffTimeRaw?: string
  goodsValidEndTimestamp?: number
}) => complaintAbout('预约改价时间', input.resvEffTimeRaw, input)
