/*
 * Settings for the ladder task page: where it lives, which activities it shows, and how each task
 * is titled, promised and tracked. The functions get a task or its figures and return the text or
 * code for it.
 */
import { countsOrders, nameOfKind, TaskTriggerEvent } from '@/features/marketing/tasks/task'
import type { TaskPageSettings } from '@/features/marketing/tasks/useTaskPage'
import { LADDER_TASK_BG_PNG, LADDER_TASK_LIST_HEADER_PNG } from '@/static/remote-pictures'
import { joined } from '@/utils/text'

/**
 * The position is the tier: a task's index picks its name and click event, so the order matters. A
 * fifth task is titled 阶段 5 奖励 and has no click event.
 */
const TIERS = [
  { name: '基础奖励', event: 'jthd_ladder_task_order_basic_reward_click' },
  { name: '冲锋奖励', event: 'jthd_ladder_task_order_charge_reward_click' },
  { name: '巅峰奖励', event: 'jthd_ladder_task_order_peak_reward_click' },
  { name: '王牌货主', event: 'jthd_ladder_task_order_top_shipper_click' },
]

export const LADDER: TaskPageSettings = {
  path: '/subs/home/market/ladder-task/index',
  activityTypes: [30, 31],
  headerPicture: LADDER_TASK_BG_PNG,
  list: { title: '完成任务，逐级领奖', picture: LADDER_TASK_LIST_HEADER_PNG },
  viewEvent: 'jthd_ladder_task_page_view',
  titleOf: ({ condition }, index) =>
    joined(
      ' - ',
      TIERS[index]?.name ?? `阶段 ${index + 1} 奖励`,
      nameOfKind(Number(condition.triggerEvent), condition.taskThreshold),
    ),
  // A count of 5 reads 完成5单最高可得 where the kind counts orders, and goes without 单 elsewhere.
  promiseOf: ({ count, kind }) => `完成${count}${countsOrders(kind) ? '单' : ''}最高可得`,
  // A trigger that is missing, 0 or not a number counts as `POST_CARGO`.
  kindOf: ({ condition }) => Number(condition.triggerEvent) || TaskTriggerEvent.POST_CARGO,
  clickEventOf: (_task, index) => TIERS[index]?.event,
}
