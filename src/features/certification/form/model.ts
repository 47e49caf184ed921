// What the four steps of a certification collect. Days are "YYYY-MM-DD"; a picture has its key and its address.
import type { EnterpriseQualification } from '@/api/certification/certification'
import { CarryCooperatorType, CompanyType, SmeCompanyType } from '@/configs/business-enums'
import { applyPatch } from '@/utils/records'
import { asText, pickTexts } from '@/utils/text'
import { accountOfStored, blankAccount } from '../papers/account'
import { blankIdCard, CertBizType, idCardOfStored, storedPerson } from '../papers/id-card'
import { blankLetter, letterOfStored, SignType } from '../papers/letter'
import { blankLicence, licenceOfStored } from '../papers/licence'
import { blankPermit, permitOfStored } from '../papers/permit'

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

/** Found out while a new company is entered. */
type OfNewCompany = 'identifyLockedFields' | 'creatorIsLegalPerson' | 'creatorIsAuthorizedPerson'

/** The papers as the platform keeps them, with their fields in the order of a blank form: both are compared as texts. */
export function formOfStored(stored: EnterpriseQualification): EnterpriseCertificationForm {
  const { companyDTO: company, companyBusinessLicenseDTO: licence } = stored
  const legalPerson = idCardOfStored(storedPerson(stored, CertBizType.LEGAL_PERSON))
  const held: Omit<EnterpriseCertificationForm, OfNewCompany> = {
    companyId: asText(company?.companyId),
    companyType: asText(company?.companyType),
    carryCooperatorType: asText(licence?.carryCooperatorType),
    licence: licenceOfStored(stored),
    administrator: pickTexts(licence, 'adminUsername', 'adminPassword', 'adminConfirmPassword'),
    legalPerson: { ...legalPerson, name: legalPerson.name || asText(licence?.name) },
    letter: letterOfStored(stored),
    trustee: idCardOfStored(storedPerson(stored, CertBizType.TRUSTEE)),
    permit: permitOfStored(stored),
    account: accountOfStored(stored),
  }
  const form = blankForm()
  applyPatch(form, held)
  return form
}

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
