/*
 * Checks which imported names `secondWayToTell` refuses; the last column says whether the import
 * is allowed, which means an answer of undefined.
 */
import { expect, test } from 'vitest'
import { secondWayToTell } from './notices.js'

// The `default` of `vant/es/notify` is caught by its path, since the name alone tells nothing.
test.each([
  ['src/features/goods/a.ts', 'vant', 'showFailToast', false],
  ['src/features/goods/a.ts', 'vant', 'showConfirmDialog', false],
  ['src/kit/a.ts', 'vant/es/notify', 'default', false],
  ['src/features/goods/a.ts', '@/kit/toast', 'shownToast', false],
  ['src/features/goods/a.ts', '@/kit/toast', 'toast', true],
  ['src/features/goods/a.ts', 'vant', 'FormInstance', true],
  ['src/features/goods/a.test.ts', '@/kit/toast', 'shownToast', true],
  ['src/components/floating/PhoneNotices.vue', '@/kit/toast', 'shownToast', true],
])('%s may import from %s the name %s: %s', (file, source, name, isAllowed) => {
  expect(secondWayToTell(file, source, name) === undefined).toBe(isAllowed)
})
