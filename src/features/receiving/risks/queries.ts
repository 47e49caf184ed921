/*
 * Asks for the risks of one waybill and tells whether the answer clears it.
 */
import {
  queryRiskCalculate,
  queryRmsRiskCalculate,
  RISK_BUSS_SCENE,
  type WaybillRisk,
} from '@/api/waybills/waybill-risks'
import { ServiceFailure } from '@/service'
import { isSameCode } from '@/utils/text'
import { AppealNeedV1 } from '../model/codes'

export const RISK_UNKNOWN = '获取风控数据失败'

/** An empty answer is no all-clear. */
export async function loadRisk(waybillId: string) {
  const asked = { bizId: waybillId, bussSceneType: RISK_BUSS_SCENE.DEFAULT }
  const { model, message } = await queryRiskCalculate(asked, { refusalText: RISK_UNKNOWN })
  // Throwing keeps a missing model from passing for a waybill without risks. The service's own
  // message goes first.
  if (!model) throw new ServiceFailure('refused', message || RISK_UNKNOWN, { message })
  return model
}

/**
 * Looks at appealNeedV1 alone, not at riskList or at the appealNeed that riskActionsOf reads.
 */
export const isClear = ({ appealNeedV1 }: WaybillRisk) => isSameCode(appealNeedV1, AppealNeedV1.NO)

/** The receiving pages ask the risk service itself. */
export const askRiskService = (waybillId: string) =>
  queryRmsRiskCalculate({ riskSceneType: 'all', bussSceneType: RISK_BUSS_SCENE.DEFAULT, bizId: waybillId })
