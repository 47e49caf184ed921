import type { AppVersion } from '@/api/platform/app-versions'
import { isNewerVersion } from '@/kit/release/newer-version'
import type { Platform } from '@/kit/system'
import { asText, isSameCode } from '@/utils/text'

const FORCED = 1
const OPTIONAL = 2
const AS_RESOURCES = 20
/** Stands for no version. */
const NONE = '1.0.0'
const INVITATION = '有新版本出现~为了给您带来更好的体验，我们建议您现在进行升级！'

export interface Upgrade {
  /** "silent": a new build of the app, fetched without asking. "store": the page in the App Store. */
  way: 'silent' | 'store' | 'dialog'
  version: string
  isForced: boolean
  message: string
  /** The full package; on an iPhone, what opens when the App Store can't. */
  packageUrl: string
  /** A new build of the app; '' when this version can't be had as one. */
  buildUrl: string
}

interface Situation {
  checkResult: number | undefined
  newest: AppVersion | null | undefined
  platform: Platform
  running: string
  /** The last one that the user didn't want. */
  declined: string
}

/** What to do about the platform's newest version, if anything. */
export function chooseUpgrade(situation: Situation): Upgrade | undefined {
  const { checkResult, newest, platform, running, declined } = situation
  const version = asText(newest?.appVersion)
  if (!newest || !version || version === NONE) return undefined

  const isForced = checkResult === FORCED
  const packageUrl = asText(newest.appResourceUrl)
  const buildUrl = isSameCode(newest.upgradeType, AS_RESOURCES) ? asText(newest.appWgtResourceUrl) : ''
  if (!isForced) {
    if (checkResult !== OPTIONAL || !(packageUrl || buildUrl)) return undefined
    if (declined && !isNewerVersion(version, declined)) return undefined
  }

  const way = !isForced && buildUrl ? 'silent' : platform === 'ios' ? 'store' : 'dialog'
  // Whether the store has something newer, only the platform knows.
  if (way !== 'store' && !isNewerVersion(version, running)) return undefined
  return { way, version, isForced, packageUrl, buildUrl, message: asText(newest.remark) || INVITATION }
}
