/*
 * Checks which colours the theme store gives, from the stored code or from an open form, and that
 * closing the form restores both storage and the root style. The store reads storage when it is
 * created, so a stored code has to be set before that or followed by a refresh. Each test starts
 * with a new Pinia and without a stored code.
 */
import { createPinia, setActivePinia } from 'pinia'
import { beforeEach, expect, test } from 'vitest'
import { nextTick } from 'vue'
import { useThemeColors } from './useThemeColors'
import { storage } from '@/kit/storage'
import { THEME_COLOR_CODE, useThemeColorStore } from './theme-color'

beforeEach(() => {
  setActivePinia(createPinia())
  storage.remove(THEME_COLOR_CODE)
})

// 40 has no theme and falls back to orange. The number 50 works because the store makes a string
// of the code first.
test.each([
  [undefined, 'orange', '#FF7D00'],
  ['40', 'orange', '#FF7D00'],
  ['20', 'blue', '#165DFF'],
  [50, 'simple', '#F53F3F'],
])('with %s stored the theme is %s', (code, name, primary) => {
  storage.set(THEME_COLOR_CODE, code)
  const theme = useThemeColorStore()
  expect([theme.themeName, theme.palette.primary]).toEqual([name, primary])
})

test('an open form decides the colours; when it closes, all is as it was', async () => {
  const brand = () => document.documentElement.style.getPropertyValue('--brand')
  storage.set(THEME_COLOR_CODE, '20')
  const theme = useThemeColorStore()
  const colors = useThemeColors()

  theme.activatePublishV2Theme('30')
  storage.set(THEME_COLOR_CODE, '30')
  theme.refresh()
  // The second activation must not take the 30 now in storage for the code to go back to. For a
  // form, an unthemed 40 falls back to red, not orange.
  theme.activatePublishV2Theme('40')
  expect([theme.themeName, colors.primaryColor.value, colors.active.value]).toEqual(['red', '#F53F3F', true])
  // The root style is written by a watchEffect, which runs again only when Vue flushes.
  await nextTick()
  expect(brand()).toBe('#F53F3F')

  theme.deactivatePublishV2Theme()
  expect(storage.get(THEME_COLOR_CODE)).toBe('20')
  expect([theme.themeName, colors.primaryColor.value, colors.active.value]).toEqual([
    'blue',
    '#165DFF',
    false,
  ])
  await nextTick()
  expect(brand()).toBe('')
})

test('what a form’s pages have stored goes with it when nothing was stored before', () => {
  const theme = useThemeColorStore()
  theme.activatePublishV2Theme('20')
  storage.set(THEME_COLOR_CODE, '20')
  theme.deactivatePublishV2Theme()
  // The value put back is undefined here, and must leave no entry behind.
  expect(storage.has(THEME_COLOR_CODE)).toBe(false)
  expect(theme.themeName).toBe('orange')
})
