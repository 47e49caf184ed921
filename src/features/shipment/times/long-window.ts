// A window that may span days: both its ends lie on full or half hours of the next six months.
import dayjs, { type Dayjs } from 'dayjs'
import { readDate } from '@/utils/dates'
import { ceilToHalfHour, floorToHalfHour, HALF_HOUR } from './half-hours'
import { clockTimes, END_OF_DAY, type TimeWindow } from './time-text'

export type End = 'earliest' | 'latest'
export type Ends = Record<End, Dayjs>

const MONTHS_AHEAD = 6
const CLOCKS = clockTimes(HALF_HOUR).filter(clock => clock !== END_OF_DAY)

export function longWindowChoices(now = dayjs()) {
  const first = ceilToHalfHour(now)
  const notBeforeFirst = (time: Dayjs) => (time.isBefore(first) ? first : time)

  return {
    first,
    last: now.add(MONTHS_AHEAD, 'month'),
    notBeforeFirst,
    clocksOn: (day: string) => CLOCKS.filter(clock => !first.isAfter(`${day} ${clock}`)),
    /** What is left of the stored window; else from now to the end of the day. */
    startFrom({ stime, etime }: TimeWindow): Ends {
      const [earliest, latest] = [stime, etime].map(time => floorToHalfHour(readDate(time)))
      if (earliest.isValid() && latest.isAfter(first)) return { earliest: notBeforeFirst(earliest), latest }
      return { earliest: first, latest: floorToHalfHour(first.endOf('day')) }
    },
  }
}

/** Why one end can't be moved there. Both may be the same for a moment. */
export function crossingComplaint({ earliest, latest }: Ends, moved: End) {
  if (!earliest.isAfter(latest)) return undefined
  return moved === 'earliest' ? '最早时间不能晚于最晚时间' : '最晚时间不能早于最早时间'
}

export const describeEnds = ({ earliest, latest }: Ends) =>
  [earliest, latest].map(time => time.format('M月D日HH:mm')).join('-')
