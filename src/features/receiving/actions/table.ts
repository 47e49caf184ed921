// What can be done with a waybill on the receiving side. Each list grants its own, and says in which order they stand.
import type { PermissionItem } from '@/api/account/permissions'
import type { ReceiveState } from '@/api/receiving/receive-list'
import { TrajectoryView } from '@/features/waybills/open-trajectory'
import { WaybillRights } from '@/features/waybills/rights'
import { offeredAmong, type Action, type Viewer } from '@/hooks/command/action'
import type { Command } from '@/hooks/command/step'
import { allOf, may, type Right } from '@/store/rights'
import type { ReceiveAction, ReceiveListKind } from '../model/kinds'
import * as rules from '../model/rules'
import { fullConfirmPage, modifyWaybillPage, receiptConfirmPage, receiveDetailPage } from '../pages'
import { ReceiveRights } from '../rights'
import { openAppeal, openAppealRecord, openBatchConfirm, openMap, viewRisk } from './openers'
import { askToMarkProblem, revokeReceiptConfirm, revokeReceive, unmarkProblem } from './operations'
import type { ReceiveStep } from './step'

/**
 * Handed to each `when` as its second argument, for rules that differ by list, such as the one for
 * revoking a receipt of goods.
 */
interface ReceiveViewer extends Viewer {
  kind: ReceiveListKind
}

/**
 * For pages that need only the waybill's id and the list it was opened from, which goes along as
 * `pageSource`.
 */
const opening =
  (page: typeof receiveDetailPage) =>
  ({ waybill, kind }: ReceiveStep) =>
    page.open({ waybillId: waybill.waybillId, pageSource: kind })

// prettier-ignore
const IN_BAR = {
  'receive': { text: '收货', when: rules.canReceive, run: ({ waybill }) => fullConfirmPage.open({ waybillId: waybill.waybillId }) },
  'load-confirm': { text: '装车确认', when: rules.canLoadConfirm, run: openBatchConfirm('load-confirm') },
  'unload-confirm': { text: '卸车确认', when: rules.canUnloadConfirm, run: openBatchConfirm('unload-confirm') },
  'revoke-receive': { text: '撤销收货', when: (recv, { kind }) => rules.canRevokeReceive(recv, kind), run: revokeReceive },
  'receipt-confirm': { text: '回单确认', when: rules.canConfirmReceipt, run: opening(receiptConfirmPage) },
  'revoke-receipt-confirm': { text: '撤销回单确认', when: rules.canRevokeReceiptConfirm, run: revokeReceiptConfirm },
  'mark-problem': { text: '标记问题运单', when: rules.canMarkProblem, run: step => askToMarkProblem(step.waybill.waybillId, step) },
  'unmark-problem': { text: '取消标记', when: rules.canUnmarkProblem, run: unmarkProblem },
  'appeal': { text: '申诉', when: rules.canAppeal, run: openAppeal },
  'appeal-record': { text: '申诉记录', run: openAppealRecord },
  'edit-waybill': { text: '修改运单', when: rules.canEditReceiveWaybill, run: opening(modifyWaybillPage) },
  'view-location': { text: '查看定位', when: rules.canViewReceiveLocation, needs: allOf(WaybillRights.locate, WaybillRights.openMap), run: openMap(TrajectoryView.LOCATION) },
} satisfies Record<ReceiveAction, Action<ReceiveState, ReceiveViewer, ReceiveStep>>

/**
 * The three commands added here are never part of the bar, because `buildReceiveActions` offers
 * from `IN_BAR` alone. They are run by name.
 */
export type ReceiveCommand = ReceiveAction | 'open-detail' | 'view-risk' | 'view-track'

/**
 * `useReceiveActions` looks up here what to run. The Record type makes a command without an entry
 * fail the type check.
 */
export const RECEIVE_ACTIONS: Record<ReceiveCommand, Command<ReceiveStep>> = {
  ...IN_BAR,
  'open-detail': { run: opening(receiveDetailPage) },
  'view-risk': { run: viewRisk },
  'view-track': { needs: WaybillRights.openMap, run: openMap(TrajectoryView.TRACK) },
}

/** What the list has, the state allows and the user may do, the most important first. */
export function buildReceiveActions(
  kind: ReceiveListKind,
  recv: ReceiveState,
  permissions?: readonly PermissionItem[],
) {
  // The first of two sieves: the rights that this list asks for. The order in which the list's
  // actions are written in `ReceiveRights` is kept by the filter and the map, and so decides which
  // stands first; the order within `IN_BAR` doesn't matter. The cast is needed because
  // `Object.entries` gives keys as plain strings.
  const granted = (Object.entries(ReceiveRights[kind].actions) as [ReceiveAction, Right][])
    .filter(([, wanted]) => may(wanted, permissions))
    .map(([type]) => type)
  // The second sieve: the waybill's state, and any further rights under `needs`. An entry without
  // `when` isn't tied to the state: a full truck's waybill with status 535 still offers 申诉记录 when
  // all the others are gone.
  return offeredAmong(IN_BAR, granted, recv, { kind, permissions })
}
