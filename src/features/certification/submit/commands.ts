// The form in the shapes that the platform takes.
import type {
  AccountOpeningCommand,
  CentralCommand,
  CertificationCommand,
  CompanyCreation,
  LetterChange,
  LetterCommand,
  LicenceChange,
  LicenceCommand,
  PermitCommand,
} from '@/api/certification/commands'
import { ONLINE_PAY_TEMPLATE } from '@/api/certification/esign'
import { CertificationStatus, CompanyType, PlatformCode, SmeCompanyType } from '@/configs/business-enums'
import { getUrlObjectKey } from '@/features/pictures/object-key'
import { numberOf } from '@/utils/figures'
import { omit, pick } from '@/utils/records'
import { joined } from '@/utils/text'
import type { EnterprisePrefill } from '../e-seal/agreement'
import type { Certification } from '../form/certification'
import { isSignedOnline, isSmeEnterpriseOnboarding, PaySignType, trusteeOf } from '../form/model'
import { AuthIdentity, EXCHANGE_PLATFORM, storedPerson } from '../form/stored'
import { CertBizType, toPersonQualificationEntry } from '../identity/id-card'
import { toLongTermCode } from '../licence-fields'
import { businessLicenseOcrTag, idCardOcrTag, roadTransportOcrTag } from '../recognition/tags'

type Papers = Pick<Certification, 'form' | 'recognitions' | 'stored'>

const FREIGHT_PLATFORMS = '46,1'
const NO_SIGNATURE = '30'
const ROAD_PERMIT_TYPE = '6'

const companyOf = ({ form }: Papers) => ({
  companyId: form.companyId,
  companyType: form.companyType || CompanyType.SHIPPER,
})

/** What a new company is created as. `ownType` is that of the company which the user acts for. */
function resolveSubmitCompanyType(papers: Papers, ownType: string | undefined) {
  if (!isSmeEnterpriseOnboarding(papers.form)) return { companyType: companyOf(papers).companyType }
  const preCompanyType = ownType === CompanyType.SMALL_SHIPPER ? ownType : undefined
  return { companyType: SmeCompanyType.ENTERPRISE, preCompanyType }
}

function licenceCommand({ form: { licence, legalPerson, administrator }, recognitions }: Papers) {
  return {
    ...omit(licence, 'ossKey', 'fileUrl', 'validEndDate', 'isLongTerm'),
    ...administrator,
    frontFileUrl: licence.ossKey || undefined,
    registeredCapital: numberOf(licence.registeredCapital),
    licenseEndDate: licence.validEndDate,
    licenseValidIsLong: toLongTermCode(licence),
    name: legalPerson.name,
    legalPerson: licence.legalPerson || legalPerson.name,
    idCardNo: legalPerson.idCardNo,
    ocrTag: businessLicenseOcrTag(licence, recognitions.licence),
  } satisfies LicenceCommand
}

const legalPersonEntry = ({ form, recognitions }: Papers) => ({
  ...toPersonQualificationEntry(form.legalPerson, CertBizType.LEGAL_PERSON),
  ocrTag: idCardOcrTag(form.legalPerson, recognitions.legalPerson),
})

const trusteeEntry = ({ form, recognitions }: Papers) => ({
  ...toPersonQualificationEntry(trusteeOf(form), CertBizType.TRUSTEE),
  authorizedMobile: form.letter.authorizedMobile,
  authIdentityFlag: form.letter.isLegalPersonTrustee ? AuthIdentity.LEGAL_PERSON : AuthIdentity.OTHER,
  ocrTag: form.letter.isLegalPersonTrustee ? null : idCardOcrTag(form.trustee, recognitions.trustee),
})

export function letterCommand(papers: Papers): LetterCommand {
  const { letter } = papers.form
  const stored = papers.stored?.orchCompanyAuthorizeApplyDTO
  const { name, idCardNo, authIdentityFlag, authorizedMobile } = trusteeEntry(papers)
  const isOnPaper = !letter.isLegalPersonTrustee && !isSignedOnline(papers.form)
  const hasExchange = letter.isLegalPersonTrustee || (isOnPaper && letter.hasExchange)
  return {
    authIdentityFlag,
    signType: letter.isLegalPersonTrustee ? NO_SIGNATURE : letter.signType,
    signStatus: stored?.signStatus ?? '',
    legalPersonAuthOssKey: isOnPaper ? letter.ossKey : '',
    authorizedPersonName: name,
    authorizedPersonIdCardNo: idCardNo,
    authorizedMobile,
    smsVerificationCode: letter.smsVerificationCode,
    authorizedPlatformCode: '',
    addAuthorizedPlatformCode: joined(',', FREIGHT_PLATFORMS, hasExchange && EXCHANGE_PLATFORM),
    authPlfCodeVersion: '1',
    platformCode: stored?.platformCode ?? PlatformCode.ORCH,
    applyType: stored?.applyType ?? '10',
  }
}

const permitCommand = ({ form: { permit }, recognitions }: Papers): PermitCommand => ({
  ...omit(permit, 'ossKey', 'fileUrl', 'validEndDate', 'isLongTerm'),
  certificateType: ROAD_PERMIT_TYPE,
  forntFileUrl: permit.ossKey,
  licenseEndDate: permit.validEndDate,
  licenseValidIsLong: toLongTermCode(permit),
  ocrTag: roadTransportOcrTag(permit, recognitions.permit),
})

