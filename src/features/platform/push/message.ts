import { isRecord } from '@/utils/records'
import { asText } from '@/utils/text'

/** As it comes from the push service. What it says may lie in each field, as a record or as its JSON text. */
export interface PushMessage {
  messageId?: unknown
  title?: unknown
  content?: unknown
  payload?: unknown
}

type Fields = Record<string, unknown>

/** The record itself, or the one in a JSON text; that may lie in a JSON text again. */
export function recordIn(value: unknown, wrappings = 2): Fields {
  if (typeof value !== 'string') return isRecord(value) ? value : {}
  if (!wrappings) return {}
  try {
    return recordIn(JSON.parse(value), wrappings - 1)
  } catch {
    return {}
  }
}

const firstOf = (...values: unknown[]) => values.map(asText).find(Boolean) ?? ''

const TELLING = ['plfUserId', 'userBaseId', 'loginId', 'messageId', 'content', 'templateTitle']
const tells = (fields: Fields) => TELLING.some(name => fields[name])

function dataOf({ payload, content }: PushMessage) {
  const data = recordIn(payload)
  const more = recordIn(content)
  return !tells(data) && tells(more) ? { ...data, ...more } : data
}

/** Whom it is for; '' where it doesn't say. */
export function targetOf(message: PushMessage) {
  const data = dataOf(message)
  const event = recordIn(data.eventData)
  const intent = recordIn(event.intentConfig)
  const inner = recordIn(data.payload)
  return {
    userBaseId: firstOf(
      data.plfUserId,
      data.userBaseId,
      data.receiverId,
      data.receiver,
      data.targetPlfUserId,
      ...[event, intent, inner].flatMap(({ plfUserId, userBaseId }) => [plfUserId, userBaseId]),
    ),
    loginId: firstOf(data.loginId, data.targetLoginId, event.loginId, inner.loginId),
  }
}

/** The same for two copies of one message; '' when they can't be told. */
export function keyOf(message: PushMessage) {
  const { messageId, msgId, templateCode, templateTitle, content } = dataOf(message)
  const template = templateCode || templateTitle
  return firstOf(
    messageId,
    msgId,
    message.messageId,
    template && content && `${template}:${content}`,
    content,
  )
}

/** What the phone shows of it. */
export function noticeOf(message: PushMessage) {
  const data = dataOf(message)
  const text = typeof message.content === 'string' && !/^\s*\{/.test(message.content) && message.content
  return {
    title: firstOf(data.templateTitle, data.title, message.title, '新消息'),
    text: firstOf(data.content, text || '您有一条新消息'),
  }
}

const pathOf = ({ path, url, h5 }: Fields) => firstOf(path, url, h5)

/** Where it leads: a page of the app, a web address or nowhere (''). The title is for a web page. */
export function routeOf({ payload, content }: PushMessage) {
  const given = recordIn(payload)
  const data = Object.keys(given).length ? given : recordIn(recordIn(content).payload)
  const event = recordIn(data.eventData)
  const { path, h5 } = recordIn(event.intentConfig)
  const inner = recordIn(data.payload)
  return {
    path: firstOf(path, h5, pathOf(data), pathOf(inner)),
    title: firstOf(data.title, recordIn(event.payload).title, event.title, inner.title),
  }
}
