/*
 * Streams the reply to a chat message as server-sent events. The whole reply is prepared first,
 * then sent as a "thinking" frame, the pieces of text and cards, and "done". The user's message is
 * noted during preparation, but the assistant's only after all pieces are out, so a reply that
 * breaks off leaves the question alone in the talk. A mishap queued through the control is used up
 * by the next reply.
 */
import { RESPONSE_ALREADY_SENT } from '@hono/node-server/utils/response'
import { randomUUID } from 'node:crypto'
import type { ServerResponse } from 'node:http'
import { setTimeout as wait } from 'node:timers/promises'
import type { ChatPart, ChatRequest } from '../../../src/api/assistant/chat-types'
import type { StoredContent } from '../../../src/api/assistant/sessions'
import { Refusal } from '../../answer'
import { area } from '../../area'
import type { Account } from '../../people/people'
import type { World } from '../../server/world'
import { identityOf, type GatewayRoutes } from './envelope'
import { photoAddress } from './photos'
import { answerTo } from './questions'
import talks, { ownTalk, type Talk } from './sessions'
import { followUpsTo } from './suggestions'

interface Frame {
  event: 'thinking' | 'message' | 'done' | 'error'
  payload?: object
}

const THINKING_TIME = 400
const PIECE_TIME = 25
/** A long text comes in larger pieces. */
const MOST_PIECES = 100

const mishaps = area({ seed: () => [] as Record<string, string>[] })

/**
 * What happens to the next reply, `after` so many pieces of it (else half of them):
 *
 *   /control/reply?break=1               the connection breaks
 *   /control/reply?stall=5000&after=0    nothing comes for five seconds
 *   /control/reply?error=服务繁忙&code=500   it ends with an "error" frame; code 5000 is the business's own answer
 *   /control/reply?text=**你好**&times=3    it says this, whatever was asked
 */
mishaps.control('reply', ({ state, query }) => void state.push(query))

export default mishaps

function piecesOf(text: string) {
  // 40 characters give 10 pieces of 4, while 1000 give 100 pieces of 10.
  const size = Math.max(4, Math.ceil(text.length / MOST_PIECES))
  // The "s" flag lets the dot match line breaks, which would otherwise be lost, and "u" keeps a
  // surrogate pair in one piece. An empty text matches nothing and gives no pieces.
  return text.match(new RegExp(`.{1,${size}}`, 'gsu')) ?? []
}

/**
 * A submitted card leaves no content in the talk. An image is kept as a reference, and asking for
 * its address refuses a file that isn't the user's.
 */
function contentOf(world: World, user: Account, part: ChatPart): StoredContent[] {
  if (part.type === 'card') return []
  if (part.type === 'text') return [part]
  return [{ type: part.type, fileId: part.fileId, downloadUrl: photoAddress(world, user, part.fileId) }]
}

/**
 * Appends at the end, which keeps the order that lastTimeOf and the message window of a session
 * rely on.
 */
function note(talk: Talk, msgRoleName: string, msgCont: StoredContent[], followUps?: object) {
  talk.messages.push({
    msgId: `msg_${randomUUID()}`,
    msgRoleName,
    createTime: Date.now(),
    msgCont,
    followUps,
  })
}

/**
 * A named session must be the user's own. Otherwise a new talk is stored at once, titled with the
 * first 18 characters of the text, or as a picture if there is none.
 */
function talkOf(world: World, user: Account, { sessId, pageCode }: ChatRequest, text: string) {
  if (sessId) return ownTalk(world, user, sessId)
  const title = text.slice(0, 18) || '[图片]'
  const talk: Talk = { id: `sess_${randomUUID()}`, loginId: user.loginId, pageCode, title, messages: [] }
  world.of(talks).push(talk)
  return talk
}

