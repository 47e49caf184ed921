/*
 * Pins down the words and states that are derived from the platform's codes, mostly as tables of
 * input and expected text.
 */
import { expect, test } from 'vitest'
import { computeMilestoneStates, noteOf, stepsOf } from './progress'

// The first row shows that an unmet task hides its coupon. The fifth and sixth differ only in
// taskStatus: reward status 40 reads as earned once the task is completed, and as a mere offer
// before.
test.each([
  [{ taskStatus: 60, couponType: 20 }, '未达标'],
  [{ taskStatus: 50, prizeValue: 5 }, '已失效'],
  [{ taskStatus: 30, couponType: 20 }, '已获运费券'],
  [{ taskStatus: 20, couponType: 10 }, '权益券'],
  [{ taskStatus: 20, prizeValue: 5, rewardStatus: 40 }, '+5'],
  [{ taskStatus: 30, prizeValue: 5, rewardStatus: 40 }, '已得5元'],
  [{ taskStatus: 30, prizeValue: 5, rewardStatus: 80 }, '发放失败'],
  [{ taskStatus: 30 }, '+0'],
])('the task %j reads "%s"', (task, text) => {
  expect(stepsOf({ taskList: [task] }, 20)[0]?.text).toBe(text)
})

test('tasks stand in their order, and only a running invitation has a current one', () => {
  // The tasks come out of order, and 99 is no known trigger. It sorts to the end and has no label,
  // so its entry below is the bare state.
  const taskList = [99, 31, 40, 60].map(type => ({
    triggerEventType: type,
    taskStatus: type === 40 ? 30 : 20,
  }))
  const under = (status: number) => stepsOf({ taskList }, status).map(({ label, state }) => label + state)
  expect(under(20)).toEqual(['企业认证done', '发布货源current', '首单签收pending', 'pending'])
  expect(under(40)).toEqual(['企业认证done', '发布货源missed', '首单签收missed', 'missed'])
  expect(under(50)).toEqual([])
})

// All rows share one record, so the tab alone picks the field. In the first, 0 days must read as
// about to expire and not as a missing value.
test.each([
  [20, '云栈建材... | 即将到期'],
  [30, '云栈建材公司'],
  [40, ''],
  [50, '已有运单'],
])('under the tab %i the note is "%s"', (status, note) => {
  expect(noteOf({ companyName: '云栈建材公司', expireDays: 0, failReason: '已有运单' }, status)).toBe(note)
})

// With 4 companies the threshold 3 is met, 5 is the next to reach, and 10 waits behind it.
test.each([
  [0, 'current locked locked'],
  [4, 'finished current locked'],
  [10, 'finished finished finished'],
])('with %i companies the milestones 3, 5 and 10 are %s', (taskCompletedCount, states) => {
  const stepTaskList = [3, 5, 10].map(taskThreshold => ({ taskThreshold }))
  const steps = computeMilestoneStates({ stepTaskList, taskCompletedCount })
  expect(steps.map(({ state }) => state).join(' ')).toBe(states)
})
