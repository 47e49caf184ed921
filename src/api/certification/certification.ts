import { post } from '@/service'
import type { EnterpriseQualification, KnownEnterprise, StepEntry } from './certification-types'
import type {
  AccountOpeningCommand,
  CentralCommand,
  CentralEntry,
  CertificationCommand,
  CompanyCreation,
  ForCompany,
  LicenceChange,
  PermitCommand,
} from './commands'

export type * from './certification-types'

/** One entry for each step: licence, road permit, authorisation letter, account. */
export const getVerificationStatusByCompanyId = post<
  { companyId: string },
  {
    companyId?: string
    carryCooperatorType?: string
    /** "2": the licence is verified. */
    businessLicenseVerifyStatus?: string
    aptitudeStatusList?: StepEntry[]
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

/** The same credit code gives the same company again. */
export const createCompany = post<CompanyCreation, { companyId?: string }>(
  'shipper',
  '/enterprise-qualification/createCompany',
)
export const submitCertificationNew = post<CertificationCommand, unknown>(
  'shipper',
  '/enterprise-qualification/certification-new',
)
export const updateBusinessCertification = post<LicenceChange, unknown>(
  'shipper',
  '/enterprise-qualification/update-business-certification',
)
export const updateTransportCertification = post<PermitCommand & ForCompany, unknown>(
  'shipper',
  '/enterprise-qualification/update-transport-certification',
)
export const modifyAccountOpening = post<AccountOpeningCommand & ForCompany, unknown>(
  'shipper',
  '/company-account/acct-open-modify',
)

// The editions that need nothing but a licence, and come with an administrator's account.
export const submitCentralCertificationEntry = post<CentralEntry, { companyId?: string } | null>(
  'shipper',
  '/enterprise-qualification/central-enterprise-certification-entry',
)
export const updateCentralCertification = post<CentralCommand, unknown>(
  'shipper',
  '/enterprise-qualification/update-central-certification',
)

/** Whether the company has still to say what kind of shipper it is. */
export const needIdentityPopup = post<{ companyId: string }, { needPopup?: boolean } | null>(
  'shipper',
  '/company/need-identity-popup',
)
