/*
 * Mounts the directive on a label around an input and drives it under fake timers, to show that a
 * burst of typing makes one request and that unmounting drops a pending one.
 */
import { createPinia } from 'pinia'
import { expect, test, vi } from 'vitest'
import { createApp, h, withDirectives } from 'vue'
import { fakePlatform } from '@/api/fake-platform'
import { shownToast } from '@/kit/toast'
import { sensitiveWordDirective } from './sensitive-word'

vi.mock('@/kit/network')
const { answer, request } = fakePlatform()

test('a burst of typing is checked once, and nothing after the field has gone', async () => {
  vi.useFakeTimers()
  answer({ '/sensitive-word/match': { model: [{ sensitiveWordsRes: '炸药' }] } })
  const host = document.createElement('div')
  const app = createApp(() => withDirectives(h('label', h('input')), [[sensitiveWordDirective]]))
  app.use(createPinia()).mount(host)
  const input = host.querySelector('input')!
  const type = (value: string) =>
    Object.assign(input, { value }).dispatchEvent(new Event('input', { bubbles: true }))

  for (const text of ['炸', '炸药']) type(text)
  await vi.advanceTimersByTimeAsync(600)
  expect(shownToast.value?.text).toBe('炸药为敏感词,请重新输入')
  // This check is still waiting for its pause when the app unmounts. Without the cancel on unmount
  // it would run within the next 600 ms and make a second request.
  type('炸药包')
  app.unmount()
  await vi.advanceTimersByTimeAsync(600)
  expect(request).toHaveBeenCalledOnce()
})
