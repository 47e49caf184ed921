import type { SubOrderFilter } from '@/api/orders/sub-orders'
import { ANY_TIME, timesOf, type Period } from '@/components/filter/periods'
import { NEWEST_FIRST } from '@/features/goods/list/filter'
import type { Rule } from '@/utils/rules'

/** An empty text or list is for all. */
export const newBoardFilter = () => ({
  created: ANY_TIME as Period,
  goodsStatusList: [] as string[],
  publishMainBodyType: '',
  invoiceType: '',
  enquiryRange: '',
  carrierCompanyName: '',
  alias: '',
  sendAddrShortName: '',
  receiveAddrShortName: '',
  sort: NEWEST_FIRST,
})

export type BoardFilter = ReturnType<typeof newBoardFilter>

export const BOARD_FILTER_RULES: Rule<BoardFilter>[] = [
  [({ created }) => !timesOf(created).start !== !timesOf(created).end, '请选择完整的发布时间范围'],
]

const codeOf = (chosen: string) => (chosen ? Number(chosen) : null)

/** As the platform takes it, with the days as they are now. */
export function toFilterModel(filter: BoardFilter): Omit<SubOrderFilter, 'orderParentId'> {
  const { start, end } = timesOf(filter.created)
  return {
    startCreateTime: start,
    endCreateTime: end,
    goodsStatusList: filter.goodsStatusList,
    publishMainBodyType: codeOf(filter.publishMainBodyType),
    invoiceType: codeOf(filter.invoiceType),
    enquiryRange: codeOf(filter.enquiryRange),
    carrierCompanyName: filter.carrierCompanyName.trim(),
    alias: filter.alias.trim(),
    sendAddrShortName: filter.sendAddrShortName.trim(),
    receiveAddrShortName: filter.receiveAddrShortName.trim(),
    sort: filter.sort,
  }
}

/** It asks for anything else than a new one does. */
export const isFiltered = (filter: BoardFilter) =>
  JSON.stringify(toFilterModel(filter)) !== JSON.stringify(toFilterModel(newBoardFilter()))
