/*
 * Turns the platform's records of invitations into what the pages show: the steps of a company,
 * the note under its name and the states of the milestones. Results are computed from the
 * arguments alone, with no state kept between calls. The status passed in is that of the open tab,
 * and it decides how unfinished tasks and the note read. Both the prize text and the state of a
 * step rest on whether the task is over.
 */
import type { InviteRecord, InviteSummary, InviteTask } from '@/api/marketing/invitations'
import { codes } from '@/configs/codes'
import { isSameCode, truncateText } from '@/utils/text'

/** In the order in which a company comes to them. */
export const InviteTrigger = codes({
  CERTIFY: [40, '企业认证'],
  PUBLISH: [60, '发布货源'],
  FIRST_SIGNING: [31, '首单签收'],
})

export const InviteStatus = { RUNNING: 20, COMPLETED: 30, EXPIRED: 40, FAILED: 50 } as const

export const RECRUIT_TABS = [
  { value: InviteStatus.RUNNING, label: '进行中', sum: 'progressSum', tip: '好友需完成的任务进度' },
  { value: InviteStatus.COMPLETED, label: '已完成', sum: 'completeSum', tip: '好友已完成全部任务' },
  { value: InviteStatus.EXPIRED, label: '已失效', sum: 'expireSum', tip: '好友未在规定时间内完成任务' },
  {
    value: InviteStatus.FAILED,
    label: '邀请失败',
    sum: 'failSum',
    tip: '您邀请的用户已经产生运单，不符合活动要求',
  },
] as const

/**
 * Lists just the codes that end a task. isOver takes any code with a word here as ended, so adding
 * a running status would turn its tasks to 'done'.
 */
const InviteTaskStatus = codes({
  COMPLETED: [30, '已完成'],
  EXPIRED: [50, '已失效'],
  NOT_QUALIFIED: [60, '未达标'],
})
const InviteCouponType = codes({ BENEFIT_EXCHANGE: [10, '权益券'], FREIGHT: [20, '运费券'] })
const InviteRewardStatus = {
  PENDING_CLAIM: 10,
  PENDING_REVIEW: 15,
  ISSUING: 30,
  ISSUED: 40,
  ISSUE_FAILED: 50,
  STOPPED: 60,
  HIDDEN: 80,
}

const isOver = ({ taskStatus }: InviteTask) => InviteTaskStatus.wordOf(taskStatus) !== ''

/**
 * A task that ended without completion shows its status, then a coupon goes before an amount. For
 * taskStatus 30, prizeValue 5 and rewardStatus 40 the text is '已得5元'; with taskStatus 20 it is
 * '+5'.
 */
function prizeText(task: InviteTask) {
  const { taskStatus, prizeValue = 0, rewardStatus } = task
  const isCompleted = isSameCode(taskStatus, InviteTaskStatus.COMPLETED)
  if (isOver(task) && !isCompleted) return InviteTaskStatus.wordOf(taskStatus)

  const coupon = InviteCouponType.wordOf(task.couponType)
  if (coupon) return isCompleted ? `已获${coupon}` : coupon
  if (!isCompleted) return `+${prizeValue}`
  if (isSameCode(rewardStatus, InviteRewardStatus.HIDDEN)) return task.rewardStatusDesc || '发放失败'
  // Any listed status counts as earned, even one still pending. HIDDEN has returned above, and a
  // missing or unknown status keeps the '+5' form.
  const isEarned = Object.values(InviteRewardStatus).some(status => isSameCode(rewardStatus, status))
  return isEarned ? `已得${prizeValue}元` : `+${prizeValue}`
}

function placeOf({ triggerEventType }: InviteTask) {
  const place = InviteTrigger.options.findIndex(({ value }) => isSameCode(value, triggerEventType))
  // An unknown trigger gets place 3, behind the known 0 to 2.
  return place < 0 ? InviteTrigger.options.length : place
}

/** A company's tasks as they show under the tab of this status. */
export function stepsOf({ taskList = [] }: InviteRecord, status: number) {
  if (status === InviteStatus.FAILED) return []
  // Sorts a copy, since `sort` works in place and would reorder the caller's record. Tasks of the
  // same trigger keep their order.
  const tasks = [...taskList].sort((one, other) => placeOf(one) - placeOf(other))
  const current = tasks.find(task => !isOver(task))
  function stateOf(task: InviteTask) {
    // Covers expired and unmet tasks as well as completed ones; the text of the step tells them
    // apart.
    if (isOver(task)) return 'done'
    if (status === InviteStatus.EXPIRED) return 'missed'
    return task === current ? 'current' : 'pending'
  }
  return tasks.map(task => ({
    label: InviteTrigger.wordOf(task.triggerEventType),
    text: prizeText(task),
    state: stateOf(task),
  }))
}

/** The line under the name. */
export function noteOf({ companyName = '', expireDays, failReason = '' }: InviteRecord, status: number) {
  if (status === InviteStatus.FAILED) return failReason
  if (status === InviteStatus.COMPLETED) return companyName
  if (status !== InviteStatus.RUNNING) return ''
  // Zero is falsy, so it is handled first. 3 gives '3天后失效', and missing days are filtered out
  // below together with their separator.
  const expiry = expireDays === 0 ? '即将到期' : expireDays && `${expireDays}天后失效`
  return [truncateText(companyName, 4), expiry].filter(Boolean).join(' | ')
}

type MilestoneState = 'finished' | 'current' | 'locked'

export function computeMilestoneStates({ stepTaskList = [], taskCompletedCount = 0 }: InviteSummary) {
  // The place before the first has no threshold and counts as 0, hence reached. So with 0
  // companies the first milestone is 'current'. The thresholds must come in ascending order, as
  // nothing sorts them here.
  const isReached = (place: number) => (stepTaskList[place]?.taskThreshold ?? 0) <= taskCompletedCount
  function stateOf(place: number): MilestoneState {
    if (isReached(place)) return 'finished'
    return isReached(place - 1) ? 'current' : 'locked'
  }
  return stepTaskList.map((step, place) => ({ ...step, state: stateOf(place) }))
}
