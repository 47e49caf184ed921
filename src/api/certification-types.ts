/** A company's papers, as it has submitted them. */
export interface EnterpriseQualification {
  /**
   * May be missing as a whole; once it is there, `companyId` is certain and the rest is not.
   */
  companyDTO?: {
    companyId: string
    companyType?: string
    companyName?: string
    companyShortName?: string
    socialCreditCode?: string
    phone?: string
    addressDetail?: string
    inviterMobile?: string
    carryCooperatorType?: string
  }
  companyBusinessLicenseDTO?: BusinessLicense
  /**
   * Typed as a bare `object`: code can test that it is there, but reads no field without a cast or
   * a narrower type.
   */
  companyRoadTransportCertificateDTO?: object
  orchCompanyAuthorizeApplyDTO?: {
    signType?: string
    signStatus?: string
    auditStatus?: string
    legalPersonAuthUrl?: string
  }
  orchCompanyAcctOpenApplyDTO?: object
  /**
   * People are told apart by `certBizType`, not by their place in the list.
   */
  orchCompanyQualPsnApplyDTO?: QualifiedPerson[]
  /**
   * Can be missing or null, so test for both, as `?.` does.
   */
  currentAdmin?: {
    id?: string
    name?: string
    idCardNo?: string
    idCardFrontUrl?: string
    idCardBackUrl?: string
  } | null
}

export interface BusinessLicense {
  companyBusinessLicenseId?: string
  certificateType?: string
  licenseType?: string
  licenseName?: string
  licenseNo?: string
  registeredCapital?: string
  licenseStartDate?: string
  licenseEndDate?: string
  licenseValidIsLong?: string
  /**
   * The picture's storage key; `forntFileUrl` is a field of its own, and neither is certain to be
   * filled.
   */
  forntFileOssKey?: string
  forntFileUrlOsskey?: string
  forntFileUrl?: string
  addressDetail?: string
  taxAuthority?: string
  manageScope?: string
  businessNature?: string
  foundDate?: string
  name?: string
  legalPerson?: string
  carryCooperatorType?: string
}

export interface QualifiedPerson {
  id?: string
  /**
   * The only field that an entry must have, `id` included. Name and card number are declared only
   * by the `QualifiedPerson` in `certification/certification-types`.
   */
  certBizType: string
  detailAddr?: string
  idCardFrontOsskey?: string
  idCardBackOsskey?: string
  gender?: string
  nation?: string
  birthday?: string
  issueAgency?: string
  validStartDate?: string
}

/**
 * A flat record in which even `companyId` may be missing, so finding a record doesn't prove that
 * there is a company id to go on with.
 */
export interface KnownEnterprise {
  companyId?: string
  socialCreditCode?: string
  companyShortName?: string
  companyName?: string
  licenseValidIsLong?: string
  legalPerson?: string
  legalPersonIdCard?: string
  legalPersonIdCardFrontUrl?: string
  legalPersonIdCardBackUrl?: string
  /** "男" or "女" */
  sex?: string
  nation?: string
  birthday?: string
  address?: string
  authority?: string
  issueDate?: string
  timeLimit?: string
}
