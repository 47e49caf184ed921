/*
 * Runs the licence step of a company's certification, from the page's query to the submission.
 * prepare settles the company type and edition, and the form variant computed from them decides
 * which rules apply, what the button says and where confirm sends the form. The certification that
 * comes with the visit is shared with the enterprise checks, whose messages join the complaints.
 * Confirming validates first, settles the legal person's name where needed, and then sends.
 */
import { computed, ref } from 'vue'
import { CarryCooperatorType, CompanyType } from '@/configs/business-enums'
import { licenceFormPage } from '@/features/account/pages'
import { CertificationStep } from '@/features/account/papers'
import type { Certification } from '@/features/certification/form/certification'
import { isSmeEnterpriseOnboarding } from '@/features/certification/form/model'
import {
  administratorRules,
  legalPersonOfLicenceRules,
  legalPersonRules,
} from '@/features/certification/form/rules'
import { useCertificationStep } from '@/features/certification/form/useCertificationStep'
import { useComplaints } from '@/features/certification/form/useComplaints'
import { licenceRules } from '@/features/certification/papers/licence'
import { checkHazardousBusinessScope } from '@/features/certification/submit/hazardous-scope'
import { useStepCommand } from '@/features/certification/submit/useStepCommand'
import type { Step } from '@/hooks/command/step'
import { useUserStore } from '@/store/user'
import { complaintsOf } from '@/utils/rules'
import { createCompanyAndContinue } from './create-company'
import { effectiveCarryType, formVariant, type SmeAuthType } from './form-variant'
import { hasPersonalCargoOwner, prefillExistingSmeBusinessLicense } from './small-shippers'
import { useEnterpriseChecks } from './useEnterpriseChecks'

export function useLicenceStep() {
  const query = licenceFormPage.useQuery()
  const smeAuthType = ref<SmeAuthType>('enterprise')
  const showSmeTypeSwitch = ref(false)

  async function prepare(certification: Certification) {
    const { form, mode } = certification
    const isSmeAsked = query.smeAuth === '1' && query.value === CompanyType.SMALL_SHIPPER
    // A new certification takes the type from the query first. An update keeps the type it has and
    // turns to the query just when there is none.
    form.companyType =
      (mode === 'add' && query.value) || form.companyType || query.companyType || query.value || ''
    // This needs the company type set above, because the edition may be derived from it when none
    // is stored or asked for.
    form.carryCooperatorType = effectiveCarryType(
      certification,
      isSmeAsked ? CarryCooperatorType.SMALL_SHIPPER : query.carryCooperatorType,
    )
    useUserStore().carryCooperatorType = form.carryCooperatorType
    if (mode !== 'add' || !isSmeEnterpriseOnboarding(form)) return

    // A licence photo or credit code means the user has begun already, and the prefill would write
    // over their entries.
    const isResumed = Boolean(form.licence.fileUrl || form.licence.socialCreditCode)
    const [isPersonalShipper] = await Promise.all([
      hasPersonalCargoOwner(),
      isResumed || prefillExistingSmeBusinessLicense(form),
    ])
    // Whoever ships in their own name already gets no choice between the two types. A failed
    // lookup counts as no, so the switch shows then.
    showSmeTypeSwitch.value = !isPersonalShipper
  }

  const visit = useCertificationStep(CertificationStep.LICENCE, prepare)
  const { certification } = visit
  const { form } = certification
  const isNew = certification.mode === 'add'
  // Follows both the form and the switch, so turning to 'personal' changes the rules, the labels
  // and the path of confirm at once.
  const variant = computed(() => formVariant(certification, smeAuthType.value))
  const { serverFieldMessages } = useEnterpriseChecks(certification)

  // Later entries win: a server message replaces a licence rule's complaint about the same field.
  // The legal person is checked just in the professional variant.
  const { complaints, demandValid } = useComplaints(() => ({
    ...complaintsOf(licenceRules, form.licence),
    ...serverFieldMessages.value,
    ...(variant.value === 'admin' && isNew && complaintsOf(administratorRules, form.administrator)),
    ...(variant.value === 'professional' && {
      ...complaintsOf(legalPersonRules, form.legalPerson),
      ...complaintsOf(legalPersonOfLicenceRules, form),
    }),
  }))

  /** A name may have been misread, and only its photo could change it: the user decides. */
  async function settleLegalPerson(step: Step) {
    const { licence, legalPerson } = form
    if (!licence.legalPerson || licence.legalPerson === legalPerson.name) return
    // The name from the photo is preferred, as the licence field may have been changed since.
    const read = certification.recognitions.licence?.legalPerson ?? licence.legalPerson
    // If the photo says 赵云川 and the card 赵云州, the user is asked. If the photo agrees with the
    // card, the licence takes the card's name without a question.
    if (read !== legalPerson.name)
      await step.confirm({
        title: '提示',
        msg: `营业执照上识别为「${read}」，是否以「${legalPerson.name}」提交？`,
      })
    licence.legalPerson = legalPerson.name
  }

  const confirm = useStepCommand(visit, async step => {
    demandValid()
    visit.track.click('next')
    visit.track.event('cargo_btn_business_license_submit')
    const isAdmin = variant.value === 'admin'
    // The admin variant skips both the demand for a change and the settling of the name.
    if (!isAdmin) {
      await step.demandChange()
      await settleLegalPerson(step)
    }
    await step.send(async () => {
      // The business scope is checked before any of the three submissions below can start.
      await step.wait(checkHazardousBusinessScope(form.licence.manageScope))
      // Admin goes through submitCentral whether new or not. Otherwise a new company is created,
      // and an existing one is submitted as the licence step.
      if (isAdmin) await step.submitCentral()
      else
        await (isNew ? createCompanyAndContinue(step, certification) : step.submit(CertificationStep.LICENCE))
    })
  })

  return {
    visit,
    variant,
    smeAuthType,
    showSmeTypeSwitch,
    smeMode: computed(() => variant.value === 'personal' || (isNew && isSmeEnterpriseOnboarding(form))),
    complaints: computed(() => ({ ...serverFieldMessages.value, ...complaints.value })),
    confirm,
    confirmText: computed(() => {
      // The variant is asked first, so an admin update says 确定 and not 提交.
      if (variant.value === 'admin') return '确定'
      if (!isNew) return '提交'
      return variant.value === 'personal' ? '确定' : '下一步'
    }),
  }
}
