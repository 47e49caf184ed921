import { codes, type CodeOf } from '@/configs/codes'
import {
  accountOpeningPage,
  letterFormPage,
  licenceFormPage,
  permitFormPage,
  type LicenceQuery,
} from '@/features/account/pages'
import { asText } from '@/utils/text'

/** The papers of a company, by the number that the platform gives their reviews. */
export const CertificationStep = codes({
  LICENCE: [1, '营业执照'],
  PERMIT: [2, '道路运输经营许可'],
  LETTER: [3, '授权委托书'],
  ACCOUNT: [4, '开户许可'],
})
export type CertificationStep = CodeOf<typeof CertificationStep>

export const StepStatus = codes({
  AUDITING: ['10', '待审核', 'brand'],
  REJECTED: ['20', '审核不通过', 'danger'],
  CERTIFIED: ['30', '审核通过', 'success'],
})

/** The platform writes each of the three with one digit or with two. */
export const stepStatusOf = (status: unknown) => asText(status).replace(/^[123]$/, '$&0')

export function stepTag(status: unknown) {
  const code = stepStatusOf(status)
  return { text: StepStatus.wordOf(code), tone: StepStatus.toneOf(code) }
}

/** `tracked` ends the names of the page's events. */
export const STEPS = {
  [CertificationStep.LICENCE]: { page: licenceFormPage, tracked: 'biz_license' },
  [CertificationStep.PERMIT]: { page: permitFormPage, tracked: 'permit' },
  [CertificationStep.LETTER]: { page: letterFormPage, tracked: 'auth_letter' },
  [CertificationStep.ACCOUNT]: { page: accountOpeningPage, tracked: 'account_license' },
}

export const openStepChange = (step: CertificationStep, query: LicenceQuery = {}) =>
  STEPS[step].page.open({ ...query, type: 'update' })
