/*
 * Checks that a caller's promise settles with the action given to `handleResult`, or with a
 * dismissal when a newer dialog takes its place.
 */
import { createPinia, setActivePinia } from 'pinia'
import { beforeEach, expect, test } from 'vitest'
import { useGlobalMessageStore, type UserCancelled } from './global-message'

// A new Pinia for each test keeps an open question from reaching the next one.
beforeEach(() => setActivePinia(createPinia()))

/**
 * Takes both endings as text, so a rejection is handled from the start.
 */
const outcome = (answer: Promise<{ action: string }>) =>
  answer.then(
    ({ action }) => `yes: ${action}`,
    (error: UserCancelled) => `${error.message}: ${error.result.action}`,
  )

test('a newer dialog answers the older one, whose late answer then changes nothing', async () => {
  const store = useGlobalMessageStore()
  const first = outcome(store.confirm('一'))
  const firstId = store.showSessionId
  const second = outcome(store.confirm('二'))
  expect(await first).toBe('User cancelled: dismiss')
  // The first dialog's id no longer equals the current one, so `handleResult` returns before it
  // touches the second.
  store.handleResult({ action: 'confirm' }, firstId)
  expect(store.message?.parts).toEqual([{ text: '二' }])
  store.handleResult({ action: 'confirm' })
  expect(await second).toBe('yes: confirm')
  expect(store.message).toBeUndefined()
})

test.each([
  ['extra', 'yes: extra'],
  ['cancel', 'User cancelled: cancel'],
  ['close', 'User cancelled: close'],
] as const)('the caller hears of "%s"', async (action, told) => {
  const store = useGlobalMessageStore()
  const answer = outcome(store.alert({ msg: [{ text: '还剩' }, { text: '3天', highlight: true }] }))
  store.handleResult({ action })
  expect(await answer).toBe(told)
})