const accountCommand = ({ form: { account } }: Papers): AccountOpeningCommand => ({
  accountOpenLicenseOsskey: account.licence.ossKey,
  paySignType: account.paySignType,
  email: account.email,
  platformCode: PlatformCode.ORCH,
  ...(account.paySignType === PaySignType.ONLINE
    ? { onlinePayConfirmOsskey: getUrlObjectKey(account.onlinePaySignUrl), templateId: ONLINE_PAY_TEMPLATE }
    : { onlinePayConfirmOsskey: account.confirmation.ossKey }),
})

export const buildCompanyCreation = (papers: Papers, ownType: string | undefined): CompanyCreation => ({
  ...resolveSubmitCompanyType(papers, ownType),
  businessLicenseCreateCommand: omit(
    licenceCommand(papers),
    'licenseEndDate',
    'legalPerson',
    'ocrTag',
    'adminUsername',
    'adminPassword',
    'adminConfirmPassword',
  ),
  companyQualPsnApplyCommand: omit(legalPersonEntry(papers), 'ocrTag'),
})

/** The steps that a new certification may go without. */
export type OptionalStep = 'permit' | 'account'

export function buildCertificationCommand(
  papers: Papers,
  ownType: string | undefined,
  leftOut: OptionalStep[],
): CertificationCommand {
  const { form } = papers
  const hasPermit = !leftOut.includes('permit') && (form.permit.licenseNo || form.permit.licenseName)
  return {
    ...resolveSubmitCompanyType(papers, ownType),
    companyId: form.companyId,
    orchBusinessLicenseCreateCommand: licenceCommand(papers),
    orchCompanyAuthorizeApplyCommand: letterCommand(papers),
    orchRoadTransportCreateCommand: hasPermit ? permitCommand(papers) : null,
    orchCompanyAcctOpenApplyCommand: leftOut.includes('account') ? null : accountCommand(papers),
    // Who signs online is known to the signing service.
    orchCompanyQualPsnApplyCommandList: [
      legalPersonEntry(papers),
      ...(isSignedOnline(form) ? [] : [trusteeEntry(papers)]),
    ],
  }
}

export function buildCentralCommand(papers: Papers): CentralCommand {
  const { companyId, carryCooperatorType, licence, legalPerson } = papers.form
  const stored = papers.stored?.companyBusinessLicenseDTO
  return {
    ...legalPersonEntry(papers),
    ...licenceCommand(papers),
    ...companyOf(papers),
    companyId: companyId || undefined,
    carryCooperatorType,
    fileUrl: licence.fileUrl,
    legalPersonIdCard: legalPerson.idCardNo,
    legalPersonIdCardFrontUrl: legalPerson.idCardFrontUrl,
    legalPersonIdCardBackUrl: legalPerson.idCardBackUrl,
    licenseDepartmentGov: stored?.taxAuthority,
    businessNature: stored?.businessNature,
  }
}

export const buildLicenceChange = (papers: Papers): LicenceChange => ({
  ...licenceCommand(papers),
  ...companyOf(papers),
  carryCooperatorType: papers.form.carryCooperatorType,
  legalPersonIdCard: papers.form.legalPerson.idCardNo,
  plfCompanyQualPsnApplyCommand: {
    ...legalPersonEntry(papers),
    id: storedPerson(papers.stored, CertBizType.LEGAL_PERSON)?.id,
  },
})

export function buildAuthorizeApplyCommand(papers: Papers): LetterChange {
  const trustee = trusteeEntry(papers)
  const stored = papers.stored?.orchCompanyAuthorizeApplyDTO
  return {
    ...trustee,
    ...letterCommand(papers),
    ...companyOf(papers),
    ...pick(
      stored,
      'authorizedUserBaseId',
      'transferMobile',
      'transferUserBaseId',
      'applyUserBaseId',
      'auditStatus',
    ),
    idCardFrontOssUrl: trustee.idCardFrontOsskey,
    idCardBackOssUrl: trustee.idCardBackOsskey,
    longTermEffective: trustee.validIsLong,
    fullAddress: trustee.detailAddr,
    legalPersonVerifyMethod: papers.form.letter.legalPersonVerifyMethod,
  }
}

export const buildPermitChange = (papers: Papers) => ({
  ...permitCommand(papers),
  ...companyOf(papers),
  ...pick(
    papers.stored?.companyRoadTransportCertificateDTO,
    'companyRoadTransportId',
    'licenseValidDate',
    'graceTime',
  ),
})

export function buildAccountChange(papers: Papers) {
  const { id, auditStatus } = papers.stored?.orchCompanyAcctOpenApplyDTO ?? {}
  return {
    ...accountCommand(papers),
    companyId: papers.form.companyId,
    auditStatus,
    id: auditStatus === CertificationStatus.DRAFT ? id : undefined,
  }
}

export const getEnterprisePrefill = ({ form: { licence, legalPerson } }: Papers): EnterprisePrefill => ({
  companyName: licence.companyName,
  socialCreditCode: licence.socialCreditCode,
  legalName: legalPerson.name,
  legalIdNumber: legalPerson.idCardNo,
  frontFileUrl: licence.fileUrl,
  licenseOssKey: licence.ossKey,
})
