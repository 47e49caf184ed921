import { useEnvStore } from './env'
import { useTokenStore } from './token'
import { useUserStore } from './user'

/** Changes with everything that decides whose data the platform answers with; '' for a visitor. */
export function accountKey() {
  if (!useTokenStore().isLogin) return ''
  const { userModel, companyModel, currentOrgModel } = useUserStore()
  return [
    useEnvStore().currentEnv,
    userModel?.userBaseId,
    userModel?.loginId,
    companyModel?.companyId,
    currentOrgModel?.orgId,
  ].join('/')
}
