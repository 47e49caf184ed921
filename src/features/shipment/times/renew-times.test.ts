/*
 * Runs the renewal of loading times on a real shipment form under a set clock. Each test opens the
 * form through openAt, then calls renewPassedTimes or reservePublishing and reads the window back
 * from the form. The clock matters throughout, as a reservation counts only while it is later than
 * now.
 */
import dayjs from 'dayjs'
import { afterEach, expect, test, vi } from 'vitest'
import { ref } from 'vue'
import type { ShippingInfo } from '@/api/shipment/shipment-types'
import type { PublishPageContext } from '../context/context'
import { createDefaultPublishForm } from '../form/new-form'
import { useShipmentForm } from '../form/useShipmentForm'
import { renewPassedTimes, reservePublishing } from './renew-times'

afterEach(() => void vi.useRealTimers())

/** A form with the default times of the year's last day, which shows them or not. */
function openAt(clock: string, { isShown = true, chosen = {} as Partial<ShippingInfo> } = {}) {
  vi.setSystemTime(+dayjs(`2026-12-31 ${clock}`))
  const first = createDefaultPublishForm()
  // Set before useShipmentForm takes the form, so these are its starting times; what is assigned
  // afterwards plays the part of the user's edits.
  Object.assign(first.shippingInfo, { loadStime: '2026-12-31 08:00:00', loadEtime: '2026-12-31 23:59:59' })
  const shipment = useShipmentForm(first, ref([]))
  Object.assign(shipment.form.shippingInfo, chosen)
  const context = { ...shipment, visible: () => isShown, origin: ref('normal') }
  return context as unknown as PublishPageContext
}

// At 22:40 the half hour of grace ends at 23:10, before loading does, so nothing changes. At 23:40
// it ends at 00:10 the next day, and that rounds up to 00:30.
test.each([
  ['22:40', '2026-12-31 08:00:00'],
  ['23:40', '2027-01-01 00:30:00'],
])('at %s goods with the default times of the day are loaded from %s', (clock, start) => {
  const context = openAt(clock)
  renewPassedTimes(context)
  expect(context.form.shippingInfo.loadStime).toBe(start)
})

test.each([true, false])(
  'default times that show (%s) go along with a reservation, forth and back',
  isShown => {
    const context = openAt('07:10', { isShown })
    // One form goes through all three calls, as each compares the window with the defaults of the
    // reservation before it. The last, '', counts from 07:10 again: 07:40 rounds up to 08:00.
    const windows = ['270103 120000', '270105 090000', ''].map(time => {
      reservePublishing(context, time)
      const { loadStime, loadEtime } = context.form.shippingInfo
      return `${loadStime} ${loadEtime}`
    })
    expect(windows).toEqual([
      '2027-01-03 12:30:00 2027-01-03 23:59:59',
      '2027-01-05 09:30:00 2027-01-05 23:59:59',
      '2026-12-31 08:00:00 2026-12-31 23:59:59',
    ])
  },
)

// Only the start was chosen, yet the default end must stay too, though it lies before the reserved
// time.
test('a window that the user has chosen stays whole', () => {
  const chosen = { loadStime: '2026-12-31 14:00:00' }
  const context = openAt('07:10', { chosen })
  reservePublishing(context, '270103 120000')
  expect(context.form.shippingInfo).toMatchObject({ ...chosen, loadEtime: '2026-12-31 23:59:59' })
})
