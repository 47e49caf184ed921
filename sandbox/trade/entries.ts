import dayjs from 'dayjs'
import type { Trade } from './records'

export const nextId = (trade: Trade) => String(++trade.lastId)

/** As the platform writes times. */
export const timeText = (time: Date | dayjs.Dayjs) => dayjs(time).format('YYYY-MM-DD HH:mm:ss')

/** The day that is so many days from today. */
export const inDays = (days: number) => dayjs().add(days, 'day').format('YYYY-MM-DD')

/** False for a time that isn't set. */
export const hasCome = (time: string | undefined, now: Date) => Boolean(time) && !dayjs(time).isAfter(now)

/** An end that isn't set is open; a last day without a time counts whole. */
export function isWithin(time: Date, from?: string, until?: string) {
  const text = timeText(time)
  return (!from || text >= from) && (!until || text.slice(0, until.length) <= until)
}

/** A list's filters: what isn't asked for fits. */
export const is = (asked: unknown, value: unknown) => !asked || String(asked) === String(value)
export const holds = (asked: string | undefined, text = '') => text.includes(asked?.trim() ?? '')
