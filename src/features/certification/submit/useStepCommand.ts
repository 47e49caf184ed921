import { watch } from 'vue'
import {
  updateBusinessCertification,
  updateCentralCertification,
  updateTransportCertification,
  modifyAccountOpening,
} from '@/api/certification/certification'
import { operatePowerOfAttorney, transferAdmin } from '@/api/certification/authorisation'
import { CertificationStep } from '@/features/account/papers'
import { AccountRights } from '@/features/account/rights'
import { useRepeatSubmitGuard } from '@/features/platform/useRepeatSubmitGuard'
import type { Step } from '@/hooks/command/step'
import { useCommand, type CommandOptions } from '@/hooks/command/useCommand'
import { demandUnsubmitted, endCertification, type Certification } from '../form/certification'
import { formOfStored, type EnterpriseCertificationForm } from '../form/model'
import type { StepVisit } from '../form/useCertificationStep'
import { finishSubmissionWithIdentityPrompt } from './closing'
import {
  buildAccountChange,
  buildAuthorizeApplyCommand,
  buildCentralCommand,
  buildLicenceChange,
  buildPermitChange,
} from './commands'
import { leadOn, submitCentralCertification, submitCertification } from './new-certification'

interface Change {
  send: (papers: Certification) => Promise<unknown>
  /** What must differ from a paper that is approved already. */
  compared?: (form: EnterpriseCertificationForm) => unknown
}

const CHANGES: Record<CertificationStep, Change> = {
  [CertificationStep.LICENCE]: {
    send: papers => updateBusinessCertification(buildLicenceChange(papers)),
    compared: form => [form.licence, form.legalPerson],
  },
  [CertificationStep.LETTER]: {
    send: papers =>
      (papers.stored?.currentAdmin?.id ? transferAdmin : operatePowerOfAttorney)(
        buildAuthorizeApplyCommand(papers),
      ),
  },
  [CertificationStep.PERMIT]: {
    send: papers =>
      updateTransportCertification(buildPermitChange(papers), { refusalText: '更新失败，请重试' }),
    compared: form => form.permit,
  },
  [CertificationStep.ACCOUNT]: {
    send: papers => modifyAccountOpening(buildAccountChange(papers)),
    // By their keys: the address of a signed confirmation changes from one answer to the next.
    compared: form => buildAccountChange({ form, recognitions: {} }),
  },
}

export interface StepCommand extends Step {
  /** Ends the command when a paper that is approved hasn't been changed. */
  demandChange: () => Promise<unknown>
  /** Sends the changed step, or the steps of a new certification up to `last`. */
  submit: (last: CertificationStep) => Promise<void>
  /** The same for the editions that need only a licence. */
  submitCentral: () => Promise<void>
}

/**
 * What a button of a step's page does. Once the certification is accepted, the user is led on, and nothing is sent again.
 */
export function useStepCommand<Args extends unknown[] = []>(
  visit: StepVisit,
  run: (step: StepCommand, ...args: Args) => Promise<unknown>,
  options: CommandOptions = {},
) {
  const { certification } = visit
  const { form } = certification
  const { compared } = CHANGES[visit.step]
  const repeatGuard = useRepeatSubmitGuard({ fields: [{ key: 'paper' }] })
  watch(
    () => visit.isStepCertified.value && certification.stored,
    stored => stored && compared && repeatGuard.setOriginData({ paper: compared(formOfStored(stored)) }),
    { immediate: true },
  )

  const isChange = certification.mode === 'update'
  async function change(step: Step, send: Change['send']) {
    await step.send(() => send(certification))
    endCertification(certification)
  }

  return useCommand({
    failureText: '提交失败，请重试',
    needs: isChange ? AccountRights.changePapers : undefined,
    ...options,
    async run(step, ...args: Args) {
      demandUnsubmitted(certification)
      const commands: StepCommand = {
        ...step,
        demandChange: () => step.ask(repeatGuard.checkBeforeSubmit({ paper: compared?.(form) })),
        submit: last =>
          isChange ? change(step, CHANGES[visit.step].send) : submitCertification(step, certification, last),
        submitCentral: () =>
          isChange
            ? change(step, papers => updateCentralCertification(buildCentralCommand(papers)))
            : submitCentralCertification(step, certification),
      }
      await run(commands, ...args)
      if (!certification.isSubmitted) return
      if (isChange) await finishSubmissionWithIdentityPrompt(step, { companyId: form.companyId })
      else await leadOn(step, certification)
    },
  })
}
