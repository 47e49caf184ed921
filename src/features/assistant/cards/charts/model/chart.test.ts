/*
 * Checks the chart models by their numbers, without drawing: reading the payload, formatting, the
 * layouts of bars, lines and rings with their hit tests, and the texts around them. Most cases
 * build a small chart with vizOf and compare positions with the ticks of the same layout, so they
 * don't depend on the margins.
 */
import { expect, test } from 'vitest'
import type { ChartRow, Viz } from '@/api/assistant/chart-types'
import { legendOf } from './axis'
import { chartCanvasHeight, hitTestCartesian, layoutCartesianChart } from './chart'
import { hitTestDonut, layoutDonut } from './donut'
import { buildKpiModel, buildSparkModel } from './kpi'
import { chipsOf, infoOf } from './notes'
import { formatAxisNumber, formatChartNumber, niceTicks } from './numbers'
import { readDataChartCard } from './payload'
import { waterfallSteps } from './waterfall'

const SIZE = { width: 300, height: 220 }
const CATEGORY = { x: { type: 'category' } }

/**
 * Row n gets x = n and the label n月. The entries of rows are laid over the rows by index, and more
 * replaces whole fields of the chart, such as series.
 */
const vizOf = (values: unknown[], more: Partial<Viz> = {}, rows: ChartRow[] = []): Viz => ({
  v: 1,
  chart: 'bar',
  series: [{ key: 'n', label: '运费', unit: '元' }],
  dataset: values.map((n, index) => ({ x: index + 1, label: `${index + 1}月`, n, ...rows[index] })),
  ...more,
})
/**
 * Goes through the whole card, because the checks of the payload sit in readDataChartCard.
 */
const read = (viz: object) =>
  readDataChartCard({ cardId: 'c', cardType: 'data_chart', data: { result: { viz } } })

test('a payload that is newer, unknown or empty is not shown; an unknown alternative is dropped', () => {
  // toString is a name that every plain object inherits, so a careless lookup of the chart type
  // would find it.
  for (const flaw of [{ v: 2 }, { chart: 'toString' }, { series: [] }, { dataset: [null] }])
    expect(read({ ...vizOf([1]), ...flaw })).toBeUndefined()
  expect(read({ ...vizOf([1]), alternatives: ['radar', 'line'] })?.viz.alternatives).toEqual(['line'])
})

test('numbers and ticks', () => {
  // Numeric strings are formatted like numbers, and -0.004 rounds to 0 without a minus sign. What
  // is no finite number, the empty string included, becomes a dash.
  expect([1234567.891, -1234.5, '12', -0.004, 'abc', Infinity, ''].map(formatChartNumber).join(' ')).toBe(
    '1,234,567.89 -1,234.5 12 0 - - -',
  )
  expect([25_000, 3e8, 9999].map(formatAxisNumber)).toEqual(['2.5万', '3亿', '9,999'])
  // The ticks stop at or below the largest value: 95 ends at 75, while 100 gets a tick of its own.
  // A largest value of 0 leaves the single tick 0.
  expect([95, 100, 0.3, 0].map(max => niceTicks(max).join(' '))).toEqual([
    '0 25 50 75',
    '0 25 50 75 100',
    '0 0.1 0.2 0.3',
    '0',
  ])
})

// Bars lie down only on a category axis, for many groups or a long name; lines and months stay
// upright at 220. The heights of lying bars fit 22 a row plus 40: 7 rows make 194 and 2 make 84.
// An average adds 4.
test.each([
  ['short names', vizOf([1, 2], CATEGORY), 'bar', false, 220],
  ['seven groups', vizOf([1, 2, 3, 4, 5, 6, 7], CATEGORY), 'bar', true, 194],
  ['a long name', vizOf([1, 2], CATEGORY, [{ label: '苏州到杭州' }]), 'bar', true, 84],
  [
    'and an average',
    vizOf([1, 2], { ...CATEGORY, marks: [{ type: 'avg' }] }, [{ label: '苏州到杭州' }]),
    'bar',
    true,
    88,
  ],
  ['as a line', vizOf([1, 2, 3, 4, 5, 6, 7], CATEGORY), 'line', false, 220],
  ['seven months', vizOf([1, 2, 3, 4, 5, 6, 7]), 'bar', false, 220],
] as const)('direction and height: %s', (_, viz, kind, horizontal, height) => {
  expect([layoutCartesianChart(viz, kind, SIZE).horizontal, chartCanvasHeight(viz, kind)]).toEqual([
    horizontal,
    height,
  ])
})

test('an upright bar ends level with the tick of its value, and a tap finds its row', () => {
  // The value '7' is a string and gets no bar, so the second bar belongs to row 2, not to row 1.
  const layout = layoutCartesianChart(vizOf([50, '7', 95]), 'bar', SIZE)
  const { plot, bars, ticks } = layout
  expect(bars).toHaveLength(2)
  expect(bars[0].h).toBeCloseTo(ticks.find(({ text }) => text === '50')!.pos * (plot.b - plot.t))
  // The last point lies left of the plot and must find no row.
  expect([bars[0], bars[1], { x: 2, y: 50 }].map(point => hitTestCartesian(layout, point))).toEqual([
    0, 2, -1,
  ])
})

