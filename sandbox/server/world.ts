import type { Hono } from 'hono'
import type { Platform, Seeded } from '../area'
import type { People } from '../people/people'
import { seedPeople } from '../people/seed'

/** Something that `/control/…` told the platform to do wrong. */
export interface Fault {
  path: string
  times: number
  status?: number
  delay?: number
  /** The operation is performed, and its answer breaks off. */
  isLost?: boolean
  /** Given in place of performing the operation. */
  refusal?: { code: string; message: string }
  /** Given as a success, in place of performing the operation. */
  model?: unknown
}

/** A request that the analytics collector got. */
export interface RecordedRequest {
  path: string
  query: Record<string, string>
  body: unknown
}

/** Everything one running sandbox knows. Two sandboxes share nothing. */
export interface World {
  platform: Platform
  people: People
  of: <State>(area: Seeded<State>) => State
  faults: Fault[]
  recorded: RecordedRequest[]
  /** Operations that were asked for and are still to be built. */
  missing: Set<string>
  url: string
  outsideUrl: string
  reset: () => void
  /** Names an operation that is still to be built, once. */
  reportMissing: (operation: string) => void
}

/** What the outside world answers. A file in `outside/` that exports this as its default is found by itself. */
export type OutsideRoutes = (app: Hono, world: World) => void

export function createWorld(
  platform: Platform,
  addresses: Pick<World, 'url' | 'outsideUrl'>,
  quiet: boolean,
): World {
  let states = new Map<object, unknown>()
  const missing = new Set<string>()

  const world: World = {
    platform,
    people: seedPeople(),
    of(area) {
      if (!states.has(area)) states.set(area, area.seed())
      return states.get(area) as ReturnType<typeof area.seed>
    },
    faults: [],
    recorded: [],
    missing,
    ...addresses,
    reset() {
      states = new Map()
      world.people = seedPeople()
      world.faults.length = 0
      world.recorded.length = 0
      missing.clear()
    },
    reportMissing(operation) {
      if (!quiet && !missing.has(operation)) console.warn(`sandbox: ${operation} is still to be built`)
      missing.add(operation)
    },
  }
  return world
}
