import { aiClientType, resolveAiUrl } from '@/configs/ai-gateway'
import { request } from '@/kit/network'
import type { ChatIdentity, ChatPart, ChatRequest, ReplyEvent, SuggestionClickRef } from './chat-types'
import { CHAT_FAILED, createReplyReader } from './frames'
import { appendFuncId, gatewayHeaders, makeClientId, NO_NETWORK, statusFailure } from './gateway'

export interface ChatContext {
  identity: ChatIdentity
  sessionId?: string
  pageCode?: string
  suggestion?: SuggestionClickRef
}

const buildChatRequest = (
  parts: ChatPart[],
  { identity, sessionId, pageCode, suggestion }: ChatContext,
): ChatRequest => ({
  sessId: sessionId || undefined,
  pageCode,
  clientMsgId: makeClientId('msg'),
  ...identity,
  agentClusterTypeName: 'shipper',
  messages: parts.map(part =>
    part.type === 'card'
      ? { ...part, card: { ...part.card, cardType: part.card.cardType.toUpperCase() } }
      : part,
  ),
  extInfo: {
    channel: 'h5',
    client: 'shipper-app',
    clientType: aiClientType,
    freshSession: !sessionId,
    suggestion,
  },
})

/**
 * Says something to the assistant, and hears the reply as it comes. Resolves at its end, however that came: a failed
 * request is heard as an "error", like one that the gateway tells of. Nothing is heard after `signal` has stopped it.
 */
export async function streamChat(
  parts: ChatPart[],
  context: ChatContext,
  hear: (event: ReplyEvent) => void,
  signal: AbortSignal,
) {
  if (signal.aborted) return
  const address = resolveAiUrl('/api/v1/chat/stream')
  const reader = createReplyReader()
  const heard = new Set<ReplyEvent['type']>()
  function tell(events: ReplyEvent[]) {
    for (const event of events) {
      heard.add(event.type)
      if (!signal.aborted) hear(event)
    }
  }
  const task = request({
    url: appendFuncId(address),
    method: 'POST',
    header: { Accept: 'text/event-stream', 'X-Client-Type': aiClientType, ...gatewayHeaders() },
    data: buildChatRequest(parts, context),
    onChunk: bytes => tell(reader.read(bytes)),
  })
  signal.addEventListener('abort', task.abort)
  const failure = await task.then(
    ({ status }) => statusFailure(status),
    () => NO_NETWORK,
  )
  signal.removeEventListener('abort', task.abort)
  // After "done" the reply is complete, even if the connection then fails.
  if (failure && !heard.has('done')) return tell([{ type: 'error', message: `${failure} [${address}]` }])
  tell(reader.end())
  // A reply without content is a failure: the gateway timed out, or a Wi-Fi login page has answered.
  if ([...heard].every(type => type === 'session')) tell([{ type: 'error', message: CHAT_FAILED }])
}
