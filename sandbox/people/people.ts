import { randomUUID } from 'node:crypto'
import type { LatestStatus } from '../../src/api/account/account-status'
import type { EsignExpiry } from '../../src/api/certification/esign-expiry'

/** A natural person, known by the phone number. */
export interface Person {
  userId: string
  userBaseId: string
  phone: string
  name: string
  password: string
  /** 10 not certified, 20 in audit, 30 certified, 40 refused, 50 expired */
  realNameStatus: string
  /** The person's own small shipping business, if there is one. */
  business?: Company
  deletion?: 'applied' | 'done'
}

export interface Company {
  companyId: string
  companyName: string
  companyShortName: string
  /** 1 shipper, 4 logistics company, 72 personal small shipper */
  companyType: string
  /** 2 certified; empty for a personal shipper, who has no business licence */
  realnameStatus: string
  organisations: Organisation[]
  /** How far its papers, its wallet and its certificate for electronic signatures have come. */
  status: LatestStatus & Pick<EsignExpiry, 'certStatus' | 'certValidTime'>
}

export interface Organisation {
  id: string
  bizId: string
  parentOrgId: string
  parentOrgBizId: string
  orgName: string
  orgShortName: string
  /** 10 disabled */
  deptStatus: number
}

/** What somebody logs in to: the person's own account, or the person's place in a company. */
export interface Account {
  loginId: string
  /** Missing while no person has been bound to an employee's account. */
  person?: Person
  company?: Company
  employee?: {
    operatorId: string
    loginName: string
    password: string
    isAdministrator: boolean
    isDefaultCompany: boolean
    /** The organisation the employee belongs to; none for the whole company. */
    organisation?: Organisation
    /** Ids of the functions that the administrator has not granted. */
    withheld: string[]
  }
  /** The organisation whose data the user looks at. */
  currentOrganisation?: Organisation
}

export interface People {
  persons: Person[]
  companies: Company[]
  accounts: Account[]
  /** Login token → account. One account can be logged in several times. */
  sessions: Map<string, Account>
}

export function logIn(people: People, account: Account) {
  const token = randomUUID().replaceAll('-', '')
  people.sessions.set(token, account)
  return token
}

export const personByPhone = (people: People, phone: string) =>
  people.persons.find(person => person.phone === phone && person.deletion !== 'done')

/** The person's id across all of the platform's systems. */
export const plfUserIdOf = (person: Person) => `93${person.userId}`

/** How the older services know an account. */
export const usernameOf = ({ loginId }: Account) => `mt${loginId}`

/** The account that a person has without any company. */
export const ownAccount = (people: People, person: Person) =>
  people.accounts.find(account => account.person === person && !account.employee)!

/** Gives an employee's account to a person. Its company is the one that they enter, unless they have one. */
export function bindTo(people: People, account: Account, person: Person) {
  const hasDefault = people.accounts.some(one => one.person === person && one.employee?.isDefaultCompany)
  account.person = person
  account.employee!.isDefaultCompany = !hasDefault
}

/** Registers somebody who logs in with a phone number that nobody has yet. */
export function register(people: People, phone: string) {
  // Its last three digits stand on the identity card; those of the seeded people are below a hundred.
  const number = 1100 + people.persons.length
  const person: Person = {
    userId: `52${number}`,
    userBaseId: `71${number}`,
    phone,
    name: '',
    password: '',
    realNameStatus: '10',
  }
  people.persons.push(person)
  people.accounts.push({ loginId: `81${number}`, person })
  return person
}

/** Of the company that they act for. Personal shippers are their own. */
export const isAdministrator = ({ employee, company }: Account) =>
  employee?.isAdministrator ?? Boolean(company)

/** As the book notes who has done something. */
export const nameOf = ({ person }: Account) => person?.name ?? '货主'
