import { getLiveToken } from '@/api/account/real-names'
import { askAtRoot } from '@/components/floating/ask-at-root'
import { documentPage } from '@/features/account/pages'
import { stopWith, type Step } from '@/hooks/command/step'
import { readRecord, storage } from '@/kit/storage'
import { getActivityH5Url } from '@/service'
import { openLiveCertification, takeFaceCheck } from '../live-certification'
import FaceConsentDialog from './FaceConsentDialog.vue'

/** Storage key: whose face is being checked. The app may be closed meanwhile. */
const CACHE = 'face_verify_delegation_cache'

interface FacePerson {
  userId: string
  name: string
  idcard: string
  phone: string
}

/** Asks for consent and opens the check. `note` is what the caller wants back when the check has passed. */
export async function startFaceVerification(step: Step, person: FacePerson, note: object = {}) {
  const { name, idcard } = person
  step.demandUser()
  await step.ask(askAtRoot<true>(FaceConsentDialog, { idCardNo: idcard }, documentPage.path))
  const { model, message } = await step.wait(getLiveToken(person))
  const { token, serialNumber, callbackEnv } = model ?? {}
  if (!token || !serialNumber) return stopWith(message || '人脸识别暂不可用，请稍后重试')

  step.demandUser()
  storage.set(CACHE, { ...note, ...person, serialNumber })
  await openLiveCertification({
    name,
    idcard,
    token,
    serialNumber,
    backUrl: `${getActivityH5Url('LIVE_CERTIFICATION')}?from=live`,
    callBackUrlSeq: callbackEnv || '3',
    source: 'web',
    isBackVideo: '2',
    navigateType: '1',
    allowBack: '0',
  })
}

/** The check that was started here for this ID number, if it has passed. It is handed out once. */
export function takePassedFaceVerification<Note extends object>(idcard: string) {
  const check = readRecord<FacePerson & Note & { serialNumber: string }>(CACHE)
  if (!check) return undefined
  storage.remove(CACHE)
  const isWhole = check.serialNumber && check.name && check.phone && idcard && check.idcard === idcard
  return takeFaceCheck() && isWhole ? (check as FacePerson & Note) : undefined
}
