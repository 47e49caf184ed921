import { asText } from '@/utils/text'

interface WithCompanyType {
  companyType?: string | number
}

const KINDS: Record<string, 'personal' | 'enterprise' | undefined> = {
  72: 'personal',
  7: 'enterprise',
  71: 'enterprise',
}

/** What kind of small shipper a company is, if it is one. */
export const resolveCompanyKind = ({ companyType }: WithCompanyType) =>
  KINDS[asText(companyType)] ?? 'unknown'
