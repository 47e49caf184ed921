import type { LatestStatus } from '@/api/account/account-status'
import { CertificationStatus, SmeCompanyType } from '@/configs/business-enums'
import { PROFILE_PAGE } from '@/configs/routes'
import type { PageAddress } from '@/kit/pages'
import type { Right } from '@/store/rights'
import { asText } from '@/utils/text'
import { isTmsCompanyUpgrading, isTmsOnlyCompany } from '../editions'
import { papersPage } from '../pages'
import { CertificationStep, isPaperNeeded, PAPERS } from '../papers'
import { AccountRights } from '../rights'

export interface MissingPaper {
  title: string
  msg: string
  /** Where the user can put it right; absent when they can only wait. */
  path?: PageAddress
  needs?: Right
}

const { AUDITING, FAILED, SUCCESS, EXPIRED } = CertificationStatus
const { LICENCE, PERMIT, LETTER, ACCOUNT } = CertificationStep

/** An expired paper still counts here. */
const isApproved = (status?: string) => status === SUCCESS || status === EXPIRED

export const isLicenceApproved = (status: LatestStatus) => isApproved(status.businessLicenseStatus)

/** A first licence is handed in on the page of all papers, everything else on the paper's own form. */
const mendingPage = (step: CertificationStep, status: string) =>
  step === LICENCE && status !== FAILED
    ? { path: papersPage.address({ type: 'add' }) }
    : { path: PAPERS[step].page.address({ type: 'update' }), needs: AccountRights.changePapers }

/** Of a small shipper, the platform may report papers as not submitted that they don't need. */
const isCounted = (step: CertificationStep, latest: LatestStatus) =>
  !Object.values<unknown>(SmeCompanyType).includes(latest.companyType) || isPaperNeeded(step, latest)

/** The first thing that keeps a company from being certified. */
export function findMissingPaper(
  latest: LatestStatus,
  needs: { accountOpening: boolean; roadPermit: boolean },
): MissingPaper | undefined {
  const statusOf = (step: CertificationStep) => asText(latest[PAPERS[step].status])
  const permit = needs.roadPermit ? [PERMIT] : []
  const account = needs.accountOpening ? [ACCOUNT] : []
  const steps = [LICENCE, LETTER, ...permit, ...account].filter(step => isCounted(step, latest))
  if (steps.every(step => isApproved(statusOf(step)))) return undefined

  if (isTmsOnlyCompany(latest)) return { title: '提示', msg: TMS_ONLY }
  if (isTmsCompanyUpgrading(latest) && latest.authorizeStatus === SUCCESS)
    return { title: '提示', msg: TMS_UPGRADING }

  const title = '企业信息认证'
  const isAudited = (step: CertificationStep) => statusOf(step) === AUDITING
  for (const step of steps.filter(one => !isAudited(one))) {
    const msg = PAPERS[step].problems[statusOf(step)]
    if (msg) return { title, msg, ...mendingPage(step, statusOf(step)) }
  }
  const audited = [PERMIT, LETTER, LICENCE, ACCOUNT].find(step => steps.includes(step) && isAudited(step))
  if (audited) return { title, msg: PAPERS[audited].problems[AUDITING] }
  return { title, msg: '请先完成企业信息认证', path: PROFILE_PAGE }
}

const TMS_ONLY =
  '您当前企业类型为TMS企业，当前企业仅支持管理自有业务，如需发货找司机，请在舟衡货主PC端进行企业变更操作。'
const TMS_UPGRADING = '专业版资料审核已通过，企业类型变更处理中，请稍后刷新再试。'
