/*
 * Asks the platform which price features the company gets and turns the raw switches into two
 * booleans. The answer is shared under one key, owned by the account and fresh for ten minutes, so
 * a changed switch may take that long to show.
 */
import { queryPriceLimitSwitch } from '@/api/pricing/pricing'
import { sharedLoad } from '@/async/shared-load'
import { accountKey } from '@/store/account-key'
import { ownCompanyId } from '@/store/own-company'
import { asText } from '@/utils/text'

const Suggestions = { FOR_ALL: '10', FOR_GRAY_LIST: '20' }

/** Whether the platform limits the company's prices, and whether it suggests any. */
export const loadPricePolicy = sharedLoad(
  'price-policy',
  async () => {
    const { model } = await queryPriceLimitSwitch({ companyId: ownCompanyId() })
    const { switchFlag, transFeeServiceSwitch, inGrayList } = model ?? {}
    // With '20' the company must also be on the gray list. Only an undefined switch falls back to
    // switchFlag.
    const service = asText(transFeeServiceSwitch)
    return {
      priceLimitEnabled: Boolean(switchFlag),
      // Older services have one switch for both.
      recommendEnabled:
        transFeeServiceSwitch === undefined
          ? Boolean(switchFlag)
          : service === Suggestions.FOR_ALL || (service === Suggestions.FOR_GRAY_LIST && inGrayList === true),
    }
  },
  { owner: accountKey, freshFor: 10 * 60_000 },
)
