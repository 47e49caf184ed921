import dayjs from 'dayjs'
import customParseFormat from 'dayjs/plugin/customParseFormat'

dayjs.extend(customParseFormat)

/** As the platform takes a time. */
export const DATE_TIME = 'YYYY-MM-DD HH:mm:ss'
export const DAY_AND_CLOCK = 'YYYY-MM-DD HH:mm'
export const DAY = 'YYYY-MM-DD'
export const CLOCK = 'HH:mm'

export type DateValue = string | number | Date | null | undefined

/** Reads what servers, forms, pickers and recognised documents give, in local time. What is missing is invalid. */
export function readDate(value: DateValue) {
  if (value instanceof Date) return dayjs(value)
  const text = String(value || '').trim()
  if (/^\d{10}$/.test(text)) return dayjs(Number(text) * 1000)
  if (typeof value === 'number' || /^\d{13}$/.test(text)) return dayjs(Number(text) || NaN)
  if (/^\d{8}$/.test(text)) return dayjs(text, 'YYYYMMDD', true)
  if (/^\d{6}\s*\d{6}$/.test(text)) return dayjs(`20${text.replace(/\s/g, '')}`, 'YYYYMMDDHHmmss', true)
  return dayjs(text || NaN)
}

/** 0 for what is missing or unreadable. */
export const toTimestamp = (value: DateValue) => readDate(value).valueOf() || 0

/** In a pattern of Day.js; '' for what is missing or unreadable. */
export function formatDate(value: DateValue, pattern = DATE_TIME) {
  const date = readDate(value)
  return date.isValid() ? date.format(pattern) : ''
}

export const latestFirst = <Row>(rows: readonly Row[] | null | undefined, timeOf: (row: Row) => DateValue) =>
  [...(rows ?? [])].sort((one, other) => toTimestamp(timeOf(other)) - toTimestamp(timeOf(one)))

const CHINA_OFFSET = 8 * 3600_000

/** The day on which the platform enters what happens now. It keeps China's time, wherever the phone is. */
export const platformToday = () => new Date(Date.now() + CHINA_OFFSET).toISOString().slice(0, 10)

/** "2020年1月5日" and "20200105" become "2020-01-05"; a text without a date, such as "长期", stays. */
export function normalizeDateText(value: string | null | undefined): string | undefined {
  const text = value?.trim()
  if (!text) return undefined
  const [, year, month, day] =
    /^(\d{4})(\d\d)(\d\d)$/.exec(text) ?? /(\d{4})\D+(\d{1,2})\D+(\d{1,2})/.exec(text) ?? []
  return year ? `${year}-${month.padStart(2, '0')}-${day.padStart(2, '0')}` : text
}

/** Labels the columns of a date picker. */
export function datePickerFormatter(type: string, value: string | number): string {
  const unit = { month: '月', date: '日' }[type] ?? ''
  return `${value}${unit}`
}
