import { companyRecord } from '@/store/account-record'
import type { FieldKey } from '../templates/fields'

/** The rows that the open form shows, for the pages opened from it. */
export const storedVisibleKeys = companyRecord<FieldKey[]>('publish-v2-visible-keys-')
