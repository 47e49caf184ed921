import type { GoodsFilter } from '@/api/goods/goods-sources'
import { chips } from '@/components/filter/chips'
import { lengthInDays, presetOf, timesOf, type Period } from '@/components/filter/periods'
import type { Employee } from '@/features/account/handlers/employees'
import { selectionFrom } from '@/features/places/regions/region-selection'
import type { Rule } from '@/utils/rules'

const LONGEST_PERIOD = 90
export const NEWEST_FIRST = '20'
export const SORT_ORDERS = chips({ 创建时间倒序: NEWEST_FIRST, 创建时间正序: '10' })

/** What the lists of own and of others' goods sources are narrowed by. An empty text or list is for all. */
export const newGoodsFilter = () => ({
  created: '30days' as Period,
  goodsId: '',
  goodsStatusList: [] as string[],
  fullProcessFlag: '',
  transportType: '',
  customerName: '',
  sort: NEWEST_FIRST,

  // The company's own only.
  goodsParentId: '',
  customGoodsNo: '',
  alias: '',
  sendRegion: selectionFrom([]),
  sendAddr: '',
  receiveRegion: selectionFrom([]),
  receiveAddr: '',
  entrustType: '',
  publishMainBodyType: '',
  invoiceType: '',
  orgId: '',
  orgShortName: '',
  handlers: [] as Employee[],

  // Those that it might carry only.
  startSiteShortName: '',
  endSiteShortName: '',
  goodsName: '',
  enquiryRange: '',
  quoteStatus: '',
})

export type GoodsListFilter = ReturnType<typeof newGoodsFilter>

const isTimeless = ({ created }: GoodsListFilter) => !Object.values(timesOf(created)).some(Boolean)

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

/** Its period counts, too: a list that shows the last 30 days doesn't show all. */
export const isFiltered = (filter: GoodsListFilter) => !isTimeless(filter) || filter.goodsId !== ''

/** As the platform takes it, with the days as they are now. */
export function toFilterModel(filter: GoodsListFilter): GoodsFilter {
  const { start, end } = timesOf(filter.created)
  const [sendAddrProvince, sendAddrCity, sendAddrArea] = filter.sendRegion.codes
  const [receiveAddrProvince, receiveAddrCity, receiveAddrArea] = filter.receiveRegion.codes
  return {
    time: presetOf(filter.created),
    startCreatedTime: start,
    endCreatedTime: end,
    goodsId: filter.goodsId.trim(),
    goodsParentId: filter.goodsParentId,
    goodsStatusList: filter.goodsStatusList.length ? filter.goodsStatusList : undefined,
    customGoodsNo: filter.customGoodsNo.trim(),
    alias: filter.alias.trim(),
    customerName: filter.customerName.trim(),
    startSiteShortName: filter.startSiteShortName.trim(),
    endSiteShortName: filter.endSiteShortName.trim(),
    sendAddrProvince,
    sendAddrCity,
    sendAddrArea,
    sendAddr: filter.sendAddr.trim() || undefined,
    receiveAddrProvince,
    receiveAddrCity,
    receiveAddrArea,
    receiveAddr: filter.receiveAddr.trim() || undefined,
    entrustType: filter.entrustType || null,
    publishMainBodyType: filter.publishMainBodyType || null,
    invoiceType: filter.invoiceType || null,
    transportType: filter.transportType || null,
    fullProcessFlag: filter.fullProcessFlag || null,
    orgIds: filter.orgId ? [filter.orgId] : [],
    handlerId: filter.handlers[0]?.id,
    sort: filter.sort,
  }
}
