import { post } from '@/service'
import type { EnterpriseQualification, KnownEnterprise } from './certification-types'

export type * from './certification-types'

/** One entry for each step: licence, road permit, authorisation letter, account. */
export const getVerificationStatusByCompanyId = post<
  { companyId: string },
  {
    companyId?: string
    carryCooperatorType?: string
    /** "2": the licence is verified. */
    businessLicenseVerifyStatus?: string
    aptitudeStatusList?: { orderBy: number; aptitudeStatus: string; reviewReason?: string }[]
  }
>('shipper', '/enterprise-qualification/get-verification-status-by-company-id')

export const queryEnterpriseQualification = post<
  { companyId: string; platformCode?: 40 },
  EnterpriseQualification | null
>('shipper', '/enterprise-qualification/new-query-by-company-id')

/** What the platform already knows of an enterprise. */
export const identifyEnterprise = post<
  { userBaseId: string; socialCreditCode: string },
  KnownEnterprise | null
>('shipper', '/enterprise-qualification/identifyEnterprise')

export const verifyBusinessLicense = post<
  {
    companyType: string
    preCompanyType?: string
    socialCreditCode: string
    legalPerson: string
    legalPersonIdCard: string
    companyShortName: string
    companyName: string
  },
  unknown
>('shipper', '/enterprise-qualification/verify-business-license')

/** `isSuccess`: another company has the name. */
export const checkShortNameDuplicates = post<
  { companyShortName: string; socialCreditCode: string },
  { isSuccess?: boolean }
>('shipper', '/enterprise-qualification/duplicates-check-short-name')

// The certification pages know the fields of their forms.
export const createCompany = post<object, { companyId?: string }>(
  'shipper',
  '/enterprise-qualification/createCompany',
)
export const submitCertificationNew = post<object, unknown>(
  'shipper',
  '/enterprise-qualification/certification-new',
)
export const updateBusinessCertification = post<object, unknown>(
  'shipper',
  '/enterprise-qualification/update-business-certification',
)
export const updateTransportCertification = post<object, unknown>(
  'shipper',
  '/enterprise-qualification/update-transport-certification',
)
export const submitCentralCertificationEntry = post<object, { companyId?: string } | null>(
  'shipper',
  '/enterprise-qualification/central-enterprise-certification-entry',
)
export const updateCentralCertification = post<object, unknown>(
  'shipper',
  '/enterprise-qualification/update-central-certification',
)
export const modifyAccountOpening = post<object, unknown>('shipper', '/company-account/acct-open-modify')
