/** Names and codes of accounts, companies, certification and wallets, as the server spells them. */

export const PlatformCode = { LOGISTICS: '10', ORCH: '40' } as const
export type PlatformCode = (typeof PlatformCode)[keyof typeof PlatformCode]

/** Of a person. */
export const RealNameStatus = {
  UNCERTIFIED: '10',
  AUDITING: '20',
  AUTH_SUCCESS: '30',
  AUTH_FAILED: '40',
  AUTH_EXPIRED: '50',
} as const
export type RealNameStatus = (typeof RealNameStatus)[keyof typeof RealNameStatus]

export const UserRoleType = {
  OPERATOR: '10',
  DRIVER: '20',
  CAR_LEADER: '30',
  DISPATCHER: '40',
  CARGO_OWNER: '50',
} as const
export type UserRoleType = (typeof UserRoleType)[keyof typeof UserRoleType]

export const AccountType = { PERSON: 10, COMPANY: 20, ADMIN: 30 } as const
export type AccountType = (typeof AccountType)[keyof typeof AccountType]

export const CompanyRealnameStatus = { UNCERTIFIED: '1', AUTH_SUCCESS: '2' } as const
export type CompanyRealnameStatus = (typeof CompanyRealnameStatus)[keyof typeof CompanyRealnameStatus]

export const WalletOpenStatus = {
  UNCERTIFIED: '0',
  UNACCOUNT: '80',
  ACCOUNT_OPENING: '15',
  ACCOUNT_SUCCESS: '51',
  ACCOUNT_FAILED: '52',
} as const
export type WalletOpenStatus = (typeof WalletOpenStatus)[keyof typeof WalletOpenStatus]

/** Of one item: a licence, a permit, an authorisation, the opening of an account. */
export const CertificationStatus = {
  UNCERTIFIED: '0',
  DRAFT: '00',
  AUDITING: '1',
  FAILED: '2',
  SUCCESS: '3',
  EXPIRED: '6',
} as const
export type CertificationStatus = (typeof CertificationStatus)[keyof typeof CertificationStatus]

export const CustomerType = { SHIPPER: 10, DRIVER: 20, DISPATCHER: 30 } as const
export type CustomerType = (typeof CustomerType)[keyof typeof CustomerType]

export const CompanyType = {
  SHIPPER: '1',
  INDIVIDUAL_BUSINESS: '2',
  OTHER: '3',
  LOGISTICS_COMPANY: '4',
  TMS: '5',
  SMALL_SHIPPER: '7',
  STATE_OWNED_COMPANY: '8',
  SMALL_SHIPPER_ENTERPRISE: '91',
} as const
export type CompanyType = (typeof CompanyType)[keyof typeof CompanyType]

/** What small shippers are certified as: an enterprise, or a person who ships in their own name. */
export const SmeCompanyType = { ENTERPRISE: '71', PERSONAL: '72' } as const

export const COMPANY_TYPE_LABELS: Record<CompanyType, string> = {
  [CompanyType.SHIPPER]: '专业版',
  [CompanyType.INDIVIDUAL_BUSINESS]: '个体工商户',
  [CompanyType.OTHER]: '其他',
  [CompanyType.LOGISTICS_COMPANY]: '物流公司',
  [CompanyType.TMS]: '管车版',
  [CompanyType.SMALL_SHIPPER]: '中小货主',
  [CompanyType.STATE_OWNED_COMPANY]: '央国企',
  [CompanyType.SMALL_SHIPPER_ENTERPRISE]: '中小货主企业',
}

/** The editions that a company is certified for. */
export const CarryCooperatorType = {
  MINIMAL: '30',
  /** A second code that the platform counts as the professional edition. */
  PROFESSIONAL_ALIAS: '40',
  TMS: '60',
  PROFESSIONAL: '70',
  SMALL_SHIPPER: '90',
  SMALL_SHIPPER_ENTERPRISE: '91',
} as const
export type CarryCooperatorType = (typeof CarryCooperatorType)[keyof typeof CarryCooperatorType]
