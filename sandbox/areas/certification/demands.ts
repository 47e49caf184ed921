// What the platform refuses before any reviewer looks at it.
import type {
  AccountOpeningCommand,
  LetterCommand,
  LicenceCommand,
  PermitCommand,
} from '../../../src/api/certification/commands'
import { fail, refuse } from '../../answer'
import type { Account, Company } from '../../people/people'
import { companiesOf, companyByCode, papersOf, type Around } from './papers'
import { Status } from './records'

/**
 * An exact match counts, except on the company that holds this code, so a company can hand in its
 * own short name again. When the code belongs to nobody, an equal name on any company counts as
 * taken.
 */
export const isShortNameTaken = (call: Around, name: string | undefined, code: string | undefined) =>
  call.people.companies.some(
    company => company.companyShortName === name && company !== companyByCode(call, code),
  )

/** Why this user can't apply for the company with this credit code. A small shipper of the old edition may apply anew. */
export function refusalOfCode(call: Around & { user: Account }, code: string | undefined) {
  const company = companyByCode(call, code)
  // Undefined means no objection. The user's own company of type '7' leaves here, before the audit
  // check below, so it may apply even while its licence is in review.
  if (!company || (company === call.user.company && company.companyType === '7')) return undefined
  const { businessLicenseStatus } = company.status
  if (businessLicenseStatus === Status.AUDITING)
    return fail('该企业的认证正在审核中，请勿重复提交', 'BU_IPO_001')
  if (company.realnameStatus === '2') return fail('该企业已入驻平台，请联系企业管理员', 'BU_ENP_002')
  // An unfinished application stays open to its applicant and to the company's members, since
  // companiesOf covers both.
  return companiesOf(call).includes(company) ? undefined : fail('该企业正由其他用户申请认证', 'BU_ENP_004')
}

function demandTerm(
  paper: string,
  { licenseValidIsLong, licenseEndDate = '' }: Pick<LicenceCommand, 'licenseValidIsLong' | 'licenseEndDate'>,
) {
  // Anything but '11', a missing value included, needs an end date. A missing date becomes '' and
  // fails the pattern.
  if (licenseValidIsLong !== '11' && !/^\d{4}-\d\d-\d\d$/.test(licenseEndDate)) refuse(`${paper}有效期不正确`)
}

export function demandNames(
  call: Around,
  { companyName, companyShortName, socialCreditCode = '' }: LicenceCommand,
) {
  if (!companyName || !companyShortName) refuse('企业名称和简称不能为空')
  if (!/^[\dA-Z]{18}$/.test(socialCreditCode)) refuse('统一社会信用代码格式不正确')
  if (isShortNameTaken(call, companyShortName, socialCreditCode)) refuse('该企业简称已存在')
}

export function demandLicence(call: Around, licence: LicenceCommand, company?: Company) {
  // With a company given, the code is fixed: it must equal the one on record before the other
  // checks run.
  if (company && licence.socialCreditCode !== papersOf(call, company).licence.socialCreditCode)
    refuse('统一社会信用代码与该企业不符')
  demandNames(call, licence)
  demandTerm('营业执照', licence)
  if (!licence.frontFileUrl) refuse('请上传营业执照')
}

export function demandLetter({
  signType,
  authIdentityFlag,
  legalPersonAuthOssKey,
  authorizedMobile,
}: LetterCommand) {
  // Both or neither: '30' goes with '10'. So '30' with '20' is refused, and so is '20' with '10'.
  if ((signType === '30') !== (authIdentityFlag === '10')) refuse('签约方式与受托人身份不符')
  // By sign type, '10' needs a letter file and a mobile number, '20' needs neither, and '30' needs
  // the number only.
  if (signType === '10' && !legalPersonAuthOssKey) refuse('请上传授权委托书')
  if (signType !== '20' && !authorizedMobile) refuse('受托人手机号不能为空')
}

export function demandPermit(permit: PermitCommand) {
  if (!permit.forntFileUrl || !permit.licenseNo) refuse('道路运输经营许可证信息不完整')
  demandTerm('道路运输经营许可证', permit)
}

export function demandAccount({
  accountOpenLicenseOsskey,
  onlinePayConfirmOsskey,
  email,
}: AccountOpeningCommand) {
  if (!accountOpenLicenseOsskey || !onlinePayConfirmOsskey || !email) refuse('开户信息不完整')
}
