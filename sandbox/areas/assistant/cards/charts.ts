// What the shipper's waybills cost them, as the gateway charts it.
import { Big } from 'big.js'
import dayjs from 'dayjs'
import type { ChartMark, ChartRow, Viz } from '../../../../src/api/assistant/chart-types'
import { agreedFreight } from '../../../trade/prices'
import type { Waybill } from '../../../trade/records'
import { freightOf } from '../../../trade/settling/settlement'
import { createdAtOf } from '../../../trade/waybills/waybills'
import type { KnownQuestion } from '../question'
import { waybillsSeenBy } from './records'

/**
 * Makes everything of a chart but its version, which is added in one place when the question is
 * answered.
 */
type Chart = (waybills: Waybill[]) => Omit<Viz, 'v'>

const FREIGHT = { key: 'freight', label: '运费', unit: '元' }
const COUNT = { key: 'count', label: '运单数', unit: '单' }

/**
 * Added up with Big, because plain numbers would turn 0.1 + 0.2 into 0.30000000000000004. Without
 * a second argument it sums the freight including the platform's share.
 */
const sumOf = (waybills: Waybill[], amountOf = (waybill: Waybill) => freightOf(waybill).inclusive) =>
  waybills.reduce((sum, waybill) => sum.plus(amountOf(waybill)), Big(0)).toNumber()

const figuresOf = (waybills: Waybill[]) => ({ freight: sumOf(waybills), count: waybills.length })

/** The last so many days, weeks or months. The last of them hasn't ended. */
const periodsOf = (waybills: Waybill[], count: number, unit: 'day' | 'week' | 'month', pattern: string) =>
  Array.from({ length: count }, (_, index) => {
    // With a count of 3 and months, the indexes 0, 1 and 2 go back 2, 1 and 0 months, so the rows
    // run from oldest to current. A period without waybills keeps its row with zeros, which leaves
    // no gap on the axis.
    const start = dayjs()
      .subtract(count - 1 - index, unit)
      .startOf(unit)
    const within = waybills.filter(waybill => start.isSame(createdAtOf(waybill), unit))
    return {
      x: start.format('YYYY-MM-DD'),
      label: start.format(pattern),
      partial: index === count - 1,
      ...figuresOf(within),
    }
  })

/**
 * Needs at least one row, since reduce without a start value throws on an empty list. Of equal
 * rows the earliest is marked as the highest. The average counts the unfinished period as well.
 */
function marksOf(rows: (ChartRow & { freight: number })[], type: 'peak' | 'top'): ChartMark[] {
  const most = rows.reduce((best, row) => (row.freight > best.freight ? row : best))
  const average = Math.round(rows.reduce((sum, { freight }) => sum + freight, 0) / rows.length)
  return [
    { type, x: most.x, value: most.freight, series: FREIGHT.key, text: `${most.label}最高` },
    { type: 'avg', value: average, text: `平均 ${average}` },
    ...rows.filter(({ partial }) => partial).map(({ x }) => ({ type: 'partial', x, text: '尚未结束' })),
  ]
}

const byMonth: Chart = waybills => {
  const dataset = periodsOf(waybills, 3, 'month', 'M月')
  return {
    chart: 'bar',
    alternatives: ['line'],
    title: '每月运费',
    x: { label: '月份' },
    series: [FREIGHT],
    dataset,
    marks: marksOf(dataset, 'peak'),
  }
}

const byDay: Chart = waybills => {
  const dataset = periodsOf(waybills, 7, 'day', 'D日')
  return {
    chart: 'bar',
    alternatives: ['line'],
    title: '近七天运费',
    x: { label: '日期' },
    series: [FREIGHT],
    dataset,
    marks: marksOf(dataset, 'peak'),
  }
}

const byWeek: Chart = waybills => {
  const dataset = periodsOf(waybills, 6, 'week', 'M/D')
  return {
    chart: 'bar_line',
    title: '每周运费和运单数',
    x: { label: '周' },
    series: [FREIGHT, COUNT],
    dataset,
    marks: marksOf(dataset, 'peak'),
  }
}

