import { APP_CONSTANTS } from '@/configs/app-constants'
import { buildH5Address, getActivityH5Url } from '@/service'
import { useEnvStore } from '@/store/env'
import { useTokenStore } from '@/store/token'
import { useUserStore } from '@/store/user'
import { readAppChannel } from '@/utils/phone/app-channel'
import { decodeOnce } from '@/utils/routes/decoding'
import { getOsPlatform } from '@/utils/phone/os-platform'
import { asText } from '@/utils/text'
import { platformWebViewPage } from '../pages'
import { platformPage } from './pages'

/** What a page of the settlement platform is opened with. Further fields go to it as they are. */
export interface PlatformH5Options {
  /** One of the platform's page codes; its home without one. */
  pathName?: number | string
  targetSysType?: string
  /** A page that has no code. */
  pagePath?: string
  /** A record as JSON, percent-encoded. */
  tmpParams?: string
  [field: string]: unknown
}

const SETTLEMENT_SYSTEM = '1'

/** Opens a page of the settlement platform. Callers have checked that the user may see it. */
export async function switchPlatform({
  pageType = 30,
  name,
  ...options
}: PlatformH5Options & { pageType?: number; name?: string } = {}) {
  const [title] = platformPage(options.pathName)
  await platformWebViewPage.open({ url: buildPlatformH5Url(options), pageType, name: name ?? title })
}

/** The page that hands the login over to the platform and goes on to the one that is wanted. */
function buildPlatformH5Url({ pathName, tmpParams, ...options }: PlatformH5Options) {
  const { userModel, currentOrgModel } = useUserStore()
  const { token } = useTokenStore()
  const isWholeCompany = userModel?.mtLevelType === '1' && !asText(currentOrgModel?.orgId)

  return buildH5Address(getActivityH5Url('AUTHORIZATION_DELEGATION'), {
    ...(token && {
      token,
      targetSysType: SETTLEMENT_SYSTEM,
      currentlySysType: '43',
      sysType: APP_CONSTANTS.sysType,
      env: useEnvStore().currentEnv,
    }),
    ...(pathName !== undefined && { pagePath: platformPage(pathName)[1] }),
    ...options,
    isMtAdmin: isWholeCompany ? 1 : 0,
    tmpParams: withEntry(tmpParams),
    app_channel: readAppChannel(),
  })
}

/** The platform reads these once more as an encoded text. */
function withEntry(tmpParams?: string) {
  const entry = { entry_platform: `qhn_app_${getOsPlatform() === 'ios' ? 'ios' : 'android'}` }
  return encodeURIComponent(JSON.stringify({ ...readJson(decodeOnce(tmpParams)), ...entry }))
}

function readJson(text: string): object {
  try {
    return JSON.parse(text) as object
  } catch {
    return {}
  }
}
