/*
 * Compares a company's credit code and short name with what the platform knows and turns the
 * results into field messages. For a new certification, a change of code first clears what came
 * with the last one, then a lookup either fills the form or records a refusal. The short name is
 * checked in both modes, and again once a company id arrives. Results live in two refs and in the
 * certification that the caller passes in, which is changed in place.
 */
import { computed, ref, watch } from 'vue'
import {
  checkShortNameDuplicates,
  identifyEnterprise,
  type KnownEnterprise,
} from '@/api/certification/certification'
import type { Certification } from '@/features/certification/form/certification'
import { useIdCardOwnerCheck } from '@/features/certification/identity/useIdCardOwnerCheck'
import { completeIdCard, idCardOfKnownEnterprise } from '@/features/certification/papers/id-card'
import { comparableText } from '@/features/certification/papers/photo'
import { isLongTermValue } from '@/features/certification/papers/validity'
import { useFieldCheck } from '@/hooks/useFieldCheck'
import { usePage } from '@/kit/pages'
import { isRefusal } from '@/service'
import { useGlobalMessageStore } from '@/store/global-message'
import { useUserStore } from '@/store/user'
import { fitCardToLicence } from './legal-person'

const SHORT_NAME_TAKEN = '该企业简称已存在，请重新编辑企业简称。'
/** The company can't be certified by this user. */
const CREDIT_CODE_REFUSALS = ['BU_IPO_001', 'BU_ENP_002', 'BU_ENP_004']

/** What the platform says about the credit code and the short name while they are typed. */
export function useEnterpriseChecks(certification: Certification) {
  const { form, mode } = certification
  const { licence } = form
  const page = usePage()
  const storedCompany = () => certification.stored?.companyDTO
  // The refusal is kept with its code, and takenName holds the name itself. Each message thus
  // shows just while the field has that value, without any clearing when the user types on.
  const refusedCode = ref<{ code: string; reason: string }>()
  const takenName = ref<string>()

  function takeOver(known: KnownEnterprise) {
    // An empty answer must not wipe what the form has, so the old value stands in.
    form.companyId = known.companyId || form.companyId
    licence.companyShortName = known.companyShortName || licence.companyShortName
    // A field is locked if the platform has a value and the form holds the same. The short name
    // was just copied, but the company name is not, so a different one stays editable.
    form.identifyLockedFields = (['socialCreditCode', 'companyName', 'companyShortName'] as const).filter(
      field => known[field] && known[field] === licence[field],
    )
    if (isLongTermValue(known.licenseValidIsLong))
      Object.assign(licence, { isLongTerm: true, validEndDate: '' })
    const card = idCardOfKnownEnterprise(known)
    // The company may have had another legal person then.
    if (!licence.legalPerson || comparableText(licence.legalPerson) === comparableText(card.name))
      completeIdCard(form.legalPerson, card)
  }

  async function identify(socialCreditCode: string) {
    const userBaseId = useUserStore().userModel?.userBaseId ?? ''
    try {
      return { known: (await identifyEnterprise({ socialCreditCode, userBaseId })).model }
    } catch (failure) {
      // The listed refusals become a result with a reason, which is shown at the field. Other
      // failures are thrown on.
      if (isRefusal(failure) && CREDIT_CODE_REFUSALS.includes(failure.code)) return { reason: failure.text }
      throw failure
    }
  }

  if (mode === 'add') {
    // What was found for one code says nothing about the next.
    watch(
      () => licence.socialCreditCode,
      () => {
        // This must run before the locks are emptied below, since a lock tells a short name from
        // the platform from one the user typed.
        if (form.identifyLockedFields.includes('companyShortName')) licence.companyShortName = ''
        Object.assign(form, { companyId: '', identifyLockedFields: [] })
        // The licence's name hasn't changed, so a card that has rows is kept. Without rows it
        // stays just if it bears that name.
        fitCardToLicence(certification, licence.legalPerson)
      },
    )
    useFieldCheck(
      () => licence.socialCreditCode,
      identify,
      ({ known, reason }, code) => {
        refusedCode.value = reason ? { code, reason } : undefined
        // The refusal is recorded in any case, but the form is filled just while this page is on
        // top.
        if (known && page.onTop) takeOver(known)
      },
    )
    useIdCardOwnerCheck(
      () => form.legalPerson.idCardNo,
      isOwn => (form.creatorIsLegalPerson = isOwn),
    )
  }

  // The short name already stored for this company gives false without a request, so it isn't
  // reported as taken by itself.
  const checkShortName = useFieldCheck(
    () => licence.companyShortName,
    companyShortName =>
      companyShortName !== storedCompany()?.companyShortName &&
      checkShortNameDuplicates({ companyShortName, socialCreditCode: licence.socialCreditCode }),
    ({ model }, name) => {
      // Here isSuccess means that the name is taken.
      takenName.value = model?.isSuccess ? name : undefined
      if (model?.isSuccess && page.onTop)
        useGlobalMessageStore().notify({ title: '提醒', msg: SHORT_NAME_TAKEN, confirmButtonText: '确认' })
    },
  )
  // A taken name may belong to the company whose code is entered next, so it is checked again.
  watch(
    () => form.companyId,
    companyId => companyId && takenName.value && checkShortName(),
  )

  /** These show at once, and keep the form from being sent. */
  const serverFieldMessages = computed(() => ({
    ...(refusedCode.value?.code === licence.socialCreditCode && {
      socialCreditCode: refusedCode.value.reason,
    }),
    ...(takenName.value === licence.companyShortName && { companyShortName: SHORT_NAME_TAKEN }),
  }))
  return { serverFieldMessages }
}
