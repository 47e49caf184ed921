import { isUnanswered } from '@/service'
import { accountKey } from '@/store/account-key'
import type { Findable } from './step'

/** `entered` as it was sent: the form goes on changing. */
export interface Search<Found> extends Findable<Found> {
  entered: string
}

/** A request that has no answer yet, or got none: it may be carried out. It outlives its page and a change of account. */
interface Doubt extends Search<unknown> {
  account: string
  since: number
  answer: Promise<unknown>
}

/** In ms. By then the user has seen what became of it, and stores the same thing again on purpose. */
export const DOUBT_LIFETIME = 30 * 60_000

let doubts: Doubt[] = []

/** Open tries from the same form, and those with the same entries from any other, the newest first. */
function doubtsAbout({ about, entered, draft }: Search<unknown>) {
  doubts = doubts.filter(({ since }) => Date.now() - since < DOUBT_LIFETIME)
  return doubts.filter(
    one =>
      one.account === accountKey() && one.about === about && (one.draft === draft || one.entered === entered),
  )
}

/** Noted before the answer: the user may leave meanwhile, and send the same from the page opened again. */
export function raiseDoubt<Answer>(request: Search<unknown>, answer: Promise<Answer>) {
  const doubt = { ...request, account: accountKey(), since: Date.now(), answer }
  doubts.unshift(doubt)
  answer.catch((failure: unknown) => {
    if (!isUnanswered(failure)) doubts = doubts.filter(one => one !== doubt)
  })
  return answer
}

export function settleDoubts(request: Search<unknown>) {
  const settled = doubtsAbout(request)
  doubts = doubts.filter(doubt => !settled.includes(doubt))
}

/** What an earlier try has stored after all; `isOutdated` when the user has changed their entries since. */
export async function findEarlier<Found>(request: Search<Found>) {
  for (const doubt of doubtsAbout(request)) {
    const answer = await doubt.answer.catch(() => undefined)
    const found = (answer ?? (doubts.includes(doubt) && (await doubt.find()))) as Found | false | undefined
    if (found) return { found, isOutdated: doubt.entered !== request.entered }
  }
}
