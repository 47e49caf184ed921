/*
 * Describes the filter of the goods lists as rows, from which the blank filter, the request and
 * the count of active fields are all derived. One filter object serves the three kinds of list,
 * and the kind decides which rows are shown and what some of them ask for. The rules check the
 * publishing period of that same object. A field added to the rows therefore reaches the blank,
 * the request and the count together.
 */
import type { CarrierGoodsFilter } from '@/api/goods/carrier-goods'
import type { GoodsFilter } from '@/api/goods/goods-sources'
import { lengthInDays, presetOf, timesOf } from '@/components/filter/periods'
import { chips, choice, choices, period, shownIf, slot, text, type FilterRow } from '@/components/filter/rows'
import { blankOf, countOf, requestOf } from '@/components/filter/table'
import { CapacityType, EnquiryRange, EntrustType, FullProcessFlag } from '@/configs/trade-codes'
import { handlersRow, orgRow } from '@/features/account/filter/rows'
import { selectionFrom } from '@/features/places/regions/region-selection'
import { dictionaryChips } from '@/features/platform/dictionary-chips'
import type { Rule } from '@/utils/rules'
import { GoodsStatus, QuoteStatus } from '../codes'

const LONGEST_PERIOD = 90
export const NEWEST_FIRST = '20'
export const SORT_ORDERS = chips({ 创建时间倒序: NEWEST_FIRST, 创建时间正序: '10' })
/**
 * Turns each option's code into text and keeps its other fields, as ENTRUSTED does with its two
 * codes.
 */
export const FULL_PROCESS = FullProcessFlag.options.map(chip => ({ ...chip, value: String(chip.value) }))
const ENTRUSTED = chips({ 是: String(EntrustType.ENTRUSTED), 否: String(EntrustType.OWN) })
const TAKERS = chips({ 司机货源: CapacityType.DRIVER, 企业货源: CapacityType.CARRIER })
const RANGES = chips({ 公开: EnquiryRange.PUBLIC, 指定: EnquiryRange.DESIGNATED })
const QUOTE_STATUSES = chips({
  未报价: QuoteStatus.NONE,
  已报价: QuoteStatus.QUOTED,
  报价失败: QuoteStatus.LOST,
  已成交: QuoteStatus.WON,
})

/** The company's own goods sources, those that it might carry, or those of them that it has quoted on. */
export type GoodsListKind = 'own' | 'offered' | 'quoted'

/**
 * The rows depend on the kind, yet the filter's type and blank come from the 'own' rows alone, so
 * a field has to be among the rows for that kind too, shown or not.
 */