test('beside a negative value and a larger second series, lying bars still end at their ticks', () => {
  const viz = vizOf([100, -60], { ...CATEGORY, series: [{ key: 'n' }, { key: 'm' }] }, [
    { label: '苏州到杭州', m: 900 },
  ])
  const { plot, bars, ticks } = layoutCartesianChart(viz, 'bar', SIZE)
  // Bars lie here because of the long name, so the position of a tick is measured from left to
  // right.
  const xOf = (value: string) => plot.l + ticks.find(({ text }) => text === value)!.pos * (plot.r - plot.l)
  expect(bars[0].x + bars[0].w).toBeCloseTo(xOf('100'))
  // The bar of -60 has its right end at 0 and doesn't reach into the positive side.
  expect(bars[1].x + bars[1].w).toBeCloseTo(xOf('0'))
})

test('a line breaks where a value is missing, and is dashed to an unfinished period only from a value', () => {
  // The values 4 and 6 are unfinished. The solid runs are 1 to 2 and 5 alone; 6 is joined to 5 by
  // a dash, but 4 follows the gap and gets none.
  const rows = [{}, {}, {}, { partial: true }, {}, { partial: true }]
  const [line] = layoutCartesianChart(vizOf([1, 2, null, 4, 5, 6], {}, rows), 'line', SIZE).lines!
  expect(line.runs.map(run => run.length)).toEqual([2, 1])
  expect(line.tail).toEqual([line.points.slice(-2)])
})

test('a ring has its largest slice first, and a single slice can be tapped', () => {
  const rowsAround = (values: number[]) => {
    const layout = layoutDonut(vizOf(values), SIZE)
    const { cx, cy, r } = layout
    // The points lie at the right, at the upper left and in the hole, as fractions of the radius.
    return [
      [0.8, 0],
      [-0.6, -0.6],
      [0, 0],
    ].map(([x, y]) => hitTestDonut(layout, { x: cx + x * r, y: cy + y * r }))
  }
  // Clockwise from the top, 6 of 8 takes 270 degrees and covers the right; the 2 keeps the upper
  // left quarter.
  expect(rowsAround([2, 0, 6])).toEqual([2, 0, -1])
  // A full circle begins and ends at the same angle, yet both points on the ring must find its
  // row.
  expect(rowsAround([5, 0, 0])).toEqual([0, 0, -1])
})

test('the changes of a waterfall run on from each other', () => {
  // The rows without wf are totals and start at 0. The changes go from 100 to 120 and back to 90,
  // and from is the lower end even when the value falls.
  const steps = waterfallSteps(vizOf([100, 20, -30, 90], {}, [{}, { wf: 'change' }, { wf: 'change' }]))
  expect(steps.map(({ from, to, text }) => `${from}…${to} ${text}`)).toEqual([
    '0…100 100',
    '100…120 +20',
    '90…120 -30',
    '0…90 90',
  ])
})

test('marks become chips in their order, and a row tells its share', () => {
  // Given out of order on purpose: the chips must come as peak, trend, partial. The average makes
  // no chip, and the peak's x '1' must match the number 1.
  const marks = [
    { type: 'partial', x: 2, text: '未结束' },
    { type: 'trend', text: '上升' },
    { type: 'peak', x: '1', value: 3000, series: 'n', text: '最高' },
    { type: 'avg', value: 2000 },
  ]
  const viz = vizOf([3000, 1000], { marks })
  expect(chipsOf(viz).map(({ index, text }) => `${index} ${text}`)).toEqual([
    '0 峰值 1月 · 3,000元',
    '-1 上升',
    '1 2月 未结束',
  ])
  // The share is 3000 of 4000, thus 75.0%.
  expect(infoOf(viz, 'donut', 0).lines).toEqual(['运费：3,000元（75.0%）', '最高'])
  // With a total of 0 there is no share to tell, so the brackets are left out.
  expect(infoOf(vizOf([0]), 'donut', 0).lines).toEqual(['运费：0元'])
})

test('key figures: the first stands out beside a comparison, and one point is no trend', () => {
  const series = [{ key: 'n' }, { key: 'm' }]
  const kpi = buildKpiModel(
    vizOf(['1200'], { series, compare: { dir: 'down', pct: -8 } }, [{ m: 123456789.12 }]),
  )
  // The arrow tells the direction, so the -8 loses its sign.
  expect(kpi).toMatchObject({ hero: { value: '1,200' }, change: '↓ 8%', columns: 1, isAlone: false })
  const points = [
    { x: '2024-03-05', v: 9 },
    { x: '2024-03-06', v: 0, partial: true },
  ]
  expect(buildSparkModel({ points })).toMatchObject({
    caption: '每日 · 末段未满期',
    peak: { text: '峰值 3/5 · 9' },
  })
  // Only the unfinished day is left, and one point makes no line.
  expect(buildSparkModel({ points: points.slice(1) })).toBeUndefined()
})

test('series that are named by a number, as years are, have texts in the legend', () => {
  // Two series, because legendOf gives nothing for a single one.
  const series = [2025, 2026].map(year => ({ key: `y${year}`, label: year }))
  const viz = { v: 1, chart: 'bar', series, dataset: [{ x: '1月' }] }
  const chart = readDataChartCard({ cardId: 'c', cardType: 'data_chart', data: { result: { viz } } })
  expect(legendOf(chart!.viz).map(({ label }) => label)).toEqual(['2025', '2026'])
})
