// What the profile shows of a company's papers.
import type { LatestStatus } from '@/api/account/account-status'
import type {
  EnterpriseQualification,
  getVerificationStatusByCompanyId,
} from '@/api/certification/certification'
import type { Tag } from '@/components/card/TagRow.vue'
import {
  CarryCooperatorType,
  CertificationStatus,
  CompanyRealnameStatus,
  CompanyType,
  SmeCompanyType,
} from '@/configs/business-enums'
import { isMinimalEdition, isTmsCompanyUpgrading } from '@/features/account/editions'
import {
  CertificationStep,
  isInReview,
  isPaperNeeded,
  PAPERS,
  StepStatus,
  stepStatusOf,
  stepTag,
} from '@/features/account/papers'
import { SignType } from '@/features/certification/papers/letter'
import { Signing } from '@/features/certification/signing/esign-service'
import { letterOf, type Letter } from '@/features/profile/papers/paper-changes'
import {
  AUDIT_ETA_HINT,
  certStepStatusTag,
  formerAdminLink,
  hasAdmin,
  mayChange,
  NOTHING_TO_DO,
  paperName,
  type PaperLink,
  type StepLine,
} from '@/features/profile/papers/paper-line'
import { REWARD_ICON_PNG } from '@/static/remote-pictures'
import { asText } from '@/utils/text'

/**
 * The data from which the lines are worked out. latestStatus holds the type, the editions and a
 * status for each paper, verificationStatus the entries by step, and qualification the details
 * handed in, the letter among them.
 */
export interface CompanyPapers {
  companyId: string
  /** The company itself is certified. */
  isCertified: boolean
  latestStatus: LatestStatus
  verificationStatus: Awaited<ReturnType<typeof getVerificationStatusByCompanyId>>['model']
  qualification: EnterpriseQualification
}

const ONLINE_SIGNING_HINT = '签约短信已发送至法人手机，签署完成后进入审核'

const { LICENCE, PERMIT, LETTER, ACCOUNT } = CertificationStep
const { PROFESSIONAL } = CarryCooperatorType

/**
 * The qualification's type wins. An empty one falls back to the latest status as a missing one
 * does.
 */
export const companyTypeOf = ({ qualification, latestStatus }: CompanyPapers) =>
  asText(qualification.companyDTO?.companyType || latestStatus.companyType)

const isSmePersonal = (company: CompanyPapers) => companyTypeOf(company) === SmeCompanyType.PERSONAL
const isSmeEnterprise = (company: CompanyPapers) => companyTypeOf(company) === SmeCompanyType.ENTERPRISE
/**
 * Looks at the list of editions only, not at the current one; reminderLines checks that
 * separately.
 */
const isProfessionalListed = ({ latestStatus }: CompanyPapers) =>
  Boolean(latestStatus.carryCooperatoryTypeList?.includes(PROFESSIONAL))
const entriesOf = ({ verificationStatus }: CompanyPapers) => verificationStatus.aptitudeStatusList ?? []
/**
 * Entries are found by orderBy, which uses the numbers of CertificationStep, and not by their
 * place in the list.
 */
export const entryOf = (company: CompanyPapers, step: CertificationStep) =>
  entriesOf(company).find(({ orderBy }) => orderBy === step)

/** Whoever has the professional edition among others needs its permit, too. */
function isNeeded(company: CompanyPapers, step: CertificationStep) {
  const { carryCooperatoryTypeList } = company.latestStatus
  return (
    (step === PERMIT && isProfessionalListed(company)) ||
    isPaperNeeded(step, { companyType: companyTypeOf(company), carryCooperatoryTypeList })
  )
}

/** Small shippers see only what they need. */
const hasStep = (company: CompanyPapers, step: CertificationStep) =>
  isNeeded(company, step) || !(isSmePersonal(company) || isSmeEnterprise(company))

