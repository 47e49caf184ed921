/*
 * Takes a company from a look at its credit code, through founding, to the submission of its
 * papers. The handlers that write do their checks first, then find or found the company, and
 * change its records last. Refusals come in two ways: refusalOfCode returns an answer that has to
 * be passed on, while the results of the demand functions are ignored, so those can stop a request
 * only by throwing. The right that a submission takes is worked out for each call from the company
 * concerned.
 */
import type {
  checkShortNameDuplicates,
  createCompany,
  identifyEnterprise,
  submitCentralCertificationEntry,
  submitCertificationNew,
  verifyBusinessLicense,
} from '../../../src/api/certification/certification'
import { fail, ok } from '../../answer'
import { area } from '../../area'
import type { Account, Company } from '../../people/people'
import { decrypt } from '../account/login'
import {
  demandAccount,
  demandLetter,
  demandLicence,
  demandNames,
  demandPermit,
  isShortNameTaken,
  refusalOfCode,
} from './demands'
import { companyByCode, companyOf, foundCompany, papersOf, setEdition, submit, type Around } from './papers'
import { ACCOUNT, LETTER, LICENCE, PERMIT, Status } from './records'
import { knownEnterpriseOf } from './shapes'
import { trusteeEntryOf } from './trustees'

/** New companies, from their credit code to their first submission. */
const applications = area({ tables: { parameters: { 营业执照及道许的经营范围提醒开关: '10' } } })

/** Whoever founds a company hands in its papers. For another, that takes the right to change them. */
const neededFor = (call: Around & { user: Account }, company: Company | undefined) =>
  !company || papersOf(call, company).applicant === call.user.person ? 'anybody' : 'company.changePapers'

applications.on<typeof identifyEnterprise>('S /enterprise-qualification/identifyEnterprise', call => {
  const company = companyByCode(call, call.text('socialCreditCode'))
  // An unknown code is no failure: the empty answer means that there is nothing to fill in yet.
  if (!company) return ok()
  return (
    refusalOfCode(call, call.text('socialCreditCode')) ??
    ok(knownEnterpriseOf(company, papersOf(call, company), call.outsideUrl))
  )
})

// Here isSuccess is true when the short name is already taken, not when it is free.
applications.on<typeof checkShortNameDuplicates>(
  'S /enterprise-qualification/duplicates-check-short-name',
  call =>
    ok({ isSuccess: isShortNameTaken(call, call.text('companyShortName'), call.text('socialCreditCode')) }),
)

applications.on<typeof verifyBusinessLicense>(
  'S /enterprise-qualification/verify-business-license',
  'anybody',
  call => {
    demandNames(call, call.body)
    return refusalOfCode(call, call.body.socialCreditCode) ?? ok()
  },
)

// The right is found from the code in the body, because the company may not exist yet; in that
// case anybody may go on.
applications.on<typeof createCompany>(
  'S /enterprise-qualification/createCompany',
  call => neededFor(call, companyByCode(call, call.body.businessLicenseCreateCommand.socialCreditCode)),
  call => {
    const {
      companyType,
      businessLicenseCreateCommand: licence,
      companyQualPsnApplyCommand: legalPerson,
    } = call.body
    demandNames(call, licence)
    const refusal = refusalOfCode(call, licence.socialCreditCode)
    if (refusal) return refusal
    // Creating again with the same code finds the first company instead of founding a second, and
    // overwrites its licence and legal person. The papers are only stored here, not submitted.
    const company = companyByCode(call, licence.socialCreditCode) ?? foundCompany(call, companyType, licence)
    Object.assign(papersOf(call, company), { licence, legalPerson })
    return ok({ companyId: company.companyId })
  },
)

applications.on<typeof submitCertificationNew>(
  'S /enterprise-qualification/certification-new',
  call => neededFor(call, companyOf(call)),
  call => {
    const company = companyOf(call)
    // The people are told apart by position alone: the legal person comes first, the trustee
    // second. The permit and the account may be missing, and are then neither checked nor
    // submitted.
    const {
      companyType,
      orchBusinessLicenseCreateCommand: licence,
      orchCompanyAuthorizeApplyCommand: letter,
      orchRoadTransportCreateCommand: permit,
      orchCompanyAcctOpenApplyCommand: account,
      orchCompanyQualPsnApplyCommandList: [legalPerson, trustee],
    } = call.body
    // Comes before any change, so papers that are being audited can't be replaced.
    if (company.status.businessLicenseStatus === Status.AUDITING)
      return fail('该企业的认证正在审核中，请勿重复提交')
    demandLicence(call, licence, company)
    demandLetter(letter)
    if (permit) demandPermit(permit)
    if (account) demandAccount(account)
    // Worked out before the first submission, so that if it throws, none of the papers have been
    // handed in.
    const named = trusteeEntryOf(call, letter, trustee)

    // The type is held in two places, which have to change together.
    company.companyType = company.status.companyType = companyType
    submit(call, company, LICENCE, { licence, legalPerson })
    submit(call, company, LETTER, { letter, trustee: named })
    if (permit) submit(call, company, PERMIT, { permit })
    if (account) submit(call, company, ACCOUNT, { account })
    return ok()
  },
)

applications.on<typeof submitCentralCertificationEntry>(
  'S /enterprise-qualification/central-enterprise-certification-entry',
  call => neededFor(call, companyByCode(call, call.body.socialCreditCode)),
  call => {
    // A missing company type counts as '1'. It is split off because founding takes it apart from
    // the licence.
    const { companyType = '1', ...licence } = call.body
    const { adminUsername: loginName, adminPassword, adminConfirmPassword } = licence
    demandLicence(call, licence)
    const refusal = refusalOfCode(call, licence.socialCreditCode)
    if (refusal) return refusal
    // Login names are compared with the accounts of all companies, so they are unique across the
    // whole system.
    if (call.people.accounts.some(({ employee }) => employee?.loginName === loginName))
      return fail('该管理员账号已存在')
    if (adminPassword !== adminConfirmPassword) return fail('两次输入的密码不一致')

    const administrator = { loginName, password: decrypt(adminPassword) }
    // Founding waits until the name and password checks have passed, so a mistake there leaves no
    // empty company behind.
    const company = companyByCode(call, licence.socialCreditCode) ?? foundCompany(call, companyType, licence)
    setEdition(company, licence.carryCooperatorType)
    // The administrator goes in with the licence as one submission, with the password already
    // decrypted.
    submit(call, company, LICENCE, { licence, administrator })
    return ok({ companyId: company.companyId })
  },
)

export default applications
