import { readdirSync, readFileSync } from 'node:fs'
import { expect, test } from 'vitest'

// Read from the disk: with `import.meta.glob` every component would count as used.
const files = readdirSync('src', { recursive: true, encoding: 'utf8' }).filter(file => file.endsWith('.vue'))

// The linter doesn't read templates.
test('nothing floats on Vant’s popups, which know neither the back key nor the page: take FloatingLayer', () => {
  const popup = /<van-?(popup|dialog|action-?sheet|share-?sheet|overlay)\b/i
  expect(files).toContain('App.vue')
  expect(files.filter(file => popup.test(readFileSync(`src/${file}`, 'utf8')))).toEqual([])
})
