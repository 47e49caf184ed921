// What leads to another page only after a look or a question.
import { askAtRoot } from '@/components/floating/ask-at-root'
import { openTrajectory } from '@/features/waybills/open-trajectory'
import { toast } from '@/kit/toast'
import { asText, isSameCode } from '@/utils/text'
import { AppealNeedV1, type LoadUnloadConfirmType } from '../model/codes'
import { canAppeal, isUnloaded, splitRiskReasonParagraphs } from '../model/rules'
import { appealPage, appealRecordPage, batchConfirmPage } from '../pages'
import { mayDo, ReceiveRights } from '../rights'
import { askRiskService } from '../risks/queries'
import RiskControlExceptionSheet from './RiskControlExceptionSheet.vue'
import type { ReceiveStep } from './step'

export const openBatchConfirm =
  (actionType: LoadUnloadConfirmType) =>
  ({ waybill }: ReceiveStep) =>
    actionType === 'unload-confirm' && !isUnloaded(waybill)
      ? toast.show('运单卸货后才可卸车确认')
      : batchConfirmPage.open({ waybillId: waybill.waybillId, actionType })

export const openAppealRecord = ({ waybill: { waybillId, waybillPoolId, waybillCreateDate } }: ReceiveStep) =>
  appealRecordPage.open({ waybillId, waybillPoolId, waybillCreateDate })

/** Only for a waybill of which the risk control takes an appeal. */
export async function openAppeal({ waybill: { waybillId }, wait }: ReceiveStep) {
  const { model } = await wait(askRiskService(waybillId), { busy: '加载中...' })
  if (!isSameCode(model?.[0]?.appealNeedV1, AppealNeedV1.YES))
    return toast.show('当前运单不支持申诉，详见异常原因')
  await appealPage.open({ waybillId })
}

/** Shows the reasons, and leads to the appeal. That takes a right only from a list that has the action itself. */
export async function viewRisk(step: ReceiveStep) {
  const { waybill, kind } = step
  const wantsToAppeal = askAtRoot<true>(RiskControlExceptionSheet, {
    preExamReasonList: splitRiskReasonParagraphs(waybill.preExamReason),
    canAppeal: canAppeal(waybill) && (!ReceiveRights[kind].actions.appeal || mayDo(kind, 'appeal')),
  })
  await step.ask(wantsToAppeal)
  await openAppeal(step)
}

export const openMap =
  (view: Parameters<typeof openTrajectory>[1]) =>
  ({ waybill: { waybillId, waybillStatus } }: ReceiveStep) =>
    openTrajectory({ waybillId, waybillStatus: asText(waybillStatus) }, view)
