/*
 * Checks the safe-area composables and the pad flag inside a real mounted component, since the
 * insets are read only in `onMounted`. The phone is a plain object that tests change in place, and
 * resizes are played by calling the registered listeners.
 */
import { expect, test, vi } from 'vitest'
import { createApp } from 'vue'
import { useIsPad } from './useIsPad'
import { useSafeArea, useSafeAreaBottom } from './useSafeArea'

/**
 * Vitest lifts `vi.mock` above the imports, so what its factory uses must be hoisted as well.
 */
const phone = vi.hoisted(() => ({
  windowWidth: 390,
  screenWidth: 390,
  statusBarHeight: 24,
  safeAreaInsets: { top: 0, right: 0, bottom: 0, left: 0 },
}))
const resized = vi.hoisted(() => new Set<() => void>())
vi.mock('@/kit/system', () => ({
  getSystemInfo: () => ({ ...phone, model: 'iPhone' }),
  onWindowResize: (listener: () => void) => {
    resized.add(listener)
    return () => resized.delete(listener)
  },
}))

/** What a composable gives inside a component. */
function use<T>(composable: () => T) {
  let result!: T
  // `setup` returns a render function that draws nothing; mounting runs the hooks before `use`
  // returns.
  const app = createApp({ setup: () => ((result = composable()), () => null) })
  app.mount(document.createElement('div'))
  return { result, app }
}

// The threshold of 20 is exclusive: 20 is no notch, 21 is. A top inset of 0 gives way to the
// status bar's 24.
test.each([
  [{ top: 47, bottom: 34 }, 47, true],
  [{ top: 20, bottom: 0 }, 20, false],
  [{ top: 0, bottom: 21 }, 24, true],
])('the insets %j leave %j px free at the top and tell a notch: %j', (insets, top, notch) => {
  Object.assign(phone.safeAreaInsets, insets)
  const { safeAreaTop, safeAreaBottom, isNotchScreen } = use(useSafeArea).result
  expect([safeAreaTop.value, safeAreaBottom.value, isNotchScreen.value]).toEqual([top, insets.bottom, notch])
  expect(use(useSafeAreaBottom).result.value).toBe(insets.bottom)
})

test('a window that grows wide becomes a pad, as long as someone looks', () => {
  const { result, app } = use(useIsPad)
  expect(result.isPad.value).toBe(false)
  phone.windowWidth = 844
  for (const tell of resized) tell()
  expect(result.isPad.value).toBe(true)
  app.unmount()
  // Unmounting must take the resize listener away.
  expect(resized.size).toBe(0)
})
