// How long the platform lets a goods source stay valid, in days from today.
import dayjs from 'dayjs'
import { ref } from 'vue'
import { queryPlatformParameterList } from '@/api/platform/platform-parameters'
import { sharedLoad } from '@/async/shared-load'
import { PlatformCode } from '@/configs/business-enums'
import { accountKey } from '@/store/account-key'
import { DATE_TIME } from '@/utils/dates'

const LIMIT_IN_HOURS = '260509295'
export const DEFAULT_VALID_DAYS = 365
const USUAL_VALID_DAYS = 90

const GOODS_VALID_PRESETS = [
  { label: '一年', months: 12, days: 365 },
  { label: '六个月', months: 6, days: 186 },
  { label: '三个月', months: 3, days: 93 },
  { label: '一个月', months: 1, days: 31 },
]

/**
 * Keeps a loaded limit without an age limit, by account. Failures must reject here, which is why
 * the fallback is added outside, in `fetchGoodsValidLimitDays`.
 */
const loadLimit = sharedLoad(
  'validity limit',
  async () => {
    const query = { platformCode: PlatformCode.ORCH, paraCodeList: [LIMIT_IN_HOURS] }
    // A missing or unreadable value becomes NaN, which fails `hours > 0` and gives the default.
    // That counts as a loaded answer, unlike a failed request.
    const hours = Number((await queryPlatformParameterList(query)).model?.[0]?.paraValue)
    return hours > 0 ? Math.ceil(hours / 24) : DEFAULT_VALID_DAYS
  },
  { owner: accountKey, freshFor: Infinity },
)

/** A year when it can't be had; the next call then asks again. */
export const fetchGoodsValidLimitDays = () =>
  loadLimit().catch((error: unknown) => {
    console.error('获取货源有效期上限失败:', error)
    return DEFAULT_VALID_DAYS
  })

/** A year until the limit is known. */
export function useGoodsValidLimit() {
  const maxDays = ref(DEFAULT_VALID_DAYS)
  void fetchGoodsValidLimitDays().then(days => (maxDays.value = days))
  return maxDays
}

/**
 * The last day counts in full: 5 days from any hour today end at 23:59:59 on the fifth day after
 * it.
 */
export const goodsValidLimitEnd = (days: number, today = dayjs()) => today.add(days, 'day').endOf('day')

/** What the classic forms propose. */
export function defaultValidEnd(maxDays: number, now = dayjs()) {
  const usual = now.add(USUAL_VALID_DAYS, 'day')
  const last = goodsValidLimitEnd(maxDays, now)
  // With a limit of 30 days the proposal is the end of day 30; with 365 it is 90 days from now, at
  // the present time of day.
  return (usual.isAfter(last) ? last : usual).format(DATE_TIME)
}

/**
 * False for an empty or unreadable date, so a missing date has to be caught elsewhere.
 */
export const isBeyondGoodsValidLimit = (date: string, days: number) =>
  dayjs(date).isAfter(goodsValidLimitEnd(days))

export const goodsValidLimitMessage = (days: number) =>
  `货源最长可选有效期为${goodsValidLimitEnd(days).format('YYYY年M月D日')}，请修改`

/**
 * A limit of 100 days leaves the presets of 93 and 31 days.
 */
export const goodsValidPresetsWithin = (days: number) =>
  GOODS_VALID_PRESETS.filter(preset => preset.days <= days)