/** The frames of the reply, and how to keep it once they are all out. A list's further pages aren't kept. */
function prepare(world: World, user: Account, request: ChatRequest, dictated?: string) {
  const parts = request.messages
  const asked = parts.flatMap(part => (part.type === 'text' ? [part.content] : [])).join('\n')
  const talk = talkOf(world, user, request, asked)
  const isPaging = parts.some(part => part.type === 'card' && part.card.actionId === 'QUERY_PAGE')
  // Noted before the answer is sought, so a question whose answer is refused still stands in the
  // talk.
  if (!isPaging)
    note(
      talk,
      'user',
      parts.flatMap(part => contentOf(world, user, part)),
    )

  // A dictated text bypasses the table of questions and so brings no cards. An empty one counts as
  // none.
  const reply = dictated ? { text: dictated } : answerTo({ ...world, user, text: asked, parts })
  const { text = '' } = reply
  const followUps = followUpsTo(asked, reply.followUps)
  // The order of the spread matters: a card's own id replaces the new one, while the upper-case
  // type replaces the card's, as query_summary becomes QUERY_SUMMARY. A cardId key set to
  // undefined would also win, which is why listReply leaves the key out.
  const cards = (reply.cards ?? []).map(card => ({
    type: 'card',
    content: { cardId: `card_${randomUUID()}`, ...card, cardType: card.cardType.toUpperCase() },
  }))
  const pieces = [...piecesOf(text).map(content => ({ type: 'text', content })), ...cards]
  return {
    sessId: talk.id,
    pieces,
    ending: { finalText: text, followUps },
    isPaging,
    keep: () =>
      isPaging || note(talk, 'assistant', [{ type: 'markdown', content: text }, ...cards], followUps),
  }
}

/**
 * The blank line ends the event, and JSON escapes line breaks, so the data stays on one line. The
 * promise also resolves when the write fails, so callers must check `destroyed` themselves.
 */
const write = (outgoing: ServerResponse, { event, payload }: Frame, sessId?: string) =>
  new Promise(sent =>
    outgoing.write(`event: ${event}\ndata: ${JSON.stringify({ sessId, payload })}\n\n`, sent),
  )

async function reply(outgoing: ServerResponse, world: World, user: Account, request: ChatRequest) {
  // Taken before the reply is prepared, so a refused message uses it up as well.
  const mishap = world.of(mishaps).shift() ?? {}
  const dictated = mishap.text?.repeat(Number(mishap.times ?? 1))
  const { sessId, pieces, ending, isPaging, keep } = prepare(world, user, request, dictated)
  const send = (frame: Frame) => write(outgoing, frame, sessId)
  async function sendPieces(some: object[]) {
    for (const payload of some) {
      // Checked before each piece, so sending stops soon after the client has gone.
      if (outgoing.destroyed) return
      await send({ event: 'message', payload })
      await wait(PIECE_TIME)
    }
  }

  await send({ event: 'thinking' })
  if (!isPaging) await wait(THINKING_TIME)
  // Half is rounded down: 7 pieces turn after 3. An `after` of "0" is not missing, so the mishap
  // then comes before the first piece.
  const turn = Number(mishap.after ?? pieces.length >> 1)
  await sendPieces(pieces.slice(0, turn))
  if (mishap.break) return void outgoing.destroy()
  if (mishap.error)
    return send({ event: 'error', payload: { code: Number(mishap.code ?? 500), message: mishap.error } })
  // With `ref: false` a long stall doesn't keep the process alive.
  if (mishap.stall) await wait(Number(mishap.stall), undefined, { ref: false })
  await sendPieces(pieces.slice(turn))
  if (outgoing.destroyed) return
  // Comes before "done", so a client that reloads the talk on that frame finds the reply in it.
  keep()
  return send({ event: 'done', payload: ending })
}

export const streamRoutes: GatewayRoutes = (app, world) => {
  app.post('/chat/stream', async ({ req, json, env: { outgoing }, var: { user } }) => {
    const request = await req.json<ChatRequest>()
    const { operatorId, companyId } = identityOf(user)
    if (request.userId !== operatorId || request.companyId !== companyId)
      return json({ code: 403, message: '用户身份与登录不符' }, 403)

    // From here on the status is fixed at 200, so later failures can only be told in an "error"
    // frame. The identity check must therefore come first.
    outgoing.writeHead(200, { 'content-type': 'text/event-stream', 'access-control-allow-origin': '*' })
    await reply(outgoing, world, user, request).catch((error: unknown) => {
      // A refusal's message is meant for the user and is sent. Any other error is logged, and the
      // frame carries an empty message.
      if (!(error instanceof Refusal)) console.error('sandbox:', error)
      const message = error instanceof Refusal ? error.message : ''
      return write(outgoing, { event: 'error', payload: { code: 400, message } })
    })
    outgoing.end()
    // Tells Hono's Node adapter that the response was written directly, so it doesn't send one of
    // its own.
    return RESPONSE_ALREADY_SENT
  })
}
