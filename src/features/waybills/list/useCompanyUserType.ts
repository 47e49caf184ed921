import { computed } from 'vue'
import { getCompanyUserType } from '@/api/account/companies'
import { useLoaded } from '@/hooks/useLoaded'
import { isSameCode } from '@/utils/text'

/** False until it is known, and when it can't be had. */
export function useCompanyUserType() {
  const { data } = useLoaded(getCompanyUserType)
  return { isRegionalCompany: computed(() => isSameCode(data.value?.model?.companyUserType, 10)) }
}
