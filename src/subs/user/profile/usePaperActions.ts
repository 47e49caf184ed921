/*
 * Carries out the link a user taps beside a paper. The tap is tracked, the right to change papers
 * is demanded, and then the action decides: the former administrator's sheet, a direct step to the
 * new administrator, or a change that needs consent and the checks of its paper. The pages
 * themselves are opened by openStepChange.
 */
import { askAtRoot } from '@/components/floating/ask-at-root'
import { getTrackOpenedScope } from '@/features/account/opened-scope'
import { CertificationStep, openStepChange } from '@/features/account/papers'
import { AccountRights } from '@/features/account/rights'
import { EnterpriseFlowSource } from '@/features/certification/tracking'
import ManagerSheet from '@/features/profile/papers/ManagerSheet.vue'
import {
  checkCooperatorTypeChange,
  confirmLetterChange,
  demandLegalPerson,
  letterOf,
} from '@/features/profile/papers/paper-changes'
import { paperName, type PaperLink } from '@/features/profile/papers/paper-line'
import type { Step } from '@/hooks/command/step'
import { useCommand } from '@/hooks/command/useCommand'
import { companyTypeOf, entryOf, type CompanyPapers } from './company-view'
import { askCertificationConsent } from './consent'
import { trackChangeApplySubmit } from './tracking'

async function changeLicence(step: Step, company: CompanyPapers) {
  const { companyId, latestStatus, verificationStatus } = company
  // Undefined if the company has no licence entry.
  const status = entryOf(company, CertificationStep.LICENCE)?.aptitudeStatus
  // Awaited before the page opens, so a check that fails keeps the user on the profile.
  await checkCooperatorTypeChange(step, {
    companyId,
    carryCooperatorType: verificationStatus.carryCooperatorType,
    status,
  })
  await openStepChange(CertificationStep.LICENCE, {
    carryCooperatorType: latestStatus.carryCooperatorType,
    source: EnterpriseFlowSource.CHANGE_INFO,
  })
}

/**
 * Consent comes first for each paper. The licence then has its own way, the letter adds two checks
 * before the common page, and the other papers go there directly.
 */
async function runCertStepAction(step: Step, company: CompanyPapers, paper: CertificationStep) {
  await askCertificationConsent(step)
  if (paper === CertificationStep.LICENCE) return changeLicence(step, company)
  if (paper === CertificationStep.LETTER) {
    // The legal person is demanded before the user is asked to confirm a change of the letter.
    demandLegalPerson(company.qualification, '请先补全法人信息')
    await confirmLetterChange(step, company.companyId, letterOf(company.qualification))
  }
  await openStepChange(paper)
}

/** What the links beside a company's papers do. */
export const usePaperActions = (catchUp: () => unknown) =>
  useCommand({
    async run(step, action: PaperLink['action'], company: CompanyPapers, paper: CertificationStep) {
      const certification_name = paperName(paper, companyTypeOf(company))
      // Not awaited, so a slow scope query doesn't hold up the action. It starts before the rights
      // are demanded, so taps that end there are tracked as well.
      if (action !== 'showFormerAdmin')
        void getTrackOpenedScope().then(opened_scope =>
          trackChangeApplySubmit({ opened_scope, certification_name }),
        )

      await step.demand(AccountRights.changePapers)
      if (action === 'showFormerAdmin')
        return askAtRoot(ManagerSheet, { papers: company.qualification, catchUp })
      // Changing the administrator skips the consent dialog and the letter's checks.
      return action === 'transferAdmin' ? openStepChange(paper) : runCertStepAction(step, company, paper)
    },
  }).run
