// Every way in which a shipment's times are written. All are the phone's local time.
import dayjs from 'dayjs'
import type { ShippingTimes } from '@/api/shipment/shipment-types'
import { SIDE_WORDS, type Side } from '@/features/places/address/address'
import { toTimestamp } from '@/utils/dates'
import { asText } from '@/utils/text'

/** As the form keeps a deadline or a reserved time. */
export const COMPACT_DATE_TIME = 'YYMMDD HHmmss'
/** As the platform takes a time. */
export const STANDARD_DATE_TIME = 'YYYY-MM-DD HH:mm:ss'
export const CN_DATE_TIME = 'YYYY年M月D日 HH:mm'
export const DAY = 'YYYY-MM-DD'
export const CLOCK = 'HH:mm'

/** People end a day at 24:00, the platform a second before. */
export const END_OF_DAY = '24:00'
const LAST_SECOND = '23:59:59'

type TimeText = string | number | null | undefined

/** Reads the compact form, the dashed one, and what servers send. Anything else gives an invalid date. */
export function parseFlexibleDateTime(time: TimeText) {
  const text = asText(time)
  const digits = text.replace(/\s/g, '')
  if (/^\d{12}$/.test(digits)) return dayjs(`20${digits}`, 'YYYYMMDDHHmmss', true)
  return dayjs(toTimestamp(text) || NaN)
}

/** '' for a time that is missing or unreadable. */
export function formatTime(time: TimeText, format: string) {
  const date = parseFlexibleDateTime(time)
  return date.isValid() ? date.format(format) : ''
}

export const toCompactDateTime = (time: TimeText) => formatTime(time, COMPACT_DATE_TIME)
export const toStandardDateTime = (time: TimeText) => formatTime(time, STANDARD_DATE_TIME)
export const formatCnDateTime = (time: TimeText) => formatTime(time, CN_DATE_TIME)

/** 0 for a time that is missing or unreadable. */
export const dateTimeToTimestamp = (time: TimeText) => parseFlexibleDateTime(time).valueOf() || 0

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
  const [start, end] = [stime, etime].map(parseFlexibleDateTime)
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
  return slot ? `${formatTime(slot.day, 'MM月DD日')}${slot.start}-${slot.end} ${SIDE_WORDS[side]}` : ''
}

/** The times of a day, so many minutes apart, from "00:00" to "24:00". */
export const clockTimes = (step: number) =>
  Array.from({ length: (24 * 60) / step + 1 }, (_, index) =>
    [Math.floor((index * step) / 60), (index * step) % 60]
      .map(part => String(part).padStart(2, '0'))
      .join(':'),
  )
