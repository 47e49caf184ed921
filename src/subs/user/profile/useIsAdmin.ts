/*
 * Combines the stored administrator flag with a role query that is answered later, so the computed
 * result can turn true after setup.
 */
import { computed } from 'vue'
import { checkIsAdminRole } from '@/api/account/roles'
import { APP_CONSTANTS } from '@/configs/app-constants'
import { useLoaded } from '@/hooks/useLoaded'
import { useUserStore } from '@/store/user'

const LEVELS_WITH_ROLES: unknown[] = ['2', '3']

/** The company's administrator, or an employee who has been given his role. */
export function useIsAdmin() {
  const user = useUserStore()
  const { data: hasAdminRole } = useLoaded(async () => {
    // Without a company or one of the listed levels, the server isn't asked.
    if (!user.companyModel?.companyId || !LEVELS_WITH_ROLES.includes(user.userModel?.mtLevelType))
      return false
    return (await checkIsAdminRole({ filterModel: { sysType: APP_CONSTANTS.sysType } })).model?.hasAdminRole
  })
  // Until the answer is there, or if it names no role, the data isn't true and the flag alone
  // decides.
  return computed(() => user.isAdmin || hasAdminRole.value === true)
}
