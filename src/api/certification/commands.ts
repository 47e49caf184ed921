// What the steps of a certification send. Days are "YYYY-MM-DD", a person's "YYYYMMDD"; "11" means valid for good.
import type { QualifiedPerson } from './certification-types'

export interface ForCompany {
  companyId: string
  companyType?: string
}

interface Tagged {
  /** A JSON list of the recognised fields that were changed by hand; null when nothing was recognised. */
  ocrTag?: string | null
}

export interface PersonQualificationEntry
  extends Omit<QualifiedPerson, 'idCardFrontUrl' | 'idCardBackUrl'>, Tagged {
  authorizedMobile?: string
}

export interface LicenceCommand extends Tagged {
  companyName?: string
  companyShortName?: string
  socialCreditCode?: string
  /** The key of the stored picture. */
  frontFileUrl?: string
  /** In units of 10,000 yuan. */
  registeredCapital?: number
  licenseStartDate?: string
  licenseEndDate?: string
  licenseValidIsLong?: string
  foundDate?: string
  address?: string
  manageScope?: string
  businessLicenseCompanyType?: string
  inviterMobile?: string
  /** The legal person, as typed and as the licence names them. */
  name?: string
  legalPerson?: string
  idCardNo?: string
  adminUsername?: string
  adminPassword?: string
  adminConfirmPassword?: string
}

export interface LetterCommand {
  /** "10": the trustee is the legal person, "20": somebody else. */
  authIdentityFlag: string
  /** "10" on paper, "20" online, "30" not at all: the legal person needs no letter. */
  signType: string
  signStatus: string
  legalPersonAuthOssKey: string
  authorizedPersonName: string
  authorizedPersonIdCardNo: string
  authorizedMobile: string
  smsVerificationCode: string
  /** The systems that the trustee may use so far, and from now on: codes joined with ",". */
  authorizedPlatformCode: string
  addAuthorizedPlatformCode: string
  authPlfCodeVersion: '1'
  platformCode: string
  applyType: string
}

export interface PermitCommand extends Tagged {
  companyRoadTransportId?: string
  certificateType: string
  /** The key of the stored picture. */
  forntFileUrl: string
  licenseName: string
  licenseNo: string
  licenseDepartmentGov: string
  licenseFirstTime?: string
  licenseEndDate: string
  licenseValidIsLong: string
  manageScope: string
  addressDetail: string
  businessNature: string
  licenseValidDate?: number
  graceTime?: string
}

export interface AccountOpeningCommand {
  /** Of a draft that is taken up again. */
  id?: string
  accountOpenLicenseOsskey: string
  onlinePayConfirmOsskey: string
  /** "10" uploaded, "20" signed online. */
  paySignType: string
  templateId?: string
  email: string
  platformCode: string
  auditStatus?: string
}

interface OfKind {
  companyType: string
  /** What the user's company was, when a small shipper moves to the new edition. */
  preCompanyType?: string
}

export interface CompanyCreation extends OfKind {
  userBaseId?: string
  userName?: string
  loginName?: string
  businessLicenseCreateCommand: LicenceCommand
  companyQualPsnApplyCommand: PersonQualificationEntry
}

export interface CertificationCommand extends OfKind {
  companyId: string
  orchBusinessLicenseCreateCommand: LicenceCommand
  orchCompanyAuthorizeApplyCommand: LetterCommand
  orchRoadTransportCreateCommand: PermitCommand | null
  orchCompanyAcctOpenApplyCommand: AccountOpeningCommand | null
  orchCompanyQualPsnApplyCommandList: PersonQualificationEntry[]
}

export interface LicenceChange extends LicenceCommand, ForCompany {
  carryCooperatorType?: string
  legalPersonIdCard?: string
  plfCompanyQualPsnApplyCommand: PersonQualificationEntry
}

export interface LetterChange
  extends LetterCommand, ForCompany, Omit<PersonQualificationEntry, 'authorizedMobile' | 'authIdentityFlag'> {
  /** Both are keys, in spite of their names. */
  idCardFrontOssUrl: string
  idCardBackOssUrl: string
  longTermEffective: string
  fullAddress: string
  legalPersonVerifyMethod: number
  authorizedUserBaseId?: string
  transferMobile?: string
  transferUserBaseId?: string
  applyUserBaseId?: string
  auditStatus?: string
}

/** The legal person's card goes with the licence, in one. */
export interface CentralCommand extends LicenceCommand, PersonQualificationEntry, Partial<ForCompany> {
  carryCooperatorType: string
  /** The address of the licence's picture, and those of the card's. */
  fileUrl: string
  legalPersonIdCardFrontUrl: string
  legalPersonIdCardBackUrl: string
  legalPersonIdCard: string
  licenseDepartmentGov?: string
  businessNature?: string
}

/** With a new administrator, whose password goes encrypted. */
export type CentralEntry = CentralCommand &
  Required<Pick<LicenceCommand, 'adminUsername' | 'adminPassword' | 'adminConfirmPassword'>>
