// One answer for each of the other kinds of card.
import { randomUUID } from 'node:crypto'
import type {
  InvoiceDraft,
  NavGroups,
  QuerySummary,
  RecognizedEntities,
} from '../../../../src/api/assistant/card-types'
import { refuse } from '../../../answer'
import { WAYBILL_STATUS_CODES } from '../../../trade/codes'
import type { WaybillStatus } from '../../../trade/records'
import type { Asking, CardAnswer, KnownQuestion, Reply } from '../question'
import { nameIn, riskNameOf, WAYBILL_LIST, waybillsSeenBy } from './records'

/**
 * Only the statuses named here reach the card, so a waybill in some other status is neither
 * counted nor previewed. The order matters too: whereabouts takes the stage at index 1 as the
 * vehicles on the road.
 */
const STAGES: Record<string, WaybillStatus[]> = {
  not_departed: ['created', 'accepted', 'loading'],
  in_transit: ['loaded', 'unloading'],
  completed: ['unloaded', 'signed'],
}
/**
 * Applies to each stage by itself, so three stages give at most nine rows.
 */
const PREVIEWED = 3

/**
 * Sorts the user's waybills into the stages and builds counts and preview from the same groups.
 * One stage above the limit is enough for hasMore: with 4 waybills in transit and none elsewhere,
 * 3 rows are shown and hasMore is true.
 */
function whereabouts(asking: Asking): Reply {
  const stages = Object.entries(STAGES).map(([status, statuses]) => ({
    status,
    waybills: waybillsSeenBy(asking).filter(waybill => statuses.includes(waybill.status)),
  }))
  const data: QuerySummary = {
    summaryText: `${stages[1].waybills.length} 辆车正在路上`,
    statusCounts: stages.map(({ status, waybills }) => ({ status, count: waybills.length })),
    vehiclesPreview: stages.flatMap(({ status, waybills }) =>
      waybills.slice(0, PREVIEWED).map(waybill => ({
        id: waybill.id,
        status,
        plateNo: waybill.driver.vehicle.plate,
        driverName: waybill.driver.name,
        alertText: riskNameOf(waybill),
      })),
    ),
    hasMore: stages.some(({ waybills }) => waybills.length > PREVIEWED),
  }
  return { text: '这是您所有车辆目前的进度。', cards: [{ cardType: 'query_summary', data }] }
}

/**
 * The groups may overlap: an accepted waybill with a risk counts both as accepted and as abnormal,
 * so the counts need not add up to the number of waybills.
 */
function toDo(asking: Asking): Reply {
  const waybills = waybillsSeenBy(asking)
  /** Named as the filter that its page opens with. */
  function group(status: WaybillStatus) {
    // The numeric code finds the label and fills the page's filter, while the group's own code
    // stays the status name.
    const code = WAYBILL_STATUS_CODES[status]
    return {
      code: status,
      label: nameIn(asking, 'mt_waybill_status', code),
      count: waybills.filter(waybill => waybill.status === status).length,
      page: `${WAYBILL_LIST}?waybillStatus=${code}`,
    }
  }
  const held = waybills.filter(({ risk }) => risk).length
  const abnormal = {
    code: 'abnormal',
    label: '异常',
    count: held,
    page: '/subs/receive/abnormal-waybill/index',
  }
  const groups = [group('accepted'), group('loaded'), group('unloaded'), abnormal]
  const data: NavGroups = { text: '这些运单需要您留意：', sceneCode: 'WAYBILL_MANAGEMENT', groups }
  return { cards: [{ cardType: 'data_nav_groups', data }] }
}

/**
 * A waybill without a payment drops out, as its status is then undefined. If none is left, the
 * card still comes, with an empty list and a count of 0.
 */
function invoiceDraft(asking: Asking): Reply {
  const waybillIds = waybillsSeenBy(asking)
    .filter(({ freight, payment }) => freight.terms.invoiceType === 20 && payment?.status === 'paid')
    .map(({ id }) => id)
  const result: InvoiceDraft = { waybillIds, handoff: { pageCode: 'INVOICE_MANAGEMENT' } }
  const content = `有 **${waybillIds.length}** 张已付款的专票运单。`
  return { cards: [{ cardType: 'invoice_waybill_draft', content, data: { result } }] }
}

/**
 * Nothing is parsed: the text itself goes out for the user to check. The actionId must stay equal
 * to the key in CARD_ANSWERS, through which the confirmed card reaches confirmEntities.
 */
function recognized(displayText: string): Reply {
  const result: RecognizedEntities = { displayText, editable: true, recognitionId: randomUUID() }
  const actions = [{ actionId: 'CONFIRM_RECOGNIZED_ENTITIES', label: '确认' }]
  return {
    text: '请点“修改”核对，无误后确认。',
    cards: [{ cardType: 'recognized_entity_confirmation', status: 'pending', data: { result }, actions }],
  }
}

/**
 * The card brings its own data back, so nothing is kept between asking and confirming. An empty id
 * or text is refused.
 */
export const confirmEntities: CardAnswer = (_, { data }) => {
  if (!data.recognitionId || !data.displayText) refuse('识别内容已失效，请重新发送')
  const fields = ['装货时间', '车型车长', '期望运费'].map(label => ({ label }))
  const steps = '沙盒里的小衡不会替您发布货源\n回到首页，打开发货页\n按上面的内容填写后发布'
  return {
    cards: [
      { cardType: 'form', content: '好的，已记下。', fields },
      { cardType: 'action_hint', content: steps },
    ],
  }
}

/**
 * An image with an empty text still gives an entry, so PHOTO_QUESTION fits every message that
 * holds an image.
 */
const photoTextsOf = ({ parts }: Asking) =>
  parts.flatMap(part => (part.type === 'image' ? [part.extractedText] : []))

export const PHOTO_QUESTION: KnownQuestion = {
  fits: asking => photoTextsOf(asking).length > 0,
  answer(asking) {
    const texts = photoTextsOf(asking)
    // The photos' texts, not the typed words, become the content to confirm.
    if (/发货/.test(asking.text)) return recognized(texts.join('\n'))
    return { text: [`我从 ${texts.length} 张图片里读到：`, ...texts.map(text => `> ${text}`)].join('\n\n') }
  },
}

/**
 * The order decides where key words overlap, and these rows must stay ahead of the list rows:
 * "哪些运单可以开发票？" also holds 运单 and would otherwise bring the waybill list.
 */
export const INFO_QUESTIONS: KnownQuestion[] = [
  {
    example: '从太原发100吨钢材到青岛，找司机',
    fits: /找司机|找车|发货|发\d/,
    answer: ({ text }) => recognized(text),
  },
  { example: '我的货到哪了？', fits: /到哪/, answer: whereabouts },
  { example: '今天有什么要处理的？', fits: /处理|待办|异常/, answer: toDo },
  { example: '哪些运单可以开发票？', fits: /发票|开票/, answer: invoiceDraft },
]
