import dayjs from 'dayjs'
import { afterEach, expect, test, vi } from 'vitest'
import type { PublishPageContext } from '../context/context'
import { createDefaultPublishForm } from '../form/new-form'
import { renewPassedTimes } from './renew-times'

afterEach(() => void vi.useRealTimers())

test.each([
  ['22:40', undefined],
  ['23:40', '2027-01-01 00:30:00'],
])("at %s the day's default times are made anew: %s", (clock, renewed) => {
  vi.setSystemTime(+dayjs(`2026-12-31 ${clock}`))
  const form = createDefaultPublishForm()
  Object.assign(form.shippingInfo, { loadStime: '2026-12-31 08:00:00', loadEtime: '2026-12-31 23:59:59' })
  const suggest = vi.fn()
  const context = { form, visible: () => true, origin: { value: undefined }, suggest }
  renewPassedTimes(context as unknown as PublishPageContext)
  expect(suggest.mock.calls[0]?.[0].shippingInfo.loadStime).toBe(renewed)
})
