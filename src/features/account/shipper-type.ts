/*
 * Names a company's edition or kind by its type. The carryCooperatorType matters only for a
 * SHIPPER, where a missing one counts as 专业版, and isInternetCompany only for a LOGISTICS_COMPANY.
 * No company, or another type, gives ''.
 */
import { CompanyType } from '@/configs/business-enums'

const NETWORK_FREIGHT = '10'

const MINIMAL_SCOPES = ['30', '90']

/** What the analysts call a company by its edition. */
export function getShipperTypeLabel(company?: {
  companyType?: string
  carryCooperatorType?: string
  isInternetCompany?: string
}): string {
  switch (company?.companyType) {
    case CompanyType.STATE_OWNED_COMPANY:
    case CompanyType.SMALL_SHIPPER:
      return '极简版'
    case CompanyType.SHIPPER:
      return MINIMAL_SCOPES.includes(company.carryCooperatorType ?? '') ? '极简版' : '专业版'
    case CompanyType.LOGISTICS_COMPANY:
      return company.isInternetCompany === NETWORK_FREIGHT ? '网货公司' : '物流公司'
    default:
      return ''
  }
}
