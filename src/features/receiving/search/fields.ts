// What each tab of each list can be searched by.
import type { ReceiveInboundFilter, ReceiveTimeFilter } from '@/api/receiving/receive-list'
import type { SearchFormFieldSetting } from '@/api/receiving/search-form-config'
import type { Days } from '@/components/filter/periods'
import { chips, choice, period, text, type FilterRow } from '@/components/filter/rows'
import type { ValuesOf } from '@/components/filter/table'
import { FullProcessFlag } from '@/configs/trade-codes'
import { orgRow } from '@/features/account/filter/rows'
import { dictionaryChips } from '@/features/platform/dictionary-chips'
import { RecvStatus } from '../model/codes'
import type { ReceiveListKind } from '../model/kinds'
import { RECEIVE_TABS } from '../model/tabs'

/**
 * Takes the key first and the days later, so that it can serve as a period's ask: between('zcsj')
 * fills zcsjStart and zcsjEnd.
 */
const between =
  (key: ReceiveTimeFilter) =>
  ({ start, end }: Days): Partial<ReceiveInboundFilter> => ({ [`${key}Start`]: start, [`${key}End`]: end })
/**
 * With nothing chosen, the request carries the field as an empty string.
 */
const ALL_IS_EMPTY = { all: '' } as const

/** The keys are kept with the user's arrangement. */
const COMMON = [
  text('busNumber', '车牌号'),
  text('waybillAlias', '运单别名'),
  text('orderAlias', '货源别名'),
  text('waybillId', '运单号'),
  text('orderId', '订单号'),
  text('originAddr', '装货地简称'),
  text('destAddr', '卸货地简称'),
  period('zcsj', '装货时间', { maxMonths: Infinity, ask: between('zcsj') }),
  period('unloadTime', '卸货时间', { maxMonths: Infinity, ask: between('unloadTime') }),
  period('waybillCreateDate', '运单创建时间', {
    blank: '12months',
    maxMonths: 12,
    ask: between('waybillCreateDate'),
  }),
  choice('freightType', '业务类型', chips({ 不开票: '1', 开专票: '2' }), ALL_IS_EMPTY),
  text('dcCarrierCompanyName', '司机名称'),
  text('driverPhone', '司机手机号'),
  text('goodsName', '货物名称'),
  { ...orgRow(ids => ({ carrierOrgIdList: ids.length ? ids : undefined })), key: 'carrierOrgIdList' },
  choice('fullProcessFlag', '是否全流程', FullProcessFlag.options, ALL_IS_EMPTY),
  choice('rcStatus', '风控状态', dictionaryChips('rc_status'), ALL_IS_EMPTY),
  choice('prbWaybillFlag', '是否问题运单', chips({ 是: '1', 否: '0' }), ALL_IS_EMPTY),
] satisfies FilterRow<Partial<ReceiveInboundFilter>>[]
/**
 * The codes are numbers here but strings in prbWaybillFlag. Each is sent in the type written, so
 * quotes can't be added or dropped freely.
 */
const RECEIPT = choice('receiptFlag', '是否有回单', chips({ 有回单: 1, 无回单: 0 }), ALL_IS_EMPTY)
const BATCH_PAY = choice('batchPayFlag', '是否分次付', chips({ 否: 0, 是: 1 }), ALL_IS_EMPTY)
/**
 * Must be the key of a field in COMMON; mergeSearchFieldSettings compares by it.
 */
const ALWAYS_VISIBLE = 'waybillCreateDate'

/**
 * One row for a choice among the given statuses, shown in the order of the arguments. Its key,
 * bizStatus, differs from what is sent: the one chosen code goes out as the array recvStatusList.
 */
const status = (...codes: RecvStatus[]) =>
  choice(
    'bizStatus',
    '收货状态',
    codes.map(value => ({ value, label: RecvStatus.wordOf(value) })),
    {
      // The string '0' is truthy and so is sent as ['0']; a number 0 would be taken for no choice.
      ask: chosen => ({ recvStatusList: chosen ? [chosen] : undefined }),
    },
  )

