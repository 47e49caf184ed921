/*
 * Asks the engine for a slot's ad and reports the course of the query to the analysts. `loadAd`
 * begins a query, looks for a kept splash ad and then sends the request, waiting for it only when
 * nothing is kept. `send` turns each failure into tracked events and an undefined result, so
 * callers see an ad or nothing. One request id and one start time tie the events of a query
 * together.
 */
import { ENGINE_TIMEOUT, type EngineAnswer } from '@/api/marketing/ad-engine/client'
import { AdFailure, logAdFailure, TarkoErrorCode, toAdFailure } from '@/api/marketing/ad-engine/failure'
import { queryAd, type AdData, type AdQueryBody } from '@/api/marketing/ad-engine/index'
import { settings } from '@/configs/settings'
import { getSystemInfo } from '@/kit/system'
import { getAppVersionInfo } from '@/utils/phone/app-version'
import { filledOf } from '@/utils/records'
import { snakeCaseKeys } from '@/utils/snake-case'
import { globalTracker } from '@/utils/track'
import type { EventProperties } from '@/utils/track/properties'
import { checkSplashCache, isSplash, keepSplashAd } from './splash-cache'
import { createAdTracking, currentUserId } from './tracking'

const DEFAULT_SOURCE = 'yy'
/**
 * By failure category. A failure of category 'sdk' has no outcome event and ends with 'ad_error'.
 */
const OUTCOME_EVENTS = { network: 'req_fail', business: 'ad_no_fill' }

/**
 * Shared by all queries, so their events carry the same session id.
 */
const trackAdEvent = createAdTracking(globalTracker)

/**
 * The user part is left out when no user id is known. The OS version is the second word of
 * `system`: "iOS 17.0" gives "17.0".
 */
function buildAdQueryBody(adSlotKey: string): AdQueryBody {
  const { deviceType, platform, system } = getSystemInfo()
  const { version, versionCode } = getAppVersionInfo()
  const userId = currentUserId()
  return {
    requestId: `req_${Date.now()}_${Math.random().toString(36).slice(2, 11)}`,
    slot: { slotId: adSlotKey, width: 0, height: 0 },
    app: filledOf({ appId: settings.appId, version: versionCode, bundle: version }),
    device: filledOf({ deviceType, osType: platform, osVersion: system.split(' ')[1] }),
    ...(userId && { user: { userId } }),
  }
}

function parseAdQueryResponse({ code, model }: EngineAnswer<AdData>) {
  // The code may come as a number or as text. With any other code even a complete model counts as
  // a failure.
  if (Number(code) === 200 && model) {
    const { adSlotId, materials, ext } = model
    if (adSlotId && materials?.length) return model
    // Comes before the check for empty materials, so that the engine's own error code is reported
    // where it gives one.
    if (ext?.errCode) throw new AdFailure(ext.errCode, ext.errMsg || '业务错误')
    if (adSlotId && materials) throw new AdFailure(TarkoErrorCode.SDK_MATERIALS_EMPTY, '广告素材为空')
  }
  throw new AdFailure(TarkoErrorCode.SDK_UNKNOWN_ERROR)
}

/** One question to the engine, each step of which the analysts hear of. */
function beginQuery(adSlotKey: string) {
  const body = buildAdQueryBody(adSlotKey)
  const startedAt = Date.now()
  const track = (event: string, properties?: EventProperties) =>
    trackAdEvent(event, { request_id: body.requestId, position_key: adSlotKey, ...properties })

  function trackFailure(failure: AdFailure) {
    logAdFailure(failure)
    const { code, message, stack = '', category } = failure
    const duration = Date.now() - startedAt
    const error = { error_code: code, error_message: message }
    // A timeout is told in addition to 'ad_error', not in its place.
    if (code === TarkoErrorCode.NETWORK_TIMEOUT)
      track('ad_timeout', { timeout_threshold: ENGINE_TIMEOUT, actual_duration: duration })
    track('ad_error', { ...error, error_stack: stack })
    if (category !== 'sdk')
      track(OUTCOME_EVENTS[category], { ...error, load_duration: duration, ad_source: DEFAULT_SOURCE })
  }

  async function send() {
    try {
      const answer = await queryAd(body)
      // Before parsing, since an answer without a usable ad was received all the same.
      track('ad_response_received')
      const ad = parseAdQueryResponse(answer)
      track('req_success', {
        ad_source: ad.adSource || DEFAULT_SOURCE,
        ads: snakeCaseKeys(ad.materials),
        load_duration: Date.now() - startedAt,
      })
      return ad
    } catch (error) {
      trackFailure(toAdFailure(error))
      return undefined
    }
  }

  track('ad_load_start')
  return { track, send }
}

/**
 * The ad of a slot, if there is one to show now; it never rejects. A splash ad is never shown fresh: it is kept for the
 * next query, which shows it and fetches the one after it in the background.
 */
export async function loadAd(adSlotKey: string) {
  const query = beginQuery(adSlotKey)
  const kept = await checkSplashCache(adSlotKey)
  // Waits for the cache check because it reports the result, and is sent even when a kept ad will
  // show.
  query.track('ad_request', { cache_status: kept ? 1 : 0 })
  if (kept) {
    // Not awaited, so the kept ad shows without delay. If the query brings no splash ad, undefined
    // takes the kept one's place, so the ad shown now doesn't come round again.
    void query.send().then(next => keepSplashAd(isSplash(next) ? next : undefined))
    return kept
  }
  const ad = await query.send()
  // A failed query passes through here too, as undefined, and leaves the cache untouched.
  if (!isSplash(ad)) return ad
  keepSplashAd(ad)
  return undefined
}
