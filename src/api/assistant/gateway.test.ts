/*
 * Runs the real gateway code over a mocked `request`, whose answer each test sets first. The tests
 * cover what is taken out of an envelope, which message a failure carries, and when the built-in
 * questions appear.
 */
import { expect, test, vi } from 'vitest'
import { request } from '@/kit/network'
import { assistantGet } from './gateway'
import { suggestionApi } from './suggestions'

vi.mock('@/kit/network')

const answer = (status: number, data: unknown) =>
  vi.mocked(request).mockResolvedValue({ status, data, header: {} })

// A null `data` gives way to `result`, a missing code counts as success, and a body that is no
// envelope passes as it is.
test.each([
  [{ code: '200', data: null, result: 1 }, 1],
  [{ code: 0, data: { a: null, b: 2 } }, { b: 2 }],
  [{ data: 3 }, 3],
  [[4], [4]],
])('%j holds %j', async (body, payload) => {
  answer(200, body)
  expect(await assistantGet('/x')).toEqual(payload)
})

test.each([
  [500, { message: '' }, '请求失败(500)'],
  [401, { message: '请登录' }, '请登录'],
  [200, { code: 7, data: 1 }, '接口请求失败'],
])('%i with %j fails as %s', async (status, body, message) => {
  answer(status, body)
  await expect(assistantGet('/x')).rejects.toThrow(message)
})

test('the built-in questions stand in only for the first set of the general welcome', async () => {
  answer(200, { data: { questions: [], impressionId: 'i', refreshLeft: 2 } })
  const { fetchGuess } = suggestionApi
  const offers = await Promise.all([
    fetchGuess(),
    fetchGuess('HOME'),
    fetchGuess(undefined, { refreshNo: 1 }),
  ])
  // The second call names a page and the third is a refresh, so both stay empty.
  expect(offers.map(({ questions }) => questions.length)).toEqual([3, 0, 0])
  expect(offers[0]).toMatchObject({ impressionId: '', refreshLeft: 0 })
})
