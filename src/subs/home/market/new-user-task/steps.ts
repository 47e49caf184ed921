import { nameOfKind, TaskTriggerEvent, type Task } from '@/features/marketing/tasks/task'
import type { TaskPageSettings } from '@/features/marketing/tasks/useTaskPage'
import {
  MARKET_FOOTER_BG_PNG,
  NEWBIE_TASK_HEADER_PNG,
  NEWBIE_TASK_LIST_HEADER_PNG,
} from '@/static/remote-pictures'

const { REAL_NAME, ENTERPRISE_AUTH, POST_CARGO, ORDER_SIGN } = TaskTriggerEvent

const CLICK_EVENTS: Record<number, string | undefined> = {
  [REAL_NAME]: 'jthd_new_user_task_real_name_auth_click',
  [ENTERPRISE_AUTH]: 'jthd_new_user_task_company_auth_click',
  [POST_CARGO]: 'jthd_new_user_task_shipment_click',
}

/** A step that names no kind is known by its place. */
const USUAL_ORDER = [REAL_NAME, ENTERPRISE_AUTH, POST_CARGO, ORDER_SIGN]

const kindOf = ({ kind, place }: Task) => kind ?? (place <= 2 ? USUAL_ORDER[place - 1] : POST_CARGO)

export const stepName = ({ kind, place, condition }: Task) =>
  nameOfKind(kind, condition.taskThreshold) || nameOfKind(USUAL_ORDER[place - 1]) || `任务 ${place}`

export const NEW_USER: TaskPageSettings = {
  path: '/subs/home/market/new-user-task/index',
  activityTypes: [10],
  headerPicture: NEWBIE_TASK_HEADER_PNG,
  list: { title: '做任务，领新人奖励', picture: NEWBIE_TASK_LIST_HEADER_PNG },
  footPicture: MARKET_FOOTER_BG_PNG,
  viewEvent: 'jthd_new_user_task_page_view',
  isInOrder: true,
  titleOf: stepName,
  promiseOf: () => '完成任务最高可得',
  kindOf,
  clickEventOf: task => CLICK_EVENTS[kindOf(task)],
}

/** Where the first node stands, by the number of steps. The last stands as far from the other end. */
const MARGINS = [0, 50, 25, 20]

/** Where the nodes stand and how far the bar is filled, in percent of its width. */
export function layOutProgress(steps: number, completed: number) {
  const start = MARGINS[steps] ?? 10
  const interval = (100 - 2 * start) / Math.max(1, steps - 1)
  const nodes = Array.from({ length: steps }, (_, index) => start + index * interval)
  return { nodes, fill: completed && (completed === steps ? 99 : nodes[completed - 1]) }
}
