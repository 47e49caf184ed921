/*
 * Words distances and loading times for people; what can't be read as a number or a date becomes
 * an empty text.
 */
import dayjs, { type ConfigType, type Dayjs } from 'dayjs'
import { formatFigure, metresToKm } from '@/utils/figures'

/** Empty for what is no number. */
export const mileageToKm = (metres: unknown, decimals = 2) =>
  formatFigure(metresToKm(metres, { decimals }), { decimals })

function dayLabel(time: Dayjs) {
  if (time.isSame(dayjs(), 'day')) return '今天'
  return time.isSame(dayjs().add(1, 'day'), 'day') ? '明天' : time.format('YYYY-MM-DD')
}

/** "今天 08:00-10:00", or "今天 22:00 - 明天 06:00"; empty unless both are dates. */
export function formatTimeRangeLabel(start: ConfigType, end: ConfigType) {
  // dayjs takes undefined for the current time but null for an invalid date, so a missing end
  // would otherwise read as now.
  const from = dayjs(start || null)
  const to = dayjs(end || null)
  if (!from.isValid() || !to.isValid()) return ''
  // The second day is named only when it differs from the first.
  const between = from.isSame(to, 'day') ? '-' : ` - ${dayLabel(to)} `
  return `${dayLabel(from)} ${from.format('HH:mm')}${between}${to.format('HH:mm')}`
}
