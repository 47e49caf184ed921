/*
 * Defines the questions of the waybill filter as one table of rows, from which the blank filter,
 * the count on the badge and the request are all derived. A row holds its blank value, how it
 * counts and what it asks of the platform, so a new question needs only a new row. Which rows
 * there are depends on whose waybills are listed and on the kind of company. The filter's type
 * follows from the default rows, those of the company's own side.
 */
import type { WaybillFilter } from '@/api/waybills/waybill-types'
import type { PeriodLook } from '@/components/filter/periods'
import { chips, choice, choices, period, shownIf, slot, type FilterRow } from '@/components/filter/rows'
import { blankOf, countOf, requestOf } from '@/components/filter/table'
import { InvoiceType } from '@/configs/trade-codes'
import { handlersRow, orgRow } from '@/features/account/filter/rows'
import { FULL_PROCESS } from '@/features/goods/list/filter'
import { dictionaryChips } from '@/features/platform/dictionary-chips'
import { asText } from '@/utils/text'
import { GOODS_SOURCE_ASSIGN_CODE, GOODS_SOURCE_PUBLIC_CODES, TmsFlag } from '../model/codes'
import type { WaybillSide } from '../model/readers'

/** What a keyword is looked for in. */
const WAYBILL_KEYWORD_SCOPES = {
  waybillId: '运单号',
  goodsId: '关联货源号',
  orderCascadeCode: '承运订单号',
  driverName: '司机姓名',
  driverMobile: '司机手机号',
  plateNo: '车牌号',
  goodsName: '货物名称',
  departureShortName: '装货地',
  destinationShortName: '卸货地',
  waybillAlias: '运单别名',
  alias: '货源别名',
}
export type KeywordScope = keyof typeof WAYBILL_KEYWORD_SCOPES

export const keywordPlaceholder = (scope: KeywordScope) =>
  `请输入${WAYBILL_KEYWORD_SCOPES[scope]}${scope === 'waybillAlias' || scope === 'alias' ? '（支持模糊查询）' : ''}`

/** How every filter of waybills offers a period. */
export const WAYBILL_PERIOD: PeriodLook = {
  presets: ['1month', '3months', '6months', 'thisYear', 'yearBeforeLast', 'lastYear'],
  yearsAhead: 1,
  backwardsText: '结束时间不能小于开始时间',
}

/**
 * Also the blank value of the sort row, so this order doesn't count as a criterion, while "2"
 * does.
 */
export const NEWEST_FIRST = '1'

const SOURCE_SERVICES: Partial<Record<string, number[]>> = {
  public: GOODS_SOURCE_PUBLIC_CODES,
  assign: [GOODS_SOURCE_ASSIGN_CODE],
}

const FIND_CAR_TYPE = choice('findCarType', '找车类型', chips({ 公开: 'public', 指定: 'assign' }), {
  // A choice that isn't in the table gives undefined, which leaves the services open.
  ask: chosen => ({ goodsSourceServiceList: SOURCE_SERVICES[chosen] }),
})

const SCOPES = Object.keys(WAYBILL_KEYWORD_SCOPES) as KeywordScope[]
/**
 * Offered only for the company's own waybills: of the eleven scopes, the other side gets nine.
 */
const OWN_SCOPES: KeywordScope[] = ['goodsId', 'orderCascadeCode']

export const scopeChipsOf = (side: WaybillSide) =>
  SCOPES.filter(scope => side === 'own' || !OWN_SCOPES.includes(scope)).map(value => ({
    value,
    label: WAYBILL_KEYWORD_SCOPES[value],
  }))

/**
 * The order here is the order of the rows. The kind of search stands in the middle for own
 * waybills and last for the others; just one of its two places is filled. On the other side the
 * organisation row asks for nothing, as `useWaybillList` adds the organisations under that side's
 * own key.
 */
