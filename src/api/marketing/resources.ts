import { post } from '@/service'
import { getTrackDistinctId } from '@/utils/track'

/** What the platform shows at a place in the app: a banner, a notice, a start advertisement. */
export interface ResourcePositionItem {
  id: number
  locationId: number
  position?: string
  /** 1: the platform's own, 2: of the advertising engine. */
  resourceFrom: number
  adSlotKey?: string
  /** 10: picture, 20: video. */
  resourceType?: number
  /** Of the picture or video; for a running text, the text. */
  resourceUrl?: string
  resourceTitle?: string
  resourceDesc?: string
  moduleType?: number
  moduleSubType?: number
  /** 0: none, 1 and 10: a page of the app, any other: a web address. */
  jumpType?: number | string
  jumpUrl?: string
  /** 10: marked as advertisement. */
  adBadge?: number
  priority?: number
  sortNo?: number
  showSecond?: number
  canSkip?: number
  /** JSON */
  remark?: string
  /** JSON */
  extendInfo?: string
}

export const ResourceOrigin = { PLATFORM: 1, AD_ENGINE: 2 } as const
export const ResourceType = { PICTURE: 10, VIDEO: 20 } as const
export const AD_BADGE = 10

export const listValidPositions = post<
  { locationId: number[]; distinctId: string },
  { data?: ResourcePositionItem[] } | null
>('public', '/resource/position/list/valid/unauth/v2', { gateway: '', urlPrefix: '/rdk-marketing-resource' })

export const queryValidResourcePositions = (places: { locationId: number[] }) =>
  listValidPositions({ ...places, distinctId: getTrackDistinctId() })

export interface ResourceShownQuery {
  resourceId: number
  resourceSource: 2
  roleType: 10
  clientType: 20
}

/** `hasShown` 1: the user has seen it before. */
export const queryResourcePositionShown = post<ResourceShownQuery, { hasShown?: number }>(
  'shipper',
  '/resource/position/shown/query',
)

export const recordResourcePositionShown = post<ResourceShownQuery, unknown>(
  'shipper',
  '/resource/position/shown/record',
)
