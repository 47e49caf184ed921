/*
 * Runs the campaign in which users invite others: who may invite, the invitation code, the
 * binding, the progress and the face check. Invitations and proven faces live in invitationBook,
 * the face checks in faceChecks. Looking at the detail or the records also credits rewards,
 * through settleInvitations. A face is proven in order: the address is fetched, the check is
 * passed on its page, and then insert-identity-card records the person.
 */
import { encode } from 'uqr'
import type { bindInvitation } from '../../../src/api/account/account'
import type {
  askQualification,
  checkInviteFaceResult,
  getInvite,
  getInviteCodeDetail,
  getInviteDetail,
  getInviteFaceVerifyUrl,
  getInviteQualificationDetail,
  insertInviteIdentityCard,
  queryInviteRecords,
  queryValidActivity,
} from '../../../src/api/marketing/invitations'
import type { generateUnlimitedQrCode } from '../../../src/api/marketing/mini-program-codes'
import { fail, ok, page, refuse } from '../../answer'
import { area, type Call } from '../../area'
import { png } from '../../formats/png'
import type { Account, People } from '../../people/people'
import { backResultOf, faceChecks, startFaceCheck } from './face-checks'
import {
  codeOf,
  companiesOf,
  invitationBook,
  isCertified,
  MILESTONES,
  settleInvitations,
  TASKS,
  tradeOf,
} from './invitation-book'
import { INVITATION_TITLE } from './reward-book'

const M = '/pvx-marketing-shipper'
const ACTIVITY = '7001'
/**
 * Plain text that repeats the amounts of TASKS and MILESTONES and the 30 days of the invitation
 * book, so they have to be changed together.
 */
const RULES = [
  '1. 把邀请海报或链接发给好友，好友通过它登录即绑定邀请关系，每位好友只能被邀请一次。',
  '2. 好友在 30 天内完成企业认证，您得 10 元；发布货源，您得运费券；首单签收，您再得 50 元。',
  '3. 完成企业认证的好友满 3 家、5 家、10 家，另得 28 元、68 元、188 元。',
  '4. 已产生运单的用户不能被邀请。',
  '5. 现金奖励在「奖励明细」申领，通过人脸识别和审核后发放至个人钱包。',
]

const invitations = area()

/**
 * Finds an account by making the code of each one, so it follows codeOf by itself: 'YQ82001' leads
 * to 82001, while 82008 is found by 'abc' alone.
 */
const inviterWith = (people: People, code: string) =>
  people.accounts.find(account => codeOf(account) === code)

/**
 * A user may act only for their own person. Any other id is refused, and so is an account without
 * a person.
 */
const personOf = ({ person }: Account, userId: string) =>
  person?.userBaseId === userId ? person : refuse('用户不存在')

/**
 * A Map keeps the order of insertion, so the last match is the latest check. An earlier pass no
 * longer counts once a new check has begun.
 */
const lastFaceCheck = ({ of, user }: Pick<Call<unknown>, 'of' | 'user'>) =>
  [...of(faceChecks).values()].filter(({ person }) => person === user.person).at(-1)

/** Only certified people may invite others. */
invitations.on<typeof askQualification>(`${M}/invite/qualification`, ({ user }) =>
  ok({
    activityQualification: user.person?.realNameStatus === '30',
    unBindingPhoneEmployeeUser: !user.person,
  }),
)

// faceAuthStatus looks at provenFaces, not at the face checks: a passed check shows here only
// after insert-identity-card.
invitations.on<typeof getInviteQualificationDetail>(`${M}/invite/qualification-detail`, ({ of, user }) =>
  ok({
    eligibilityType: user.employee ? 30 : 20,
    enterpriseAuthStatus: isCertified(user.company),
    realNameAuthStatus: user.person?.realNameStatus === '30',
    faceAuthStatus: Boolean(user.person && of(invitationBook).provenFaces.has(user.person)),
  }),
)

// The rules are joined by a backslash and the letter n, not by a real line break.
invitations.on<typeof queryValidActivity>(`${M}/un-activity/valid-activity`, () =>
  ok({
    id: ACTIVITY,
    activityTitle: INVITATION_TITLE,
    activityName: '货主招募',
    activityIntroduce: RULES.join('\\n'),
    unActivityExtInfo: { appletShareDesc: '我在舟衡货主发货，邀您一起来' },
  }),
)

invitations.on<typeof getInviteDetail>(`${M}/invite/detail`, call => {
  // Credits what is due before anything is counted. `certified` counts the invitations whose first
  // task is done, whatever their status.
  const { rows, certified } = settleInvitations(call, call.user)
  const sum = (status: number) => rows.filter(row => row.status === status).length
  return ok({
    activityId: ACTIVITY,
    progressSum: sum(20),
    completeSum: sum(30),
    expireSum: sum(40),
    failSum: sum(50),
    taskCompletedCount: certified,
    extraTaskType: 40,
    stepTaskList: MILESTONES,
    wecomEntryIcon: '/shipper/images/recruit/wecom.png',
    wecomLink: `${call.outsideUrl}/h5/campaign/app/index.html#/pages/customer-service/center/index`,
  })
})

