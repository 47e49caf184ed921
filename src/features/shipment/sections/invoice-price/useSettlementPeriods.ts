/*
 * Offers settlement periods as values with labels, so "5" is shown as "5个工作日". They come from the
 * company's configuration through a load that is shared and tied to the account.
 */
import { computed } from 'vue'
import { queryLgcUserCfg4plList } from '@/api/account/company-settings'
import { sharedLoad } from '@/async/shared-load'
import { useLoaded } from '@/hooks/useLoaded'
import { accountKey } from '@/store/account-key'
import { asText } from '@/utils/text'

const DEFAULT_SETTLEMENT_PERIODS = ['1', '5', '10', '15', '20', '25', '30']

export const periodLabel = (days: string) => `${days}个工作日`

const loadPeriods = sharedLoad(
  'settlement-periods',
  async () => {
    const query = { cfgItemCode: 'settlement_period' }
    const { model } = await queryLgcUserCfg4plList(query)
    // Blank entries are dropped here. A configuration with nothing else ends as an empty list,
    // which `useSettlementPeriods` treats like a missing one.
    return model?.cfgItemValues?.map(asText).filter(Boolean)
  },
  { owner: accountKey, freshFor: 60_000 },
)

/** The periods that the company allows; the usual ones when it names none, or they can't be had. */
export function useSettlementPeriods() {
  const { data } = useLoaded(loadPeriods)
  // Checks the length because an empty array is truthy and would leave nothing to choose.
  return computed(() =>
    (data.value?.length ? data.value : DEFAULT_SETTLEMENT_PERIODS).map(value => ({
      value,
      label: periodLabel(value),
    })),
  )
}
