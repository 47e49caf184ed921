/*
 * Checks how stored sessions and messages are turned into what the menu and the thread show,
 * including values that are missing, empty or unreadable.
 */
import { expect, test, vi } from 'vitest'
import { messagesOf, rowOf, todaysSession } from './stored'

test("today's latest session is the one to restore", () => {
  // Months count from zero, so this is 5 March 2026, nine in the morning.
  vi.setSystemTime(new Date(2026, 2, 5, 9))
  const at = (id: string, updatedAt: string) => ({ id, updatedAt })
  const yesterday = at('a', '2026-03-04 23:59:00')
  // A date that can't be read never counts as today.
  expect(todaysSession([yesterday, at('b', 'never')])).toBeUndefined()
  expect(todaysSession([yesterday, at('c', '2026-03-05 00:01:00'), at('d', '2026-03-05 08:00:00')])?.id).toBe(
    'd',
  )
  vi.useRealTimers()
})

// The first session has no time and falls back on "刚刚". Its flag is a string, and its line break
// becomes a single space.
test.each([
  [
    { sessionId: 'a', latestMsgSumm: '一\r\n二', topFlag: '1' },
    { id: 'a', title: '一 二', time: '刚刚', pinned: true },
  ],
  [
    { id: 'b', createTime: '2026-03-05 10:00:00' },
    { id: 'b', title: '新对话', time: '3月5日', pinned: false },
  ],
])('the row of %j', (session, row) => expect(rowOf(session)).toEqual(row))

test('stored contents become one message, with each card once', () => {
  const card = (cardId: string, title: string) => ({
    type: 'card',
    content: JSON.stringify({ cardId, title }),
  })
  // The second card "a" takes the place of the first, so "新" comes before "乙". The empty text adds
  // no blank line, and the file with neither address nor id is dropped.
  const msgCont = [
    card('a', '旧'),
    card('b', '乙'),
    card('a', '新'),
    {
      type: 'text',
      content: '一',
    },
    {
      type: 'text',
      content: '',
    },
    {
      type: 'markdown',
      content: '二',
    },
    {
      type: 'image',
      content: 'https://a.example/1.jpg',
    },
    { type: 'file' },
  ]
  // The system message is left out before the rest are numbered, hence `history-0`.
  expect(
    messagesOf({ messages: { list: [{ msgRoleName: 'system' }, { msgRoleName: 'assistant', msgCont }] } }),
  ).toMatchObject([
    {
      id: 'history-0',
      text: '一\n二',
      cards: [{ title: '新' }, { title: '乙' }],
      media: [{ kind: 'image', url: 'https://a.example/1.jpg' }],
    },
  ])
  // The count promises messages, but none can be shown.
  expect(() => messagesOf({ msgCnt: 3, messages: [{ msgRoleName: 'system' }] })).toThrow('历史消息为空')
})
