// Every way in which a shipment's times are written. All are the phone's local time.
import type { ShippingTimes } from '@/api/shipment/shipment-types'
import { SIDE_WORDS, type Side } from '@/features/places/address/address'
import { CLOCK, DAY, formatDate, readDate, type DateValue } from '@/utils/dates'
import { asText } from '@/utils/text'

/** As the form keeps a deadline or a reserved time. */
export const COMPACT_DATE_TIME = 'YYMMDD HHmmss'
export const CN_DATE_TIME = 'YYYY年M月D日 HH:mm'

/** People end a day at 24:00, the platform a second before. */
export const END_OF_DAY = '24:00'
const LAST_SECOND = '23:59:59'

export const toCompactDateTime = (time: DateValue) => formatDate(time, COMPACT_DATE_TIME)
export const formatCnDateTime = (time: DateValue) => formatDate(time, CN_DATE_TIME)

/** The earliest and the latest time to load, or to unload; '' for none. */
export interface TimeWindow {
  stime: string
  etime: string
}

export const NO_WINDOW: TimeWindow = { stime: '', etime: '' }

export const windowOf = (times: Partial<ShippingTimes>, side: Side): TimeWindow => ({
  stime: asText(times[`${side}Stime`]),
  etime: asText(times[`${side}Etime`]),
})

export const spellWindow = (side: Side, { stime, etime }: TimeWindow): Partial<ShippingTimes> => ({
  [`${side}Stime`]: stime,
  [`${side}Etime`]: etime,
})

/** A window as people choose it: "2026-12-20", from "08:00" to "24:00". */
export interface DaySlot {
  day: string
  start: string
  end: string
}

/** Undefined when either time is missing or unreadable. */
export function toDaySlot({ stime, etime }: TimeWindow): DaySlot | undefined {
  const [start, end] = [stime, etime].map(readDate)
  if (!start.isValid() || !end.isValid()) return undefined
  const clock = end.format('HH:mm:ss')
  const endsTheDay = clock === LAST_SECOND || (clock === '00:00:00' && end.isAfter(start, 'day'))
  return {
    day: start.format(DAY),
    start: start.format(CLOCK),
    end: endsTheDay ? END_OF_DAY : end.format(CLOCK),
  }
}

export const toWindow = ({ day, start, end }: DaySlot): TimeWindow => ({
  stime: `${day} ${start}:00`,
  etime: `${day} ${end === END_OF_DAY ? LAST_SECOND : `${end}:00`}`,
})

/** "12月20日08:00-24:00 装货"; '' without a window. */
export function formatShippingTimeRange(times: TimeWindow, side: Side) {
  const slot = toDaySlot(times)
  return slot ? `${formatDate(slot.day, 'MM月DD日')}${slot.start}-${slot.end} ${SIDE_WORDS[side]}` : ''
}

/** The times of a day, so many minutes apart, from "00:00" to "24:00". */
export const clockTimes = (step: number) =>
  Array.from({ length: (24 * 60) / step + 1 }, (_, index) =>
    [Math.floor((index * step) / 60), (index * step) % 60]
      .map(part => String(part).padStart(2, '0'))
      .join(':'),
  )

/** For a window over days: "12月20日08:00-12月22日18:00 装货"; '' without one. */
export function formatLongTimeRange({ stime, etime }: TimeWindow, side: Side) {
  const ends = [stime, etime].map(time => formatDate(time, 'MM月DD日HH:mm'))
  return ends.every(Boolean) ? `${ends.join('-')} ${SIDE_WORDS[side]}` : ''
}
