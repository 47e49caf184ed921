import { CompanyType, SmeCompanyType } from '@/configs/business-enums'
import { asText } from '@/utils/text'

interface WithCompanyType {
  companyType?: string | number
}

const KINDS: Record<string, 'personal' | 'enterprise' | undefined> = {
  [SmeCompanyType.PERSONAL]: 'personal',
  [SmeCompanyType.ENTERPRISE]: 'enterprise',
  [CompanyType.SMALL_SHIPPER]: 'enterprise',
}

/** What kind of small shipper a company is, if it is one. */
export const resolveCompanyKind = ({ companyType }: WithCompanyType) =>
  KINDS[asText(companyType)] ?? 'unknown'
