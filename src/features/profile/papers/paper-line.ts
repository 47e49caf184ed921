import type { EnterpriseQualification } from '@/api/certification/certification'
import type { Tag } from '@/components/card/TagRow.vue'
import { SmeCompanyType } from '@/configs/business-enums'
import {
  CertificationStep,
  isInReview,
  PAPERS,
  StepStatus,
  stepStatusOf,
  stepTag,
} from '@/features/account/papers'

export interface PaperLink {
  text: string
  /** None for a link that only says that there is nothing to do. */
  action?: 'change' | 'transferAdmin' | 'showFormerAdmin' | 'open'
}

/** One paper of a company, or its e-seal, as the profile and the records show it. */
export interface PaperLine {
  name: string
  tag?: Tag
  /** Why the reviewer has refused it. */
  refusal?: string
  hints?: string[]
  /** Before the hints. */
  picture?: string
  links: (PaperLink | false | undefined)[]
}

export type StepLine = PaperLine & { step: CertificationStep }

export const AUDIT_ETA_HINT = '资料审核预计在 5-10分钟内完成，请耐心等待。'

export const NOTHING_TO_DO: PaperLink = { text: '无需认证' }

export const paperName = (step: CertificationStep, companyType?: string) =>
  step === CertificationStep.LICENCE && companyType === SmeCompanyType.PERSONAL
    ? '创建人实名'
    : PAPERS[step].name

export const certStepStatusTag = (status: unknown): Tag =>
  isInReview(status) ? { text: '审核中', tone: 'link' } : stepTag(status)

export const hasAdmin = (papers?: EnterpriseQualification | null) => Boolean(papers?.currentAdmin?.id)

/** An administrator's letter isn't changed, but replaced by one that names somebody else. */
export const mayChange = (
  step: CertificationStep,
  status: unknown,
  papers?: EnterpriseQualification | null,
) => (step === CertificationStep.LETTER ? !hasAdmin(papers) : !isInReview(status))

/** The administrator stays in office until the letter that names another one is approved. */
export const formerAdminLink = (papers?: EnterpriseQualification | null): PaperLink | false =>
  hasAdmin(papers) &&
  stepStatusOf(papers?.orchCompanyAuthorizeApplyDTO?.auditStatus) !== StepStatus.CERTIFIED && {
    text: '查看原管理员',
    action: 'showFormerAdmin',
  }

export const viewLine = (name: string): PaperLine => ({ name, links: [{ text: '查看', action: 'open' }] })
