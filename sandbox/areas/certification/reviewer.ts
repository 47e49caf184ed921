// The platform's reviewer, and what follows from their decisions.
import { personByPhone, register, type Company, type Person } from '../../people/people'
import { employee } from '../../people/seed'
import esign, { flowOf } from './esign'
import { papersOf, type Around } from './papers'
import { ACCOUNT, LETTER, LICENCE, PERMIT, Status, STATUS_FIELDS, STEPS, type Step } from './records'
import { administratorOf } from './shapes'

const SECONDS_TO_REVIEW = 20
/** A licence under this name is always refused, so that a refusal can be tried. */
const REFUSED_NAME = '审核不通过有限公司'

export const waitingSteps = ({ people }: Around) =>
  people.companies.flatMap(company =>
    STEPS.filter(step => company.status[STATUS_FIELDS[step]] === Status.AUDITING).map(step => ({
      company,
      step,
    })),
  )

/** Makes a person the company's administrator. It is the company that they enter, unless they have one. */
function appoint(
  { people }: Around,
  company: Company,
  person: Person,
  login?: { loginName: string; password: string },
) {
  const before = administratorOf(people, company)
  if (before?.employee) before.employee.isAdministrator = false
  const places = people.accounts.filter(account => account.person === person && account.employee)
  const place = places.find(account => account.company === company)?.employee
  if (place) return void (place.isAdministrator = true)

  const loginId = String(83001 + people.accounts.length)
  const isDefaultCompany = !places.some(account => account.employee?.isDefaultCompany)
  people.accounts.push(
    employee(loginId, company, person, {
      loginName: `admin${loginId}`,
      ...login,
      isAdministrator: true,
      isDefaultCompany,
    }),
  )
}

/** A company is certified with its licence and its letter; the editions with a login of their own need no letter. */
function admit(around: Around, company: Company) {
  const { applicant, administrator, trustee } = papersOf(around, company)
  const { businessLicenseStatus, authorizeStatus } = company.status
  if (businessLicenseStatus !== Status.APPROVED) return
  const phone = authorizeStatus === Status.APPROVED && trustee?.authorizedMobile
  if (phone) {
    const person = personByPhone(around.people, phone) ?? register(around.people, phone)
    person.name ||= trustee.name ?? ''
    appoint(around, company, person)
  } else if (administrator && applicant) appoint(around, company, applicant, administrator)
  else return
  company.realnameStatus = '2'
}

/** Passes a step, or refuses it for a reason. */
export function decide(around: Around, company: Company, step: Step, reason?: string) {
  const papers = papersOf(around, company)
  const { status, companyId } = company
  status[STATUS_FIELDS[step]] = reason ? Status.REFUSED : Status.APPROVED
  papers.reasons[step] = reason
  if (reason) return

  const { companyName = '', companyShortName = '' } = papers.licence
  if (step === LICENCE)
    Object.assign(company, { companyName, companyShortName }).status.expireSubmitFlag = '0'
  if (step === PERMIT) status.roadTransportExpireSubmitFlag = '0'
  if (step === LETTER && papers.letter?.signType === '20')
    around.of(esign).signed.add(flowOf('letter', companyId))
  if (step === ACCOUNT) status.latestOpenStatus = '51'
  if (step === LICENCE || step === LETTER) admit(around, company)
}

/** Decides what has waited long enough. Each decision is told in one line. */
export const playReviewer = (around: Around, now = new Date()) =>
  waitingSteps(around).flatMap(({ company, step }) => {
    const { submittedAt, licence } = papersOf(around, company)
    if (now.getTime() - (submittedAt[step] ?? now).getTime() < SECONDS_TO_REVIEW * 1000) return []
    const reason =
      step === LICENCE && licence.companyName === REFUSED_NAME ? '企业名称与工商登记信息不一致' : undefined
    decide(around, company, step, reason)
    return `the reviewer ${reason ? 'refuses' : 'passes'} step ${step} of company ${company.companyId}`
  })
