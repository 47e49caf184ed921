/*
 * Builds the buttons for a waybill's risks from the risk answer, leaving out those that don't
 * apply.
 */
import { RISK_BUSS_SCENE, type WaybillRisk } from '@/api/waybills/waybill-risks'
import { isSameCode } from '@/utils/text'
import { AppealNeed } from '../model/codes'
import { appealResultPage, exceptionHandlePage } from '../pages'
import { AppealFlag } from './codes'

/** What can be done about a waybill's risks, the most important first. */
export function riskActionsOf(waybillId: string, { appealNeed, riskList }: WaybillRisk) {
  // Only the first risk sets the scene; without one, or with a blank scene, DEFAULT is used.
  const bussScene = riskList?.[0]?.bussScene || RISK_BUSS_SCENE.DEFAULT
  return [
    {
      text: '异常处理',
      isOffered: isSameCode(appealNeed, AppealNeed.YES),
      run: () => exceptionHandlePage.open({ waybillId, bussScene }),
    },
    {
      text: '查看申诉结果',
      isPlain: true,
      isOffered: riskList?.some(({ appealFlag }) => isSameCode(appealFlag, AppealFlag.APPEALED)),
      // One risk already appealed is enough to offer this.
      run: () => appealResultPage.open({ waybillId }),
    },
  ].filter(({ isOffered }) => isOffered)
}
