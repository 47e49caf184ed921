import { computed } from 'vue'
import { CertificationStep, StepStatus, stepStatusOf } from '@/features/account/papers'
import { useLoaded } from '@/hooks/useLoaded'
import { onReady, redirectTo, usePage } from '@/kit/pages'
import { useUserStore } from '@/store/user'
import { decodeQuery } from '@/utils/routes/decode-query'
import { companyKindPage } from '../pages'
import { loadFormCache } from './cache'
import {
  beginCertification,
  currentCertification,
  loadEnterpriseQualification,
  type Certification,
} from './certification'
import { useStepTracking } from './useStepTracking'

/** The certification that a step's page works on; none when the page has lost the steps before it. */
function enter(step: CertificationStep) {
  const { type, companyId, fromCache } = decodeQuery(usePage().query)
  const current = currentCertification()

  if (type === 'update' || type === 'updateAll')
    return beginCertification('update', { companyId: companyId || useUserStore().companyModel?.companyId })
  if (step === CertificationStep.LICENCE)
    return beginCertification('add', fromCache ? loadFormCache()?.formData : {})
  return current?.mode === 'add' && current.form.companyId ? current : undefined
}

/** What the page of each step begins with. `prepare` runs before its form shows, after the stored papers have come. */
export function useCertificationStep(
  step: CertificationStep,
  prepare?: (certification: Certification) => unknown,
) {
  const entered = enter(step)
  const certification = entered ?? beginCertification('add')

  const loaded = useLoaded(async () => {
    if (!entered)
      return new Promise(() => onReady(() => redirectTo(companyKindPage.address({ type: 'add' }))))
    if (entered.mode === 'update' && !entered.stored) await loadEnterpriseQualification(entered)
    return prepare?.(entered)
  })

  const entry = computed(() => certification.stepEntries.find(({ orderBy }) => orderBy === step))
  const is = (status: string) => stepStatusOf(entry.value?.aptitudeStatus) === status

  return {
    step,
    certification,
    loaded,
    /** What the reviewer is looking at can't be changed. */
    isStepAuditing: computed(() => is(StepStatus.AUDITING)),
    isStepCertified: computed(() => is(StepStatus.CERTIFIED)),
    failedStepEntry: computed(() => (is(StepStatus.REJECTED) ? entry.value : undefined)),
    track: useStepTracking(step, certification.mode, decodeQuery(usePage().query).source),
  }
}

export type StepVisit = ReturnType<typeof useCertificationStep>
