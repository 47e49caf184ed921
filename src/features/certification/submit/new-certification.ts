/*
 * Submits a new certification and then leads the user on. Both submit functions build a command
 * from the form, send it through the step and end the certification once that has succeeded.
 * `leadOn` is meant to run after them, as it needs the company's id, which the central way takes
 * from the answer. It picks the next page by the kind of company and by whether an e-seal is
 * forced.
 */
import { submitCentralCertificationEntry, submitCertificationNew } from '@/api/certification/certification'
import { CarryCooperatorType, CompanyType } from '@/configs/business-enums'
import { PROFILE_PAGE, PROFILE_TAB_PATH } from '@/configs/routes'
import { isMinimalOrTmsEdition } from '@/features/account/editions'
import type { CertificationStep } from '@/features/account/papers'
import type { Step } from '@/hooks/command/step'
import { reLaunch, switchTab } from '@/kit/pages'
import { toast } from '@/kit/toast'
import { useGlobalMessageStore } from '@/store/global-message'
import { useUserStore } from '@/store/user'
import { asText } from '@/utils/text'
import { openEsealAgreement, type EsealScene } from '../e-seal/agreement'
import { continueSmeOnboardingEsign, isEsignForced } from '../e-seal/onboarding'
import { endCertification, type Certification } from '../form/certification'
import { isSmeEnterpriseOnboarding, type EnterpriseCertificationForm } from '../form/model'
import { finishSubmissionWithIdentityPrompt } from './closing'
import { buildCentralCommand, buildCertificationCommand, getEnterprisePrefill } from './commands'

/** Whose e-seal a new company may need. */
function esealSceneOf({
  companyType,
  carryCooperatorType,
}: EnterpriseCertificationForm): EsealScene | undefined {
  // Either code is enough, and this comes first, so a shipper with the small shipper's cooperator
  // type gets the personal scene.
  if (companyType === CompanyType.SMALL_SHIPPER || carryCooperatorType === CarryCooperatorType.SMALL_SHIPPER)
    return 'personal'
  // Without a scene, `leadOn` doesn't ask whether an e-seal is forced.
  return companyType === CompanyType.SHIPPER && !isMinimalOrTmsEdition(carryCooperatorType)
    ? 'enterprise'
    : undefined
}

/**
 * A rejected alert is swallowed, so that the way on doesn't depend on how it was closed.
 */
const announce = (step: Step) =>
  step.wait(
    useGlobalMessageStore()
      .alert('提交成功')
      .catch(() => {}),
  )

/** Once it has been accepted: to the e-seal that the new company needs, or to the user centre. */
export async function leadOn(step: Step, certification: Certification) {
  const { form } = certification
  const { companyId } = form
  const enterprisePrefill = getEnterprisePrefill(certification)
  const isSme = isSmeEnterpriseOnboarding(form)
  const scene = isSme ? undefined : esealSceneOf(form)
  // Has three outcomes: falsy, forced, or 'unknown' when the question failed. 'unknown' is truthy,
  // so it gets past the check for "not forced" and needs its own branch before the agreement is
  // opened.
  const isForced = scene && (await isEsignForced().catch(() => 'unknown' as const))
  // The user may have left during the question above, and must not be pulled to another page.
  if (!step.isOnPage()) return step.done('提交成功')
  if (isSme) {
    await announce(step)
    return continueSmeOnboardingEsign(step, { scene: 'enterprise', companyId, enterprisePrefill })
  }

  if (!isForced) return finishSubmissionWithIdentityPrompt(step, { ...form.licence, companyId })
  if (isForced === 'unknown') {
    toast.show('入驻已提交，请前往个人资料完成签章认证')
    return switchTab(PROFILE_TAB_PATH)
  }
  await announce(step)
  // For a personal seal the spread of `false` adds nothing, so the company's details stay out.
  const purpose = {
    scene,
    companyId,
    fromOnboarding: true,
    ...(scene === 'enterprise' && { enterprisePrefill }),
  }
  // A falsy result means that the agreement didn't take over, so the user is brought to the
  // profile page instead.
  if (!(await step.wait(openEsealAgreement(purpose, step.isOnPage)))) await reLaunch(PROFILE_PAGE)
}

/** Sends the steps up to the last one that the user has filled in. */
export async function submitCertification(step: Step, certification: Certification, last: CertificationStep) {
  const command = buildCertificationCommand(certification, useUserStore().companyModel?.companyType, last)
  // If this throws, the certification isn't ended and can be sent again.
  await step.send(() => submitCertificationNew(command))
  endCertification(certification)
}

/** For the editions that need only the licence. */
export async function submitCentralCertification(step: Step, certification: Certification) {
  const { aesEncrypt } = await step.wait(import('@/utils/crypto/encryption'))
  const { adminUsername, adminPassword, adminConfirmPassword } = certification.form.administrator
  // The encrypted passwords must follow the spread, which holds the same fields as they were
  // typed.
  const command = {
    ...buildCentralCommand(certification),
    adminUsername,
    adminPassword: aesEncrypt(adminPassword),
    adminConfirmPassword: aesEncrypt(adminConfirmPassword),
  }
  const { model } = await step.send(() => submitCentralCertificationEntry(command))
  // Kept in the form for `leadOn`. An answer without an id leaves the present one.
  certification.form.companyId = asText(model?.companyId) || certification.form.companyId
  endCertification(certification)
}
