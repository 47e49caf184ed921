/*
 * Checks waitForPoster together with picture: how long a tap waits, which message it ends with,
 * and when the poster is painted again. Fake timers stand in for the real wait.
 */
import { createPinia, setActivePinia } from 'pinia'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { phoneLoading } from '@/kit/feedback'
import { shownToast } from '@/kit/toast'
import { waitForPoster } from './channels'
import { picture } from './picture'

beforeEach(() => {
  setActivePinia(createPinia())
  vi.useFakeTimers()
})
afterEach(() => void vi.useRealTimers())

test('a tap waits twenty seconds for a poster, and no longer', async () => {
  // This paint never settles, so only the pause can end the race. The path stays empty and
  // hasFailed stays false, which picks the timeout message.
  const waiting = waitForPoster(picture(() => new Promise(() => {})))
  await vi.advanceTimersByTimeAsync(19_999)
  expect(phoneLoading.value?.title).toBe('海报生成中...')
  await vi.advanceTimersByTimeAsync(1)
  expect(await waiting).toBe('')
  expect(phoneLoading.value).toBeUndefined()
  expect(shownToast.value?.text).toBe('海报生成超时，请稍后重试')
})

test('a poster that failed is drawn anew at the next tap, and then no more', async () => {
  vi.spyOn(console, 'error').mockImplementationOnce(() => {})
  const paint = vi.fn<() => Promise<string>>().mockRejectedValueOnce(new Error()).mockResolvedValue('blob:1')
  const poster = picture(paint)
  expect(await waitForPoster(poster)).toBe('')
  expect(shownToast.value?.text).toBe('生成海报失败')
  // The failure cleared the kept promise, so the second tap paints again. The draw after it gets
  // that second promise back, hence two paints for three requests.
  expect([await waitForPoster(poster), await poster.draw()]).toEqual(['blob:1', 'blob:1'])
  expect(paint).toHaveBeenCalledTimes(2)
})
