/*
 * Backs the account step of the enterprise form. Validation, the lock on uploading and the
 * required mark are all worked out from the one account object in the certification's form. Online
 * signing gets the same certification, so a signed confirmation shows up in these values without
 * further wiring. Submitting goes through a step command that both buttons share.
 */
import { computed } from 'vue'
import { CertificationStep } from '@/features/account/papers'
import { useCertificationStep } from '@/features/certification/form/useCertificationStep'
import { useComplaints } from '@/features/certification/form/useComplaints'
import { accountRules, PaySignType } from '@/features/certification/papers/account'
import { useStepCommand } from '@/features/certification/submit/useStepCommand'
import { complaintsOf } from '@/utils/rules'
import { refreshSigningStatus, useOnlinePaySigning } from './useOnlinePaySigning'

export function useAccountStep() {
  const visit = useCertificationStep(CertificationStep.ACCOUNT, refreshSigningStatus)
  const { certification, track } = visit
  const { account } = certification.form
  const isNew = certification.mode === 'add'

  const { complaints, demandValid } = useComplaints(() => complaintsOf(accountRules, account))

  /** Once there is a confirmation, the next can only be signed online. */
  const isUploadLocked = computed(() =>
    Boolean(
      account.onlinePaySignUrl || certification.stored?.orchCompanyAcctOpenApplyDTO?.onlinePayConfirmOsskey,
    ),
  )
  // An upload that is already chosen stays enabled even when locked, so the current choice isn't
  // greyed out. Once the user has switched to online signing, the way back is disabled.
  const signOptions = computed(() =>
    PaySignType.options.map(option => ({
      ...option,
      disabled:
        option.value === PaySignType.UPLOADED && option.value !== account.paySignType && isUploadLocked.value,
    })),
  )

  /** A new company may leave the whole step out, but no part of it. */
  const isRequired = computed(
    () => !isNew || Boolean(account.licence.ossKey || account.confirmation.ossKey || account.email),
  )

  const submit = useStepCommand(visit, async (step, button: 'next' | 'skip') => {
    // Skipping passes over the rules, since the step may be incomplete then.
    if (button === 'next') demandValid()
    track.click(button)
    await step.demandChange()
    // The button decides which step is handed to submit: PERMIT for skipping, ACCOUNT for going
    // on.
    await step.submit(button === 'skip' ? CertificationStep.PERMIT : CertificationStep.ACCOUNT)
  })

  return {
    visit,
    account,
    isNew,
    isRequired,
    signOptions,
    complaints,
    sign: useOnlinePaySigning(certification),
    submit,
  }
}
