/*
 * Builds the form for an enterprise's e-seal from two sources: the prefill accepted during
 * onboarding, or the platform's company record plus the last application. Company data loads on
 * its own, while the history is merged into the form only as long as the user hasn't changed it.
 * `rules` and `obstacle` read the current state at each call, so they follow the loading and the
 * choice of role.
 */
import { reactive, ref } from 'vue'
import type { AuthorizationFile } from '@/api/certification/e-seal'
import { latest } from '@/async/latest'
import { until } from '@/async/until'
import { acceptedAgreement } from '@/features/certification/e-seal/agreement'
import { enterpriseEsealPage } from '@/features/certification/pages'
import { useLoaded } from '@/hooks/useLoaded'
import { toast } from '@/kit/toast'
import { useUserStore } from '@/store/user'
import type { FieldRules } from '@/utils/rules'
import { VALIDATION_PATTERNS } from '@/utils/validation'
import {
  companyOfPrefill,
  isComplete,
  isFaceEntryEnabled,
  loadCompany,
  loadLastApplication,
} from './enterprise-facts'
import {
  blankSignerForm,
  identityRules,
  type SignerForm,
} from '@/features/certification/e-seal/verification/signer-form'

const IS_LEGAL_PERSON = '您当前选择的非法人验证，若提交法人资质验证，请切换到法人模式验证'

/** The enterprise, who proves themselves for it, and a trustee's letter: filled in as far as the platform knows them. */
export function useEnterpriseForm() {
  const query = enterpriseEsealPage.useQuery()
  const companyId = query.companyId || useUserStore().companyModel?.companyId || ''
  const prefill = query.from === 'onboarding' ? acceptedAgreement('enterprise')?.enterprisePrefill : undefined
  // A complete prefill replaces the company query and also means that no history is loaded. An
  // incomplete one is ignored as a whole.
  const isNew = isComplete(prefill)

  const form = reactive({ ...blankSignerForm(), isLegalPerson: true })
  const authorizationFile = ref<AuthorizationFile>()
  const company = useLoaded(() => (isNew ? companyOfPrefill(prefill) : loadCompany(companyId)))
  // One promise serves both the history and `faceEntryEnabled`, so the switch is queried once.
  const faceEntry = isFaceEntryEnabled()

  // Taken before the history can arrive. Any later difference means that the user has begun, and
  // then the history is dropped entirely, not merged field by field.
  const untouched = JSON.stringify(form)
  const history = latest(
    () => Promise.all([loadLastApplication(companyId), faceEntry]),
    ([last, offersFace]) => {
      if (!last || JSON.stringify(form) !== untouched) return
      form.phone = last.phone
      // While the face entry is off, the stored method is ignored and the form keeps its initial
      // one, since the stored one might not be on offer.
      if (offersFace) form.authType = last.authType
      if (!last.trustee) return
      const { letter, ...person } = last.trustee
      // `person` holds just name and ID number; the letter lives in its own ref, not in the form.
      Object.assign(form, person, { isLegalPerson: false })
      authorizationFile.value = letter
    },
  )
  async function tellMissingHistory() {
    await until(() => company.status.value !== 'loading')
    // Else the page itself says that nothing could be loaded.
    if (company.data.value) toast.show('历史认证资料加载失败，请手动填写')
  }
  // Without a company ID there is nothing to ask for.
  if (companyId && !isNew) history.run().catch(tellMissingHistory)

  function rules(): FieldRules<SignerForm> {
    if (form.isLegalPerson) return {}
    const { name, idNumber } = identityRules('受托人')
    // Both sides are upper-cased because an ID number may end in X: "…12x" and "…12X" are the same
    // person. A match brings up the advice to switch to the legal person's mode.
    const legalIdNumber = company.data.value?.legalIdNumber.toUpperCase()
    return {
      name,
      idNumber: [...idNumber, [trustee => trustee.idNumber.toUpperCase() === legalIdNumber, IS_LEGAL_PERSON]],
    }
  }

  // Gives the reason why verification can't start, or undefined. Loading is asked first, because
  // data that hasn't arrived would otherwise be reported as incomplete.
  function obstacle() {
    const known = company.data.value
    if (company.status.value === 'loading') return '企业信息加载中，请稍候'
    if (!isComplete(known)) return '企业或法人信息不完整，请先完善企业资料'
    return VALIDATION_PATTERNS.idNumber.test(known.legalIdNumber)
      ? undefined
      : '法人身份证号格式不正确，请完善企业资料'
  }

  return {
    companyId,
    company,
    form,
    authorizationFile,
    faceEntryEnabled: useLoaded(() => faceEntry).data,
    rules,
    obstacle,
  }
}
