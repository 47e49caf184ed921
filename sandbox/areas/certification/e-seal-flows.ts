// What the e-sign service knows: agreements that were read, people who prove themselves, and the e-seals that follow.
import type { OrgVerifyCommand, AuthorizationFile, VerifyMethod } from '../../../src/api/certification/e-seal'
import { refuse } from '../../answer'
import type { Seeded } from '../../area'
import type { Company, Person } from '../../people/people'
import { inDays } from '../../trade/entries'

export type Holder = Person | Company

export const PENDING = 20
export const PASSED = 30
export const FAILED = 40
export const BY_FACE = 10

export interface Flow extends VerifyMethod {
  id: string
  holder: Holder
  applicant: Person
  /** Who proves themselves. */
  name: string
  faceToken: string
  /** Missing until they have tried. */
  isProven?: boolean
  /** Of a company's e-seal. */
  command?: OrgVerifyCommand
  letter?: AuthorizationFile
  /** Missing until it counts as an application. */
  status?: number
  failReason?: string
}

interface Service {
  agreements: Map<
    string,
    { reader: Person; isForCompany: boolean; redirectUrl: string; isAccepted?: boolean }
  >
  flows: Flow[]
  validUntil: Map<Holder, string>
  /** What the reviewer does with a trustee's letter. */
  letters: string
}

export const service: Seeded<Service> = {
  seed: () => ({ agreements: new Map(), flows: [], validUntil: new Map(), letters: 'pass' }),
}

export const isTrustee = ({ command }: Flow) => command?.transactorCertNo !== command?.legalPersonCertNo

export const lastApplication = ({ flows }: Service, holder: Holder) =>
  flows.filter(flow => flow.holder === holder && flow.status).at(-1)

export function beginFlow(state: Service, begun: Omit<Flow, 'id' | 'faceToken'>) {
  const agreement = state.agreements.get(begun.agreementSerialNo)
  const isRead =
    agreement?.isAccepted &&
    agreement.reader === begun.applicant &&
    agreement.isForCompany === Boolean(begun.command)
  if (!isRead) refuse('请先阅读并同意电子签服务协议')
  if (lastApplication(state, begun.holder)?.status === PENDING) refuse('资质认证中，请耐心等待')
  const id = `VF${1001 + state.flows.length}`
  const flow = { ...begun, id, faceToken: `face+${id}` }
  state.flows.push(flow)
  return flow
}

/** Grants the e-seal for a year, or refuses it for a reason. */
export function decide(state: Service, flow: Flow, failReason?: string) {
  Object.assign(flow, { status: failReason ? FAILED : PASSED, failReason })
  if (failReason) return
  const certValidTime = inDays(365)
  state.validUntil.set(flow.holder, certValidTime)
  if ('status' in flow.holder)
    Object.assign(flow.holder.status, { certStatus: String(PASSED), certValidTime })
}

/** A trustee has still to hand in their letter. */
export function noteProof(state: Service, flow: Flow, isProven: boolean) {
  flow.isProven = isProven
  if (!isProven) decide(state, flow, '人脸与证件照片不一致')
  else if (!isTrustee(flow)) decide(state, flow)
}
