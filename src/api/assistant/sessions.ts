/*
 * Reads, changes and removes the stored conversations of the gateway. Its answers vary in shape,
 * so the types leave nearly every field optional, and `sessionIdOf` and `list` settle the id and
 * the wrapping of the list. Calls on a single session build their address through `pathOf`, which
 * refuses an empty id.
 */
import { assistantDelete, assistantGet, assistantPatch } from './gateway'

type Time = string | number

/** The gateway's versions have several names for a session's id, title and times. */
export interface Session {
  sessId?: string
  sessionId?: string
  id?: string
  sessTitle?: string
  title?: string
  latestMsgSumm?: string
  updatedAt?: Time
  lastUpdateTime?: Time
  createdAt?: Time
  createTime?: Time
  /** 1: pinned. */
  topFlag?: number | string
  msgCnt?: number
  messages?: StoredMessage[] | { list?: StoredMessage[] }
}

export interface StoredMessage {
  msgId?: string
  /** "system", "assistant", or the user. */
  msgRoleName?: string
  createTime?: Time
  /**
   * Unchecked, as the gateway stored it.
   */
  followUps?: unknown
  msgCont?: StoredContent[]
}

export interface StoredContent {
  /** "text", "markdown", "card", "image", "audio" or "file". */
  type: string
  content?: unknown
  downloadUrl?: string
  fileId?: string
  name?: string
  mimeType?: string
  duration?: number
  size?: number
}

export type SessionChange = Pick<Session, 'topFlag' | 'sessTitle'>

type SessionList = Session[] | Partial<Record<'list' | 'records' | 'rows', Session[]>>

const SESSIONS = '/api/v1/sessions'

/**
 * An empty id would leave the address of the whole collection with a slash. The callers are async,
 * so this throw reaches them as a rejection.
 */
function pathOf(id: string) {
  if (!id) throw new Error('会话 id 为空')
  return `${SESSIONS}/${id}`
}

/**
 * The first name with a value wins, and a number becomes text. The result is empty when there is
 * none.
 */
export const sessionIdOf = (session: Session) =>
  String(session.sessId || session.sessionId || session.id || '')

export const sessionApi = {
  async list(pageCode?: string) {
    const answer = await assistantGet<SessionList>(SESSIONS, { page: 1, size: 50, pageCode })
    const sessions = Array.isArray(answer) ? answer : (answer?.list ?? answer?.records ?? answer?.rows ?? [])
    // Sessions without an id are left out, since they could be neither opened, changed nor
    // removed.
    return sessions.filter(sessionIdOf)
  },
  detail: async (id: string) => assistantGet<Session>(pathOf(id), { withMessages: true, messageSize: 200 }),
  update: async (id: string, change: SessionChange) => assistantPatch(pathOf(id), change),
  remove: async (id: string) => assistantDelete(pathOf(id)),
}
