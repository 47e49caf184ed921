// The form in the shapes that the platform takes.
import type {
  CentralCommand,
  CertificationCommand,
  CompanyCreation,
  LetterChange,
  LetterCommand,
  LicenceChange,
  LicenceCommand,
} from '@/api/certification/commands'
import { CertificationStatus, CompanyType, PlatformCode, SmeCompanyType } from '@/configs/business-enums'
import { CertificationStep, STEPS } from '@/features/account/papers'
import { numberOf } from '@/utils/figures'
import { filledOf, omit, pick } from '@/utils/records'
import { isSameCode, joined } from '@/utils/text'
import type { EnterprisePrefill } from '../e-seal/agreement'
import type { Certification } from '../form/certification'
import { isSignedOnline, isSmeEnterpriseOnboarding, trusteeOf } from '../form/model'
import { accountCommand } from '../papers/account'
import {
  CertBizType,
  ID_CARD_FRONT,
  idCardOcrTag,
  idCardOfStored,
  storedPerson,
  toPersonQualificationEntry,
  type IdCard,
} from '../papers/id-card'
import { AuthIdentity, EXCHANGE_PLATFORM } from '../papers/letter'
import { licenceOcrTag } from '../papers/licence'
import { permitCommand } from '../papers/permit'
import { toLongTermCode } from '../papers/validity'

/**
 * A whole `Certification` fits, and so does a plain object with a form and empty recognitions.
 * `stored` is missing for a new company, and the builders go by its presence, not by a mode.
 */
type Papers = Pick<Certification, 'form' | 'recognitions' | 'stored'>

const FREIGHT_PLATFORMS = '46,1'
/**
 * Sent when the legal person is the trustee, whatever sign type the form still holds.
 */
const NO_SIGNATURE = '30'

/**
 * An empty type counts as a shipper. The id is passed on as it is, even when empty.
 */
const companyOf = ({ form }: Papers) => ({
  companyId: form.companyId,
  companyType: form.companyType || CompanyType.SHIPPER,
})

/** What a new company is created as. `ownType` is that of the company which the user acts for. */
function resolveSubmitCompanyType(papers: Papers, ownType: string | undefined) {
  if (!isSmeEnterpriseOnboarding(papers.form)) return { companyType: companyOf(papers).companyType }
  // Just a small shipper's own type is reported as the previous one; for other users the field is
  // undefined.
  const preCompanyType = ownType === CompanyType.SMALL_SHIPPER ? ownType : undefined
  return { companyType: SmeCompanyType.ENTERPRISE, preCompanyType }
}

/**
 * Used for new certifications and for changes. The four omitted fields go under other names, such
 * as `ossKey` as `frontFileUrl`, or are folded into the long-term code. `name` is that of the
 * identity card, while `legalPerson` prefers the name on the licence and falls back on the card's.
 */
function licenceCommand({ form: { licence, legalPerson, administrator }, recognitions, stored }: Papers) {
  // The spreads come first, so that the converted capital replaces the text from the form.
  return {
    ...omit(licence, 'ossKey', 'fileUrl', 'validEndDate', 'isLongTerm'),
    // An empty password would take the place of one that wasn't told.
    ...(stored ? filledOf(administrator) : administrator),
    frontFileUrl: licence.ossKey || undefined,
    registeredCapital: numberOf(licence.registeredCapital),
    licenseEndDate: licence.validEndDate,
    licenseValidIsLong: toLongTermCode(licence),
    name: legalPerson.name,
    legalPerson: licence.legalPerson || legalPerson.name,
    idCardNo: legalPerson.idCardNo,
    ocrTag: licenceOcrTag(licence, recognitions.licence),
  } satisfies LicenceCommand
}

/** A photo that can't be read empties what no row shows, though the number may still be a stored person's. */
function withUnseen(card: IdCard, stored: Papers['stored']): IdCard {
  // Looks through the stored persons of both roles, since one person may have changed from one to
  // the other. Upper case makes 1975x match 1975X.
  const known = (stored?.orchCompanyQualPsnApplyDTO ?? [])
    .map(idCardOfStored)
    .filter(({ idCardNo }) => isSameCode(idCardNo.toUpperCase(), card.idCardNo.toUpperCase()))
    .map(person => filledOf(pick(person, ...ID_CARD_FRONT.unseen)))
  // Later sources win: the card gives the full set of fields, stored details fill the gaps, and
  // what the card does hold is laid on top again. An empty nation takes the stored 回, while a
  // filled one stays. The result is a new object, so the form keeps its gaps.
  return Object.assign({}, card, ...known, filledOf(card))
}

/**
 * The tag is worked out from the card as the form has it, before stored details are filled in, so
 * that it compares the reading with what the user sees.
 */
const legalPersonEntry = ({ form: { legalPerson }, recognitions, stored }: Papers) => ({
  ...toPersonQualificationEntry(withUnseen(legalPerson, stored), CertBizType.LEGAL_PERSON),
  ocrTag: idCardOcrTag(legalPerson, recognitions.legalPerson),
})

/**
 * The person comes from `trusteeOf`, but the tag belongs to the trustee's own photo, so it is null
 * when the legal person takes that role.
 */
