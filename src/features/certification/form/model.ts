// What the four steps of a certification collect. Days are "YYYY-MM-DD"; a picture has its key and its address.
import { CarryCooperatorType, CompanyType, SmeCompanyType } from '@/configs/business-enums'
import { blankAccount } from '../papers/account'
import { blankIdCard } from '../papers/id-card'
import { blankLetter, SignType } from '../papers/letter'
import { blankLicence } from '../papers/licence'
import { blankPermit } from '../papers/permit'

/** A new certification walks through the steps and is sent at their end; a change sends its one step. */
export type CertificationMode = 'add' | 'update'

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
