import { firstComplaint } from '@/utils/rules'

/** The earliest and the latest time of a stop, in ms; 0 for none. */
export interface StopTimes {
  estStartTime: number
  estEndTime: number
}

const isNotBefore = (one: number, other: number) => one > 0 && other > 0 && one >= other

/** What is wrong with the times of a route's stops, if anything. Those between its ends are compared with no other. */
export function validateNodeTimeOrder(stops: StopTimes[]) {
  const first = stops[0]
  const last = stops[stops.length - 1]
  const hasEnds = stops.length > 1
  return firstComplaint<StopTimes[]>(
    [
      [all => all.some(stop => isNotBefore(stop.estStartTime, stop.estEndTime)), '最早时间要早于最晚时间'],
      [() => hasEnds && isNotBefore(first.estEndTime, last.estEndTime), '目的地最晚时间要晚于始发地最晚时间'],
      [
        () => hasEnds && isNotBefore(first.estEndTime, last.estStartTime),
        '始发地的最晚时间要早于终点的最早时间',
      ],
    ],
    stops,
  )
}
