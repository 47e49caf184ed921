import { expect, test } from 'vitest'

const sources = import.meta.glob<string>('/src/**/*.vue', { query: '?raw', import: 'default', eager: true })

// The linter doesn't read templates.
test('nothing floats on Vant’s popups, which know neither the back key nor the page: take FloatingLayer', () => {
  const popup = /<van-?(popup|dialog|action-?sheet|share-?sheet|overlay)\b/i
  expect(Object.keys(sources)).toContain('/src/App.vue')
  expect(Object.keys(sources).filter(file => popup.test(sources[file]!))).toEqual([])
})
