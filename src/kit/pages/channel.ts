/*
 * Crosses two buses: what one end emits is received by the other, which passes it to its listeners
 * or keeps it under its name until one is added.
 */
import { createBus } from '../bus'

export interface ChannelEnd {
  on(name: string, listener: (...args: never[]) => void): void
  off(name: string, listener?: (...args: never[]) => void): void
  emit(name: string, ...args: unknown[]): void
}

/** Two ends for an opener and the page it opened. What one end sends waits until the other listens. */
export function createChannel(): { opener: ChannelEnd; opened: ChannelEnd } {
  const opener = createEnd()
  const opened = createEnd()
  return {
    opener: { on: opener.on, off: opener.off, emit: opened.receive },
    opened: { on: opened.on, off: opened.off, emit: opener.receive },
  }
}

function createEnd() {
  const bus = createBus()
  const waiting = new Map<string, unknown[][]>()

  return {
    on(name: string, listener: (...args: never[]) => void) {
      bus.on(name, listener)
      const missed = waiting.get(name) ?? []
      waiting.delete(name)
      // The listener is already on the bus, so it hears these in the order sent. After a, b, a,
      // listening to "a" replays both of its calls while b still waits.
      for (const args of missed) bus.emit(name, ...args)
    },
    off: bus.off,
    receive(name: string, ...args: unknown[]) {
      if (bus.has(name)) bus.emit(name, ...args)
      else waiting.set(name, [...(waiting.get(name) ?? []), args])
    },
  }
}
