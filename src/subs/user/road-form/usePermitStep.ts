/*
 * Runs the permit step of the certification on the form that the steps share. A photo fills the
 * permit and its recognition, the rules turn the form into complaints, and submit either skips
 * ahead or checks and sends what was entered. Permit and recognitions belong to the certification,
 * so changes made here are changes to the whole form.
 */
import type { Recognition } from '@/api/pictures/recognition'
import { CertificationStep } from '@/features/account/papers'
import { papersBefore } from '@/features/certification/form/certification'
import { useCertificationStep } from '@/features/certification/form/useCertificationStep'
import { useComplaints } from '@/features/certification/form/useComplaints'
import { PERMIT_PHOTO, permitOfLicenceRules, permitRules } from '@/features/certification/papers/permit'
import { acceptRecognition } from '@/features/certification/papers/photo'
import { checkHazardousBusinessScope } from '@/features/certification/submit/hazardous-scope'
import { useStepCommand } from '@/features/certification/submit/useStepCommand'
import type { UploadedFile } from '@/features/pictures/upload/useUpload'
import { complaintsOf } from '@/utils/rules'

export function usePermitStep() {
  const visit = useCertificationStep(CertificationStep.PERMIT)
  const { certification, track } = visit
  const { form, recognitions } = certification
  const { permit } = form

  // Some permit rules need other papers, so they get the whole form; for a field that both sets
  // complain about, the second one wins.
  const { complaints, demandValid } = useComplaints(() => ({
    ...complaintsOf(permitRules, permit),
    ...complaintsOf(permitOfLicenceRules, form),
  }))

  function acceptPhoto({ ossKey, fileUrl }: UploadedFile, recognition?: Recognition) {
    // The photo is kept even when nothing was recognised on it.
    Object.assign(permit, { ossKey, fileUrl })
    const before = papersBefore(certification).permit
    recognitions.permit = acceptRecognition(PERMIT_PHOTO, recognition, permit, before)
  }

  const submit = useStepCommand(visit, async (step, button: 'next' | 'skip') => {
    // Skipping goes past the validation, so an incomplete permit doesn't hold the user up.
    if (button === 'skip') {
      track.click(button)
      return step.submit(CertificationStep.LETTER)
    }
    demandValid()
    track.click(button)
    track.event('cargo_btn_road_transport_license_verify_submit')
    await step.demandChange()
    // The scope check comes first within the same send: if it rejects, the permit is not
    // submitted.
    await step.send(async () => {
      await step.wait(checkHazardousBusinessScope(permit.manageScope))
      await step.submit(CertificationStep.PERMIT)
    })
  })

  return { visit, permit, complaints, acceptPhoto, submit }
}
