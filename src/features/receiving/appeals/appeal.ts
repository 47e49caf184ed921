import type { RiskAppeal } from '@/api/waybills/waybill-risks'
import { APP_CONSTANTS } from '@/configs/app-constants'
import type { ImageUploadItem } from '@/features/pictures/fields/useImageList'
import { RISK_BUSS_SCENE } from '../risks/codes'

export const APPEAL_FILED = '申诉提交成功'
export const MOST_ATTACHMENTS = 10

export const newAppealForm = () => ({ reason: '', attachments: [] as ImageUploadItem[] })
export type AppealDraft = ReturnType<typeof newAppealForm>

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