/**
 * A paper that isn't needed gets NOTHING_TO_DO in place of a link. A state-owned company without a
 * letter thus reads 无需认证 beside it.
 */
const linkTo = (company: CompanyPapers, step: CertificationStep, text: string): PaperLink =>
  isNeeded(company, step) ? { text, action: 'change' } : NOTHING_TO_DO

/**
 * A company of the minimal edition shows its licence only, unless it is a shipper or a small
 * enterprise; having the professional edition in its list adds the permit. For type '8' with
 * edition '30' and the list ['30'], four entries shrink to the licence.
 */
function isListed(company: CompanyPapers, step: CertificationStep) {
  const hasLicenceOnly =
    isMinimalEdition(company.latestStatus.carryCooperatorType) &&
    companyTypeOf(company) !== CompanyType.SHIPPER &&
    !isSmeEnterprise(company)
  if (!hasLicenceOnly) return hasStep(company, step)
  return step === LICENCE || (step === PERMIT && isProfessionalListed(company))
}

function isChangeOffered(company: CompanyPapers, step: CertificationStep, status: string) {
  // A company still in review therefore shows its account line without a link.
  if (step === ACCOUNT && !company.isCertified) return false
  // A permit that isn't needed is let through so that linkTo can answer with NOTHING_TO_DO;
  // otherwise the line would have no link at all.
  return mayChange(step, status, company.qualification) || (step === PERMIT && !isNeeded(company, step))
}

/**
 * The state of an online signing outranks that of the audit: under way and failed are told first,
 * and the audit status counts only after them.
 */
function authorizationLetterTag({ signType, signStatus, auditStatus }: Letter): Tag {
  const isOnline = signType === SignType.ONLINE
  if (isOnline && signStatus === Signing.UNDER_WAY) return { text: '签署中', tone: 'link' }
  if (isOnline && signStatus === Signing.FAILED) return { text: '签署失败', tone: 'danger' }
  // Any letter with a sign type other than online counts as signed, as there is no signing to wait
  // for.
  const isSigned = isOnline ? signStatus === Signing.SIGNED : signType
  return isSigned && isInReview(auditStatus)
    ? { ...stepTag(auditStatus), tone: 'link' }
    : certStepStatusTag(auditStatus)
}

/**
 * Makes one line for each entry, in the order in which the entries came. The letter takes its tag
 * from its own signing and audit state, and falls back to the entry's status if that gives no
 * text.
 */
export function stepLines(company: CompanyPapers): StepLine[] {
  const { qualification } = company
  return entriesOf(company).flatMap(({ orderBy, aptitudeStatus, reviewReason }) => {
    const step = orderBy as CertificationStep
    // An empty array makes flatMap drop entries with an unknown step number and steps this company
    // doesn't show.
    if (!CertificationStep.wordOf(step) || !isListed(company, step)) return []
    const letter = step === LETTER ? letterOf(qualification) : undefined
    const letterTag = letter && authorizationLetterTag(letter)
    // Chooses the hint for a letter in review: while the online signing is under way, the user
    // hears of the SMS rather than of the time the audit takes.
    const isBeingSigned = letter?.signType === SignType.ONLINE && letter.signStatus === Signing.UNDER_WAY
    // Links whose condition fails stay in the list as false.
    return {
      step,
      name: paperName(step, companyTypeOf(company)),
      tag: letterTag?.text ? letterTag : certStepStatusTag(aptitudeStatus),
      refusal: reviewReason && `失败原因：${reviewReason}`,
      hints: isInReview(letter ? letter.auditStatus : aptitudeStatus)
        ? [isBeingSigned ? ONLINE_SIGNING_HINT : AUDIT_ETA_HINT]
        : [],
      links: [
        step === LICENCE && formerAdminLink(qualification),
        step === LETTER && hasAdmin(qualification) && { text: '去变更', action: 'transferAdmin' },
        isChangeOffered(company, step, aptitudeStatus) && linkTo(company, step, '去更新'),
      ],
    }
  })
}

