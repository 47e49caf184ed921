/*
 * Feeds hand-written frames to a reply reader and compares the events that come out. `read` plays
 * the network: it encodes a text, hands it over in slices and closes the reader. `frame` wraps a
 * payload the way the gateway does, so that a test states only what matters to it. Keys that are
 * undefined don't count for `toEqual`, which is why the expected events leave them out.
 */
import { expect, test } from 'vitest'
import { createReplyReader } from './frames'

/**
 * Slices are counted in bytes, so a size of 1 also cuts through Chinese characters and the emoji.
 * With Infinity the whole text is one slice, and the loop ends after it.
 */
function read(text: string, size = Infinity) {
  const reader = createReplyReader()
  const bytes = new TextEncoder().encode(text)
  const events = []
  for (let start = 0; start < bytes.length; start += size)
    events.push(...reader.read(bytes.slice(start, start + size)))
  return [...events, ...reader.end()]
}

const frame = (event: string, payload: object) => `event: ${event}\ndata: ${JSON.stringify({ payload })}\n\n`

test.each(['\n', '\r\n', '\r'])('a reply reads the same wherever it is cut (line end %j)', lineEnd => {
  // Each piece ends its own line and `join` adds the blank one, except after the last: that frame
  // stays open until `end`. The "thinking" frame yields just its session, the one without JSON
  // nothing.
  const text = [
    'event: thinking\ndata: {"sessId":"s1"}\n',
    ': a comment\ndata: {"content":\ndata: "货源🚚"}\n',
    'data: no JSON\n',
    'event: message\ndata: {"payload":{"content":"运单","mode":"replace"}}\n',
    'data: {"event":"done","finalText":"完"}',
  ]
    .join('\n')
    .replaceAll('\n', lineEnd)
  for (const size of [1, 2, 3, 7, Infinity]) {
    expect(read(text, size)).toEqual([
      { type: 'session', id: 's1' },
      { type: 'text', text: '货源🚚', mode: 'append' },
      { type: 'text', text: '运单', mode: 'replace' },
      { type: 'done', finalText: '完' },
    ])
  }
})

test("the business's first answer becomes the text; any other error is one", () => {
  // The code counts as text or as number. The second 5000 is dropped, and 500 without a message
  // gets the general one.
  const errors = [{ code: '5000', message: '无权查看' }, { code: 5000, message: '再说一次' }, { code: 500 }]
  expect(read(errors.map(error => frame('error', error)).join(''))).toEqual([
    { type: 'text', text: '无权查看', mode: 'replace' },
    { type: 'error', message: '对话失败' },
  ])
})

test.each([
  [
    '{"cardType":"ORDER_LIST","cardId":"c1","text":"订单"}',
    [{ cardId: 'c1', cardType: 'order_list', content: '订单' }],
  ],
  [
    { cardId: 'c2', card: { ui: { content: '甲' }, content: '乙' } },
    [{ cardId: 'c2', cardType: 'text', content: '甲' }],
  ],
  [
    { data: [], actions: [null] },
    [{ cardId: expect.stringMatching(/^card_/), cardType: 'text', actions: [] }],
  ],
  ['{ broken', []],
])('the card %j', (content, cards) => {
  expect(read(frame('message', { type: 'card', content }))).toEqual(
    cards.map(card => ({ type: 'card', card })),
  )
})

test('follow-ups keep only whole questions, and without one there are none', () => {
  const followUpsOf = (...questions: unknown[]) => read(frame('done', { followUps: { questions } }))[0]
  expect(followUpsOf({ text: '没有编号' }, null)).toEqual({ type: 'done' })
  expect(followUpsOf({ questionId: 'a' }, { questionId: 7, text: ' 查运单 ' })).toMatchObject({
    followUps: { impressionId: '', source: 'FOLLOWUP', questions: [{ questionId: '7', text: '查运单' }] },
  })
})
