import { ref } from 'vue'
import { getEnterpriseData } from '@/api/account/company-settings'
import { sharedLoad } from '@/async/shared-load'
import { accountKey } from '@/store/account-key'
import { ownCompanyId } from '@/store/own-company'
import { asText } from '@/utils/text'
import { DEFAULT_ROUNDING_MODE } from './tax'

const loadProfile = sharedLoad(
  'company-profile',
  async () => (await getEnterpriseData({ companyId: ownCompanyId() })).model,
  { owner: accountKey, freshFor: 60_000 },
)

const profileOrNone = () => loadProfile().catch(error => void console.warn('[company-profile]', error))

/** Half up until the company's own rule is known. */
export function useRoundingMode() {
  const mode = ref(DEFAULT_ROUNDING_MODE)
  void profileOrNone().then(profile => (mode.value = asText(profile?.roundingMode) || DEFAULT_ROUNDING_MODE))
  return mode
}

/** The phone number of the company's contact at the platform; '' when it can't be loaded. */
export const fetchBusinessContactPhone = async () => asText((await profileOrNone())?.businessContactPhone)
