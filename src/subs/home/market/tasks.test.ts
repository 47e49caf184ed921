/*
 * Checks how a raw task row is read into button text, notice and reward, how the two task pages
 * name and classify the same task, and how the progress bar is laid out. The rows go through
 * readTask first, so the page settings are tested on what it really gives and not on tasks made by
 * hand.
 */
import { expect, test } from 'vitest'
import type { MarketTask } from '@/api/marketing/tasks'
import { readTask } from '@/features/marketing/tasks/task'
import { LADDER } from './ladder-task/ladder'
import { layOutProgress, NEW_USER } from './new-user-task/steps'

test.each<[MarketTask, string, string]>([
  [{ status: 30, allowSendAward: 20, triggerEvent: 60 }, '未达标', ''],
  [{ status: 30, allowSendAward: 20, stepSeq: 2 }, '未达标', '当前认证企业类型不符合参与条件，详见活动规则'],
  [{ taskStatus: 30, allowSendAward: 10, riskResult: 20 }, '未达标', '当前账号存在异常，奖励暂无法发放'],
  [{ status: 30, allowSendAward: 10, riskResult: 30 }, '已完成', ''],
  [{ status: 20, taskStatus: 30, allowSendAward: 20, stepSeq: 2 }, '去完成', ''],
])('%j reads %s', (row, buttonText, notice) => expect(readTask(row)).toMatchObject({ buttonText, notice }))

test.each<[MarketTask, string]>([
  [
    { extRewardConfig: '{"prizeList":[{"prizeType":20,"quantityType":3,"ratioMax":88,"prizeValue":1}]}' },
    '¥ 88',
  ],
  [{ prizeList: [{ prizeType: 10, prizeValue: 5 }] }, '运单券 5张'],
  [{ prizeList: [{ prizeType: 99 }], amount: 7 }, '¥ 7'],
])('%j promises %s', (row, reward) => expect(readTask(row).reward).toBe(reward))

// The four values are the ladder's title and kind, then the new-user page's, in the order flatMap
// yields them. With stepSeq 6 and no kind the second title falls to '任务 6', as the usual order has
// just four places.
test.each<[MarketTask, string, number, string, number]>([
  [
    { extTaskCondition: '{"triggerEvent":50,"taskThreshold":3}' },
    '阶段 6 奖励 - 运单签收 (3单)',
    50,
    '运单签收 (3单)',
    50,
  ],
  [{ triggerEvent: 20, stepSeq: 3 }, '阶段 6 奖励', 60, '实名认证', 20],
  [{ stepSeq: 2 }, '阶段 6 奖励', 60, '企业认证', 40],
  [{ stepSeq: 6 }, '阶段 6 奖励', 60, '任务 6', 60],
])('each page names %j and leads on in its own way', (row, ...expected) => {
  const task = readTask(row)
  expect([LADDER, NEW_USER].flatMap(page => [page.titleOf(task, 5), page.kindOf(task)])).toEqual(expected)
})

// No margin is listed for 5 steps, so they start at 10 and stand (100 - 20) / 4 = 20 apart.
test.each([
  [1, 0, [50], 0],
  [2, 2, [25, 75], 99],
  [3, 2, [20, 50, 80], 50],
  [5, 1, [10, 30, 50, 70, 90], 10],
])('%i steps, %i of them done', (steps, done, nodes, fill) =>
  expect(layOutProgress(steps, done)).toEqual({ nodes, fill }),
)
