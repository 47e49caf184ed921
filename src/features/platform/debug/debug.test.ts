/*
 * Tests the parts of the debug panel that handle values: masking secrets for display, turning an
 * edited storage text back into a value, running typed commands and shortening logged texts.
 * Masking and editing belong together, since a mask shown in the edit box has to become its secret
 * again when the entry is saved.
 */
import { expect, onTestFinished, test } from 'vitest'
import { createApp, h } from 'vue'
import { consolePlugin } from './plugins/console'
import { MASK, withoutSecrets } from './secrets'
import { fromText, toText } from './storage-text'
import ConsoleValue from './views/ConsoleValue.vue'

// Names are matched whole, so `paid` isn't taken for `aid`, and a plain `code` stays. In the
// encoded address the secret ends at %26, the encoded "&", so that `b` survives. Null and booleans
// are shown even under a secret's name.
test.each([
  [
    'fields of any depth',
    { a: [{ token: 'S1' }], passWord: 'S2', code: 7 },
    { a: [{ token: MASK }], passWord: MASK, code: 7 },
  ],
  [
    'headers',
    { Authorization: 'Bearer S1', 'X-App-Secret': 'S2' },
    { Authorization: MASK, 'X-App-Secret': MASK },
  ],
  [
    'an address',
    'http://a.cn/x?id=1&token=S1%2BS2&aid=S3#/p',
    `http://a.cn/x?id=1&token=${MASK}&aid=${MASK}#/p`,
  ],
  [
    'an address within another',
    '/web?url=http%3A%2F%2Fa%3Faid%3DS1%26b%3D2',
    `/web?url=http%3A%2F%2Fa%3Faid%3D${MASK}%26b%3D2`,
  ],
  ['JSON in a text', '{"password":"S1 \\"&,S2","id":1}', `{"password":"${MASK}","id":1}`],
  ['a sentence', 'sent with Authorization: Bearer S1', `sent with Authorization: Bearer ${MASK}`],
  [
    'nothing else',
    { said: 'a=1&paid=2', tokenModel: null, isTokenNew: true },
    { said: 'a=1&paid=2', tokenModel: null, isTokenNew: true },
  ],
])('masks the secrets of %s', (_, value, shown) => expect(withoutSecrets(value)).toEqual(shown))

/**
 * `days` holds the only 1 in here, so that replacing "1" in the printed text edits just this field
 * and leaves the masks alone.
 */
const session = { tokenModel: { token: 'secret', days: 1 }, tokens: ['one', 'two'] }

// An untouched "123" has to stay a text, although it would also parse as a number.
test.each([
  ['a quoted text', "'abc'", 'old', 'abc'],
  ['a plain text', ' abc ', 'old', 'abc'],
  ['a record', '{"a":1}', 'old', { a: 1 }],
  ['a text that nobody changed', '123', '123', '123'],
  [
    'a field beside a secret',
    toText({ key: 'k', obj: session }).replace('1', '2'),
    session,
    { ...session, tokenModel: { token: 'secret', days: 2 } },
  ],
  [
    'the same in a text',
    toText({ key: 'k', obj: JSON.stringify(session) }).replace('1', '2'),
    JSON.stringify(session),
    { ...session, tokenModel: { token: 'secret', days: 2 } },
  ],
  ['a new secret', '{"token":"new"}', { token: 'secret' }, { token: 'new' }],
])('an edited storage entry keeps %s', (_, text, obj, value) => {
  expect(fromText(text, { key: 'k', obj })).toEqual(value)
})

test('a mask is never stored', () => {
  expect(toText({ key: 'app-token', obj: 'secret' })).toBe(MASK)
  expect(fromText(MASK, { key: 'app-token', obj: 'secret' })).toBe('secret')
  // Three masks whose secret can't be told: one under a field the original lacks, one in a list
  // that went from two entries to one, and one with a letter typed before it.
  for (const text of [`{"renamed":"${MASK}"}`, `{"tokens":["${MASK}"]}`, `x${MASK}`])
    expect(() => fromText(text, { key: 'k', obj: session })).toThrow()
})

// The counter tells how often a command ran: it would be 2 if the check for an expression executed
// the command too. `nobodyKnows` passes that check and fails only when run.
test.each([
  ['1+1', ['1+1', 2]],
  ['globalThis.ran = (globalThis.ran ?? 0) + 1; ran', ['globalThis.ran = (globalThis.ran ?? 0) + 1; ran', 1]],
  ['nobodyKnows', ['nobodyKnows', 'eval-error: evaluation failed']],
])('the command %s is run once', (command, told) => {
  // The records belong to the module, so those of the row before have to go first.
  consolePlugin.DATA.eliminateAll()
  consolePlugin.DATA.execute(command)
  expect(consolePlugin.getData().flatMap(({ objects }) => objects)).toEqual(told)
})

test('a logged value is cut after 300 characters', () => {
  const draw = (value: string) => {
    const host = document.createElement('div')
    const app = createApp(() => h(ConsoleValue, { value }))
    app.mount(host)
    onTestFinished(() => app.unmount())
    return host.textContent
  }
  // 300 characters are still shown whole; the 301st brings the cut and the label to unfold it.
  expect(draw('x'.repeat(300))).toBe('x'.repeat(300))
  expect(draw('x'.repeat(301))).toBe(`${'x'.repeat(300)}...展开`)
})
