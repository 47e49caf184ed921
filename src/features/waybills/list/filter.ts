import type { WaybillFilter } from '@/api/waybills/waybill-types'
import { ANY_TIME, timesOf, type Period, type TimePreset } from '@/components/filter/periods'
import type { Employee } from '@/features/account/handlers/employees'
import { asText } from '@/utils/text'
import { GOODS_SOURCE_ASSIGN_CODE, GOODS_SOURCE_PUBLIC_CODES } from '../model/codes'

/** What a keyword is looked for in. */
export const WAYBILL_KEYWORD_SCOPES = {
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

const TIME_PRESETS: TimePreset[] = ['1month', '3months', '6months', 'thisYear', '2024', '2025']
/** How every filter of waybills offers a period. */
export const WAYBILL_PERIOD = {
  presets: TIME_PRESETS,
  yearsAhead: 1,
  backwardsText: '结束时间不能小于开始时间',
}

export const NEWEST_FIRST = '1'

/** An empty text or list is for all. */
export const newWaybillFilter = () => ({
  scope: 'waybillId' as KeywordScope,
  /** The sheet fills one; another page may hand over two. */
  keywords: {} as Partial<Record<KeywordScope, string>>,
  created: ANY_TIME as Period,
  accepted: ANY_TIME as Period,
  waybillStatusList: [] as string[],
  tmsFlag: '',
  fullProcessFlag: '',
  carrierType: '',
  invoiceTypeList: [] as string[],
  findCarType: '',
  previewStatusList: [] as string[],
  freightPaymentStatusList: [] as string[],
  invoiceStatusList: [] as string[],
  guaranteeServiceTypeList: [] as string[],
  sortStatus: NEWEST_FIRST,
  orgId: '',
  orgShortName: '',
  handlers: [] as Employee[],
})

export type WaybillListFilter = ReturnType<typeof newWaybillFilter>

export function countCriteria(filter: WaybillListFilter) {
  const { scope: _scope, orgShortName: _name, keywords, created, accepted, sortStatus, ...choices } = filter
  return [
    ...Object.values(keywords).map(asText),
    ...[created, accepted].map(timesOf).map(({ start, end }) => start || end),
    ...Object.values(choices).map(choice => choice.length),
    sortStatus !== NEWEST_FIRST,
  ].filter(Boolean).length
}

const SOURCE_SERVICES: Partial<Record<string, number[]>> = {
  public: GOODS_SOURCE_PUBLIC_CODES,
  assign: [GOODS_SOURCE_ASSIGN_CODE],
}

/** As the platform takes it, with the days as they are now. The organisations are the list's to add. */
export function toFilterModel(filter: WaybillListFilter): WaybillFilter {
  const [created, accepted] = [filter.created, filter.accepted].map(timesOf)
  const scopes = Object.keys(WAYBILL_KEYWORD_SCOPES) as KeywordScope[]
  return {
    ...Object.fromEntries(scopes.map(scope => [scope, asText(filter.keywords[scope])])),
    createTimeStart: created.start,
    createTimeEnd: created.end,
    acceptTimeStart: accepted.start,
    acceptTimeEnd: accepted.end,
    waybillStatusList: filter.waybillStatusList,
    invoiceTypeList: filter.invoiceTypeList,
    previewStatusList: filter.previewStatusList,
    freightPaymentStatusList: filter.freightPaymentStatusList,
    invoiceStatusList: filter.invoiceStatusList,
    guaranteeServiceTypeList: filter.guaranteeServiceTypeList,
    sortStatus: Number(filter.sortStatus),
    tmsFlag: Number(filter.tmsFlag) || undefined,
    fullProcessFlag: filter.fullProcessFlag || undefined,
    carrierType: filter.carrierType || undefined,
    goodsSourceServiceList: SOURCE_SERVICES[filter.findCarType],
    handlerIdList: filter.handlers.length ? filter.handlers.map(({ id }) => id) : undefined,
  }
}
