/*
 * Runs the conversation against a mocked network layer whose streams the tests drive by hand. A
 * request adds an entry to `streams`, through which a test reads the body that was sent, feeds
 * events in, and then ends or cuts the connection. The entries are in the order of the requests,
 * so `streams[1]` belongs to the second one, and `beforeEach` starts the list anew. A `tick` is
 * needed between a call and its stream, because the identity is awaited before the request is
 * made.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { effectScope } from 'vue'
import type { ChatRequest } from '@/api/assistant/chat-types'
import { request, type RequestTask } from '@/kit/network'
import { shownToast, toast } from '@/kit/toast'
import { chatIdentity } from '../identity'
import { interactiveMessage, needsDivider, type ChatMessage } from './messages'
import { useConversation } from './useConversation'

// Without a factory both modules are automocked, so `request` and `chatIdentity` do nothing until
// `beforeEach` gives them an implementation.
vi.mock('@/kit/network')
vi.mock('../identity')

/** Streams that go on, even when they are told to stop. */
let streams: {
  body: ChatRequest
  say: (event: string, payload: object) => void
  end: () => Promise<void>
  cut: () => Promise<void>
}[]
/**
 * A timer fires after the promise callbacks that are already waiting, so one tick lets a chain of
 * awaits run through.
 */
const tick = () => new Promise<void>(resolve => setTimeout(resolve))
/**
 * The scope is needed for the `onScopeDispose` in `useConversation`. `run` is typed as possibly
 * undefined, hence the assertion.
 */
const start = () => effectScope().run(() => useConversation(() => undefined))!

beforeEach(() => {
  streams = []
  toast.close()
  vi.mocked(chatIdentity).mockResolvedValue({ userId: 'u', tenantId: 't', companyId: 'c' })
  vi.mocked(request).mockImplementation(({ data, onChunk }) => {
    const task = new Promise((resolve, reject) =>
      streams.push({
        body: data as ChatRequest,
        // Each call is one whole server-sent event: a data line, closed by an empty line.
        say: (event, payload) =>
          onChunk!(new TextEncoder().encode(`data: ${JSON.stringify({ event, ...payload })}\n\n`)),
        end: () => (resolve({ status: 200 }), tick()),
        cut: () => (reject(new Error('network error')), tick()),
      }),
    )
    return Object.assign(task, { abort() {} }) as RequestTask
  })
})

test('a late reply writes neither its words nor its session into the next conversation', async () => {
  const chat = start()
  void chat.send({ text: '旧的' })
  // A reply outside any turn, which hangs on the conversation's own signal instead of the one that
  // `stop` aborts. `open` has to silence both kinds.
  const paging = chat.runReply([], () => {})
  await tick()
  chat.open()
  for (const stream of streams) {
    stream.say('message', { sessId: 'old', content: '迟到' })
    await stream.end()
  }
  expect([chat.thread.value, chat.sessionId.value, await paging]).toEqual([[], '', false])
})

test('the end of a stopped reply does not unlock the next', async () => {
  const chat = start()
  void chat.send({ text: '一' })
  // Dropped without a trace, since the first `send` has locked the conversation before its first
  // await.
  void chat.send({ text: '太早' })
  await tick()
  chat.stop()
  void chat.send({ text: '二' })
  // The first turn finishes only now, while the second is being written. It may remove its own
  // empty reply, but must leave the lock alone.
  await streams[0].end()
  expect(chat.isSending.value).toBe(true)
  expect(chat.thread.value.map(({ text }) => text)).toEqual(['一', '二', ''])
})

test('a refused card can be used again; an accepted one stays submitted', async () => {
  const card = { cardId: 'c1', cardType: 'recognized_entity_confirmation' }
  const chat = start()
  chat.open('s1', [{ id: 'm1', role: 'assistant', createdAt: 0, text: '', cards: [card] }])
  const status = () => chat.thread.value[0].cards[0].status

  void chat.submitCard({ ...card, actionId: 'CONFIRM', data: { displayText: '苏B12345' } }, () => '到哪了')
  await tick()
  expect(status()).toBe('submitted')
  // The plate number goes into the text part, while the card part carries only what the user
  // typed. The type leaves in capitals, though it was given in small letters.
  expect(streams[0].body.messages).toMatchObject([
    { type: 'text', content: '苏B12345\n到哪了' },
    { type: 'card', content: '到哪了', card: { cardType: 'RECOGNIZED_ENTITY_CONFIRMATION' } },
  ])
  // An error event fails the turn although the connection then ends normally.
  streams[0].say('error', { code: 400, message: '已过期' })
  await streams[0].end()
  expect([status(), shownToast.value?.text, interactiveMessage(chat.thread.value)?.id]).toEqual([
    'pending',
    '已过期',
    'm1',
  ])

  void chat.retry()
  await tick()
  streams[1].say('message', { content: '查询中' })
  streams[1].say('message', { content: '在途', mode: 'replace' })
  await streams[1].end()
  expect(status()).toBe('submitted')
  // The empty first text is the message `m1` that holds the card. The retry has replaced the
  // failed question instead of adding a second one, and the `replace` chunk has overwritten "查询中".
  expect(chat.thread.value.map(({ text }) => text)).toEqual(['', '苏B12345\n到哪了', '在途'])
})

// A normal end counts as a success only once some content has come, and a broken connection is
// forgiven only after `done`.
test.each([
  { last: 'thinking', ending: 'end', canRetry: true },
  { last: 'message', ending: 'end', canRetry: false },
  { last: 'message', ending: 'cut', canRetry: true },
  { last: 'done', ending: 'cut', canRetry: false },
] as const)(
  'a reply with its $ending after $last has failed: $canRetry',
  async ({ last, ending, canRetry }) => {
    const chat = start()
    void chat.send({ text: '你好' })
    await tick()
    streams[0].say(last, { sessId: 's1', content: '您好', finalText: '您好' })
    await streams[0][ending]()
    expect(chat.canRetry.value).toBe(canRetry)
  },
)

test('without an identity nothing is sent, and the question stays', async () => {
  vi.mocked(chatIdentity).mockRejectedValue(new Error('没有身份'))
  const chat = start()
  await chat.send({ text: '你好' })
  // The empty reply is removed, so the failure is marked on the question.
  expect(streams).toEqual([])
  expect(chat.thread.value).toMatchObject([{ text: '你好', hasFailed: true }])
})

// The limit of 300,000 ms is itself included. A time that can't be read gives NaN, which compares
// as false and so gets no divider.
test.each([
  [299_999, false],
  [300_000, true],
  [NaN, false],
])('a message %d ms after the last gets a divider: %s', (createdAt, gets) => {
  expect(needsDivider({ createdAt } as ChatMessage, { createdAt: 0 } as ChatMessage)).toBe(gets)
})
