// Which slots can be chosen as a deadline or a reserved time.
import dayjs, { type Dayjs } from 'dayjs'
import { readDate } from '@/utils/dates'
import { firstComplaint } from '@/utils/rules'
import * as slots from './half-hours'
import { clockTimes, END_OF_DAY } from './time-text'

export interface DeadlineLimits {
  /** When the goods source ends, in ms; 0 for never. */
  validEnd: number
  /** The choice has to be later than this, in ms; 0 for no such limit. */
  after: number
  /** Half an hour to three months ahead, and before the goods source ends. */
  isReserved: boolean
}

const CLOCKS = clockTimes(slots.HALF_HOUR).filter(clock => clock !== END_OF_DAY)

function lastSlot({ validEnd, isReserved }: DeadlineLimits, now: Dayjs) {
  if (isReserved) return slots.latestReservableSlot(validEnd, now)
  const inAYear = now.add(1, 'year').endOf('day')
  return slots.floorToHalfHour(validEnd > 0 && inAYear.isAfter(validEnd) ? dayjs(validEnd) : inAYear)
}

export function deadlineChoices(limits: DeadlineLimits, now = dayjs()) {
  const soonest = limits.isReserved ? slots.earliestReservableSlot(now) : slots.ceilToHalfHour(now)
  const first = soonest.isAfter(limits.after) ? soonest : slots.firstSlotAfter(dayjs(limits.after))
  // Where there is no slot the first is shown all the same, so that confirming can say why it won't do.
  const last = dayjs(Math.max(+first, +lastSlot(limits, now)))
  const nearest = (time: Dayjs) => dayjs(Math.min(Math.max(+time, +first), +last))

  return {
    first,
    last,
    clocksOn: (day: string) =>
      CLOCKS.filter(clock => nearest(dayjs(`${day} ${clock}`)).isSame(`${day} ${clock}`)),
    /** The slot to begin with, given what is stored. */
    startFrom(stored: string) {
      const time = readDate(stored)
      return time.isValid() ? nearest(slots.floorToHalfHour(time)) : first
    },
  }
}

/** Asks the clock again: the sheet may have been open for long. */
export const deadlineComplaint = (time: Dayjs, limits: DeadlineLimits, tooLateText: string) =>
  firstComplaint<DeadlineLimits>(
    [
      [({ isReserved }) => isReserved && slots.isBeforeEarliestSlot(time), '所选时间须晚于当前时间'],
      [({ isReserved }) => isReserved && slots.isBeyondReserveWindow(time), '所选时间不能超过三个月'],
      [({ after }) => !time.isAfter(after), '所选时间须晚于最小限制时间'],
      [
        ({ validEnd, isReserved }) => validEnd > 0 && (isReserved ? +time >= validEnd : +time > validEnd),
        tooLateText,
      ],
    ],
    limits,
  )
