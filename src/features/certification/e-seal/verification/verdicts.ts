import type { EsealApplication, OrgVerifyStatus, VerifyStatus } from '@/api/certification/e-seal'
import { isSameCode } from '@/utils/text'
import { EsignStatus } from '../../esign-status'

/** What the service's answer means for the page. */
export interface Verdict {
  /**
   * The page is left when it has `passed`, or is `over` otherwise: refused, or with a reviewer. It stays while the
   * person's check is `undecided`, while the enterprise is `waiting` for more, and when the answer is `foreign`.
   */
  is: 'passed' | 'over' | 'undecided' | 'waiting' | 'foreign'
  text?: string
}

const isYes = (flag: unknown) => isSameCode(flag, 1)
const isNo = (flag: unknown) => isSameCode(flag, 0)
const LETTER_IN_REVIEW = 2
const LETTER_REFUSED = 4

export const PASSED: Verdict = { is: 'passed' }
export const FOREIGN: Verdict = { is: 'foreign', text: '核身结果与当前流程不一致，请重新认证' }
const UNDECIDED: Verdict = { is: 'undecided', text: '尚未获取到核身结果，请稍后重试' }
const over = (text: string): Verdict => ({ is: 'over', text })
const waiting = (text: string): Verdict => ({ is: 'waiting', text })

/** The answer, unless it is about another flow. An empty one is undecided. */
export const statusOfFlow = (verifyFlowId: string, status?: OrgVerifyStatus | null) =>
  (status?.verifyFlowId ?? verifyFlowId) === verifyFlowId ? (status ?? {}) : undefined

export function judgePerson({ overallStatus, failedReason }: VerifyStatus) {
  if (isYes(overallStatus)) return PASSED
  return isNo(overallStatus) ? over(failedReason || '人脸验证未通过，请重新认证') : UNDECIDED
}

export function judgeLegalPerson({ overallStatus, identityVerifyStatus }: OrgVerifyStatus) {
  const both = [overallStatus, identityVerifyStatus]
  if (both.every(isYes)) return PASSED
  return both.some(isNo) ? over('企业人脸验证未通过，请重新认证') : UNDECIDED
}

export const isIdentityVerified = (status: OrgVerifyStatus) => isYes(status.identityVerifyStatus)

export function evaluateTrusteeResult(
  status: OrgVerifyStatus,
  isLetterSubmitted: boolean,
): Verdict | 'wants letter' {
  if (isNo(status.identityVerifyStatus)) return over('受托人核身未通过，请重新认证')
  if (!isIdentityVerified(status)) return { is: 'undecided', text: '尚未获取到受托人核身结果，请稍后重试' }
  if (isYes(status.overallStatus)) return PASSED
  if (!isYes(status.needUploadFile)) return waiting('企业授权尚未生效，请稍后重试')
  return isLetterSubmitted ? waiting('授权委托书已提交，请等待审核后再查询') : 'wants letter'
}

/** For after the letter was handed in. Undefined: this status doesn't tell, the application may. */
export function judgeLetter(status: OrgVerifyStatus): Verdict | undefined {
  if (isYes(status.overallStatus) && isIdentityVerified(status)) return { is: 'passed', text: '企业认证成功' }
  if (isSameCode(status.fileUploadStatus, LETTER_IN_REVIEW)) return over('授权委托书审核中，请耐心等待')
  return isSameCode(status.fileUploadStatus, LETTER_REFUSED)
    ? over('授权委托书审核失败，请重新认证')
    : undefined
}

export function judgeApplication(application: EsealApplication | undefined, verifyFlowId: string) {
  const { certStatus, failReason } = application?.verifyFlowId === verifyFlowId ? application : {}
  if (isSameCode(certStatus, EsignStatus.PENDING)) return over('企业认证中，请耐心等待')
  if (isSameCode(certStatus, EsignStatus.FAILED)) return over(failReason || '企业认证失败，请重新认证')
  return waiting('授权委托书已提交，企业认证尚未生效，请稍后点击确认查询')
}
