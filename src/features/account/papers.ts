// The papers that certify a company, a row each: a new step of the certification begins here.
import type { LatestStatus } from '@/api/account/account-status'
import type { CompanyApply } from '@/api/account/companies'
import { CertificationStatus, SmeCompanyType } from '@/configs/business-enums'
import { codes, type CodeOf } from '@/configs/codes'
import type { PageLink } from '@/hooks/page-link'
import { isGranted } from '@/store/rights'
import { asText } from '@/utils/text'
import { isMinimalEdition, isProfessionalEdition } from './editions'
import {
  accountOpeningPage,
  letterFormPage,
  licenceFormPage,
  permitFormPage,
  type LicenceQuery,
} from './pages'
import { AccountRights } from './rights'

/** By the number that the platform gives their reviews. */
export const CertificationStep = codes({
  LICENCE: [1, '营业执照'],
  PERMIT: [2, '道路运输经营许可'],
  LETTER: [3, '授权委托书'],
  ACCOUNT: [4, '开户许可'],
})
export type CertificationStep = CodeOf<typeof CertificationStep>

const { LICENCE, PERMIT, LETTER, ACCOUNT } = CertificationStep
const { UNCERTIFIED, DRAFT, AUDITING, FAILED } = CertificationStatus

interface Paper {
  name: string
  /** Only the companies of the professional edition, the small enterprises too, or everybody. */
  neededBy: 'everybody' | 'enterprises' | 'professionals'
  page: PageLink<LicenceQuery>
  /** Whose page comes next in a new certification. */
  next?: CertificationStep
  /** Where the platform tells how it stands: of the user's company, and in the record of an application. */
  status: keyof LatestStatus
  recordStatus: keyof CompanyApply
  /** Where it tells that a new one was handed in after this had expired. */
  renewed?: keyof LatestStatus
  /** Where a company's papers hold it. */
  stored:
    | 'companyBusinessLicenseDTO'
    | 'orchCompanyAuthorizeApplyDTO'
    | 'companyRoadTransportCertificateDTO'
    | 'orchCompanyAcctOpenApplyDTO'
  /** What a company reads that may not do business, by the paper's status. */
  problems: Record<typeof AUDITING, string> & Record<string, string | undefined>
  /** The names in the events of its page. */
  tracked: { suffix: string; page?: string; visit?: string }
}

export const PAPERS: Record<CertificationStep, Paper> = {
  [LICENCE]: {
    name: '营业执照',
    neededBy: 'everybody',
    page: licenceFormPage,
    next: LETTER,
    status: 'businessLicenseStatus',
    recordStatus: 'businessLicenseStatus',
    renewed: 'expireSubmitFlag',
    stored: 'companyBusinessLicenseDTO',
    problems: {
      [UNCERTIFIED]: '企业营业执照信息未提交,请提交',
      [DRAFT]: '企业营业执照信息未提交,请提交',
      [AUDITING]: '企业营业执照信息审核中',
      [FAILED]: '企业营业执照信息审核不通过',
    },
    tracked: { suffix: 'biz_license', page: '营业执照认证页', visit: 'qhnhz_business_license_verify' },
  },
  [LETTER]: {
    name: '授权委托书',
    neededBy: 'enterprises',
    page: letterFormPage,
    next: PERMIT,
    status: 'authorizeStatus',
    recordStatus: 'companyAuthorizeStatus',
    stored: 'orchCompanyAuthorizeApplyDTO',
    problems: {
      [UNCERTIFIED]: '企业授权委托书未提交,请提交',
      [DRAFT]: '企业授权委托书未提交,请提交',
      [AUDITING]: '企业授权委托书信息审核中',
      [FAILED]: '企业授权委托书信息审核不通过',
    },
    tracked: { suffix: 'auth_letter', page: '授权委托书认证页', visit: 'qhnhz_authorization_verify' },
  },
  [PERMIT]: {
    name: '道路运输经营许可证',
    neededBy: 'professionals',
    page: permitFormPage,
    status: 'roadTransportStatus',
    recordStatus: 'companyRoadTransportStatus',
    renewed: 'roadTransportExpireSubmitFlag',
    stored: 'companyRoadTransportCertificateDTO',
    problems: {
      [UNCERTIFIED]: '企业道路运输经营许可未提交,请提交',
      [DRAFT]: '企业道路运输经营许可未提交,请提交',
      [AUDITING]: '企业道路运输经营许可信息审核中',
      [FAILED]: '企业道路运输经营许可信息审核不通过',
    },
    tracked: {
      suffix: 'permit',
      page: '道路运输经营许可证认证页',
      visit: 'qhnhz_road_transport_license_verify',
    },
  },
  [ACCOUNT]: {
    name: '开户许可证',
    neededBy: 'professionals',
    page: accountOpeningPage,
    status: 'acctOpenApply',
    recordStatus: 'companyAcctOpenStatus',
    stored: 'orchCompanyAcctOpenApplyDTO',
    problems: {
      '': '开户信息未认证,您暂不能操作',
      [UNCERTIFIED]: '开户信息未认证,您暂不能操作',
      [DRAFT]: '开户申请未提交，请前往完成开户',
      [AUDITING]: '开户信息审核中,您暂不能操作',
      [FAILED]: '开户信息认证失败,您暂不能操作',
    },
    tracked: { suffix: 'account_license' },
  },
}

/** In the order in which they are asked for. */
export const STEPS = [LICENCE, LETTER, PERMIT, ACCOUNT]

interface Company {
  companyType?: string
  carryCooperatorType?: string
  carryCooperatoryTypeList?: string[]
}

export function isPaperNeeded(step: CertificationStep, company: Company) {
  const { neededBy } = PAPERS[step]
  if (neededBy === 'everybody') return true
  if (company.companyType === SmeCompanyType.PERSONAL) return false
  if (company.companyType === SmeCompanyType.ENTERPRISE) return neededBy === 'enterprises'
  return (
    !isMinimalEdition(company.carryCooperatorType) && isProfessionalEdition(company.carryCooperatoryTypeList)
  )
}

/** Whoever may not change a paper is told so before they fill in its form: then it is false. */
export async function openStepChange(step: CertificationStep, query: LicenceQuery = {}) {
  const isAllowed = await isGranted(AccountRights.changePapers)
  if (isAllowed) await PAPERS[step].page.open({ ...query, type: 'update' })
  return isAllowed
}

/** Of a new certification. After the last step it is sent. */
export async function openNextStep(step: CertificationStep) {
  const { next } = PAPERS[step]
  if (next) await PAPERS[next].page.open({})
}

export const StepStatus = codes({
  AUDITING: ['10', '待审核', 'brand'],
  REJECTED: ['20', '审核不通过', 'danger'],
  CERTIFIED: ['30', '审核通过', 'success'],
})

/** The platform writes each of the three with one digit or with two. */
export const stepStatusOf = (status: unknown) => asText(status).replace(/^[123]$/, '$&0')

export const isInReview = (status: unknown) => stepStatusOf(status) === StepStatus.AUDITING

export function stepTag(status: unknown) {
  const code = stepStatusOf(status)
  return { text: StepStatus.wordOf(code), tone: StepStatus.toneOf(code) }
}
