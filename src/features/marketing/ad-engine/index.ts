import { AdFailure, logAdFailure, TarkoErrorCode } from '@/api/marketing/ad-engine/failure'
import { AD_BADGE, ResourceType } from '@/api/marketing/resources'
import { isOnline } from '@/kit/network'
import { getSystemInfo } from '@/kit/system'
import type { AdResource } from '../ad-resources'
import { feedbackOf, jumpUrlOf, materialsToShow, materialTypeOf, processImageUrl } from './materials'
import { loadAd } from './query'

/** Fills a slot of the engine: one resource for each picture or video to show, none when there is no ad. */
export async function fillSlot(slot: AdResource): Promise<AdResource[]> {
  const adSlotKey = slot.adSlotKey?.trim()
  const ad = adSlotKey && (await loadAd(adSlotKey))
  if (!ad) return []
  const { windowWidth, pixelRatio } = getSystemInfo()
  const sized = (url?: string) => url && processImageUrl(url, windowWidth * pixelRatio)

  return materialsToShow(ad).map(material => ({
    ...slot,
    ...(materialTypeOf(material) === 'video'
      ? {
          resourceType: ResourceType.VIDEO,
          resourceUrl: material.url,
          coverUrl: sized(material.thumbnailUrl),
        }
      : { resourceType: ResourceType.PICTURE, resourceUrl: sized(material.url) }),
    resourceTitle: slot.resourceTitle || '推广',
    jumpUrl: jumpUrlOf(material),
    adBadge: AD_BADGE,
    feedback: feedbackOf(ad, material),
  }))
}

/** The picture or video of an ad hasn't come, or can't be drawn: a browser doesn't say which. */
export const logBrokenAd = () =>
  logAdFailure(
    isOnline()
      ? new AdFailure(TarkoErrorCode.CORRUPTED_MATERIAL_FILE, '素材文件损坏')
      : new AdFailure(TarkoErrorCode.MATERIAL_NETWORK_ERROR, '网络异常导致素材加载失败'),
  )
