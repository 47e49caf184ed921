/*
 * Turns the bytes of a streamed reply into events, in the order they arrive. `read` decodes a
 * chunk, cuts it into frames at blank lines and maps each frame to at most a session and one more
 * event; the tail waits in `unfinished` for the next chunk. The decoder, that tail and two flags
 * belong to a single reply, so each reply needs its own reader, with its chunks in order and `end`
 * after the last.
 */
import { parseRecord } from '@/utils/json'
import { isRecord } from '@/utils/records'
import { asText } from '@/utils/text'
import type { ReplyEvent } from './chat-types'
import { ifText, parseAssistantCard, parseFollowUps } from './reply-parts'

type Fields = Record<string, unknown>

export const CHAT_FAILED = '对话失败'

/** An "error" that is the business's answer, such as "no right to see this". */
const BUSINESS_REPLY = 5000

/** Reads the bytes of one reply, wherever they are cut: within a frame, a line end or a character. */
export function createReplyReader() {
  const decoder = new TextDecoder()
  let unfinished = ''
  let endedWithReturn = false
  let hasBusinessReply = false

  function takeFrames(text: string) {
    // A chunk that holds just the start of a character decodes to nothing. Going on would clear
    // `endedWithReturn`, though the next text may still begin with the "\n" of a cut "\r\n".
    if (!text) return []
    // After "a\r" the return already counts as a line end, so the "\n" of a following "\nb" is
    // dropped; else a false blank line would split the frame.
    const rest = endedWithReturn ? text.replace(/^\n/, '') : text
    endedWithReturn = text.endsWith('\r')
    const frames = (unfinished + rest.replace(/\r\n?/g, '\n')).split('\n\n')
    unfinished = frames.pop() ?? ''
    return frames
  }

  function eventsOf(frame: string): ReplyEvent[] {
    const data = parseRecord<Fields>(valuesOf(frame, 'data:').join(''))
    if (!data) return []
    // The last "event:" line wins, then the name inside the data.
    const name = valuesOf(frame, 'event:').at(-1) || asText(data.event) || 'message'
    const id = asText(data.sessId || data.sessionId)
    const event = eventOf(name, data, isRecord(data.payload) ? data.payload : data)
    return [...(id ? [{ type: 'session', id } as const] : []), ...(event ? [event] : [])]
  }

  function eventOf(name: string, data: Fields, payload: Fields): ReplyEvent | undefined {
    if (name === 'message') return messageOf(payload)
    if (name === 'done') {
      const finalText = ifText(data.finalText) || ifText(payload.finalText) || undefined
      return { type: 'done', finalText, followUps: parseFollowUps(payload.followUps) }
    }
    if (name !== 'error') return undefined
    const message = asText(payload.message)
    if (Number(payload.code) !== BUSINESS_REPLY) return { type: 'error', message: message || CHAT_FAILED }
    // Only the first business answer of a reply is heard, so a later one can't replace it.
    if (!message || hasBusinessReply) return undefined
    hasBusinessReply = true
    return { type: 'text', text: message, mode: 'replace' }
  }

  return {
    read: (bytes: Uint8Array) => takeFrames(decoder.decode(bytes, { stream: true })).flatMap(eventsOf),
    /** The last frame may lack its blank line. */
    end: () => eventsOf(unfinished + decoder.decode()),
  }
}

const valuesOf = (frame: string, field: string) =>
  frame
    .split('\n')
    .filter(line => line.startsWith(field))
    .map(line => line.slice(field.length).trim())

function messageOf({ type, content, mode }: Fields): ReplyEvent | undefined {
  if (type === 'card') {
    const card = parseAssistantCard(content)
    return card && { type: 'card', card }
  }
  // An empty string still passes as text; with mode "replace" it carries an empty replacement.
  if (typeof content !== 'string') return undefined
  return { type: 'text', text: content, mode: mode === 'replace' ? 'replace' : 'append' }
}
