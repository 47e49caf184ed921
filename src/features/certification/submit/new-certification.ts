import { pageQueryCompanyApplies } from '@/api/account/companies'
import { submitCentralCertificationEntry, submitCertificationNew } from '@/api/certification/certification'
import type { LicenceCommand } from '@/api/certification/commands'
import { CarryCooperatorType, CompanyType } from '@/configs/business-enums'
import { PROFILE_PAGE, PROFILE_TAB_PATH } from '@/configs/routes'
import { isMinimalOrTmsEdition } from '@/features/account/editions'
import type { CertificationStep } from '@/features/account/papers'
import type { Step } from '@/hooks/command/step'
import { reLaunch, switchTab } from '@/kit/pages'
import { toast } from '@/kit/toast'
import { useGlobalMessageStore } from '@/store/global-message'
import { useUserStore } from '@/store/user'
import { omit } from '@/utils/records'
import { asText } from '@/utils/text'
import { openEsealAgreement, type EsealScene } from '../e-seal/agreement'
import { continueSmeOnboardingEsign, isEsignForced } from '../e-seal/onboarding'
import { endCertification, isUnderReview, loadPapers, type Certification } from '../form/certification'
import { formOfStored, isSmeEnterpriseOnboarding, type EnterpriseCertificationForm } from '../form/model'
import { finishSubmissionWithIdentityPrompt } from './closing'
import { buildCentralCommand, buildCertificationCommand, getEnterprisePrefill } from './commands'

/** Whose e-seal a new company may need. */
function esealSceneOf({
  companyType,
  carryCooperatorType,
}: EnterpriseCertificationForm): EsealScene | undefined {
  if (companyType === CompanyType.SMALL_SHIPPER || carryCooperatorType === CarryCooperatorType.SMALL_SHIPPER)
    return 'personal'
  return companyType === CompanyType.SHIPPER && !isMinimalOrTmsEdition(carryCooperatorType)
    ? 'enterprise'
    : undefined
}

const announce = (step: Step) =>
  step.wait(
    useGlobalMessageStore()
      .alert('提交成功')
      .catch(() => {}),
  )

async function leadOn(step: Step, certification: Certification) {
  if (!step.isOnPage()) return step.done('提交成功')
  const { form } = certification
  const { companyId } = form
  const enterprisePrefill = getEnterprisePrefill(certification)
  if (isSmeEnterpriseOnboarding(form)) {
    await announce(step)
    return continueSmeOnboardingEsign(step, { scene: 'enterprise', companyId, enterprisePrefill })
  }

  const scene = esealSceneOf(form)
  const isForced = scene && (await step.wait(isEsignForced().catch(() => 'unknown' as const)))
  if (!isForced) return finishSubmissionWithIdentityPrompt(step, { ...form.licence, companyId })
  if (isForced === 'unknown') {
    toast.show('入驻已提交，请前往个人资料完成签章认证')
    return switchTab(PROFILE_TAB_PATH)
  }
  await announce(step)
  const purpose = {
    scene,
    companyId,
    fromOnboarding: true,
    ...(scene === 'enterprise' && { enterprisePrefill }),
  }
  if (!(await step.wait(openEsealAgreement(purpose, step.isOnPage)))) await reLaunch(PROFILE_PAGE)
}

/** Whether exactly these pictures are under review, not those of an earlier try or from another phone. */
async function hasTheseInReview(companyId: string, ...[licence, permit, account]: (string | undefined)[]) {
  const papers = await loadPapers(companyId)
  const held = formOfStored(papers.stored)
  return (
    isUnderReview(papers) &&
    held.licence.ossKey === licence &&
    (!permit || held.permit.ossKey === permit) &&
    (!account || held.account.licence.ossKey === account)
  )
}

/** The company that came to be with this licence. */
async function findFounded({ companyName, frontFileUrl }: LicenceCommand) {
  const filterModel = { applyType: '10' } as const
  const { model } = await pageQueryCompanyApplies({ currentPage: 1, pageLength: 20, filterModel })
  const company = model?.find(one => one.companyName === companyName)
  return company && (await hasTheseInReview(company.companyId, frontFileUrl)) && { model: company }
}

/** Sends the steps up to the last one that the user has filled in. */
export async function submitEnterpriseCertification(
  step: Step,
  certification: Certification,
  last: CertificationStep,
) {
  const command = buildCertificationCommand(certification, useUserStore().companyModel?.companyType, last)
  const {
    companyId,
    orchBusinessLicenseCreateCommand: licence,
    orchRoadTransportCreateCommand: permit,
    orchCompanyAcctOpenApplyCommand: account,
    orchCompanyAuthorizeApplyCommand: letter,
  } = command
  await step.send(() => submitCertificationNew(command), {
    about: 'certification',
    draft: companyId,
    // A second try has another SMS code, so the code isn't compared.
    entered: { ...command, orchCompanyAuthorizeApplyCommand: omit(letter, 'smsVerificationCode') },
    find: () =>
      hasTheseInReview(
        companyId,
        licence.frontFileUrl,
        permit?.forntFileUrl,
        account?.accountOpenLicenseOsskey,
      ),
  })
  endCertification(certification)
  await leadOn(step, certification)
}

/** For the editions that need only the licence. */
export async function submitCentralEnterpriseEntry(step: Step, certification: Certification) {
  const { aesEncrypt } = await step.wait(import('@/utils/crypto/encryption'))
  const { adminUsername, adminPassword, adminConfirmPassword } = certification.form.administrator
  const command = {
    ...buildCentralCommand(certification),
    adminUsername,
    adminPassword: aesEncrypt(adminPassword),
    adminConfirmPassword: aesEncrypt(adminConfirmPassword),
  }
  const { model } = await step.send(() => submitCentralCertificationEntry(command), {
    about: 'certification',
    draft: command.socialCreditCode,
    entered: command,
    find: () => findFounded(command),
  })
  endCertification(certification)
  certification.form.companyId = asText(model?.companyId) || certification.form.companyId
  await leadOn(step, certification)
}
