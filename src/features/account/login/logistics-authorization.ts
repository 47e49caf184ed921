import { checkCompanyAuthorizeApplyExists } from '@/api/account/account'
import { switchPlatform } from '@/features/h5/platform-site'
import { returnToPreviousAccount, tryAccount } from './previous-account'
import { useGlobalMessageStore } from '@/store/global-message'
import { employeeLogin, getLatestToken } from '@/store/session'
import { useUserStore } from '@/store/user'

const LOGISTICS_SYSTEM = '43'
const APPROVED = '30'

/**
 * A user of the logistics system may act for a company once that has been approved there. True when the user has
 * been sent, or offered to be sent, to the logistics platform: the login stops here.
 */
export async function checkLogisticsUserAuthorization(showDialog = false): Promise<boolean> {
  const { isLogisticsUser, isPersonalAccount } = useUserStore()
  if (!isLogisticsUser || isPersonalAccount || (await enterApproved())) return false
  if (!showDialog || (await wantsToContinue())) await openLogisticsPlatform()
  return true
}

/**
 * Changes to a company of the logistics platform. Unless it has approved the user, they complete its papers or are back
 * in the account that they came from, and this is false.
 */
export async function enterLogisticsCompany(loginId: string): Promise<boolean> {
  if (await tryAccount(() => employeeLogin({ loginId }).then(enterApproved))) return true
  await ((await wantsToContinue()) ? openLogisticsPlatform() : returnToPreviousAccount())
  return false
}

/** Whether the user may act for the current company; then the token learns of it. */
async function enterApproved() {
  const { companyModel, tokenInfoModel } = useUserStore()
  const isApproved = await isLogisticsAuthorizationApproved(companyModel?.companyId, tokenInfoModel?.userId)
  if (isApproved) await getLatestToken()
  return isApproved
}

const openLogisticsPlatform = () => switchPlatform({ targetSysType: LOGISTICS_SYSTEM, name: '企业信息' })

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
