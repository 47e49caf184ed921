// Where the papers are kept, who may see them, and how they come in.
import type { LicenceCommand } from '../../../src/api/certification/commands'
import { refuse } from '../../answer'
import type { Call, Seeded } from '../../area'
import type { Account, Company } from '../../people/people'
import { company as approvedCompany } from '../../people/seed'
import { earlierPapers } from './earlier-papers'
import { LICENCE, PERMIT, Status, STATUS_FIELDS, type Papers, type Step } from './records'

export type Around = Pick<Call<unknown>, 'of' | 'people'>
type Asking = Around & { user: Account }

const register: Seeded<Map<Company, Papers>> = { seed: () => new Map() }

export function papersOf({ of, people }: Around, company: Company) {
  const papers = of(register).get(company) ?? earlierPapers(people, company)
  of(register).set(company, papers)
  return papers
}

/** Those that the user has applied for or works for. */
export const companiesOf = (call: Asking) =>
  call.people.companies.filter(
    company =>
      company === call.user.company ||
      (call.user.person &&
        (papersOf(call, company).applicant === call.user.person ||
          call.people.accounts.some(
            account => account.company === company && account.person === call.user.person,
          ))),
  )

/** The one that the request names, if it is the user's business. */
export const companyOf = (call: Asking & { body: { companyId?: string } }) =>
  companiesOf(call).find(({ companyId }) => companyId === String(call.body.companyId)) ??
  refuse('无权查看该企业的认证信息')

export const companyByCode = (call: Around, code = '') =>
  call.people.companies.find(
    company => papersOf(call, company).licence.socialCreditCode === code.toUpperCase(),
  )

const EDITIONS: Record<string, string> = { 5: '60', 8: '30' }

/** Creates a company, with its licence as a draft. */
export function foundCompany({ of, people, user }: Asking, companyType: string, licence: LicenceCommand) {
  const { companyName = '', companyShortName = '' } = licence
  const company = approvedCompany(
    String(63001 + people.companies.length),
    companyName,
    companyShortName,
    companyType,
  )
  company.realnameStatus = '1'
  for (const field of Object.values(STATUS_FIELDS)) company.status[field] = Status.NONE
  Object.assign(company.status, { businessLicenseStatus: Status.DRAFT, latestOpenStatus: '80' })
  setEdition(company, EDITIONS[companyType])
  people.companies.push(company)
  of(register).set(company, { applicant: user.person, licence, submittedAt: {}, reasons: {} })
  return company
}

export function setEdition({ status }: Company, edition: string | undefined) {
  if (edition) Object.assign(status, { carryCooperatorType: edition, carryCooperatoryTypeList: [edition] })
}

/** Hands papers in, and the step to the reviewer. */
export function submit(call: Around, company: Company, step: Step, handedIn: Partial<Papers>) {
  const { status } = company
  const papers = Object.assign(papersOf(call, company), handedIn)
  if (status[STATUS_FIELDS[step]] === Status.EXPIRED && step === LICENCE) status.expireSubmitFlag = '1'
  if (status[STATUS_FIELDS[step]] === Status.EXPIRED && step === PERMIT)
    status.roadTransportExpireSubmitFlag = '1'
  status[STATUS_FIELDS[step]] = Status.AUDITING
  papers.submittedAt[step] = new Date()
  delete papers.reasons[step]
}

/** Whose licence and permit a user photographs: those of the company that they are founding or act for, else of a new one. */
export function licenceInHand(call: Asking) {
  const { company, employee, person } = call.user
  const founded = call.people.companies.filter(
    one => person && one.companyType !== '72' && papersOf(call, one).applicant === person,
  )
  const subject =
    founded.find(({ status }) => status.businessLicenseStatus === Status.DRAFT) ??
    (employee ? company : founded.find(({ realnameStatus }) => realnameStatus !== '2'))
  const { companyName = '昆山雨桐商贸有限公司', socialCreditCode } = subject
    ? papersOf(call, subject).licence
    : {}
  return { companyName, creditcode: socialCreditCode ?? `91320583MA${founded.length}K${person?.userId}` }
}
