import { checkIsAdminRole } from '@/api/account/roles'
import { APP_CONSTANTS } from '@/configs/app-constants'
import { useUserStore } from '@/store/user'

const LEVELS_WITH_ROLES: unknown[] = ['2', '3']

/** The company's administrator, or an employee who has been given that role. */
export async function isAdministrator() {
  const { isAdmin, companyModel, userModel } = useUserStore()
  if (isAdmin || !companyModel?.companyId || !LEVELS_WITH_ROLES.includes(userModel?.mtLevelType))
    return isAdmin
  const { model } = await checkIsAdminRole({ filterModel: { sysType: APP_CONSTANTS.sysType } })
  return model?.hasAdminRole === true
}
