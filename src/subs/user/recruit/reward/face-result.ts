import { faceLivingRecognize } from '@/api/marketing/rewards'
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

/** Before each question, in ms. */
const WAITS = [500, 2000, 2000, 2000, 2000]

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

/** Asks until the platform has decided. What stays undecided, or can't be asked, has not passed. */
export async function pollFaceResult(isWanted: () => boolean): Promise<FaceResult> {
  const { callBatchNo, userId } = readRecord<{ callBatchNo: string; userId: string }>(CHECK) ?? {}
  if (!callBatchNo || !userId || !(await ensureRecruitPersonalToken())) return { hasPassed: false }
  for (const wait of WAITS) {
    await pause(wait)
    const answer = isWanted() && (await faceLivingRecognize({ callBatchNo, userId }).catch(() => undefined))
    if (!answer) break
    const { backResult, statusText } = answer.model ?? {}
    if (isSameCode(backResult, 1)) return { hasPassed: true }
    if (isSameCode(backResult, 0)) return { hasPassed: false, reason: statusText }
  }
  return { hasPassed: false }
}

export const handFaceResultBack = ({ hasPassed }: FaceResult) =>
  storage.set(HAND_BACK, hasPassed ? 'success' : 'failed')

function take(key: string) {
  const status = storage.get<string>(key)
  storage.remove(key)
  return status
}

/** How the check went that the user has just come back from, if he has. It is told once. */
export function takeFaceResult(isWanted: () => boolean): Promise<FaceResult> | FaceResult | undefined {
  const [found, reported] = [take(HAND_BACK), take(REPORTED)]
  if (found) return { hasPassed: found === 'success' }
  if (reported === 'success') return pollFaceResult(isWanted)
  return reported ? { hasPassed: false } : undefined
}
