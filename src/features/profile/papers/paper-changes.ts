// What is asked before a paper may be changed.
import { checkCompanyLogiUser } from '@/api/account/companies'
import type { EnterpriseQualification } from '@/api/certification/certification'
import { getAuthorizationLetterDetail, SIGNING_CHANNEL } from '@/api/certification/esign'
import { APP_CONSTANTS } from '@/configs/app-constants'
import { CarryCooperatorType } from '@/configs/business-enums'
import { StepStatus, stepStatusOf } from '@/features/account/papers'
import { CertBizType } from '@/features/certification/papers/id-card'
import { SignType } from '@/features/certification/papers/letter'
import { Signing } from '@/features/certification/signing/esign-service'
import { stopAtDialog, stopWith, type Step } from '@/hooks/command/step'
import { isSameCode } from '@/utils/text'

/** The legal person is the trustee themselves, and signs nothing. */
const SELF_AUTHORISED = '30'

const { AUDITING, REJECTED, CERTIFIED } = StepStatus
const COOPERATOR_EDITION_LABELS: Record<string, string | undefined> = {
  [CarryCooperatorType.PROFESSIONAL_ALIAS]: '专业版',
  [CarryCooperatorType.SMALL_SHIPPER]: '中小货主',
  [CarryCooperatorType.MINIMAL]: '国央企',
  [CarryCooperatorType.TMS]: '管车版',
}

/** A company that has applied to the settlement platform can't mend a refused paper as a lesser edition. */
export async function checkCooperatorTypeChange(
  step: Step,
  {
    companyId,
    carryCooperatorType = '',
    status,
  }: { companyId: string; carryCooperatorType?: string; status?: string },
) {
  if (carryCooperatorType === CarryCooperatorType.PROFESSIONAL || stepStatusOf(status) !== REJECTED) return
  if ((await step.wait(checkCompanyLogiUser({ companyId }))).model)
    stopWith(
      `该企业已经在岚付通申请入驻，不支持变更为${COOPERATOR_EDITION_LABELS[carryCooperatorType] ?? ''}`,
    )
}

export interface Letter {
  signType?: string
  signStatus?: string
  auditStatus?: string
}

/** The stored `signType` may be wrong, but only a letter signed online has a `signStatus`. */
export function letterOf({ orchCompanyAuthorizeApplyDTO: stored }: EnterpriseQualification): Letter {
  const { signType, signStatus, auditStatus } = stored ?? {}
  if (!SignType.wordOf(signType)) return { signType, auditStatus }
  return { signType: signStatus ? SignType.ONLINE : SignType.OFFLINE, signStatus, auditStatus }
}

/** Why the letter can't be changed, or what to ask first. With neither, the form opens. */
export function judgeLetterChange(
  { signType, auditStatus }: Letter,
  flowStatus?: string,
): { refusal?: string; question?: string } {
  const status = stepStatusOf(auditStatus)
  if (!signType) return {}
  if (signType === SignType.ONLINE) {
    const isSigned = flowStatus === Signing.SIGNED
    if (isSigned && status === AUDITING) return { refusal: '签约已成功，正在审核中，暂不支持变更' }
    if (isSigned && status === CERTIFIED) return { refusal: '签约已通过审核，暂不支持变更' }
    if (status === REJECTED && (isSigned || flowStatus === Signing.FAILED)) return {}
  } else {
    if (status === CERTIFIED) return { refusal: '已通过审核，暂不支持变更' }
    if (status === REJECTED || (signType === SELF_AUTHORISED && status === AUDITING)) return {}
  }
  return {
    question:
      signType === SignType.OFFLINE
        ? '您已提交线下签约，是否撤销线下签约数据？'
        : '您已发起线上签约，是否撤销线上签约流程？',
  }
}

/** A letter is written in the legal person's name. */
export function demandLegalPerson(papers: EnterpriseQualification | null | undefined, complaint: string) {
  if (
    !papers?.orchCompanyQualPsnApplyDTO?.some(person =>
      isSameCode(person.certBizType, CertBizType.LEGAL_PERSON),
    )
  )
    stopAtDialog(complaint)
}

export async function confirmLetterChange(step: Step, companyId: string, letter: Letter) {
  const signing =
    letter.signType === SignType.ONLINE
      ? await step.wait(
          getAuthorizationLetterDetail({
            companyId,
            sysType: APP_CONSTANTS.sysType,
            channel: SIGNING_CHANNEL,
          }),
        )
      : undefined
  const { refusal, question } = judgeLetterChange(letter, signing?.model?.flowStatus)
  if (refusal) stopAtDialog(refusal)
  if (question) await step.confirm({ title: '提示', msg: question })
}
