/*
 * Turns rows into the steps of a waterfall and lays them out as sideways bars, one below the
 * other. The running sum is worked out for all rows first, because the scale must span the lowest
 * and highest point reached on the way and the right margin must hold the widest text. Only the
 * first series is read.
 */
import type { Viz } from '@/api/assistant/chart-types'
import { formatChartNumber, formatSignedNumber } from './numbers'
import { chartPalette } from './palette'
import { labelOf, valueOf } from './rows'
import { clamp, slotsBetween, type CartesianLayout, type Size } from './shapes'
import { widestOf } from './text-width'

/** A total stands on 0; a change runs on from where the row before it has ended. */
export function waterfallSteps({ dataset, series }: Viz) {
  let running = 0
  return dataset.map(row => {
    const value = valueOf(row, series[0]) ?? 0
    const isChange = row.wf === 'change'
    const start = isChange ? running : 0
    // The order of rows matters, as each change starts from this sum. A total of 100 followed by
    // -30 and +20 gives bars from 0 to 100, 70 to 100 and 70 to 90.
    running = start + value
    // A row that gathers the rest keeps its own colour whether it rises or falls.
    const changeColor = row.other
      ? chartPalette.other
      : value < 0
        ? chartPalette.decrease
        : chartPalette.second
    return {
      from: Math.min(start, running),
      to: Math.max(start, running),
      color: isChange ? changeColor : chartPalette.primary,
      text: isChange ? formatSignedNumber(value) : formatChartNumber(value),
    }
  })
}

export function layoutWaterfall(viz: Viz, size: Size): CartesianLayout {
  const steps = waterfallSteps(viz)
  const names = viz.dataset.map(labelOf)
  const plot = {
    l: clamp(widestOf(names) + 10, 40, 104),
    t: 4,
    r: size.width - widestOf(steps.map(({ text }) => text)) - 16,
    b: size.height - 4,
  }
  const { slot, labels } = slotsBetween(plot.t, plot.b, names)
  // Including 0 keeps the foot of every total on the scale.
  const min = Math.min(0, ...steps.map(({ from }) => from))
  const max = Math.max(0, ...steps.map(({ to }) => to))
  // If every step is 0 the span is 0 too, and dividing by 1 instead puts all bars at the left
  // edge.
  const xOf = (value: number) => plot.l + ((value - min) / (max - min || 1)) * (plot.r - plot.l)
  const h = Math.min(slot * 0.6, 14)
  return {
    ...size,
    horizontal: true,
    plot,
    slot,
    labels,
    ticks: [],
    bars: steps.map(({ from, to, color }, index) => ({
      x: xOf(from),
      y: labels[index].pos - h / 2,
      w: xOf(to) - xOf(from),
      h,
      color,
      direction: 'right',
    })),
    barLabels: steps.map(({ to, text }, index) => ({ x: xOf(to) + 6, y: labels[index].pos, text })),
  }
}
