/*
 * Looks for hazardous goods in a business scope and shows a warning if the platform has the
 * reminder turned on. The outcome isn't returned, so callers can't act on it.
 */
import { queryPlatformParameterPage } from '@/api/platform/platform-parameters'
import { pause } from '@/async/pause'
import { toast } from '@/kit/toast'

const READING_TIME = 1500

/**
 * One exclusion silences the whole text: 危险货物运输 seems hazardous, but not once 不含危险货物 follows it.
 */
const seemsHazardous = (scope: string) => scope.includes('危') && !/(除|不含|不包含|不包括)危/.test(scope)

/**
 * A failed request counts as off.
 */
const isReminderOn = () =>
  queryPlatformParameterPage({
    currentPage: 1,
    pageLength: 1,
    isCount: true,
    countTotal: true,
    exParameterFlag: 1,
    filterModel: { transactionType: '', paraName: '营业执照及道许的经营范围提醒开关' },
  }).then(
    ({ model }) => model?.[0]?.paraValue === '10',
    () => false,
  )

/** Only warns, and resolves when the user has had time to read it. */
export async function checkHazardousBusinessScope(scope: string) {
  // The text is tested first, which spares the request for other scopes.
  if (!seemsHazardous(scope) || !(await isReminderOn())) return
  toast.error('经营范围疑似包含危化品')
  await pause(READING_TIME)
}
