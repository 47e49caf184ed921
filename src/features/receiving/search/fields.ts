// What each tab of each list can be searched by.
import type { ReceiveCodeFilter, ReceiveTextFilter, ReceiveTimeFilter } from '@/api/receiving/receive-list'
import type { SearchFormFieldSetting } from '@/api/receiving/search-form-config'
import type { TimePreset } from '@/components/filter/periods'
import { RECV_STATUS_LABELS, RecvStatus } from '../model/codes'
import type { ReceiveListKind } from '../model/kinds'
import { RECEIVE_TABS } from '../model/tabs'

export type SearchField = { label: string; alwaysVisible?: boolean } & (
  | { type: 'input'; key: ReceiveTextFilter }
  | { type: 'date-range'; key: ReceiveTimeFilter; defaultValue?: TimePreset; maxMonths?: number }
  | { type: 'org-picker'; key: 'carrierOrgIdList' }
  | {
      type: 'radio'
      key: ReceiveCodeFilter | 'bizStatus'
      /** Each code is sent as it stands here, as a number or as a text. Without any they are the risk statuses. */
      options?: Record<string, string | number>
    }
)

const input = (key: ReceiveTextFilter, label: string): SearchField => ({ type: 'input', key, label })

const COMMON: SearchField[] = [
  input('busNumber', '车牌号'),
  input('waybillAlias', '运单别名'),
  input('orderAlias', '货源别名'),
  input('waybillId', '运单号'),
  input('orderId', '订单号'),
  input('originAddr', '装货地简称'),
  input('destAddr', '卸货地简称'),
  { type: 'date-range', key: 'zcsj', label: '装货时间' },
  { type: 'date-range', key: 'unloadTime', label: '卸货时间' },
  {
    type: 'date-range',
    key: 'waybillCreateDate',
    label: '运单创建时间',
    alwaysVisible: true,
    defaultValue: '12months',
    maxMonths: 12,
  },
  { type: 'radio', key: 'freightType', label: '业务类型', options: { 不开票: '1', 开专票: '2' } },
  input('dcCarrierCompanyName', '司机名称'),
  input('driverPhone', '司机手机号'),
  input('goodsName', '货物名称'),
  { type: 'org-picker', key: 'carrierOrgIdList', label: '所属组织' },
  { type: 'radio', key: 'fullProcessFlag', label: '是否全流程', options: { 是: 10, 否: 20 } },
  { type: 'radio', key: 'rcStatus', label: '风控状态' },
  { type: 'radio', key: 'prbWaybillFlag', label: '是否问题运单', options: { 是: '1', 否: '0' } },
]
const RECEIPT: SearchField = {
  type: 'radio',
  key: 'receiptFlag',
  label: '是否有回单',
  options: { 有回单: 1, 无回单: 0 },
}
const BATCH_PAY: SearchField = {
  type: 'radio',
  key: 'batchPayFlag',
  label: '是否分次付',
  options: { 否: 0, 是: 1 },
}

const status = (...codes: RecvStatus[]): SearchField => ({
  type: 'radio',
  key: 'bizStatus',
  label: '收货状态',
  options: Object.fromEntries(codes.map(code => [RECV_STATUS_LABELS[code], code])),
})
const ANY_STATUS = status(...Object.values(RecvStatus))
const {
  PENDING_LOAD_CONFIRM,
  PENDING_RECEIVE,
  PENDING_UNLOAD_CONFIRM,
  RECEIVING,
  UNLOAD_CONFIRMING,
  RECEIVED,
} = RecvStatus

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

export function searchFormOf(kind: ReceiveListKind, tab: string) {
  const { name, own, onMixedTabs } = FORMS[kind]
  const last = onMixedTabs && MIXED_TABS.includes(tab) ? [onMixedTabs] : []
  return { formKey: `${name}-${tab}`, fields: [...COMMON, ...own, ...last] }
}

export const findSearchForm = (key: string) =>
  (Object.keys(FORMS) as ReceiveListKind[])
    .flatMap(kind => RECEIVE_TABS[kind].map(tab => searchFormOf(kind, tab.value)))
    .find(({ formKey }) => formKey === key)

/** As the user has arranged them. A field that he didn't know then is shown, after all others. */
export function mergeSearchFieldSettings(fields: SearchField[], settings: SearchFormFieldSetting[]) {
  const settingOf = ({ key }: SearchField) => settings.find(setting => setting.key === key)
  const rank = (field: SearchField) => settingOf(field)?.order ?? Number.MAX_SAFE_INTEGER
  return fields
    .map(field => ({ ...field, visible: field.alwaysVisible || (settingOf(field)?.visible ?? true) }))
    .sort((one, other) => rank(one) - rank(other))
}
