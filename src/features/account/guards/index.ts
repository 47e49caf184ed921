import type { LatestStatus } from '@/api/account/account-status'
import { AccountType, CertificationStatus, CompanyType } from '@/configs/business-enums'
import { LOGIN_PAGE } from '@/configs/routes'
import { describeWallet, findMissingPaper, isLicenceApproved } from '@/features/account/company-status'
import { hideLoading } from '@/kit/feedback'
import { navigateTo, topPage } from '@/kit/pages'
import { useLatestStatusStore } from '@/features/account/company-status/latest-status'
import { useTokenStore } from '@/store/token'
import { useUserStore } from '@/store/user'
import { isMinimalEdition } from '@/features/account/editions'
import { explainMissingPaper, explainRealName, explainWallet, leadTo } from './explain'

type Callback = () => unknown

interface GuardOptions {
  /** Neither tells the user nor leads anywhere. */
  silent?: boolean
}

interface RealNameOptions extends GuardOptions {
  tip?: string
}

interface AllOptions extends GuardOptions {
  realNameTip?: string
  /** Demands a certified enterprise. */
  needCompanyAuth?: boolean
  /** Demands a certified person; with `needCompanyAuth` also an account opening and an open wallet. */
  needRealName?: boolean
  /** Demands the transport permit of a logistics company. */
  needRoadPermit?: boolean
  /** Asks the platform again, however fresh its last answer is. */
  forceRefresh?: boolean
}

interface WalletOptions extends GuardOptions {
  realNameTip?: string
  walletTip?: string
}

/** Demands a login. */
export function guardLogin(callback?: Callback, { silent = false }: GuardOptions = {}): boolean {
  if (useTokenStore().isLogin) return pass(callback)
  if (silent) return false
  hideLoading()
  leadTo(navigateTo(LOGIN_PAGE))
  return false
}

/** Demands a certified person. */
export async function guardRealName(
  callback?: Callback,
  { tip = '请先完成实名认证', silent = false }: RealNameOptions = {},
): Promise<boolean> {
  if (!guardLogin(undefined, { silent })) return false
  if (isRealNameVerified()) return pass(callback)
  if (!silent) await explainRealName(tip)
  return false
}

/** Demands what the options name. */
export async function guardCertification(
  callback?: Callback,
  {
    realNameTip,
    needCompanyAuth = false,
    needRealName = true,
    needRoadPermit = true,
    silent = false,
    forceRefresh = false,
  }: AllOptions = {},
): Promise<boolean> {
  const mayStart = needRealName
    ? await guardRealName(undefined, { tip: realNameTip, silent })
    : guardLogin(undefined, { silent })
  if (!mayStart) return false
  const isMinimal = isMinimalEdition(useUserStore().userCarryType)
  if (!needCompanyAuth && !isMinimal) return pass(callback)

  // For the minimal edition the status is refreshed even when no certification is demanded.
  const page = topPage.value
  const status = await askStatus({ silent, force: forceRefresh })
  if (!needCompanyAuth) return (silent || page === topPage.value) && pass(callback)
  if (!status) return false
  // The minimal edition needs a business licence and nothing else.
  if (isMinimal && isLicenceApproved(status)) return pass(callback)

  const missing = findMissingPaper(status, {
    accountOpening: needRealName,
    roadPermit: needRoadPermit && useUserStore().companyModel?.companyType === CompanyType.LOGISTICS_COMPANY,
  })
  if (missing) {
    if (!silent) await explainMissingPaper(missing)
    return false
  }
  return needRealName ? demandWallet(status, callback, { silent }) : pass(callback)
}

/** Demands an open wallet. Silent by default: pages ask with it whether they may load what the wallet holds. */
export async function guardWallet(
  callback?: Callback,
  { realNameTip, walletTip, silent = true }: WalletOptions = {},
): Promise<boolean> {
  if (!(await guardRealName(undefined, { tip: realNameTip, silent }))) return false
  const status = await askStatus({ silent })
  return status ? demandWallet(status, callback, { walletTip, silent }) : false
}

async function demandWallet(
  status: LatestStatus,
  callback: Callback | undefined,
  { walletTip = '请先完成钱包开户', silent }: WalletOptions,
) {
  const problem = describeWallet(status)
  if (!problem) return pass(callback)
  if (!silent) await explainWallet(problem, walletTip)
  return false
}

function pass(callback?: Callback): true {
  callback?.()
  return true
}

/**
 * When the platform can't be asked, its last answer counts. Undefined, too, when the user has left the page
 * meanwhile: what they wanted there must not open elsewhere.
 */
async function askStatus({ silent, force = false }: GuardOptions & { force?: boolean }) {
  const page = topPage.value
  const store = useLatestStatusStore()
  const status =
    (await store.queryLatestStatusInfo(force, { silent: Boolean(silent) })) ?? store.queryLatestStatusModel
  return silent || page === topPage.value ? status : undefined
}

/** Whoever acts for a company counts as certified. */
export const isRealNameVerified = () =>
  useUserStore().accountType === AccountType.COMPANY || useUserStore().isRealName

/** 1 not logged in, 2 logged in, 3 certified, 4 with an approved authorisation letter, as far as is known. */
export function getLoginRealNameStatus(): 1 | 2 | 3 | 4 {
  if (!useTokenStore().isLogin) return 1
  if (!isRealNameVerified()) return 2
  const letter = useLatestStatusStore().queryLatestStatusModel?.authorizeStatus
  return letter === CertificationStatus.SUCCESS ? 4 : 3
}
