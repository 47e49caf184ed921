import { accountKey } from '@/store/account-key'
import type { Findable } from './step'

/** A request without an answer, which may have been carried out. It outlives its page, but not the account. */
interface Doubt extends Pick<Findable<unknown>, 'about' | 'draft' | 'find'> {
  entered: string
  account: string
  since: number
}

/** In ms. By then the user has seen what became of it, and stores the same thing again on purpose. */
const LIFETIME = 30 * 60_000

let doubts: Doubt[] = []

/** Open tries from the same form, and those with the same entries from any other, the newest first. */
function doubtsAbout({ about, entered, draft }: Findable<unknown>) {
  const text = JSON.stringify(entered)
  doubts = doubts.filter(({ account, since }) => account === accountKey() && Date.now() - since < LIFETIME)
  return doubts.filter(one => one.about === about && (one.draft === draft || one.entered === text))
}

export function raiseDoubt({ about, entered, draft, find }: Findable<unknown>) {
  const doubt = { about, draft, find, entered: JSON.stringify(entered) }
  doubts.unshift({ ...doubt, account: accountKey(), since: Date.now() })
}

export function settleDoubts(request: Findable<unknown>) {
  const settled = doubtsAbout(request)
  doubts = doubts.filter(doubt => !settled.includes(doubt))
}

/** What an earlier try has stored after all; `isOutdated` when the user has changed their entries since. */
export async function findEarlier<Found>(request: Findable<Found>) {
  for (const { find, entered } of doubtsAbout(request)) {
    const found = (await find()) as Found | false | undefined
    if (found) return { found, isOutdated: entered !== JSON.stringify(request.entered) }
  }
}