export function goodsFilterRows(kind: GoodsListKind) {
  const isOwn = kind === 'own'
  // Keeps goodsName, enquiryRange and quoteStatus out of a request for the company's own list,
  // even when the shared filter still holds a value from another tab.
  const ofCarrier = <Asked>(asked: Asked): Partial<Asked> => (isOwn ? {} : asked)
  return [
    period('created', '按发布时间段', {
      presets: ['30days', '90days'],
      blank: '30days',
      // Sends the chosen preset along with the start and end.
      ask: ({ start, end }, chosen) => ({
        time: presetOf(chosen),
        startCreatedTime: start,
        endCreatedTime: end,
      }),
    }),
    text('goodsId', '货源号'),
    // Only the page's address sets it.
    ...shownIf(false, text('goodsParentId', '')),
    ...shownIf(
      isOwn,
      text('customGoodsNo', '自定义编号'),
      text('alias', '货源别名'),
      slot('send', '装货地', {
        blank: { sendRegion: selectionFrom([]), sendAddr: '' },
        // The codes are read by position: province, city, area. A region chosen only down to its
        // city leaves the area undefined, and an address of blanks alone is sent as undefined.
        ask({ sendRegion, sendAddr }) {
          const [sendAddrProvince, sendAddrCity, sendAddrArea] = sendRegion.codes
          return { sendAddrProvince, sendAddrCity, sendAddrArea, sendAddr: sendAddr.trim() || undefined }
        },
      }),
      slot('receive', '卸货地', {
        blank: { receiveRegion: selectionFrom([]), receiveAddr: '' },
        ask({ receiveRegion, receiveAddr }) {
          const [receiveAddrProvince, receiveAddrCity, receiveAddrArea] = receiveRegion.codes
          return {
            receiveAddrProvince,
            receiveAddrCity,
            receiveAddrArea,
            receiveAddr: receiveAddr.trim() || undefined,
          }
        },
      }),
    ),
    ...shownIf(
      !isOwn,
      text('startSiteShortName', '装货地简称', { placeholder: '请输入装货地址简称', maxlength: 20 }),
      text('endSiteShortName', '卸货地简称', { placeholder: '请输入卸货地址简称', maxlength: 20 }),
      text('goodsName', '货物信息', { ask: goodsName => ofCarrier({ goodsName }) }),
    ),
    choices('goodsStatusList', '货源状态类型', dictionaryChips('goods_status', [GoodsStatus.DELETED]), {
      // No status chosen means no restriction, so the field is left undefined instead of being
      // sent as an empty list.
      ask: chosen => ({ goodsStatusList: chosen.length ? chosen : undefined }),
    }),
    ...shownIf(
      isOwn,
      choice('entrustType', '是否委托平台调度找车', ENTRUSTED, { all: null }),
      choice('publishMainBodyType', '货源类型', TAKERS, { all: null }),
      choice('invoiceType', '业务类型', dictionaryChips('invoice_type'), { all: null }),
    ),
    choice('fullProcessFlag', '是否全流程', FULL_PROCESS, { all: null }),
    ...shownIf(isOwn, choice('sort', '排序方式', SORT_ORDERS, { blank: NEWEST_FIRST })),
    ...shownIf(
      !isOwn,
      choice('enquiryRange', '询价范围', RANGES, { ask: enquiryRange => ofCarrier({ enquiryRange }) }),
    ),
    ...shownIf(
      kind === 'quoted',
      choice('quoteStatus', '报价状态', QUOTE_STATUSES, {
        // The other tabs don't show this field, so a status chosen earlier must not filter them.
        ask: chosen => ofCarrier({ quoteStatus: kind === 'quoted' ? chosen : '' }),
      }),
    ),
    choice('transportType', '运输类型', dictionaryChips('transport_type'), { all: null }),
    text('customerName', '客户名称'),
    ...shownIf(
      isOwn,
      orgRow(orgIds => ({ orgIds })),
      handlersRow(([handlerId]) => ({ handlerId })),
    ),
  ] satisfies FilterRow<Partial<CarrierGoodsFilter>>[]
}

/**
 * Builds a fresh object with the 30 day period and the newest first. goodsParentId is in it
 * although its row is never shown, which is why hidden rows must stay in the list.
 */
export const newGoodsFilter = () => blankOf(goodsFilterRows('own'))
export type GoodsListFilter = ReturnType<typeof newGoodsFilter>

/**
 * True only if neither end is set; a period with just a start or just an end is incomplete, not
 * timeless.
 */
const isTimeless = ({ created }: GoodsListFilter) => !Object.values(timesOf(created)).some(Boolean)

/**
 * Each rule pairs a test that is true for a faulty filter with its complaint. An incomplete period
 * has the length NaN, and NaN is neither below 0 nor above 90, so the second rule stays silent on
 * it. That lets ANY_TIME with a goodsId pass both.
 */
export const GOODS_FILTER_RULES: Rule<GoodsListFilter>[] = [
  [
    // What is asked for by its number may be of any age.
    filter =>
      Number.isNaN(lengthInDays(filter.created)) &&
      !(isTimeless(filter) && (filter.goodsId || filter.goodsParentId)),
    '请选择完整的发布时间范围',
  ],
  [
    ({ created }) => lengthInDays(created) < 0 || lengthInDays(created) > LONGEST_PERIOD,
    '发布时间范围不能超过90天',
  ],
]

/** Whether the list hides anything. A period counts, but not what the page was opened for. */
export function isFiltered(filter: GoodsListFilter) {
  // Both fields are put back to their blanks before counting: the period has been judged by
  // isTimeless already, and the parent's number is what the page was opened for. With ANY_TIME and
  // goodsParentId '1' the count is 0 and the result false; adding the status '30' makes it true.
  const { created, goodsParentId } = newGoodsFilter()
  return !isTimeless(filter) || countOf(goodsFilterRows('own'), { ...filter, created, goodsParentId }) > 0
}

/**
 * Takes the filter as it is, without applying GOODS_FILTER_RULES, so a caller has to check those
 * beforehand.
 */
export const toFilterModel = (filter: GoodsListFilter, kind: GoodsListKind = 'own'): GoodsFilter =>
  requestOf(goodsFilterRows(kind), filter)
