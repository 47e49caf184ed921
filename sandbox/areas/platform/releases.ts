import type {
  AppVersion,
  checkForceVersion,
  queryNewestAppVersion,
} from '../../../src/api/platform/app-versions'
import { ok } from '../../answer'
import { area } from '../../area'

interface Release extends AppVersion {
  appVersion: string
  isForced: boolean
  /** It is the app's own page by now. */
  isServed: boolean
}

const FORCED = 1
const OPTIONAL = 2
const NONE = 0
const FULL = 10
const AS_RESOURCES = 20

/** Versions of the app. The one that asks is the newest, until a control has released another. */
const releases = area({
  seed: () => ({
    newest: undefined as Release | undefined,
    /** Forced upgrades begin in the phone's market. */
    startsInMarket: false,
  }),
})

const isOlder = (version: string, than: string) =>
  version.localeCompare(than, undefined, { numeric: true }) < 0

releases.onOpen<typeof checkForceVersion>('P /app-manage/check-force-version', ({ state, text }) => {
  const { newest } = state
  if (!newest || !isOlder(text('version'), newest.appVersion)) return ok({ checkResult: NONE })
  return ok({ checkResult: newest.isForced ? FORCED : OPTIONAL })
})

releases.onOpen<typeof queryNewestAppVersion>('P /app-manage/query-newest', ({ state, text }) => {
  if (!state.newest) return ok({ appVersion: text('version') })
  const { isForced: _, isServed: __, ...newest } = state.newest
  return ok(newest)
})

/**
 *   /control/release?version=1.0.98             Android's full package is on offer
 *   /control/release?version=1.0.98&as=build    the app's own page is newer
 *   /control/release?version=1                  no newer one is on offer any more
 *   …&forced=1                                  nobody may go on without it
 *   …&market=1                                  and gets it in their phone's market first
 */
releases.control('release', ({ query, state, outsideUrl }) => {
  const { version = '1.0.98', as, forced, market } = query
  const isServed = as === 'build'
  state.startsInMarket = Boolean(market)
  state.newest = {
    appVersion: version,
    isForced: Boolean(forced),
    isServed,
    upgradeType: isServed ? AS_RESOURCES : FULL,
    remark: '运单列表加载更快，并修复了已知问题。',
    ...(isServed
      ? { appWgtResourceUrl: outsideUrl.replace('127.0.0.1', 'localhost') }
      : { appResourceUrl: `${outsideUrl}/packages/${version}.apk` }),
  }
})

export default releases
