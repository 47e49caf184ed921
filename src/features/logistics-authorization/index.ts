import { checkCompanyAuthorizeApplyExists } from '@/api/account'
import { switchPlatform } from '@/features/platform-h5'
import { getLatestToken } from '@/store/session'
import { useGlobalMessageStore } from '@/store/global-message'
import { useUserStore } from '@/store/user'

const LOGISTICS_SYSTEM = '43'
const APPROVED = '30'

/**
 * A user of the logistics system may act for a company once that has been approved there. True when the user has
 * been sent, or offered to be sent, to the logistics platform: the login stops here.
 */
export async function checkLogisticsUserAuthorization(showDialog = false): Promise<boolean> {
  const { isLogisticsUser, isPersonalAccount, companyModel, tokenInfoModel } = useUserStore()
  if (!isLogisticsUser || isPersonalAccount) return false

  if (await isLogisticsAuthorizationApproved(companyModel?.companyId, tokenInfoModel?.userId)) {
    await getLatestToken()
    return false
  }
  if (!showDialog || (await wantsToContinue())) await switchPlatform({ targetSysType: LOGISTICS_SYSTEM })
  return true
}

const wantsToContinue = () =>
  useGlobalMessageStore().isConfirmed({
    title: '提示',
    msg: '您需要补全企业信息后,并后台审核通过后,才可以进入该企业。',
    confirmButtonText: '继续上传',
    cancelButtonText: '取消',
  })

/** An answer that can't be had counts as no. */
export async function isLogisticsAuthorizationApproved(companyId?: string, userId?: string) {
  if (!companyId || !userId) return false
  const answer = await checkCompanyAuthorizeApplyExists({
    sysType: LOGISTICS_SYSTEM,
    companyId: String(companyId),
    userId: String(userId),
  }).catch(() => undefined)
  return Boolean(answer?.model?.existsFlag) && answer?.model.auditStatus === APPROVED
}
