// What the gateway has stored, as the side menu and the thread show it.
import { ifText, parseAssistantCard, parseFollowUps } from '@/api/assistant/reply-parts'
import { sessionIdOf, type Session, type StoredContent, type StoredMessage } from '@/api/assistant/sessions'
import { formatDate, latestFirst, readDate } from '@/utils/dates'
import { cutText } from '@/utils/text'
import { withCard, type ChatMessage, type MediaAttachment } from '../conversation/messages'

export interface SessionListItem {
  id: string
  title: string
  time: string
  pinned: boolean
}

const JUST_NOW = '刚刚'

/**
 * A Windows line break is matched as a whole, so it gives one space and not two.
 */
export const oneLine = (text: string) => text.replace(/\r\n?|\n/g, ' ')

/**
 * Empty strings fall through to the next field just as missing ones do. The flag may be a number
 * or a string, so "1" and 1 both mean pinned.
 */
export const rowOf = (session: Session): SessionListItem => ({
  id: sessionIdOf(session),
  title: oneLine(session.sessTitle || session.title || session.latestMsgSumm || '新对话'),
  time:
    formatDate(
      session.updatedAt || session.lastUpdateTime || session.createdAt || session.createTime,
      'M月D日',
    ) || JUST_NOW,
  pinned: Number(session.topFlag) === 1,
})

/** For a conversation that no list has told of yet. */
export function newRow(id: string, { text, media = [] }: ChatMessage): SessionListItem {
  // For a message without text. One item that isn't an image is enough for "[文件]".
  const title = cutText(text, 18) || (media.every(({ kind }) => kind === 'image') ? '[图片]' : '[文件]')
  return { id, title: oneLine(title), time: JUST_NOW, pinned: false }
}

/**
 * Used both for the order and for the check of the day, so the two can't disagree.
 */
const timeOf = (session: Session) =>
  session.lastUpdateTime || session.updatedAt || session.createTime || session.createdAt

/**
 * Sorts first, so of several sessions from today the newest is found, whatever order they came in.
 */
export const todaysSession = (sessions: Session[]): Session | undefined =>
  latestFirst(sessions, timeOf).find(session => readDate(timeOf(session)).isSame(Date.now(), 'day'))

/**
 * The messages come either as a list or as an object that holds one. An empty result is fine for a
 * session that counts no messages, but an error where the count says there are some, so that a
 * loss isn't shown as an empty conversation.
 */
export function messagesOf({ messages, msgCnt = 0 }: Session) {
  const stored = Array.isArray(messages) ? messages : (messages?.list ?? [])
  const thread = stored.filter(({ msgRoleName }) => msgRoleName !== 'system').map(messageOf)
  if (!thread.length && msgCnt > 0) throw new Error('历史消息为空')
  return thread
}

function messageOf(
  { msgId, msgRoleName, createTime, followUps, msgCont = [] }: StoredMessage,
  index: number,
): ChatMessage {
  // Whatever isn't the assistant's shows as the user's. System messages are already gone.
  const isReply = msgRoleName === 'assistant'
  // Keeps the order in which the contents were stored, not that of the types asked for.
  const contents = (...types: string[]) =>
    msgCont.filter(({ type }) => types.includes(type)).map(({ content }) => content)
  // The made-up id is the place in the thread, so it stays the same when the same history is
  // loaded again. Cards that can't be parsed are dropped, and a later card with a known id
  // replaces the earlier one.
  return {
    id: msgId || `history-${index}`,
    role: isReply ? 'assistant' : 'user',
    createdAt: createTime ? readDate(createTime).valueOf() : Date.now(),
    text: contents('text', 'markdown').filter(ifText).join('\n'),
    media: msgCont.flatMap(mediaOf),
    cards: contents('card')
      .flatMap(content => parseAssistantCard(content) ?? [])
      .reduce(withCard, []),
    followUps: isReply ? parseFollowUps(followUps) : undefined,
  }
}

/**
 * Gives a list of one or none, so that `flatMap` drops texts, cards and media that can't be found.
 */
function mediaOf({ type: kind, content, downloadUrl, mimeType, ...file }: StoredContent): MediaAttachment[] {
  if (kind !== 'image' && kind !== 'audio' && kind !== 'file') return []
  const url = downloadUrl || ifText(content) || ''
  // Either an address or a file id is enough to keep it.
  return url || file.fileId ? [{ ...file, kind, url, mime: mimeType }] : []
}
