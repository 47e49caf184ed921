import type { EnterpriseQualification } from '@/api/certification/certification'
import type { Tag } from '@/components/card/TagRow.vue'
import { PERSONAL_SMALL_SHIPPER } from '@/configs/business-enums'
import { CertificationStep, StepStatus, stepStatusOf, stepTag } from '@/features/certification/steps'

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

const NAMES = { 1: '营业执照', 2: '道路运输经营许可证', 3: '授权委托书', 4: '开户许可证' }

export const paperName = (step: CertificationStep, companyType?: string) =>
  step === CertificationStep.LICENCE && companyType === PERSONAL_SMALL_SHIPPER ? '创建人实名' : NAMES[step]

export const isInReview = (status: unknown) => stepStatusOf(status) === StepStatus.AUDITING

export const certStepStatusTag = (status: unknown): Tag =>
  isInReview(status) ? { text: '审核中', tone: 'link' } : stepTag(status)

export const hasAdmin = (papers?: EnterpriseQualification | null) => Boolean(papers?.currentAdmin?.id)

/** The administrator stays in office until the letter that names another one is approved. */
export const formerAdminLink = (papers?: EnterpriseQualification | null): PaperLink | false =>
  hasAdmin(papers) &&
  stepStatusOf(papers?.orchCompanyAuthorizeApplyDTO?.auditStatus) !== StepStatus.CERTIFIED && {
    text: '查看原管理员',
    action: 'showFormerAdmin',
  }

export const viewLine = (name: string): PaperLine => ({ name, links: [{ text: '查看', action: 'open' }] })
