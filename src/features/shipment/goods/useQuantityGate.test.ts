/*
 * Runs the gate on goods in doubt with a fake clock, to show that it stops publishing in every
 * case here but opens the goods only after a full countdown on a visible page.
 */
import { createPinia, setActivePinia } from 'pinia'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { onHide } from '@/kit/pages'
import { shownToast } from '@/kit/toast'
import { createDefaultPublishForm } from '../form/new-form'
import { useQuantityGate } from './useQuantityGate'

const page = { onTop: true }
// The gate reads this one object through usePage, so a test can cover the page by changing onTop.
vi.mock('@/kit/pages', () => ({ onHide: vi.fn(), onUnload: vi.fn(), topPage: {}, usePage: () => page }))

const openGoods = vi.fn()
const goods = {
  ...createDefaultPublishForm('20').goodsItemInfo,
  pricingTotalQuantity: 30,
  goodsTotalWeight: 30,
}

beforeEach(() => {
  vi.useFakeTimers()
  vi.clearAllMocks()
  setActivePinia(createPinia())
})
afterEach(() => vi.useRealTimers())

test('two taps count down once, and then open the goods', async () => {
  const redirect = useQuantityGate(openGoods)
  // The second call joins the run of the first, so both get an answer from one countdown.
  const answers = Promise.all([redirect(goods), redirect(goods)])
  await vi.advanceTimersByTimeAsync(2500)
  expect(shownToast.value?.text).toBe('货物信息可能有误，请核对，1秒后跳转')
  expect(openGoods).not.toHaveBeenCalled()
  await vi.advanceTimersByTimeAsync(500)
  expect(await answers).toEqual([true, true])
  expect(openGoods).toHaveBeenCalledOnce()
})

test('nothing opens over another page', async () => {
  const answer = useQuantityGate(openGoods)(goods)
  // Calls the gate's own onHide handler, which stops the countdown. Index 0 is this test's gate
  // because the mocks are cleared before each test.
  vi.mocked(onHide).mock.calls[0][0]()
  await vi.advanceTimersByTimeAsync(5000)
  expect(await answer).toBe(true)
  page.onTop = false
  expect(await useQuantityGate(openGoods)(goods)).toBe(true)
  expect(openGoods).not.toHaveBeenCalled()
})
