/*
 * Creates a company from a filled-in certification and moves on to the next step. The person's two
 * factors are checked first, then the four factors unless this is the onboarding of a small
 * enterprise, then the licence. Each check is awaited before the creation is sent, so one that
 * throws leaves no company behind. The new id is written into the form that the caller shares.
 */
import { checkEnterpriseFourFactors } from '@/api/account/real-names'
import { createCompany, verifyBusinessLicense } from '@/api/certification/certification'
import { CompanyType, SmeCompanyType } from '@/configs/business-enums'
import { CertificationStep, openNextStep } from '@/features/account/papers'
import type { Certification } from '@/features/certification/form/certification'
import { isSmeEnterpriseOnboarding } from '@/features/certification/form/model'
import { demandTwoFactors } from '@/features/certification/identity/checks'
import { buildCompanyCreation } from '@/features/certification/submit/commands'
import type { Step } from '@/hooks/command/step'
import { useGlobalMessageStore } from '@/store/global-message'
import { useUserStore } from '@/store/user'
import { Stopped } from '@/utils/stopped'
import { asText } from '@/utils/text'

/**
 * The name on the licence goes first, and the name on the card stands in when the licence has
 * none.
 */
async function demandFourFactors(step: Step, { form: { licence, legalPerson } }: Certification) {
  const { model } = await step.wait(
    checkEnterpriseFourFactors({
      name: licence.companyName,
      orgCode: licence.socialCreditCode,
      legalRepName: licence.legalPerson || legalPerson.name,
      legalRepCertNo: legalPerson.idCardNo,
    }),
  )
  // Just a literal true passes. A null or missing model counts as failed, so the user is told and
  // Stopped ends the command.
  if (model === true) return
  useGlobalMessageStore().notify('您上传的法人信息没有通过企业法人的校验，请修改。')
  throw new Stopped()
}

/** The licence and its legal person are checked, the company comes to be, and its letter is next. */
export async function createCompanyAndContinue(step: Step, certification: Certification) {
  const { form } = certification
  const { companyName, companyShortName, socialCreditCode } = form.licence
  const { userModel, companyModel, tokenInfoModel } = useUserStore()
  const isSme = isSmeEnterpriseOnboarding(form)
  const creation = {
    ...buildCompanyCreation(certification, companyModel?.companyType),
    userBaseId: userModel?.userBaseId,
    userName: userModel?.userName,
    loginName: tokenInfoModel?.loginName,
  }

  await demandTwoFactors(step, form.legalPerson, '法人身份证二要素校验结果不一致')
  if (!isSme) await demandFourFactors(step, certification)
  await step.wait(
    verifyBusinessLicense({
      companyType: isSme ? SmeCompanyType.ENTERPRISE : CompanyType.SHIPPER,
      preCompanyType: creation.preCompanyType,
      companyName,
      companyShortName,
      socialCreditCode,
      legalPerson: form.legalPerson.name,
      legalPersonIdCard: form.legalPerson.idCardNo,
    }),
  )
  const { model } = await step.send(() => createCompany(creation))
  form.companyId = asText(model?.companyId)
  // An answer without an id ends here, before the next step could open with no company to work on.
  if (!form.companyId) throw new Error('The new company has no id')
  // If the user has left the page meanwhile, the company and its id in the form remain, and just
  // the navigation is skipped.
  if (step.isOnPage()) await openNextStep(CertificationStep.LICENCE)
}
