/*
 * Passes messages in the shapes that the push service may send through the functions that decide
 * whom they are for, whether they are repeats, where they lead and what is shown. The data comes
 * as records, as JSON texts or nested in one another. What has been seen is kept in module state
 * that no hook here clears, so a new test of repeats needs message ids of its own.
 */
import { afterEach, expect, test, vi } from 'vitest'
import { isRepeat, objectionTo } from './acceptance'
import { noticeOf, routeOf } from './message'

const me = { userBaseId: 'u1', loginId: 'l1', boundUser: 'u1' }

afterEach(() => vi.useRealTimers())

test.each([
  ['names nobody', { payload: { path: '/a' } }, undefined],
  ['is for the user', { payload: '{"plfUserId":"u1","loginId":"l1"}' }, undefined],
  [
    'is for the user, as a number',
    { payload: { plfUserId: 7 } },
    undefined,
    { ...me, userBaseId: '7', boundUser: '7' },
  ],
  ['is for another user', { payload: { plfUserId: 'u2' } }, 'userBaseId'],
  [
    'is for another, in a JSON text within a JSON text',
    { payload: JSON.stringify('{"receiver":"u2"}') },
    'userBaseId',
  ],
  [
    'is for another, as its content says',
    { payload: { path: '/a' }, content: '{"plfUserId":"u2"}' },
    'userBaseId',
  ],
  [
    'is for another, as its event says',
    { payload: { eventData: '{"intentConfig":{"userBaseId":"u2"}}' } },
    'userBaseId',
  ],
  ['is for another account of the user', { payload: { plfUserId: 'u1', loginId: 'l2' } }, 'loginId'],
  ['comes before the phone is bound to the user', { payload: {} }, '绑定', { ...me, boundUser: 'u2' }],
  [
    'comes while nobody is logged in',
    { payload: {} },
    '未登录',
    { userBaseId: '', loginId: '', boundUser: '' },
  ],
])('a message that %s', (_, message, objection, recipient = me) => {
  // The expected objection is just a fragment of the text. An empty fragment is contained in any
  // text, so the next line is what catches an objection where none is expected.
  expect(objectionTo(message, recipient) ?? '').toContain(objection ?? '')
  expect(objectionTo(message, recipient) === undefined).toBe(objection === undefined)
})

test('a message counts once within a minute, for each user', () => {
  // Fake timers also set the clock that the age of a seen message is measured by.
  vi.useFakeTimers()
  const message = { payload: { messageId: 'm1' } }
  const isNew = (recipient = me) => !isRepeat(message, recipient)
  expect([isNew(), isNew()]).toEqual([true, false])
  expect(isNew({ ...me, userBaseId: 'u2' })).toBe(true)
  vi.advanceTimersByTime(59_000)
  expect(isNew()).toBe(false)
  // Now 61 seconds have passed since the first sight, but 2 since the last repeat. The message
  // counts as new because a repeat doesn't renew the stored time.
  vi.advanceTimersByTime(2000)
  expect(isNew()).toBe(true)
})

// Neither message has an id or content, so the key is '' and nothing is remembered. Otherwise all
// such messages would block one another for a minute.
test('messages that can’t be told apart are no repeats', () => {
  expect([isRepeat({ payload: { path: '/a' } }, me), isRepeat({ payload: { path: '/a' } }, me)]).toEqual([
    false,
    false,
  ])
})

// Each row gives the message, the path and the title. The event's intent goes before the payload's
// own path, hence '/b' over '/a', and the content's payload counts when the message's own has no
// fields.
test.each([
  [{ payload: { path: '/a', url: '/b' } }, '/a', ''],
  [{ payload: '{"h5":"https://a.cn/?x=1","title":"活动"}' }, 'https://a.cn/?x=1', '活动'],
  [{ content: '{"payload":{"path":"/a"}}' }, '/a', ''],
  [
    { payload: { path: '/a', eventData: { intentConfig: { path: '/b' }, payload: { title: '运单' } } } },
    '/b',
    '运单',
  ],
  [{ payload: { payload: '{"path":"/a","title":"内层"}' } }, '/a', '内层'],
  [{ payload: 'no JSON' }, '', ''],
])('%j leads to %j', (message, path, title) => {
  expect(routeOf(message)).toEqual({ path, title })
})

// In the last row the content starts with a brace after a space, so it is taken for data and not
// shown as text. It holds no text to show either, which leaves both defaults.
test.each([
  [{ payload: { templateTitle: '报价', content: '60元' }, title: '别的' }, '报价', '60元'],
  [{ title: '报价', content: '60元' }, '报价', '60元'],
  [{ content: ' {"path":"/a"}' }, '新消息', '您有一条新消息'],
])('%j shows as %j, %j', (message, title, text) => {
  expect(noticeOf(message)).toEqual({ title, text })
})
