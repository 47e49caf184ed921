/*
 * Checks how the message that ends a visit is read, however it is wrapped, and where the face
 * token goes in an address.
 */
import { expect, test } from 'vitest'
import { parseEsealMessage, withFaceToken } from './visit'

const DONE = { type: 'eSealFaceCompleted', data: { sessionId: 'a1' } }
/**
 * Puts `times` layers of JSON text around the message: `wrapped(4)` leaves it on level five, the
 * deepest that is read, and `wrapped(5)` one too deep.
 */
const wrapped = (times: number): unknown => (times ? JSON.stringify({ data: wrapped(times - 1) }) : DONE)

test.for([
  ['plain', DONE, DONE],
  ['on the fifth level', wrapped(4), DONE],
  ['on the sixth level', wrapped(5), undefined],
  ['with a number for its id', { ...DONE, data: { sessionId: 1 } }, undefined],
  ['inside a message of another type', { type: 'navigateBack', data: DONE }, undefined],
  ['that is no JSON', '{', undefined],
  ['that is null', null, undefined],
] as const)('a message %s', ([, posted, read]) => expect(parseEsealMessage(posted)).toEqual(read))

// The token is encoded and goes before the `#`. An old one in the query is replaced in place,
// while one after the `#` is left alone.
test.for([
  ['https://a.cn/face', 'https://a.cn/face?faceToken=x%2By'],
  ['https://a.cn/face?id=1#/go?faceToken=0', 'https://a.cn/face?id=1&faceToken=x%2By#/go?faceToken=0'],
  ['HTTP://a.cn/?faceToken=old&id=1#top', 'HTTP://a.cn/?faceToken=x%2By&id=1#top'],
  ['ftp://a.cn/face', undefined],
])('the face token goes into %s', ([address, expected]) =>
  expect(withFaceToken(address!, 'x+y')).toBe(expected),
)
