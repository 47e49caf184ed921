/*
 * Mounts a search bar on fake timers and logs each search it asks for, with what caused it. Tests
 * set the text, press the button or clear the field, move the clock by hand and then compare the
 * log, so both the order and the number of searches count.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { createApp, h, nextTick, ref, type App } from 'vue'
import SearchBar from './SearchBar.vue'

let app: App
/**
 * Emptied in place before each test, as `onSearch` keeps writing to this same array.
 */
const told: string[] = []

function open(props: InstanceType<typeof SearchBar>['$props'] = {}) {
  const text = ref('')
  const host = document.createElement('div')
  const onSearch = (text: string, source: string) => told.push(`${source}: ${text}`)
  app = createApp(() =>
    h(SearchBar, {
      ...props,
      modelValue: text.value,
      'onUpdate:modelValue': typed => (text.value = typed),
      onSearch,
    }),
  )
  app.mount(host)
  // Vue ignores an event from the same millisecond in which its listener was added.
  vi.advanceTimersByTime(1)
  const input = host.querySelector('input')!
  return {
    text,
    // Sets the whole text instead of adding to it.
    async type(typed: string) {
      input.value = typed
      input.dispatchEvent(new Event('input'))
      await nextTick()
    },
    press: () => host.querySelector<HTMLElement>('.search-bar__button')!.click(),
    clear: () => host.querySelector('.van-field__clear')!.dispatchEvent(new Event('touchstart')),
  }
}

beforeEach(() => {
  vi.useFakeTimers()
  told.length = 0
})
afterEach(() => {
  app.unmount()
  vi.useRealTimers()
})

// Free text keeps its dash, which is dropped otherwise; a phone number is reduced to its digits
// either way.
test.each([
  ['昆山 仓-2（A）', {}, '昆山仓2A'],
  ['（-）', {}, ''],
  ['昆山-2', { freeText: true }, '昆山-2'],
  ['+86 138-0013-8000', {}, '13800138000'],
  ['\u202D138 0013 8000\u202C', { freeText: true }, '13800138000'],
])('of "%s" it takes what can be searched for', async (typed, props, kept) => {
  const bar = open(props)
  await bar.type(typed)
  expect(bar.text.value).toBe(kept)
})

// 昆 is replaced after 200 ms, before its pause is over, so it is never searched for. The press and
// the clearing each take the place of the search that was still waiting: the last second adds
// nothing to the log.
test('typing searches once it pauses; the button and clearing search at once, and only once', async () => {
  const bar = open()
  await bar.type('昆')
  vi.advanceTimersByTime(200)
  await bar.type('昆山')
  vi.advanceTimersByTime(300)
  await bar.type('太仓')
  bar.press()
  await bar.type('太')
  bar.clear()
  vi.advanceTimersByTime(1000)
  expect(told).toEqual(['input: 昆山', 'button: 太仓', 'clear: '])
  expect(bar.text.value).toBe('')
})

test('a bar that waits for its button never searches by itself, and always when it is pressed', async () => {
  const bar = open({ clickBtnToSearch: true, loading: true })
  await bar.type('昆山')
  vi.advanceTimersByTime(1000)
  expect(told).toEqual([])
  bar.press()
  expect(told).toEqual(['button: 昆山'])
})

// The press comes before the pause is over and is ignored; the search for the typed text still
// follows.
test('while it searches, the button doesn’t start the same search again', async () => {
  const bar = open({ loading: true })
  await bar.type('昆山')
  bar.press()
  vi.advanceTimersByTime(300)
  expect(told).toEqual(['input: 昆山'])
})
