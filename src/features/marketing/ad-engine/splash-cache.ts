import { validateAd, type AdData } from '@/api/marketing/ad-engine/index'
import { logAd } from '@/api/marketing/ad-engine/log'
import { readRecord, storage } from '@/kit/storage'

const KEY = 'TARKO_CACHE_AD_SPLASHCACHE_KEY'

export const isSplash = (ad?: AdData) => ad?.adSlotType === 'splash'

/** The one splash ad that waits for a later start. It never expires: the engine is asked before it shows. */
export const keepSplashAd = (data?: AdData) => void storage.set(KEY, data && { data, expireTime: null })

/** The kept ad, if it belongs to this slot and the engine still stands by it. */
export async function checkSplashCache(adSlotKey: string) {
  const ad = readRecord<{ data: AdData }>(KEY)?.data
  const material = ad?.materials?.[0]
  if (!material || !isSplash(ad) || ad?.adSlotId !== adSlotKey) return undefined
  try {
    const { planId = '', materialId = '' } = material
    return (await validateAd({ slotId: adSlotKey, planId, materialId })).model ? ad : undefined
  } catch (error) {
    logAd('warn', 'validateAdMaterial', '校验广告素材失败:', error)
    return undefined
  }
}
