import { accountKey } from '@/store/account-key'
import type { Findable } from './step'

/** `entered` as it was sent: the form goes on changing. */
export interface Search<Found> extends Findable<Found> {
  entered: string
}

/** A request without an answer, which may have been carried out. It outlives its page, but not the account. */
interface Doubt extends Search<unknown> {
  account: string
  since: number
}

/** In ms. By then the user has seen what became of it, and stores the same thing again on purpose. */
const LIFETIME = 30 * 60_000

let doubts: Doubt[] = []

/** Open tries from the same form, and those with the same entries from any other, the newest first. */
function doubtsAbout({ about, entered, draft }: Search<unknown>) {
  doubts = doubts.filter(({ account, since }) => account === accountKey() && Date.now() - since < LIFETIME)
  return doubts.filter(one => one.about === about && (one.draft === draft || one.entered === entered))
}

export const raiseDoubt = (request: Search<unknown>) =>
  void doubts.unshift({ ...request, account: accountKey(), since: Date.now() })

export function settleDoubts(request: Search<unknown>) {
  const settled = doubtsAbout(request)
  doubts = doubts.filter(doubt => !settled.includes(doubt))
}

/** What an earlier try has stored after all; `isOutdated` when the user has changed their entries since. */
export async function findEarlier<Found>(request: Search<Found>) {
  for (const { find, entered } of doubtsAbout(request)) {
    const found = (await find()) as Found | false | undefined
    if (found) return { found, isOutdated: entered !== request.entered }
  }
}
