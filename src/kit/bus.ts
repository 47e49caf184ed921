type Listener = (...args: never[]) => void

/** A synchronous set of named listeners. */
export function createBus() {
  const listeners = new Map<string, Set<Listener>>()

  return {
    on(name: string, listener: Listener) {
      const set = listeners.get(name) ?? new Set()
      listeners.set(name, set.add(listener))
    },
    /** Without a listener, everybody's are removed. */
    off(name: string, listener?: Listener) {
      if (listener) listeners.get(name)?.delete(listener)
      else listeners.delete(name)
    },
    emit(name: string, ...args: unknown[]) {
      Array.from(listeners.get(name) ?? []).forEach(listener => listener(...(args as never[])))
    },
    has: (name: string) => Boolean(listeners.get(name)?.size),
  }
}

/** The app's own bus; covered pages hear it too. */
export const bus = createBus()
