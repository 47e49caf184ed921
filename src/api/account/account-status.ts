import { post } from '@/service'

/** How far person and company have come with their papers and their wallet. */
export interface LatestStatus {
  /** `WalletOpenStatus` */
  latestOpenStatus?: string
  latestRealNameStatus?: string
  /** Where the wallet's agreement is signed; "0" or nothing when there is nothing to sign. */
  signUrl?: string
  /** Why the wallet couldn't be opened. */
  errorMsg?: string
  /** `CertificationStatus`. */
  businessLicenseStatus?: string
  /** `CertificationStatus`. */
  authorizeStatus?: string
  /** `CertificationStatus`. */
  roadTransportStatus?: string
  /** `CertificationStatus`. */
  acctOpenApply?: string
  /** "20": an expired licence blocks. */
  qualificationExpireControlSwitch?: string
  /** 1: a new licence was submitted after the old one had expired. */
  expireSubmitFlag?: number | string
  roadTransportExpireSubmitFlag?: number | string
  /** "1": a missing permit blocks orders. */
  roadTransportSpecialFlag?: string
  companyType?: string
  tmsCompanyFlag?: string
  carryCooperatorType?: string
  carryCooperatoryTypeList?: string[]
}

export const queryLatestStatus = post<{ userBaseId: string; companyId?: string }, LatestStatus | null>(
  'shipper',
  '/mt-user/query-latest-status',
)

/** `aptitudeStatus` is a `CertificationStatus`. */
export const queryLatestBusinessLicense = post<{ companyId: string }, { aptitudeStatus?: string }>(
  'shipper',
  '/enterprise-qualification/query-latest-business-license-by-company-id',
)
