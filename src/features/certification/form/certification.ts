import { effectScope, reactive, watch } from 'vue'
import {
  getVerificationStatusByCompanyId,
  queryEnterpriseQualification,
  type EnterpriseQualification,
  type StepEntry,
} from '@/api/certification/certification'
import { CertificationStep, isInReview } from '@/features/account/papers'
import { toast } from '@/kit/toast'
import { accountKey } from '@/store/account-key'
import { applyPatch, deepCopy, type Patch } from '@/utils/records'
import { Stopped } from '@/utils/stopped'
import { clearFormCache, saveFormCache } from './cache'
import { blankForm, formOfStored, type CertificationMode, type EnterpriseCertificationForm } from './model'

/** One certification, or one change of it, from its first page to its submission. Its pages all hold this record. */
export interface Certification {
  mode: CertificationMode
  form: EnterpriseCertificationForm
  /** What was read of each paper that has been photographed. */
  recognitions: Patch<EnterpriseCertificationForm>
  /** Of a change, as `loadPapers` gives them. */
  stored?: EnterpriseQualification
  stepEntries: StepEntry[]
  isSubmitted: boolean
}

let current: { certification: Certification; stop: () => void } | undefined

/** The one that the next page goes on with. There is none after a reload, nor for another account. */
export const currentCertification = () => current?.certification

function dropCertification() {
  current?.stop()
  current = undefined
}

/** A new certification is cached at each change: a browser may be closed without a word. */
export function beginCertification(
  mode: CertificationMode,
  known: Partial<EnterpriseCertificationForm> = {},
) {
  dropCertification()
  const form = blankForm()
  applyPatch(form, deepCopy(known))
  const certification: Certification = reactive({
    mode,
    form,
    recognitions: {},
    stepEntries: [],
    isSubmitted: false,
  })

  const scope = effectScope(true)
  scope.run(() => {
    watch(accountKey, dropCertification, { flush: 'sync' })
    if (mode === 'add') watch(certification.form, saveFormCache)
  })
  current = { certification, stop: () => scope.stop() }
  return certification
}

/** The platform has accepted it: nothing of it is offered again, whichever page shows by now. */
export function endCertification(certification: Certification) {
  certification.isSubmitted = true
  if (certification === currentCertification()) dropCertification()
  if (certification.mode === 'add') clearFormCache()
}

/** Within a command: the page of an accepted certification may stay, but sends nothing again. */
export function demandUnsubmitted({ isSubmitted }: Certification) {
  if (!isSubmitted) return
  toast.show('已提交成功，请返回个人中心')
  throw new Stopped()
}

/** What the platform has of a company, and how it judges each step. */
export async function loadPapers(companyId: string) {
  const [{ model: stored }, { model: status }] = await Promise.all([
    queryEnterpriseQualification({ companyId, platformCode: 40 }),
    getVerificationStatusByCompanyId({ companyId }),
  ])
  if (!stored?.companyDTO) throw new Error('The platform described no company')
  return { stored, stepEntries: status?.aptitudeStatusList ?? [] }
}

/** Whether the platform has accepted the certification, and looks at it. */
export function isUnderReview({ stepEntries }: Pick<Certification, 'stepEntries'>) {
  const entry = stepEntries.find(({ orderBy }) => orderBy === CertificationStep.LICENCE)
  return isInReview(entry?.aptitudeStatus)
}

/** A company's papers as they are stored, or none for a new one: what a photo that can't be read falls back on. */
export const papersBefore = ({ stored }: Pick<Certification, 'stored'>) =>
  stored ? formOfStored(stored) : blankForm()

export async function loadEnterpriseQualification(certification: Certification) {
  const papers = await loadPapers(certification.form.companyId)
  Object.assign(certification, papers)
  applyPatch(certification.form, formOfStored(papers.stored))
}
