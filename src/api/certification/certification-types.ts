/** A company's papers, as it has submitted them. */
export interface EnterpriseQualification {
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
  companyRoadTransportCertificateDTO?: RoadPermit
  /**
   * `signType` can't be copied into a `LetterCommand` as it stands: a letter signed online reads
   * "10" here but is sent as "20", and one on paper reads "20" but is sent as "10".
   */
  orchCompanyAuthorizeApplyDTO?: {
    /** "10" online, "20" on paper: the other way round from what was sent. */
    signType?: string
    signStatus?: string
    auditStatus?: string
    /** Why it was refused. */
    remark?: string
    legalPersonAuthUrl?: string
    legalPersonAuthOssKey?: string
    legalPersonVerifyMethod?: number
    /** Codes joined with ",". */
    authorizedPlatformCode?: string
    authorizedMobile?: string
    authorizedUserBaseId?: string
    transferMobile?: string
    transferUserBaseId?: string
    applyUserBaseId?: string
    applyType?: string
    platformCode?: string
  }
  orchCompanyAcctOpenApplyDTO?: {
    /**
     * `AccountOpeningCommand` takes this id back when a draft is taken up again.
     */
    id?: string
    /**
     * The command takes the two keys, not the two addresses.
     */
    accountOpenLicenseOsskey?: string
    accountOpenLicenseUrl?: string
    onlinePayConfirmOsskey?: string
    onlinePayConfirmUrl?: string
    email?: string
    platformCode?: string
    paySignType?: string
    auditStatus?: string
    remark?: string
  }
  orchCompanyQualPsnApplyDTO?: QualifiedPerson[]
  /**
   * Can be missing or null; its three phone fields are all optional too.
   */
  currentAdmin?: {
    id?: string
    name?: string
    idCardNo?: string
    idCardFrontUrl?: string
    idCardBackUrl?: string
    mobile?: string
    telephone?: string
    authorizedMobile?: string
  } | null
}

/** How the review of one paper stands. */
export interface StepEntry {
  /**
   * Nothing else in an entry tells which step it belongs to.
   */
  orderBy: number
  aptitudeStatus: string
  reviewReason?: string
}

interface BusinessLicense {
  companyBusinessLicenseId?: string
  certificateType?: string
  licenseType?: string
  licenseName?: string
  licenseNo?: string
  /**
   * A string here but a number in `LicenceCommand`, in units of 10,000 yuan, so it has to be
   * converted before it is sent.
   */
  registeredCapital?: string
  licenseStartDate?: string
  licenseEndDate?: string
  licenseValidIsLong?: string
  /**
   * This key is what `LicenceCommand` expects in its `frontFileUrl`, in spite of that name; only
   * `fileUrl` of `CentralCommand` takes an address.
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
  reviewReason?: string
  /**
   * Optional here and in `LicenceCommand`; `CentralEntry` makes all three required.
   */
  adminUsername?: string
  adminPassword?: string
  adminConfirmPassword?: string
}

interface RoadPermit {
  companyRoadTransportId?: string
  certificateType?: string
  licenseName?: string
  licenseNo?: string
  licenseDepartmentGov?: string
  licenseFirstTime?: string
  licenseEndDate?: string
  /**
   * A number, unlike the dates around it, and sent as a number in `PermitCommand` too.
   */
  licenseValidDate?: number
  licenseValidIsLong?: string
  graceTime?: string
  forntFileOssKey?: string
  forntFileUrl?: string
  addressDetail?: string
  manageScope?: string
  businessNature?: string
  reviewReason?: string
}

export interface QualifiedPerson {
  id?: string
  /** "10": the legal person, "20": the trustee. */
  certBizType: string
  name?: string
  idCardNo?: string
  detailAddr?: string
  /**
   * `PersonQualificationEntry` drops both card addresses, so a person is sent back with the keys
   * alone.
   */
  idCardFrontOsskey?: string
  idCardFrontUrl?: string
  idCardBackOsskey?: string
  idCardBackUrl?: string
  /**
   * Can come as either type, so convert before comparing: `1 === "1"` is false.
   */
  gender?: string | number
  nation?: string
  birthday?: string
  issueAgency?: string
  validStartDate?: string
  validEndDate?: string
  /** "11": for life, "21": not. */
  validIsLong?: string
  /**
   * `LetterChange` leaves this one out in favour of the letter's own required flag.
   */
  authIdentityFlag?: string
}

/**
 * `identifyEnterprise` answers with this or null. It is flat, with the legal person's details
 * beside the company's.
 */
export interface KnownEnterprise {
  companyId?: string
  socialCreditCode?: string
  companyShortName?: string
  companyName?: string
  licenseValidIsLong?: string
  legalPerson?: string
  legalPersonIdCard?: string
  /**
   * Addresses only: no storage key comes with them, though `PersonQualificationEntry` has fields
   * just for keys.
   */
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
