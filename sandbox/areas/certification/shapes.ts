// A company's papers in the shapes in which the platform tells of them.
import type {
  EnterpriseQualification,
  KnownEnterprise,
  QualifiedPerson,
} from '../../../src/api/certification/certification'
import type { PersonQualificationEntry } from '../../../src/api/certification/commands'
import type { Company, People } from '../../people/people'
import { addressOf } from '../pictures/files'
import { ACCOUNT, LETTER, LICENCE, PERMIT, type Papers } from './records'

/** The record keeps the two ways of signing the other way round. */
const STORED_SIGN_TYPES: Record<string, string> = { 10: '20', 20: '10' }

/** A key that was read from an address begins with that address's folder. */
export const fileAddress = (outsideUrl: string, key: string | undefined) =>
  key && (/^(assets|h5|storage)\//.test(key) ? `${outsideUrl}/${key}` : addressOf(outsideUrl, key))

/**
 * Finds the first account with the administrator's flag in this very company object, or undefined;
 * a copy of the company would match nobody. `appoint` takes the flag from the former holder before
 * it gives it to another, which keeps one administrator per company.
 */
export const administratorOf = (people: People, company: Company) =>
  people.accounts.find(account => account.company === company && account.employee?.isAdministrator)

/**
 * Builds the whole record anew from the papers, the company's status and the accounts. Papers that
 * were not handed in leave their part undefined, which callers use to tell whether there is a
 * permit, a letter or an account. The review states come from `status`, the reasons for refusals
 * from the papers.
 */
export function qualificationOf(
  company: Company,
  papers: Papers,
  people: People,
  outsideUrl: string,
): EnterpriseQualification {
  const { companyId, companyType, status } = company
  const { licence, legalPerson, trustee, letter, permit, account, reasons } = papers
  const { companyName, companyShortName, socialCreditCode, inviterMobile } = licence
  const { carryCooperatorType } = status
  // Files are told twice, as the stored key and as an address. A missing key gives no address.
  // `h5/a.png` only gets `outsideUrl` and a slash in front, while a key outside the three folders
  // goes through `addressOf`.
  const url = (key: string | undefined) => fileAddress(outsideUrl, key)
  const admin = administratorOf(people, company)

  // Leaves out `ocrTag` and the phone number, which are not part of a told person, and adds an id
  // and the picture addresses. The id holds the kind of person: in company 123 a legal person of
  // kind '10' gets '410123' and a trustee of kind '20' gets '420123', so the two stay apart.
  const person = ({
    ocrTag: _tag,
    authorizedMobile: _phone,
    ...entry
  }: PersonQualificationEntry): QualifiedPerson => ({
    ...entry,
    id: `4${entry.certBizType}${companyId}`,
    idCardFrontUrl: url(entry.idCardFrontOsskey),
    idCardBackUrl: url(entry.idCardBackOsskey),
  })
  // The legal person comes before the trustee, and whoever is missing is skipped.
  const persons = [legalPerson, trustee].flatMap(entry => (entry ? person(entry) : []))
  // Accounts hold no card, so the administrator's is looked up by name among these papers. If both
  // entries bear the name, the legal person's is taken. Without a match the administrator is still
  // told, but with no card number or pictures.
  const adminCard = persons.find(({ name }) => name === admin?.person?.name)

  // The ids are a digit before the company's id, so that company 123 has the licence '3123', the
  // permit '5123' and the account '6123'. A letter sent with sign type '20' is told as '10' and
  // the reverse; another value stays as it is. The company's phone is the one in the letter, or
  // else its applicant's.
  return {
    companyDTO: {
      companyId,
      companyType,
      companyName,
      companyShortName,
      socialCreditCode,
      inviterMobile,
      carryCooperatorType,
      addressDetail: licence.address,
      phone: letter?.authorizedMobile ?? papers.applicant?.phone,
    },
    companyBusinessLicenseDTO: {
      companyBusinessLicenseId: `3${companyId}`,
      licenseName: companyName,
      licenseNo: socialCreditCode,
      forntFileUrlOsskey: licence.frontFileUrl,
      forntFileUrl: url(licence.frontFileUrl),
      registeredCapital: licence.registeredCapital?.toString(),
      foundDate: licence.foundDate,
      licenseStartDate: licence.licenseStartDate,
      licenseEndDate: licence.licenseEndDate,
      licenseValidIsLong: licence.licenseValidIsLong,
      addressDetail: licence.address,
      manageScope: licence.manageScope,
      legalPerson: licence.legalPerson ?? licence.name,
      carryCooperatorType,
      adminUsername: licence.adminUsername,
      adminPassword: licence.adminPassword,
      adminConfirmPassword: licence.adminConfirmPassword,
      reviewReason: reasons[LICENCE],
    },
    companyRoadTransportCertificateDTO: permit && {
      companyRoadTransportId: `5${companyId}`,
      certificateType: permit.certificateType,
      forntFileOssKey: permit.forntFileUrl,
      forntFileUrl: url(permit.forntFileUrl),
      licenseName: permit.licenseName,
      licenseNo: permit.licenseNo,
      licenseDepartmentGov: permit.licenseDepartmentGov,
      licenseFirstTime: permit.licenseFirstTime,
      licenseEndDate: permit.licenseEndDate,
      licenseValidIsLong: permit.licenseValidIsLong,
      licenseValidDate: permit.licenseValidDate,
      graceTime: permit.graceTime,
      manageScope: permit.manageScope,
      addressDetail: permit.addressDetail,
      businessNature: permit.businessNature,
      reviewReason: reasons[PERMIT],
    },
    orchCompanyAuthorizeApplyDTO: letter && {
      signType: STORED_SIGN_TYPES[letter.signType] ?? letter.signType,
      legalPersonAuthOssKey: letter.legalPersonAuthOssKey,
      legalPersonAuthUrl: url(letter.legalPersonAuthOssKey),
      legalPersonVerifyMethod: letter.legalPersonVerifyMethod,
      authorizedMobile: letter.authorizedMobile,
      authorizedPlatformCode: letter.addAuthorizedPlatformCode,
      auditStatus: status.authorizeStatus,
      remark: reasons[LETTER],
    },
    orchCompanyAcctOpenApplyDTO: account && {
      id: `6${companyId}`,
      accountOpenLicenseOsskey: account.accountOpenLicenseOsskey,
      accountOpenLicenseUrl: url(account.accountOpenLicenseOsskey),
      onlinePayConfirmOsskey: account.onlinePayConfirmOsskey,
      onlinePayConfirmUrl: url(account.onlinePayConfirmOsskey),
      paySignType: account.paySignType,
      email: account.email,
      auditStatus: status.acctOpenApply,
      remark: reasons[ACCOUNT],
    },
    orchCompanyQualPsnApplyDTO: persons,
    currentAdmin: admin && {
      id: admin.loginId,
      name: admin.person?.name,
      mobile: admin.person?.phone,
      idCardNo: adminCard?.idCardNo,
      idCardFrontUrl: adminCard?.idCardFrontUrl,
      idCardBackUrl: adminCard?.idCardBackUrl,
    },
  }
}

/**
 * Tells the licence and the legal person's card in one flat object. The legal person's name is
 * read from the card alone, so without a card all the personal fields are undefined. `timeLimit`
 * is the words for a long term when `validIsLong` is '11', and the card's end date otherwise.
 */
export const knownEnterpriseOf = (
  { companyId }: Company,
  { licence, legalPerson }: Papers,
  outsideUrl: string,
): KnownEnterprise => ({
  companyId,
  socialCreditCode: licence.socialCreditCode,
  companyName: licence.companyName,
  companyShortName: licence.companyShortName,
  licenseValidIsLong: licence.licenseValidIsLong,
  legalPerson: legalPerson?.name,
  legalPersonIdCard: legalPerson?.idCardNo,
  legalPersonIdCardFrontUrl: fileAddress(outsideUrl, legalPerson?.idCardFrontOsskey),
  legalPersonIdCardBackUrl: fileAddress(outsideUrl, legalPerson?.idCardBackOsskey),
  nation: legalPerson?.nation,
  birthday: legalPerson?.birthday,
  address: legalPerson?.detailAddr,
  authority: legalPerson?.issueAgency,
  issueDate: legalPerson?.validStartDate,
  timeLimit: legalPerson?.validIsLong === '11' ? '长期' : legalPerson?.validEndDate,
})
