/*
 * Loads what the profile needs and reacts to the page being shown. loadCompanyPapers gathers
 * several answers into one CompanyPapers, which useCompanyPapers loads again on each return.
 * useProfile works apart from it: it refreshes the account, tracks the view and shows the welcome
 * of a new small company. The two meet only in the stores, such as that of the user.
 */
import {
  getVerificationStatusByCompanyId,
  queryEnterpriseQualification,
} from '@/api/certification/certification'
import { orNothing } from '@/async/or-nothing'
import { within } from '@/async/within'
import { PROFILE_TAB_PATH } from '@/configs/routes'
import { useLatestStatusStore } from '@/features/account/company-status/latest-status'
import { ensureDefaultAccount } from '@/features/account/default-account'
import { papersPage } from '@/features/account/pages'
import { showSmeOnboardingSuccess } from '@/features/certification/e-seal/welcome'
import { onReturn } from '@/hooks/on-return'
import { useLoaded } from '@/hooks/useLoaded'
import { onShow, switchTab, usePage } from '@/kit/pages'
import { accountKey } from '@/store/account-key'
import { loadRights } from '@/store/rights'
import { useUserStore } from '@/store/user'
import { navigateBackOrHome } from '@/utils/routes/page-stack'
import { globalTracker } from '@/utils/track'
import type { CompanyPapers } from './company-view'
import { trackPersonalProfileView } from './tracking'

/** In ms. Then the user and their latest status stand as they are stored. */
const PATIENCE = 10_000

/**
 * Gives undefined for a user without a company.
 */
async function loadCompanyPapers(): Promise<CompanyPapers | undefined> {
  const user = useUserStore()
  const companyId = user.companyModel?.companyId
  if (!companyId) return undefined
  // Noted before the requests, so that the edition isn't written to the store if the account has
  // changed in the meantime.
  const account = accountKey()
  const status = useLatestStatusStore()
  // Only two answers are taken from here; the latest status is read from its store afterwards. The
  // user's data may take as long as PATIENCE, and its wait is wrapped so as not to fail the rest.
  const [, verification, papers] = await Promise.all([
    status.queryLatestStatusInfo(true),
    getVerificationStatusByCompanyId({ companyId }),
    queryEnterpriseQualification({ companyId }),
    loadRights(),
    orNothing(within(PATIENCE, user.loadUserInfo(true)), '[个人资料]'),
  ])
  const latestStatus = status.queryLatestStatusModel
  // Fails the load rather than passing on papers without the status that the lines are built from.
  if (!latestStatus) throw new Error("The company's status didn't come")
  const qualification = papers.model ?? {}
  if (account === accountKey())
    user.userCarryType = qualification.companyBusinessLicenseDTO?.carryCooperatorType ?? ''
  return {
    companyId,
    isCertified: user.isCompanyAuditPassed,
    latestStatus,
    verificationStatus: verification.model ?? {},
    qualification,
  }
}

export function useCompanyPapers() {
  const company = useLoaded(loadCompanyPapers)
  onReturn(company.refresh)
  return company
}

/** Whoever has just founded a company enters it here. */
export function useProfile() {
  const page = usePage()
  const { source, smeSuccessNotice } = papersPage.useQuery()
  const user = useUserStore()

  onShow(async () => {
    // A missing default account is only logged, while a failure to load the user ends the handler
    // before anything is tracked.
    await Promise.all([
      ensureDefaultAccount().catch((error: unknown) => console.error('[个人资料]', error)),
      user.loadUserInfo(true),
    ])
    // The user may have moved on during the wait; then no view is counted and no welcome appears
    // over another page.
    if (!page.onTop) return
    globalTracker.track('page_view_mine')
    trackPersonalProfileView({ auth_status: user.userModel?.realNameStatus ?? '' })
    await showSmeOnboardingSuccess(smeSuccessNotice)
  })

  // Only those who came from the simple shipment go back the way they came.
  const goBack = () => (source === 'simple-shipment' ? navigateBackOrHome() : switchTab(PROFILE_TAB_PATH))

  return { goBack }
}
