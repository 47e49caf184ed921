// What is changed as a whole in a company's papers, by the words of their forms. The platform guards the letter itself.
import { partsOfForm } from '@/hooks/command/shared-form'
import { ACCOUNT_PARTS } from '../papers/account'
import { blankIdCard, type IdCard } from '../papers/id-card'
import { LICENCE_PARTS } from '../papers/licence'
import { PERMIT_PARTS } from '../papers/permit'
import type { EnterpriseCertificationForm } from './model'

// Addresses of one picture differ from answer to answer.
const partsOf = partsOfForm<EnterpriseCertificationForm>(
  'fileUrl',
  'idCardFrontUrl',
  'idCardBackUrl',
  'onlinePaySignUrl',
  'adminConfirmPassword',
)

/** All fields of an identity card count as one part. */
const CARD = Object.fromEntries(Object.keys(blankIdCard()).map(field => [field, 'name'])) as Record<
  keyof IdCard,
  'name'
>

export const PARTS = [
  ...partsOf(({ licence }) => licence, LICENCE_PARTS),
  ...partsOf(({ legalPerson }) => legalPerson, { ...CARD, name: ['法定代表人', ({ name }) => name] }),
  ...partsOf(({ administrator }) => administrator, {
    adminUsername: ['管理员账号', ({ adminUsername }) => adminUsername],
    adminPassword: 'adminUsername',
    adminConfirmPassword: 'adminUsername',
  }),
  ...partsOf(({ permit }) => permit, PERMIT_PARTS),
  ...partsOf(({ account }) => account, ACCOUNT_PARTS),
]
