import { faceLivingRecognize } from '@/api/marketing/rewards'
import { askUntil } from '@/async/ask-until'
import { pause } from '@/async/pause'
import { openWebView } from '@/features/h5/open-web-view'
import { ensureRecruitPersonalToken } from '@/features/marketing/recruit-personal-token'
import { readRecord, storage } from '@/kit/storage'
import { getActivityH5Url } from '@/service'
import { isSameCode } from '@/utils/text'
import { faceCheckQuery } from '../face-check'

/** Storage keys, since the app may be closed meanwhile: the check that runs, and what the result page has found. */
const CHECK = 'reward_face_check'
const HAND_BACK = 'reward_face_result'
/** What the page of the check has said itself. */
const REPORTED = 'live_market_result'

export interface FaceResult {
  hasPassed: boolean
  reason?: string
}

/** False when the address names no check. */
export async function launchRewardFaceVerify(faceVerifyUrl: string, userId: string) {
  const query = faceCheckQuery(faceVerifyUrl)
  if (!query.serialNumber) return false
  storage.remove(HAND_BACK)
  storage.set(CHECK, { callBatchNo: query.serialNumber, userId })
  await openWebView({
    url: `${getActivityH5Url('LIVE_MARKET')}?from=reward`,
    title: '人脸识别',
    isToken: true,
    otherParams: { liveToken: query.token, ...query, source: 'web', toFaceVerify: '1', from: 'reward' },
  })
  return true
}

/** Resolves with undefined when the platform hasn't decided by then. */
async function askPlatform(times: number, isWanted: () => boolean): Promise<FaceResult | undefined> {
  const { callBatchNo, userId } = readRecord<{ callBatchNo: string; userId: string }>(CHECK) ?? {}
  if (!callBatchNo || !userId || !(await ensureRecruitPersonalToken())) return { hasPassed: false }

  const ask = async (): Promise<FaceResult | undefined> => {
    const answer = await faceLivingRecognize({ callBatchNo, userId }).catch(() => undefined)
    const { backResult, statusText } = answer?.model ?? {}
    if (isSameCode(backResult, 1)) return { hasPassed: true }
    if (!answer || isSameCode(backResult, 0)) return { hasPassed: false, reason: statusText }
    return undefined
  }
  return askUntil(ask, { every: 2000, times, isWanted })
}

/** For a check that has told nothing itself: what stays undecided has not passed. */
export async function pollFaceResult(isWanted: () => boolean) {
  await pause(500)
  return (await askPlatform(5, isWanted)) ?? { hasPassed: false }
}

export const handFaceResultBack = ({ hasPassed }: FaceResult) =>
  storage.set(HAND_BACK, hasPassed ? 'success' : 'failed')

function take(key: string) {
  const status = storage.get<string>(key)
  storage.remove(key)
  return status
}

/** How the check went that the user has just come back from, if they have. It is told once. */
export function takeFaceResult(isWanted: () => boolean): Promise<FaceResult> | FaceResult | undefined {
  const found = take(HAND_BACK)
  const reported = take(REPORTED)
  if (found) return { hasPassed: found === 'success' }
  // The check has seen the face, so only a clear no of the platform's counts against it.
  if (reported === 'success') return askPlatform(1, isWanted).then(answer => answer ?? { hasPassed: true })
  return reported ? { hasPassed: false } : undefined
}
