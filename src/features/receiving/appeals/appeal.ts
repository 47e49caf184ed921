/*
 * Builds an appeal from what the user has entered, recognises its record among stored ones, and
 * loads a waybill's records from either of two requests.
 */
import {
  findRmsRiskAppealRecords,
  queryRiskAppealRecords,
  RISK_BUSS_SCENE,
  type RiskAppeal,
  type RiskAppealRecord,
} from '@/api/waybills/waybill-risks'
import { APP_CONSTANTS } from '@/configs/app-constants'
import type { ImageUploadItem } from '@/features/pictures/fields/useImageList'

export interface AppealDraft {
  reason: string
  attachments: ImageUploadItem[]
}

/**
 * The words are trimmed here, so `isRecordOf` has to be given this result and not the draft. A
 * file without a name goes under its key, because `isRecordOf` takes an empty name for a missing
 * file.
 */
export const toAppeal = (
  bizId: string,
  { reason, attachments }: AppealDraft,
  bussScene?: string,
): RiskAppeal => ({
  bizId,
  bussScene: bussScene || RISK_BUSS_SCENE.DEFAULT,
  dealMsg: reason.trim(),
  platCode: APP_CONSTANTS.sysType,
  riskFileMap: Object.fromEntries(
    attachments.map(({ attachmentOssKey: key, attachmentName }) => [key, attachmentName || key]),
  ),
})

/** Each upload has a key of its own, so the same words with the same files are the same appeal. */
export const isRecordOf = (appeal: RiskAppeal) => (record: RiskAppealRecord) =>
  record.dealMsg === appeal.dealMsg && Object.keys(appeal.riskFileMap).every(key => record.riskFileMap?.[key])

/**
 * No entry for the waybill gives an empty list.
 */
export async function loadPreReviewAppeals(waybillId: string) {
  const { model } = await queryRiskAppealRecords({ bizIdList: [waybillId] })
  return model?.[waybillId] ?? []
}

/**
 * The model may be the map by waybill id itself or an array that has it as its first element; an
 * empty array gives an empty list.
 */
export async function loadReceivingAppeals(waybillId: string) {
  const { model } = await findRmsRiskAppealRecords({ bizIdList: [waybillId] })
  return (Array.isArray(model) ? model[0] : model)?.[waybillId] ?? []
}
