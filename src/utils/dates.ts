import dayjs from 'dayjs'
import customParseFormat from 'dayjs/plugin/customParseFormat'

dayjs.extend(customParseFormat)

type DateValue = string | number | Date | null | undefined

/** Reads what servers, pickers and recognised documents give, in local time. */
function readDate(value: string | number | Date) {
  if (typeof value !== 'string') return dayjs(value)
  const text = value.trim()
  if (/^\d{10}$/.test(text)) return dayjs(Number(text) * 1000)
  if (/^\d{13}$/.test(text)) return dayjs(Number(text))
  return /^\d{8}$/.test(text) ? dayjs(text, 'YYYYMMDD', true) : dayjs(text)
}

/** "2020年1月5日" and "20200105" become "2020-01-05"; a text without a date, such as "长期", stays. */
export function normalizeDateText(value: string | null | undefined): string | undefined {
  const text = value?.trim()
  if (!text) return undefined
  const [, year, month, day] =
    /^(\d{4})(\d\d)(\d\d)$/.exec(text) ?? /(\d{4})\D+(\d{1,2})\D+(\d{1,2})/.exec(text) ?? []
  return year ? `${year}-${month.padStart(2, '0')}-${day.padStart(2, '0')}` : text
}

/** 0 for an empty value and for one that is no date. */
export function parseDateToTimestamp(value: string | number | null | undefined): number {
  if (typeof value === 'number') return value
  if (!value?.trim()) return 0
  const date = readDate(value)
  if (date.isValid()) return date.valueOf()
  console.warn('无法解析日期格式: ', value)
  return 0
}

/** 0 for an empty value, NaN for one that is no date. */
export const toTimestamp = (value: DateValue) => (value ? readDate(value).valueOf() : 0)

export function formatDateYmd(value: DateValue): string {
  const date = value ? readDate(value) : undefined
  return date?.isValid() ? date.format('YYYY-MM-DD') : ''
}

/** Understands runs of y, M, d, h (0 to 23), m, s, S (ms) and q (quarter). Without a value it writes the present. */
export function formatDateTime(value?: DateValue, pattern = 'yyyy-MM-dd hh:mm:ss'): string {
  const date = readDate(value ?? new Date())
  if (!date.isValid()) return ''
  const parts: Record<string, number> = {
    M: date.month() + 1,
    d: date.date(),
    h: date.hour(),
    m: date.minute(),
    s: date.second(),
    S: date.millisecond(),
    q: Math.ceil((date.month() + 1) / 3),
  }
  return pattern.replace(/y+|M+|d+|h+|m+|s+|S+|q+/g, run =>
    run[0] === 'y' ? String(date.year()).slice(-run.length) : String(parts[run[0]]).padStart(run.length, '0'),
  )
}

/** Labels the columns of a date picker. */
export function datePickerFormatter(type: string, value: string | number): string {
  const unit = { month: '月', date: '日' }[type] ?? ''
  return `${value}${unit}`
}

/** The picked columns as one text. */
export const displayFormatDate = (items: { label: string }[]) => items.map(item => item.label).join('-')
