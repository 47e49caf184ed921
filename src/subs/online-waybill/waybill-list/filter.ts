import type { PreReviewFilter } from '@/api/waybills/settlement-checks'
import { ANY_TIME, timesOf, type Period } from '@/components/filter/periods'
import { NEWEST_FIRST } from '@/features/waybills/list/filter'

export const ALL_TAB = 1

export const TABS = [
  { value: ALL_TAB, label: '全部' },
  { value: 3, label: '待预审' },
  { value: 4, label: '待支付' },
  { value: 5, label: '支付成功' },
]

/** An empty text or list is for all. */
export const newFilter = () => ({
  received: ANY_TIME as Period,
  waybillId: '',
  startSiteShortName: '',
  endSiteShortName: '',
  networkMainBodyName: '',
  previewStatusList: [] as string[],
  payStatusList: [] as string[],
  sortStatus: NEWEST_FIRST,
})

export type OnlineWaybillFilter = ReturnType<typeof newFilter>

export function countCriteria({ received, sortStatus, ...others }: OnlineWaybillFilter) {
  const { start, end } = timesOf(received)
  const criteria = [
    start || end,
    sortStatus !== NEWEST_FIRST,
    ...Object.values(others).map(one => one.length),
  ]
  return criteria.filter(Boolean).length
}

/** As the platform takes it, with the days as they are now. */
export function toQuery({ received, sortStatus, ...others }: OnlineWaybillFilter, tabFlag: number) {
  const { start: signStime, end: signEtime } = timesOf(received)
  const filterModel: PreReviewFilter = { ...others, signStime, signEtime, tabFlag, freightType: 2 }
  return { filterModel, sort: Number(sortStatus) }
}
