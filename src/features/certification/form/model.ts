// What the four steps of a certification collect. Days are "YYYY-MM-DD"; a picture has its key and its address.
import { CarryCooperatorType, CompanyType, SmeCompanyType } from '@/configs/business-enums'
import { codes, type CodeOf } from '@/configs/codes'
import { blankIdCard } from '../identity/id-card'

/** A new certification walks through the steps and is sent at their end; a change sends its one step. */
export type CertificationMode = 'add' | 'update'

/** How a letter is signed that names somebody else than the legal person. */
export const SignType = codes({ ONLINE: ['20', '在线签约'], OFFLINE: ['10', '线下签约'] })

/** How a legal person who is their own trustee proves it. */
export const VerifyMethod = codes({ PHONE: [2, '法人手机号验证'], FACE: [3, '法人人脸验证'] })

export const PaySignType = codes({ ONLINE: ['20', '电子签'], UPLOADED: ['10', '上传协议'] })

const blankLicence = () => ({
  ossKey: '',
  fileUrl: '',
  socialCreditCode: '',
  companyName: '',
  companyShortName: '',
  /** In units of 10,000 yuan. */
  registeredCapital: '',
  /** As the licence names them. */
  legalPerson: '',
  foundDate: '',
  licenseStartDate: '',
  validEndDate: '',
  isLongTerm: false,
  address: '',
  manageScope: '',
  businessLicenseCompanyType: '',
  inviterMobile: '',
})

const blankLetter = () => ({
  isLegalPersonTrustee: true,
  signType: SignType.ONLINE as CodeOf<typeof SignType>,
  legalPersonVerifyMethod: VerifyMethod.PHONE as CodeOf<typeof VerifyMethod>,
  ossKey: '',
  fileUrl: '',
  /** The trustee may act on the commodity exchange, too. */
  hasExchange: false,
  authorizedMobile: '',
  smsVerificationCode: '',
})

const blankPermit = () => ({
  ossKey: '',
  fileUrl: '',
  licenseName: '',
  licenseNo: '',
  licenseDepartmentGov: '',
  licenseFirstTime: '',
  validEndDate: '',
  isLongTerm: false,
  manageScope: '',
  addressDetail: '',
  businessNature: '',
})

const blankAccount = () => ({
  licence: { ossKey: '', fileUrl: '' },
  paySignType: PaySignType.ONLINE as CodeOf<typeof PaySignType>,
  /** The confirmation of online payment, as uploaded, and the address of the one that is signed online. */
  confirmation: { ossKey: '', fileUrl: '' },
  onlinePaySignUrl: '',
  email: '',
})

export const blankForm = () => ({
  companyId: '',
  companyType: '',
  /** The edition. */
  carryCooperatorType: '',
  licence: blankLicence(),
  /** The licence's fields that the platform has filled, since it knows the company. */
  identifyLockedFields: [] as ('socialCreditCode' | 'companyName' | 'companyShortName')[],
  administrator: { adminUsername: '', adminPassword: '', adminConfirmPassword: '' },
  legalPerson: blankIdCard(),
  creatorIsLegalPerson: undefined as boolean | undefined,
  letter: blankLetter(),
  trustee: blankIdCard(),
  creatorIsAuthorizedPerson: undefined as boolean | undefined,
  permit: blankPermit(),
  account: blankAccount(),
})

export type EnterpriseCertificationForm = ReturnType<typeof blankForm>
export type Licence = ReturnType<typeof blankLicence>
export type Permit = ReturnType<typeof blankPermit>

/** Whoever is to administer the company. */
export const trusteeOf = ({ letter, legalPerson, trustee }: EnterpriseCertificationForm) =>
  letter.isLegalPersonTrustee ? legalPerson : trustee

export const isSignedOnline = ({ letter }: EnterpriseCertificationForm) =>
  !letter.isLegalPersonTrustee && letter.signType === SignType.ONLINE

/** Of a new certification: a small shipper becomes an enterprise of the new edition. */
export const isSmeEnterpriseOnboarding = ({
  companyType,
  carryCooperatorType,
}: EnterpriseCertificationForm) =>
  companyType === SmeCompanyType.ENTERPRISE ||
  (companyType === CompanyType.SMALL_SHIPPER && carryCooperatorType === CarryCooperatorType.SMALL_SHIPPER)