/** The papers that are still missing. */
export function reminderLines(company: CompanyPapers): StepLine[] {
  const { latestStatus, verificationStatus, qualification } = company
  // A small shipper registered as a person is reminded of nothing unless the professional edition
  // is in the list.
  if (isSmePersonal(company) && !isProfessionalListed(company)) return []
  // Letter and account are asked for only after the licence is verified. The permit of a
  // professional company is asked for regardless, so a shipper whose licence is still in review
  // already sees that reminder.
  const isLicenceVerified =
    verificationStatus.businessLicenseVerifyStatus === CompanyRealnameStatus.AUTH_SUCCESS
  const edition =
    qualification.companyBusinessLicenseDTO?.carryCooperatorType || latestStatus.carryCooperatorType
  const isProfessional =
    isProfessionalListed(company) ||
    companyTypeOf(company) === CompanyType.SHIPPER ||
    edition === PROFESSIONAL

  // PAPERS names the field of latestStatus that holds the status of each step.
  const statusOf = (step: CertificationStep) => asText(latestStatus[PAPERS[step].status])
  const isNone = (step: CertificationStep) => statusOf(step) === CertificationStatus.UNCERTIFIED
  // Neither source knows the paper. That differs from isNone, where the status is there and says
  // uncertified.
  const isUnheardOf = (step: CertificationStep) => !statusOf(step) && !entryOf(company, step)
  const candidates = [
    [LETTER, '授权委托书未认证', isLicenceVerified && isNone(LETTER)],
    [ACCOUNT, '企业开户信息未认证', isLicenceVerified && (isNone(ACCOUNT) || isUnheardOf(ACCOUNT))],
    [
      PERMIT,
      '道路运输经营许可证未认证',
      isProfessional ? isNone(PERMIT) || isUnheardOf(PERMIT) : isLicenceVerified && isNone(PERMIT),
    ],
  ] as const
  // hasStep may keep a paper that isn't needed, since only small shippers have those hidden. Such
  // a reminder stays, with NOTHING_TO_DO from linkTo.
  return candidates
    .filter(([step, , isMissing]) => isMissing && hasStep(company, step))
    .map(([step, name]) => ({
      step,
      name,
      links: [linkTo(company, step, '去认证')],
      ...(step === PERMIT && {
        picture: REWARD_ICON_PNG,
        hints: ['认证成功后，发单或接单成功均有惊喜奖励，快点行动吧！'],
      }),
    }))
}

/**
 * Tells whether there may be a signing SMS to look up. Persons and letters not signed online are
 * ruled out first.
 */
export function hasSigningSms(company: CompanyPapers) {
  const { signType, signStatus, auditStatus } = letterOf(company.qualification)
  if (isSmePersonal(company) || signType !== SignType.ONLINE) return false
  // In review, the signing must still be under way. Otherwise it must have failed and the letter
  // must have been rejected; a signed letter fits neither branch.
  return isInReview(auditStatus)
    ? signStatus === Signing.UNDER_WAY
    : signStatus === Signing.FAILED && stepStatusOf(auditStatus) === StepStatus.REJECTED
}

const UPGRADE_NOTICES: Record<string, string | undefined> = {
  [CertificationStatus.FAILED]: '授权委托书审核未通过，请修改后重新提交',
  [CertificationStatus.AUDITING]: '授权委托书审核中',
}

/**
 * Gives an empty string unless an upgrade is going on. A letter status without an entry in the
 * table gets the general request to complete the papers.
 */
export const upgradeNotice = (status: LatestStatus) =>
  isTmsCompanyUpgrading(status)
    ? `专业版业务范围已开通，${UPGRADE_NOTICES[asText(status.authorizeStatus)] ?? '请补全授权委托书等企业资料'}；审核通过后企业类型将变更为货主。`
    : ''
