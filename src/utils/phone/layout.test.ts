/*
 * Runs the layout and safe-area helpers against an invented system, which each test alters from
 * one basic phone.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { getNavBarHeight, isPadDevice } from './layout'
import { getSafeAreaBottom, getSafeAreaInsets, getSafeAreaTop } from './safe-area'

/**
 * `vi.mock` is moved above the imports, so the mock that its factory uses has to be hoisted too.
 */
const getSystemInfo = vi.hoisted(() => vi.fn())
vi.mock('@/kit/system', () => ({ getSystemInfo }))

const phone = {
  deviceType: 'phone',
  model: 'iPhone',
  windowWidth: 390,
  screenWidth: 390,
  statusBarHeight: 24,
  safeAreaInsets: { top: 0, right: 0, bottom: 34, left: 0 },
}
// Vitest runs a function returned from `beforeEach` as a cleanup, and the mock is a function;
// `void` keeps it from being returned.
beforeEach(() => void getSystemInfo.mockReset().mockReturnValue(phone))

// One sign is enough for a pad, and the width counts from 768, so 767 is still a phone.
test.each([
  [{}, false],
  [{ deviceType: 'pad' }, true],
  [{ model: 'Galaxy Tablet S' }, true],
  [{ windowWidth: 768 }, true],
  [{ screenWidth: 767 }, false],
])('a phone with %j is a pad: %j', (given, expected) => {
  getSystemInfo.mockReturnValue({ ...phone, ...given })
  expect(isPadDevice()).toBe(expected)
})

test('the top of the safe area is its inset, else the status bar', () => {
  // The top inset is 0, so the status bar's 24 counts, and 24 + 44 for the title bar makes 68.
  expect([getSafeAreaTop(), getSafeAreaBottom(), getNavBarHeight()]).toEqual([24, 34, 68])
  getSystemInfo.mockReturnValue({ ...phone, safeAreaInsets: { ...phone.safeAreaInsets, top: 47 } })
  expect(getSafeAreaTop()).toBe(47)
})

test('an unreadable system leaves no room and says so', () => {
  const warn = vi.spyOn(console, 'warn').mockImplementation(() => {})
  getSystemInfo.mockImplementation(() => {
    throw new Error('no system')
  })
  expect([getSafeAreaInsets(), getSafeAreaTop(), getSafeAreaBottom(), isPadDevice()]).toEqual([
    undefined,
    0,
    0,
    false,
  ])
  expect(warn.mock.calls.map(([text]) => text)).toContain('获取状态栏高度失败:')
})
