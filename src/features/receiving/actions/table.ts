// Each action once: its name, the state that allows it, and what it does.
import type { PermissionItem } from '@/api/account/permissions'
import type { ReceiveState } from '@/api/receiving/receive-list'
import { grants } from '@/features/account/usePermission'
import { RECEIVE_KINDS, type ReceiveAction, type ReceiveListKind } from '../model/kinds'
import * as rules from '../model/rules'
import * as pages from '../open-pages'
import * as operations from './operations'

type Target = pages.ReceiveTarget & operations.OperationTarget

type Entry = { text: string; when: (recv: ReceiveState, kind: ReceiveListKind) => boolean } & (
  | { opens: (target: Target) => Promise<unknown> }
  | { changes: (target: Target) => Promise<boolean | undefined> }
)

// prettier-ignore
const ACTIONS: Record<ReceiveAction, Entry> = {
  'receive': { text: '收货', when: rules.canReceive, opens: pages.openFullConfirm },
  'load-confirm': { text: '装车确认', when: rules.canLoadConfirm, opens: target => pages.openBatchConfirm(target, 'load-confirm') },
  'unload-confirm': { text: '卸车确认', when: rules.canUnloadConfirm, opens: target => pages.openBatchConfirm(target, 'unload-confirm') },
  'revoke-receive': { text: '撤销收货', when: rules.canRevokeReceive, changes: operations.revokeReceive },
  'receipt-confirm': { text: '回单确认', when: rules.canConfirmReceipt, opens: target => pages.openReceiptConfirm(target.kind, target) },
  'revoke-receipt-confirm': { text: '撤销回单确认', when: rules.canRevokeReceiptConfirm, changes: operations.revokeReceiptConfirm },
  'mark-problem': { text: '标记问题运单', when: rules.canMarkProblem, changes: operations.askToMarkProblem },
  'unmark-problem': { text: '取消标记', when: rules.canUnmarkProblem, changes: operations.unmarkProblemWaybill },
  'appeal': { text: '申诉', when: rules.canAppeal, opens: pages.openAppeal },
  'appeal-record': { text: '申诉记录', when: () => true, opens: pages.openAppealRecord },
  'edit-waybill': { text: '修改运单', when: rules.canEditReceiveWaybill, opens: target => pages.openModifyWaybill(target.kind, target) },
  'view-location': { text: '查看定位', when: rules.canViewReceiveLocation, opens: pages.viewLocation },
}

export interface ReceiveRowAction {
  key: ReceiveAction
  text: string
}

/** What the list has, the state allows and the user may do, the most important first. */
export const buildReceiveActions = (
  kind: ReceiveListKind,
  recv: ReceiveState,
  permissions: PermissionItem[],
): ReceiveRowAction[] =>
  (Object.entries(RECEIVE_KINDS[kind].actions) as [ReceiveAction, string][])
    .filter(([key, funcId]) => ACTIONS[key].when(recv, kind) && grants(permissions, funcId))
    .map(([key]) => ({ key, text: ACTIONS[key].text }))

/** Resolves with true when the waybill may have changed, so that what shows it is out of date. */
export async function runReceiveAction(key: ReceiveAction, target: Target) {
  const action = ACTIONS[key]
  // Also after a failure: perhaps only the answer was lost.
  if ('changes' in action) return (await action.changes(target)) !== undefined
  await action.opens(target)
  return false
}
