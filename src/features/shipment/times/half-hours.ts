// Deadlines and reserved times lie on slots: the full and half hours. A validity end is in ms, 0 for none.
import dayjs, { type Dayjs } from 'dayjs'

export const HALF_HOUR = 30
const RESERVE_MAX_MONTHS = 3

/**
 * Counts from the full hour, so a round up may carry over: 10:40 gives ceil(1.33) = 2 slots, or 60
 * minutes, hence 11:00.
 */
const toSlot = (time: Dayjs, round: (slots: number) => number) =>
  time.startOf('hour').add(round(time.minute() / HALF_HOUR) * HALF_HOUR, 'minute')

// Seconds don't count: 10:30:45 is on a slot.
export const floorToHalfHour = (time: Dayjs) => toSlot(time, Math.floor)
export const ceilToHalfHour = (time: Dayjs) => toSlot(time, Math.ceil)
export const isHalfHourSlot = (time: Dayjs) => time.minute() % HALF_HOUR === 0

/**
 * Strictly later, even from a slot: both 12:00 and 12:10 give 12:30.
 */
export const firstSlotAfter = (time: Dayjs) => floorToHalfHour(time).add(HALF_HOUR, 'minute')
/**
 * Strictly earlier: both 18:00 and 17:40 give 17:30.
 */
const lastSlotBefore = (time: Dayjs) => ceilToHalfHour(time).subtract(HALF_HOUR, 'minute')

export const earliestReservableSlot = (now = dayjs()) => ceilToHalfHour(now.add(HALF_HOUR, 'minute'))
const reserveWindowEnd = (now: Dayjs) => now.add(RESERVE_MAX_MONTHS, 'month')

export const isBeforeEarliestSlot = (time: Dayjs, now = dayjs()) => time.isBefore(earliestReservableSlot(now))
export const isBeyondReserveWindow = (time: Dayjs, now = dayjs()) => time.isAfter(reserveWindowEnd(now))

/**
 * A reserved time must lie before the validity end, so a slot that coincides with it is given up
 * for the one before. The result may be earlier than the earliest reservable slot;
 * hasSelectableHalfHourSlot tests for that.
 */
export function latestReservableSlot(validEnd: number, now = dayjs()) {
  const last = floorToHalfHour(reserveWindowEnd(now))
  return validEnd > 0 && !last.isBefore(validEnd) ? lastSlotBefore(dayjs(validEnd)) : last
}

export const hasSelectableHalfHourSlot = (validEnd: number, now = dayjs()) =>
  !isBeforeEarliestSlot(latestReservableSlot(validEnd, now), now)
