// What the platform and the waybill's company ask of its photos.
import { queryPlatformParameterPage } from '@/api/platform/platform-parameters'
import { queryRmsBizConfig, queryTmsWaybillBizExt } from '@/api/waybills/photo-checks'
import { asText, isSameCode } from '@/utils/text'
import { NODE_PHOTO_LIMIT, NodeAttachmentCategory } from './kinds'

const { WEIGHING, VEHICLE } = NodeAttachmentCategory

const HIDE_SWITCHES = [
  [WEIGHING, 'load_pound_bill_photo_hide_switch'],
  [VEHICLE, 'load_plate_cargo_photo_hide_switch'],
] as const

export interface PhotoSwitches {
  hasWatermark: boolean
  hidden: NodeAttachmentCategory[]
  required: NodeAttachmentCategory[]
}

export const NO_SWITCHES: PhotoSwitches = { hasWatermark: false, hidden: [], required: [] }

/** Never rejects: a switch that can't be had is off. */
export async function loadPhotoSwitches(waybillId: string): Promise<PhotoSwitches> {
  const [company, risk] = await Promise.all([
    queryTmsWaybillBizExt({ waybillId }).catch(error => console.error('获取水印设置失败:', error)),
    queryRmsBizConfig({ bizId: waybillId, configKeys: HIDE_SWITCHES.map(([, key]) => key) }).catch(error =>
      console.warn('loadPhotoHideConfig failed:', error),
    ),
  ])
  const hidden: NodeAttachmentCategory[] = HIDE_SWITCHES.filter(([, key]) =>
    isSameCode(risk?.model?.[key], 1),
  ).map(([category]) => category)
  const wanted = isSameCode(company?.model?.cargoPhotoSwitch, 1) ? [WEIGHING, VEHICLE] : [WEIGHING]
  return {
    hasWatermark: isSameCode(company?.model?.cargoImageWatermarkSwitch, 1),
    hidden,
    required: wanted.filter(category => !hidden.includes(category)),
  }
}

/** The most photos that a node holds. The platform's number leaves out the ticket and the vehicle. Never rejects. */
export async function loadNodePhotoLimit() {
  const answer = await queryPlatformParameterPage({
    currentPage: 1,
    pageLength: 20,
    isCount: true,
    exParameterFlag: 1,
    countTotal: true,
    filterModel: { transactionType: '', paraName: '装卸车照片数量' },
  }).catch(() => undefined)
  const others = Number.parseInt(asText(answer?.model?.[0]?.paraValue))
  return Number.isNaN(others) ? NODE_PHOTO_LIMIT : others + 2
}
