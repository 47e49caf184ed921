// The papers as the platform keeps them, turned into the form.
import type { EnterpriseQualification } from '@/api/certification/certification'
import { getUrlObjectKey } from '@/features/pictures/object-key'
import { filledOf, pick } from '@/utils/records'
import { asText, isSameCode } from '@/utils/text'
import { CertBizType, idCardOfStored } from '../identity/id-card'
import { dayOf, validityOf } from '../licence-fields'
import { blankForm, PaySignType, SignType, VerifyMethod, type EnterpriseCertificationForm } from './model'

type Form = EnterpriseCertificationForm

export const AuthIdentity = { LEGAL_PERSON: '10', OTHER: '20' } as const
export const EXCHANGE_PLATFORM = '22'
/** The record has the two ways of signing the other way round. */
const STORED_AS_OFFLINE = '20'

export const storedPerson = (stored: EnterpriseQualification | undefined, type: string) =>
  stored?.orchCompanyQualPsnApplyDTO?.find(({ certBizType }) => isSameCode(certBizType, type))

const pictureOf = (key: string | undefined, fileUrl = '') => ({
  ossKey: key || getUrlObjectKey(fileUrl),
  fileUrl,
})

export function licenceOfStored(stored: EnterpriseQualification): Form['licence'] {
  const { companyDTO: company, companyBusinessLicenseDTO: licence = {} } = stored
  return {
    ...blankForm().licence,
    ...filledOf(pick(company, 'companyName', 'companyShortName', 'socialCreditCode', 'inviterMobile')),
    ...pictureOf(licence.forntFileUrlOsskey, licence.forntFileUrl),
    ...validityOf(licence.licenseEndDate, licence.licenseValidIsLong),
    registeredCapital: asText(licence.registeredCapital),
    legalPerson: asText(licence.legalPerson || licence.name),
    foundDate: dayOf(licence.foundDate),
    licenseStartDate: dayOf(licence.licenseStartDate),
    address: asText(licence.addressDetail),
    manageScope: asText(licence.manageScope),
    businessLicenseCompanyType: asText(company?.companyType),
  }
}

/** A change on paper needs a new letter, so the stored one isn't offered again. */
function letterOfStored(stored: EnterpriseQualification): Form['letter'] {
  const letter = stored.orchCompanyAuthorizeApplyDTO ?? {}
  return {
    ...blankForm().letter,
    isLegalPersonTrustee: !isSameCode(
      storedPerson(stored, CertBizType.TRUSTEE)?.authIdentityFlag,
      AuthIdentity.OTHER,
    ),
    signType: isSameCode(letter.signType, STORED_AS_OFFLINE) ? SignType.OFFLINE : SignType.ONLINE,
    legalPersonVerifyMethod: isSameCode(letter.legalPersonVerifyMethod, VerifyMethod.FACE)
      ? VerifyMethod.FACE
      : VerifyMethod.PHONE,
    hasExchange: asText(letter.authorizedPlatformCode).split(',').includes(EXCHANGE_PLATFORM),
    authorizedMobile: asText(letter.authorizedMobile),
  }
}

function permitOfStored({
  companyRoadTransportCertificateDTO: permit = {},
}: EnterpriseQualification): Form['permit'] {
  return {
    ...blankForm().permit,
    ...filledOf(
      pick(
        permit,
        'licenseName',
        'licenseNo',
        'licenseDepartmentGov',
        'manageScope',
        'addressDetail',
        'businessNature',
      ),
    ),
    ...pictureOf(permit.forntFileOssKey, permit.forntFileUrl),
    ...validityOf(permit.licenseEndDate, permit.licenseValidIsLong),
    licenseFirstTime: dayOf(permit.licenseFirstTime),
  }
}

function accountOfStored({
  orchCompanyAcctOpenApplyDTO: account = {},
}: EnterpriseQualification): Form['account'] {
  const opening = {
    ...blankForm().account,
    licence: pictureOf(account.accountOpenLicenseOsskey, account.accountOpenLicenseUrl),
    email: asText(account.email),
  }
  const confirmation = pictureOf(account.onlinePayConfirmOsskey, account.onlinePayConfirmUrl)
  return isSameCode(account.paySignType, PaySignType.UPLOADED)
    ? { ...opening, paySignType: PaySignType.UPLOADED, confirmation }
    : { ...opening, onlinePaySignUrl: confirmation.fileUrl }
}

export function formOfStored(stored: EnterpriseQualification): Form {
  const { companyDTO: company, companyBusinessLicenseDTO: licence } = stored
  const legalPerson = idCardOfStored(storedPerson(stored, CertBizType.LEGAL_PERSON))
  return {
    ...blankForm(),
    companyId: asText(company?.companyId),
    companyType: asText(company?.companyType),
    carryCooperatorType: asText(licence?.carryCooperatorType),
    licence: licenceOfStored(stored),
    administrator: {
      ...blankForm().administrator,
      ...filledOf(pick(licence, 'adminUsername', 'adminPassword', 'adminConfirmPassword')),
    },
    legalPerson: { ...legalPerson, name: legalPerson.name || asText(licence?.name) },
    letter: letterOfStored(stored),
    trustee: idCardOfStored(storedPerson(stored, CertBizType.TRUSTEE)),
    permit: permitOfStored(stored),
    account: accountOfStored(stored),
  }
}
