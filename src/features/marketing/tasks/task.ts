/*
 * Turns a task row and its configuration into the values that a page shows, and maps each kind of
 * task to its name and its target. `readTask` does the reading; the kind it finds is what the
 * functions at the end work with.
 */
import type { MarketTask, TaskPrize } from '@/api/marketing/tasks'
import { codes } from '@/configs/codes'
import { HOME_PAGE } from '@/configs/routes'
import { identityPage, papersPage } from '@/features/account/pages'
import { switchTab } from '@/kit/pages'
import { isSameCode } from '@/utils/text'
import { readTaskConfig } from '../campaigns/task-config'

export const TaskTriggerEvent = codes({
  REAL_NAME: [20, '实名认证'],
  ENTERPRISE_AUTH: [40, '企业认证'],
  POST_CARGO: [60, '发布货源'],
  ORDER_SIGN: [50, '运单签收'],
})
const { REAL_NAME, ENTERPRISE_AUTH, POST_CARGO, ORDER_SIGN } = TaskTriggerEvent

const MarketTaskStatus = { NOT_JOINED: 10, JOINED: 20, COMPLETED: 30 }
const NEVER_ASKED = 1
const AwardPermission = { ALLOW: 10, NOT_ALLOW: 20 }
const RISK_NOT_PASSED = 20
const TaskPrizeType = { COUPON: 10, CASH: 20 }
const UP_TO = 3

/**
 * Only the first prize is written out. A cash prize with quantity type 3 and a `ratioMax` of 88
 * gives "¥ 88"; a coupon prize of value 2 without any name gives "运单券 2张".
 */
function formatTaskReward(task: MarketTask, [prize]: TaskPrize[]) {
  if (isSameCode(prize?.prizeType, TaskPrizeType.CASH))
    return `¥ ${(isSameCode(prize.quantityType, UP_TO) ? prize.ratioMax : prize.prizeValue) ?? '-'}`
  if (isSameCode(prize?.prizeType, TaskPrizeType.COUPON))
    return `${prize.couponName || prize.prizeName || '运单券'} ${prize.prizeValue ?? '-'}张`
  // Without a prize of a known type, the row's own amount is shown, and 0 as the last resort.
  return `¥ ${task.amount ?? task.prizeValue ?? 0}`
}

/** A task as both pages show it. `condition` is its own part alone, `kind` and `place` fall back on the row. */
export function readTask(row: MarketTask) {
  const { condition, reward } = readTaskConfig(row)
  // A row without a status matches none of the codes, so it is neither completed nor in need of
  // joining.
  const status = Number(row.status ?? row.taskStatus)
  // Both NaN and 0 become undefined, which lets the enterprise test below fall back on the step.
  const kind = Number(condition.triggerEvent ?? row.triggerEvent) || undefined
  const isCompleted = status === MarketTaskStatus.COMPLETED
  // This and the risk block ask for different codes of `allowSendAward`, so at most one of them
  // holds, and both need a completed task.
  const isNotAllowed = isCompleted && isSameCode(row.allowSendAward, AwardPermission.NOT_ALLOW)
  const isRiskBlocked =
    isCompleted &&
    isSameCode(row.allowSendAward, AwardPermission.ALLOW) &&
    isSameCode(row.riskResult, RISK_NOT_PASSED)
  const isNotQualified = isNotAllowed || isRiskBlocked
  // The step counts only when the kind is unknown: step 2 is then taken for the enterprise task.
  const isEnterpriseAuth = kind ? kind === ENTERPRISE_AUTH : isSameCode(row.stepSeq, 2)

  return {
    condition,
    kind,
    place: Number(row.stepSeq ?? condition.stepSeq),
    count: condition.taskThreshold ?? row.taskThreshold ?? row.amount ?? 0,
    reward: formatTaskReward(row, reward.prizeList ?? row.prizeList ?? []),
    invalidTime: row.taskInvalidTime,
    needsJoining: status === MarketTaskStatus.NOT_JOINED || status === NEVER_ASKED,
    isCompleted,
    isNotQualified,
    buttonText: isNotQualified ? '未达标' : isCompleted ? '已完成' : '去完成',
    notice:
      (isRiskBlocked && '当前账号存在异常，奖励暂无法发放') ||
      (isNotAllowed && isEnterpriseAuth && '当前认证企业类型不符合参与条件，详见活动规则') ||
      '',
  }
}

export type Task = ReturnType<typeof readTask>

export const countsOrders = (kind?: number) => kind === POST_CARGO || kind === ORDER_SIGN

/** "发布货源 (3单)"; empty for a kind that has no name. */
export function nameOfKind(kind: number | undefined, threshold = 0) {
  // The threshold shows only for tasks that count orders: kind 60 with 3 gets " (3单)", kind 20
  // with 3 gets nothing added.
  return TaskTriggerEvent.wordOf(kind) + (countsOrders(kind) && threshold > 0 ? ` (${threshold}单)` : '')
}

/** Goes to where this kind of task is done. */
export function openTaskTarget(kind: number) {
  if (kind === REAL_NAME) return identityPage.open({})
  // Every kind but the two certifications ends at the home tab.
  return kind === ENTERPRISE_AUTH ? papersPage.open({}) : switchTab(HOME_PAGE)
}
