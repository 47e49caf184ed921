// The three lists are one card. This is all in which they differ.
import type { ListQuery, ListRecord, ListResult, StatusCount } from '@/api/assistant/card-types'
import type { StatusTab } from '@/components/list/StatusTabs.vue'
import { asText, isSameCode } from '@/utils/text'
import { recordsIn } from '../card-data'
import { goodsRow, orderRow, waybillRow, type ListRow } from './rows'

/**
 * Both the value and the label of the tab for all. useListCard skips isUnder for it, and
 * statusTabs passes over a status with this value so that the tab can't appear twice.
 */
export const ALL_TAB = '全部'

export interface ListSetting {
  kind: 'goods' | 'order' | 'waybill'
  emptyText: string
  rowOf: (record: ListRecord) => ListRow
  /**
   * May be empty. The list then shows its records unfiltered.
   */
  tabsOf: (result: ListResult) => StatusTab[]
  isUnder: (record: ListRecord, tab: StatusTab) => boolean
  /** The query for a tab. Blank values remove what the previous tab asked for. */
  filterOf: (tab: string, result: ListResult) => ListQuery
  /** The tab's query is sent again with each further page. */
  repeatsFilter?: boolean
}

/**
 * The values are sent to the gateway as lifecycleTab; the labels are also compared with a record's
 * status name.
 */
const LIFECYCLE_TABS = [
  { value: 'NOT_ACCEPTED', label: '未接单' },
  { value: 'ACCEPTED_PENDING', label: '已接单待运输' },
  { value: 'IN_TRANSIT', label: '运输中' },
  { value: 'COMPLETED', label: '运输完成' },
]

const summaryOf = (result: ListResult) => recordsIn<StatusCount>(result.statusSummary)
/**
 * Zero, negative and unreadable counts become undefined, so a tab shows no number instead of 0.
 */
const countOf = (count: unknown) => (Number(count) > 0 ? Number(count) : undefined)

/**
 * Without a total, the number of records loaded so far stands in.
 */
const allTab = ({ totalCount, items }: ListResult): StatusTab => ({
  value: ALL_TAB,
  label: ALL_TAB,
  count: countOf(totalCount) ?? countOf(recordsIn(items).length),
})

/**
 * keyOf chooses the field that identifies a tab: the code for goods, the status name for orders
 * and waybills.
 */
function statusTabs(result: ListResult, keyOf: (entry: StatusCount) => unknown) {
  const tabs: StatusTab[] = []
  for (const entry of summaryOf(result)) {
    const label = asText(entry.status || entry.label)
    // An entry without a key goes by its label. One without a label is skipped, and of several
    // with the same value the first gives the tab and its count.
    const value = asText(keyOf(entry)) || label
    if (label && value !== ALL_TAB && !tabs.some(tab => tab.value === value))
      tabs.push({ value, label, count: countOf(entry.count) })
  }
  return tabs
}

/** Goods sources are sorted by how far their transport has come, or else by their own status. */
const isByLifecycle = (result: ListResult) =>
  Boolean(result.lifecycleTab || result.dataSource) ||
  summaryOf(result).some(({ statusCode }) => /\D/.test(asText(statusCode)))

const GOODS: ListSetting = {
  kind: 'goods',
  emptyText: '暂无货源',
  rowOf: goodsRow,
  tabsOf(result) {
    const tabs = statusTabs(result, ({ statusCode }) => statusCode)
    // Tabs from the summary come first. The fixed stages are used only where the summary yields
    // none and the result is sorted by lifecycle.
    return [allTab(result), ...(!tabs.length && isByLifecycle(result) ? LIFECYCLE_TABS : tabs)]
  },
  // A record may tell its state in any of four fields, as a code or in words, so each is compared
  // with both the tab's value and its label: the status name 运输中 puts it under IN_TRANSIT.
  isUnder: ({ statusCode, statusName, status, lifecycleTab }, { value, label }) =>
    [statusCode, statusName, status, lifecycleTab].some(
      told => isSameCode(told, value) || isSameCode(told, label),
    ),
  filterOf(tab, result) {
    // Clears both kinds of filter. The blanks must be present as keys to override the old values
    // when buildCardPageQuery spreads them over the result.
    if (tab === ALL_TAB) return { lifecycleTab: undefined, goodsStatus: [] }
    // A summary code with a non-digit in it, such as IN_TRANSIT, makes the tab a lifecycle stage;
    // 30 is sent as a goods status.
    return isByLifecycle(result) ? { lifecycleTab: tab } : { goodsStatus: [tab] }
  },
  repeatsFilter: true,
}

const BY_STATUS_NAME: Pick<ListSetting, 'tabsOf' | 'isUnder'> = {
  // Without a summary there are no tabs at all, not even the one for all.
  tabsOf: result =>
    summaryOf(result).length ? [allTab(result), ...statusTabs(result, ({ status }) => status)] : [],
  // Only the first field that is filled counts, the name before the code, because these tabs have
  // status names as values.
  isUnder: ({ statusName, statusCode, status }, { value }) =>
    isSameCode(statusName || statusCode || status, value),
}

/** By the card's type. */
export const LIST_SETTINGS = new Map<string, ListSetting>([
  ['goods_source_list', GOODS],
  [
    'order_list',
    {
      ...BY_STATUS_NAME,
      kind: 'order',
      emptyText: '暂无订单',
      rowOf: orderRow,
      // Isn't repeated for further pages, so there the list comes from the merged result, if it
      // holds one.
      filterOf: tab => ({ orderStatusList: [tab] }),
    },
  ],
  [
    'waybill_list',
    {
      ...BY_STATUS_NAME,
      kind: 'waybill',
      emptyText: '暂无运单',
      rowOf: waybillRow,
      filterOf: tab => ({ waybillStatusList: [tab] }),
    },
  ],
])
