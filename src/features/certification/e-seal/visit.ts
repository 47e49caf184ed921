// The agreement and the face check are pages of the e-sign service. Both end on a page of the platform, which tells
// the app that the visit is complete.
import type { H5Message } from '@/features/h5/view/message'
import { getActivityH5Url } from '@/service'
import { generateUuid } from '@/utils/crypto/uuid'
import { parseRecord } from '@/utils/json'
import { buildUrlWithQuery } from '@/utils/routes/page-stack'
import { isWebAddress } from '@/utils/routes/web-address'

export type VisitScene = 'agreement' | 'face'

export interface Visit {
  scene: VisitScene
  sessionId: string
  url: string
  /** Leads away from the service's page. */
  end: (isCompleted: boolean) => Promise<unknown>
}

const COMPLETED = { agreement: 'eSealAgreementCompleted', face: 'eSealFaceCompleted' }
const DEEPEST_WRAPPING = 5

/** A visit's id, and where the service sends the user at its end. */
export function newVisitAddress(scene: VisitScene) {
  const sessionId = generateUuid()
  const callback = buildUrlWithQuery(getActivityH5Url('E_SEAL_CALLBACK'), {
    scene,
    sessionId,
    host: 'native',
  })
  return { sessionId, redirectUrl: `${callback}&hostOrigin=` }
}

let awaited: Visit | undefined

/** Call it before opening the visit's page. It replaces a visit whose page never opened. */
export const beginVisit = (visit: Visit) => void (awaited = visit)

/** Hands the visit to its page, once. */
export function takeVisit(scene?: string, sessionId?: string) {
  const visit = awaited
  if (!visit || visit.scene !== scene || visit.sessionId !== sessionId) return undefined
  awaited = undefined
  return visit
}

export const completes = ({ type, data }: H5Message, { scene, sessionId }: Visit) =>
  type === COMPLETED[scene] && data.sessionId === sessionId

/** The message may come as JSON text, and wrapped in `data` more than once. */
export function parseEsealMessage(posted: unknown, depth = 1): H5Message | undefined {
  const message: { type?: unknown; data?: unknown } | undefined =
    typeof posted === 'string' ? parseRecord(posted) : Object(posted)
  if (!message || depth > DEEPEST_WRAPPING) return undefined
  if (!message.type) return parseEsealMessage(message.data, depth + 1)

  const type = Object.values(COMPLETED).find(known => known === message.type)
  const { sessionId }: { sessionId?: unknown } = Object(message.data)
  return type && typeof sessionId === 'string' ? { type, data: { sessionId } } : undefined
}

/** Undefined for what is no web address. */
export function withFaceToken(address: string, faceToken?: string) {
  if (!isWebAddress(address)) return undefined
  if (!faceToken) return address
  return address.replace(/^[^#]*/, page =>
    /[?&]faceToken=/.test(page)
      ? page.replace(/([?&]faceToken=)[^&]*/, `$1${encodeURIComponent(faceToken)}`)
      : buildUrlWithQuery(page, { faceToken }),
  )
}
