import dayjs from 'dayjs'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import type { PublishPageContext } from '../context/context'
import { createDefaultPublishForm } from '../form/new-form'
import { renewPassedTimes } from './renew-times'

beforeEach(() => void vi.setSystemTime(+dayjs('2026-12-31 23:40')))
afterEach(() => void vi.useRealTimers())

test.each([
  ['chosen for the day that ends', true, '2026-12-31 08:00:00', undefined],
  ['never shown, and begun', false, '2026-12-31 08:00:00', '2027-01-01 00:30:00'],
  ['never shown, and still ahead', false, '2027-01-01 00:00:00', undefined],
])('late in the evening, times that were %s', (_, isVisible, loadStime, renewed) => {
  const form = createDefaultPublishForm()
  Object.assign(form.shippingInfo, { loadStime, loadEtime: `${loadStime.slice(0, 10)} 23:59:59` })
  const reset = vi.fn()
  const context = { form, visible: () => isVisible, origin: { value: undefined }, reset, suggest: reset }
  renewPassedTimes(context as unknown as PublishPageContext)
  expect(reset.mock.calls[0]?.[0].shippingInfo.loadStime).toBe(renewed)
})