const trusteeEntry = ({ form, recognitions, stored }: Papers) => ({
  ...toPersonQualificationEntry(withUnseen(trusteeOf(form), stored), CertBizType.TRUSTEE),
  authorizedMobile: form.letter.authorizedMobile,
  authIdentityFlag: form.letter.isLegalPersonTrustee ? AuthIdentity.LEGAL_PERSON : AuthIdentity.OTHER,
  ocrTag: form.letter.isLegalPersonTrustee ? null : idCardOcrTag(form.trustee, recognitions.trustee),
})

export function letterCommand(papers: Papers): LetterCommand {
  const { letter } = papers.form
  const stored = papers.stored?.orchCompanyAuthorizeApplyDTO
  // Taken from the same entry that goes into the list of persons, so that the letter and the list
  // can't name different people.
  const { name, idCardNo, authIdentityFlag, authorizedMobile } = trusteeEntry(papers)
  // Both conditions are needed: a legal person who is the trustee doesn't count as signing online,
  // and would otherwise be sent with a paper file.
  const isOnPaper = !letter.isLegalPersonTrustee && !isSignedOnline(papers.form)
  // A legal person gives the exchange without being asked, and a trustee on paper gives it if the
  // box is set. Online it is left out even if `hasExchange` is still set from before, so the codes
  // are 46,1.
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

/**
 * The licence and the legal person in a smaller shape: no letter, no administrator and no tags.
 * The legal person's name still goes as `name`.
 */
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

/** Sends the steps up to `last`. */
export function buildCertificationCommand(
  papers: Papers,
  ownType: string | undefined,
  last: CertificationStep,
): CertificationCommand {
  const { form } = papers
  // Goes by the position in `STEPS`, so reordering that list changes what is sent. It guards the
  // permit and the account; the licence and the letter go whatever `last` is.
  const isSent = (paper: CertificationStep) => STEPS.indexOf(paper) <= STEPS.indexOf(last)
  // A permit step that was passed with neither number nor name counts as having no permit. The
  // account has no such test and goes once its step is reached.
  const hasPermit = isSent(CertificationStep.PERMIT) && (form.permit.licenseNo || form.permit.licenseName)
  return {
    ...resolveSubmitCompanyType(papers, ownType),
    companyId: form.companyId,
    orchBusinessLicenseCreateCommand: licenceCommand(papers),
    orchCompanyAuthorizeApplyCommand: letterCommand(papers),
    orchRoadTransportCreateCommand: hasPermit ? permitCommand(form.permit, papers.recognitions.permit) : null,
    orchCompanyAcctOpenApplyCommand: isSent(CertificationStep.ACCOUNT) ? accountCommand(form.account) : null,
    // Whoever signs online is known to the signing service.
    orchCompanyQualPsnApplyCommandList: [
      legalPersonEntry(papers),
      ...(isSignedOnline(form) ? [] : [trusteeEntry(papers)]),
    ],
  }
}

export function buildCentralCommand(papers: Papers): CentralCommand {
  const { companyId, carryCooperatorType, licence, legalPerson } = papers.form
  const stored = papers.stored?.companyBusinessLicenseDTO
  // The order of the spreads matters. The person and the licence share `name`, `idCardNo` and
  // `ocrTag`, and the licence's tag is the one that stays. The id is set again after `companyOf`,
  // so that a new company sends undefined and not an empty text.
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

/**
 * The legal person goes twice: flat among the licence's fields, and as an entry with the id of the
 * stored person, which is undefined if none is stored.
 */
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
  // The stored fields come after those built from the form and win over them. The names below
  // repeat values of the trustee's entry; the two `OssUrl` fields carry storage keys, not
  // addresses.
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

/**
 * The three picked fields come from the stored certificate and are laid over what the form gives.
 */
export const buildPermitChange = (papers: Papers) => ({
  ...permitCommand(papers.form.permit, papers.recognitions.permit),
  ...companyOf(papers),
  ...pick(
    papers.stored?.companyRoadTransportCertificateDTO,
    'companyRoadTransportId',
    'licenseValidDate',
    'graceTime',
  ),
})

/**
 * Also used to compare an approved account with the form. That call has no `stored`, so status and
 * id are undefined on both sides and just the form's fields count.
 */
export function buildAccountChange(papers: Papers) {
  const { id, auditStatus } = papers.stored?.orchCompanyAcctOpenApplyDTO ?? {}
  return {
    ...accountCommand(papers.form.account),
    companyId: papers.form.companyId,
    auditStatus,
    id: auditStatus === CertificationStatus.DRAFT ? id : undefined,
  }
}

/**
 * `frontFileUrl` is the address of the picture here, while in `licenceCommand` the same name holds
 * the storage key.
 */
export const getEnterprisePrefill = ({ form: { licence, legalPerson } }: Papers): EnterprisePrefill => ({
  companyName: licence.companyName,
  socialCreditCode: licence.socialCreditCode,
  legalName: legalPerson.name,
  legalIdNumber: legalPerson.idCardNo,
  frontFileUrl: licence.fileUrl,
  licenseOssKey: licence.ossKey,
})
