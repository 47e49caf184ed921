import { asText } from '@/utils/text'
import { useUserStore } from './user'

/** The company that the user acts for; '' for who has none. */
export const ownCompanyId = () => asText(useUserStore().companyModel?.companyId)
