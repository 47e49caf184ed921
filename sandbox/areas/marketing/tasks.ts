/*
 * Tracks who has joined which activity and turns finished steps into rewards. Joining stores the
 * steps that are still open; each later settling moves the finished ones out, books their cash in
 * the reward book and remembers the amounts for the popup. Nothing is pushed when a step gets
 * done: progress is counted afresh from the trade book and the account whenever somebody looks.
 */
import type {
  getActivityPopup,
  getTaskDetail,
  joinActivity,
  queryActivityDetail,
} from '../../../src/api/marketing/tasks'
import { ok, refuse } from '../../answer'
import { area, type Call } from '../../area'
import { sourcesOf, trade, waybillsOf } from '../../trade/book'
import { grantReward } from './reward-book'
import { ACTIVITIES, CASH, TRIGGER_CODES, type Activity, type Step } from './task-activities'

interface Participation {
  /** What wasn't done at the joining, and hasn't been rewarded since. */
  open: Step[]
  /** Cash that the user hasn't been told of. */
  untold: number[]
}

/** By login and activity. */
const tasks = area({ seed: () => new Map<string, Participation>() })
type TaskCall = Pick<Call<unknown>, 'of' | 'user'>

const keyOf = ({ user }: TaskCall, { activityId }: Activity) => `${user.loginId}/${activityId}`

const activityOf = (id: string) =>
  ACTIVITIES.find(({ activityId }) => activityId === id) ?? refuse('活动不存在或已结束')

/** Seeded goods sources don't count, since they are older than the activities. */
function isDone({ user, of }: TaskCall, { trigger, times }: Step) {
  // Counts what this login has published itself, not what colleagues have. A signed waybill counts
  // if it belongs to one of these sources, so signing one for a seeded source changes nothing.
  const published = sourcesOf(of(trade), user).filter(
    source => source.publishedAt && !source.seededAt && source.createdBy === user.loginId,
  )
  const signed = waybillsOf(of(trade), user).filter(
    ({ status, sourceId }) => status === 'signed' && published.some(({ id }) => id === sourceId),
  )
  // The two yes-or-no conditions become 0 or 1, so that they compare with `times` like the real
  // counts.
  const counts = {
    realName: Number(user.person?.realNameStatus === '30'),
    enterprise: Number(user.company?.realnameStatus === '2'),
    published: published.length,
    signed: signed.length,
  }
  return counts[trigger] >= times
}

/** Pays for what has been done since the last look. Nothing for a user who hasn't joined. */
function settle(call: TaskCall, activity: Activity) {
  const { activityId, activityTitle, steps } = activity
  const mine = call.of(tasks).get(keyOf(call, activity))
  if (!mine) return undefined
  const done = mine.open.filter(step => isDone(call, step))
  // Finished steps leave the open list, so a second call doesn't pay them or announce them again.
  // With three sources published after joining 7101, the first step goes, 10 is booked and 10
  // waits in `untold`.
  mine.open = mine.open.filter(step => !done.includes(step))
  for (const step of done.filter(({ prize }) => prize.prizeType === CASH)) {
    const amount = step.prize.prizeValue!
    // The index comes from the activity's full list, not from the shrinking open one, so a step's
    // key stays the same: the second step is `7101/1` even when the first is gone.
    grantReward(call, call.user, { key: `${activityId}/${steps.indexOf(step)}`, activityTitle, amount })
    mine.untold.push(amount)
  }
  return mine
}

export const settleTasks = (call: TaskCall) => ACTIVITIES.forEach(activity => settle(call, activity))

const conditionOf = ({ trigger, times }: Step) => ({
  triggerEvent: TRIGGER_CODES[trigger],
  taskThreshold: times,
})

// Gives one row per step with the activity's fields repeated: seven rows without an id, four for
// 7101. Condition and prize are JSON strings here, but plain objects in the task detail.
tasks.onOpen<typeof queryActivityDetail>('P /activity/cargoOwnerApp/queryActivityDetail', ({ text }) =>
  ok(
    (text('activityId') ? [activityOf(text('activityId'))] : ACTIVITIES).flatMap(({ steps, ...activity }) =>
      steps.map((step, index) => ({
        ...activity,
        stepSeq: index + 1,
        taskStatus: 1,
        extTaskCondition: JSON.stringify(conditionOf(step)),
        extRewardConfig: JSON.stringify({ prizeList: [step.prize] }),
      })),
    ),
  ),
)

tasks.on<typeof getTaskDetail>('/pvx-marketing-shipper/cargo-owner/task/taskDetail', call => {
  const activity = activityOf(call.text('activityId'))
  const { steps, ...about } = activity
  // 10 means not joined and 20 joined. A finished step shows 30 in either case, even if it was
  // done before joining and earns nothing.
  const openStatus = settle(call, activity) ? 20 : 10
  return ok({
    ...about,
    activityTaskList: steps.map((step, index) => ({
      stepSeq: index + 1,
      status: isDone(call, step) ? 30 : openStatus,
      extTaskCondition: conditionOf(step),
      extRewardConfig: { prizeList: [step.prize] },
    })),
  })
})

tasks.on<typeof joinActivity>('/pvx-marketing-shipper/cargo-owner/task/join-activity', 'anybody', call => {
  const activity = activityOf(call.text('activityId'))
  const key = keyOf(call, activity)
  // Steps that are already done are left out and so don't pay. Joining again keeps the first
  // record, with its open steps and untold amounts.
  const open = activity.steps.filter(step => !isDone(call, step))
  if (!call.state.has(key)) call.state.set(key, { open, untold: [] })
  return ok()
})

tasks.on<typeof getActivityPopup>('/pvx-marketing-shipper/cargo-owner/task/activityPopup', call => {
  // `splice(0)` hands over the amounts and empties the list in one go, so each is announced once.
  const untold = settle(call, activityOf(call.text('activityId')))?.untold.splice(0) ?? []
  return ok({ newPopup: untold.map(amount => ({ amount })) })
})

export default tasks
