/*
 * Turns a company record and its qualification papers into display lines, one for each
 * certification step, and also supplies the edition label and the signing SMS condition. A line
 * combines the step's status, whether this company needs the paper at all and who may act on it.
 * Everything here is computed from the arguments, so lines must be built again once a record or
 * its papers change.
 */
import type { CompanyApply } from '@/api/account/companies'
import type { EnterpriseQualification } from '@/api/certification/certification'
import {
  CarryCooperatorType,
  CertificationStatus,
  COMPANY_TYPE_LABELS,
  CompanyType,
  SmeCompanyType,
} from '@/configs/business-enums'
import { isMinimalEdition } from '@/features/account/editions'
import {
  CertificationStep,
  isInReview,
  isPaperNeeded,
  PAPERS,
  STEPS,
  StepStatus,
  stepStatusOf,
} from '@/features/account/papers'
import { SignType } from '@/features/certification/papers/letter'
import { Signing } from '@/features/certification/signing/esign-service'
import {
  certStepStatusTag,
  formerAdminLink,
  hasAdmin,
  mayChange,
  NOTHING_TO_DO,
  paperName,
  type PaperLink,
  type StepLine,
} from '@/features/profile/papers/paper-line'
import { asText, isSameCode } from '@/utils/text'

type Papers = EnterpriseQualification | null | undefined

const { LICENCE, LETTER } = CertificationStep
const { PERSONAL, ENTERPRISE } = SmeCompanyType

export const statusOf = (record: CompanyApply, step: CertificationStep) =>
  stepStatusOf(record[PAPERS[step].recordStatus])
/**
 * A missing status counts the same as a draft.
 */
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

/**
 * The two small company types are settled first, whatever edition the record carries. An edition
 * without a label falls back to the company type's label, and that to an empty text.
 */
export function companyEditionLabel({ companyType, carryCooperatorType = '' }: CompanyApply) {
  if (companyType === PERSONAL) return '中小货主-个人'
  if (companyType === ENTERPRISE) return '中小货主-企业'
  if (companyType === CompanyType.SHIPPER && isMinimalEdition(carryCooperatorType)) return '极简版'
  return EDITION_LABELS[carryCooperatorType] ?? COMPANY_TYPE_LABELS[companyType as CompanyType] ?? ''
}

/** Each kind of paper has its own field for it. */
function opinionOf(papers: Papers, step: CertificationStep) {
  // reviewReason goes first, and remark steps in only when it is null or undefined. An empty
  // reviewReason therefore hides a remark.
  const paper: { reviewReason?: string; remark?: string } = papers?.[PAPERS[step].stored] ?? {}
  return asText(paper.reviewReason ?? paper.remark)
}

/**
 * An enterprise's unneeded paper passes before the edit permission is looked at, because its
 * action is only the notice that nothing is to be done. All else requires an editable record; then
 * a personal company may act unless the step is in review, and for others mayChange decides.
 */
function canShowCertItemAction(record: CompanyApply, papers: Papers, step: CertificationStep) {
  if (record.companyType === ENTERPRISE && !isPaperNeeded(step, record)) return true
  if (!isEditable(record)) return false
  return record.companyType === PERSONAL
    ? !isInReview(statusOf(record, step))
    : mayChange(step, statusOf(record, step), papers)
}

function lineOf(record: CompanyApply, papers: Papers, step: CertificationStep): StepLine {
  const status = statusOf(record, step)
  const isNeeded = isPaperNeeded(step, record)
  const tag = certStepStatusTag(status)
  // An opinion is looked up only for a needed paper that was rejected, so an old remark doesn't
  // linger on an approved one.
  const opinion = isNeeded && status === StepStatus.REJECTED && opinionOf(papers, step)
  const change: PaperLink = { text: isUnsubmitted(status) ? '去认证' : '去更新', action: 'change' }
  // Only the letter names an administrator, so only its line can offer the transfer, and only if
  // the papers have one.
  const canTransfer =
    step === LETTER && isEditable(record) && record.companyType !== PERSONAL && hasAdmin(papers)
  // An unneeded paper has no tag and shows NOTHING_TO_DO in place of the change link. So an
  // uneditable enterprise still reads '无需认证' for an unneeded road permit, while its needed letter
  // reads '未认证' without a link. Conditions that fail leave false or undefined in `links`, which
  // readers must skip.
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
  STEPS.map(step => lineOf(record, papers, step))

/**
 * All three must hold: not a personal company, online signing, and a signature still under way.
 */
export const hasSigningSms = ({ companyType, signType, signStatus }: CompanyApply) =>
  companyType !== PERSONAL && signType === SignType.ONLINE && signStatus === Signing.UNDER_WAY
