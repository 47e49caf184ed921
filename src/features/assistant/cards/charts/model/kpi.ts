/*
 * Prepares key figures and their small trend as texts, percentages and flags. Widths are estimated
 * from the characters to decide whether the figures fit two columns. The trend is built separately
 * from the spark's points and may be undefined.
 */
import type { Spark, Viz } from '@/api/assistant/chart-types'
import { formatDate } from '@/utils/dates'
import { recordsIn } from '../../card-data'
import { formatChartNumber } from './numbers'

/** In layout units. */
const CONTENT_WIDTH = 606
const COLUMN_WIDTH = (CONTENT_WIDTH - 40) / 2

interface Figure {
  value: string
  unit: string
}

/**
 * A digit takes 0.56 of the size and other characters 0.3. "1,234" at size 52 is about 132 wide,
 * and a unit of one character adds 32.
 */
const widthOf = ({ value, unit }: Figure, size: number) =>
  [...value].reduce((width, character) => width + size * (/\d/.test(character) ? 0.56 : 0.3), 0) +
  (unit ? 6 + 26 * unit.length : 0)

/** One key figure for each series. With a trend or a comparison the first stands out. */
export function buildKpiModel({ series, dataset, spark, compare }: Viz) {
  // The figures come from the first row alone, so the dataset must not be empty.
  const figures = series.map(({ key, label, unit = '' }) => ({
    label,
    unit,
    value: formatChartNumber(dataset[0][key]),
  }))
  // Taking the hero out of the list must come before the two checks below, which count only the
  // remaining figures.
  const hero = spark || compare ? figures.shift() : undefined
  const isAlone = !hero && figures.length === 1
  const arrow = compare?.dir === 'up' ? '↑ ' : compare?.dir === 'down' ? '↓ ' : ''
  return {
    hero: hero && { ...hero, isLong: widthOf(hero, 72) > CONTENT_WIDTH },
    change: compare && `${arrow}${formatChartNumber(Math.abs(Number(compare.pct)))}%`,
    figures,
    isAlone,
    columns: isAlone || figures.some(figure => widthOf(figure, 52) > COLUMN_WIDTH) ? 1 : 2,
  }
}

const INTERVALS = {
  day: { caption: '每日', word: '天', pattern: 'M/D' },
  week: { caption: '每周', word: '周', pattern: 'M/D' },
  month: { caption: '每月', word: '月', pattern: 'YYYY/M' },
}

/** The small trend under a key figure. One point is no trend. */
export function buildSparkModel(spark: Spark = {}) {
  const points = recordsIn<NonNullable<Spark['points']>[number]>(spark.points)
  if (points.length < 2) return undefined
  // An interval that isn't in the table is treated as a day.
  const { caption, word, pattern } = INTERVALS[spark.interval ?? 'day'] ?? INTERVALS.day
  const days = points.map(({ x }) => formatDate(x, pattern))
  const max = Math.max(0, ...points.map(({ v }) => v))
  // Among equal highest points the first is the peak. If no point is above 0 there is no peak, and
  // its caption is left out.
  const peak = max > 0 ? points.findIndex(({ v }) => v === max) : -1
  // The middle of the peak's bar in percent. For the last of 4 points it is 87.5, so the caption
  // is placed 12.5% from the right; a peak in the left half is placed from the left instead.
  const middle = ((peak + 0.5) / points.length) * 100
  const first = points[0]
  const last = points.at(-1)!
  return {
    bars: points.map(({ v, partial = false }, index) => ({
      empty: v <= 0,
      peak: index === peak,
      partial,
      height: v > 0 ? `${Math.max(4, (v / max) * 100)}%` : '2px',
      title: `${days[index]}：${formatChartNumber(v)}${partial ? '（未满期）' : ''}`,
    })),
    from: days[0],
    to: days.at(-1),
    caption: caption + (last.partial ? ' · 末段未满期' : ''),
    peak:
      peak < 0
        ? undefined
        : {
            text: `峰值 ${days[peak]} · ${formatChartNumber(max)}`,
            style: middle < 50 ? { left: `${middle}%` } : { right: `${100 - middle}%` },
          },
    aria: `近 ${points.length} 个${word}趋势，从 ${formatChartNumber(first.v)} 到 ${formatChartNumber(last.v)}`,
  }
}
