// What each company has handed in, kept as it was sent. How the reviews stand is in the company's `status`.
import type {
  AccountOpeningCommand,
  LetterCommand,
  LicenceCommand,
  PermitCommand,
  PersonQualificationEntry,
} from '../../../src/api/certification/commands'
import type { Person } from '../../people/people'

export const [LICENCE, PERMIT, LETTER, ACCOUNT] = [1, 2, 3, 4] as const
export const STATUS_FIELDS = {
  [LICENCE]: 'businessLicenseStatus',
  [PERMIT]: 'roadTransportStatus',
  [LETTER]: 'authorizeStatus',
  [ACCOUNT]: 'acctOpenApply',
} as const
export type Step = keyof typeof STATUS_FIELDS
export const STEPS = [LICENCE, PERMIT, LETTER, ACCOUNT]

export const Status = { NONE: '0', DRAFT: '00', AUDITING: '1', REFUSED: '2', APPROVED: '3', EXPIRED: '6' }

export interface Papers {
  /** Who has founded it since the sandbox started. */
  applicant?: Person
  licence: LicenceCommand
  legalPerson?: PersonQualificationEntry
  letter?: Pick<
    LetterCommand,
    'signType' | 'legalPersonAuthOssKey' | 'authorizedMobile' | 'addAuthorizedPlatformCode'
  > & {
    legalPersonVerifyMethod?: number
  }
  trustee?: PersonQualificationEntry
  permit?: PermitCommand
  account?: AccountOpeningCommand
  /** Of the editions that come with a login of their own. */
  administrator?: { loginName: string; password: string }
  submittedAt: Partial<Record<Step, Date>>
  /** Why the reviewer has refused a step. */
  reasons: Partial<Record<Step, string>>
}
