/*
 * Follows a paid track query from the saved context, through the cashier, to the trajectory page.
 * Navigation is mocked while storage is not, so the steps of a payment pass their state on through
 * it as they do in use. A test therefore has to save a context before it completes, drops or marks
 * an order, and storage is emptied between tests.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { confirmPayingAgain } from '@/features/payments/processing'
import { getPages, navigateBack, redirectTo, splitAddress, type Page } from '@/kit/pages'
import {
  clearTrackPaymentPending,
  completeTrackPayment,
  consumeTrackPaymentResult,
  dropTrackPaymentContext,
  isTrackPaymentPending,
  markTrackPaymentProcessing,
  saveTrackPaymentContext,
  trackBillOf,
} from './trajectory-payment'

vi.mock('@/kit/pages', async actual => ({
  ...(await actual<object>()),
  getPages: vi.fn(() => []),
  navigateBack: vi.fn(),
  redirectTo: vi.fn(),
}))

/**
 * Lists the open pages from the bottom up. The last one stands for the page on show, which
 * completeTrackPayment leaves out of its search.
 */
const open = (...addresses: string[]) =>
  vi.mocked(getPages).mockReturnValue(
    addresses.map(address => {
      const { path, query } = splitAddress(address)
      return { route: path, query } as Page
    }),
  )

beforeEach(() => {
  vi.clearAllMocks()
  localStorage.clear()
})

const trajectory = 'subs/waybill/trajectory-view/index'
const returnUrl =
  '/subs/waybill/trajectory-view/index-n?waybillId=Y%201&invokeType=20&currentType=vehicle&paymentReturn=1'

test.each([
  ['the page below', [`${trajectory}-n?waybillId=Y%201&invokeType=20`], 1],
  [
    'the nearest of two',
    [`${trajectory}?waybillId=Y%201&invokeType=20`, `${trajectory}?waybillId=Y%201&invokeType=20`],
    1,
  ],
  [
    'one below the purchase',
    [`${trajectory}?invokeType=20&waybillId=Y%201`, 'subs/waybill/trajectory-view/purchase-bridge'],
    2,
  ],
  [
    'a new page, as the open one shows another kind',
    [`${trajectory}-n?waybillId=Y%201&invokeType=10`],
    returnUrl,
  ],
  [
    'a new page, as the open one shows another waybill',
    [`${trajectory}-n?waybillId=Y%202&invokeType=20`],
    returnUrl,
  ],
])('a payment leads to %s', async (_, below, target) => {
  // The web view is on top, so counting starts beneath it. A match directly below gives 1 + 0 = 1
  // and one under the purchase bridge 1 + 1 = 2. No match gives 1 - 1 = 0, which is falsy and
  // leads to the redirect.
  open('pages/waybill/index', ...below, 'pages/web-view/index')
  saveTrackPaymentContext('Y 1', 20, 'P1')
  expect(await completeTrackPayment('P1')).toBe(true)
  const [went, stayed] = typeof target === 'number' ? [navigateBack, redirectTo] : [redirectTo, navigateBack]
  expect(went).toHaveBeenCalledExactlyOnceWith(target)
  expect(stayed).not.toHaveBeenCalled()
})

test('the trajectory page that was paid for learns of it once, and waits for its data until the day ends', async () => {
  vi.useFakeTimers({ now: new Date(2025, 11, 20, 23, 59) })
  saveTrackPaymentContext('Y1', '10', 'P1')
  await completeTrackPayment('P1')
  // Asking for another kind or another waybill must not use the result up, or the page that was
  // paid for would miss it.
  expect(consumeTrackPaymentResult('Y1', '20')).toBe(false)
  expect(consumeTrackPaymentResult('Y2', '10')).toBe(false)
  expect(consumeTrackPaymentResult('Y1', 10)).toBe(true)
  expect(consumeTrackPaymentResult('Y1', 10)).toBe(false)

  expect(isTrackPaymentPending('Y1', 10)).toBe(true)
  // One minute after the payment the date has changed, so the stored day no longer equals today.
  vi.setSystemTime(new Date(2025, 11, 21))
  expect(isTrackPaymentPending('Y1', 10)).toBe(false)
  vi.useRealTimers()
})

test('only the payment in progress counts, until its cashier is left', async () => {
  saveTrackPaymentContext('Y1', '10', 'P1')
  // The second save overwrites the first, as both use one storage key. From here on P1 matches
  // nothing.
  saveTrackPaymentContext('Y1', '10', 'P2')
  expect(await completeTrackPayment('P1')).toBe(false)
  dropTrackPaymentContext('P1')
  dropTrackPaymentContext('P2')
  expect(await completeTrackPayment('P2')).toBe(false)
  expect(consumeTrackPaymentResult('Y1', '10')).toBe(false)
})

test('a payment that the cashier was still processing is asked about until its data has come, also on another day', async () => {
  vi.useFakeTimers({ now: new Date(2025, 11, 20, 23, 59) })
  const confirm = vi.fn(async () => {})
  const isAsked = async (waybillId = 'Y1') => {
    confirm.mockClear()
    await confirmPayingAgain({ confirm }, trackBillOf(waybillId, 10))
    return confirm.mock.calls.length > 0
  }
  // The drop has to come last: marking reads the waybill from the context and does nothing once
  // that is gone.
  const beProcessing = () => {
    saveTrackPaymentContext('Y1', '10', 'P1')
    markTrackPaymentProcessing('P1')
    dropTrackPaymentContext('P1')
  }
  beProcessing()
  vi.setSystemTime(new Date(2025, 11, 21))
  expect([await isAsked(), await isAsked('Y2')]).toEqual([true, false])
  // Besides the pending day this clears the processing mark, which is what still caused the
  // question on the next day.
  clearTrackPaymentPending('Y1', 10)
  expect(await isAsked()).toBe(false)
  vi.useRealTimers()
})
