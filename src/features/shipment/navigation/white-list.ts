import { getWlistStatus } from '@/api/account/company-settings'
import { APP_CONSTANTS } from '@/configs/app-constants'
import { WHITE_LIST_SWITCH } from '@/configs/routes'
import { storage } from '@/kit/storage'
import { isUnanswered } from '@/service'
import { accountKey } from '@/store/account-key'
import { keep } from '@/store/persistence'
import { useUserStore } from '@/store/user'

/** Whether the company publishes with the new form. The home asks the platform, but a link leads past the home. */
export async function isWhiteListSwitchOn() {
  if (storage.get(WHITE_LIST_SWITCH) === undefined) await refreshWhiteList()
  return storage.get(WHITE_LIST_SWITCH) === true
}

/**
 * Never rejects: when the platform can't tell, the company counts as not on the list. But when no answer
 * comes, what was known stays: a weak network must not take the user's home away.
 */
export async function refreshWhiteList() {
  const account = accountKey()
  const companyId = useUserStore().companyModel?.companyId
  if (!account || !companyId) return false
  const isListed = await getWlistStatus({ companyId, clientType: APP_CONSTANTS.sysType }).then(
    ({ model }) => String(model?.inWlist) === 'true',
    (error: unknown) => {
      console.warn('获取优化专项白名单状态失败:', error)
      return isUnanswered(error) && storage.get(WHITE_LIST_SWITCH) === true
    },
  )
  if (account === accountKey()) keep(WHITE_LIST_SWITCH, isListed)
  return isListed
}
