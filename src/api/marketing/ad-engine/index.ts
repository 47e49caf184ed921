import { enginePost } from '@/api/marketing/ad-engine/client'

/** How the user is asked why they dislike an ad. The ad's own settings win over its material's. */
interface NeFeedback {
  /** 11: in a sheet, 12: in a panel at its mark. */
  neFeedbackType?: string | number
  neFeedback?: { code?: string | number; name?: string }[]
}

/** A picture or a video. Of several fields for one thing, the first that is filled holds. */
export interface AdMaterial extends NeFeedback {
  url?: string
  jumpUrl?: string
  deeplinkUrl?: string
  landingPageUrl?: string
  materialType?: string
  fileType?: string
  type?: string
  /** Of a video. */
  duration?: number
  thumbnailUrl?: string
  planId?: string
  materialId?: string
}

export interface AdData extends NeFeedback {
  adSlotId?: string
  adSlotType?: string
  adSource?: string
  materials?: AdMaterial[]
  /** "1": all materials show in turn. */
  carouselEnabled?: string
  /** For when no material has an address. */
  image?: string
  /** Set when there is no ad. */
  ext?: { errCode?: string | number; errMsg?: string }
}

/** What is empty is left out. */
export interface AdQueryBody {
  requestId: string
  slot: { slotId: string; width: number; height: number }
  app: { appId?: string; version?: string; bundle?: string }
  device: { deviceType?: string; osType?: string; osVersion?: string }
  user?: { userId: string }
}

export const queryAd = enginePost<AdQueryBody, AdData>('/engine/v2/ad-query')

/** Whether an ad that was kept on the phone may still be shown. */
export const validateAd = enginePost<{ slotId: string; planId: string; materialId: string }, boolean>(
  '/engine/v2/ad-validate',
)

/** `payload` is JSON. */
export const reportSdkError = enginePost<{ payload: string }, unknown>('/engine/v1/sdk-error-report')