const byRoute: Chart = waybills => {
  // Only the first and last stops make a route, so waybills with different stops in between fall
  // together.
  const routeOf = ({ stops }: Waybill) => `${stops[0].cityName}→${stops.at(-1)!.cityName}`
  const dataset = [...new Set(waybills.map(routeOf))]
    .map(x => ({ x, label: x, ...figuresOf(waybills.filter(waybill => routeOf(waybill) === x)) }))
    .sort((one, other) => other.freight - one.freight)
  return {
    chart: 'bar',
    alternatives: ['donut'],
    title: '各线路运费',
    x: { type: 'category', label: '线路' },
    series: [FREIGHT],
    dataset,
    marks: marksOf(dataset, 'top'),
  }
}

/**
 * The two middle rows are differences that lead from the first total to the last. Agreed 1000,
 * settled 980 and paid 1078 give the steps -20 and +98, and 1000 - 20 + 98 is 1078 again.
 */
const makeUp: Chart = waybills => {
  const agreed = sumOf(waybills, waybill => agreedFreight(waybill).exclusive)
  const settled = sumOf(waybills, waybill => freightOf(waybill).exclusive)
  const paid = sumOf(waybills)
  const dataset = [
    { label: '约定运费', freight: agreed },
    { label: '按磅单结算', freight: Big(settled).minus(agreed).toNumber(), wf: 'change' },
    { label: '平台差价', freight: Big(paid).minus(settled).toNumber(), wf: 'change' },
    { label: '应付运费', freight: paid },
  ]
  return { chart: 'waterfall', title: '运费构成', x: { label: '项目' }, series: [FREIGHT], dataset }
}

const lastFortnight: Chart = waybills => {
  // The 28 days end with today, so the second half is the current fortnight including the
  // unfinished day. The labels stay empty because only dates and amounts are used.
  const days = periodsOf(waybills, 28, 'day', '')
  const [before, now] = [days.slice(0, 14), days.slice(14)].map(half => ({
    freight: half.reduce((sum, { freight }) => sum.plus(freight), Big(0)).toNumber(),
    count: half.reduce((sum, { count }) => sum + count, 0),
  }))
  // An earlier fortnight without freight gives 0 instead of a division by zero. From 2000 to 2500
  // it is 25. A result of 0, also by rounding, leaves the comparison out below.
  const pct = before.freight && Math.round((now.freight / before.freight - 1) * 100)
  return {
    chart: 'kpi',
    series: [{ ...FREIGHT, label: '近两周运费' }, COUNT, { key: 'each', label: '平均每单', unit: '元' }],
    dataset: [{ ...now, each: now.count ? now.freight / now.count : undefined }],
    spark: { points: days.slice(14).map(({ x, freight, partial }) => ({ x, v: freight, partial })) },
    compare: pct ? { dir: pct > 0 ? 'up' : 'down', pct, label: '较前两周' } : undefined,
  }
}

const charted = (example: string, fits: RegExp, chart: Chart): KnownQuestion => ({
  example,
  fits,
  answer(asking) {
    // Cancelled waybills are dropped before any chart is made, so they are missing from the counts
    // as well as the sums.
    const waybills = waybillsSeenBy(asking).filter(({ status }) => status !== 'cancelled')
    // The charts rely on this: without waybills there would be no routes, and marking the highest
    // of them would throw.
    if (!waybills.length) return { text: '您还没有运单，暂时没有可以统计的运费。' }
    const cards = [{ cardType: 'data_chart', data: { result: { viz: { v: 1, ...chart(waybills) } } } }]
    return { text: '运费统计如下，不含已取消的运单。', cards }
  },
})

/**
 * The patterns overlap: the question about each day's freight also fits the last one, which
 * accepts any mention of 运费. The broad pattern therefore stands behind the narrower ones.
 */
export const CHART_QUESTIONS = [
  charted('这几天每天的运费', /每天|每日/, byDay),
  charted('每个月的运费是多少？', /月.*运费|运费.*月/, byMonth),
  charted('哪条线路的运费最高？', /线路|路线/, byRoute),
  charted('每周的运费和运单数', /每周/, byWeek),
  charted('运费是怎么构成的？', /构成/, makeUp),
  charted('最近花了多少运费？', /运费/, lastFortnight),
]
