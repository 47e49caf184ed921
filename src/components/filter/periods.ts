import dayjs, { type Dayjs } from 'dayjs'
import { DAY, platformToday } from '@/utils/dates'

/** Today on the phone, or on the platform if that is a day ahead: new records bear its date. */
export function currentDay() {
  const phone = dayjs().startOf('day')
  const platform = dayjs(platformToday())
  return platform.isAfter(phone) ? platform : phone
}

const lastOf = (count: number, unit: 'day' | 'month') => (today: Dayjs) => [
  today.subtract(count, unit),
  today,
]
const yearsAgo = (count: number) => ({
  label: (today: Dayjs) => `${today.year() - count}年`,
  span: (today: Dayjs) => [
    today.subtract(count, 'year').startOf('year'),
    today.subtract(count, 'year').endOf('year'),
  ],
})

/** Each list offers some of them. */
const TIME_PRESETS = {
  /** Today included. */
  '7days': { label: '近7天', span: lastOf(6, 'day') },
  '30days': { label: '近30天', span: lastOf(30, 'day') },
  '90days': { label: '近90天', span: lastOf(90, 'day') },
  '1month': { label: '1个月内', span: lastOf(1, 'month') },
  '3months': { label: '3个月内', span: lastOf(3, 'month') },
  '6months': { label: '6个月内', span: lastOf(6, 'month') },
  '12months': { label: '12个月内', span: lastOf(12, 'month') },
  thisYear: { label: '今年', span: (today: Dayjs) => [today.startOf('year'), today] },
  yearBeforeLast: yearsAgo(2),
  lastYear: yearsAgo(1),
}
export type TimePreset = keyof typeof TIME_PRESETS

/** Each "2026-12-20", or '' for an open end. */
export interface Days {
  start: string
  end: string
}

/** A preset stays a choice, so that it still ends today after midnight. Only days that were picked are fixed. */
export type Period = TimePreset | Days

export const ANY_TIME: Days = Object.freeze({ start: '', end: '' })

/** How a sheet offers a period. */
export interface PeriodLook {
  presets?: readonly TimePreset[]
  /** How far beyond today a day may lie. */
  yearsAhead?: number
  /** Refuses an end before the start at once, in these words. */
  backwardsText?: string
  /** The longest period. A pick that exceeds it moves the other end; Infinity only keeps both in order. */
  maxMonths?: number
}

export function labelOfPreset(preset: TimePreset) {
  const { label } = TIME_PRESETS[preset]
  return typeof label === 'string' ? label : label(currentDay())
}

export const presetOf = (period: Period) => (typeof period === 'string' ? period : '')

export function daysOf(period: Period): Days {
  if (typeof period !== 'string') return period
  const [start, end] = TIME_PRESETS[period].span(currentDay()).map(day => day.format(DAY))
  return { start, end }
}

/** The first and the last second. Ask anew for each request, since a preset moves with the day. */
export function timesOf(period: Period) {
  const { start, end } = daysOf(period)
  return { start: start && `${start} 00:00:00`, end: end && `${end} 23:59:59` }
}

/** Sets one end to a day. The other moves if it would come first or lie more than `maxMonths` away. */
export function moveEnd(days: Days, side: keyof Days, day: string, maxMonths = Infinity): Days {
  const other = side === 'start' ? 'end' : 'start'
  if (!days[other]) return { ...days, [side]: day }
  const forward = side === 'start' ? 1 : -1
  const months = dayjs(days[other]).diff(day, 'month', true) * forward
  const kept =
    months < 0
      ? day
      : months > maxMonths
        ? dayjs(day)
            .add(maxMonths * forward, 'month')
            .format(DAY)
        : days[other]
  return { ...days, [side]: day, [other]: kept }
}

/** Below 0 when it ends before it starts, NaN with an open end. */
export function lengthInDays(period: Period) {
  const { start, end } = daysOf(period)
  return dayjs(end).diff(start, 'day')
}
