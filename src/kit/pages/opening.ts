import { computed, shallowReactive, type Component } from 'vue'
import { CodeOutdated, CodeUnreachable } from '../app-code'
import { syncHistory, syncHistorySoon } from './back-key'
import type { PageDef } from './page'

/** From then on the user sees that they are waiting, in ms. */
const SLOW_AFTER = 300

/** Only "unreachable" can be mended without starting the app anew. */
export type OpeningFailure = 'unreachable' | 'outdated' | 'broken'

interface Opening {
  state: 'fetching' | 'slow' | OpeningFailure
  attempt: () => Promise<void>
  giveUp: () => void
}

/** What a navigation rejects with when its page is no longer wanted. */
export class OpeningGivenUp extends Error {}

/** The pages whose code hasn't come yet, and the parts of pages whose code is gone. */
const openings = shallowReactive(new Set<Opening>())
const states = () => [...openings].map(({ state }) => state)
const isFailure = (state: Opening['state']) => state !== 'fetching' && state !== 'slow'

export const isOpeningSlowly = computed(() => states().includes('slow'))
export const openingFailure = computed(() => states().find(isFailure))

/** Fetches a page's code. A failure doesn't end it: the user is asked, and it goes on until they give it up. */
export function fetchPage(def: PageDef) {
  return new Promise<Component>((resolve, reject) => {
    let clock: ReturnType<typeof setTimeout>
    const opening = shallowReactive<Opening>({ state: 'fetching', attempt, giveUp })

    async function attempt() {
      opening.state = 'fetching'
      clock = setTimeout(() => {
        opening.state = 'slow'
        syncHistory()
      }, SLOW_AFTER)
      try {
        resolve(await loadComponent(def))
        openings.delete(opening)
      } catch (error) {
        console.error('[opening]', error)
        opening.state = failureOf(error)
      }
      clearTimeout(clock)
    }

    function giveUp() {
      clearTimeout(clock)
      openings.delete(opening)
      reject(new OpeningGivenUp('页面未打开'))
      syncHistorySoon()
    }

    openings.add(opening)
    void attempt()
  })
}

/** Tells that a part of the page can't be had any more. Whoever gives it up stays on the page. */
export function tellOutdated() {
  const giveUp = () => void openings.delete(opening)
  const opening: Opening = { state: 'outdated', attempt: async () => {}, giveUp }
  openings.add(opening)
}

const loadComponent = async ({ load }: PageDef) => (await load()).default

function failureOf(error: unknown): OpeningFailure {
  if (error instanceof CodeUnreachable) return 'unreachable'
  return error instanceof CodeOutdated ? 'outdated' : 'broken'
}

export function retryOpenings() {
  for (const opening of openings) if (isFailure(opening.state)) void opening.attempt()
}

/** For a navigation that would close these pages anyway. Those whose code is still being fetched stay. */
export function giveUpStalledOpenings() {
  for (const opening of openings) if (opening.state !== 'fetching') opening.giveUp()
}

/** False when there is none. */
export function giveUpOpenings() {
  const wereAny = openings.size > 0
  for (const opening of openings) opening.giveUp()
  return wereAny
}
