import { checkCompanyAuthorizeApplyExists, type UserInfoModel } from '@/api/account/account'
import { switchPlatform } from '@/features/h5/platform-site'
import { forgetPreviousAccount, tryAccount } from './previous-account'
import { useGlobalMessageStore } from '@/store/global-message'
import { employeeLogin, getLatestToken } from '@/store/session'
import { useUserStore } from '@/store/user'
import { tokenInfoOf } from '@/store/user-model'
import { asText } from '@/utils/text'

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
 * Changes to a company of the logistics platform. Unless it has approved the user, they complete its papers or stay in
 * the account that they came from, and this is false.
 */
export async function enterLogisticsCompany(loginId: string, hasLeft: () => boolean): Promise<boolean> {
  const isBarred = async (user: UserInfoModel, token: string) =>
    (await isUnapproved(user, token)) || hasLeft()
  const enter = async () => {
    if (await employeeLogin({ loginId }, isBarred)) return false
    await getLatestToken()
    return true
  }
  if (await tryAccount(enter)) return true
  if (!hasLeft() && (await wantsToContinue())) {
    await tryAccount(() => employeeLogin({ loginId }).then(() => false))
    await openLogisticsPlatform()
  } else forgetPreviousAccount()
  return false
}

/** Whether the user may act for the current company; then the token learns of it. */
async function enterApproved() {
  const { userInfoModel } = useUserStore()
  const isApproved = userInfoModel !== null && !(await isUnapproved(userInfoModel))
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

/** An answer that can't be had counts as no approval. */
async function isUnapproved(user: UserInfoModel, asToken?: string) {
  const companyId = asText(user.companyDTO?.companyId)
  const userId = asText(tokenInfoOf(user)?.userId)
  if (!companyId || !userId) return true
  const asked = { sysType: LOGISTICS_SYSTEM, companyId, userId }
  const answer = await checkCompanyAuthorizeApplyExists(asked, { asToken }).catch(() => undefined)
  return !answer?.model?.existsFlag || answer.model.auditStatus !== APPROVED
}
