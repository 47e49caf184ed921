/*
 * Holds the task activities and the codes of their triggers as plain data. The order of the steps
 * matters, because a step's index gives both its displayed number and the key under which its
 * reward is booked.
 */
import type { TaskPrize } from '../../../src/api/marketing/tasks'

/**
 * Each trigger needs a count of the same name in isDone, which compares it with the step's
 * `times`.
 */
export const TRIGGER_CODES = { realName: 20, enterprise: 40, signed: 50, published: 60 }

export interface Step {
  trigger: keyof typeof TRIGGER_CODES
  /** How often. */
  times: number
  prize: TaskPrize
}

export interface Activity {
  activityId: string
  activityType: number
  activityTitle: string
  activityIntroduce: string
  steps: Step[]
}

/**
 * Settling grants cash prizes alone. The coupon for 20 signed waybills has another type and adds
 * nothing to the reward book, while the last step there pays its `prizeValue` of 128.
 */
export const CASH = 20
const cash = (prizeValue: number) => ({ prizeType: CASH, prizeValue })

const PAYING = '现金奖励在任务完成后计入“奖励明细”，可随时申领。\n虚假发货、刷单的，平台有权取消奖励。'

export const ACTIVITIES: Activity[] = [
  {
    activityId: '7101',
    activityType: 30,
    activityTitle: '发货阶梯奖励',
    activityIntroduce: `点击“去完成”即参加活动，发布的货源和签收的运单累计计算，每档奖励限领一次。\n${PAYING}`,
    steps: [
      { trigger: 'published', times: 3, prize: cash(10) },
      { trigger: 'published', times: 10, prize: cash(30) },
      { trigger: 'signed', times: 20, prize: { prizeType: 10, couponName: '运费券', prizeValue: 5 } },
      { trigger: 'signed', times: 50, prize: { ...cash(128), quantityType: 3, ratioMax: 188 } },
    ],
  },
  {
    activityId: '7102',
    activityType: 10,
    activityTitle: '新人任务奖励',
    activityIntroduce: `<h3 style="text-align: center">活动说明</h3><p>请<span style="color: #d4380d; font-weight: 700">按顺序</span>完成任务，参加活动之前已完成的不再奖励。</p><p style="background: #fff7e6">${PAYING}</p>`,
    steps: [
      { trigger: 'realName', times: 1, prize: cash(5) },
      { trigger: 'enterprise', times: 1, prize: cash(15) },
      { trigger: 'published', times: 1, prize: cash(20) },
    ],
  },
]
