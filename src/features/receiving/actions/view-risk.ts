import type { ReceiveState } from '@/api/receiving/receive-list'
import { askInPopup } from '@/components/floating/ask-in-popup'
import { grants } from '@/features/account/usePermission'
import { usePermissionStore } from '@/store/permission'
import { RECEIVE_KINDS, type ReceiveListKind } from '../model/kinds'
import { canAppeal, splitRiskReasonParagraphs } from '../model/rules'
import { openAppeal } from '../open-pages'
import RiskControlExceptionPopup from './RiskControlExceptionPopup.vue'

/** Shows the reasons, and leads to the appeal. That takes a right only from a list that has the action itself. */
export async function viewRisk(
  { waybillId, preExamReason }: { waybillId: string; preExamReason?: string | null },
  recv: ReceiveState,
  kind?: ReceiveListKind,
) {
  const right = kind && RECEIVE_KINDS[kind].actions.appeal
  const wantsToAppeal = await askInPopup<true>(RiskControlExceptionPopup, {
    preExamReasonList: splitRiskReasonParagraphs(preExamReason),
    canAppeal: canAppeal(recv) && (!right || grants(usePermissionStore().permissionList, right, 'either')),
  })
  if (wantsToAppeal) await openAppeal({ waybillId })
}