export const waybillFilterRows = ({ isRegionalCompany = false, isOwn = true } = {}) =>
  [
    slot('scope', '筛选范围', {
      blank: { scope: 'waybillId' as KeywordScope },
      // The scope only says which keyword the sheet edits. It is neither sent nor counted, or
      // switching it would look like a criterion.
      ask: () => ({}),
      count: () => 0,
    }),
    slot('keywords', '运单检索', {
      // The filter sheet sets one keyword; another page may set two.
      blank: { keywords: {} as Partial<Record<KeywordScope, string>> },
      // Goes through all scopes rather than the keywords given, so a scope without a keyword is
      // sent as empty text. The texts are trimmed: " 补货 " goes as "补货".
      ask: ({ keywords }): WaybillFilter =>
        Object.fromEntries(SCOPES.map(scope => [scope, asText(keywords[scope])])),
      // Counts each keyword that isn't blank, so two set by another page count as two.
      count: ({ keywords }) => Object.values(keywords).filter(asText).length,
    }),
    period('created', '创建时间段', {
      ...WAYBILL_PERIOD,
      ask: ({ start, end }) => ({ createTimeStart: start, createTimeEnd: end }),
    }),
    period('accepted', '接单时间段', {
      ...WAYBILL_PERIOD,
      ask: ({ start, end }) => ({ acceptTimeStart: start, acceptTimeEnd: end }),
    }),
    choices('waybillStatusList', '运单状态', dictionaryChips('mt_waybill_status')),
    ...shownIf(
      isOwn,
      choice('tmsFlag', '运单类型', chips({ 线上运单: TmsFlag.ONLINE, TMS运单: TmsFlag.TMS })),
    ),
    choice('fullProcessFlag', '是否全流程', FULL_PROCESS),
    ...shownIf(isRegionalCompany, choice('carrierType', '实际承运', chips({ 是: '20', 否: '10' }))),
    ...shownIf(isOwn, choices('invoiceTypeList', '业务类型', InvoiceType.options)),
    ...(isOwn ? [FIND_CAR_TYPE] : []),
    choices('previewStatusList', '预审状态', dictionaryChips('preview_status_enum')),
    choices('freightPaymentStatusList', '支付状态', dictionaryChips('freight_payment_status')),
    choices('invoiceStatusList', '开票状态', dictionaryChips('invoice_status_enum')),
    ...shownIf(
      isOwn,
      choices('guaranteeServiceTypeList', '货物保障服务', chips({ 已购买: '1', 未购买: '2' })),
    ),
    ...shownIf(
      isOwn,
      choice('sortStatus', '排序方式', chips({ 创建时间倒序: 1, 创建时间正序: 2 }), { blank: NEWEST_FIRST }),
    ),
    orgRow(ids => ({ carrierBelongOrgIdList: isOwn && ids.length ? ids : undefined })),
    ...shownIf(
      isOwn,
      handlersRow(ids => ({ handlerIdList: ids.length ? ids : undefined })),
    ),
    ...(isOwn ? [] : [FIND_CAR_TYPE]),
  ] satisfies FilterRow<WaybillFilter>[]

export const newWaybillFilter = () => blankOf(waybillFilterRows())
export type WaybillListFilter = ReturnType<typeof newWaybillFilter>

/** The consignor's badge leaves out who drives what, the organisation and the whole process. */
export function countCriteria(filter: WaybillListFilter, side: WaybillSide = 'own') {
  // Blanked in a copy: the filter itself keeps these keywords, and they are still sent.
  const keywords = { ...filter.keywords, driverName: '', driverMobile: '', plateNo: '', goodsName: '' }
  // For the own side this is `false`, and spreading `false` adds nothing.
  const uncounted = side === 'consignor' && { keywords, orgId: '', orgShortName: '', fullProcessFlag: '' }
  return countOf(waybillFilterRows(), { ...filter, ...uncounted })
}

/**
 * The side has to be the one the list was opened for, since it decides which rows take part in the
 * request.
 */
export const toFilterModel = (filter: WaybillListFilter, side: WaybillSide = 'own'): WaybillFilter =>
  requestOf(waybillFilterRows({ isOwn: side === 'own' }), filter)
