import type { SendOptions } from '@/hooks/command/step'
import { findLine } from '../book/find-entry'
import { isStopFilled, type CommonLine } from './line'

/** How it is settled whether a line was saved. A new one is looked for as it went out, whatever its form holds by then. */
export function settlementOf(line: CommonLine): SendOptions<unknown> {
  if (line.id) return { isRepeatable: true }
  const stops = line.stops.filter(isStopFilled).map(({ key: _key, ...stop }) => stop)
  const sent = { ...line, stops }
  return { about: 'line', entered: sent, find: () => findLine(sent, stops) }
}
