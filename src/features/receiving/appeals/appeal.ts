import type { RiskAppeal } from '@/api/waybills/waybill-risks'
import { APP_CONSTANTS } from '@/configs/app-constants'
import type { ImageUploadItem } from '@/features/pictures/fields/useImageList'
import { RISK_BUSS_SCENE } from '../risks/codes'

export interface AppealDraft {
  reason: string
  attachments: ImageUploadItem[]
}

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