export type SearchField =
  (typeof COMMON)[number] | typeof RECEIPT | typeof BATCH_PAY | ReturnType<typeof status>
/** A field that a form lacks has no value. */
export type SearchValues = ValuesOf<SearchField>

/**
 * For the lists that offer every status on each of their tabs.
 */
const ANY_STATUS = status(...RecvStatus.options.map(({ value }) => value))
const {
  PENDING_LOAD_CONFIRM,
  PENDING_RECEIVE,
  PENDING_UNLOAD_CONFIRM,
  RECEIVING,
  UNLOAD_CONFIRMING,
  RECEIVED,
} = RecvStatus

/**
 * The fields in own are on every tab of the list, the one in onMixedTabs only on those in
 * MIXED_TABS. The names start the form keys, so no two lists may share one, or findSearchForm
 * would stop at the first.
 */
const FORMS: Record<ReceiveListKind, { name: string; own: SearchField[]; onMixedTabs?: SearchField }> = {
  full_load: {
    name: 'receive-list-full-truck',
    own: [RECEIPT],
    onMixedTabs: status(PENDING_RECEIVE, RECEIVING, RECEIVED),
  },
  split: {
    name: 'receive-list-split',
    own: [RECEIPT],
    onMixedTabs: status(PENDING_LOAD_CONFIRM, PENDING_UNLOAD_CONFIRM, UNLOAD_CONFIRMING, RECEIVED),
  },
  exception: { name: 'abnormal-waybill-list', own: [RECEIPT, ANY_STATUS, BATCH_PAY] },
  receipt_mgmt: { name: 'receipt-manage-list', own: [ANY_STATUS, BATCH_PAY] },
}
/** Those that hold waybills of several statuses. */
const MIXED_TABS = ['all', 'exception_waybill']

/**
 * For 'split' and 'all' the formKey is 'receive-list-split-all', and the fields end with RECEIPT
 * and a choice of four statuses. On a tab outside MIXED_TABS the status field is left out.
 */
export function searchFormOf(kind: ReceiveListKind, tab: string) {
  const { name, own, onMixedTabs } = FORMS[kind]
  // Stays empty for exception and receipt_mgmt, which have their status field in own already.
  const last = onMixedTabs && MIXED_TABS.includes(tab) ? [onMixedTabs] : []
  return { formKey: `${name}-${tab}`, fields: [...COMMON, ...own, ...last] }
}

/**
 * Builds the form of every tab and compares whole keys, since the names contain hyphens themselves
 * and a key can't be split at one. Undefined for an unknown key.
 */
export const findSearchForm = (key: string) =>
  (Object.keys(FORMS) as ReceiveListKind[])
    .flatMap(kind => RECEIVE_TABS[kind].map(tab => searchFormOf(kind, tab.value)))
    .find(({ formKey }) => formKey === key)

/** As the user has arranged them. A field that they didn't know then is shown, after all others. */
export function mergeSearchFieldSettings(fields: SearchField[], settings: SearchFormFieldSetting[]) {
  // Looked up from the field's side, so a setting whose field is gone has no effect. Of two
  // settings with one key, the first counts.
  const settingOf = ({ key }: SearchField) => settings.find(setting => setting.key === key)
  // Fields without a setting all get the same rank. The sort is stable, so they keep the form's
  // order among themselves.
  const rank = (field: SearchField) => settingOf(field)?.order ?? Number.MAX_SAFE_INTEGER
  // The map makes a new array, so sorting it leaves the caller's fields in their order.
  return fields
    .map(field => {
      // A setting can move this field, but not hide it.
      const alwaysVisible = field.key === ALWAYS_VISIBLE
      return { ...field, alwaysVisible, visible: alwaysVisible || (settingOf(field)?.visible ?? true) }
    })
    .sort((one, other) => rank(one) - rank(other))
}
