import { post } from '@/service'

export interface VersionQuery {
  /** 10: Android, 20: any other. */
  osType: 10 | 20
  clientType: number
  platformCode: string
  /** The one that runs. */
  version: string
}

export interface AppVersion {
  appVersion?: string
  /** The full package, or the store's page. */
  appResourceUrl?: string
  appWgtResourceUrl?: string
  /** 20: may be installed as a package of resources. */
  upgradeType?: number | string
  /** What the user reads about it. */
  remark?: string
}

export const queryNewestAppVersion = post<VersionQuery, AppVersion | null>(
  'public',
  '/app-manage/query-newest',
)

/** `checkResult` 1: the update is forced, 2: it is on offer. */
export const checkForceVersion = post<VersionQuery, { checkResult?: number }>(
  'public',
  '/app-manage/check-force-version',
)
