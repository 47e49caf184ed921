import dayjs from 'dayjs'
import { area, type Call } from '../../area'
import type { Account, Person } from '../../people/people'
import { trade } from '../../trade/book'
import { grantReward, INVITATION_TITLE } from './reward-book'

type Around = Pick<Call<unknown>, 'of' | 'people'>

export interface Invitation {
  /** The `loginId` of their account. */
  inviter: string
  at: Date
  userName: string
  companyName: string
  /** A user of this sandbox, whose tasks follow what they do. */
  invitee?: Person
  /** How many tasks are done, where there is no `invitee`. */
  tasksDone?: number
  failReason?: string
}

export const TASKS = [
  { triggerEventType: 40, prizeValue: 10 },
  { triggerEventType: 60, couponType: 20 },
  { triggerEventType: 31, prizeValue: 50 },
]

/** For so many invited companies that are certified. */
export const MILESTONES = [
  { taskId: '1', taskThreshold: 3, prizeValue: 28 },
  { taskId: '2', taskThreshold: 5, prizeValue: 68 },
  { taskId: '3', taskThreshold: 10, prizeValue: 188 },
]

const DAYS = 30

const seeded = (daysAgo: number, userName: string, companyName: string, tasksDone: number): Invitation => ({
  inviter: '82001',
  at: dayjs().subtract(daysAgo, 'day').toDate(),
  userName,
  companyName,
  tasksDone,
})

export const invitationBook = area({
  seed: () => ({
    invitations: [
      seeded(41, '钱树声', '江阴树声金属制品有限公司', 1),
      seeded(29, '沈砚秋', '湖州砚秋木业有限公司', 3),
      seeded(27, '陆文舟', '昆山文舟包装有限公司', 2),
      { ...seeded(12, '郑海平', '太仓海平化工有限公司', 0), failReason: '该用户已产生运单' },
      seeded(6, '周明岚', '宜兴明岚陶瓷有限公司', 1),
    ],
    /** Who has shown their face for the campaign. */
    provenFaces: new Set<Person>(),
  }),
})

/** One code is easy to type, for trying an invitation out. */
export const codeOf = ({ loginId }: Account) => (loginId === '82008' ? 'abc' : `YQ${loginId}`)

export const companiesOf = ({ people }: Around, person?: Person) =>
  people.accounts.flatMap(account => (person && account.person === person && account.company) || [])

export const isCertified = (company: Account['company']) =>
  company?.realnameStatus === '2' && company.status.businessLicenseStatus === '3'

export function tradeOf(call: Around, person?: Person) {
  const ids = companiesOf(call, person).map(({ companyId }) => companyId)
  const isOwn = ({ companyId }: { companyId: string }) => ids.includes(companyId)
  const { sources, waybills } = call.of(trade)
  return { sources: sources.filter(isOwn), waybills: waybills.filter(isOwn) }
}

/** Which of the tasks are done, and the status: 20 running, 30 completed, 40 expired, 50 failed. */
function progressOf(call: Around, { at, invitee, tasksDone = 0, failReason }: Invitation) {
  const { sources, waybills } = tradeOf(call, invitee)
  const deeds = [
    companiesOf(call, invitee).some(isCertified),
    sources.some(({ publishedAt }) => publishedAt && publishedAt >= at),
    waybills.some(({ status }) => status === 'signed'),
  ]
  const done = deeds.map((isDone, place) => !failReason && (isDone || place < tasksDone))
  const expireDays = DAYS - dayjs().diff(at, 'day')
  const status = failReason ? 50 : done.every(Boolean) ? 30 : expireDays < 0 ? 40 : 20
  return { done, expireDays, status }
}

/** The newest first. What they have earned since the last look is credited on the way. */
export function settleInvitations(call: Around, user: Account) {
  const own = call.of(invitationBook).invitations.filter(({ inviter }) => inviter === user.loginId)
  const rows = own.map(invitation => ({ ...invitation, ...progressOf(call, invitation) }))
  const grant = (key: string, amount: number, at?: Date) =>
    grantReward(call, user, { key, amount, activityTitle: INVITATION_TITLE, ...(at && { at }) })

  rows.forEach(({ done, invitee, at }, number) =>
    TASKS.forEach(({ prizeValue }, task) => {
      if (done[task] && prizeValue)
        grant(`invitation ${number}/${task}`, prizeValue, invitee ? undefined : at)
    }),
  )
  const certified = rows.filter(({ done }) => done[0]).length
  for (const { taskId, taskThreshold, prizeValue } of MILESTONES)
    if (certified >= taskThreshold) grant(`milestone ${taskId}`, prizeValue)
  return { rows: rows.reverse(), certified }
}
