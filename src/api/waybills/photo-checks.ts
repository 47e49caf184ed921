import { post } from '@/service'

type Switch = number | string

/** Whether the waybill's company asks for photos of the cargo, and for a watermark on them. */
export const queryTmsWaybillBizExt = post<
  { waybillId: string },
  { cargoImageWatermarkSwitch?: Switch; cargoPhotoSwitch?: Switch } | null
>('shipper', '/waybill-query/tms-waybill-bizext', { urlPrefix: '/rdk-waybill' })

/** Each key with "1" or "0". `bizId` is the waybill's number. */
export const queryRmsBizConfig = post<
  { bizId: string; configKeys: string[] },
  Record<string, string | undefined> | null
>('shipper', '/biz/config/query', { urlPrefix: '/rdk-rms' })

/** An address at which the check can read a stored file. */
export const getFileUrlByUrl = post<{ url: string }, string | null>('riskImage', '/file/get-by-url', {
  urlPrefix: '/hqzn-orch-platform',
})

export interface PhotoVerifyResult {
  isReal?: boolean
  paramValue?: string
  message?: string
  verifyType?: string
}

export const classifyImage = post<
  { attachType: number; waybillId: string; fullUrl: string },
  PhotoVerifyResult | null
>('shipper', '/img/verify/classify', { urlPrefix: '/rdk-rms' })
