/*
 * Mounts the cells with a v-model and types or pastes behind what they hold. A seventh digit is
 * dropped, while a pasted message that contains a whole code replaces the old one.
 */
import { expect, onTestFinished, test } from 'vitest'
import { createApp, h, ref } from 'vue'
import CodeCells from './CodeCells.vue'

test.each([
  ['12', '3', '123'],
  ['12', '123 456', '123456'],
  ['654321', '验证码123456，5分钟内有效', '123456'],
  ['654321', '7', '654321'],
])('%j and then %j make %j', (held, added, code) => {
  const text = ref(held)
  const host = document.createElement('div')
  const app = createApp(() =>
    h(CodeCells, { length: 6, modelValue: text.value, 'onUpdate:modelValue': to => (text.value = to) }),
  )
  app.mount(host)
  onTestFinished(() => app.unmount())
  const input = host.querySelector('input')!
  // The third case leaves 654321验证码123456，5分钟内有效 in the input, from which 123456 must be taken.
  input.value += added
  input.dispatchEvent(new Event('input'))
  expect(text.value).toBe(code)
})
