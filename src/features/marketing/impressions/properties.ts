/*
 * Builds the properties that events about a resource share. The item's basic fields come first,
 * and what its `extendInfo` holds is laid over them, together with the phone, app version and
 * current page.
 */
import type { ResourcePositionItem } from '@/api/marketing/resources'
import { APP_VERSION } from '@/configs/app-constants'
import { topPage } from '@/kit/pages'
import { decodeOnce } from '@/utils/routes/decoding'
import { getOsPlatform } from '@/utils/phone/os-platform'
import { snakeCaseKeys } from '@/utils/snake-case'
import type { EventProperties } from '@/utils/track/properties'

/** What every event about a resource tells. `timestamp`: when the resource was asked for. */
export const buildAdProps = (item: ResourcePositionItem, timestamp?: number): EventProperties => ({
  ad_position: item.locationId,
  resource_id: item.id,
  platform_name: '撮合',
  ...buildExtendedProps(item.extendInfo, timestamp),
})

/**
 * Without readable `extendInfo` the page, system and version are left out too. When it is there,
 * these are written after its own keys and so replace any of the same name.
 */
function buildExtendedProps(extendInfo: string | undefined, timestamp?: number) {
  const extended = readAdPoint(extendInfo)
  if (!extended) return {}
  const page = describePage()
  return {
    ...(snakeCaseKeys(extended) as EventProperties),
    os: getOsPlatform(),
    timestamp: timestamp ?? '',
    page_id: page,
    source_page: page,
    app_version: APP_VERSION,
  }
}

function readAdPoint(extendInfo = '') {
  try {
    const extended = JSON.parse(extendInfo) as { adPoint?: object } | null
    return extended?.adPoint ?? extended
  } catch {
    // Missing text ends here as well, because an empty string isn't valid JSON.
    return undefined
  }
}

/**
 * Route and title joined, as in "pages/home_Home". An empty part is dropped together with its
 * underscore.
 */
function describePage() {
  const { route, title, query } = topPage.value ?? {}
  return [route, title || decodeOnce(query?.title)].filter(Boolean).join('_')
}
