import { reportSdkError } from '@/api/marketing/ad-engine/index'
import { logAd } from '@/api/marketing/ad-engine/log'
import { settings } from '@/configs/settings'
import { useUserStore } from '@/store/user'
import { generateUuid } from '@/utils/crypto/uuid'
import { reasonOf } from '@/utils/failure'
import { getCurrentRoute } from '@/utils/routes/page-stack'
import type { EventProperties } from '@/utils/track/properties'
import { pendingTrackStore } from './pending-tracks'

interface Provider {
  track: (event: string, properties: EventProperties) => void
}

export const currentUserId = () => useUserStore().userModel?.userBaseId ?? ''

/**
 * Gives the function that tells the analysts what becomes of a query. It never fails. Without a provider the events
 * wait for the next run that has one; the engine hears once of a provider that is missing or broken.
 */
export function createAdTracking(provider?: Provider) {
  const sessionId = generateUuid()
  let hasComplained = false

  const baseData = () => ({
    session_id: sessionId,
    timestamp: Date.now(),
    route: getCurrentRoute(),
    app_key: settings.adEngine.appKey,
    user_id: currentUserId(),
    sdk_version: '1.0.4',
    marketing_ad: 'true',
  })

  function complain(error_message: string) {
    if (hasComplained) return
    hasComplained = true
    reportSdkError({ payload: JSON.stringify({ ...baseData(), error_code: '0000', error_message }) }).catch(
      (error: unknown) => logAd('warn', 'Track', 'sdk-error-report failed:', error),
    )
  }

  function send(event: string, properties: EventProperties) {
    try {
      provider?.track(event, { ...baseData(), event_id: event, ...properties })
    } catch (error) {
      complain(reasonOf(error, 'krvoTrack.track failed'))
    }
  }

  return function trackAdEvent(event: string, properties: EventProperties) {
    if (!provider) {
      pendingTrackStore.append({ eventType: event, eventData: properties, bufferedAt: Date.now() })
      return complain('QT初始化失败')
    }
    for (const { eventType, eventData, bufferedAt } of pendingTrackStore.takeAll())
      send(eventType, { timestamp: bufferedAt, ...eventData })
    send(event, properties)
  }
}
