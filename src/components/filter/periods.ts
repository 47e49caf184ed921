import dayjs, { type Dayjs } from 'dayjs'

const lastOf = (count: number, unit: 'day' | 'month') => (today: Dayjs) => [
  today.subtract(count, unit),
  today,
]
const year = (number: number) => () => [dayjs(`${number}-01-01`), dayjs(`${number}-12-31`)]

/** Each list offers some of them. */
export const TIME_PRESETS = {
  /** Today is the seventh. */
  '7days': { label: '近7天', span: lastOf(6, 'day') },
  '30days': { label: '近30天', span: lastOf(30, 'day') },
  '90days': { label: '近90天', span: lastOf(90, 'day') },
  '1month': { label: '1个月内', span: lastOf(1, 'month') },
  '3months': { label: '3个月内', span: lastOf(3, 'month') },
  '6months': { label: '6个月内', span: lastOf(6, 'month') },
  '12months': { label: '12个月内', span: lastOf(12, 'month') },
  thisYear: { label: '今年', span: (today: Dayjs) => [today.startOf('year'), today] },
  '2024': { label: '2024年', span: year(2024) },
  '2025': { label: '2025年', span: year(2025) },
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
export const DAY_FORMAT = 'YYYY-MM-DD'

export const presetOf = (period: Period) => (typeof period === 'string' ? period : '')

export function daysOf(period: Period): Days {
  if (typeof period !== 'string') return period
  const [start, end] = TIME_PRESETS[period].span(dayjs()).map(day => day.format(DAY_FORMAT))
  return { start, end }
}

/** From the first second to the last; to be asked anew for each request. */
export function timesOf(period: Period) {
  const { start, end } = daysOf(period)
  return { start: start && `${start} 00:00:00`, end: end && `${end} 23:59:59` }
}

/** With one end set to a day. The other gives way, so that they stay in order and at most so many months apart. */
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
            .format(DAY_FORMAT)
        : days[other]
  return { ...days, [side]: day, [other]: kept }
}

/** Below 0 when it ends before it starts, NaN with an open end. */
export function lengthInDays(period: Period) {
  const { start, end } = daysOf(period)
  return dayjs(end).diff(start, 'day')
}
