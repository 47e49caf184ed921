/*
 * Reloads the user's state in two phases. The user info and the default account come first, one
 * after the other, because the second phase depends on both; a failure there is logged and ends
 * the run. The remaining loads then run in parallel.
 */
import { getVerificationStatusByCompanyId } from '@/api/certification/certification'
import { loadCarryType } from '@/features/account/carry-type'
import { useLatestStatusStore } from '@/features/account/company-status/latest-status'
import { ensureDefaultAccount } from '@/features/account/default-account'
import { guardRealName, guardWallet } from '@/features/account/guards'
import { fetchWalletStatus } from '@/features/payments/wallet-status'
import { accountKey } from '@/store/account-key'
import { loadRights } from '@/store/rights'
import { useTokenStore } from '@/store/token'
import { useUserStore } from '@/store/user'
import { useVerificationStatusStore } from '@/store/verification-status'

const log = (what: string) => (error: unknown) => console.error(what, error)

/** Asks anew for all that the tab tells about the user. */
export async function refreshUserCentre() {
  if (!useTokenStore().isLogin) return
  const user = useUserStore()
  try {
    await user.loadUserInfo(true)
    // First, for it may change whose wallet and papers are meant.
    await ensureDefaultAccount()
  } catch (error) {
    return log('[profile]')(error)
  }
  // Asked again, since the login may have ended during the two awaits above.
  if (!useTokenStore().isLogin) return

  // Read only now, after the account is settled. Without a company the two loads that need its id
  // are skipped.
  const companyId = user.companyModel?.companyId
  await Promise.all([
    loadRights().catch(log('[profile]')),
    guardWallet(() => user.loadWalletInfo().catch(log('[profile]'))),
    guardRealName(fetchWalletStatus, { silent: true }),
    companyId && loadCertificationSteps(companyId),
    companyId && loadCarryType(companyId).catch(log('获取承运商标签类型失败：')),
    useLatestStatusStore().queryLatestStatusInfo(),
  ])
}

async function loadCertificationSteps(companyId: string) {
  // Remembered before the request and compared after it, so that a late answer for one account
  // doesn't overwrite the steps of another.
  const account = accountKey()
  // A failure is logged and leaves `answer` undefined, which empties the steps below instead of
  // keeping old ones.
  const answer = await getVerificationStatusByCompanyId({ companyId }).catch(log('[profile]'))
  if (account === accountKey())
    useVerificationStatusStore().certificationSteps = answer?.model?.aptitudeStatusList ?? []
}