invitations.on<typeof queryInviteRecords>(`${M}/invite/record`, call => {
  // The status is compared as text, since the request sends it so. Days left don't go below 0: an
  // invitation 41 days old has 30 - 41 = -11, which is told as 0. The company's name is looked up
  // with `||`, because a binding stores '' for a person who had no company at the time.
  const { rows } = settleInvitations(call, call.user)
  const records = rows
    .filter(({ status }) => String(status) === call.text('taskStatus'))
    .map(({ userName, companyName, invitee, expireDays, failReason, done }) => ({
      userName: invitee?.name || userName,
      companyName: companyName || companiesOf(call, invitee)[0]?.companyName,
      expireDays: Math.max(expireDays, 0),
      failReason,
      taskList: TASKS.map((task, place) => ({
        ...task,
        ...(done[place] ? { taskStatus: 30, rewardStatus: 10 } : { taskStatus: 20 }),
      })),
    }))
  // Pages are cut after the filter, so they count only records of the status asked for.
  return page(records, { page: call.body.pageNo, pageSize: call.body.pageSize })
})

invitations.on<typeof getInvite>(`${M}/invite/getInvite`, ({ user, text }) =>
  text('activityId') === ACTIVITY ? ok({ identifyCode: codeOf(user) }) : fail('活动不存在'),
)

// An unknown code, or an inviter without a company, gives null and no failure.
invitations.on<typeof getInviteCodeDetail>(`${M}/invite/get-invite-code-detail`, ({ people, text }) =>
  ok(inviterWith(people, text('identifyCode'))?.company?.companyId ?? null),
)

/** The first invitation of a person counts; it may be told again. */
invitations.on<typeof bindInvitation>(`${M}/invite/bind`, call => {
  const { person: invitee, company } = call.user
  const inviter = inviterWith(call.people, call.text('inviteCode'))
  if (!inviter || !invitee) return fail('邀请码无效')
  // Compares people, not accounts, so nobody can invite themselves through a second account.
  if (inviter.person === invitee) return fail('不能邀请自己')

  const book = call.of(invitationBook).invitations
  const earlier = book.find(invitation => invitation.invitee === invitee)
  // Binding again to the same inviter succeeds without a second entry, which would otherwise count
  // and pay twice.
  if (earlier) return earlier.inviter === inviter.loginId ? ok({}) : fail('您已接受过其他邀请')
  // New entries must go to the end: settleInvitations numbers an inviter's entries by their place
  // and makes the reward keys from that, so inserting or removing one would shift the keys. The
  // phone hides its middle, 13800001234 becoming 138****1234. Someone who already has waybills is
  // still bound, but with a failReason, which stops every task from counting.
  book.push({
    inviter: inviter.loginId,
    invitee,
    at: new Date(),
    userName: invitee.phone.replace(/(?<=^\d{3})\d{4}/, '****'),
    companyName: company?.companyName ?? '',
    failReason: tradeOf(call, invitee).waybills.length ? '该用户已产生运单' : undefined,
  })
  return ok({})
})

// personOf runs first, so no face check is started for a refused id.
invitations.on<typeof getInviteFaceVerifyUrl>(`${M}/invite/face-verify-url`, call =>
  ok({ faceVerifyUrl: startFaceCheck(call, personOf(call.user, call.text('userId'))).faceVerifyUrl }),
)

invitations.on<typeof checkInviteFaceResult>(`${M}/invite/check-face-result`, call =>
  ok({ backResult: backResultOf(lastFaceCheck(call)) }),
)

invitations.on<typeof insertInviteIdentityCard>(`${M}/invite/insert-identity-card`, 'anybody', call => {
  // Both a missing check and one still undecided stop here; only the latest check is looked at.
  if (!lastFaceCheck(call)?.hasPassed) return fail('未进行人脸识别')
  call.of(invitationBook).provenFaces.add(personOf(call.user, call.text('userId')))
  return ok()
})

/** An ordinary QR code stands for the mini program's: it holds the address of that page in the app. */
invitations.onOpen<typeof generateUnlimitedQrCode>(
  '/weixin/unlimited-qrcode/generate',
  ({ text, appUrl }) => {
    // Without a scene the code would open the page but tell it nothing.
    if (!text('scene')) return fail('scene 不能为空')
    const { data, size } = encode(`${appUrl}/#/${text('page')}?scene=${encodeURIComponent(text('scene'))}`)
    // Pixels per side of one QR module.
    const dot = 10
    // Widens each row tenfold and then repeats it ten times, one byte a pixel, 0 for dark and 255
    // for light. A code of 25 modules becomes 250 by 250 pixels, which is why the width passed on
    // is size * dot.
    const lines = data.flatMap(row =>
      Array<number[]>(dot).fill(row.flatMap(isDark => Array<number>(dot).fill(isDark ? 0 : 255))),
    )
    return ok([{ imageBase64: png(Buffer.from(lines.flat()), size * dot).toString('base64') }])
  },
)

export default invitations
