import { readRecord, storage } from '@/kit/storage'
import type { CertificationMode, EnterpriseCertificationForm } from './model'

/** Storage key: the certification that its user has left unfinished. */
const FORM_CACHE = 'enterprise_form_cache'

interface FormCache {
  formData: Partial<EnterpriseCertificationForm>
  type: CertificationMode
}

/** The later steps can't be reached without these. */
const hasFormInput = ({ licence, legalPerson }: EnterpriseCertificationForm) =>
  [
    licence.fileUrl,
    licence.socialCreditCode,
    licence.companyName,
    licence.companyShortName,
    licence.registeredCapital,
    legalPerson.name,
    legalPerson.idCardNo,
    legalPerson.idCardFrontOsskey,
    legalPerson.idCardBackOsskey,
  ].some(Boolean)

/** Without the passwords and the code from the text message. */
export function saveFormCache(form: EnterpriseCertificationForm) {
  if (!hasFormInput(form)) return
  const formData = {
    ...form,
    administrator: { ...form.administrator, adminPassword: '', adminConfirmPassword: '' },
    letter: { ...form.letter, smsVerificationCode: '' },
  }
  storage.set(FORM_CACHE, { formData, type: 'add' } satisfies FormCache)
}

export const loadFormCache = () => readRecord<FormCache>(FORM_CACHE)
export const clearFormCache = () => storage.remove(FORM_CACHE)
