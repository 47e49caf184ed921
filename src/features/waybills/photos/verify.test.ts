/*
 * Runs two photo checks side by side against a mocked classifier and a fresh Pinia store, answers
 * their dialogs in turn, and counts how often each photo is taken off. A second table feeds
 * addresses to the path conversion, among them one whose escape can't be decoded.
 */
import { createPinia, setActivePinia } from 'pinia'
import { beforeEach, expect, test, vi } from 'vitest'
import { useGlobalMessageStore } from '@/store/global-message'
import { toOriginalObjectPath, verifyNodePhoto } from './verify'

/**
 * Vitest moves `vi.mock` above the imports, so the function its factory uses has to be hoisted as
 * well.
 */
const classify = vi.hoisted(() => vi.fn())
vi.mock('@/api/waybills/photo-checks', () => ({ classifyImage: classify }))
vi.mock('@/utils/track', () => ({ trackEvent: vi.fn() }))

beforeEach(() => void setActivePinia(createPinia()))

const verify = (onRemove: () => void) =>
  verifyNodePhoto({
    waybillId: 'YD1',
    fullUrl: 'https://a.jpg',
    attachmentCategory: '1',
    waybillStatus: 410,
    onRemove,
  })

test.each([
  ['10', 'confirm', 0],
  ['10', 'dismiss', 0],
  ['10', 'cancel', 1],
  ['20', 'confirm', 1],
  ['20', 'dismiss', 1],
] as const)(
  'level %s ended by "%s" removes %i photos, and leaves the next its own dialog',
  async (level, action, count) => {
    // The answers are used up in call order: the first check gets the row's level, the second a
    // '10'.
    classify
      .mockResolvedValueOnce({ model: { paramValue: level } })
      .mockResolvedValueOnce({ model: { paramValue: '10' } })
    const dialogs = useGlobalMessageStore()
    const first = vi.fn()
    const second = vi.fn()
    const checks = [verify(first), verify(second)]
    await vi.waitUntil(() => dialogs.message)
    dialogs.handleResult({ action })
    await checks[0]
    // The second dialog waits until the first check is over.
    await vi.waitUntil(() => dialogs.message)
    dialogs.handleResult({ action: 'cancel' })
    await checks[1]
    expect([first.mock.calls.length, second.mock.calls.length]).toEqual([count, 1])
  },
)

test.each([
  ['https://oss/platform/2024/%E7%A3%85.jpg?sign=1', 'platform_original/2024/磅.jpg'],
  ['https://oss/platform_original/platform/a.jpg', 'platform_original/platform/a.jpg'],
  ['https://oss/my-platform/%zz.jpg', 'my-platform/%zz.jpg'],
])('the original of %s', (address, path) => expect(toOriginalObjectPath(address)).toBe(path))
