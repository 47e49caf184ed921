import { readRecord, storage } from '@/kit/storage'

/** Storage key: the enterprise certification that its user has left unfinished. */
const ENTERPRISE_FORM_CACHE = 'enterprise_form_cache'

interface EnterpriseFormCache {
  formData: { companyType?: string; companyId?: string }
  /** What the certification was opened for, such as "add". */
  type: string
}

export const loadEnterpriseFormCache = () => readRecord<EnterpriseFormCache>(ENTERPRISE_FORM_CACHE)
export const clearEnterpriseFormCache = () => storage.remove(ENTERPRISE_FORM_CACHE)
