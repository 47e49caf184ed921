import type { CompanyApply } from '@/api/account/companies'
import type { EnterpriseQualification } from '@/api/certification/certification'
import {
  CarryCooperatorType,
  CertificationStatus,
  COMPANY_TYPE_LABELS,
  CompanyType,
} from '@/configs/business-enums'
import { isMinimalEdition, isProfessionalEdition } from '@/features/account/editions'
import { SignType, SmeCompanyType } from '@/features/certification/form/model'
import { Signing } from '@/features/certification/signing'
import { CertificationStep, StepStatus, stepStatusOf } from '@/features/certification/steps'
import {
  certStepStatusTag,
  formerAdminLink,
  hasAdmin,
  isInReview,
  NOTHING_TO_DO,
  paperName,
  type PaperLink,
  type StepLine,
} from '@/features/profile/papers/paper-line'
import { asText, isSameCode } from '@/utils/text'

type Papers = EnterpriseQualification | null | undefined

const { LICENCE, PERMIT, LETTER, ACCOUNT } = CertificationStep
const { PERSONAL, ENTERPRISE } = SmeCompanyType

/** Where a record keeps each paper's status, and its papers the reviewer's opinion. */
const CERT_ITEMS = {
  [LICENCE]: {
    status: 'businessLicenseStatus',
    opinion: (papers: Papers) => papers?.companyBusinessLicenseDTO?.reviewReason,
  },
  [LETTER]: {
    status: 'companyAuthorizeStatus',
    opinion: (papers: Papers) => papers?.orchCompanyAuthorizeApplyDTO?.remark,
  },
  [PERMIT]: {
    status: 'companyRoadTransportStatus',
    opinion: (papers: Papers) => papers?.companyRoadTransportCertificateDTO?.reviewReason,
  },
  [ACCOUNT]: {
    status: 'companyAcctOpenStatus',
    opinion: (papers: Papers) => papers?.orchCompanyAcctOpenApplyDTO?.remark,
  },
} as const

export const statusOf = (record: CompanyApply, step: CertificationStep) =>
  stepStatusOf(record[CERT_ITEMS[step].status])
export const isUnsubmitted = (status: string) => !status || status === CertificationStatus.DRAFT
export const isEditable = (record: CompanyApply) => isSameCode(record.editPermissionFlag, 1)

const EDITION_LABELS: Record<string, string | undefined> = {
  [CarryCooperatorType.PROFESSIONAL]: '专业版',
  [CarryCooperatorType.PROFESSIONAL_ALIAS]: '专业版',
  [CarryCooperatorType.TMS]: '管车版',
  [CarryCooperatorType.SMALL_SHIPPER]: '中小货主',
  [CarryCooperatorType.MINIMAL]: '央国企',
  [CarryCooperatorType.SMALL_SHIPPER_ENTERPRISE]: '中小货主-企业',
}

export function companyEditionLabel({ companyType, carryCooperatorType = '' }: CompanyApply) {
  if (companyType === PERSONAL) return '中小货主-个人'
  if (companyType === ENTERPRISE) return '中小货主-企业'
  if (companyType === CompanyType.SHIPPER && isMinimalEdition(carryCooperatorType)) return '极简版'
  return EDITION_LABELS[carryCooperatorType] ?? COMPANY_TYPE_LABELS[companyType as CompanyType] ?? ''
}

function needsNoCertification(record: CompanyApply, step: CertificationStep) {
  if (step === LICENCE) return false
  if (record.companyType === ENTERPRISE) return step !== LETTER
  return (
    record.companyType === PERSONAL ||
    isMinimalEdition(record.carryCooperatorType) ||
    !isProfessionalEdition(record.carryCooperatoryTypeList)
  )
}

function canShowCertItemAction(record: CompanyApply, papers: Papers, step: CertificationStep) {
  if (record.companyType === ENTERPRISE && needsNoCertification(record, step)) return true
  if (!isEditable(record)) return false
  return step === LETTER && record.companyType !== PERSONAL
    ? !hasAdmin(papers)
    : !isInReview(statusOf(record, step))
}

function lineOf(record: CompanyApply, papers: Papers, step: CertificationStep): StepLine {
  const status = statusOf(record, step)
  const isNeeded = !needsNoCertification(record, step)
  const tag = certStepStatusTag(status)
  const opinion = isNeeded && status === StepStatus.REJECTED && asText(CERT_ITEMS[step].opinion(papers))
  const change: PaperLink = { text: isUnsubmitted(status) ? '去认证' : '去更新', action: 'change' }
  const canTransfer =
    step === LETTER && isEditable(record) && record.companyType !== PERSONAL && hasAdmin(papers)
  return {
    step,
    name: paperName(step, record.companyType),
    tag: isNeeded ? { ...tag, text: tag.text || '未认证' } : undefined,
    refusal: opinion ? `审核意见：${opinion}` : undefined,
    links: [
      step === LICENCE && formerAdminLink(papers),
      canTransfer && { text: '去变更', action: 'transferAdmin' },
      canShowCertItemAction(record, papers, step) && (isNeeded ? change : NOTHING_TO_DO),
    ],
  }
}

export const recordLines = (record: CompanyApply, papers: Papers) =>
  [LICENCE, LETTER, PERMIT, ACCOUNT].map(step => lineOf(record, papers, step))

export const hasSigningSms = ({ companyType, signType, signStatus }: CompanyApply) =>
  companyType !== PERSONAL && signType === SignType.ONLINE && signStatus === Signing.UNDER_WAY
