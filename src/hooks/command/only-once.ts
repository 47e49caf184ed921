import { pause } from '@/async/pause'
import { within } from '@/async/within'
import { isUnanswered } from '@/service'
import type { Step } from './step'

/** Belongs to a form, and is kept with it where that outlives its page. */
export interface Tries {
  /** What was entered when a request went out that has no answer. */
  unanswered?: string
}

interface OnlyOnce<Found> {
  tries: Tries
  entered: unknown
  /**
   * Looks for the last try by what no other request can have. What it finds stands for the answer. Missing where nothing
   * tells the two apart.
   */
  find?: () => Promise<Found | false | undefined>
  /** The user wants to send it in spite of the last try: makes it another one. */
  renew?: () => unknown
}

/** In ms. A last try that the platform has got shows in its lists by then. */
export const ARRIVAL_LAG = 3000
/** In ms. */
const PATIENCE = 5000
const UNCLEAR = Symbol()

async function look<Found>(find: () => Promise<Found>) {
  await pause(ARRIVAL_LAG)
  return within(PATIENCE, find()).catch(() => UNCLEAR)
}

/**
 * Within `step.send`, for what a second request would store or pay twice: after a lost answer the next try looks for it.
 * Where that can't tell, or other things have been entered since, the user decides.
 */
export async function onlyOnce<Answer, Found = never>(
  step: Pick<Step, 'confirm'>,
  request: () => Promise<Answer>,
  { tries, entered, find, renew }: OnlyOnce<Found>,
) {
  const earlier = tries.unanswered
  const now = JSON.stringify(entered)
  if (earlier) {
    const found = find && earlier === now ? await look(find) : UNCLEAR
    if (found === UNCLEAR) {
      await step.confirm({ title: '提示', msg: '上次提交可能已生效，是否再次提交？' })
      await renew?.()
    } else if (found) {
      tries.unanswered = undefined
      return found as Found
    }
  }

  // What was renewed has no earlier try.
  const before = tries.unanswered
  tries.unanswered = now
  try {
    const answer = await request()
    tries.unanswered = undefined
    return answer
  } catch (failure) {
    if (!isUnanswered(failure)) tries.unanswered = before
    throw failure
  }
}
