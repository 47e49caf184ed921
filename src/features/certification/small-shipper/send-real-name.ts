import {
  submitRealName,
  type RealNameRecord,
  type RealNameSubmission,
  type RealNameVerdict,
} from '@/api/account/real-names'
import { RealNameStatus } from '@/configs/business-enums'
import type { Step, WaitOptions } from '@/hooks/command/step'
import { pick } from '@/utils/records'
import { idCardOfRealName } from '../papers/id-card'
import type { PersonalCompany } from './personal-company'

const { AUDITING, AUTH_SUCCESS } = RealNameStatus
const ACCEPTED: unknown[] = [AUDITING, AUTH_SUCCESS]

interface Sending extends WaitOptions {
  /** Of a person who ships in their own name. */
  company?: PersonalCompany
  /** Gives what the platform has of the person. */
  load: () => Promise<RealNameRecord | null | undefined>
  useRecruitPersonalToken?: boolean
}

const PICTURES = ['idCardFrontOsskey', 'idCardBackOsskey'] as const

/** In capitals, as the platform writes the "x" of an ID number. */
const cardOf = (record: RealNameRecord) =>
  JSON.stringify(
    pick(idCardOfRealName(record), 'name', 'idCardNo', 'validEndDate', 'isLongTerm', ...PICTURES),
  ).toUpperCase()

/** Hands a card in for the review of the real name, and into the papers of the person's company. Gives the verdict. */
export async function sendRealName(
  step: Step,
  submission: RealNameSubmission,
  { company, load, busy, ...options }: Sending,
): Promise<RealNameVerdict> {
  async function find() {
    const stored = await load()
    if (!stored || !ACCEPTED.includes(stored.realNameStatus) || cardOf(stored) !== cardOf(submission))
      return undefined
    return { model: { success: true, autoAudit: stored.realNameStatus === AUTH_SUCCESS } }
  }
  async function send() {
    await company?.update()
    return submitRealName({ ...submission, ...(company && { userBaseId: company.userBaseId }) }, options)
  }
  const { model } = await step.send(send, { busy, about: 'real name', entered: submission, find })
  return model ?? {}
}
